namespace Velmora.House;

/// <summary>Something for the house. Everybody knows it by its category and its number.</summary>
public sealed record DecorationItem
{
    /// <summary>What it does to a room.</summary>
    public enum Type
    {
        FurnitureFloor,
        FurnitureWall,
        Carpet,
        Floor,
        Wall,
    }

    /// <summary>The lists of the house, in their order. Saved houses keep one as its number.</summary>
    public enum Category
    {
        Seat,
        Table,
        Carpet,
        Decorative,
        DecorativeWall,
        Trophy,
        Floor,
        Wall,
    }

    /// <summary>What opens it.</summary>
    public enum LockInfo
    {
        Stage,
        TimeAttack,
        StageHard,
        World,
        WorldHard,
        Others,
        Dungeon,
        DungeonHalloween,
    }

    /// <summary>Lists are sorted by coins; a gem counts as so many.</summary>
    const int CoinsPerGem = 20;

    /// <summary>Within its category. −1 stands for nothing.</summary>
    public int id = -1;

    /// <summary>What statistics call it.</summary>
    public string referemceName = "";

    // ---- Who may have it, and for how much

    public Prices.CoinTierDecoration priceCoin = Prices.CoinTierDecoration.Tier1;
    public Prices.GemTierDecoration priceGem = Prices.GemTierDecoration.Tier1;
    public Prices.PriceCurrency priceCurrency;
    public bool locked;
    public LockInfo lockInfo;

    /// <summary>
    /// The number of a world as LocationManager.World counts them: the lock's own for a stage, the one behind it for a
    /// finished world.
    /// </summary>
    public int minimumWorld;
    public int minimumStage;

    /// <summary>It is only ever given away.</summary>
    public bool cantBuy;

    // ---- Where it goes

    public Type type;
    public Category category;

    /// <summary>Lists show it among others of its collection.</summary>
    public bool isCollection;
    public int collectionId;

    /// <summary>Columns and rows of the cells that it covers while it faces us, or hangs.</summary>
    public Vector2Int size = new(1, 1);

    /// <summary>So many of its sides are drawn: 2 are front and side, 3 also its back. With 1 it doesn't turn.</summary>
    public int sides = 1;

    /// <summary>Nobody gets onto this seat, or off it, through its back.</summary>
    public bool haveBack;

    /// <summary>As long as somebody sits on it.</summary>
    public bool rocks;

    // ---- How it looks

    /// <summary>Its sheet, with a picture for each side.</summary>
    public string art = "";

    /// <summary>One of the sheet's colours. Empty: as it is drawn.</summary>
    public string color = "";

    public bool customColor => color != "";
    public string iconSprite => $"{art}/icon";
    public bool canRotate => sides > 1;

    public int Price =>
        priceCurrency == Prices.PriceCurrency.Gem
            ? Prices.gemTierDecorationValues[(int)priceGem]
            : Prices.coinTierDecorationValues[(int)priceCoin];

    public int OrderValue => priceCurrency == Prices.PriceCurrency.Gem ? Price * CoinsPerGem : Price;

    // ---- How it is turned. What covers several cells calls it "Right" when it faces us.

    bool IsLarge => size != new Vector2Int(1, 1);

    /// <summary>How it stands when somebody takes it: it faces us.</summary>
    public Direction defaultRotation => IsLarge ? Direction.Right : Direction.Down;

    /// <summary>The way it really faces.</summary>
    public Direction FacingDirection(Direction rotation) =>
        !canRotate ? Direction.Down
        : !IsLarge ? rotation
        : rotation switch
        {
            Direction.Left => Direction.Up,
            Direction.Right => Direction.Down,
            Direction.Up => Direction.Right,
            Direction.Down => Direction.Left,
            _ => Direction.None,
        };

    /// <summary>Columns and rows that it covers, turned like that.</summary>
    public Vector2Int Size(Direction rotation) => FacingDirection(rotation).IsHorizontal() ? new(size.y, size.x) : size;
}

/// <summary>A list of the house, in the order of its catalogue.</summary>
public sealed record DecorationItemList(DecorationItem.Category category, IReadOnlyList<DecorationItem> itemList)
{
    /// <summary>
    /// As players see it, their own ones first, then cheap ones: single pieces, and collections behind what is theirs, open
    /// and cheapest in them.
    /// </summary>
    public IEnumerable<IReadOnlyList<DecorationItem>> Shelf(
        Func<DecorationItem, bool> isOwn,
        Func<DecorationItem, bool> isOpen
    ) =>
        itemList
            .GroupBy(item => (item.collectionId, item.isCollection ? 0 : item.id))
            .Select(together =>
                together
                    .OrderBy(item => !isOwn(item))
                    .ThenBy(item => !isOpen(item))
                    .ThenBy(static item => item.OrderValue)
                    .ToList()
            )
            .OrderBy(together => !isOwn(together[0]))
            .ThenBy(static together => together[0].OrderValue)
            .ThenBy(static together => together[0].isCollection);
}
