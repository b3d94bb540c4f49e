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
        var canPay = wallet.Coins.Missing(coins) == 0 && wallet.Gems.Missing(gems) == 0;
        var isLarge = IsMostOf(wallet.Coins, coins) || IsMostOf(wallet.Gems, gems);
        if (canPay && (isLarge || gems > 0))
            ScreenPopup.Instance.ShowPopupPrice(
                isLarge ? "ConfirmLargePurchase" : "ConfirmPurchase",
                buy,
                (coins, gems)
            );
        else
            buy();
    }

    static bool IsMostOf(Purse purse, int price) => price > purse.Amount / 2;
}
