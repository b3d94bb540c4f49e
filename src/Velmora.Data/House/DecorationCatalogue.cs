using Velmora.World;
using static Velmora.House.DecorationItem;

namespace Velmora.House;

/// <summary>
/// Reads all decorations for the house from <c>content/catalogues</c>. A row with a mistake is left out and reported
/// with its file, its row and a remedy.
/// </summary>
/// <param name="worlds">The names of the worlds, in the order in which the player travels them.</param>
public sealed class DecorationCatalogue(IReadOnlyList<string> worlds, Action<string> tell)
{
    /// <summary>The names of the catalogue's files.</summary>
    public static readonly IReadOnlyDictionary<Category, string> Files = new Dictionary<Category, string>
    {
        [Category.Seat] = "seats",
        [Category.Table] = "tables",
        [Category.Carpet] = "carpets",
        [Category.Decorative] = "standing",
        [Category.DecorativeWall] = "hanging",
        [Category.Trophy] = "trophies",
        [Category.Floor] = "floors",
        [Category.Wall] = "walls",
    };

    /// <summary>The words that a row may have.</summary>
    static readonly string[] rowWords =
    [
        "size",
        "sides",
        "back",
        "rocks",
        "coins",
        "gems",
        "unsold",
        "lock",
        "after",
        "hard",
        "color",
        "family",
    ];

    /// <summary>Reads all lists, in the order of their categories.</summary>
    /// <param name="content">The content folder, which holds the folder of the catalogues.</param>
    public static IReadOnlyList<DecorationItemList> Read(string content, Action<string> tell)
    {
        var catalogue = new DecorationCatalogue(EmbeddedList.Worlds, tell);
        return
        [
            .. Enum.GetValues<Category>()
                .Select(category => catalogue.Read(category, CatalogueFile.LinesOf(content, Files[category]))),
        ];
    }

    public DecorationItemList Read(Category category, IEnumerable<string> lines) =>
        new(
            category,
            new CatalogueFile(Files[category], rowWords, tell).Read(lines, (row, number) => Item(category, row, number))
        );

    DecorationItem Item(Category category, CatalogueRow row, int number)
    {
        var (currency, coins, gems) = row.Words.Has("unsold")
            // Lists show the dearest pieces last, so a piece that can't be bought counts as one of them.
            ? (Prices.PriceCurrency.Coin, Prices.coinTierDecorationValues.Count - 1, 1)
            : row.Price(Prices.coinTierDecorationValues, Prices.gemTierDecorationValues);
        var item = new DecorationItem
        {
            id = number,
            referemceName = row.NameOf(number),
            category = category,
            type = TypeOf(category),
            size = SizeOf(row),
            sides = row.Words.Number("sides", 1),
            haveBack = row.Words.Has("back"),
            rocks = row.Words.Has("rocks"),
            isCollection = row.Family > 0,
            collectionId = row.Family,
            priceCurrency = currency,
            priceCoin = (Prices.CoinTierDecoration)coins,
            priceGem = (Prices.GemTierDecoration)gems,
            art = row.Art,
            color = row.ColorOf(number),
        };
        return Locked(item, row);
    }

    DecorationItem Locked(DecorationItem item, CatalogueRow row)
    {
        if (row.Words.Has("unsold"))
            return item with { cantBuy = true, locked = true, lockInfo = row.Words.One("unsold", LockInfo.Others) };
        if (row.Lock(worlds) is var (world, stage))
            return Behind(LockInfo.Stage, world) with { minimumStage = stage };
        foreach (var (word, info) in new[] { ("after", LockInfo.World), ("hard", LockInfo.WorldHard) })
            if (row.Words.Has(word))
                return Behind(info, CatalogueRow.WorldAt(worlds, row.Words.Text(word)) + 1);
        return item;

        DecorationItem Behind(LockInfo info, int world) =>
            item with
            {
                locked = true,
                lockInfo = info,
                minimumWorld = WorldNumber.First + world,
            };
    }

    static DecorationItem.Type TypeOf(Category category) =>
        category switch
        {
            Category.Carpet => DecorationItem.Type.Carpet,
            Category.DecorativeWall => DecorationItem.Type.FurnitureWall,
            Category.Floor => DecorationItem.Type.Floor,
            Category.Wall => DecorationItem.Type.Wall,
            _ => DecorationItem.Type.FurnitureFloor,
        };

    static Vector2Int SizeOf(CatalogueRow row) =>
        row.Words.Text("size", "1x1").Split('x') is [var columns, var rows]
        && SavedList.Number(columns) is > 0 and var wide
        && SavedList.Number(rows) is > 0 and var deep
            ? new Vector2Int(wide, deep)
            : throw new FormatException("a size is columns and rows, such as 2x1.");
}
