namespace Velmora.World.Maps;

/// <summary>Reads and checks the parameters that a map gives a thing, such as hp=2 path=R4.</summary>
static class MapParameters
{
    public static Parameters Read(MapText text, int row, string[] words)
    {
        var values = new Dictionary<string, string>();
        foreach (var word in words)
            if (word.Split('=') is not [var name, var value])
                text.Mistake(row, $"\"{word}\" isn't a parameter and its value, as in hp=2.");
            else if (!values.TryAdd(name, value))
                text.Mistake(row, $"{name} stands here twice.");
        return new(values);
    }

    /// <summary>Returns everything that would be wrong with a thing on any cell.</summary>
    public static IEnumerable<string> Mistakes(MapThing thing, MapVocabulary vocabulary)
    {
        var template = thing.Template;
        var parameters = thing.Parameters;
        if (!vocabulary.Kinds.TryGetValue(template, out var kind))
        {
            yield return $"nothing is called \"{template}\".{Likely.Name(template, vocabulary.Kinds.Keys)}";
            yield break;
        }
        foreach (var name in parameters.Names)
        {
            var value = parameters.Text(name);
            var word = kind.Words.FirstOrDefault(word => word.Name == name);
            if (word is null)
                yield return $"{template} has no parameter \"{name}\"."
                    + Likely.Name(name, kind.Words.Select(word => word.Name));
            else if (!word.Accepts(value))
                yield return $"{name}={value} isn't {word.Meaning}.";
            else if (word.Values == MapWord.Steps && MapPath.Length(value) > vocabulary.Limits.Steps)
                yield return $"{name} has {MapPath.Length(value)} steps; {vocabulary.Limits.Steps} are enough.";
        }
    }
}
