using System.Globalization;

namespace Velmora.Words;

/// <summary>
/// The parameters that a map or a table gives to one thing, written as words: <c>hp=2 path=R4 delay=0.5</c>.
/// </summary>
public sealed class Parameters(IReadOnlyDictionary<string, string> values)
{
    public static readonly Parameters None = new(new Dictionary<string, string>());

    /// <summary>Reads words like <c>hp=2 path=R4</c>. A word without a value is present, but empty.</summary>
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

    /// <summary>Returns these parameters, completed by others for names that are missing here.</summary>
    public Parameters Over(Parameters others)
    {
        if (this == None)
            return others;
        var all = others.Names.ToDictionary(name => name, name => others.Text(name));
        foreach (var (name, value) in values)
            all[name] = value;
        return new Parameters(all);
    }

    /// <summary>Returns a copy in which one parameter has another value.</summary>
    public Parameters With(string name, string value) => new(new Dictionary<string, string>(values) { [name] = value });

    public Parameters Without(params IReadOnlyCollection<string> names) =>
        new(values.Where(word => !names.Contains(word.Key)).ToDictionary());

    public IEnumerable<string> Names => values.Keys;

    public int Count => values.Count;

    public bool Has(string name) => values.ContainsKey(name);

    public string Text(string name, string otherwise = "") => values.GetValueOrDefault(name, otherwise);

    /// <summary>Returns a parameter as a value of an enumeration.</summary>
    /// <exception cref="FormatException">
    /// The text is none of the allowed names; the message suggests a similar one.
    /// </exception>
    public T One<T>(string name, T otherwise = default)
        where T : struct, Enum
    {
        var text = One(name, Enum.GetNames<T>());
        return text == "" ? otherwise : Enum.Parse<T>(text);
    }

    /// <summary>Returns a parameter that must be one of these names, if it is there.</summary>
    /// <inheritdoc cref="One{T}"/>
    public string One(string name, IReadOnlyCollection<string> known, string otherwise = "")
    {
        var text = Text(name, otherwise);
        return text == "" || known.Contains(text)
            ? text
            : throw new FormatException($"{name} can't be \"{text}\".{Likely.Choice(text, known)}");
    }

    public int Number(string name, int otherwise = 0) =>
        !values.TryGetValue(name, out var text) ? otherwise
        : int.TryParse(text, CultureInfo.InvariantCulture, out var number) ? number
        : throw new FormatException($"{name}={text} isn't a whole number.");

    /// <summary>Returns a parameter of two whole numbers, such as the columns and rows of <c>size=3x2</c>.</summary>
    public (int X, int Y) Pair(string name, string otherwise) =>
        Text(name, otherwise).Split('x') is [var x, var y]
            ? (int.Parse(x, CultureInfo.InvariantCulture), int.Parse(y, CultureInfo.InvariantCulture))
            : throw new FormatException($"{name} is two numbers, such as {otherwise}.");

    /// <summary>Returns a number that may have a decimal point, such as <c>delay=0.5</c>.</summary>
    public float Float(string name, float otherwise = 0) =>
        !values.TryGetValue(name, out var text)
            ? otherwise
            : Decimals.Read<float>(text) ?? throw new FormatException($"{name}={text} isn't a number.");
}
