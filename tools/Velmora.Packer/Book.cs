using System.Text;
using Velmora.Engine.Art;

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

    readonly List<PaintedSheet> sheets = [];

    /// <summary>One sentence for each colour on a sheet that isn't in the palette.</summary>
    public IEnumerable<string> StrayColors => sheets.SelectMany(sheet => sheet.StrayColors);

    /// <summary>Reads every sheet below a folder.</summary>
    public static Book Read(string folder)
    {
        var palette = Palette.Read(Path.Combine(folder, "palette.gpl"));
        var book = new Book();
        var mistakes = new List<string>();
        foreach (var file in Directory.GetFiles(folder, "*.txt", SearchOption.AllDirectories))
            try
            {
                book.Add(PaintedSheet.Read(file, palette));
            }
            catch (FormatException mistake)
            {
                mistakes.Add(mistake.Message);
            }
        if (mistakes.Count > 0)
            throw new FormatException(string.Join('\n', mistakes));
        book.sheets.Sort((a, b) => string.CompareOrdinal(a.Name, b.Name));
        return book;
    }

    void Add(PaintedSheet sheet)
    {
        if (sheets.Exists(other => other.Name == sheet.Name))
            throw new FormatException($"art/{sheet.Name}: two sheets have this name. Rename one.");
        sheets.Add(sheet);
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

    /// <summary>Lays out all sheets whose group of pages has a name that the condition accepts.</summary>
    public (string Text, IReadOnlyList<Pixels> Pages) Pack(Func<string, bool> belongs)
    {
        var packed = sheets.Where(sheet => belongs(sheet.Text.Page)).ToList();
        var pages = new List<Pixels>();
        var places = new Dictionary<string, IReadOnlyDictionary<string, PagePlace>>();
        foreach (
            var group in packed.GroupBy(sheet => sheet.Text.Page).OrderBy(group => group.Key, StringComparer.Ordinal)
        )
            places[group.Key] = Pack(group, pages);

        var text = new StringBuilder();
        foreach (var page in pages)
            text.Append($"page {PageWidth} {page.Height}\n");
        foreach (var sheet in packed)
            sheet.Describe(text, places[sheet.Text.Page]);
        return (text.ToString(), pages);
    }

    /// <summary>Packs sheets that are drawn together onto pages of their own, and adds those to the others.</summary>
    /// <returns>The place of each picture, by its fingerprint. Pictures that look the same share one.</returns>
    static Dictionary<string, PagePlace> Pack(IEnumerable<PaintedSheet> group, List<Pixels> pages)
    {
        var different = group
            .SelectMany(sheet => sheet.Pictures)
            .Select(entry => entry.Pixels)
            .GroupBy(pixels => pixels.Fingerprint())
            .Select(same => (Key: same.Key, Pixels: same.First()))
            .OrderByDescending(entry => entry.Pixels.Height)
            .ThenByDescending(entry => entry.Pixels.Width)
            .ThenBy(entry => entry.Key, StringComparer.Ordinal)
            .ToList();
        var shelves = new Shelves(PageWidth, MostPageHeight);
        var placed = shelves.Place(different.Select(entry => entry.Pixels)).ToList();

        var firstPage = pages.Count;
        pages.AddRange(shelves.Heights.Select(height => new Pixels(PageWidth, height)));
        foreach (var (picture, page, x, y) in placed)
            pages[firstPage + page].Paste(picture, x, y);
        return different
            .Zip(placed)
            .ToDictionary(
                pair => pair.First.Key,
                pair => new PagePlace(firstPage + pair.Second.Page, pair.Second.X, pair.Second.Y)
            );
    }
}
