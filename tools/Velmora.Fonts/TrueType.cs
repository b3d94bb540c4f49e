using System.Text;

namespace Velmora.Fonts;

/// <summary>Writes a pixel font as a TrueType file. Its letters consist of rectangles.</summary>
static class TrueType
{
    const int UnitsPerPixel = Letter.UnitsPerPixel;

    /// <summary>Room in pixels for accents above capitals.</summary>
    const int RowsAbove = 3;

    /// <summary>Room in pixels for tails below the baseline.</summary>
    const int RowsBelow = 3;

    /// <summary>Version 1.0 of a table, as TrueType writes it.</summary>
    const uint Version1 = 0x00010000;

    // A file begins with a header and a list of its tables. These are their lengths in bytes.
    const int HeaderSize = 12;
    const int EntrySize = 16;

    /// <summary>The place of the file's checksum in the table "head".</summary>
    const int ChecksumPlace = 8;

    /// <summary>The number that a whole font file must add up to.</summary>
    const uint FileChecksum = 0xb1b0afba;

    /// <summary>Sizes in font units that several tables need.</summary>
    sealed class Measures(PixelFont font, List<Letter> letters)
    {
        /// <summary>
        /// The font size. Capitals fill seven tenths of it, so that they are as tall as those of other fonts.
        /// </summary>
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
            Letter.Blank(' ', font.Space),
            Letter.Blank('\u00a0', font.Space),
            Letter.Blank('\u200b', width: 0), // where Thai lines may break
        };
        foreach (var (character, glyph) in font.Glyphs)
            letters.Add(Letter.Drawn(character, glyph, font.Capitals));
        letters.Sort((a, b) => a.Character.CompareTo(b.Character));
        // The font's first letter is shown for every character that the font lacks.
        var block = new Glyph([.. Enumerable.Repeat("####", font.Capitals)]);
        letters.Insert(0, Letter.Drawn('\0', block, font.Capitals));

        var outlines = new Bytes();
        var offsets = new Bytes();
        var widths = new Bytes();
        foreach (var letter in letters)
        {
            offsets.Long((uint)outlines.Length);
            widths.Short(letter.Advance * UnitsPerPixel, letter.Left * UnitsPerPixel);
            letter.AddOutlineTo(outlines);
        }
        offsets.Long((uint)outlines.Length);

        var size = new Measures(font, letters);
        return File(
            ("OS/2", Style(size, letters)),
            ("cmap", Characters(letters)),
            ("glyf", outlines),
            ("head", Head(size)),
            ("hhea", LineHeights(size, letters.Count)),
            ("hmtx", widths),
            ("loca", offsets),
            ("maxp", Limits(letters)),
            ("name", Names(font.Name, size.IsBold)),
            ("post", Print())
        );
    }

    /// <summary>The table for programs that choose a font by its weight and arrange lines with it.</summary>
    static Bytes Style(Measures size, List<Letter> letters)
    {
        var half = size.Em / 2;
        return new Bytes()
            .Short(4) // version of this table
            .Short(size.Widest / 2) // usual width of a letter
            .Short(size.IsBold ? 700 : 400, 5) // weight; neither narrow nor wide
            .Short(0) // nothing forbids to embed the font
            .Short(half, half, 0, size.Em / 5) // size and shift of small letters below the line
            .Short(half, half, 0, half) // size and shift of small letters above the line
            .Short(UnitsPerPixel, size.Em / 4) // thickness and height of the stroke through a word
            .Short(0)
            .Text(new string('\0', 10)) // no family of styles
            .Long(0, 0, 0, 0) // no list of scripts
            .Text("VELM") // the maker
            .Short(size.IsBold ? 0x20 : 0x40) // bold or regular
            .Short(letters[1].Character, letters[^1].Character) // first and last character
            .Short(size.Top, size.Bottom, 0) // edges of a line, and the gap to the next
            .Short(size.Top, -size.Bottom) // the same edges, both counted from the baseline
            .Long(0, 0) // no list of code pages
            .Short(size.Capitals - 2 * UnitsPerPixel, size.Capitals) // height of small letters and of capitals
            .Short(0, ' ') // characters for what is missing, and between words
            .Short(1); // no letter depends on its neighbours
    }

    /// <summary>The table with the font's size. <see cref="File"/> writes the file's checksum into it.</summary>
    static Bytes Head(Measures size) =>
        new Bytes()
            .Long(Version1, Version1) // versions of this table and of the font
            .Long(0) // room for the checksum
            .Long(0x5f0f3cf5) // the mark of all TrueType fonts
            .Short(3) // letters begin at 0 and stand on 0
            .Short(size.Em)
            .Long(0, 0, 0, 0) // dates of the first and the last change
            .Short(0, size.Bottom, size.Widest, size.Top) // a box around all letters
            .Short(size.IsBold ? 1 : 0)
            .Short(size.Capitals / UnitsPerPixel) // smallest size in pixels that can be read
            .Short(2) // written from left to right, or neither
            .Short(1, 0); // offsets of four bytes; outlines of the only kind

    /// <summary>The table with the height of a line.</summary>
    static Bytes LineHeights(Measures size, int letters) =>
        new Bytes()
            .Long(Version1)
            .Short(size.Top, size.Bottom, 0) // edges of a line, and the gap to the next
            .Short(size.Widest)
            .Short(0, 0, size.Widest) // least room on both sides of a letter, and the rightmost pixel
            .Short(1, 0, 0) // an upright cursor
            .Short(0, 0, 0, 0, 0) // reserved
            .Short(letters);

    /// <summary>The table with the most that a reader must make room for.</summary>
    static Bytes Limits(List<Letter> letters)
    {
        var outlines = letters.Max(letter => letter.Outlines);
        return new Bytes()
            .Long(Version1)
            .Short(letters.Count)
            .Short(outlines * 4, outlines) // corners and outlines of a letter
            .Short(0, 0) // no letters made of others
            .Short(2, 0, 0, 0, 0, 0, 0) // no programs that adjust letters
            .Short(0, 0); // no letters made of others, once more
    }

    /// <summary>The table for printers: it has no names of letters, only the stroke below a word.</summary>
    static Bytes Print() =>
        new Bytes()
            .Long(0x00030000) // version 3, without names
            .Long(0) // upright letters
            .Short(-UnitsPerPixel, UnitsPerPixel) // place and thickness of the stroke
            .Long(0) // letters of different widths
            .Long(0, 0, 0, 0); // memory that a printer needs: unknown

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
        // Format, length, any language, and twice the number of ranges.
        var table = new Bytes().Short(4, 16 + count * 8, 0, count * 2).SearchNumbers(count, size: 2);
        table.Add(ends).Add(starts).Add(shifts).Add(unused);
        // Version, one table, for Unicode, and the place where it begins.
        return new Bytes().Short(0, 1, 3, 1).Long(12).Add(table);
    }

    /// <summary>The table of the names under which programs find and list the font.</summary>
    static Bytes Names(string font, bool isBold)
    {
        var family = $"Velmora {font}";
        // Each kind of name has a fixed number.
        (int Id, string Text)[] names =
        [
            (1, family),
            (2, isBold ? "Bold" : "Regular"),
            (3, family), // unique among all fonts
            (4, family), // family and style together
            (5, "Version 1.0"),
            (6, family.Replace(' ', '-')), // for printers, which know no spaces
        ];
        var records = new Bytes().Short(0, names.Length, 6 + names.Length * 12);
        var texts = new Bytes();
        foreach (var (id, text) in names)
        {
            // Windows, its Unicode encoding and American English, then the name's number and place.
            records.Short(3, 1, 0x409, id, text.Length * 2, texts.Length);
            texts.Text(text, Encoding.BigEndianUnicode);
        }
        return records.Add(texts);
    }

    static byte[] File(params (string Name, Bytes Content)[] tables)
    {
        var head = new Bytes().Long(Version1).Short(tables.Length).SearchNumbers(tables.Length, EntrySize);
        var body = new Bytes();
        var checksumAt = 0;
        foreach (var (name, content) in tables)
        {
            var begin = HeaderSize + tables.Length * EntrySize + body.Length;
            if (name == "head")
                checksumAt = begin + ChecksumPlace;
            head.Text(name).Long(content.Checksum(), (uint)begin, (uint)content.Length);
            body.Add(content).PadToFour();
        }

        // The file's checksum must be a fixed number; a field in the table "head" makes up the difference.
        var file = head.Add(body).ToArray();
        new Bytes().Long(FileChecksum - head.Checksum()).ToArray().CopyTo(file, checksumAt);
        return file;
    }
}
