namespace Velmora.Engine.Sound.Synth;

/// <summary>
/// Reads effects. A recipe is a sum of layers, "wave pitch seconds options"; a family is a recipe with placeholders,
/// which a material and a size fill.
/// </summary>
public sealed class RecipeBook
{
    readonly Dictionary<string, string> families = [];
    readonly Dictionary<string, Material> materials = [];
    readonly Dictionary<string, TextLine> lines = [];
    readonly Dictionary<string, Recipe> recipes = [];

    public RecipeBook(IEnumerable<TextLine> text)
    {
        foreach (var line in text)
            switch (line.Words)
            {
                case ["material", var name, var wave, var pitch, var ring, var noise, var noiseSeconds]:
                    materials[name] = new Material(
                        wave,
                        line.ToNumber(pitch, "the pitch"),
                        line.ToNumber(ring, "the ring"),
                        line.ToNumber(noise, "the noise's pitch"),
                        line.ToNumber(noiseSeconds, "the noise's length")
                    );
                    break;
                case ["material", ..]:
                    throw line.Mistake("a material is a name, a wave, pitch, ring, and its noise's pitch and length.");
                case ["family", var name, "=", _, ..]:
                    families[name] = line.Text[(line.Text.IndexOf('=') + 1)..].Trim();
                    break;
                case ["family", ..]:
                    throw line.Mistake("a family is a name, = and its layers.");
                case [var name, ..]:
                    if (!lines.TryAdd(name, line))
                        throw line.Mistake($"{name} stands here for the second time.");
                    break;
            }
    }

    public IReadOnlyCollection<string> Names => lines.Keys;

    /// <summary>
    /// Returns an effect; null if there is none of that name. A recipe with a mistake throws a FormatException.
    /// </summary>
    public Recipe? Find(string name)
    {
        if (recipes.TryGetValue(name, out var known))
            return known;
        return lines.TryGetValue(name, out var line) ? recipes[name] = Read(line) : null;
    }

    Recipe Read(TextLine line)
    {
        var words = line.Words;
        var loudness = line.ToNumber(words.ElementAtOrDefault(1), "the loudness");
        double loop = 0;
        double room = 0;
        double? reach = null;
        var at = 2;
        for (; words.ElementAtOrDefault(at) is "loop" or "reach" or "room"; at += 2)
        {
            var number = line.ToNumber(words.ElementAtOrDefault(at + 1), $"what follows \"{words[at]}\"");
            if (words[at] == "loop")
                loop = number;
            else if (words[at] == "reach")
                reach = number;
            else
                room = number;
        }
        if (at >= words.Length)
            throw line.Mistake("an effect is a name, its loudness and its layers.");
        return new Recipe(
            words[0],
            loudness,
            loop,
            (float?)reach,
            (float)room,
            [.. Layers(string.Join(' ', words[at..]), line).Select(static settings => new Layer(settings))]
        );
    }

    /// <summary>Returns the layers of a recipe; a family's name is replaced by the family's layers.</summary>
    IEnumerable<LayerSettings> Layers(string recipe, TextLine line) =>
        Split(recipe, line)
            .SelectMany(words =>
                families.TryGetValue(words[0], out var family)
                    ? LayersOf(family, words[1..], line)
                    : [LayerSettings.Parse(words, line, families.Keys)]
            );

    /// <summary>
    /// Returns a family's layers for a material and a size. Without them, a family is plain and of size 1.
    /// </summary>
    List<LayerSettings> LayersOf(string family, string[] options, TextLine line)
    {
        if (!materials.TryGetValue("plain", out var material))
            throw line.Mistake("a family needs the material \"plain\".");
        var size = 1.0;
        if (options is [var first, ..] && materials.TryGetValue(first, out var found))
        {
            material = found;
            options = options[1..];
        }
        if (options is [var second, ..] && Decimals.Read<double>(second) is { } number)
        {
            size = number;
            options = options[1..];
        }
        if (size is < 0.1 or > 10)
            throw line.Mistake($"a size lies between 0.1 and 10, not at {size}.");

        var filled = string.Join(' ', family.Split(' ').Select(word => material.Fill(word, size, line)));
        // A family has only layers: with other families in it, it could contain itself.
        var layers = Split(filled, line).Select(words => LayerSettings.Parse(words, line, [])).ToList();
        return layers.ConvertAll(layer => layer.With(options, line));
    }

    /// <summary>Splits a recipe into the words of each layer.</summary>
    static IEnumerable<string[]> Split(string recipe, TextLine line) =>
        recipe
            .Split('+')
            .Select(layer => layer.Split(' ', StringSplitOptions.RemoveEmptyEntries))
            .Select(words => words.Length > 0 ? words : throw line.Mistake("a layer is missing beside a +."));
}
