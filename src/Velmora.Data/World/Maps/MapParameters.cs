using System.Text.RegularExpressions;

namespace Velmora.World.Maps;

/// <summary>Reads what a map says of a thing: hp=2 path=R4.</summary>
static class MapParameters
{
    /// <param name="kind">Says which words there are; without it any will do.</param>
    public static Parameters Read(MapText text, int row, string template, string[] words, MapKind? kind)
    {
        var values = new Dictionary<string, string>();
        foreach (var word in words)
            if (word.Split('=') is not [var name, var value])
                text.Mistake(row, $"\"{word}\" isn't a parameter and its value, as in hp=2.");
            else if (kind is not null && Mistake(template, kind, name, value) is { } mistake)
                text.Mistake(row, mistake);
            else if (!values.TryAdd(name, value))
                text.Mistake(row, $"{name} stands here twice.");
        return new(values);
    }

    static string? Mistake(string template, MapKind kind, string name, string value)
    {
        if (kind.Words.FirstOrDefault(word => word.Name == name) is not { } known)
            return $"{template} has no parameter \"{name}\".{Likely.Name(name, kind.Words.Select(word => word.Name))}";
        return Regex.IsMatch(value, $"^({known.Pattern})$") ? null : $"{name}={value} isn't {known.Meaning}.";
    }
}
