namespace Velmora.Engine.Time;

/// <summary>What a routine waits for. <c>yield return default</c> is the next step.</summary>
public readonly struct Wait
{
    internal enum Kind : byte
    {
        Step,
        GameSeconds,
        RealSeconds,
        EndOfFrame,
        Inner,
        Other,
        Condition,
    }

    internal Kind For { get; private init; }
    internal float Length { get; private init; }
    internal object? Subject { get; private init; }

    public static Wait NextStep => default;

    /// <summary>Until this step's updates, routines and tweens have run.</summary>
    public static Wait EndOfFrame => new() { For = Kind.EndOfFrame };

    public static Wait Seconds(float seconds) => new() { For = Kind.GameSeconds, Length = seconds };

    public static Wait RealSeconds(float seconds) => new() { For = Kind.RealSeconds, Length = seconds };

    /// <summary>Until this piece has run to its end. It is part of the waiting routine and stops with it.</summary>
    public static Wait Until(IEnumerator<Wait> piece) => new() { For = Kind.Inner, Subject = piece };

    /// <summary>Until a routine that runs by itself has ended, however it ends.</summary>
    public static Wait Until(Routine routine) => new() { For = Kind.Other, Subject = routine };

    /// <summary>Asked once a step.</summary>
    public static Wait Until(Func<bool> condition) => new() { For = Kind.Condition, Subject = condition };
}
