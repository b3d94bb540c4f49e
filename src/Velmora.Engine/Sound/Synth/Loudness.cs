namespace Velmora.Engine.Sound.Synth;

/// <summary>Loudness as broadcasters measure it: K-weighted, in LUFS.</summary>
public static class Loudness
{
    /// <summary>Keeps the logarithm of silence finite.</summary>
    const double LeastPower = 1e-12;

    /// <summary>The loudness that a piece without any sound is said to have.</summary>
    const double Silence = -100;

    /// <summary>Blocks below this loudness are pauses.</summary>
    const double LoudestPause = -70;

    /// <summary>Blocks that are softer than the average by more than this are quiet passages.</summary>
    const double QuietPassage = 10;

    /// <summary>A block of a piece has 0.4 s, which are four stretches of 0.1 s.</summary>
    const int StretchesInBlock = 4;

    /// <summary>The loudest moment of an effect has 0.2 s, which are 20 stretches of 0.01 s.</summary>
    const int StretchesInMoment = 20;

    /// <summary>Returns the factor for samples that makes them louder by so many decibels.</summary>
    public static double Gain(double decibels) => Math.Pow(10, decibels / 20);

    /// <summary>Returns the loudness of a whole piece; quiet passages don't count.</summary>
    public static double Integrated(ReadOnlySpan<float> left, ReadOnlySpan<float> right)
    {
        const int stretch = Band.Rate / 10;
        var stretches = Power(left, stretch, 0).Zip(Power(right, stretch, 0), (one, other) => one + other).ToArray();
        var blocks = Windows(stretches, StretchesInBlock)
            .Select(sum => sum / (StretchesInBlock * stretch))
            .Where(block => ToLufs(block) > LoudestPause)
            .ToList();
        if (blocks.Count == 0)
            return Silence;
        var gate = ToLufs(blocks.Average()) - QuietPassage;
        return ToLufs(blocks.Where(block => ToLufs(block) > gate).Average());
    }

    /// <summary>Returns the loudness of an effect's loudest 0.2 s. In a loop, these may reach across its end.</summary>
    public static double Loudest(ReadOnlySpan<float> samples, bool repeats)
    {
        const int stretch = Band.Rate / 100;
        var stretches = Power(samples, stretch, silence: StretchesInMoment);
        if (repeats)
            for (var i = 0; i < StretchesInMoment; i++)
                stretches[^(StretchesInMoment - i)] = stretches[i % (stretches.Length - StretchesInMoment)];
        return ToLufs(Windows(stretches, StretchesInMoment).Max() / (StretchesInMoment * stretch));
    }

    /// <summary>Returns the sums of so many stretches in a row, from each stretch on.</summary>
    static IEnumerable<double> Windows(double[] stretches, int length)
    {
        for (var start = 0; start + length <= stretches.Length; start++)
            yield return stretches.Skip(start).Take(length).Sum();
    }

    static double ToLufs(double power) => -0.691 + 10 * Math.Log10(power + LeastPower);

    /// <summary>Returns the weighted power in each short stretch, and in some silence after the last.</summary>
    static double[] Power(ReadOnlySpan<float> samples, int stretch, int silence)
    {
        var high = Shelf();
        var low = Rumble();
        var stretches = new double[(samples.Length + stretch - 1) / stretch + silence];
        for (var at = 0; samples.Length > 0; at++)
        {
            foreach (var sample in samples[..Math.Min(stretch, samples.Length)])
            {
                var value = low.Next(high.Next(sample));
                stretches[at] += value * value;
            }
            samples = samples[Math.Min(stretch, samples.Length)..];
        }
        return stretches;
    }

    /// <summary>A filter that raises high frequencies, as the shape of the head does.</summary>
    static Weighting Shelf()
    {
        const double frequency = 1681.974450955533;
        const double q = 0.7071752369554196;
        var k = Math.Tan(Math.PI * frequency / Band.Rate);
        var high = Gain(3.999843853973347);
        var band = Math.Pow(high, 0.4996667741545416);
        var scale = 1 + k / q + k * k;
        return new(
            (high + band * k / q + k * k) / scale,
            2 * (k * k - high) / scale,
            (high - band * k / q + k * k) / scale,
            2 * (k * k - 1) / scale,
            (1 - k / q + k * k) / scale
        );
    }

    /// <summary>A filter that removes very low frequencies, which the ear hardly hears.</summary>
    static Weighting Rumble()
    {
        const double frequency = 38.13547087602444;
        const double q = 0.5003270373238773;
        var k = Math.Tan(Math.PI * frequency / Band.Rate);
        var scale = 1 + k / q + k * k;
        return new(1, -2, 1, 2 * (k * k - 1) / scale, (1 - k / q + k * k) / scale);
    }

    /// <summary>A filter of the second order. Its coefficients have their usual names.</summary>
    struct Weighting(double b0, double b1, double b2, double a1, double a2)
    {
        double x1;
        double x2;
        double y1;
        double y2;

        public double Next(double x)
        {
            var y = b0 * x + b1 * x1 + b2 * x2 - a1 * y1 - a2 * y2;
            x2 = x1;
            x1 = x;
            y2 = y1;
            y1 = y;
            return y;
        }
    }
}
