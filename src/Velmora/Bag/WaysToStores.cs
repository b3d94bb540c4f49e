using Velmora.Characters;
using Velmora.UI;

namespace Velmora.Bag;

/// <summary>The button to the store that sells what a tab of the bag shows.</summary>
sealed class WaysToStores
{
    readonly Button accessories;
    readonly Button clothes;
    readonly Button rides;

    public WaysToStores(Action openAccessories, Action openClothes, Action openRides)
    {
        accessories = new Button("AccessoriesStore", openAccessories, Tone.Gold, "icons/shop");
        clothes = new Button("ClothesStore", openClothes, Tone.Gold, "icons/shop");
        rides = new Button("RidesStore", openRides, Tone.Gold, "icons/shop");
        View = new Column { accessories, clothes, rides };
    }

    public Widget View { get; }

    /// <param name="shown">The category of the open tab; null hides all buttons.</param>
    public void Show(PlayerEquipment.Category? shown)
    {
        accessories.IsActiveItself = shown == PlayerEquipment.Category.Accessory;
        clothes.IsActiveItself = shown <= PlayerEquipment.Category.Shoes;
        rides.IsActiveItself = shown == PlayerEquipment.Category.Mount;
    }
}
