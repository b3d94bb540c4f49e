namespace Velmora.World.Maps;

/// <summary>The text of a map, divided into its sections, with the mistakes found in it so far.</summary>
sealed class MapText
{
    /// <summary>The part before the first section: the head of a map, or the entries of the standard legend.</summary>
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

        // A test may give only a plan, without any section.
        if (sections.Count == 1 && sections[Head].All(line => line.Words.Length < 2))
        {
            sections["plan"] = sections[Head];
            sections[Head] = [];
        }
    }

    public string Name { get; }

    /// <summary>All sections, in the order in which they were written.</summary>
    public IEnumerable<KeyValuePair<string, List<MapLine>>> Sections => sections;

    public IReadOnlyList<MapLine> this[string section] => sections.GetValueOrDefault(section, []);

    public void Mistake(int row, string what) => mistakes.Add($"maps/{Name}, row {row}: {what}");

    public void ThrowMistakes()
    {
        if (mistakes.Count > 0)
            throw new MapException(mistakes);
    }

    /// <summary>Returns the rows of a drawing without empty ones.</summary>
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

/// <summary>A line of a map's text, with its row in the file, counted from 1.</summary>
readonly record struct MapLine(int Row, string Text)
{
    /// <summary>The words of the line, without its comment.</summary>
    public string[] Words =>
        [.. Text.Split(' ', StringSplitOptions.RemoveEmptyEntries).TakeWhile(word => !word.StartsWith("//"))];
}
