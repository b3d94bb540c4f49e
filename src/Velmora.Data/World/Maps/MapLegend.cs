using System.Runtime.CompilerServices;

namespace Velmora.World.Maps;

/// <summary>The meaning of one character, which puts a mark, things or nothing on its cell.</summary>
readonly record struct MapLegendEntry(MapMark Mark, IReadOnlyList<MapThing> Things);

/// <summary>
/// What the characters of the drawings mean. The standard ones hold on every map that doesn't replace them.
/// </summary>
sealed class MapLegend
{
    /// <summary>The character for a cell to which a big thing reaches from the cell on which it is drawn.</summary>
    public const char Covered = '&';

    static readonly ConditionalWeakTable<MapVocabulary, MapLegend> standard = [];

    static readonly Dictionary<string, MapMark> marks = new()
    {
        ["floor"] = MapMark.None,
        ["wall"] = MapMark.Wall,
        ["barrier"] = MapMark.Barrier,
        ["no-drop"] = MapMark.NoDrop,
    };

    readonly Dictionary<char, MapLegendEntry> entries;
    readonly Dictionary<char, string> ground;
    readonly Dictionary<char, int> ownRows = [];

    MapLegend(Dictionary<char, MapLegendEntry> entries, Dictionary<char, string> ground)
    {
        this.entries = entries;
        this.ground = ground;
    }

    /// <summary>Returns the standard characters, together with those that the map itself adds or replaces.</summary>
    public static MapLegend Of(MapText text, MapVocabulary vocabulary)
    {
        var shared = standard.GetValue(vocabulary, ReadStandard);
        var legend = new MapLegend(new(shared.entries), shared.ground);
        legend.Read(text, "legend", vocabulary);
        return legend;
    }

    /// <summary>The map's own characters, each with the row that explains it.</summary>
    public IReadOnlyDictionary<char, int> OwnRows => ownRows;

    public IEnumerable<char> Letters => entries.Keys;

    public MapLegendEntry? this[char character] => entries.TryGetValue(character, out var entry) ? entry : null;

    /// <summary>
    /// Returns the name of the ground that a character paints, which is "" for plain floor; null if it paints none.
    /// </summary>
    public string? Ground(char character) => ground.GetValueOrDefault(character);

    /// <summary>Returns the character that paints this ground; null if there is none.</summary>
    public char? GroundLetter(string name)
    {
        foreach (var (letter, painted) in ground)
            if (painted == name)
                return letter;
        return null;
    }

    public string Explain(char letter) => Explain(entries[letter].Mark, entries[letter].Things);

    /// <summary>Describes a cell as a legend does, such as "barrier + RA-Rail".</summary>
    public static string Explain(MapMark mark, IEnumerable<MapThing> things)
    {
        var parts = things.Select(thing => thing.Words).ToList();
        if (mark != MapMark.None || parts.Count == 0)
            parts.Insert(0, WordOf(mark));
        return string.Join(" + ", parts);
    }

    static string WordOf(MapMark mark) => marks.First(word => word.Value == mark).Key;

    static MapLegend ReadStandard(MapVocabulary vocabulary)
    {
        var text = new MapText("legend", Embedded.Text("maps/legend.txt"));
        var legend = new MapLegend([], []);
        // The file begins with its legend, without a heading.
        legend.Read(text, MapText.Head, vocabulary);
        foreach (var line in text["ground"])
            if (line.Words is [[var character], var name])
                legend.ground[character] = name == "nothing" ? "" : name;
            else if (line.Words.Length > 0)
                text.Mistake(line.Row, $"\"{line.Text}\" isn't a character and what it paints.");
        text.ThrowMistakes();
        return legend;
    }

    void Read(MapText text, string section, MapVocabulary vocabulary)
    {
        foreach (var line in text[section])
        {
            if (line.Words is not [var character, .. var words])
                continue;
            if (character.Length != 1 || words.Length == 0)
            {
                text.Mistake(line.Row, $"\"{line.Text.Trim()}\" isn't one character and what it puts on its cell.");
                continue;
            }
            if (!ownRows.TryAdd(character[0], line.Row))
                text.Mistake(line.Row, $"\"{character}\" is explained for the second time.");
            entries[character[0]] = Entry(text, line.Row, string.Join(' ', words), vocabulary);
        }
    }

    /// <summary>Reads what a character puts on its cell, such as "barrier + RA-Rail".</summary>
    static MapLegendEntry Entry(MapText text, int row, string words, MapVocabulary vocabulary)
    {
        var mark = MapMark.None;
        var things = new List<MapThing>();
        foreach (var part in words.Split(" + "))
            if (!marks.TryGetValue(part, out var named))
                things.Add(Thing(text, row, part.Split(' '), vocabulary));
            else if (mark == MapMark.None)
                mark = named;
            // The word "floor" marks nothing, so it agrees with any mark.
            else if (named != MapMark.None)
                text.Mistake(row, $"a cell can't be {WordOf(mark)} and {part}: choose one.");
        return new(mark, things);
    }

    static MapThing Thing(MapText text, int row, string[] words, MapVocabulary vocabulary)
    {
        var thing = new MapThing(words[0], MapParameters.Read(text, row, words[1..]), 0, 0);
        foreach (var mistake in MapParameters.Mistakes(thing, vocabulary))
            text.Mistake(row, mistake);
        return thing.Known(vocabulary);
    }
}
