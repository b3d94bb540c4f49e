namespace Velmora.Engine.Sound.Synth;

/// <summary>A swinging string: a short noise that runs in a circle, softer each time.</summary>
sealed class PluckedString
{
    /// <summary>The usual size of the ring, which has room for the lowest notes of the band.</summary>
    const int UsualSize = 1200;

    /// <summary>The string's shape, as a ring of samples of which the first <see cref="size"/> are used.</summary>
    float[] samples = [];
    int size;

    /// <summary>The place of the next sample in the ring.</summary>
    int next;

    /// <summary>The length of one round of the noise in samples: the whole ones, and the fraction of another.</summary>
    int wholeSamples;
    float fraction;

    /// <summary>The sample before, for the mean of two neighbours.</summary>
    float previous;

    /// <summary>Plucks the string, which gives it a new random shape.</summary>
    public void Pluck(double hertz, ref Hiss hiss)
    {
        // Each sample becomes the mean of two neighbours. This delays the sound by half a sample, and lets high
        // overtones fade first.
        var round = Band.Rate / hertz - 0.5;
        wholeSamples = (int)round;
        fraction = (float)(round - (int)round);
        size = wholeSamples + 2;
        if (samples.Length < size)
            samples = new float[Math.Max(UsualSize, size)];
        next = 0;
        previous = 0;

        var shape = samples.AsSpan(0, size);
        float smooth = 0;
        float mean = 0;
        float energy = 0;
        foreach (ref var value in shape)
            mean += value = smooth += 0.45f * (hiss.Next() - smooth);
        foreach (ref var value in shape)
        {
            value -= mean / size; // Without its mean, the noise swings evenly around zero.
            energy += value * value;
        }
        var even = 0.35f / MathF.Sqrt(energy / size + 1e-9f);
        foreach (ref var value in shape)
            value *= even;
    }

    public void Play(Span<float> output)
    {
        foreach (ref var result in output)
        {
            var from = next - wholeSamples;
            if (from < 0)
                from += size;
            var before = from == 0 ? size - 1 : from - 1;
            var value = samples[from] + fraction * (samples[before] - samples[from]);
            result = samples[next] = 0.5f * (value + previous);
            previous = value;
            if (++next == size)
                next = 0;
        }
    }
}
