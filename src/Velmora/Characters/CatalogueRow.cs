namespace Velmora.Characters;

/// <summary>A row of a catalogue: <c>1-6 jumper coins=500 lock=Toy:2</c>. It holds one thing, or a family in several colours.</summary>
sealed class CatalogueRow
{
    /// <summary>A family's numbers follow them, so that clothes of one colour match.</summary>
    static readonly string[] ring = ["berry", "sky", "leaf", "gold", "violet", "petal", "cream"];

    static readonly string[] known =
    [
        "coins",
        "gems",
        "unsold",
        "lock",
        "color",
        "family",
        "speed",
        "hearts",
        "magnet",
        "critical",
        "evasion",
        "luck",
    ];

    /// <param name="families">All of the file so far; a new one joins them.</param>
    /// <exception cref="FormatException">Says what is wrong with it.</exception>
    public CatalogueRow(string line, List<string> families)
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

    /// <summary>No stage: whoever has the money may have it.</summary>
    public (LocationManager.World World, int Stage) Lock
    {
        get
        {
            if (!Words.Has("lock"))
                return default;
            var text = Words.Text("lock").Split(':');
            var worlds = Worlds.All.Select(world => world.Name).ToList();
            if (text is not [var name, var number] || SavedList.Number(number) is not { } stage)
                throw new FormatException("a lock is a world and a stage, such as Toy:5.");
            return worlds.IndexOf(name) is var world and >= 0
                ? (LocationManager.World.Forest + world, stage)
                : throw new FormatException($"there is no world \"{name}\".{Likely.Name(name, worlds)}");
        }
    }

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
