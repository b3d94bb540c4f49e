namespace Velmora.World.Maps;

/// <summary>Reads the first lines of a map, each a key with its words.</summary>
static class MapHead
{
    static readonly string[] sides = ["Left", "Right", "Up", "Down"];

    /// <summary>The lines that allow only these words.</summary>
    static readonly Dictionary<string, string[]> choices = new()
    {
        ["set"] = ["normal", "hard"],
        ["transition"] = MapTransition.All,
        ["pool"] = ["0", "1", "2", "3", "chest", "end"],
        ["difficulty"] = ["easy", "medium", "hard"],
        ["in"] = sides,
        ["out"] = sides,
    };

    /// <summary>The lines that allow only names that the game knows.</summary>
    static readonly Dictionary<string, Func<MapVocabulary, IEnumerable<string>>> names = new()
    {
        ["place"] = vocabulary => vocabulary.Places,
        ["world"] = vocabulary => vocabulary.Gates.Keys.Append("None"),
        ["landscape"] = vocabulary => vocabulary.Landscapes,
        ["extras"] = vocabulary => vocabulary.Extras,
    };

    /// <summary>The lines that need this many numbers.</summary>
    static readonly Dictionary<string, int> numbers = new()
    {
        ["camera"] = 2,
        ["camera-to"] = 2,
        ["camera-fix"] = 4,
    };

    static readonly string[] keys =
    [
        "name",
        "number",
        "floor",
        "builder",
        .. choices.Keys,
        .. names.Keys,
        .. numbers.Keys,
    ];

    public static Parameters Read(MapText text, MapVocabulary vocabulary)
    {
        var values = new Dictionary<string, string>();
        foreach (var line in text[MapText.Head])
        {
            if (line.Words is not [var key, .. var words])
                continue;
            if (Mistake(key, words, vocabulary) is { } mistake)
                text.Mistake(line.Row, mistake);
            else if (!values.TryAdd(key, string.Join(' ', words)))
                text.Mistake(line.Row, $"\"{key}\" stands here for the second time.");
        }
        return new(values);
    }

    static string? Mistake(string key, string[] words, MapVocabulary vocabulary)
    {
        if (!keys.Contains(key))
            return $"a head has no line \"{key}\".{Likely.Name(key, keys)}";
        if (words.Length == 0)
            return $"\"{key}\" says nothing.";
        if (key == "number" && !(words.Length == 1 && int.TryParse(words[0], out _)))
            return "\"number\" needs a whole number.";
        if (numbers.TryGetValue(key, out var count) && !(words.Length == count && words.All(IsNumber)))
            return $"\"{key}\" needs {count} numbers.";
        var known =
            choices.TryGetValue(key, out var few) ? few
            : names.TryGetValue(key, out var ask) ? [.. ask(vocabulary)]
            : null;
        if (known is not null && words.Except(known).FirstOrDefault() is { } wrong)
            return $"{key} can't be \"{wrong}\".{Likely.Choice(wrong, [.. known])}";
        return null;
    }

    static bool IsNumber(string word) =>
        float.TryParse(word, CultureInfo.InvariantCulture, out var number) && float.IsFinite(number);
}
