namespace Velmora.Fonts;

/// <summary>A letter whose pixels are covered with rectangles, because font files know only outlines.</summary>
sealed class Letter
{
    /// <summary>Font units per pixel.</summary>
    public const int UnitsPerPixel = 100;

    readonly List<Box> boxes;

    Letter(char character, int advance, List<Box> boxes)
    {
        Character = character;
        Advance = advance;
        this.boxes = boxes;
    }

    /// <summary>A rectangle of pixels; its rows count upwards from the baseline.</summary>
    readonly record struct Box(int Left, int Bottom, int Right, int Top);

    public char Character { get; }

    /// <summary>The distance in pixels to the next letter's beginning.</summary>
    public int Advance { get; }

    /// <summary>The column of the leftmost pixel.</summary>
    public int Left => boxes.Count == 0 ? 0 : boxes.Min(box => box.Left);

    /// <summary>The number of rectangles. Each is an outline of four corners.</summary>
    public int Outlines => boxes.Count;

    public static Letter Blank(char character, int width) => new(character, width, []);

    /// <param name="capitals">The height of capital letters in pixels.</param>
    public static Letter Drawn(char character, Glyph glyph, int capitals) =>
        new(character, glyph.Width + 1, Cover(glyph, capitals));

    public void AddOutlineTo(Bytes outlines)
    {
        if (boxes.Count == 0)
            return;
        outlines.Short(boxes.Count);
        outlines.Short(Left * UnitsPerPixel, boxes.Min(box => box.Bottom) * UnitsPerPixel);
        outlines.Short(boxes.Max(box => box.Right) * UnitsPerPixel, boxes.Max(box => box.Top) * UnitsPerPixel);
        for (var i = 1; i <= boxes.Count; i++)
            outlines.Short(i * 4 - 1); // index of each rectangle's last corner
        outlines.Short(0);
        for (var i = 0; i < boxes.Count; i++)
            outlines.Long(0x01010101); // four corners, no curves

        // The file stores each corner as its distance from the previous corner.
        var last = 0;
        foreach (var box in boxes)
        foreach (var x in (ReadOnlySpan<int>)[box.Left, box.Left, box.Right, box.Right])
        {
            outlines.Short((x - last) * UnitsPerPixel);
            last = x;
        }
        last = 0;
        foreach (var box in boxes)
        foreach (var y in (ReadOnlySpan<int>)[box.Bottom, box.Top, box.Top, box.Bottom])
        {
            outlines.Short((y - last) * UnitsPerPixel);
            last = y;
        }
        outlines.PadToFour();
    }

    /// <summary>
    /// Covers a letter with rectangles: each run of pixels in a row grows downwards while the next rows have the same
    /// run.
    /// </summary>
    static List<Box> Cover(Glyph glyph, int capitals)
    {
        var boxes = new List<Box>();
        for (var row = 0; row < glyph.Rows.Length; row++)
        {
            var bottom = capitals + glyph.Rise - row - 1;
            for (var x = 0; x < glyph.Width; x++)
            {
                var left = x;
                while (x < glyph.Width && glyph.Rows[row][x] == '#')
                    x++;
                if (x == left)
                    continue;
                var above = boxes.FindIndex(box => (box.Left, box.Right, box.Bottom) == (left, x, bottom + 1));
                if (above >= 0)
                    boxes[above] = boxes[above] with { Bottom = bottom };
                else
                    boxes.Add(new Box(left, bottom, x, bottom + 1));
            }
        }
        return boxes;
    }
}
