/*
 * Sells one more accessory slot for gems, at the price that the button shows. ButtonBuy1Slot pays
 * and records the slot within one save scope, then has the inventory unlock its slots and reports
 * the purchase, with CloseScreen handed to the popup.
 */
using Velmora.Bag;
using Velmora.UI;
using static Velmora.Journal.AnalyticsManager;

namespace Velmora.Shops;

/// <summary>Sells the slot for a third accessory, which the player keeps for good.</summary>
public sealed class ScreenBuyAccessorySlot : Screen<ScreenBuyAccessorySlot>
{
    public override string Host => "magpie_portrait";
    public override bool ShowsMoney => true;
    protected override bool HidesHud => true;
    protected override bool StopsTime => true;
    protected override bool CoversScreens => true;

    static SaveManager Save => SaveManager.Instance;

    protected override Widget Build() =>
        new Panel("ThirdSlot", Tone.Gold, close: ButtonClose, width: 296, gap: 12)
        {
            new Row(gap: 8, along: Align.Center)
            {
                new Slot("icons/sword", isChosen: true) { LetsTouchesPass = true },
                new Slot("icons/shield", isChosen: true) { LetsTouchesPass = true },
                new Slot("icons/sign-plus") { LetsTouchesPass = true },
            },
            new Label("ThirdSlotMeaning", Lettering.Text),
            new MainButton("Buy", ButtonBuy1Slot, Tone.Gold)
            {
                new Image("icons/gem"),
                new KeyWords(style: Lettering.Key.Large()) { Number = Prices.price1AccessorySlot },
            },
        };

    public void ButtonBuy1Slot()
    {
        // Zero means that the slot hasn't been bought yet. Any other count ends here, so a second
        // press can't charge the player again.
        if (Save.AccessorySlots > 0 || Screens.Animating)
            return;
        using (Save.Together())
        {
            // Payment comes before the slot is recorded. If it fails, AccessorySlots stays at 0
            // and nothing is unlocked, announced or logged.
            if (!Save.TrySpendGems(Prices.price1AccessorySlot))
                return;
            Save.AccessorySlots = 1;
        }
        // Comes after the save scope, when the new slot is already recorded.
        ScreenInventory.Instance.UnlockSlots();
        ScreenPopup.Instance.ShowPopupDone("PurchaseSuccessful", CloseScreen);
        Game.Mixer.Play("ui_spendMoney");
        LogSpendVirtualCurrency(SpendCurrencyItemName.OneAccessorySlot, CurrencyName.Gems, Prices.price1AccessorySlot);
    }

    public void CloseScreen() => Screens.Hide(this);
}
