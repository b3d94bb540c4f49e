using Velmora.Services;
using Velmora.Shops;

namespace Velmora.UI;

/// <summary>
/// Tells the player how much he lacks for what he wants to buy, and shows him the way to the shop. When he comes back, he
/// is where he was.
/// </summary>
public sealed class MoneyQuestion : Manager<MoneyQuestion>
{
    protected override void Start() => SaveManager.Instance.Wallet.FellShort += Ask;

    /// <summary>Where the shop can't help, it isn't offered: it sells coins, and gives gems only for videos.</summary>
    void Ask(string message, int[] missing)
    {
        var lacksGems = message != "NotEnoughCoins";
        object?[] values = [.. missing];
        if (ScreenManager.Instance.IsScreenOpen<ScreenShop>() || (lacksGems && !AdsManager.Instance.OffersVideos))
            ScreenPopup.Instance.ShowPopupOk("Message", message.Replace("NotEnough", "Lack"), null, values);
        else
            ScreenPopup.Instance.ShowPopupYesNo(
                "Message",
                message,
                ScreenManager.Instance.Open<ScreenShop>,
                null,
                values
            );
    }
}
