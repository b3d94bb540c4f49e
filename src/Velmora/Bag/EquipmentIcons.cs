using Category = Velmora.Characters.PlayerEquipment.Category;

namespace Velmora.Bag;

/// <summary>The pictures that stand for a category of equipment.</summary>
static class EquipmentIcons
{
    /// <summary>The picture on a category's tab, and a pale one for its empty slot.</summary>
    static readonly Dictionary<Category, (string Tab, string EmptySlot)> icons = new()
    {
        [Category.Shirt] = ("icons/shirt", "icons/shirt-missing"),
        [Category.Pants] = ("icons/pants", "icons/pants-missing"),
        [Category.Shoes] = ("icons/shoes", "icons/shoes-missing"),
        [Category.Accessory] = ("icons/sword", "icons/sword-missing"),
        [Category.Mount] = ("icons/snail", "icons/snail-missing"),
    };

    public static string EmptySlot(Category category) => icons[category].EmptySlot;

    /// <summary>Returns the pictures for tabs from the first category to the given one.</summary>
    public static string[] TabsUntil(Category last) =>
        [.. Enum.GetValues<Category>().Where(category => category <= last).Select(category => icons[category].Tab)];
}
