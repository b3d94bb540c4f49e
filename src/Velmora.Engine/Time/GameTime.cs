namespace Velmora.Engine.Time;

/// <summary>A clock of the running game. Waits, calls and tweens say which one they follow.</summary>
public sealed class Clock
{
    /// <summary>Sums of many small steps never meet a time exactly; this much earlier counts as reached.</summary>
    internal const double Tolerance = 1e-6;

    /// <summary>Seconds since the start.</summary>
    public double Now { get; private set; }

    /// <summary>Seconds that the present step lasts.</summary>
    public float Delta { get; private set; }

    /// <summary>Whoever compares moments asks here: the same wait takes as many steps whenever it begins.</summary>
    public bool HasReached(double moment) => Now >= moment - Tolerance;

    internal void Advance(double seconds)
    {
        Delta = (float)seconds;
        Now += seconds;
    }
}

/// <summary>Game time, which can be slowed and stopped, and real time, which can't.</summary>
public sealed class GameTime
{
    public const int StepsPerSecond = 120;
    public const double StepSeconds = 1.0 / StepsPerSecond;

    public Clock Game { get; } = new();
    public Clock Real { get; } = new();

    /// <summary>How fast game time runs while nobody pauses it: 1 is normal.</summary>
    public float Scale { get; set; } = 1;

    /// <summary>Game time stands still while somebody holds it. Each releases only his own pause.</summary>
    public Holds Pauses { get; } = new();

    public bool IsPaused => !Pauses.AreFree;

    /// <summary>What game time really does at the moment.</summary>
    public float CurrentScale => IsPaused ? 0 : Scale;

    public long Steps { get; private set; }

    internal void Advance()
    {
        Steps++;
        Real.Advance(StepSeconds);
        Game.Advance(StepSeconds * CurrentScale);
    }
}
