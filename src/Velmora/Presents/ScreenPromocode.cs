using Velmora.Online;
using Velmora.UI;

namespace Velmora.Presents;

/// <summary>Takes a code that players tell each other.</summary>
public sealed class ScreenPromocode : Screen<ScreenPromocode>
{
    readonly TextEntry inputPromocodeId = new() { MaxCharacters = 20, Letters = Base36.CharList };
    MainButton buttonConfirm = null!;

    public override Widget? FirstForKeys => inputPromocodeId;

    protected override Widget Build()
    {
        inputPromocodeId.Changed += text => buttonConfirm.IsEnabled = text != "";
        inputPromocodeId.Submitted += ButtonConfirmSearchPromocode;
        return new Panel("PromoCode", Tone.Gold, close: ButtonClose)
        {
            new Speech(Host, new Label("AskPromoCode", Lettering.Text)),
            inputPromocodeId,
            new MainButton("Ready", ButtonConfirmSearchPromocode).In(out buttonConfirm),
        };
    }

    public override void Show(float delay)
    {
        inputPromocodeId.Text = "";
        buttonConfirm.IsEnabled = false;
        base.Show(delay);
    }

    protected override void EndShow() => inputPromocodeId.Begin();

    void ButtonConfirmSearchPromocode()
    {
        if (buttonConfirm.IsEnabled && !Screens.Animating)
            GiftCodes.Instance.Redeem(inputPromocodeId.Text);
    }

    /// <param name="gift">Null if there is no such code.</param>
    internal void Tell(GetPromocode.Gift? gift)
    {
        if (gift is null)
            ScreenPopup.Instance.ShowPopupOk("Message", "PromoNotFound");
        else if (gift.coins > 0 || gift.gems > 0)
            ScreenPopup.Instance.ShowPopupMoney("Message", gift.coins, gift.gems, ButtonClose);
        else
            ScreenPopup.Instance.ShowPopupDone("Done", ButtonClose);
    }
}
