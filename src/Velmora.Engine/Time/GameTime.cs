namespace Velmora.Engine.Time;

/// <summary>One of the two clocks of the running game. Waits, calls and tweens follow either of them.</summary>
public sealed class Clock
{
    /// <summary>
    /// Sums of many small steps never meet a time exactly, so a moment counts as reached this much earlier.
    /// </summary>
    internal const double Tolerance = 1e-6;

    /// <summary>Seconds since the start.</summary>
    public double Now { get; private set; }

    /// <summary>The length of the current step in seconds.</summary>
    public float Delta { get; private set; }

    /// <summary>
    /// Whether a moment has come. Compare moments only with this method: then the same wait always takes the same
    /// number of steps.
    /// </summary>
    public bool HasReached(double moment) => Now >= moment - Tolerance;

    internal void Advance(double seconds)
    {
        Delta = (float)seconds;
        Now += seconds;
    }
}

/// <summary>The game's two clocks: game time can be slowed and stopped, real time can't.</summary>
public sealed class GameTime
{
    public const int StepsPerSecond = 120;
    public const double StepSeconds = 1.0 / StepsPerSecond;

    public Clock Game { get; } = new();
    public Clock Real { get; } = new();

    /// <summary>The speed of game time while nothing pauses it: 1 is normal.</summary>
    public float Scale { get; set; } = 1;

    /// <summary>The reasons why game time stands still. Each cause releases only its own hold.</summary>
    public Holds Pauses { get; } = new();

    public bool IsPaused => !Pauses.AreFree;

    /// <summary>The present speed of game time, which is 0 during a pause.</summary>
    public float CurrentScale => IsPaused ? 0 : Scale;

    public long Steps { get; private set; }

    /// <summary>Returns how long so many steps last, to the nearest millisecond: a step lasts 8 1/3 of them.</summary>
    public static long Milliseconds(long steps) => (steps * 1000 + StepsPerSecond / 2) / StepsPerSecond;

    internal void Advance()
    {
        Steps++;
        Real.Advance(StepSeconds);
        Game.Advance(StepSeconds * CurrentScale);
    }
}
