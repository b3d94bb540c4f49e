using Velmora.Shops;
using Velmora.UI;

namespace Velmora.TownLife;

/// <summary>What each store sells.</summary>
static class Assortment
{
    public static void Show(StoreKind? store)
    {
        if (store?.Shop is { } shop && !TutorialManager.Instance.KeepsShut(store.Type))
            ScreenManager.Instance.ShowUpon(ScreenManager.Instance.Screen(shop));
    }

    /// <summary>Its shop has a tune of its own, once a visit.</summary>
    public static void Prepare(Store.StoreType store)
    {
        ScreenClothesShop.Instance.canPlayMenuMusic = store == Store.StoreType.Clothes;
        ScreenAccessoriesShop.Instance.canPlayMenuMusic = store == Store.StoreType.Accessories;
    }
}
