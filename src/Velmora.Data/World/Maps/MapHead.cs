namespace Velmora.World.Maps;

/// <summary>Reads the first lines of a map, each a key with its words.</summary>
static class MapHead
{
    /// <summary>Tells the mistake in the words of a line; null if there is none.</summary>
    delegate string? Rule(string key, string[] words, MapVocabulary vocabulary);

    static readonly Rule side = OneOf("Left", "Right", "Up", "Down");

    /// <summary>All lines that a head may have, and what each of them may say.</summary>
    static readonly Dictionary<string, Rule> rules = new()
    {
        ["name"] = Anything,
        ["number"] = WholeNumber,
        ["floor"] = Anything,
        ["builder"] = Anything,
        ["set"] = OneOf("normal", "hard"),
        ["transition"] = OneOf(MapTransition.All),
        ["pool"] = OneOf("0", "1", "2", "3", "chest", "end"),
        ["difficulty"] = OneOf("easy", "medium", "hard"),
        ["in"] = side,
        ["out"] = side,
        ["place"] = Single(Known(static vocabulary => vocabulary.Places)),
        ["world"] = Single(Known(static vocabulary => vocabulary.Gates.Keys.Append("None"))),
        ["landscape"] = Single(Known(static vocabulary => vocabulary.Landscapes)),
        ["extras"] = Known(static vocabulary => vocabulary.Extras),
        ["camera"] = Numbers(2),
        ["camera-to"] = Numbers(2),
        ["camera-fix"] = Numbers(4),
    };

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

    static string? Mistake(string key, string[] words, MapVocabulary vocabulary) =>
        !rules.TryGetValue(key, out var rule) ? $"a head has no line \"{key}\".{Likely.Name(key, rules.Keys)}"
        : words.Length == 0 ? $"\"{key}\" says nothing."
        : rule(key, words, vocabulary);

    static string? Anything(string key, string[] words, MapVocabulary vocabulary) => null;

    static string? WholeNumber(string key, string[] words, MapVocabulary vocabulary) =>
        words is [var word] && int.TryParse(word, CultureInfo.InvariantCulture, out _)
            ? null
            : $"\"{key}\" needs a whole number.";

    static Rule Numbers(int count) =>
        (key, words, _) =>
            words.Length == count && words.All(word => Decimals.Read<float>(word) is not null)
                ? null
                : $"\"{key}\" needs {count} numbers.";

    static Rule OneOf(params string[] choices) => Single(Known(_ => choices));

    /// <summary>Allows names that are known, as many as somebody likes.</summary>
    static Rule Known(Func<MapVocabulary, IEnumerable<string>> names) =>
        (key, words, vocabulary) =>
            words.Except(names(vocabulary)).FirstOrDefault() is { } wrong
                ? $"{key} can't be \"{wrong}\".{Likely.Choice(wrong, [.. names(vocabulary)])}"
                : null;

    /// <summary>Allows what the other rule allows, but only one word of it.</summary>
    static Rule Single(Rule rule) =>
        (key, words, vocabulary) =>
            rule(key, words, vocabulary) ?? (words.Length > 1 ? $"\"{key}\" needs one word." : null);
}
