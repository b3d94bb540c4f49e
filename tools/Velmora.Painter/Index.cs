namespace Velmora.Painter;

/// <summary>All pictures on one page, without their empty rims, each with its name; a heading a sheet.</summary>
static class Index
{
    const int Width = 1600;

    public static Picture Of(Album album)
    {
        var words = new List<(int X, int Y, string Text, Font Font, Ramp Ramp)>();
        var pictures = new List<(int X, int Y, Picture Picture)>();
        var top = 8;
        foreach (var sheet in album.Sheets)
        {
            words.Add((8, top, sheet, Font.Bold, Berry));
            top += 14;
            var shown = album.Draw(sheet).Select(entry => (entry.Name, Picture: entry.Picture.Trimmed()));
            foreach (var row in Rows(shown))
            {
                top += row.Max(cell => cell.Picture.Height);
                foreach (var (x, name, picture) in row)
                {
                    pictures.Add((x, top - picture.Height, picture));
                    words.Add((x, top + 3, name, Font.Small, Plum));
                }
                top += 16;
            }
            top += 8;
        }
        var page = new Canvas(Width, top);
        page.Block(0, 0, Width, top, Colour(FeltMint, 2));
        foreach (var (x, y, text, font, ramp) in words)
            page.Write(text, x, y, font, Colour(ramp, 0));
        foreach (var (x, y, picture) in pictures)
            page.Draw(picture, x, y);
        return page.Image();
    }

    static IEnumerable<List<(int X, string Name, Picture Picture)>> Rows(IEnumerable<(string, Picture)> pictures)
    {
        var (row, x) = (new List<(int, string, Picture)>(), 8);
        foreach (var (name, picture) in pictures)
        {
            var cell = Max(picture.Width, Font.Small.Width(name)) + 10;
            if (x + cell > Width && row.Count > 0)
            {
                yield return row;
                (row, x) = ([], 8);
            }
            row.Add((x, name, picture));
            x += cell;
        }
        yield return row;
    }
}
