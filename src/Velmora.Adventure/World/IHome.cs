using Velmora.World.Moves;

namespace Velmora.World;

/// <summary>Where all ways end, and from where he sets out again.</summary>
public interface IHome
{
    /// <param name="toPortal">Else he comes back to where he was there.</param>
    /// <param name="arriveOnEntrance">On foot: he sees where he is.</param>
    /// <param name="dontFadeIn">The window is covered already.</param>
    Way WayThere(bool toPortal, bool arriveOnEntrance, float delayFade, bool dontFadeIn);
}
