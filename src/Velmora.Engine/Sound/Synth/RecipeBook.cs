using System.Globalization;

namespace Velmora.Engine.Sound.Synth;

/// <summary>
/// Reads effects. A recipe is a sum of layers, "wave pitch seconds options"; a family is a recipe with placeholders, which
/// a material and a size fill.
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

    /// <summary>Splits a recipe into its layers; a family's name is replaced by the family's layers.</summary>
    List<LayerSettings> Layers(string recipe, TextLine line)
    {
        var layers = new List<LayerSettings>();
        foreach (var text in recipe.Split('+'))
        {
            var words = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            if (words.Length == 0)
                throw line.Mistake("a layer is missing beside a +.");
            if (!families.TryGetValue(words[0], out var family))
            {
                layers.Add(LayerSettings.Parse(words, line, families.Keys));
                continue;
            }

            // Material and size are both optional.
            var options = words[1..];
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

            var filled = string.Join(' ', family.Split(' ').Select(word => material.Fill(word, size)));
            layers.AddRange(Layers(filled, line).Select(layer => layer.With(options, line)));
        }
        return layers;
    }

    sealed record Material(string Wave, double Pitch, double Ring, double Noise, double NoiseSeconds)
    {
        /// <summary>
        /// Computes a word such as P*1.3&gt;P*0.8: W is the wave, P the pitch, R the ring, N the noise's pitch, T the
        /// noise's length, S the size.
        /// </summary>
        public string Fill(string word, double size)
        {
            if (word == "W")
                return Wave;
            if (word.Contains(',') || word.IndexOfAny(['P', 'R', 'N', 'T', 'S']) < 0)
                return word;
            return string.Join(
                '>',
                word.Split('>').Select(term => Term(term, size).ToString("0.####", CultureInfo.InvariantCulture))
            );
        }

        double Term(string term, double size)
        {
            var value = 1.0;
            foreach (var factor in term.Replace("/", "*/").Split('*'))
            {
                var number = factor.TrimStart('/') switch
                {
                    "P" => Pitch / size,
                    "R" => Ring * size,
                    "N" => Noise / Math.Sqrt(size),
                    "T" => NoiseSeconds * size,
                    "S" => size,
                    var plain => double.Parse(plain, CultureInfo.InvariantCulture),
                };
                value = factor.StartsWith('/') ? value / number : value * number;
            }
            return value;
        }
    }
}
