using System.Buffers;
using System.Globalization;
using Velmora.Engine.Sound.Scores;

namespace Velmora.Engine.Sound.Synth;

/// <summary>One sound source of an effect, with all its settings.</summary>
sealed class Layer
{
    /// <summary>
    /// The number of samples between two changes of pitch, filters and loudness. The steps are too small to hear.
    /// </summary>
    const int StepSamples = 32;

    /// <summary>Seconds in which the end of a noise that repeats is blended into its start.</summary>
    const double SeamSeconds = 0.05;

    /// <summary>Seconds of a short fade at the end, so that no sound ends with a click.</summary>
    const double ClosingSeconds = 0.004;

    static readonly string[] waveNames = ["sine", "tri", "saw", "pulse", "bell", "pluck", "noise"];

    // csharpier-ignore
    static readonly string[] optionNames =
        ["at", "db", "lasts", "every", "times", "fade", "scatter", "attack", "flat", "swell", "q", "vib", "trem", "fm", "cut", "band"];

    enum Shape
    {
        Falls,
        Flat,
        Swells,
    }

    string wave = "";
    Shape shape;

    /// <summary>The notes are played one after the other; each glides through its frequencies.</summary>
    double[][] notes = [];
    double seconds;
    double at;
    double gain = 1;
    double every;
    double attack = 0.002;
    int times = 1;
    double fade;
    double scatter;
    double width = 1;
    double vibratoHertz;
    double vibrato;
    double tremoloHertz;
    double tremolo;
    double ratio = 1;
    double index;
    double[] cut = [];
    double[] band = [];

    Layer() { }

    /// <summary>The layer names its notes, so it has to stay in tune.</summary>
    public bool IsTuned { get; private set; }

    public double End => at + (Strikes - 1) * every + seconds + 0.01;

    int Strikes => Math.Max(times, notes.Length);

    /// <summary>Reads a layer such as "sine 320>80 0.12 db -6 at 0.1".</summary>
    public static Layer Parse(string[] words, TextLine line, IEnumerable<string> families)
    {
        if (!waveNames.Contains(words[0]))
            throw line.Mistake($"no wave is called \"{words[0]}\".{Likely.Name(words[0], waveNames.Concat(families))}");
        if (words.Length < 3)
            throw line.Mistake($"a layer is a wave, a pitch and seconds, not only \"{string.Join(' ', words)}\".");

        var layer = new Layer
        {
            wave = words[0],
            notes = [.. words[1].Split(',').Select(note => Glide(note, line))],
            IsTuned = words[1].Any(char.IsAsciiLetterUpper),
            seconds = ReadSeconds(words[2], line),
        };
        if (layer.wave == "noise")
        {
            layer.band = layer.notes[0];
            layer.width = 0.8;
        }
        if (layer.wave == "bell")
        {
            layer.wave = "fm";
            layer.ratio = 3.5;
            layer.index = 1.1;
        }
        return layer.With(words[3..], line);
    }

    /// <summary>Returns a copy of the layer with more options.</summary>
    public Layer With(string[] options, TextLine line)
    {
        var layer = (Layer)MemberwiseClone();
        for (var i = 0; i < options.Length; i++)
        {
            var option = options[i];
            string? Word() => ++i < options.Length ? options[i] : null;
            double Next() => line.ToNumber(Word(), $"what follows \"{option}\"");
            double Amount() => line.ToAmount(Word(), $"what follows \"{option}\"");
            switch (option)
            {
                case "at":
                    layer.at += Amount();
                    break;
                case "db":
                    layer.gain *= Math.Pow(10, Next() / 20);
                    break;
                case "lasts":
                    layer.seconds = ReadSeconds(Word(), line);
                    break;
                case "every":
                    layer.every = Amount();
                    break;
                case "times":
                    layer.times = (int)Amount();
                    break;
                case "fade":
                    layer.fade = Next();
                    break;
                case "scatter":
                    layer.scatter = Next();
                    break;
                case "attack":
                    layer.attack = Amount();
                    break;
                case "flat":
                    layer.shape = Shape.Flat;
                    break;
                case "swell":
                    layer.shape = Shape.Swells;
                    break;
                case "q":
                    layer.width = Next();
                    break;
                case "vib":
                    layer.vibratoHertz = Next();
                    layer.vibrato = Next();
                    break;
                case "trem":
                    layer.tremoloHertz = Next();
                    layer.tremolo = Next();
                    break;
                case "fm":
                    layer.wave = "fm";
                    layer.ratio = Next();
                    layer.index = Next();
                    break;
                case "cut":
                    layer.cut = Glide(Word() ?? "", line);
                    break;
                case "band":
                    layer.band = Glide(Word() ?? "", line);
                    break;
                default:
                    throw line.Mistake($"no layer knows \"{option}\".{Likely.Name(option, optionNames)}");
            }
        }
        return layer;
    }

    static double ReadSeconds(string? word, TextLine line) =>
        line.ToNumber(word, "a layer's length") is var seconds and > 0 and <= 10
            ? seconds
            : throw line.Mistake($"a layer lasts up to 10 seconds, not {word}.");

    /// <summary>Reads the frequencies in Hz of a text such as "245&gt;165" or "G4&gt;D5".</summary>
    static double[] Glide(string text, TextLine line) =>
        [
            .. text.Split('>')
                .Select(point =>
                    double.TryParse(point, NumberStyles.Float, CultureInfo.InvariantCulture, out var hertz) && hertz > 0
                        ? hertz
                    : Pitches.Find(point) is { } pitch ? Pitches.Hertz(pitch)
                    : throw line.Mistake($"\"{point}\" is neither a note like G4 nor a number of Hz.")
                ),
        ];

    public void AddTo(float[] output, bool repeats, ref Hiss hiss)
    {
        // In a loop a held tone must end where it began, and noise is faded into its own start.
        var isHeld = repeats && shape == Shape.Flat && Strikes == 1;
        var length = isHeld
            ? output.Length + (wave == "noise" ? (int)(SeamSeconds * Band.Rate) : 0)
            : (int)(seconds * Band.Rate);
        var borrowed = ArrayPool<float>.Shared.Rent(length);
        var sound = borrowed.AsSpan(0, length);
        for (var strike = 0; strike < Strikes; strike++)
        {
            var shift = Math.Pow(2, hiss.Next() * scatter / 12);
            var late = strike == 0 ? 0 : hiss.Next() * Math.Min(scatter, 4) / 16 * every;
            var strength = (float)(gain * Math.Pow(10, -fade * strike / 20));
            var start = (int)((at + strike * every + late) * Band.Rate);
            var glide = notes[strike % notes.Length];
            if (wave == "pluck")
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
        harp.Strike(Instrument.Find("harp")!, hertz, (int)(seconds * 0.6 * Band.Rate));
        harp.AddTo(sound);
        for (var i = sound.Length * 3 / 4; i < sound.Length; i++)
            sound[i] *= (float)(sound.Length - i) / sound.Length * 4;
    }

    /// <summary>
    /// Renders one strike. In a held loop, the pitch, vibrato and tremolo are rounded so that they fit into the loop a
    /// whole number of times.
    /// </summary>
    void Strike(Span<float> sound, double[] glide, double shift, int loop, ref Hiss hiss)
    {
        double Whole(double hertz) =>
            loop == 0 ? hertz : Math.Max(1, Math.Round(hertz * loop / Band.Rate)) * Band.Rate / loop;

        var vibratoPace = Math.Tau * Whole(vibratoHertz);
        var tremoloPace = Math.Tau * Whole(tremoloHertz);
        var bandShift = wave == "noise" ? shift : 1;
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
            if (vibrato > 0)
                hertz *= Math.Pow(2, vibrato / 12 * Math.Sin(vibratoPace * time));
            var step = Waves.Step(hertz);
            Oscillate(portion, ref phase, step, ref modulator, done, ref smooth, ref hiss);

            if (band.Length > 0)
            {
                narrow.Tune(ValueAt(band, done) * bandShift, width);
                foreach (ref var value in portion)
                    value = narrow.Band(value);
            }
            if (cut.Length > 0)
            {
                soft.Tune(ValueAt(cut, done), 0.7);
                softer.Tune(ValueAt(cut, done), 0.7);
                foreach (ref var value in portion)
                    value = softer.Low(soft.Low(value));
            }

            var end = from + portion.Length;
            var next = (float)Loudness((double)end / Band.Rate, (double)end / sound.Length, loop > 0, tremoloPace);
            if (from == 0 && loop > 0)
                loudness = next;
            var change = (next - loudness) / portion.Length;
            foreach (ref var value in portion)
                value *= loudness += change;
        }

        // The sound beyond a loop's end is blended into its start.
        for (var i = 0; loop > 0 && i < sound.Length - loop; i++)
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
        switch (wave)
        {
            case "sine":
                foreach (ref var value in output)
                    value = Waves.Sine(phase += step);
                break;
            case "tri":
                foreach (ref var value in output)
                    value = Waves.Triangle(phase += step);
                break;
            case "saw":
                foreach (ref var value in output)
                    value = smooth += softness * (Waves.Saw(phase += step, step) - smooth);
                break;
            case "pulse":
                const uint width = uint.MaxValue / 10 * 3;
                foreach (ref var value in output)
                    value = smooth += softness * (0.72f * Waves.Pulse(phase += step, step, width) - smooth);
                break;
            case "fm":
                var depth = (float)(index * Math.Pow(1 - done, 3) / Math.Tau);
                var modulatorStep = (uint)(step * ratio);
                foreach (ref var value in output)
                    value = Waves.Sine((phase += step) + Waves.Shift(depth * Waves.Sine(modulator += modulatorStep)));
                break;
            case "noise":
                foreach (ref var value in output)
                    value = hiss.Next();
                break;
        }
    }

    double Loudness(double time, double done, bool isHeld, double tremoloPace)
    {
        var wobble = tremolo == 0 ? 1 : 1 - tremolo * (0.5 - 0.5 * Math.Cos(tremoloPace * time));
        if (isHeld)
            return wobble;
        var opened = Math.Min(1, time / attack);
        var closing = Math.Min(1, (1 - done) * seconds / ClosingSeconds);
        return wobble
            * opened
            * closing
            * shape switch
            {
                Shape.Flat => Math.Min(1, (1 - done) / 0.2),
                Shape.Swells => Math.Pow(done, 1.6) * Math.Min(1, (1 - done) / 0.06),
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
