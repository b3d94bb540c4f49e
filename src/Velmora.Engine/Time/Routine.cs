namespace Velmora.Engine.Time;

/// <summary>
/// A running sequence with waits in it. Stopping it runs its <c>using</c> and <c>finally</c> blocks, so no hold stays
/// behind.
/// </summary>
public sealed class Routine
{
    readonly Stack<IEnumerator<Wait>> pieces = new();
    Wait wait;
    double dueMoment;
    long yieldedInStep;
    bool isInBody;

    internal Routine(Component owner, IEnumerator<Wait> body)
    {
        Owner = owner;
        pieces.Push(body);
    }

    public bool IsRunning { get; private set; } = true;
    internal Component Owner { get; }
    internal bool WaitsForEndOfFrame => IsRunning && wait.For == Wait.Kind.EndOfFrame;

    public void Stop()
    {
        if (!IsRunning)
            return;
        IsRunning = false;
        // A routine that stops itself still runs to its next yield; only then may its blocks end.
        if (!isInBody)
            EndPieces();
    }

    internal void RunIfDue(GameTime time)
    {
        if (IsRunning && IsDue(time))
            Run(time);
    }

    internal void Run(GameTime time)
    {
        while (IsRunning)
        {
            if (!pieces.TryPeek(out var piece))
            {
                IsRunning = false;
                return;
            }
            isInBody = true;
            var goesOn = piece.MoveNext();
            isInBody = false;
            if (!IsRunning)
            {
                EndPieces();
                return;
            }
            if (!goesOn)
            {
                pieces.Pop().Dispose();
                continue;
            }
            wait = piece.Current;
            yieldedInStep = time.Steps;
            if (wait.For == Wait.Kind.Inner)
            {
                pieces.Push((IEnumerator<Wait>)wait.Subject!);
                continue;
            }
            if (wait.For == Wait.Kind.While && IsDue(time))
                continue;
            dueMoment = wait.For switch
            {
                Wait.Kind.GameSeconds => time.Game.Now + wait.Length,
                Wait.Kind.RealSeconds => time.Real.Now + wait.Length,
                _ => 0,
            };
            return;
        }
    }

    bool IsDue(GameTime time) =>
        wait.For switch
        {
            Wait.Kind.Step => time.Steps > yieldedInStep,
            Wait.Kind.GameSeconds => time.Game.HasReached(dueMoment),
            Wait.Kind.RealSeconds => time.Real.HasReached(dueMoment),
            Wait.Kind.Other => !((Routine)wait.Subject!).IsRunning,
            Wait.Kind.Condition => ((Func<bool>)wait.Subject!)(),
            Wait.Kind.While => !((Func<bool>)wait.Subject!)(),
            _ => false,
        };

    void EndPieces()
    {
        while (pieces.TryPop(out var piece))
            piece.Dispose();
    }
}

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
