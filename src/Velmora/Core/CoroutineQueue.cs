namespace Velmora.Core;

/// <summary>Runs routines strictly one after another, in the order in which they were added.</summary>
public sealed class CoroutineQueue(Component owner)
{
    readonly Queue<IEnumerator<Wait>> actions = new();
    Routine? loop;

    public bool IsRunning => loop is { IsRunning: true };

    public void EnqueueAction(IEnumerator<Wait> action) => actions.Enqueue(action);

    public void StartLoop()
    {
        if (!IsRunning)
            loop = owner.StartRoutine(Loop());
    }

    public void StopLoop() => loop?.Stop();

    IEnumerator<Wait> Loop()
    {
        while (actions.TryDequeue(out var action))
            yield return Wait.Until(action);
    }
}
