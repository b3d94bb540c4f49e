using Velmora.Shops;
using Velmora.UI;

namespace Velmora.TownLife;

/// <summary>Opens a store's shop.</summary>
static class Assortment
{
    public static void Show(StoreKind? store)
    {
        if (store?.Shop is { } shop && !TutorialManager.Instance.KeepsShut(store.Type))
            ScreenManager.Instance.ShowUpon(ScreenManager.Instance.Screen(shop));
    }

    /// <summary>Lets a shop play its own tune, once for each visit.</summary>
    public static void Prepare(Store.StoreType store)
    {
        ScreenClothesShop.Instance.canPlayMenuMusic = store == Store.StoreType.Clothes;
        ScreenAccessoriesShop.Instance.canPlayMenuMusic = store == Store.StoreType.Accessories;
    }
}
