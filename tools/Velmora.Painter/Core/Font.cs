namespace Velmora.Painter.Core;

/// <summary>
/// Letters are small rows of # and . in content/fonts, one letter a line. Bold ones are the thin ones widened by a
/// pixel; those that clog up that way are drawn by hand in the bold files. Letters with accents are put together.
/// </summary>
public sealed class Font
{
    static readonly (char Mark, string Accented, string Plain, string[] Rows)[] Accents =
    [
        ('¨', "ÄËÏÖÜäëïöü", "AEIOUaeıou", ["#.#"]),
        ('´', "ÁÉÍÓÚáéíóú", "AEIOUaeıou", [".##", "##."]),
        ('`', "ÀÈÌÒÙàèìòù", "AEIOUaeıou", ["##.", ".##"]),
        ('^', "ÂÊÎÔÛâêîôû", "AEIOUaeıou", [".#.", "#.#"]),
        ('~', "ÑÃÕñãõ", "NAOnao", [".#.#", "#.#."]),
        ('¸', "Çç", "Cc", []),
    ];

    public static readonly Font Thin = new(7, 3, "font7");
    public static readonly Font Bold = new(7, 4, "font7", "bold7");
    public static readonly Font Small = new(5, 3, "font5");
    public static readonly Font SmallBold = new(5, 3, "font5", "bold5");

    readonly int capitals;
    readonly int space;
    readonly Dictionary<char, string[]> letters;

    /// <summary>Rows that a letter stands above the others.</summary>
    readonly Dictionary<char, int> rise = [];

    /// <param name="capitals">Their height.</param>
    /// <param name="space">Width of a space.</param>
    Font(int capitals, int space, string thin, string? bold = null)
    {
        (this.capitals, this.space) = (capitals, space);
        letters = Read(thin);
        if (bold is not null)
        {
            letters = letters.ToDictionary(pair => pair.Key, pair => pair.Value.Select(Widened).ToArray());
            foreach (var (letter, rows) in Read(bold))
                letters[letter] = rows;
        }
        foreach (var (mark, accented, plain, thinRows) in Accents)
        {
            var rows = bold is not null && mark == '¨' ? ["##.##"] : thinRows;
            for (var i = 0; i < accented.Length; i++)
                if (letters.ContainsKey(plain[i]) && !letters.ContainsKey(accented[i]))
                    AddAccented(accented[i], plain[i], rows);
        }
    }

    static Dictionary<char, string[]> Read(string name)
    {
        var letters = new Dictionary<char, string[]>();
        foreach (var line in Resources.Lines($"fonts/{name}"))
        {
            if (line.Length < 3)
                continue;
            var rows = line[2..].Split(' ', StringSplitOptions.RemoveEmptyEntries);
            var width = rows.Max(row => row.Length);
            letters[line[0]] = [.. rows.Select(row => row.PadRight(width, '.'))];
        }
        return letters;
    }

    static string Widened(string row) =>
        string.Concat(Enumerable.Range(0, row.Length + 1).Select(i => IsDot(row, i - 1) || IsDot(row, i) ? '#' : '.'));

    static bool IsDot(string row, int i) => i >= 0 && i < row.Length && row[i] == '#';

    void AddAccented(char letter, char plain, string[] mark)
    {
        var body = letters[plain];
        var width = body[0].Length;
        if (mark.Length == 0) // a cedilla hangs below
        {
            string Tail(int at) => new string('.', at) + '#' + new string('.', width - at - 1);
            letters[letter] = [.. body[..capitals], Tail(width / 2), Tail(width / 2 - 1)];
            return;
        }
        var wide = Max(width, mark[0].Length);
        string Centred(string row) => (new string('.', (wide - row.Length) / 2) + row).PadRight(wide, '.');
        if (char.IsUpper(plain))
        {
            rise[letter] = mark.Length + 1;
            mark = [.. mark, new string('.', wide)];
        }
        else // small letters of the large font have an empty row above them
        {
            var low = capitals == 7 ? 1 : 0;
            rise[letter] = mark.Length - low;
            body = body[low..];
        }
        letters[letter] = [.. mark.Concat(body).Select(Centred)];
    }

    string[] Rows(char letter) => letters.GetValueOrDefault(letter) ?? letters['?'];

    public int Width(string words) =>
        Max(0, words.Sum(letter => letter == ' ' ? space : Rows(letter)[0].Length + 1) - 1);

    /// <summary>The pixels of a line of words.</summary>
    public IEnumerable<(int X, int Y)> Dots(string words, int scale = 1)
    {
        var x = 0;
        foreach (var letter in words)
        {
            if (letter == ' ')
            {
                x += space;
                continue;
            }
            var rows = Rows(letter);
            var top = -rise.GetValueOrDefault(letter);
            for (var j = 0; j < rows.Length; j++)
            for (var i = 0; i < rows[j].Length; i++)
            {
                if (rows[j][i] != '#')
                    continue;
                for (var p = 0; p < scale; p++)
                for (var q = 0; q < scale; q++)
                    yield return ((x + i) * scale + p, (top + j) * scale + q);
            }
            x += rows[0].Length + 1;
        }
    }

    public IReadOnlyList<string> Wrapped(string words, int width)
    {
        var lines = new List<string> { "" };
        foreach (var word in words.Split(' '))
        {
            var longer = $"{lines[^1]} {word}".Trim();
            if (lines[^1] != "" && Width(longer) > width)
                lines.Add(word);
            else
                lines[^1] = longer;
        }
        return lines;
    }
}
