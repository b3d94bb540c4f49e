namespace Velmora.Engine.Sound.Synth;

/// <summary>Loudness as broadcasters measure it: K-weighted, in LUFS.</summary>
public static class Loudness
{
    const double Silence = 1e-12;

    /// <summary>Returns the loudness of a whole piece; quiet passages don't count.</summary>
    public static double Integrated(ReadOnlySpan<float> left, ReadOnlySpan<float> right)
    {
        const int hop = Band.Rate / 10;
        var hops = Power(left, hop, 0).Zip(Power(right, hop, 0), (one, other) => one + other).ToArray();
        var blocks = Windows(hops, 4).Select(sum => sum / (4 * hop)).Where(block => ToLufs(block) > -70).ToList();
        if (blocks.Count == 0)
            return -100;
        var gate = ToLufs(blocks.Average()) - 10;
        return ToLufs(blocks.Where(block => ToLufs(block) > gate).Average());
    }

    /// <summary>Returns the loudness of an effect's loudest 0.2 s. In a loop, these may reach across its end.</summary>
    public static double Loudest(ReadOnlySpan<float> samples, bool repeats)
    {
        const int hop = Band.Rate / 100;
        var hops = Power(samples, hop, silence: 20);
        if (repeats)
            for (var i = 0; i < 20; i++)
                hops[^(20 - i)] = hops[i % (hops.Length - 20)];
        return ToLufs(Windows(hops, 20).Max() / (20 * hop));
    }

    static IEnumerable<double> Windows(double[] hops, int length)
    {
        for (var start = 0; start + length <= hops.Length; start++)
            yield return hops.Skip(start).Take(length).Sum();
    }

    static double ToLufs(double power) => -0.691 + 10 * Math.Log10(power + Silence);

    /// <summary>Returns the weighted power in each short stretch, and in some silence after the last.</summary>
    static double[] Power(ReadOnlySpan<float> samples, int hop, int silence)
    {
        var high = Shelf();
        var low = Rumble();
        var hops = new double[(samples.Length + hop - 1) / hop + silence];
        for (var at = 0; samples.Length > 0; at++)
        {
            foreach (var sample in samples[..Math.Min(hop, samples.Length)])
            {
                var value = low.Next(high.Next(sample));
                hops[at] += value * value;
            }
            samples = samples[Math.Min(hop, samples.Length)..];
        }
        return hops;
    }

    /// <summary>A filter that raises high frequencies, as the shape of the head does.</summary>
    static Weighting Shelf()
    {
        const double frequency = 1681.974450955533;
        const double q = 0.7071752369554196;
        var k = Math.Tan(Math.PI * frequency / Band.Rate);
        var high = Math.Pow(10, 3.999843853973347 / 20);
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
