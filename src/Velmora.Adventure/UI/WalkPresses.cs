namespace Velmora.UI;

/// <summary>
/// Tells which direction keys still belong to the hero's walk, though a screen lies over the game by now. They don't
/// move the golden frame.
/// </summary>
sealed class WalkPresses
{
    /// <summary>
    /// A player who walks by single presses makes one more step before he has seen that a screen has opened.
    /// </summary>
    const float StepSeconds = 0.35f;

    /// <summary>The moment when the player last steered the hero, and where to.</summary>
    double lastSteering = double.NegativeInfinity;
    Direction walkedWay;

    /// <summary>The moment until which a press in the hero's last direction still counts as a step.</summary>
    double stepEnd;

    /// <summary>
    /// Whether the player still holds the key that led the hero here. It belongs to the walk and chooses nothing yet.
    /// </summary>
    bool isStillHeld;

    static double Now => Game.Current.Time.Real.Now;
    static InputState Input => Game.Current.Input;

    /// <summary>Notes that the player steers the hero in this direction.</summary>
    public void Add(Direction way)
    {
        lastSteering = Now;
        walkedWay = way;
    }

    /// <summary>Called when another screen has come to the top.</summary>
    public void MeetScreen()
    {
        isStillHeld = true;
        stepEnd = Now < lastSteering + StepSeconds ? Now + StepSeconds : 0;
    }

    /// <summary>Notices in each step whether the walk's key has gone up.</summary>
    public void FollowKeys() => isStillHeld &= Input.HeldWay is not null;

    /// <summary>Waits longer, because the screen is still opening and can't be seen well.</summary>
    public void WaitForScreen()
    {
        if (Now < stepEnd)
            stepEnd = Now + StepSeconds;
    }

    /// <summary>Whether the player has pressed a direction, or holds it, for the screen and not for the walk.</summary>
    public bool IsMeantForScreen(Direction way) =>
        (isStillHeld ? Input.WasPressed(way) : Input.WasStruck(way)) && !(Now < stepEnd && way == walkedWay);
}
