namespace Velmora.Engine.Sound.Synth;

/// <summary>Loudness as broadcasters measure it: K-weighted, in LUFS.</summary>
public static class Loudness
{
    const double Silence = 1e-12;

    /// <summary>Of a whole piece; quiet passages don't count.</summary>
    public static double Integrated(ReadOnlySpan<float> left, ReadOnlySpan<float> right)
    {
        double[] sums = RunningPower(left, 0);
        var others = RunningPower(right, 0);
        for (var i = 0; i < sums.Length; i++)
            sums[i] += others[i];

        var blocks = new List<double>();
        for (var start = 0; start + Band.Rate * 4 / 10 < sums.Length; start += Band.Rate / 10)
            blocks.Add((sums[start + Band.Rate * 4 / 10] - sums[start]) / (Band.Rate * 4 / 10));
        blocks.RemoveAll(block => ToLufs(block) <= -70);
        if (blocks.Count == 0)
            return -100;
        var gate = ToLufs(blocks.Average()) - 10;
        return ToLufs(blocks.Where(block => ToLufs(block) > gate).Average());
    }

    /// <summary>Of an effect's loudest 0.2 s. A loop is heard across its own end, too.</summary>
    public static double Loudest(ReadOnlySpan<float> samples, bool repeats)
    {
        const int window = Band.Rate / 5;
        const int hop = Band.Rate / 100;
        if (repeats)
            samples = (float[])[.. samples, .. samples[..Math.Min(window, samples.Length)]];

        var sums = RunningPower(samples, window);
        var loudest = 0.0;
        for (var start = 0; start + window < sums.Length; start += hop)
            loudest = Math.Max(loudest, sums[start + window] - sums[start]);
        return ToLufs(loudest / window);
    }

    static double ToLufs(double power) => -0.691 + 10 * Math.Log10(power + Silence);

    /// <summary>The weighted power of all samples up to each, with some silence after the last.</summary>
    static double[] RunningPower(ReadOnlySpan<float> samples, int silence)
    {
        var high = Shelf();
        var low = Rumble();
        var sums = new double[samples.Length + silence + 1];
        var sum = 0.0;
        for (var i = 0; i < samples.Length; i++)
        {
            var value = low.Next(high.Next(samples[i]));
            sums[i + 1] = sum += value * value;
        }
        sums.AsSpan(samples.Length + 1).Fill(sum);
        return sums;
    }

    /// <summary>The head makes what is high louder,</summary>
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

    /// <summary>and the ear hardly hears what is very low.</summary>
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
        double x1,
            x2,
            y1,
            y2;

        public double Next(double x)
        {
            var y = b0 * x + b1 * x1 + b2 * x2 - a1 * y1 - a2 * y2;
            (x2, x1, y2, y1) = (x1, x, y1, y);
            return y;
        }
    }
}
