using Category = Velmora.Characters.PlayerEquipment.Category;
using Effect = Velmora.Characters.PlayerEquipment.AccessoryType;

namespace Velmora.Characters;

/// <summary>
/// Everything to wear, to ride and to be, as <c>content/catalogues</c> tells it. A row with a mistake is left out and told:
/// file, row, way out.
/// </summary>
public sealed class Catalogue(PictureBook pictures, Action<string> tell)
{
    public const string HeroesFile = "heroes";

    /// <summary>Above, the shortest tap would be two steps.</summary>
    const float FastestMount = 1.8f;

    /// <summary>By category.</summary>
    public static readonly string[] Files = ["shirts", "pants", "shoes", "accessories", "mounts"];

    /// <summary>The first that an accessory has is what it is for.</summary>
    static readonly (string Word, Effect Effect)[] effects =
    [
        ("hearts", Effect.Health),
        ("magnet", Effect.Magnet),
        ("critical", Effect.Critical),
        ("evasion", Effect.Evasion),
        ("luck", Effect.Luck),
    ];

    public List<PlayerEquipment> Equipment(Category category) =>
        Equipment(category, File.ReadLines(PathOf(Files[(int)category])));

    public List<PlayerAvatar> Heroes() => Heroes(File.ReadLines(PathOf(HeroesFile)));

    public List<PlayerEquipment> Equipment(Category category, IEnumerable<string> lines) =>
        Read(Files[(int)category], lines, (row, number) => Piece(category, row, number));

    public List<PlayerAvatar> Heroes(IEnumerable<string> lines) => Read(HeroesFile, lines, Hero);

    static string PathOf(string file) => Path.Combine(AppContext.BaseDirectory, "content", "catalogues", file + ".txt");

    List<T> Read<T>(string file, IEnumerable<string> lines, Func<CatalogueRow, int, T> make)
    {
        var rows = new List<(int Index, CatalogueRow Row)>();
        var families = new List<string>();
        foreach (var (index, line) in lines.Index())
            if (line.Trim() != "" && !line.StartsWith("//"))
                Try(index, () => rows.Add((index, new CatalogueRow(line, families))));

        var all = new List<T>();
        var taken = new HashSet<int>();
        foreach (var (index, row) in rows)
            Try(
                index,
                () =>
                {
                    if (row.Numbers.FirstOrDefault(taken.Contains, -1) is var number and >= 0)
                        throw new FormatException(
                            $"number {number} is taken. Free are those from {rows.Max(one => one.Row.Numbers[^1]) + 1} on."
                        );
                    taken.UnionWith(row.Numbers);
                    all.AddRange([.. row.Numbers.Select(number => make(row, number))]);
                }
            );
        return all;

        void Try(int index, Action read)
        {
            try
            {
                read();
            }
            catch (FormatException mistake)
            {
                tell($"catalogues/{file}, row {index + 1}: {mistake.Message}");
            }
        }
    }

    PlayerEquipment Piece(Category category, CatalogueRow row, int number)
    {
        var speed = row.Words.Seconds("speed", 1);
        if (speed is not (> 0 and <= FastestMount))
            throw new FormatException($"speed={speed} carries nobody: it is above 0, and at most {FastestMount}.");
        var isSeen = category != Category.Accessory;
        var icon = isSeen ? $"{row.Art}/icon" : $"accessories/{row.Art}";
        var colors = ColorsOf(row, number, icon, row.Art);
        var (currency, coins, gems) = row.Price(Prices.coinTierEquipmentValues, Prices.gemTierEquipmentValues);
        var (world, stage) = row.Lock;
        var does = effects.Where(one => row.Words.Has(one.Word)).Select(one => one.Effect).ToList();
        return new PlayerEquipment
        {
            id = number,
            referemceName = row.NameOf(number),
            category = category,
            lockedByStage = stage > 0,
            minimumWorld = world,
            minimumStage = stage,
            cantBuy = row.Words.Has("unsold"),
            isCollection = row.Family > 0,
            collectionId = row.Family,
            priceCurrency = currency,
            priceCoin = (Prices.CoinTierEquipment)coins,
            priceGem = (Prices.GemTierEquipment)gems,
            accessoryType = does.FirstOrDefault(),
            haveExtraAttribute = does.Count > 1,
            extraAccessoryAttribute = does.ElementAtOrDefault(1),
            health = row.Words.Number("hearts"),
            lucky = row.Words.Number("luck"),
            critical = row.Words.Number("critical"),
            evasion = row.Words.Number("evasion"),
            speed = speed,
            iconSprite = icon,
            animatorController = isSeen ? row.Art : "",
            listColorSwap = colors,
        };
    }

    PlayerAvatar Hero(CatalogueRow row, int number)
    {
        var icon = $"{row.Art}/icon";
        var colors = ColorsOf(row, number, icon, $"{row.Art}_head");
        var (currency, coins, gems) = row.Price(Prices.coinTierAvatarValues, Prices.gemTierAvatarValues);
        var animal = row.Art.Split('_')[0];
        return new PlayerAvatar
        {
            id = number,
            referemceName = row.NameOf(number),
            isCollection = row.Family > 0,
            collectionId = row.Family,
            priceCurrency = currency,
            priceCoin = (Prices.CoinTierAvatar)coins,
            priceGem = (Prices.GemTierAvatar)gems,
            category = animal == "cat" ? PlayerAvatar.Category.Cat : PlayerAvatar.Category.Dog,
            animatorControllerBody = $"{(pictures.Has($"{row.Art}_body/side") ? row.Art : animal)}_body",
            animatorControllerHead = $"{row.Art}_head",
            spriteIconAvatar = icon,
            medal = $"{row.Art}/medal",
            figure = animal,
            ghost = $"hero/ghost-{animal}",
            listColorSwap = colors,
        };
    }

    /// <param name="sheet">Knows the colours.</param>
    IReadOnlyList<ColorSwapColors> ColorsOf(CatalogueRow row, int number, string icon, string sheet)
    {
        if (!pictures.Has(icon))
            throw new FormatException($"nobody has drawn \"{icon}\".{Likely.Name(row.Art, pictures.Subjects)}");
        var color = row.ColorOf(number);
        if (color == "")
            return [];
        var known = pictures.Subject(sheet).Colors;
        return known.TryGetValue(color, out var pairs)
            ? [.. pairs.Select(pair => new ColorSwapColors(pair))]
            : throw new FormatException($"{sheet} has no colour \"{color}\".{Likely.Name(color, known.Keys)}");
    }
}
