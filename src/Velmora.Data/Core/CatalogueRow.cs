namespace Velmora.Core;

/// <summary>
/// A row of a catalogue, such as <c>1-6 jumper coins=500 lock=Toy:2</c>. It describes one thing, or a family in several
/// colours.
/// </summary>
public sealed class CatalogueRow
{
    /// <summary>The colours that a family's numbers follow, so that things of the same colour match.</summary>
    static readonly string[] colorRing = ["berry", "sky", "leaf", "gold", "violet", "petal", "cream"];

    /// <param name="known">The words that the row may use.</param>
    /// <param name="families">All families of the file so far; a new one is added.</param>
    /// <exception cref="FormatException">The row has a mistake, which the message describes.</exception>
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

        if (Numbers.Count > 1 && Words.Has("color") && !colorRing.Contains(Words.Text("color")))
            throw new FormatException(NoColor(Art, Words.Text("color"), colorRing));

        var family = Words.Text("family", Numbers.Count > 1 ? numbers : "");
        if (family != "" && !families.Contains(family))
            families.Add(family);
        Family = families.IndexOf(family) + 1;
    }

    public IReadOnlyList<int> Numbers { get; }
    public string Art { get; }
    public Parameters Words { get; }

    /// <summary>The number of the family, from 1; 0 for a thing without a family.</summary>
    public int Family { get; }

    /// <summary>Returns the name of a thing in statistics.</summary>
    public string NameOf(int number) => ColorOf(number) is "" ? Art : $"{Art}-{ColorOf(number)}";

    /// <summary>
    /// Returns the colour of a thing; empty if it keeps its drawn colours. The first thing of a family has the colour
    /// that the row gives, the others have the colours that follow in a fixed order.
    /// </summary>
    public string ColorOf(int number)
    {
        var color = Words.Text("color");
        return Numbers.Count == 1
            ? color
            : colorRing[(Math.Max(0, Array.IndexOf(colorRing, color)) + number - Numbers[0]) % colorRing.Length];
    }

    /// <summary>Returns the message for a colour that a sheet doesn't have.</summary>
    public static string NoColor(string sheet, string color, IEnumerable<string> known) =>
        $"{sheet} has no colour \"{color}\".{Likely.Name(color, known)} It has {string.Join(", ", known)}.";

    /// <summary>
    /// Returns the stage that the player must pass to unlock the thing: the index of its world, and its number. Null if
    /// nothing is locked.
    /// </summary>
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

    /// <summary>Returns the price as a currency and its tiers. Only prices that have a tier are allowed.</summary>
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
