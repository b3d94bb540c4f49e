/*
 * Builds a card for each shield that can be bought and sells them for gems at a percentage off.
 * Show first runs Set, which picks the discount from the saved number of showings, writes the
 * words and prices, and only then raises that number. Goods stores the changing widgets of each
 * card in offers, and a card's button passes its position there to Ask and on to
 * ButtonBuyAccessory. Card, question and payment each work out the price from currentDiscount, so
 * they agree as long as that field stays the same while the screen is open.
 */
using Velmora.Bag;
using Velmora.Characters;
using Velmora.UI;
using static Velmora.Journal.AnalyticsManager;
using Category = Velmora.Characters.PlayerEquipment.Category;

namespace Velmora.Shops;

/// <summary>
/// Offers three shields at a lower price to a player whose hero keeps dying in a world, once in each world.
/// </summary>
public sealed class ScreenAccessoryOffer : Screen<ScreenAccessoryOffer>
{
    /// <summary>The discount in percent, by how often the offer has been shown.</summary>
    static readonly int[] accessoriesDiscountA = [40, 45, 50];

    /// <summary>The discounts for games whose server asks for them.</summary>
    static readonly int[] accessoriesDiscountB = [15, 20, 25];
    static readonly int[] idsAccessories = [1, 2, 3];

    /// <summary>
    /// Filled during Build, in the order of the cards. The buttons remember positions in this list,
    /// so its entries must not be moved or removed.
    /// </summary>
    readonly List<Offer> offers = [];
    Column goods = null!;
    Label discount = null!;
    /// <summary>
    /// In percent. Set must assign it before any price is worked out for this showing.
    /// </summary>
    int currentDiscount;
    int[] accessoriesDiscount = accessoriesDiscountA;

    /// <summary>One of the three shields, with its full price and its price now.</summary>
    readonly record struct Offer(PlayerEquipment Piece, Widget FullPrice, Image Gem, Label Price, Button Buy);

    public override string Host => "magpie_portrait";
    public override bool ShowsMoney => true;
    protected override bool HidesHud => true;
    protected override bool StopsTime => true;
    protected override bool ComesUnasked => true;

    static PlayerEquipmentManager Wardrobe => PlayerEquipmentManager.Instance;
    static SaveManager Save => SaveManager.Instance;

    protected override Widget Build()
    {
        var panel = new Panel("OneTimeOffer", Tone.Berry, close: ButtonClose, width: 328, gap: 10)
        {
            new Ribbon("AccessoryDiscount", Tone.Gold, isLarge: false).Wide(190).In(out var ribbon),
            new Column(gap: 6).In(out goods),
            new Row(gap: 8)
            {
                new Button("Accessories", ButtonAccessories, Tone.Plum).Growing(),
                new Button("Shop", ButtonShop, Tone.Plum).Growing(),
            },
        };
        discount = ribbon.Label;
        // An id that finds no piece, or one that can't be bought, gets no card, so offers can hold
        // fewer than three entries.
        foreach (var id in idsAccessories)
            if (Wardrobe.GetEquipmentById(Category.Accessory, id) is { cantBuy: false } piece)
                goods.Add(Goods(piece));
        return panel;
    }

    /// <summary>
    /// Takes effect at the next Show, because only Set reads the list. The prices of an offer that
    /// is already open stay as they are.
    /// </summary>
    public void SetAlternativeDiscount(bool alternative) =>
        accessoriesDiscount = alternative ? accessoriesDiscountB : accessoriesDiscountA;

    Widget Goods(PlayerEquipment piece)
    {
        // Read before the new record is added, so it equals the position that the record is about
        // to get: 0 for the first card, 1 for the second.
        var index = offers.Count;
        var tray = new Well(gap: 8, padding: (8, 6))
        {
            new Widget { new Image(piece.iconSprite) }.Sized(30, 52),
            new Column(gap: 3, along: Align.Center)
            {
                new Label($"AccessoryName{piece.id}", Lettering.Bold.FromStart()),
                new Label(style: Lettering.Text.FromStart()).Follow(
                    new SharedText(() => piece.Description(StrengthPanel.MoreColour))
                ),
            }.Growing(),
            new Column(gap: 1, across: Align.Center)
            {
                new Widget
                {
                    new Label(style: Lettering.Note) { Number = piece.Price },
                    new Image("panels/bar-berry").Fill(new Vector2(0, 0.5f), new Vector2(1, 0.5f)).High(2),
                }.In(out var full),
                new Button(null, () => Ask(index), Tone.Gold)
                {
                    new Image("icons/gem").In(out var gem),
                    new KeyWords().In(out var price),
                }
                    .Wide(84)
                    .In(out var buy),
            },
        }.Read();
        offers.Add(new Offer(piece, full, gem, price, buy));
        return tray;
    }

    /// <summary>The player may buy one of the shields in another screen while this one is open.</summary>
    protected override void OnCreated()
    {
        base.OnCreated();
        // Redraws all cards, whichever piece was gained.
        Wardrobe.Gained += _ => ShowOffers();
    }

    /// <summary>Each time that the offer is shown counts, whether the player buys anything or not.</summary>
    void Set()
    {
        // With the usual list, a count of 0 gives 40, 1 gives 45, and 2 or more stays at 50, since
        // the clamp keeps a growing count inside the list.
        currentDiscount = accessoriesDiscount[
            Math.Clamp(Save.CurrentAccessoryOffer, 0, accessoriesDiscount.Length - 1)
        ];
        discount.Say("AccessoryDiscount", currentDiscount);
        ((Panel)contentScreen).Ribbon!.Label.Say(
            Save.CurrentAccessoryOffer == accessoriesDiscount.Length - 1 ? "LastChance" : "OneTimeOffer"
        );
        // Needs the new currentDiscount, from which the prices follow.
        ShowOffers();
        // The count goes up last, because the discount and the title above are chosen by its old
        // value. Raised earlier, it would skip the first discount.
        using var together = Save.Together();
        Save.CurrentAccessoryOffer++;
        Save.AlreadyShowAccessoryOfferCurrentWorld = true;
    }

    void ShowOffers()
    {
        foreach (var (piece, full, gem, price, buy) in offers)
        {
            // An owned shield keeps its card, but loses the full price and the gem, and its
            // disabled button says so.
            var isForSale = !Wardrobe.IsEquipmentOwned(piece);
            gem.IsActiveItself = isForSale;
            full.IsActiveItself = isForSale;
            buy.IsEnabled = isForSale;
            if (isForSale)
                price.Number = PriceWithDiscount(piece);
            else
                price.Say("Owned");
        }
    }

    /// <summary>
    /// Multiplies before it divides, because (100 - 40) / 100 would be 0 in whole numbers. The
    /// fraction is dropped: 99 gems at 40 percent off give 5940 / 100, so 59.
    /// </summary>
    public int PriceWithDiscount(PlayerEquipment accessory) => accessory.Price * (100 - currentDiscount) / 100;

    public override void Show(float delay)
    {
        Set();
        LogEvent("open_accessory_offer");
        base.Show(delay);
    }

    /// <summary>
    /// Only asks. The purchase itself runs as the callback, which looks up the piece and its price
    /// again by the same index.
    /// </summary>
    void Ask(int index) =>
        LargePurchase.Confirm(coins: 0, PriceWithDiscount(offers[index].Piece), () => ButtonBuyAccessory(index));

    public void ButtonBuyAccessory(int index)
    {
        var piece = offers[index].Piece;
        var price = PriceWithDiscount(piece);
        using (Save.Together())
        {
            // Ownership is tested first, so no gems are spent on a shield that the player has
            // gained in the meantime. If the payment fails, the method ends before the piece is
            // given, and popup, sound and log entries are left out too.
            if (Wardrobe.IsEquipmentOwned(piece) || !Save.TrySpendGems(price))
                return;
            Wardrobe.Give(piece);
        }
        ScreenPopup.Instance.ShowPopupDone("PurchaseSuccessful", CloseScreen);
        Game.Mixer.Play("ui_spendMoney");
        LogSpendVirtualCurrency(
            SpendCurrencyCategory.Accessories,
            piece.referemceName,
            Prices.PriceCurrency.Gem,
            price
        );
        LogEvent("buy_accessory_offer", ("info", $"{piece.referemceName}-{currentDiscount}%"));
    }

    public void ButtonAccessories()
    {
        if (!Screens.Animating)
            Screens.Open<ScreenAccessoriesShop>();
    }

    public void ButtonShop()
    {
        if (!Screens.Animating)
            Screens.Open<ScreenShop>();
    }

    public void CloseScreen() => Screens.Hide(this);
}
