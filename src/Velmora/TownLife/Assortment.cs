using Velmora.Shops;

namespace Velmora.TownLife;

/// <summary>What each store sells.</summary>
static class Assortment
{
    public static void Show(Store.StoreType store)
    {
        if (TutorialManager.Instance.KeepsShut(store))
            return;
        switch (store)
        {
            case Store.StoreType.Clothes:
                ScreenManager.Instance.Open<ScreenClothesShop>();
                break;
            case Store.StoreType.Accessories:
                ScreenManager.Instance.Open<ScreenAccessoriesShop>();
                break;
            case Store.StoreType.Mounts:
                ScreenManager.Instance.Open<ScreenBuyMount>();
                break;
        }
    }

    /// <summary>Its shop has a tune of its own, once a visit.</summary>
    public static void Prepare(Store.StoreType store)
    {
        ScreenClothesShop.Instance.canPlayMenuMusic = store == Store.StoreType.Clothes;
        ScreenAccessoriesShop.Instance.canPlayMenuMusic = store == Store.StoreType.Accessories;
    }
}
