using SkiaSharp;
using Velmora.Engine.Sound.Synth;

namespace Velmora.Tools.Sound;

/// <summary>Draws which frequencies a sound has at each moment: time runs to the right, and pitch rises.</summary>
static class Spectrogram
{
    /// <summary>The number of samples that are measured for each column of pixels.</summary>
    const int WindowSize = 2048;

    const double LowestHertz = 60;
    const double HighestHertz = 12_000;

    /// <summary>
    /// The range of loudness that is visible, in decibels. Quieter sounds are black, louder ones white.
    /// </summary>
    const double Quietest = -85;
    const double Loudest = -20;

    /// <param name="span">The number of samples that fill the whole width.</param>
    public static void Draw(SKBitmap picture, SKRectI place, float[] samples, int span)
    {
        for (var x = 0; x < place.Width; x++)
        {
            var bins = Spectrum.Bins(samples, (int)((long)x * span / place.Width), WindowSize, WindowSize);
            for (var y = 0; y < place.Height; y++)
            {
                var hertz = LowestHertz * Math.Pow(HighestHertz / LowestHertz, 1 - (double)y / place.Height);
                picture.SetPixel(place.Left + x, place.Top + y, ColourOf(PowerAt(bins, hertz)));
            }
        }
    }

    /// <summary>Returns the power at a frequency, which usually lies between two measured ones.</summary>
    static double PowerAt(double[] bins, double hertz)
    {
        var bin = hertz * WindowSize / Band.Rate;
        var below = (int)bin;
        var above = Math.Min(below + 1, bins.Length - 1);
        return double.Lerp(bins[below], bins[above], bin - below);
    }

    static SKColor ColourOf(double power)
    {
        var decibels = 10 * Math.Log10(power + 1e-12);
        var light = Math.Clamp((decibels - Quietest) / (Loudest - Quietest), 0, 1);
        return new SKColor((byte)(255 * light), (byte)(220 * light * light), (byte)(120 * Math.Sin(light * Math.PI)));
    }
}
