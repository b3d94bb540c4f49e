namespace Velmora.TownLife;

/// <summary>
/// Comes a moment after somebody was bumped into: one at a time, and none if the hero does something else by then.
/// </summary>
sealed class LateAnswer(Component who, float seconds, Action answer)
{
    Routine? coming;

    public bool IsComing => coming is { IsRunning: true };

    public void Begin()
    {
        if (!IsComing)
            coming = who.StartRoutine(Run());
    }

    IEnumerator<Wait> Run()
    {
        yield return Wait.Seconds(seconds);
        if (InputManager.Instance.detectionEnabled)
            answer();
    }
}
