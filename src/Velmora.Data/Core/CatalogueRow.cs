namespace Velmora.Core;

/// <summary>A row of a catalogue: <c>1-6 jumper coins=500 lock=Toy:2</c>. It holds one thing, or a family in several colours.</summary>
public sealed class CatalogueRow
{
    /// <summary>A family's numbers follow them, so that things of one colour match.</summary>
    static readonly string[] ring = ["berry", "sky", "leaf", "gold", "violet", "petal", "cream"];

    /// <param name="known">All that a row may say.</param>
    /// <param name="families">All of the file so far; a new one joins them.</param>
    /// <exception cref="FormatException">Says what is wrong with it.</exception>
    public CatalogueRow(string line, IReadOnlyCollection<string> known, List<string> families)
    {
        if (line.Split(' ', 3, StringSplitOptions.RemoveEmptyEntries) is not [var numbers, var art, var words])
            throw new FormatException("a row has a number or several (1-6), a sheet and a price.");
        var ends = Array.ConvertAll(numbers.Split('-'), SavedList.Number);
        if (ends is not [int first, ..] || ends[^1] is not { } last || last < first || ends.Length > 2)
            throw new FormatException($"\"{numbers}\" is no number and no row of numbers, such as 1-6.");
        Numbers = [.. Enumerable.Range(first, last - first + 1)];
        Art = art;
        Words = Parameters.Parse(words);
        foreach (var word in Words.Names)
            if (!known.Contains(word))
                throw new FormatException($"nobody knows the word \"{word}\".{Likely.Name(word, known)}");

        if (Numbers.Count > 1 && Words.Has("color") && !ring.Contains(Words.Text("color")))
            throw new FormatException(NoColor(Art, Words.Text("color"), ring));

        var family = Words.Text("family", Numbers.Count > 1 ? numbers : "");
        if (family != "" && !families.Contains(family))
            families.Add(family);
        Family = families.IndexOf(family) + 1;
    }

    public IReadOnlyList<int> Numbers { get; }
    public string Art { get; }
    public Parameters Words { get; }

    /// <summary>Counted from 1; 0 for what stands alone.</summary>
    public int Family { get; }

    /// <summary>What statistics call it.</summary>
    public string NameOf(int number) => ColorOf(number) is "" ? Art : $"{Art}-{ColorOf(number)}";

    /// <summary>A family goes round the ring from its first colour on. Empty: as it is drawn.</summary>
    public string ColorOf(int number)
    {
        var color = Words.Text("color");
        return Numbers.Count == 1
            ? color
            : ring[(Math.Max(0, Array.IndexOf(ring, color)) + number - Numbers[0]) % ring.Length];
    }

    /// <summary>What to tell whoever wants a colour that a sheet doesn't have.</summary>
    public static string NoColor(string sheet, string color, IEnumerable<string> known) =>
        $"{sheet} has no colour \"{color}\".{Likely.Name(color, known)} It has {string.Join(", ", known)}.";

    /// <summary>Locked until the room behind a stage is reached: the world's place among these, and the stage.</summary>
    public (int World, int Stage)? Lock(IReadOnlyList<string> worlds)
    {
        if (!Words.Has("lock"))
            return null;
        var text = Words.Text("lock").Split(':');
        return text is [var name, var number] && SavedList.Number(number) is { } stage
            ? (WorldAt(worlds, name), stage)
            : throw new FormatException("a lock is a world and a stage, such as Toy:5.");
    }

    public static int WorldAt(IReadOnlyList<string> worlds, string name) =>
        worlds.Index().Where(world => world.Item == name).Select(world => (int?)world.Index).FirstOrDefault()
        ?? throw new FormatException($"there is no world \"{name}\".{Likely.Name(name, worlds)}");

    /// <summary>Prices are tiers of their table.</summary>
    public (Prices.PriceCurrency Currency, int CoinTier, int GemTier) Price(
        IReadOnlyList<int> coins,
        IReadOnlyList<int> gems
    )
    {
        return Words.Has("gems")
            ? (Prices.PriceCurrency.Gem, 1, Tier("gems", gems))
            : (Prices.PriceCurrency.Coin, Tier("coins", coins), 1);

        int Tier(string currency, IReadOnlyList<int> tiers)
        {
            var tier = tiers.ToList().IndexOf(SavedList.Number(Words.Text(currency)) ?? -1);
            return tier >= 0
                ? tier
                : throw new FormatException(
                    $"no tier costs \"{Words.Text(currency)}\" {currency}. There are {string.Join(", ", tiers)}."
                );
        }
    }
}
