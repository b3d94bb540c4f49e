using Velmora.Engine.Art;

namespace Velmora.Packer;

/// <summary>
/// The game's colours: ramps of five that follow each other in the palette file, from the line to the shine.
/// </summary>
public sealed class Palette
{
    readonly Dictionary<string, List<string>> ramps = [];

    public static Palette Read(string file)
    {
        var palette = new Palette();
        foreach (var line in File.ReadLines(file))
            if (
                line.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries)
                    is [var r, var g, var b, .. var name, _]
                && byte.TryParse(r, out var red)
            )
            {
                // "Skin fair shade" belongs to the ramp SkinFair.
                var ramp = string.Concat(name.Select(word => char.ToUpperInvariant(word[0]) + word[1..]));
                if (!palette.ramps.TryGetValue(ramp, out var steps))
                    palette.ramps[ramp] = steps = [];
                steps.Add($"#{red:x2}{byte.Parse(g):x2}{byte.Parse(b):x2}");
            }
        return palette;
    }

    public bool Has(string color) => ramps.Values.Any(ramp => ramp.Contains(color));

    /// <summary>The text #rrggbb for a colour with red in its lowest byte.</summary>
    public static string Hex(uint color) => $"#{color & 255:x2}{color >> 8 & 255:x2}{color >> 16 & 255:x2}";

    /// <summary>Replaces the names of ramps by their colours.</summary>
    public ArtText WithRampColors(ArtText text, string file) =>
        text with
        {
            Colors =
            [
                .. text.Colors.Select(list =>
                    list with
                    {
                        Pairs = [.. list.Pairs.SelectMany(pair => ColorPairs(pair, file))],
                    }
                ),
            ],
        };

    IEnumerable<(string, string)> ColorPairs((string From, string To) pair, string file)
    {
        var from = Colors(pair.From, file);
        var to = Colors(pair.To, file);
        return from.Count == to.Count
            ? from.Zip(to)
            : throw new FormatException($"{file}: {pair.From} and {pair.To} don't have as many colours.");
    }

    List<string> Colors(string name, string file) =>
        name.StartsWith('#') ? [name]
        : ramps.TryGetValue(name, out var ramp) ? ramp
        : throw new FormatException($"{file}: no ramp is called \"{name}\".{Likely.Name(name, ramps.Keys)}");
}
