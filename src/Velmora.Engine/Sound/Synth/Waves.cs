using System.Runtime.CompilerServices;

namespace Velmora.Engine.Sound.Synth;

/// <summary>
/// The shapes of one swing, from -1 to 1. A phase is a whole number that runs over by itself at the end of a swing, so
/// no shape ever asks where in the sound it is.
/// </summary>
static class Waves
{
    const int SineBits = 12;
    const double Turn = 4294967296.0;
    const uint Quarter = 1u << 30;

    static readonly float[] SineTable =
    [
        .. Enumerable.Range(0, (1 << SineBits) + 1).Select(i => (float)Math.Sin(Math.Tau * i / (1 << SineBits))),
    ];

    /// <summary>How far the phase moves with each sample.</summary>
    public static uint Step(double hertz) => (uint)Math.Clamp(hertz / Band.Rate * Turn, 0, Turn / 2);

    /// <summary>A part of a swing, which may be negative or longer than one.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static uint Shift(float swings) => (uint)(long)(swings * (float)Turn);

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static float Sine(uint phase)
    {
        var at = phase >> (32 - SineBits);
        var between = (phase << SineBits) * (float)(1 / Turn);
        var before = SineTable[at];
        return before + between * (SineTable[at + 1] - before);
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static float Triangle(uint phase) => Math.Abs((float)(int)(phase + Quarter)) * (float)(4 / Turn) - 1;

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static float Saw(uint phase, uint step) => phase * (float)(2 / Turn) - 1 - Rounding(phase, step);

    /// <summary>High for its width, low for the rest, without a push to either side.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static float Pulse(uint phase, uint step, uint width) =>
        (phase < width ? 2f : 0f) - width * (float)(2 / Turn) + Rounding(phase, step) - Rounding(phase - width, step);

    /// <summary>Rounds off a jump over the two samples beside it, or high notes would whine.</summary>
    static float Rounding(uint phase, uint step)
    {
        if (phase < step)
        {
            var at = (float)phase / step;
            return at + at - at * at - 1;
        }
        if (phase > 0 - step)
        {
            var at = (float)(0 - phase) / step;
            return at * at - at - at + 1;
        }
        return 0;
    }
}

/// <summary>Hiss, the same each time for the same seed.</summary>
struct Hiss(uint seed)
{
    uint state = seed;

    /// <summary>From -1 to 1.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public float Next()
    {
        state = state * 1664525 + 1013904223;
        return (int)state * (1 / 2147483648f);
    }
}
