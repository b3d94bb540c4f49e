using Category = Velmora.House.DecorationItem.Category;

namespace Velmora.House;

/// <summary>Something for the house that he owns and that stands in no room. None may be left.</summary>
public sealed class InventoryItemHouse(Category category, int id, int qty)
{
    public readonly int id = id;
    public readonly Category category = category;
    public int qty = qty;
}
