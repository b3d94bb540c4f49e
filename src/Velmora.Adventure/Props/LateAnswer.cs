namespace Velmora.Props;

/// <summary>
/// An answer that comes a moment after the hero has bumped into somebody. Only one is on its way at a time, and none
/// comes if the hero has begun something else by then.
/// </summary>
sealed class LateAnswer
{
    readonly Component who;
    readonly float seconds;
    readonly Action answer;
    readonly Func<bool> isDecided;
    Routine? coming;
    double due;

    /// <param name="who">Whoever answers.</param>
    /// <param name="seconds">Time from the bump to the answer.</param>
    public LateAnswer(Component who, float seconds, Action answer)
    {
        this.who = who;
        this.seconds = seconds;
        this.answer = answer;
        isDecided = IsDecided;
    }

    public bool IsComing => coming is { IsRunning: true };

    static bool IsFree => InputManager.Instance.detectionEnabled;

    public void Begin()
    {
        if (!IsComing)
            coming = who.StartRoutine(Run());
    }

    IEnumerator<Wait> Run()
    {
        due = who.Game.Time.Game.Now + seconds;
        yield return Wait.Until(isDecided);
        if (IsFree)
            answer();
    }

    /// <summary>
    /// Whether the wait is over. A screen that opens meanwhile stops the clock but ends the wait, so that no answer
    /// comes after the screen closes.
    /// </summary>
    bool IsDecided() => !IsFree || who.Game.Time.Game.HasReached(due);
}
