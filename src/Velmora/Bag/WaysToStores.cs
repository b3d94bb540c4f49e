using Velmora.Characters;
using Velmora.UI;

namespace Velmora.Bag;

/// <summary>
/// The buttons to the stores. Only the store that sells what the open tab of the bag shows has its button there.
/// </summary>
sealed class WaysToStores
{
    readonly Button accessories;
    readonly Button clothes;
    readonly Button rides;

    public WaysToStores(Action openAccessories, Action openClothes, Action openRides)
    {
        accessories = Way("AccessoriesStore", openAccessories);
        clothes = Way("ClothesStore", openClothes);
        rides = Way("RidesStore", openRides);
        View = new Column { accessories, clothes, rides };
    }

    public Widget View { get; }

    static Button Way([ContentName(ContentKind.Text)] string store, Action open) =>
        new(store, open, Tone.Gold, "icons/shop") { IsForGood = false };

    /// <param name="shown">The category of the open tab; null hides all buttons.</param>
    public void Show(PlayerEquipment.Category? shown)
    {
        accessories.IsActiveItself = shown == PlayerEquipment.Category.Accessory;
        clothes.IsActiveItself = shown <= PlayerEquipment.Category.Shoes;
        rides.IsActiveItself = shown == PlayerEquipment.Category.Mount;
    }
}
