using Velmora.UI;

namespace Velmora.Shops;

/// <summary>
/// Tells the player how much money he lacks for a purchase, and offers the way to the shop. When he comes back, he is
/// where he was.
/// </summary>
public sealed class MoneyQuestion : Manager<MoneyQuestion>
{
    protected override void Start() => SaveManager.Instance.Wallet.FellShort += Ask;

    void Ask(string message, int[] missing)
    {
        object?[] values = [.. missing];
        if (ScreenManager.Instance.IsScreenOpen<ScreenShop>())
            ScreenPopup.Instance.ShowPopupOk("Message", message.Replace("NotEnough", "Lack"), null, values);
        else
            ScreenPopup.Instance.ShowPopupYesNo("Message", message, OpenShop, null, values);

        void OpenShop()
        {
            ScreenManager.Instance.Open<ScreenShop>();
            if (message != "NotEnoughCoins")
                ScreenShop.Instance.ShowGems();
        }
    }
}
