using Velmora.UI;

namespace Velmora.Shops;

/// <summary>
/// Tells the player how much money he lacks for a purchase, and offers the way to the shop. When he comes back, he is
/// where he was.
/// </summary>
public sealed class MoneyQuestion : Manager<MoneyQuestion>
{
    protected override void Start() => SaveManager.Instance.Wallet.FellShort += Ask;

    void Ask(int coins, int gems)
    {
        var (lack, question, missing) = (coins, gems) switch
        {
            (> 0, > 0) => ("LackGemsAndCoins", "NotEnoughGemsAndCoins", new object?[] { gems, coins }),
            (_, > 0) => ("LackGems", "NotEnoughGems", [gems]),
            _ => ("LackCoins", "NotEnoughCoins", [coins]),
        };
        if (ScreenManager.Instance.IsScreenOpen<ScreenShop>())
            ScreenPopup.Instance.ShowPopupOk("Message", lack, null, missing);
        else
            ScreenPopup.Instance.ShowPopupYesNo("Message", question, OpenShop, null, missing);

        void OpenShop()
        {
            ScreenManager.Instance.Open<ScreenShop>();
            if (gems > 0)
                ScreenShop.Instance.ShowGems();
        }
    }
}
