using Velmora.Engine.Sound.Synth;

namespace Velmora.Tools.Sound;

/// <summary>
/// Measures whether an effect can be heard over the music, and which other effect it could be mistaken for.
/// </summary>
sealed class EffectCheck
{
    const double SilenceDecibels = -45;

    /// <summary>The game never plays music louder.</summary>
    const double LoudestMusicVolume = 0.8;

    /// <summary>
    /// The seconds at which each slice of an effect begins. What follows the last one isn't compared.
    /// </summary>
    static readonly double[] sliceStarts = [0, 0.025, 0.05, 0.1, 0.175, 0.3, 0.5, 0.8, 1.3, 2.2];

    /// <summary>The power in each slice and band, in decibels below the effect's strongest.</summary>
    readonly double[,] picture = new double[sliceStarts.Length - 1, Spectrum.Bands];

    EffectCheck(Recipe recipe, double[] music)
    {
        Name = recipe.Name;
        var samples = recipe.Render();
        Seconds = (double)samples.Length / Band.Rate;
        Heard = Loudness.Loudest(samples, recipe.Repeats);
        Peak = 20 * Math.Log10(samples.Max(Math.Abs));
        EdgeStep = recipe.Repeats
            ? Math.Abs(samples[0] - samples[^1])
            : Math.Max(Math.Abs(samples[0]), Math.Abs(samples[^1]));

        // Compares the effect's loudest 90 ms with the average of the loudest music in the same band.
        const int window = 4096;
        for (var start = -window / 2; start < samples.Length; start += window / 4)
        {
            var power = Spectrum.Of(samples, start, window);
            for (var band = 0; band < Spectrum.Bands; band++)
                OverMusic = Math.Max(
                    OverMusic,
                    10 * Math.Log10(power[band] / (music[band] * LoudestMusicVolume * LoudestMusicVolume + 1e-9))
                );
        }
        MeasurePicture(samples);
    }

    public string Name { get; }
    public double Seconds { get; }
    public double Heard { get; }
    public double Peak { get; }

    /// <summary>How far the effect rises above the music, in dB, in its best third of an octave.</summary>
    public double OverMusic { get; }

    /// <summary>The height of the effect's first or last sample; for a loop, the step between both.</summary>
    public double EdgeStep { get; }

    /// <summary>The effect that sounds most like this one, and how many dB away it is.</summary>
    public string Nearest { get; private set; } = "";
    public double Distance { get; private set; } = double.MaxValue;

    /// <param name="music">The loudest music in each band.</param>
    public static List<EffectCheck> Run(IEnumerable<Recipe> recipes, double[] music)
    {
        var checks = recipes.AsParallel().AsOrdered().Select(recipe => new EffectCheck(recipe, music)).ToList();
        foreach (var check in checks)
        foreach (var other in checks.Where(other => other != check))
            if (DifferenceOf(check.picture, other.picture) is var distance && distance < check.Distance)
            {
                check.Distance = distance;
                check.Nearest = other.Name;
            }
        return checks;
    }

    void MeasurePicture(float[] samples)
    {
        for (var slice = 0; slice < sliceStarts.Length - 1; slice++)
        {
            var from = (int)(sliceStarts[slice] * Band.Rate);
            var count = (int)((sliceStarts[slice + 1] - sliceStarts[slice]) * Band.Rate);
            var power = from < samples.Length ? Spectrum.Of(samples, from, count) : new double[Spectrum.Bands];
            for (var band = 0; band < Spectrum.Bands; band++)
                picture[slice, band] = 10 * Math.Log10(power[band] + 1e-12);
        }
        var top = picture.Cast<double>().Max();
        for (var slice = 0; slice < sliceStarts.Length - 1; slice++)
        for (var band = 0; band < Spectrum.Bands; band++)
            picture[slice, band] = Math.Max(SilenceDecibels, picture[slice, band] - top);
    }

    /// <summary>The average difference between two effects in dB, where at least one of them sounds.</summary>
    static double DifferenceOf(double[,] a, double[,] b)
    {
        double sum = 0;
        double weight = 0;
        for (var slice = 0; slice < a.GetLength(0); slice++)
        for (var band = 0; band < a.GetLength(1); band++)
        {
            var heard = Math.Max(a[slice, band], b[slice, band]) - SilenceDecibels;
            sum += heard * Math.Abs(a[slice, band] - b[slice, band]);
            weight += heard;
        }
        return sum / Math.Max(1, weight);
    }
}
