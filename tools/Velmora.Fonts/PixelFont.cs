namespace Velmora.Fonts;

/// <summary>
/// A letter's pixels: # is ink, a dot is empty. The first row lies <paramref name="Rise"/> rows above the top of
/// capitals.
/// </summary>
public sealed record Glyph(string[] Rows, int Rise = 0)
{
    public int Width => Rows[0].Length;
}

/// <summary>
/// A font read from text files with one letter a line: "I ### .#. .#. …", or "А = A" for a letter that looks like
/// another. Bold letters are thin letters widened by a pixel; bold letters whose gaps would close that way are drawn by
/// hand. Accented letters are put together from a letter and its accent.
/// </summary>
public sealed class PixelFont
{
    /// <summary>
    /// The accents by the characters whose lines in the font file draw them: the letters with the accent, then the same
    /// letters without it. They are listed here, because a bare server has no tables of characters.
    /// </summary>
    static readonly Dictionary<char, (string Accented, string Plain)> accents = new()
    {
        ['ˋ'] = ("ÀÈÌÒÙàèìòù", "AEIOUaeiou"),
        ['´'] = ("ÁÉÍÓÚÝáéíóúýĆćĹĺŃńŔŕŚśŹź", "AEIOUYaeiouyCcLlNnRrSsZz"),
        ['ˆ'] = ("ÂÊÎÔÛâêîôûĈĉĜĝĤĥĴĵŜŝŴŵŶŷ", "AEIOUaeiouCcGgHhJjSsWwYy"),
        ['˜'] = ("ÃÑÕãñõĨĩŨũ", "ANOanoIiUu"),
        ['˘'] = ("ЙйĂăĔĕĞğĬĭŎŏŬŭ", "ИиAaEeGgIiOoUu"),
        ['˙'] = ("ĊċĖėĠġİŻż", "CcEeGgIZz"),
        ['¨'] = ("ЁёÄËÏÖÜäëïöüÿŸ", "ЕеAEIOUaeiouyY"),
        ['˚'] = ("ÅåŮů", "AaUu"),
        ['ˇ'] = ("ČčĎďĚěĽľŇňŘřŠšŤťŽž", "CcDdEeLlNnRrSsTtZz"),
        ['¸'] = ("ÇçĢģĶķĻļŅņŖŗŞşŢţ", "CcGgKkLlNnRrSsTt"),
        ['˛'] = ("ĄąĘęĮįŲų", "AaEeIiUu"),
    };

    readonly Dictionary<char, Glyph> glyphs = [];

    /// <summary>The thin rows of each letter that was widened to make it bold.</summary>
    readonly Dictionary<char, string[]> thinRows = [];
    readonly List<(char Letter, char Twin)> twins = [];

    /// <param name="capitals">Height of capital letters in pixels.</param>
    /// <param name="space">Width of a space.</param>
    /// <param name="linesOf">The lines of a file of letters.</param>
    PixelFont(
        string name,
        int capitals,
        int space,
        Func<string, IEnumerable<string>> linesOf,
        string thin,
        string? bold = null
    )
    {
        Name = name;
        Capitals = capitals;
        Space = space;
        Read(thin, linesOf(thin), isWidened: bold is not null);
        if (bold is not null)
        {
            Read(bold, linesOf(bold), isWidened: false);
            CheckReadable(bold);
        }

        foreach (var (letter, twin) in twins)
            glyphs.TryAdd(letter, glyphs[twin]);
        foreach (var (accent, (accented, plain)) in accents)
        foreach (var (letter, bare) in accented.Zip(plain))
            AddMarked(letter, bare, accent);
    }

    public string Name { get; }
    public int Capitals { get; }
    public int Space { get; }
    public IReadOnlyDictionary<char, Glyph> Glyphs => glyphs;

    /// <summary>The thin and the bold letters, large and small.</summary>
    public static PixelFont[] ReadAll(Func<string, IEnumerable<string>> linesOf) =>
        [
            new("regular7", 7, 3, linesOf, "font7"),
            new("bold7", 7, 4, linesOf, "font7", "bold7"),
            new("regular5", 5, 3, linesOf, "font5"),
            new("bold5", 5, 3, linesOf, "font5", "bold5"),
        ];

    void Read(string file, IEnumerable<string> lines, bool isWidened)
    {
        var number = 0;
        foreach (var line in lines)
        {
            number++;
            if (line.Length == 0)
                continue;
            if (line.Length == 5 && line[1..4] == " = ")
            {
                twins.Add((line[0], line[4]));
                continue;
            }
            var rows = line.Length > 2 && line[1] == ' ' ? line[2..].Split(' ') : [];
            if (rows.Length == 0 || rows.Any(row => row.Length != rows[0].Length || row.Trim('#', '.') != ""))
                throw new FormatException(
                    $"fonts/{file}.txt, line {number}: write a letter and its rows of # and dots, all of the same length."
                );
            if (isWidened && !accents.ContainsKey(line[0]))
            {
                thinRows[line[0]] = rows;
                rows = [.. rows.Select(Widen)];
            }
            glyphs[line[0]] = new Glyph(rows);
        }
    }

    /// <summary>
    /// Checks that no widened letter reads as another: when gaps close, V may look like Y, and ß like 8.
    /// </summary>
    void CheckReadable(string bold)
    {
        var thin = thinRows.Where(letter => char.IsLetterOrDigit(letter.Key)).ToLookup(letter => Strokes(letter.Value));
        foreach (var (letter, rows) in thin.SelectMany(alike => alike))
        {
            var strokes = Strokes(glyphs[letter].Rows);
            if (
                glyphs[letter].Rows.SequenceEqual(rows.Select(Widen))
                && strokes != Strokes(rows)
                && thin.Contains(strokes)
            )
                throw new FormatException(
                    $"fonts/{bold}.txt: {letter} is missing. Widened by a pixel, it reads as {thin[strokes].First().Key}."
                );
        }
    }

    /// <summary>The number of separate strokes in each row of a letter.</summary>
    static string Strokes(string[] rows) =>
        string.Join(' ', rows.Select(row => row.Split('.', StringSplitOptions.RemoveEmptyEntries).Length));

    static string Widen(string row) =>
        string.Concat(
            Enumerable.Range(0, row.Length + 1).Select(i => $".{row}."[i..(i + 2)].Contains('#') ? '#' : '.')
        );

    void AddMarked(char letter, char plain, char accent)
    {
        var isBelow = accent is '¸' or '˛';
        if (plain is 'i' or 'j' && !isBelow)
            plain = 'ı'; // The accent takes the dot's place.
        if (glyphs.TryGetValue(plain, out var body) && glyphs.TryGetValue(accent, out var mark))
            glyphs.TryAdd(letter, isBelow ? WithMarkBelow(body, mark) : WithMarkAbove(body, mark));
    }

    Glyph WithMarkBelow(Glyph body, Glyph mark)
    {
        string Hang(string row) =>
            (new string('.', Math.Max(0, body.Width / 2 - 1)) + row).PadRight(body.Width, '.')[..body.Width];
        return new Glyph([.. body.Rows.Take(Capitals), .. mark.Rows.Select(Hang)]);
    }

    static Glyph WithMarkAbove(Glyph body, Glyph mark)
    {
        var width = Math.Max(body.Width, mark.Width);
        string Centre(string row) => (new string('.', (width - row.Length) / 2) + row).PadRight(width, '.');

        // One empty row separates the letter from its accent.
        var empty = body.Rows.TakeWhile(row => !row.Contains('#')).Count();
        var gap = empty == 0 ? 1 : 0;
        var kept = body.Rows.Skip(Math.Max(0, empty - 1));
        return new Glyph(
            [.. mark.Rows.Concat(Enumerable.Repeat("", gap)).Concat(kept).Select(Centre)],
            Rise: mark.Rows.Length + gap - Math.Max(0, empty - 1)
        );
    }
}
