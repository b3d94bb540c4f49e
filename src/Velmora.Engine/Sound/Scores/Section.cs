namespace Velmora.Engine.Sound.Scores;

/// <summary>
/// A section of a clip, often eight bars: what each part plays, as written. Lines that it lacks come from its model.
/// </summary>
sealed class Section(string name, Section? model)
{
    readonly Dictionary<string, TextLine> lines = [];

    public string Name => name;

    /// <summary>
    /// The parts that have lines in this section. In the text, a ! after a part's name only selects a bar.
    /// </summary>
    public IEnumerable<(string Part, TextLine Line)> Parts =>
        lines.Select(line => (line.Key.Split('!')[0], line.Value));

    public void Add(string part, TextLine line) => lines[part] = line;

    public TextLine Chords(TextLine form) => Line("chords") ?? throw form.Mistake($"section {name} has no chords.");

    /// <summary>Returns the part that another one follows, if its line says "under lead" or "over lead".</summary>
    public (string Part, bool Above, TextLine Line)? Leader(string part) =>
        Line(part) is { Words: ["under" or "over", var other] } line ? (other, line.Text.StartsWith('o'), line) : null;

    /// <summary>
    /// Returns the bars of a part. A line that begins with ~ is a pattern and repeats until the section ends; "part!4"
    /// replaces bar 4, "part!" the last one.
    /// </summary>
    public IEnumerable<(string Signs, bool IsPattern, TextLine Line)> Bars(string part, int count)
    {
        var line = Leader(part) is null ? Line(part) : null;
        var bars = line is { } written ? SplitBars(written) : ["."];
        var isPattern = line is { } pattern && pattern.Text.StartsWith('~');
        if (!isPattern && bars is not ["."] && bars.Count != count)
            throw line!.Value.Mistake($"{part} has {bars.Count} bars, but section {name} has {count}.");

        for (var bar = 0; bar < count; bar++)
            if ((Line($"{part}!{bar + 1}") ?? (bar == count - 1 ? Line(part + "!") : null)) is { } special)
                yield return (special.Text.Trim('~', '|', ' '), special.Text.StartsWith('~'), special);
            else
                yield return (bars[bar % bars.Count], isPattern, line ?? default);
    }

    public static List<string> SplitBars(TextLine line)
    {
        var bars = line.Text.Trim('~', '|', ' ').Split('|', StringSplitOptions.TrimEntries).ToList();
        for (var i = 1; i < bars.Count; i++)
            if (bars[i] == "%")
                bars[i] = bars[i - 1];
        return bars;
    }

    TextLine? Line(string part) => lines.TryGetValue(part, out var line) ? line : model?.Line(part);
}
