namespace Velmora.Engine.Sound.Synth;

/// <summary>
/// Adds a copy on either side, slightly delayed and out of tune, so that one player sounds like several.
/// </summary>
sealed class Chorus
{
    /// <summary>The mean delay in samples.</summary>
    const int MeanDelay = 530;

    /// <summary>How far the delay varies, in samples.</summary>
    const int DelayVariation = 110;
    const double Hertz = 0.55;

    /// <summary>The length of the memory, a power of two that is larger than the longest delay.</summary>
    const int MemorySize = 1024;

    readonly float[] samples = new float[MemorySize];
    readonly uint step = Waves.Step(Hertz);
    uint phase;
    int at;

    public void Clear()
    {
        Array.Clear(samples);
        phase = 0;
    }

    public void AddTo(Span<float> left, Span<float> right, ReadOnlySpan<float> send)
    {
        for (var i = 0; i < send.Length; i++)
        {
            samples[at] = send[i];
            phase += step;
            var late = DelayVariation * Waves.Sine(phase);
            left[i] += Read(MeanDelay + late);
            right[i] += Read(MeanDelay - late);
            at = (at + 1) & (MemorySize - 1);
        }
    }

    float Read(float late)
    {
        var whole = (int)late;
        var older = samples[(at - whole - 1) & (MemorySize - 1)];
        return older + (1 - late + whole) * (samples[(at - whole) & (MemorySize - 1)] - older);
    }
}
