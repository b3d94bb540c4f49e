using Velmora.UI;

namespace Velmora.Shops;

/// <summary>
/// Asks before a purchase that takes most of the player's money, if he shops by keys. The same key chooses an article and
/// pays for it, while a hand with a mouse has to aim at each.
/// </summary>
static class LargePurchase
{
    public static void Confirm(int coins, int gems, Action buy)
    {
        var wallet = SaveManager.Instance.Wallet;
        var canPay = wallet.Coins.Missing(coins) == 0 && wallet.Gems.Missing(gems) == 0;
        var isLarge = IsMostOf(wallet.Coins, coins) || IsMostOf(wallet.Gems, gems);
        if (Game.Current.Input.IsByKeys && canPay && isLarge)
            ScreenPopup.Instance.ShowPopupPrice("ConfirmLargePurchase", buy, (coins, gems));
        else
            buy();
    }

    static bool IsMostOf(Purse purse, int price) => price > purse.Amount / 2;
}
