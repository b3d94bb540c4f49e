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
            Wait.Kind.Routine => !((Routine)wait.Subject!).IsRunning,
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
