using System.Globalization;

namespace Velmora.Painter.Core;

/// <summary>
/// Applies hand-drawn pixels to a finished figure. Finish/mole.txt holds those of the mole: [peek], then rows such as
/// "12 28-29:Leaf0 30:-" (row, columns, tone; - clears).
/// </summary>
static class Finishing
{
    public static void Apply(Figure figure, string name)
    {
        var (sheet, picture) = Album.Split(name);
        var found = false;
        foreach (var line in Resources.Lines($"finish/{sheet}"))
        {
            if (line.StartsWith('['))
            {
                if (found)
                    return;
                found = line.Trim() == $"[{picture}]";
            }
            else if (found && line.Split(' ', StringSplitOptions.RemoveEmptyEntries) is [var row, .. var pixels])
                foreach (var pixel in pixels)
                    Set(figure, Whole(row), pixel);
        }
        if (!found)
            throw new ArgumentException($"Finish/{sheet}.txt has no [{picture}].");
    }

    static void Set(Figure figure, int row, string pixel)
    {
        var (columns, value) = Halves(pixel, ':');
        var (first, last) = columns.Contains('-') ? Halves(columns, '-') : (columns, columns);
        var tone = value == "-" ? new Tone(Ramp.None, 0) : new Tone(Enum.Parse<Ramp>(value[..^1]), value[^1] - '0');
        for (var column = Whole(first); column <= Whole(last); column++)
            figure[column, row] = tone;
    }

    static int Whole(string text) => int.Parse(text, CultureInfo.InvariantCulture);

    static (string, string) Halves(string text, char at) => (text[..text.IndexOf(at)], text[(text.IndexOf(at) + 1)..]);
}
