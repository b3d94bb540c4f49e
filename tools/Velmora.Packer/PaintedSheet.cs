using System.Text;
using Velmora.Engine.Art;
using Velmora.Engine.Drawing;

namespace Velmora.Packer;

/// <summary>The place of a packed picture's upper left corner, in pixels on a numbered page.</summary>
readonly record struct PagePlace(int Page, int X, int Y);

/// <summary>
/// A sheet as people have painted it: a picture and the text beside it. Reading cuts it into the pictures that are
/// packed.
/// </summary>
sealed class PaintedSheet
{
    /// <summary>The text with the lines that other sheets share with it.</summary>
    readonly string source;

    /// <summary>New red values for the colours of a sheet that can be recoloured; empty for all others.</summary>
    readonly Dictionary<uint, byte> reds = [];

    PaintedSheet(string name, string source, ArtText text, Pixels pixels, Palette palette)
    {
        this.source = source;
        Name = name;
        Text = text;
        StrayColors =
        [
            .. from color in pixels.Colors().Select(Palette.Hex)
            where !palette.Has(color)
            select $"art/{name}: {color} isn't in the palette. Use the ramps of palette.gpl.",
        ];
        if (text.Colors.Count > 0)
        {
            reds = Reds.Spread(pixels.Colors());
            pixels.ReplaceReds(reds);
        }
        Pictures = [.. text.Pictures.Select(picture => Trim(picture, pixels))];
    }

    public string Name { get; }
    public ArtText Text { get; }
    public IReadOnlyList<(ArtPicture Picture, Pixels Pixels)> Pictures { get; }

    /// <summary>One sentence for each of the sheet's colours that isn't in the palette.</summary>
    public IReadOnlyList<string> StrayColors { get; }

    /// <param name="file">The sheet's text. The picture lies beside it.</param>
    public static PaintedSheet Read(string file, Palette palette)
    {
        var name = Path.GetFileNameWithoutExtension(file);
        var source = WithSharedLines(file);
        var text = palette.WithRampColors(ArtText.Parse($"art/{name}", source), $"art/{name}");
        var png = Path.ChangeExtension(file, "png");
        return File.Exists(png)
            ? new PaintedSheet(name, source, text, Pixels.Read(png), palette)
            : throw new FormatException($"art/{name}: the text has no picture beside it. Paint {name}.png.");
    }

    /// <summary>Writes the sheet's lines in the text that the game reads.</summary>
    /// <param name="places">The place of each picture, by its fingerprint.</param>
    public void Describe(StringBuilder text, IReadOnlyDictionary<string, PagePlace> places)
    {
        text.Append($"subject {Name}\n");
        foreach (var (picture, pixels) in Pictures)
        {
            var (page, x, y) = places[pixels.Fingerprint()];
            var drawn = picture.Drawn;
            var slice = picture.Slice;
            text.Append($"picture {picture.Name} {x} {y} {pixels.Width} {pixels.Height}");
            text.Append($" {picture.Pivot.X} {picture.Pivot.Y}");
            if (drawn != new PixelArea(0, 0, pixels.Width, pixels.Height))
                text.Append($" drawn {drawn.X} {drawn.Y} {drawn.Width} {drawn.Height}");
            if (!slice.AreNone)
                text.Append($" slice {slice.Left} {slice.Top} {slice.Right} {slice.Bottom}");
            text.Append(page > 0 ? $" page {page}\n" : "\n");
        }
        foreach (var line in source.Split('\n').Select(line => line.Split("//")[0].Trim()))
            if (line.StartsWith("clip ") || line.StartsWith("particles "))
                text.Append(line).Append('\n');
        foreach (var list in Text.Colors)
            text.Append(
                $"colors {list.Name} {string.Join(", ", list.Pairs.Select(pair => $"{pair.From} {pair.To}"))}\n"
            );
        if (reds.Count > 0)
            text.Append($"reds {string.Join(", ", reds.Select(red => $"{Palette.Hex(red.Key)} {red.Value}"))}\n");
    }

    /// <summary>
    /// Reads a sheet's text together with the lines that it shares with other sheets: "clips shirt" stands for all
    /// clips of shirt.txt, "colors shirt" for all its colours. Clothes that are worn together thus move together, and
    /// can be dyed alike.
    /// </summary>
    /// <param name="readers">The sheets that wait for this one's lines, so that none waits for itself.</param>
    static string WithSharedLines(string file, params IReadOnlyList<string> readers)
    {
        var name = Path.GetFileNameWithoutExtension(file);
        var lines = File.ReadAllLines(file).ToList();
        // Shared lines go to the end, so that errors are still reported with the row in which they were made.
        for (var row = lines.Count - 1; row >= 0; row--)
        {
            var words = lines[row].Split("//")[0].Split(' ', StringSplitOptions.RemoveEmptyEntries);
            if (words is not [("clips" or "colors") and var kind, var other])
                continue;
            var source = Path.Combine(Path.GetDirectoryName(file)!, $"{other}.txt");
            if (!File.Exists(source))
                throw new FormatException($"art/{name}, row {row + 1}: there is no {other}.txt to share {kind} with.");
            if (other == name || readers.Contains(other))
                throw new FormatException(
                    $"art/{name}, row {row + 1}: {other}.txt takes lines from this sheet itself. Write the {kind} here."
                );
            lines[row] = "";
            var start = kind == "clips" ? "clip " : "colors ";
            lines.AddRange(
                WithSharedLines(source, [.. readers, name]).Split('\n').Where(line => line.StartsWith(start))
            );
        }
        return string.Join('\n', lines);
    }

    /// <summary>Cuts a picture out of its sheet, without the empty pixels around what is drawn.</summary>
    (ArtPicture, Pixels) Trim(ArtPicture picture, Pixels sheet)
    {
        var area = picture.Area;
        if (area.X < 0 || area.Y < 0 || area.Right > sheet.Width || area.Bottom > sheet.Height)
            throw new FormatException(
                $"art/{Name}: {picture.Name} reaches beyond the sheet of {sheet.Width} x {sheet.Height} pixels."
            );
        var pixels = sheet.Cut(area);
        // A stretchable picture keeps its empty rim, because its margins are measured from its outer edges.
        if (!picture.Slice.AreNone)
            return (picture, pixels);
        var visible = pixels.VisibleArea();
        return (
            picture with
            {
                Drawn = new PixelArea(visible.X, visible.Y, area.Width, area.Height),
            },
            pixels.Cut(visible)
        );
    }
}
