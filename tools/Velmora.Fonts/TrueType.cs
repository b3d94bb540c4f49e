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

        // Capitals fill seven tenths of the font size, so that they are as tall as those of other fonts.
        var em = font.Capitals * 10 / 7 * UnitsPerPixel;
        int top = (font.Capitals + RowsAbove) * UnitsPerPixel;
        int bottom = -RowsBelow * UnitsPerPixel;
        var widest = letters.Max(letter => letter.Advance) * UnitsPerPixel;
        var mostBoxes = letters.Max(letter => letter.Boxes.Count);
        var isBold = font.Name.StartsWith("bold", StringComparison.Ordinal);

        return File(
            (
                "OS/2",
                new Bytes()
                    .Short(4, widest / 2, isBold ? 700 : 400, 5, 0)
                    .Short(em / 2, em / 2, 0, em / 5, em / 2, em / 2, 0, em / 2, UnitsPerPixel, em / 4, 0)
                    .Text(new string('\0', 10))
                    .Long(0, 0, 0, 0)
                    .Text("VELM")
                    .Short(isBold ? 0x20 : 0x40, letters[1].Character, letters[^1].Character)
                    .Short(top, bottom, 0, top, -bottom)
                    .Long(0, 0)
                    .Short((font.Capitals - 2) * UnitsPerPixel, font.Capitals * UnitsPerPixel, 0, ' ', 1)
            ),
            ("cmap", Characters(letters)),
            ("glyf", outlines),
            (
                "head",
                new Bytes()
                    .Long(Version1, Version1, 0, 0x5f0f3cf5)
                    .Short(3, em)
                    .Long(0, 0, 0, 0)
                    .Short(0, bottom, widest, top, isBold ? 1 : 0, font.Capitals, 2, 1, 0)
            ),
            (
                "hhea",
                new Bytes()
                    .Long(Version1)
                    .Short(top, bottom, 0, widest, 0, 0, widest, 1, 0, 0, 0, 0, 0, 0, 0, letters.Count)
            ),
            ("hmtx", widths),
            ("loca", offsets),
            (
                "maxp",
                new Bytes()
                    .Long(Version1)
                    .Short(letters.Count, mostBoxes * 4, mostBoxes, 0, 0, 2, 0, 0, 0, 0, 0, 0, 0, 0)
            ),
            ("name", Names(font.Name, isBold)),
            ("post", new Bytes().Long(0x00030000, 0).Short(-UnitsPerPixel, UnitsPerPixel).Long(0, 0, 0, 0, 0))
        );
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
