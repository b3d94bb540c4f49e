using Velmora.World.Moves;

namespace Velmora.World;

/// <summary>The hero's home, where all ways end and begin.</summary>
public interface IHome
{
    /// <param name="toPortal">The hero arrives at the portal instead of where he last stood at home.</param>
    /// <param name="arriveOnEntrance">The hero walks in by the entrance, so that the player sees where he is.</param>
    /// <param name="dontFadeIn">The window is already covered, so it needn't fade out first.</param>
    Way WayThere(bool toPortal, bool arriveOnEntrance, float delayFade, bool dontFadeIn);
}
