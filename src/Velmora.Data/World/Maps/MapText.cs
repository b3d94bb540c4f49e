namespace Velmora.World.Maps;

/// <summary>A map's text, cut into its sections, and the mistakes found in it so far.</summary>
sealed class MapText
{
    /// <summary>What stands before the first section: a map's head, the standard legend's entries.</summary>
    public const string Head = "";

    static readonly string[] sectionNames = ["legend", "scene", "plan", "ground"];

    readonly List<string> mistakes = [];
    readonly Dictionary<string, List<MapLine>> sections = new() { [Head] = [] };

    public MapText(string name, string text)
    {
        Name = name;
        var section = sections[Head];
        var row = 0;
        foreach (var line in text.ReplaceLineEndings("\n").Split('\n'))
        {
            row++;
            if (line.Trim() is ['[', .. var title, ']'])
                section = Begin(title, row);
            else
                section.Add(new(row, line));
        }

        // A test may draw the plan and nothing else.
        if (sections.Count == 1 && sections[Head].All(line => line.Words.Length < 2))
            (sections["plan"], sections[Head]) = (sections[Head], []);
    }

    public string Name { get; }

    /// <summary>In the order in which they were written.</summary>
    public IEnumerable<KeyValuePair<string, List<MapLine>>> Sections => sections;

    public IReadOnlyList<MapLine> this[string section] => sections.GetValueOrDefault(section, []);

    public void Mistake(int row, string what) => mistakes.Add($"maps/{Name}, row {row}: {what}");

    public void ThrowMistakes()
    {
        if (mistakes.Count > 0)
            throw new MapException(mistakes);
    }

    /// <summary>The rows of a drawing, without the empty ones around it.</summary>
    public MapLine[] Drawing(string section) =>
        [.. this[section].Select(line => line with { Text = line.Text.Trim() }).Where(line => line.Text != "")];

    List<MapLine> Begin(string title, int row)
    {
        if (!sectionNames.Contains(title))
            Mistake(row, $"there is no section [{title}].{Likely.Name(title, sectionNames)}");
        else if (sections.ContainsKey(title))
            Mistake(row, $"[{title}] stands here for the second time.");
        return sections[title] = [];
    }
}

/// <summary>One line, with its row in the file, counted from 1.</summary>
readonly record struct MapLine(int Row, string Text)
{
    /// <summary>Without the comment.</summary>
    public string[] Words =>
        [.. Text.Split(' ', StringSplitOptions.RemoveEmptyEntries).TakeWhile(word => !word.StartsWith("//"))];
}
