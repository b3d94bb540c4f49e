using System.Buffers;

namespace Velmora.Engine.Sound.Synth;

/// <summary>One sound source of an effect.</summary>
sealed class Layer(LayerSettings settings)
{
    /// <summary>
    /// The number of samples between two changes of pitch, filters and loudness. The steps are too small to hear.
    /// </summary>
    const int StepSamples = 32;

    /// <summary>Seconds in which the end of a noise that repeats is blended into its start.</summary>
    const double SeamSeconds = 0.05;

    /// <summary>Seconds of a short fade at the end, so that no sound ends with a click.</summary>
    const double ClosingSeconds = 0.004;

    /// <inheritdoc cref="LayerSettings.IsTuned"/>
    public bool IsTuned => settings.IsTuned;

    public double End => settings.End;

    public void AddTo(float[] output, bool repeats, ref Hiss hiss)
    {
        // In a loop a held tone must end where it began, and noise is faded into its own start.
        var isHeld = repeats && settings.Shape == LayerShape.Flat && settings.Strikes == 1;
        var length = isHeld
            ? output.Length + (settings.Wave == LayerWave.Noise ? (int)(SeamSeconds * Band.Rate) : 0)
            : (int)(settings.Seconds * Band.Rate);
        var borrowed = ArrayPool<float>.Shared.Rent(length);
        var sound = borrowed.AsSpan(0, length);
        for (var strike = 0; strike < settings.Strikes; strike++)
        {
            var shift = Math.Pow(2, hiss.Next() * settings.Scatter / 12);
            var late = strike == 0 ? 0 : hiss.Next() * Math.Min(settings.Scatter, 4) / 16 * settings.Every;
            var strength = (float)(settings.Gain * Loudness.Gain(-settings.Fade * strike));
            var start = (int)((settings.At + strike * settings.Every + late) * Band.Rate);
            var glide = settings.Notes[strike % settings.Notes.Length];
            if (settings.Wave == LayerWave.Pluck)
                Pluck(sound, glide[0] * shift);
            else
                Strike(sound, glide, shift, isHeld ? output.Length : 0, ref hiss);

            for (var i = 0; i < length; i++)
            {
                var place = start + i;
                if (repeats)
                    place %= output.Length;
                else if (place >= output.Length)
                    break;
                output[place] += sound[i] * strength;
            }
        }
        ArrayPool<float>.Shared.Return(borrowed);
    }

    /// <summary>Plays a note on the band's harp.</summary>
    void Pluck(Span<float> sound, double hertz)
    {
        sound.Clear();
        var harp = new Voice();
        harp.Strike(Instrument.Find("harp")!, hertz, (int)(settings.Seconds * 0.6 * Band.Rate));
        harp.AddTo(sound);
        for (var i = sound.Length * 3 / 4; i < sound.Length; i++)
            sound[i] *= (float)(sound.Length - i) / sound.Length * 4;
    }

    /// <summary>
    /// Renders one strike. In a held loop, the pitch, vibrato and tremolo are rounded so that they fit into the loop a
    /// whole number of times.
    /// </summary>
    /// <param name="loop">The length of the loop in samples; 0 for a sound that ends.</param>
    void Strike(Span<float> sound, double[] glide, double shift, int loop, ref Hiss hiss)
    {
        var vibratoPace = Math.Tau * Whole(settings.VibratoHertz);
        var tremoloPace = Math.Tau * Whole(settings.TremoloHertz);
        var bandShift = settings.Wave == LayerWave.Noise ? shift : 1;
        Filter narrow = new();
        Filter soft = new();
        Filter softer = new();
        uint phase = 0;
        uint modulator = 0;
        var smooth = 0f;
        var loudness = 0f;
        for (var from = 0; from < sound.Length; from += StepSamples)
        {
            var portion = sound.Slice(from, Math.Min(StepSamples, sound.Length - from));
            var done = (double)from / sound.Length;
            var time = (double)from / Band.Rate;

            var hertz = Whole(ValueAt(glide, done) * shift);
            if (settings.Vibrato > 0)
                hertz *= Math.Pow(2, settings.Vibrato / 12 * Math.Sin(vibratoPace * time));
            var step = Waves.Step(hertz);
            Oscillate(portion, ref phase, step, ref modulator, done, ref smooth, ref hiss);

            if (settings.Band.Length > 0)
            {
                narrow.Tune(ValueAt(settings.Band, done) * bandShift, settings.Width);
                foreach (ref var value in portion)
                    value = narrow.Band(value);
            }
            if (settings.Cut.Length > 0)
            {
                soft.Tune(ValueAt(settings.Cut, done), 0.7);
                softer.Tune(ValueAt(settings.Cut, done), 0.7);
                foreach (ref var value in portion)
                    value = softer.Low(soft.Low(value));
            }

            var end = from + portion.Length;
            var next = (float)LoudnessAt((double)end / Band.Rate, (double)end / sound.Length, loop > 0, tremoloPace);
            if (from == 0 && loop > 0)
                loudness = next;
            var change = (next - loudness) / portion.Length;
            foreach (ref var value in portion)
                value *= loudness += change;
        }

        if (loop > 0)
            BlendIntoStart(sound, loop);

        double Whole(double hertz) =>
            loop == 0 ? hertz : Math.Max(1, Math.Round(hertz * loop / Band.Rate)) * Band.Rate / loop;
    }

    /// <summary>Blends what sounds beyond a loop's end into its start.</summary>
    static void BlendIntoStart(Span<float> sound, int loop)
    {
        for (var i = 0; i < sound.Length - loop; i++)
        {
            var into = Math.PI / 2 * i / (sound.Length - loop);
            sound[i] = (float)(sound[i] * Math.Sin(into) + sound[loop + i] * Math.Cos(into));
            sound[loop + i] = 0;
        }
    }

    void Oscillate(
        Span<float> output,
        ref uint phase,
        uint step,
        ref uint modulator,
        double done,
        ref float smooth,
        ref Hiss hiss
    )
    {
        const float softness = 0.6f;
        switch (settings.Wave)
        {
            case LayerWave.Sine:
                foreach (ref var value in output)
                    value = Waves.Sine(phase += step);
                break;
            case LayerWave.Triangle:
                foreach (ref var value in output)
                    value = Waves.Triangle(phase += step);
                break;
            case LayerWave.Saw:
                foreach (ref var value in output)
                    value = smooth += softness * (Waves.Saw(phase += step, step) - smooth);
                break;
            case LayerWave.Pulse:
                const uint pulseWidth = uint.MaxValue / 10 * 3;
                foreach (ref var value in output)
                    value = smooth += softness * (0.72f * Waves.Pulse(phase += step, step, pulseWidth) - smooth);
                break;
            case LayerWave.Modulated:
                var depth = (float)(settings.Index * Math.Pow(1 - done, 3) / Math.Tau);
                var modulatorStep = (uint)(step * settings.Ratio);
                foreach (ref var value in output)
                    value = Waves.Sine((phase += step) + Waves.Shift(depth * Waves.Sine(modulator += modulatorStep)));
                break;
            case LayerWave.Noise:
                foreach (ref var value in output)
                    value = hiss.Next();
                break;
        }
    }

    double LoudnessAt(double time, double done, bool isHeld, double tremoloPace)
    {
        var wobble = settings.Tremolo == 0 ? 1 : 1 - settings.Tremolo * (0.5 - 0.5 * Math.Cos(tremoloPace * time));
        if (isHeld)
            return wobble;
        var opened = Math.Min(1, time / settings.Attack);
        var closing = Math.Min(1, (1 - done) * settings.Seconds / ClosingSeconds);
        return wobble
            * opened
            * closing
            * settings.Shape switch
            {
                LayerShape.Flat => Math.Min(1, (1 - done) / 0.2),
                LayerShape.Swells => Math.Pow(done, 1.6) * Math.Min(1, (1 - done) / 0.06),
                _ => Math.Exp(-5.5 * done),
            };
    }

    static double ValueAt(double[] points, double done)
    {
        if (points.Length == 1)
            return points[0];
        var place = done * (points.Length - 1);
        var index = Math.Min((int)place, points.Length - 2);
        return points[index] * Math.Pow(points[index + 1] / points[index], place - index);
    }
}
