using System.Globalization;

namespace Velmora.Words;

/// <summary>What a map or a table says of one thing, as words: <c>hp=2 path=R4 delay=0.5</c>.</summary>
public sealed class Parameters(IReadOnlyDictionary<string, string> values)
{
    public static readonly Parameters None = new(new Dictionary<string, string>());

    /// <summary>From words like <c>hp=2 path=R4</c>; a word alone is there, but empty.</summary>
    public static Parameters Parse(string words)
    {
        if (words == "")
            return None;
        var values = new Dictionary<string, string>();
        foreach (var word in words.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            var parts = word.Split('=', 2);
            values[parts[0]] = parts.Length > 1 ? parts[1] : "";
        }
        return new Parameters(values);
    }

    /// <summary>These, and the others where these say nothing.</summary>
    public Parameters Over(Parameters others)
    {
        if (this == None)
            return others;
        var all = others.Names.ToDictionary(name => name, name => others.Text(name));
        foreach (var (name, value) in values)
            all[name] = value;
        return new Parameters(all);
    }

    /// <summary>The same, but this word says something else.</summary>
    public Parameters With(string name, string value) => new(new Dictionary<string, string>(values) { [name] = value });

    public Parameters Without(params IReadOnlyCollection<string> names) =>
        new(values.Where(word => !names.Contains(word.Key)).ToDictionary());

    public IEnumerable<string> Names => values.Keys;

    public int Count => values.Count;

    public bool Has(string name) => values.ContainsKey(name);

    public string Text(string name, string otherwise = "") => values.GetValueOrDefault(name, otherwise);

    /// <summary>One of an enumeration's names.</summary>
    /// <exception cref="FormatException">It isn't; the message names the likely one.</exception>
    public T One<T>(string name, T otherwise = default)
        where T : struct, Enum
    {
        var text = One(name, Enum.GetNames<T>());
        return text == "" ? otherwise : Enum.Parse<T>(text);
    }

    /// <summary>One of these names, or nothing.</summary>
    /// <inheritdoc cref="One{T}"/>
    public string One(string name, IReadOnlyCollection<string> known, string otherwise = "")
    {
        var text = Text(name, otherwise);
        return text == "" || known.Contains(text)
            ? text
            : throw new FormatException($"{name} can't be \"{text}\".{Likely.Choice(text, known)}");
    }

    public int Number(string name, int otherwise = 0) =>
        values.TryGetValue(name, out var text) ? int.Parse(text, CultureInfo.InvariantCulture) : otherwise;

    public float Seconds(string name, float otherwise = 0) =>
        values.TryGetValue(name, out var text) ? float.Parse(text, CultureInfo.InvariantCulture) : otherwise;
}
