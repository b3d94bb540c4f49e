using Velmora.World;

namespace Velmora.House;

/// <summary>A decoration for the house. Its category and its number identify it.</summary>
public sealed record DecorationItem
{
    /// <summary>The places of decorations in a room. Some replace its floor or its wall.</summary>
    public enum Type
    {
        FurnitureFloor,
        FurnitureWall,
        Carpet,
        Floor,
        Wall,
    }

    /// <summary>The lists of decorations, in their order. Saved houses store the number.</summary>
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

    /// <summary>The ways to unlock a decoration.</summary>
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

    /// <summary>The value of a gem in coins, used only for sorting lists.</summary>
    const int CoinsPerGem = 20;

    /// <summary>The number within the category. −1 stands for nothing.</summary>
    public int id = -1;

    /// <summary>The name in statistics.</summary>
    public string referemceName = "";

    // ---- Who may have it, and for how much

    public Prices.CoinTierDecoration priceCoin = Prices.CoinTierDecoration.Tier1;
    public Prices.GemTierDecoration priceGem = Prices.GemTierDecoration.Tier1;
    public Prices.PriceCurrency priceCurrency;
    public bool locked;
    public LockInfo lockInfo;

    /// <summary>
    /// The world that unlocks the decoration, as <see cref="WorldNumber"/> counts: the world of the wanted stage, or
    /// the one after the world that has to be finished.
    /// </summary>
    public int minimumWorld;

    /// <summary>The world that unlocks the decoration, as lists and the save count: from 0.</summary>
    public int UnlockWorld => minimumWorld - WorldNumber.First;
    public int minimumStage;

    /// <summary>The decoration can't be bought, only received as a gift.</summary>
    public bool cantBuy;

    // ---- Where the decoration goes

    public Type type;
    public Category category;

    /// <summary>Lists show the decoration together with the others of its collection.</summary>
    public bool isCollection;
    public int collectionId;

    /// <summary>
    /// The columns and rows that the decoration covers while it faces the player, or hangs on the wall.
    /// </summary>
    public Vector2Int size = new(1, 1);

    /// <summary>
    /// The number of drawn sides: 2 are front and side, 3 also the back. With 1 the decoration can't be turned.
    /// </summary>
    public int sides = 1;

    /// <summary>The seat has a back, through which nobody can get on or off.</summary>
    public bool haveBack;

    /// <summary>The seat rocks as long as somebody sits on it.</summary>
    public bool rocks;

    // ---- How the decoration looks

    /// <summary>The name of the sheet, which has a picture for each side.</summary>
    public string art = "";

    /// <summary>One of the sheet's colours; empty for the drawn ones.</summary>
    public string color = "";

    public bool customColor => color != "";
    public string iconSprite => $"{art}/icon";
    public bool canRotate => sides > 1;

    public int Price =>
        priceCurrency == Prices.PriceCurrency.Gem
            ? Prices.gemTierDecorationValues[(int)priceGem]
            : Prices.coinTierDecorationValues[(int)priceCoin];

    public int OrderValue => priceCurrency == Prices.PriceCurrency.Gem ? Price * CoinsPerGem : Price;

    // ---- How the decoration is turned. If it covers several cells, "Right" means that it faces the player.

    bool IsLarge => size != new Vector2Int(1, 1);

    /// <summary>The rotation of a decoration that was just taken from a list: it faces the player.</summary>
    public Direction defaultRotation => IsLarge ? Direction.Right : Direction.Down;

    /// <summary>Returns the direction that the decoration really faces in a stored rotation.</summary>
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

    /// <summary>Returns the columns and rows that the decoration covers in a rotation.</summary>
    public Vector2Int Size(Direction rotation) => FacingDirection(rotation).IsHorizontal() ? new(size.y, size.x) : size;
}

/// <summary>The decorations of one category, in the order of the catalogue.</summary>
public sealed record DecorationItemList(DecorationItem.Category category, IReadOnlyList<DecorationItem> itemList)
{
    /// <summary>
    /// Returns the list as players see it, with the pieces of each collection together. What the player owns comes
    /// first, then cheap before dear. Within a collection, unlocked pieces come before locked ones.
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
