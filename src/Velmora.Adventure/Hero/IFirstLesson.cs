namespace Velmora.Hero;

/// <summary>The first lesson, which is told what the player tries while he learns to walk.</summary>
public interface IFirstLesson
{
    /// <summary>Called when the hero has run into the door, which is still closed.</summary>
    void OnDoorShut();

    /// <summary>
    /// Tells whether a swipe may begin at this height. Higher up, the hand would hide the game. After a refused swipe,
    /// the player is shown the area for swipes.
    /// </summary>
    /// <param name="height">The finger's height: 0 at the lower edge of the window, 1 at the upper one.</param>
    bool AllowsSwipe(float height);
}
