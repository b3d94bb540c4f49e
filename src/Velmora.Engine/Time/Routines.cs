namespace Velmora.Engine.Time;

/// <summary>All routines of the running game, in the order in which they were started.</summary>
public sealed class Routines(GameTime time)
{
    readonly List<Routine> running = [];

    /// <summary>Starts a routine and runs it up to its first wait at once.</summary>
    public Routine Start(Component owner, IEnumerator<Wait> body)
    {
        var routine = new Routine(owner, body);
        if (owner.IsDestroyed || !owner.Object.IsActive)
        {
            routine.Stop();
            return routine;
        }
        running.Add(routine);
        routine.Run(time);
        return routine;
    }

    public void StopAll(Component owner)
    {
        for (var i = 0; i < running.Count; i++)
            if (running[i].Owner == owner)
                running[i].Stop();
    }

    internal void StopAll()
    {
        for (var i = 0; i < running.Count; i++)
            running[i].Stop();
    }

    internal void Run()
    {
        // Routines that are started meanwhile have already run up to their first wait.
        var count = running.Count;
        for (var i = 0; i < count; i++)
            running[i].RunIfDue(time);
        running.RemoveAll(static routine => !routine.IsRunning);
    }

    internal void RunEndOfFrame()
    {
        var count = running.Count;
        for (var i = 0; i < count; i++)
            if (running[i].WaitsForEndOfFrame)
                running[i].Run(time);
    }
}
