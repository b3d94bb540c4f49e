namespace Velmora.Props;

/// <summary>Scatters what enemies, chests and broken things leave behind.</summary>
public sealed class ItemManager : Manager<ItemManager>
{
    public enum CoinType
    {
        Bronze,
        Silver,
        Gold,
        Blue,
        Rainbow,
    }

    public enum ItemType
    {
        Coin,
        Gem,
        Heart,
        Letter,
        DungeonOrb,
    }

    /// <summary>Coins of one kind, for tables of rewards.</summary>
    public readonly record struct CoinTypePack(CoinType coinType, int qty);

    /// <summary>The templates of coins, by their type.</summary>
    static readonly string[] coinTemplates = [.. Enum.GetNames<CoinType>().Select(metal => $"IT-Coin{metal}")];

    /// <summary>The templates of items, by their type. A coin of no special kind is bronze.</summary>
    static readonly string[] itemTemplates =
    [
        coinTemplates[0],
        .. Enum.GetNames<ItemType>().Skip(1).Select(item => $"IT-{item}"),
    ];

    static Location Here => LocationManager.Instance.currentLocation!;

    /// <summary>A random number of coins: two in 60 % of cases, otherwise one.</summary>
    public int RandomCoinDropValue => Game.Random.Below(10) < 6 ? 2 : 1;

    // ---- On one cell, whatever lies there

    /// <summary>Drops a single coin, which hops up or goes to the hero at once.</summary>
    public void DropCoin(Vector2 pos, Vector2Int indexPosition, bool collectNow, Location? place = null)
    {
        var coin = Put(place ?? Here, coinTemplates[0], pos, indexPosition);
        if (collectNow)
            coin.CollectNow(indexPosition);
        else
            coin.Drop(indexPosition);
    }

    public ItemDrop DropItem(ItemType itemType, Vector2 spawnPos, Vector2 targetPos, Vector2Int indexPosition) =>
        DropItem(itemTemplates[(int)itemType], spawnPos, targetPos, indexPosition);

    public ItemDrop DropItem(
        [ContentName(ContentKind.Template)] string item,
        Vector2 spawnPos,
        Vector2 targetPos,
        Vector2Int indexPosition
    )
    {
        var drop = Put(Here, item, spawnPos, indexPosition);
        drop.Drop(indexPosition, targetPos);
        return drop;
    }

    /// <summary>Shows an item on a cell, where the hero can't take it until <see cref="Lay"/> is called.</summary>
    public T Show<T>([ContentName(ContentKind.Template)] string item, Vector2Int cell)
        where T : ItemDrop
    {
        var thing = Game.Pools.Take(item, Here.collectiblesParent);
        thing.LocalPosition = cell.Centre;
        var drop = thing.Get<T>()!;
        drop.Set(cell);
        return drop;
    }

    /// <summary>Lays an item on its cell, ready to be taken. The hero gets an item that it would bury.</summary>
    public void Lay(ItemDrop item)
    {
        if (item.Grid.ItemAt<ItemDrop>(item.currentPosIndex) is { } buried)
        {
            buried.canCollect = true;
            buried.Collect();
        }
        item.Grid.AddItem(item.currentPosIndex, item.Object);
    }

    // ---- Around a cell. Coins that find no free place there are lost.

    /// <param name="isDiffuse">The items are as dark as the place in which they lie.</param>
    /// <param name="areOwed">The coins belong to the player already, wherever they lie.</param>
    /// <returns>
    /// The number of coins that found a free cell. Where bronze coins were exchanged for silver, only silver counts.
    /// </returns>
    public int DropCoins(
        CoinType coinType,
        Vector2 currentPos,
        Vector2Int currentPosIndex,
        int qty,
        int distance,
        bool isDiffuse,
        Location? place = null,
        bool areOwed = false
    )
    {
        place ??= Here;
        if (!place.DropsCoins)
            return 0;
        var silver = Prices.coinsDropValue[(int)CoinType.Silver];
        if (coinType == CoinType.Bronze && qty >= silver)
        {
            DropCoins(CoinType.Bronze, currentPos, currentPosIndex, qty % silver, distance, isDiffuse, place, areOwed);
            coinType = CoinType.Silver;
            qty /= silver;
        }
        var coin = coinTemplates[(int)coinType];
        return Scatter(place, coin, currentPos, currentPosIndex, qty, distance, isDiffuse, areOwed);
    }

    /// <summary>
    /// Scatters items that are too dear to be lost: where too few cells nearby are free, they fly further.
    /// </summary>
    public void DropItemRandomPosition(
        ItemType itemType,
        Vector2 spawnPos,
        Vector2Int currentPosIndex,
        int qty,
        int distance,
        bool isDiffuse,
        Location? place = null
    )
    {
        place ??= Here;
        while (
            distance < place.Grid.Height && place.Grid.GetNeighborhoodEmptyTiles(currentPosIndex, distance).Count < qty
        )
            distance++;
        Scatter(place, itemTemplates[(int)itemType], spawnPos, currentPosIndex, qty, distance, isDiffuse);
    }

    int Scatter(
        Location place,
        string item,
        Vector2 from,
        Vector2Int around,
        int qty,
        int distance,
        bool isDiffuse,
        bool areOwed = false
    )
    {
        if (qty <= 0)
            return 0;
        var dropped = Math.Min(qty, place.Grid.GetNeighborhoodEmptyTiles(around, distance).Count);
        // Some cells are used only if nothing else is free, not even one cell further away: nobody would find a coin
        // behind a hedge or a tree, and a belt carries off whoever picks it up.
        var left = dropped - Fill(distance, dropped, isChoosy: true);
        left -= Fill(distance + 1, left, isChoosy: true);
        Fill(distance, left, isChoosy: false);
        return dropped;

        int Fill(int reach, int most, bool isChoosy)
        {
            var placed = 0;
            if (most > 0)
                foreach (var cell in place.Grid.GetNeighborhoodEmptyTiles(around, reach))
                {
                    if (isChoosy && IsBad(cell))
                        continue;
                    var drop = Put(place, item, from, cell, isDiffuse);
                    drop.isOwed = areOwed;
                    drop.Drop(cell, cell.Centre);
                    if (++placed == most)
                        break;
                }
            return placed;
        }

        bool IsBad(Vector2Int cell) => !place.IsInSight(cell) || place.Grid.GetFloorId(cell) == TileCodes.FLOOR_TRIGGER;
    }

    ItemDrop Put(Location place, string item, Vector2 from, Vector2Int cell, bool isDiffuse = false)
    {
        var thing = Game.Pools.Take(item, place.collectiblesParent);
        thing.LocalPosition = from;
        place.Grid.AddItem(cell, thing);
        var drop = thing.Get<ItemDrop>()!;
        drop.Sprite.IsUnlit = !isDiffuse;
        return drop;
    }
}
