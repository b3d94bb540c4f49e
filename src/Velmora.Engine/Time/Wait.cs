namespace Velmora.Engine.Time;

/// <summary>A condition that a routine waits for. <c>yield return default</c> waits for the next step.</summary>
public readonly struct Wait
{
    internal enum Kind : byte
    {
        Step,
        GameSeconds,
        RealSeconds,
        EndOfFrame,
        Inner,
        Routine,
        Condition,
        While,
    }

    internal Kind For { get; private init; }
    internal float Length { get; private init; }
    internal object? Subject { get; private init; }

    public static Wait NextStep => default;

    /// <summary>Waits until this step's updates, routines and tweens have run.</summary>
    public static Wait EndOfFrame => new() { For = Kind.EndOfFrame };

    public static Wait Seconds(float seconds) => new() { For = Kind.GameSeconds, Length = seconds };

    public static Wait RealSeconds(float seconds) => new() { For = Kind.RealSeconds, Length = seconds };

    /// <summary>
    /// Waits until an inner sequence has run to its end. It is part of the waiting routine and stops with it.
    /// </summary>
    public static Wait Until(IEnumerator<Wait> piece) => new() { For = Kind.Inner, Subject = piece };

    /// <summary>Waits until an independent routine has ended for any reason.</summary>
    public static Wait Until(Routine routine) => new() { For = Kind.Routine, Subject = routine };

    /// <summary>Waits until a condition is true. It is checked once per step.</summary>
    public static Wait Until(Func<bool> condition) => new() { For = Kind.Condition, Subject = condition };

    /// <summary>Waits as long as a condition is true; if it isn't, the routine goes on in the same step.</summary>
    public static Wait While(Func<bool> condition) => new() { For = Kind.While, Subject = condition };
}
