using System.Globalization;

namespace Velmora.Painter.Core;

/// <summary>
/// All colours of the game's art. Pictures are painted with ramps and steps, never with single colours, so they can be
/// recoloured by replacing ramps.
/// </summary>
public static class Palette
{
    // The steps of each ramp, from dark to bright: fig.Fill(mouth, Berry, Shade).
    public const int Line = 0;
    public const int Shade = 1;
    public const int Base = 2;
    public const int Light = 3;
    public const int Shine = 4;
    public const int Steps = 5;

    /// <summary>The steps as palette.gpl calls them.</summary>
    static readonly string[] stepNames = ["line", "shade", "base", "light", "shine"];
    static readonly Rgba[,] colours = Read();

    /// <summary>Maps each colour to its tone; where two ramps share a colour, the first one counts.</summary>
    static readonly Dictionary<(byte, byte, byte), Tone> tones = Index();

    /// <param name="step">White needs none: all of its steps are white.</param>
    /// <param name="opacity">0 is clear, 255 hides what lies behind.</param>
    public static Rgba Colour(Ramp ramp, int step = Line, int opacity = 255) =>
        colours[(int)ramp, step] with
        {
            A = (byte)opacity,
        };

    public static Rgba Colour(Tone tone) => Colour(tone.Ramp, tone.Step);

    /// <summary>A translucent colour.</summary>
    public static Rgba Faint(Ramp ramp, int step, int percent) => Colour(ramp, step, percent * 255 / 100);

    /// <summary>The tone of a colour, or none if the palette hasn't got it.</summary>
    public static Tone? ToneOf(Rgba colour) =>
        tones.TryGetValue((colour.R, colour.G, colour.B), out var tone) ? tone : null;

    static Rgba[,] Read()
    {
        var table = new Rgba[Enum.GetValues<Ramp>().Length - 1, Steps];
        foreach (var line in Resources.Lines("palette"))
        {
            // "134 192  79	Skin fair base"
            var words = line.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);
            if (words.Length < 4 || !byte.TryParse(words[0], CultureInfo.InvariantCulture, out var red))
                continue;

            var colour = new Rgba(
                red,
                byte.Parse(words[1], CultureInfo.InvariantCulture),
                byte.Parse(words[2], CultureInfo.InvariantCulture)
            );
            if (words[3] == nameof(White))
            {
                for (var step = 0; step < Steps; step++)
                    table[(int)White, step] = colour;
                continue;
            }
            var ramp = Enum.Parse<Ramp>(string.Concat(words[3..^1]), ignoreCase: true);
            table[(int)ramp, Array.IndexOf(stepNames, words[^1])] = colour;
        }
        return table;
    }

    static Dictionary<(byte, byte, byte), Tone> Index()
    {
        var table = new Dictionary<(byte, byte, byte), Tone>();
        for (var ramp = 0; ramp < colours.GetLength(0); ramp++)
        for (var step = 0; step < Steps; step++)
        {
            var colour = colours[ramp, step];
            table.TryAdd((colour.R, colour.G, colour.B), new Tone((Ramp)ramp, step));
        }
        return table;
    }
}
