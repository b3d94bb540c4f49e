namespace Velmora.UI;

/// <summary>Tells the player how much he lacks for what he wants to buy.</summary>
public sealed class MoneyQuestion : Manager<MoneyQuestion>
{
    // There is no shop yet to lead him to, so this only tells.
    protected override void Start() =>
        SaveManager.Instance.Wallet.FellShort += (message, missing) =>
            ScreenPopup.Instance.ShowPopupOk("Message", message, null, [.. missing]);
}
