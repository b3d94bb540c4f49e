using Velmora.Characters;
using Velmora.House;

namespace Velmora.Online;

/// <summary>Takes a word that players tell each other, and gives what it stands for.</summary>
public sealed class ScreenPromocode : Screen<ScreenPromocode>
{
    const float FlightSeconds = 1;

    readonly TextEntry inputPromocodeId = new() { MaxCharacters = 20, Letters = Base36.CharList };
    MainButton buttonConfirm = null!;

    public override Widget? FirstForKeys => inputPromocodeId;

    protected override Widget Build()
    {
        inputPromocodeId.Changed += text => buttonConfirm.IsEnabled = text != "";
        inputPromocodeId.Submitted += ButtonConfirmSearchPromocode;
        return new Panel("PromoCode", Tone.Gold, close: ButtonClose)
        {
            new Label("AskPromoCode", Lettering.Text),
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

    public override void Back() => ButtonClose();

    void ButtonConfirmSearchPromocode()
    {
        if (buttonConfirm.IsEnabled && !Screens.Animating)
            StartRoutine(GetPromocode(inputPromocodeId.Text.ToUpperInvariant()));
    }

    IEnumerator<Wait> GetPromocode(string code)
    {
        // Each player gets it once, so he must be somebody.
        yield return Wait.Until(AccountManager.Instance.TrySignupUser(showPopup: true));
        if (AccountManager.Instance.AlreadySignup)
            yield return Wait.Until(
                ServerManager.Instance.Asking(
                    new GetPromocode { promocode = code },
                    sent =>
                    {
                        if (sent.Answer is { } gift)
                            Give(gift);
                        else
                            ScreenPopup.Instance.ShowPopupOk("Message", "PromoNotFound");
                    },
                    showPopup: true
                )
            );
    }

    /// <summary>All of it, or nothing. What this version doesn't know is left out.</summary>
    void Give(GetPromocode.Gift gift)
    {
        using var together = SaveManager.Instance.Together();
        var house = HouseEditorManager.Instance;
        foreach (var piece in gift.decorations)
            if (house.GetItemById((DecorationItem.Category)piece.category, piece.id) is { } known)
                house.AddDecorationToInventory(known.category, known.id, qty: piece.count, isUnlockedDecoration: true);
        house.SaveInventory();

        var wardrobe = PlayerEquipmentManager.Instance;
        foreach (var piece in gift.equipment)
            if (
                wardrobe.GetEquipmentById((PlayerEquipment.Category)piece.category, piece.id) is { } known
                && (known.category == PlayerEquipment.Category.Accessory || !wardrobe.IsEquipmentOwned(known))
            )
                wardrobe.AddEquipmentToInventory(known);
        wardrobe.SaveEquipments(closesUp: false);

        ScreenInfoAboveUI.Instance.AnimateEarnCoins(gift.coins, FlightSeconds);
        ScreenInfoAboveUI.Instance.AnimateEarnGems(gift.gems, FlightSeconds);
        if (gift.coins > 0 || gift.gems > 0)
            ScreenPopup.Instance.ShowPopupMoney("Message", gift.coins, gift.gems, ButtonClose);
        else
            ScreenPopup.Instance.ShowPopupDone("Done", ButtonClose);
    }
}
