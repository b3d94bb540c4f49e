namespace Velmora.Props;

/// <summary>Scatters what enemies, chests and broken things leave behind.</summary>
public class ItemManager : Manager<ItemManager>
{
    public enum CoinType
    {
        Bronze,
        Silver,
        Gold,
        Blue,
        Rainbow,
    }

    /// <returns>How many coins have found a free cell.</returns>
    public virtual int DropCoins(
        CoinType coinType,
        Vector2 currentPos,
        Vector2Int currentPosIndex,
        int qty,
        int distance,
        bool isDiffuse
    ) => 0;
}
