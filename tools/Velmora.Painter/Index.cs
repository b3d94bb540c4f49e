namespace Velmora.Painter;

/// <summary>
/// An overview of all pictures on one page, without their empty rims. Each picture has its name, and each sheet a
/// heading.
/// </summary>
static class Index
{
    const int Width = 1600;
    const int Margin = 8;
    const int HeadingHeight = 14;

    /// <summary>The room below a row of pictures, which holds their names.</summary>
    const int NameHeight = 16;

    const int Gap = 10;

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
        int top = Margin;

        public void Add(string heading, IEnumerable<(string Name, Picture Picture)> shown)
        {
            words.Add((Margin, top, heading, Font.Bold, Berry));
            top += HeadingHeight;
            foreach (var row in Rows(shown.Select(entry => (entry.Name, entry.Picture.Trimmed()))))
            {
                top += row.Max(cell => cell.Picture.Height);
                foreach (var (x, name, picture) in row)
                {
                    pictures.Add((x, top - picture.Height, picture));
                    words.Add((x, top + 3, name, Font.Small, Plum));
                }
                top += NameHeight;
            }
            top += Margin;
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
            var row = new List<(int, string, Picture)>();
            var x = Margin;
            foreach (var (name, picture) in pictures)
            {
                var cell = Max(picture.Width, Font.Small.Width(name)) + Gap;
                if (x + cell > Width && row.Count > 0)
                {
                    yield return row;
                    row = [];
                    x = Margin;
                }
                row.Add((x, name, picture));
                x += cell;
            }
            yield return row;
        }
    }
}
