using System.Globalization;

namespace Velmora.Engine;

/// <summary>What a map or a table says of one thing, as words: <c>hp=2 path=R4 delay=0.5</c>.</summary>
public sealed class Parameters(IReadOnlyDictionary<string, string> values)
{
    public static readonly Parameters None = new(new Dictionary<string, string>());

    public IEnumerable<string> Names => values.Keys;

    public bool Has(string name) => values.ContainsKey(name);

    public string Text(string name, string otherwise = "") => values.GetValueOrDefault(name, otherwise);

    public int Number(string name, int otherwise = 0) =>
        values.TryGetValue(name, out var text) ? int.Parse(text, CultureInfo.InvariantCulture) : otherwise;

    public float Seconds(string name, float otherwise = 0) =>
        values.TryGetValue(name, out var text) ? float.Parse(text, CultureInfo.InvariantCulture) : otherwise;
}
