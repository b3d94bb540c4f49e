using Velmora.Engine.Sound.Synth;

namespace Velmora.Tools.Sound;

/// <summary>Measures a sound's power in thirds of an octave, from 50 Hz to 16 kHz.</summary>
static class Spectrum
{
    public const int Bands = 26;
    const double LowestHertz = 50;
    const int BandsPerOctave = 3;

    /// <summary>Samples that are measured at once.</summary>
    const int WindowSize = 4096;

    public static double Centre(int band) => LowestHertz * Math.Pow(2, (double)band / BandsPerOctave);

    /// <summary>Power per band, averaged over a stretch of samples.</summary>
    public static double[] Of(float[] samples, int from = 0, int? count = null)
    {
        var end = Math.Min(samples.Length, from + (count ?? samples.Length));
        var power = new double[Bands];
        var frames = 0;
        for (var start = from; start < end; start += WindowSize / 2, frames++)
        {
            var bins = Bins(samples, start, Math.Min(WindowSize, end - start), WindowSize);
            for (var bin = 1; bin < bins.Length; bin++)
            {
                var band = (int)
                    Math.Round(BandsPerOctave * Math.Log2((double)bin * Band.Rate / WindowSize / LowestHertz));
                if (band is >= 0 and < Bands)
                    power[band] += bins[bin];
            }
        }
        for (var band = 0; band < Bands; band++)
            power[band] /= Math.Max(1, frames);
        return power;
    }

    /// <summary>Power per frequency of one windowed stretch; a sine of height 1 gives about 0.5 in all.</summary>
    public static double[] Bins(float[] samples, int from, int count, int size)
    {
        double[] real = new double[size];
        double[] imaginary = new double[size];
        for (var i = Math.Max(0, -from); i < count && from + i < samples.Length; i++)
            real[i] = samples[from + i] * (0.5 - 0.5 * Math.Cos(Math.Tau * (i + 0.5) / count));
        FourierTransform(real, imaginary);
        var bins = new double[size / 2];
        for (var i = 0; i < bins.Length; i++)
            bins[i] = (real[i] * real[i] + imaginary[i] * imaginary[i]) * 2 / (0.375 * size * (double)size);
        return bins;
    }

    /// <summary>Turns samples into frequencies by a fast Fourier transform, in place.</summary>
    static void FourierTransform(double[] real, double[] imaginary)
    {
        var size = real.Length;
        for (int i = 1, j = 0; i < size; i++)
        {
            var bit = size >> 1;
            for (; (j & bit) != 0; bit >>= 1)
                j ^= bit;
            j ^= bit;
            if (i < j)
                (real[i], real[j], imaginary[i], imaginary[j]) = (real[j], real[i], imaginary[j], imaginary[i]);
        }
        for (var length = 2; length <= size; length <<= 1)
        for (var k = 0; k < length / 2; k++)
        {
            var (sin, cos) = Math.SinCos(-Math.Tau * k / length);
            for (var i = k; i < size; i += length)
            {
                var j = i + length / 2;
                var turnedReal = real[j] * cos - imaginary[j] * sin;
                var turnedImaginary = real[j] * sin + imaginary[j] * cos;
                real[j] = real[i] - turnedReal;
                imaginary[j] = imaginary[i] - turnedImaginary;
                real[i] += turnedReal;
                imaginary[i] += turnedImaginary;
            }
        }
    }
}
