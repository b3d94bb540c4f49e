using Velmora.Shops;
using Velmora.UI;

namespace Velmora.TownLife;

/// <summary>The shops that the town's stores open when the hero comes to the counter.</summary>
static class StoreShops
{
    /// <summary>Opens a store's shop, unless a lesson still keeps it shut.</summary>
    public static void Open(StoreKind? store)
    {
        if (store?.Shop is { } shop && !TutorialManager.Instance.IsShopClosed(store.Type))
            ScreenManager.Instance.ShowUpon(ScreenManager.Instance.Screen(shop));
    }

    /// <summary>Lets a shop play its own tune, once for each visit.</summary>
    public static void LetPlayTune(Store.StoreType store)
    {
        ScreenClothesShop.Instance.canPlayMenuMusic = store == Store.StoreType.Clothes;
        ScreenAccessoriesShop.Instance.canPlayMenuMusic = store == Store.StoreType.Accessories;
    }
}
