using Category = Velmora.Characters.PlayerEquipment.Category;

namespace Velmora.Characters;

/// <summary>A place for one piece on the hero. Accessories have three slots; everything else has one place.</summary>
public readonly record struct WornPlace(Category Category, int Slot = 0)
{
    public const int AccessorySlots = 3;

    /// <summary>The order in which saves and servers write what a hero wears, as in "3|0||2|7||4".</summary>
    public static readonly IReadOnlyList<WornPlace> All =
    [
        new(Category.Shirt),
        new(Category.Pants),
        new(Category.Shoes),
        .. Enumerable.Range(0, AccessorySlots).Select(slot => new WornPlace(Category.Accessory, slot)),
        new(Category.Mount),
    ];
}
