namespace Velmora.UI;

/// <summary>
/// Times the parts of a scene that the player watches. If the scene may be skipped, any key or touch ends it.
/// </summary>
sealed class SceneTimer
{
    /// <summary>
    /// A player who was walking still presses his keys and hasn't noticed the scene yet, so his presses don't count for
    /// this long.
    /// </summary>
    public const float StillWalkingSeconds = 1;

    /// <summary>
    /// A player who has pressed nothing for this long no longer walks: his next press is meant for the scene.
    /// </summary>
    const float RestSeconds = 0.6f;

    readonly bool canSkip;

    /// <summary>The moment from which presses count at the latest.</summary>
    readonly double pressesCountAtLast;
    readonly Func<bool> isOver;

    /// <summary>The moment from which presses count if the player pauses until then.</summary>
    double pressesCountFrom;

    /// <summary>The moment when the present part of the scene is over.</summary>
    double partEnd;

    /// <param name="canSkip">Whether the player may skip the scene.</param>
    /// <param name="ignoreSeconds">
    /// How long presses are ignored at most. They count sooner if the player pauses.
    /// </param>
    public SceneTimer(bool canSkip, float ignoreSeconds = 0)
    {
        this.canSkip = canSkip;
        pressesCountAtLast = Game.Time.Game.Now + ignoreSeconds;
        isOver = () =>
        {
            NoticePress();
            return WasSkipped || Game.Time.Game.Now >= partEnd;
        };
        IgnoreUntilRest();
    }

    /// <summary>Whether a press has ended the whole scene.</summary>
    public bool WasSkipped { get; private set; }

    static Game Game => Game.Current;

    /// <summary>Waits for one part of the scene. Once the player has skipped the scene, no part takes time.</summary>
    public Wait For(float seconds)
    {
        partEnd = Game.Time.Game.Now + seconds;
        return Wait.Until(isOver);
    }

    void NoticePress()
    {
        if (!canSkip || !Game.Input.SomethingWasPressed)
            return;
        WasSkipped |= Game.Time.Game.Now >= pressesCountFrom;
        IgnoreUntilRest();
    }

    void IgnoreUntilRest() => pressesCountFrom = Math.Min(pressesCountAtLast, Game.Time.Game.Now + RestSeconds);
}
