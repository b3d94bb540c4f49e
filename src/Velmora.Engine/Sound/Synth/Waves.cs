using System.Runtime.CompilerServices;

namespace Velmora.Engine.Sound.Synth;

/// <summary>
/// The basic waveforms, from -1 to 1. A phase is a whole number that overflows at the end of each cycle, so no waveform
/// has to know the time.
/// </summary>
static class Waves
{
    const int SineBits = 12;

    /// <summary>A whole cycle in steps of the phase, which is one more than the largest phase.</summary>
    const double Turn = 4294967296.0;
    const uint Quarter = 1u << 30;

    static readonly float[] sineTable =
    [
        .. Enumerable.Range(0, (1 << SineBits) + 1).Select(i => (float)Math.Sin(Math.Tau * i / (1 << SineBits))),
    ];

    /// <summary>Returns how far the phase moves with each sample.</summary>
    public static uint Step(double hertz) => (uint)Math.Clamp(hertz / Band.Rate * Turn, 0, Turn / 2);

    /// <summary>Converts a number of cycles to a phase; it may be negative or greater than 1.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static uint Shift(float swings) => (uint)(long)(swings * (float)Turn);

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static float Sine(uint phase)
    {
        var at = phase >> (32 - SineBits);
        var between = (phase << SineBits) * (float)(1 / Turn);
        var before = sineTable[at];
        return before + between * (sineTable[at + 1] - before);
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static float Triangle(uint phase) => Math.Abs((float)(int)(phase + Quarter)) * (float)(4 / Turn) - 1;

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static float Saw(uint phase, uint step) => phase * (float)(2 / Turn) - 1 - Rounding(phase, step);

    /// <summary>A wave that is high for its width and low for the rest, with a mean of 0.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static float Pulse(uint phase, uint step, uint width) =>
        (phase < width ? 2f : 0f) - width * (float)(2 / Turn) + Rounding(phase, step) - Rounding(phase - width, step);

    /// <summary>Rounds off a jump over the two samples beside it. Without this, high notes would whine.</summary>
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
