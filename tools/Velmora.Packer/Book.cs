using System.Text;
using Velmora.Engine.Art;
using Velmora.Engine.Drawing;

namespace Velmora.Packer;

/// <summary>
/// Collects the pictures of all subjects and packs them onto the pages of the game's <see cref="PictureBook"/>.
/// </summary>
public sealed class Book
{
    /// <summary>Width of every page in pixels.</summary>
    const int PageWidth = 2048;

    /// <summary>
    /// Largest height of a page in pixels. Pages are this tall because pictures that share a page are drawn in one
    /// call.
    /// </summary>
    const int MostPageHeight = 4096;

    readonly List<Subject> subjects = [];
    readonly List<string> strayColors = [];

    sealed record Subject(string Name, string Source, ArtText Text, Pixels Sheet)
    {
        public List<(ArtPicture Picture, Pixels Pixels)> Pictures { get; } = [];
        public Dictionary<uint, byte> Reds { get; set; } = [];

        /// <summary>The place of each packed picture, by the picture's fingerprint.</summary>
        public Dictionary<string, (int Page, int X, int Y)> Places { get; set; } = [];
    }

    /// <summary>One sentence for each sheet that has colours outside the palette.</summary>
    public IReadOnlyList<string> StrayColors => strayColors;

    /// <summary>Reads every sheet below a folder.</summary>
    public static Book Read(string folder)
    {
        var palette = Palette.Read(Path.Combine(folder, "palette.gpl"));
        var book = new Book();
        var mistakes = new List<string>();
        foreach (var file in Directory.GetFiles(folder, "*.txt", SearchOption.AllDirectories))
            try
            {
                book.Add(file, palette);
            }
            catch (FormatException mistake)
            {
                mistakes.Add(mistake.Message);
            }
        if (mistakes.Count > 0)
            throw new FormatException(string.Join('\n', mistakes));
        book.subjects.Sort((a, b) => string.CompareOrdinal(a.Name, b.Name));
        return book;
    }

    void Add(string file, Palette palette)
    {
        var name = Path.GetFileNameWithoutExtension(file);
        var source = WithSharedLines(file);
        var text = palette.WithRampColors(ArtText.Parse($"art/{name}", source), $"art/{name}");
        if (subjects.Exists(other => other.Name == name))
            throw new FormatException($"art/{name}: two sheets have this name. Rename one.");
        var png = Path.ChangeExtension(file, "png");
        if (!File.Exists(png))
            throw new FormatException($"art/{name}: the text has no picture beside it. Paint {name}.png.");
        var subject = new Subject(name, source, text, Pixels.Read(png));
        subjects.Add(subject);
        foreach (var stray in subject.Sheet.Colors().Select(Palette.Hex).Where(color => !palette.Has(color)))
            strayColors.Add($"art/{name}: {stray} isn't in the palette. Use the ramps of palette.gpl.");

        if (text.Colors.Count > 0)
        {
            subject.Reds = Reds.Spread(subject.Sheet.Colors());
            subject.Sheet.ReplaceReds(subject.Reds);
        }
        foreach (var picture in text.Pictures)
            subject.Pictures.Add(Trim(subject, picture));
    }

    /// <summary>
    /// Reads a sheet's text together with the lines that it shares with other sheets: "clips shirt" stands for all
    /// clips of shirt.txt, "colors shirt" for all its colours. Clothes that are worn together thus move together, and
    /// can be dyed alike.
    /// </summary>
    static string WithSharedLines(string file)
    {
        var lines = File.ReadAllLines(file).ToList();
        // Shared lines go to the end, so that errors are still reported with the row in which they were made.
        for (var row = lines.Count - 1; row >= 0; row--)
        {
            var words = lines[row].Split("//")[0].Split(' ', StringSplitOptions.RemoveEmptyEntries);
            if (words is not [("clips" or "colors") and var kind, var other])
                continue;
            var source = Path.Combine(Path.GetDirectoryName(file)!, $"{other}.txt");
            if (!File.Exists(source))
                throw new FormatException(
                    $"art/{Path.GetFileNameWithoutExtension(file)}, row {row + 1}: there is no {other}.txt to share {kind} with."
                );
            lines[row] = "";
            var start = kind == "clips" ? "clip " : "colors ";
            lines.AddRange(WithSharedLines(source).Split('\n').Where(line => line.StartsWith(start)));
        }
        return string.Join('\n', lines);
    }

    /// <summary>Cuts a picture out of its sheet, without the empty pixels around what is drawn.</summary>
    static (ArtPicture, Pixels) Trim(Subject subject, ArtPicture picture)
    {
        var area = picture.Area;
        var sheet = subject.Sheet;
        if (area.X < 0 || area.Y < 0 || area.Right > sheet.Width || area.Bottom > sheet.Height)
            throw new FormatException(
                $"art/{subject.Name}: {picture.Name} reaches beyond the sheet of {sheet.Width} x {sheet.Height} pixels."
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

    /// <summary>Writes the pages, and the text that lists each picture's place on them.</summary>
    /// <param name="without">Names of pages that are stored elsewhere and left out here.</param>
    public void Save(string folder, params IReadOnlyCollection<string> without)
    {
        Directory.CreateDirectory(folder);
        foreach (var old in Directory.GetFiles(folder, PictureBook.FileName + "*"))
            File.Delete(old);

        var (text, pages) = Pack(page => !without.Contains(page));
        Parallel.For(
            0,
            pages.Count,
            number => pages[number].Write(File.Create(Path.Combine(folder, PictureBook.PageName(number))))
        );
        // The text is written last, so that an interrupted build is repeated.
        File.WriteAllText(Path.Combine(folder, PictureBook.FileName + ".txt"), text);
    }

    /// <summary>Lays out all subjects whose page has a name that the condition accepts.</summary>
    public (string Text, IReadOnlyList<Pixels> Pages) Pack(Func<string, bool> belongs)
    {
        var packed = subjects.Where(subject => belongs(subject.Text.Page)).ToList();
        var pages = new List<Pixels>();
        foreach (
            var group in packed
                .GroupBy(subject => subject.Text.Page)
                .OrderBy(group => group.Key, StringComparer.Ordinal)
        )
            pages.AddRange(Pack([.. group], pages.Count));

        var text = new StringBuilder();
        foreach (var page in pages)
            text.Append($"page {PageWidth} {page.Height}\n");
        foreach (var subject in packed)
            Describe(subject, text);
        return (text.ToString(), pages);
    }

    /// <summary>Packs subjects that are drawn together onto pages of their own.</summary>
    static Pixels[] Pack(List<Subject> group, int firstPage)
    {
        // Pictures that look the same share a place.
        var different = group
            .SelectMany(subject => subject.Pictures)
            .Select(entry => entry.Pixels)
            .GroupBy(pixels => pixels.Fingerprint())
            .Select(same => (Key: same.Key, Pixels: same.First()))
            .OrderByDescending(entry => entry.Pixels.Height)
            .ThenByDescending(entry => entry.Pixels.Width)
            .ThenBy(entry => entry.Key, StringComparer.Ordinal)
            .ToList();
        var shelves = new Shelves(PageWidth, MostPageHeight);
        var placed = shelves.Place(different.Select(entry => entry.Pixels)).ToList();
        var places = different
            .Zip(placed)
            .ToDictionary(pair => pair.First.Key, pair => (pair.Second.Page + firstPage, pair.Second.X, pair.Second.Y));
        foreach (var subject in group)
            subject.Places = places;

        var pages = shelves.Heights.Select(height => new Pixels(PageWidth, height)).ToArray();
        foreach (var (picture, page, x, y) in placed)
            pages[page].Paste(picture, x, y);
        return pages;
    }

    static void Describe(Subject subject, StringBuilder text)
    {
        text.Append($"subject {subject.Name}\n");
        foreach (var (picture, pixels) in subject.Pictures)
        {
            var (page, x, y) = subject.Places[pixels.Fingerprint()];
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
        foreach (var line in subject.Source.Split('\n').Select(line => line.Split("//")[0].Trim()))
            if (line.StartsWith("clip ") || line.StartsWith("particles "))
                text.Append(line).Append('\n');
        foreach (var list in subject.Text.Colors)
            text.Append(
                $"colors {list.Name} {string.Join(", ", list.Pairs.Select(pair => $"{pair.From} {pair.To}"))}\n"
            );
        if (subject.Reds.Count > 0)
            text.Append(
                $"reds {string.Join(", ", subject.Reds.Select(red => $"{Palette.Hex(red.Key)} {red.Value}"))}\n"
            );
    }
}
