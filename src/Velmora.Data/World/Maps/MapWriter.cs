using System.Text;

namespace Velmora.World.Maps;

/// <summary>
/// Turns a map back into text. The drawings are made from its cells; all other lines stay as somebody wrote them, with
/// comments and columns. If a changed cell needs a new character, the legend gets one, and characters that are no
/// longer drawn are removed.
/// </summary>
sealed class MapWriter
{
    readonly MapFile map;
    readonly MapLegend legend;
    readonly MapLine[] oldPlan;

    /// <summary>The characters, by what they put on a cell.</summary>
    readonly Dictionary<string, char> letters = [];
    readonly IEnumerator<char> unusedLetters;
    readonly List<string> newLines = [];
    readonly StringBuilder text = new();

    MapWriter(MapFile map)
    {
        this.map = map;
        legend = map.Legend;
        oldPlan = map.Text.Drawing("plan");
        foreach (var letter in legend.Letters)
            if (letter != MapLegend.Covered)
                letters.TryAdd(legend.Explain(letter), letter);
        unusedLetters = Enumerable
            .Range('A', char.MaxValue - 'A')
            .Select(number => (char)number)
            .Where(letter => char.IsLetter(letter) && legend[letter] is null)
            .GetEnumerator();
    }

    public static string Write(MapFile map) => new MapWriter(map).Write();

    string Write()
    {
        var plan = Rows(Letter);
        var ground = Rows((x, row) => legend.GroundLetter(map.GroundAt(x, row))!.Value);
        var removedLetters = oldPlan.SelectMany(line => line.Text).Except(plan.SelectMany(row => row)).ToHashSet();

        foreach (var (section, lines) in map.Text.Sections)
        {
            if (section == "plan" && newLines.Count > 0 && map.Text["legend"].Count == 0)
                Add(["[legend]", .. newLines, ""]);
            if (section != MapText.Head)
                Add([$"[{section}]"]);
            var first = lines.FindIndex(IsWritten);
            var end = lines.FindLastIndex(IsWritten) + 1;
            Add(lines.Take(first).Select(line => line.Text));
            Add(
                section switch
                {
                    "plan" => plan,
                    "ground" => ground,
                    "legend" => lines[first..end]
                        .Where(line => !(line.Words is [[var letter], ..] && removedLetters.Contains(letter)))
                        .Select(line => line.Text)
                        .Concat(newLines),
                    _ => lines[first..end].Select(line => line.Text),
                }
            );
            Add(lines.Skip(end).Select(line => line.Text));
        }
        if (map.Text["ground"].Count == 0 && ground.Any(row => row.Trim(legend.GroundLetter("")!.Value) != ""))
            Add(["", "[ground]", .. ground]);
        // The last line has no line break behind it.
        return text.ToString(0, Math.Max(0, text.Length - 1));

        static bool IsWritten(MapLine line) => line.Text.Trim() != "";
    }

    void Add(IEnumerable<string> lines)
    {
        foreach (var line in lines)
            text.Append(line).Append('\n');
    }

    List<string> Rows(Func<int, int, char> letter) =>
        [
            .. from row in Enumerable.Range(0, map.Height)
            select string.Concat(Enumerable.Range(0, map.Width).Select(x => letter(x, row))),
        ];

    /// <summary>
    /// Returns the character for a cell: the old one as long as it still fits, or else another that fits, or a new one.
    /// </summary>
    char Letter(int x, int row)
    {
        if (map.IsCovered(x, row))
            return MapLegend.Covered;
        var words = MapLegend.Explain(
            map.MarkAt(x, row),
            map.Things.Where(thing => thing.Cell == new Vector2Int(x, row))
        );
        if (row < oldPlan.Length && x < oldPlan[row].Text.Length && oldPlan[row].Text[x] is var old)
            if (old != MapLegend.Covered && legend.Explain(old) == words)
                return old;
        if (letters.TryGetValue(words, out var letter))
            return letter;
        unusedLetters.MoveNext();
        letters[words] = unusedLetters.Current;
        newLines.Add($"{unusedLetters.Current}  {words}");
        return unusedLetters.Current;
    }
}
