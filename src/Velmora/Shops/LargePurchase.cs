using Velmora.UI;

namespace Velmora.Shops;

/// <summary>
/// Asks before a purchase that takes most of the player's coins, or any gems: those take long to save up, and nothing
/// can be given back.
/// </summary>
static class LargePurchase
{
    public static void Confirm(int coins, int gems, Action buy)
    {
        var wallet = SaveManager.Instance.Wallet;
        var canPay = coins <= wallet.SpendableCoins && gems <= wallet.SpendableGems;
        var isLarge = IsMostOf(wallet.SpendableCoins, coins) || IsMostOf(wallet.SpendableGems, gems);
        if (canPay && (isLarge || gems > 0))
            ScreenPopup.Instance.ShowPopupPrice(
                isLarge ? "ConfirmLargePurchase" : "ConfirmPurchase",
                buy,
                (coins, gems)
            );
        else
            buy();
    }

    static bool IsMostOf(int money, int price) => price > money / 2;
}
