using Velmora.Engine.Sound.Scores;

namespace Velmora.Engine.Sound.Synth;

/// <summary>The source of a layer's sound.</summary>
enum LayerWave
{
    Sine,
    Triangle,
    Saw,
    Pulse,

    /// <summary>A sine whose pitch another one changes very quickly (FM).</summary>
    Modulated,

    /// <summary>A string of the band's harp.</summary>
    Pluck,
    Noise,
}

/// <summary>How a layer's loudness develops.</summary>
enum LayerShape
{
    Falls,
    Flat,
    Swells,
}

/// <summary>The settings of a layer, as the text of its effect gives them. Times are in seconds.</summary>
sealed record LayerSettings
{
    const string Bell = "bell";

    /// <summary>The words with which a layer begins.</summary>
    static readonly Dictionary<string, LayerWave> waves = new()
    {
        ["sine"] = LayerWave.Sine,
        ["tri"] = LayerWave.Triangle,
        ["saw"] = LayerWave.Saw,
        ["pulse"] = LayerWave.Pulse,
        [Bell] = LayerWave.Modulated,
        ["pluck"] = LayerWave.Pluck,
        ["noise"] = LayerWave.Noise,
    };

    // csharpier-ignore
    static readonly string[] optionNames =
        ["at", "db", "lasts", "every", "times", "fade", "scatter", "attack", "flat", "swell", "q", "vib", "trem", "fm", "cut", "band"];

    LayerSettings() { }

    public LayerWave Wave { get; private set; }
    public LayerShape Shape { get; private set; }

    /// <summary>The notes are played one after the other; each glides through its frequencies.</summary>
    public double[][] Notes { get; private init; } = [];

    /// <summary>The layer names its notes, so it has to stay in tune.</summary>
    public bool IsTuned { get; private init; }

    /// <summary>The length of one strike.</summary>
    public double Seconds { get; private set; }

    /// <summary>The time at which the layer begins.</summary>
    public double At { get; private set; }

    /// <summary>A factor for the loudness.</summary>
    public double Gain { get; private set; } = 1;

    /// <summary>The number of strikes, and the time from each to the next.</summary>
    public int Times { get; private set; } = 1;
    public double Every { get; private set; }

    /// <summary>The decibels by which each strike is softer than the one before.</summary>
    public double Fade { get; private set; }

    /// <summary>How far the strikes deviate from their pitch, in semitones, and a little from their time.</summary>
    public double Scatter { get; private set; }
    public double Attack { get; private set; } = 0.002;

    /// <summary>How narrow the band filter is; a higher number is narrower.</summary>
    public double Width { get; private set; } = 1;

    /// <summary>How often the pitch swings in a second, and how many semitones.</summary>
    public double VibratoHertz { get; private set; }
    public double Vibrato { get; private set; }

    /// <summary>How often the loudness swings in a second, and by which share.</summary>
    public double TremoloHertz { get; private set; }
    public double Tremolo { get; private set; }

    /// <summary>
    /// For a modulated wave: the modulator's pitch as a multiple of the layer's, and the depth of the modulation.
    /// </summary>
    public double Ratio { get; private set; } = 1;
    public double Index { get; private set; }

    /// <summary>The frequencies through which a low-pass filter glides; none without a filter.</summary>
    public double[] Cut { get; private set; } = [];

    /// <summary>The frequencies through which a band filter glides; none without a filter.</summary>
    public double[] Band { get; private set; } = [];

    public int Strikes => Math.Max(Times, Notes.Length);

    public double End => At + (Strikes - 1) * Every + Seconds + 0.01;

    /// <summary>Reads a layer such as "sine 320>80 0.12 db -6 at 0.1".</summary>
    public static LayerSettings Parse(string[] words, TextLine line, IEnumerable<string> families)
    {
        if (!waves.TryGetValue(words[0], out var wave))
            throw line.Mistake(
                $"no wave is called \"{words[0]}\".{Likely.Name(words[0], waves.Keys.Concat(families))}"
            );
        if (words.Length < 3)
            throw line.Mistake($"a layer is a wave, a pitch and seconds, not only \"{string.Join(' ', words)}\".");

        var layer = new LayerSettings
        {
            Wave = wave,
            Notes = [.. words[1].Split(',').Select(note => Glide(note, line))],
            IsTuned = words[1].Any(char.IsAsciiLetterUpper),
            Seconds = ReadSeconds(words[2], line),
        };
        if (wave == LayerWave.Noise)
        {
            layer.Band = layer.Notes[0];
            layer.Width = 0.8;
        }
        if (words[0] == Bell)
        {
            layer.Ratio = 3.5;
            layer.Index = 1.1;
        }
        return layer.With(words[3..], line);
    }

    /// <summary>Returns a copy of the layer with more options.</summary>
    public LayerSettings With(string[] options, TextLine line)
    {
        var layer = this with { };
        for (var i = 0; i < options.Length; i++)
        {
            var option = options[i];
            string? Word() => ++i < options.Length ? options[i] : null;
            double Next() => line.ToNumber(Word(), $"what follows \"{option}\"");
            double Amount() => line.ToAmount(Word(), $"what follows \"{option}\"");
            switch (option)
            {
                case "at":
                    layer.At += Amount();
                    break;
                case "db":
                    layer.Gain *= Loudness.Gain(Next());
                    break;
                case "lasts":
                    layer.Seconds = ReadSeconds(Word(), line);
                    break;
                case "every":
                    layer.Every = Amount();
                    break;
                case "times":
                    layer.Times = (int)Amount();
                    break;
                case "fade":
                    layer.Fade = Next();
                    break;
                case "scatter":
                    layer.Scatter = Next();
                    break;
                case "attack":
                    layer.Attack = Amount();
                    break;
                case "flat":
                    layer.Shape = LayerShape.Flat;
                    break;
                case "swell":
                    layer.Shape = LayerShape.Swells;
                    break;
                case "q":
                    layer.Width = Next();
                    break;
                case "vib":
                    layer.VibratoHertz = Next();
                    layer.Vibrato = Next();
                    break;
                case "trem":
                    layer.TremoloHertz = Next();
                    layer.Tremolo = Next();
                    break;
                case "fm":
                    layer.Wave = LayerWave.Modulated;
                    layer.Ratio = Next();
                    layer.Index = Next();
                    break;
                case "cut":
                    layer.Cut = Glide(Word() ?? "", line);
                    break;
                case "band":
                    layer.Band = Glide(Word() ?? "", line);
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
                    Decimals.Read<double>(point) is > 0 and var hertz ? hertz
                    : Pitches.Find(point) is { } pitch ? Pitches.Hertz(pitch)
                    : throw line.Mistake($"\"{point}\" is neither a note like G4 nor a number of Hz.")
                ),
        ];
}
