namespace Velmora.Engine.Sound.Synth;

/// <summary>Adds a copy on either side, slightly delayed and out of tune, so that one player sounds like several.</summary>
sealed class Chorus
{
    /// <summary>The mean delay in samples.</summary>
    const int Middle = 530;

    /// <summary>How far the delay varies, in samples.</summary>
    const int Swing = 110;
    const double Hertz = 0.55;

    readonly float[] samples = new float[1024];
    readonly uint step = Waves.Step(Hertz);
    uint phase;
    int at;

    public void Clear() => Array.Clear(samples);

    public void AddTo(Span<float> left, Span<float> right, ReadOnlySpan<float> send)
    {
        for (var i = 0; i < send.Length; i++)
        {
            samples[at] = send[i];
            phase += step;
            var late = Swing * Waves.Sine(phase);
            left[i] += Read(Middle + late);
            right[i] += Read(Middle - late);
            at = (at + 1) & 1023;
        }
    }

    float Read(float late)
    {
        var whole = (int)late;
        var older = samples[(at - whole - 1) & 1023];
        return older + (1 - late + whole) * (samples[(at - whole) & 1023] - older);
    }
}
