namespace Velmora.Hero;

/// <summary>While he learns to walk, his teacher hears what he tries.</summary>
public interface IFirstLesson
{
    /// <summary>He has run into the door, which is still shut.</summary>
    void OnDoorShut();

    /// <param name="height">Of the finger, as a share of the window.</param>
    bool AllowsSwipe(float height);
}
