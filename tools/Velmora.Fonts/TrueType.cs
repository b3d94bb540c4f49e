using System.Text;

namespace Velmora.Fonts;

/// <summary>Writes a pixel font as a TrueType file. Its letters consist of rectangles.</summary>
static class TrueType
{
    /// <summary>Font units per pixel.</summary>
    const int UnitsPerPixel = 100;

    /// <summary>Room in pixels for accents above capitals.</summary>
    const int RowsAbove = 3;

    /// <summary>Room in pixels for tails below the baseline.</summary>
    const int RowsBelow = 3;

    /// <summary>Version 1.0 of a table, as TrueType writes it.</summary>
    const uint Version1 = 0x00010000;

    /// <summary>Bytes before the list of tables, and of each entry in that list.</summary>
    const int HeaderSize = 12;
    const int EntrySize = 16;

    /// <summary>The number that a whole font file must add up to.</summary>
    const uint FileChecksum = 0xb1b0afba;

    sealed record Letter(char Character, int Advance, List<Box> Boxes);

    /// <summary>A rectangle of pixels; its rows count upwards from the baseline.</summary>
    readonly record struct Box(int Left, int Bottom, int Right, int Top);

    /// <summary>Sizes in font units that several tables need.</summary>
    sealed class Measures(PixelFont font, List<Letter> letters)
    {
        /// <summary>The font size. Capitals fill seven tenths of it, so that they are as tall as those of other fonts.</summary>
        public int Em { get; } = font.Capitals * 10 / 7 * UnitsPerPixel;
        public int Capitals { get; } = font.Capitals * UnitsPerPixel;
        public int Top { get; } = (font.Capitals + RowsAbove) * UnitsPerPixel;
        public int Bottom { get; } = -RowsBelow * UnitsPerPixel;
        public int Widest { get; } = letters.Max(letter => letter.Advance) * UnitsPerPixel;
        public bool IsBold { get; } = font.Name.StartsWith("bold", StringComparison.Ordinal);
    }

    public static byte[] From(PixelFont font)
    {
        var letters = new List<Letter>
        {
            new(' ', font.Space, []),
            new('\u00a0', font.Space, []),
            new('\u200b', 0, []), // where Thai lines may break
        };
        foreach (var (character, glyph) in font.Glyphs)
            letters.Add(new Letter(character, glyph.Width + 1, Boxes(glyph, font.Capitals)));
        letters.Sort((a, b) => a.Character.CompareTo(b.Character));
        // The font's first letter is shown for every character that the font lacks.
        letters.Insert(
            0,
            new Letter('\0', 5, Boxes(new Glyph([.. Enumerable.Repeat("####", font.Capitals)]), font.Capitals))
        );

        var outlines = new Bytes();
        var offsets = new Bytes();
        var widths = new Bytes();
        foreach (var letter in letters)
        {
            offsets.Long((uint)outlines.Length);
            widths.Short(
                letter.Advance * UnitsPerPixel,
                letter.Boxes.Count == 0 ? 0 : letter.Boxes.Min(box => box.Left) * UnitsPerPixel
            );
            if (letter.Boxes.Count > 0)
                AddOutline(outlines, letter.Boxes);
        }
        offsets.Long((uint)outlines.Length);

        var size = new Measures(font, letters);
        return File(
            ("OS/2", Style(size, letters)),
            ("cmap", Characters(letters)),
            ("glyf", outlines),
            ("head", Head(size)),
            ("hhea", Line(size, letters.Count)),
            ("hmtx", widths),
            ("loca", offsets),
            ("maxp", Most(letters)),
            ("name", Names(font.Name, size.IsBold)),
            ("post", new Bytes().Long(0x00030000, 0).Short(-UnitsPerPixel, UnitsPerPixel).Long(0, 0, 0, 0, 0))
        );
    }

    /// <summary>The table for programs that choose a font by its weight and arrange lines with it.</summary>
    static Bytes Style(Measures size, List<Letter> letters)
    {
        var half = size.Em / 2;
        return new Bytes()
            .Short(4, size.Widest / 2)
            // Weight, usual width, and nothing that forbids to embed the font.
            .Short(size.IsBold ? 700 : 400, 5, 0)
            // Size and shift of small letters below and above the line, then the stroke through a word.
            .Short(half, half, 0, size.Em / 5)
            .Short(half, half, 0, half)
            .Short(UnitsPerPixel, size.Em / 4)
            // The font belongs to no family of styles, and doesn't list its scripts.
            .Short(0)
            .Text(new string('\0', 10))
            .Long(0, 0, 0, 0)
            .Text("VELM")
            .Short(size.IsBold ? 0x20 : 0x40, letters[1].Character, letters[^1].Character)
            .Short(size.Top, size.Bottom, 0, size.Top, -size.Bottom)
            .Long(0, 0)
            // Height of small letters and of capitals, the characters for what is missing and between words.
            .Short(size.Capitals - 2 * UnitsPerPixel, size.Capitals, 0, ' ', 1);
    }

    /// <summary>The table with the font's size. <see cref="File"/> writes the file's checksum into it.</summary>
    static Bytes Head(Measures size) =>
        new Bytes()
            .Long(Version1, Version1, 0, 0x5f0f3cf5)
            .Short(3, size.Em)
            // Two dates.
            .Long(0, 0, 0, 0)
            .Short(0, size.Bottom, size.Widest, size.Top)
            // The smallest size in pixels that can be read, and offsets of four bytes.
            .Short(size.IsBold ? 1 : 0, size.Capitals / UnitsPerPixel, 2, 1, 0);

    /// <summary>The table with the height of a line.</summary>
    static Bytes Line(Measures size, int letters) =>
        new Bytes()
            .Long(Version1)
            .Short(size.Top, size.Bottom, 0)
            .Short(size.Widest, 0, 0, size.Widest)
            // An upright cursor.
            .Short(1, 0, 0)
            .Short(0, 0, 0, 0, 0, letters);

    /// <summary>The table with the most that a reader must make room for.</summary>
    static Bytes Most(List<Letter> letters)
    {
        var boxes = letters.Max(letter => letter.Boxes.Count);
        return new Bytes().Long(Version1).Short(letters.Count, boxes * 4, boxes).Short(0, 0, 2, 0, 0, 0, 0, 0, 0, 0, 0);
    }

    /// <summary>
    /// Covers a letter with rectangles: each run of pixels in a row grows downwards while the next rows have the same
    /// run.
    /// </summary>
    static List<Box> Boxes(Glyph glyph, int capitals)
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

    static void AddOutline(Bytes outlines, List<Box> boxes)
    {
        outlines.Short(boxes.Count);
        outlines.Short(boxes.Min(box => box.Left) * UnitsPerPixel, boxes.Min(box => box.Bottom) * UnitsPerPixel);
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
    /// The table that maps characters to letters, with a row for each range of neighbouring characters.
    /// </summary>
    static Bytes Characters(List<Letter> letters)
    {
        var firsts = new List<int>();
        for (var i = 1; i < letters.Count; i++)
            if (i == 1 || letters[i].Character != letters[i - 1].Character + 1)
                firsts.Add(i);

        var ends = new Bytes();
        var starts = new Bytes();
        var shifts = new Bytes();
        var unused = new Bytes();
        for (var i = 0; i < firsts.Count; i++)
        {
            var last = i + 1 < firsts.Count ? firsts[i + 1] - 1 : letters.Count - 1;
            ends.Short(letters[last].Character);
            starts.Short(letters[firsts[i]].Character);
            shifts.Short(firsts[i] - letters[firsts[i]].Character);
            unused.Short(0);
        }
        ends.Short(0xffff, 0);
        starts.Short(0xffff);
        shifts.Short(1);
        unused.Short(0);

        var count = firsts.Count + 1;
        var table = new Bytes().Short(4, 16 + count * 8, 0, count * 2);
        AddSearchNumbers(table, count, 2);
        table.Add(ends).Add(starts).Add(shifts).Add(unused);
        return new Bytes().Short(0, 1, 3, 1).Long(12).Add(table);
    }

    static Bytes Names(string font, bool isBold)
    {
        var family = $"Velmora {font}";
        (int Id, string Text)[] names =
        [
            (1, family),
            (2, isBold ? "Bold" : "Regular"),
            (3, family),
            (4, family),
            (5, "Version 1.0"),
            (6, family.Replace(' ', '-')),
        ];
        var records = new Bytes().Short(0, names.Length, 6 + names.Length * 12);
        var texts = new Bytes();
        foreach (var (id, text) in names)
        {
            records.Short(3, 1, 0x409, id, text.Length * 2, texts.Length);
            texts.Text(text, Encoding.BigEndianUnicode);
        }
        return records.Add(texts);
    }

    /// <summary>Adds the three numbers that font readers need for a binary search in a table.</summary>
    static void AddSearchNumbers(Bytes bytes, int count, int size)
    {
        var halvings = int.Log2(count);
        bytes.Short((1 << halvings) * size, halvings, (count - (1 << halvings)) * size);
    }

    static byte[] File(params (string Name, Bytes Content)[] tables)
    {
        var head = new Bytes().Long(Version1).Short(tables.Length);
        AddSearchNumbers(head, tables.Length, EntrySize);
        var body = new Bytes();
        foreach (var (name, content) in tables)
        {
            head.Text(name)
                .Long(
                    content.Checksum(),
                    (uint)(HeaderSize + tables.Length * EntrySize + body.Length),
                    (uint)content.Length
                );
            body.Add(content).PadToFour();
        }

        // The file's checksum must be a fixed number; a field in the table "head" makes up the difference.
        var file = head.Add(body).ToArray();
        var missing = new Bytes().Long(FileChecksum - head.Checksum()).ToArray();
        var place = HeaderSize;
        while (Encoding.ASCII.GetString(file, place, 4) != "head")
            place += EntrySize;
        var offset = (file[place + 8] << 24) | (file[place + 9] << 16) | (file[place + 10] << 8) | file[place + 11];
        missing.CopyTo(file, offset + 8);
        return file;
    }
}
