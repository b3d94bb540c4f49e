using System.Runtime.CompilerServices;

namespace Velmora.World.Maps;

/// <summary>What one character puts on its cell: a mark, things, or neither.</summary>
readonly record struct MapLegendEntry(MapMark Mark, IReadOnlyList<MapThing> Things);

/// <summary>What the characters of the drawings mean. The standard ones mean the same on every map.</summary>
sealed class MapLegend
{
    /// <summary>For whoever only carries maps about.</summary>
    static readonly Lazy<MapLegend> plain = new(() => ReadStandard(null));

    /// <summary>Read with all that a game knows.</summary>
    static readonly ConditionalWeakTable<MapVocabulary, MapLegend> proved = [];

    readonly Dictionary<char, MapLegendEntry> entries;
    readonly Dictionary<char, string> ground;
    readonly Dictionary<char, int> ownRows = [];

    MapLegend(Dictionary<char, MapLegendEntry> entries, Dictionary<char, string> ground) =>
        (this.entries, this.ground) = (entries, ground);

    /// <summary>The standard characters, and what the map itself adds or replaces.</summary>
    public static MapLegend Of(MapText text, MapVocabulary? vocabulary)
    {
        var standard = vocabulary is null ? plain.Value : proved.GetValue(vocabulary, ReadStandard);
        var legend = new MapLegend(new(standard.entries), standard.ground);
        legend.Read(text, "legend", vocabulary);
        return legend;
    }

    /// <summary>The map's own characters, each with the row that explains it.</summary>
    public IReadOnlyDictionary<char, int> OwnRows => ownRows;

    public MapLegendEntry? this[char character] => entries.TryGetValue(character, out var entry) ? entry : null;

    /// <summary>The name of what a character paints; nothing paints "".</summary>
    public string? Ground(char character) => ground.GetValueOrDefault(character);

    /// <summary>The character that paints it.</summary>
    public static char GroundLetter(string name) => plain.Value.ground.First(letter => letter.Value == name).Key;

    static MapLegend ReadStandard(MapVocabulary? vocabulary)
    {
        using var stream = typeof(MapLegend).Assembly.GetManifestResourceStream("maps/legend.txt")!;
        var text = new MapText("legend", new StreamReader(stream).ReadToEnd());
        var legend = new MapLegend([], []);
        legend.Read(text, MapText.Head, vocabulary);
        foreach (var line in text["ground"])
            if (line.Words is [[var character], var name])
                legend.ground[character] = name == "nothing" ? "" : name;
            else if (line.Words.Length > 0)
                text.Mistake(line.Row, $"\"{line.Text}\" isn't a character and what it paints.");
        text.ThrowMistakes();
        return legend;
    }

    void Read(MapText text, string section, MapVocabulary? vocabulary)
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

            var (mark, things) = (MapMark.None, new List<MapThing>());
            foreach (var part in string.Join(' ', words).Split(" + "))
                switch (part.Split(' '))
                {
                    case ["floor"]:
                        break;
                    case ["wall"]:
                        mark = MapMark.Wall;
                        break;
                    case ["barrier"]:
                        mark = MapMark.Barrier;
                        break;
                    case ["no-drop"]:
                        mark = MapMark.NoDrop;
                        break;
                    case [var template, .. var parameters]:
                        things.Add(Thing(text, line.Row, template, parameters, vocabulary));
                        break;
                }
            entries[character[0]] = new(mark, things);
        }
    }

    static MapThing Thing(MapText text, int row, string template, string[] words, MapVocabulary? vocabulary)
    {
        var kind = vocabulary?.Kinds.GetValueOrDefault(template);
        if (vocabulary is not null && kind is null)
            text.Mistake(row, $"nothing is called \"{template}\".{Likely.Name(template, vocabulary.Kinds.Keys)}");
        return new(template, MapParameters.Read(text, row, template, words, kind), 0, 0) { Kind = kind };
    }
}
