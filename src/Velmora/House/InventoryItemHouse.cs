using Category = Velmora.House.DecorationItem.Category;

namespace Velmora.House;

/// <summary>A number of equal pieces that the player owns and that stand in no room.</summary>
public sealed class InventoryItemHouse(Category category, int id, int qty)
{
    public readonly int id = id;
    public readonly Category category = category;
    public int qty = qty;
}
