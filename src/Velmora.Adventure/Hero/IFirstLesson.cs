namespace Velmora.Hero;

/// <summary>The first lesson, which is told what the player tries while he learns to walk.</summary>
public interface IFirstLesson
{
    /// <summary>Called when the hero has run into the door, which is still closed.</summary>
    void OnDoorShut();

    /// <param name="height">The finger's height, as a share of the window.</param>
    bool AllowsSwipe(float height);
}
