namespace Velmora.Painter;

/// <summary>
/// An overview of all pictures on one page, without their empty rims. Each picture has its name, and each sheet a
/// heading.
/// </summary>
static class Index
{
    const int Width = 1600;

    /// <param name="sheets">The sheets to show; all if none is named.</param>
    public static Picture Of(Album album, string[] sheets)
    {
        var page = new Page();
        foreach (var sheet in sheets.Length > 0 ? sheets : album.Sheets)
            page.Add(sheet, album.Draw(sheet));
        return page.Image();
    }

    /// <summary>Arranges pictures in rows that stand on a common line.</summary>
    sealed class Page
    {
        readonly List<(int X, int Y, string Text, Font Font, Ramp Ramp)> words = [];
        readonly List<(int X, int Y, Picture Picture)> pictures = [];
        int top = 8;

        public void Add(string heading, IEnumerable<(string Name, Picture Picture)> shown)
        {
            words.Add((8, top, heading, Font.Bold, Berry));
            top += 14;
            foreach (var row in Rows(shown.Select(entry => (entry.Name, entry.Picture.Trimmed()))))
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

        public Picture Image()
        {
            var canvas = new Canvas(Width, top);
            canvas.Block(0, 0, Width, top, Colour(FeltMint, Base));
            foreach (var (x, y, text, font, ramp) in words)
                canvas.Write(text, x, y, font, Colour(ramp, Line));
            foreach (var (x, y, picture) in pictures)
                canvas.Draw(picture, x, y);
            return canvas.Image();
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
}
