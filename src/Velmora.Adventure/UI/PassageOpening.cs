namespace Velmora.UI;

/// <summary>
/// How a <see cref="Passage"/> opens, as the player sees it: its hole stays small for a moment, so that he recognises
/// the shape, and then grows. Meanwhile he may already walk.
/// </summary>
sealed class PassageOpening
{
    const float LeastSeconds = 0.45f;
    const float HoldSeconds = 0.1f;

    /// <summary>How far the passage is closed while its hole stays small.</summary>
    const float SmallHoleClosed = 0.84f;

    /// <summary>
    /// The number of frames that are slow in a new place. They would leave nothing of the opening, so each of them
    /// counts for no more than a usual one. All later frames count in full, also on a slow computer.
    /// </summary>
    const int SlowFrames = 3;
    const float UsualFrame = 1 / 30f;

    /// <summary>After a pause as long as this, nobody waits for the rest of the opening.</summary>
    const double LostSeconds = 0.5;

    float seconds;
    float passedSeconds;

    /// <summary>How far the passage was closed when it began to open.</summary>
    float closedBefore;
    double lastFrame;
    int frames;

    public bool IsOver { get; private set; } = true;

    /// <summary>
    /// Whether the player sees the whole place. Without a window, nobody draws the opening to its end.
    /// </summary>
    public bool ShowsAll => IsOver || Game.Current.Time.Real.Now - lastFrame >= LostSeconds;

    /// <param name="closed">How far the passage has been closed until now.</param>
    public void Begin(float seconds, float closed)
    {
        this.seconds = Math.Max(seconds, LeastSeconds);
        closedBefore = closed;
        passedSeconds = 0;
        frames = 0;
        lastFrame = Game.Current.Time.Real.Now;
        IsOver = false;
    }

    public void End() => IsOver = true;

    /// <summary>Returns how far the passage is closed in the frame that is being drawn.</summary>
    public float NextFrame()
    {
        var now = Game.Current.Time.Real.Now;
        var frame = now - lastFrame;
        lastFrame = now;
        passedSeconds += ++frames <= SlowFrames ? Math.Min((float)frame, UsualFrame) : (float)frame;
        IsOver |= passedSeconds >= seconds || frame >= LostSeconds;
        if (IsOver)
            return 0;
        var grown = Math.Max(passedSeconds - HoldSeconds, 0) / (seconds - HoldSeconds);
        return Math.Min(closedBefore, SmallHoleClosed * (1 - grown));
    }
}
