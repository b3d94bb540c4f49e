namespace Velmora.Props;

/// <summary>
/// Comes a moment after somebody was bumped into: one at a time, and none if the hero has begun something else by then.
/// </summary>
sealed class LateAnswer
{
    readonly Component who;
    readonly float seconds;
    readonly Action answer;
    readonly Func<bool> isDecided;
    Routine? coming;
    double due;

    public LateAnswer(Component who, float seconds, Action answer) =>
        (this.who, this.seconds, this.answer, isDecided) = (who, seconds, answer, IsDecided);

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

    /// <summary>A screen that has opened meanwhile stops the clock, but he hasn't waited for an answer behind it.</summary>
    bool IsDecided() => !IsFree || who.Game.Time.Game.HasReached(due);
}
