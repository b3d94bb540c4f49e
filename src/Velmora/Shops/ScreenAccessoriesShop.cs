using Velmora.Bag;
using Velmora.Characters;
using Velmora.UI;
using static Velmora.Journal.AnalyticsManager;
using AccessoryType = Velmora.Characters.PlayerEquipment.AccessoryType;
using Category = Velmora.Characters.PlayerEquipment.Category;

namespace Velmora.Shops;

/// <summary>
/// The shop for accessories, sorted by their effects. The chosen one lies on a cushion, and its effect is described in
/// words. Locked ones lie there, too, so that the player sees what is worth unlocking.
/// </summary>
public sealed class ScreenAccessoriesShop : Screen<ScreenAccessoriesShop>
{
    /// <summary>
    /// The tabs, and which accessories are in them. One with two effects is in two tabs; one without any is with those
    /// that bring luck.
    /// </summary>
    static readonly (string Icon, Func<PlayerEquipment, bool> Has)[] tabs =
    [
        ("icons/heart", static piece => piece.health > 0),
        ("icons/critical", static piece => piece.critical > 0),
        ("icons/evasion", static piece => piece.evasion > 0),
        ("icons/luck", static piece => piece.lucky > 0 || piece is { health: 0, critical: 0, evasion: 0 }),
    ];

    readonly Basket basket = new();
    readonly SharedText name = new();
    readonly SharedText description = new();
    readonly Image icon = new Image().At(Anchor.Bottom, 0, 42);
    PlayerEquipment? selected;
    Theatre theatre = null!;
    Shelf shelf = null!;
    Image iconPrice = null!;
    Label textPrice = null!;
    Bar saved = null!;
    Label hint = null!;

    /// <inheritdoc cref="ScreenClothesShop.canPlayMenuMusic"/>
    public bool canPlayMenuMusic;
    public MainButton buttonBuy = null!;

    public Tabs tabsParent => shelf.Tabs;
    public override string Host => "magpie_portrait";
    public override bool ShowsMoney => true;
    protected override bool HidesHud => true;
    protected override bool StopsTime => true;
    protected override bool CoversScreens => true;
    public override Widget FirstForKeys => shelf.Cards.FirstOrDefault(IsSelected) ?? shelf.Cards.First();

    /// <summary>Whether the player owns the accessory but the hero doesn't wear it.</summary>
    bool WaitsInBag =>
        selected is not null && Wardrobe.IsEquipmentOwned(selected) && !Wardrobe.equippedAccessories.Contains(selected);

    bool IsLocked => selected is { IsOpen: false };

    static PlayerEquipmentManager Wardrobe => PlayerEquipmentManager.Instance;

    protected override Widget Build()
    {
        shelf = new Shelf(Goods, TrySelectEquipment, [.. tabs.Select(static tab => tab.Icon)])
        {
            IsChosen = piece => piece == selected,
            Buy = () => buttonBuy,
        };
        shelf.KeysMoved += (_, card) =>
        {
            if (card is not null)
                TrySelectEquipment(card);
        };
        shelf.Tabs.Changed += _ =>
        {
            if (IsShown)
                TrySelectEquipment(shelf.Cards.First());
        };
        var cushion = new Cushion(icon);
        cushion.Clicked += ButtonCushion;
        return new Panel(
            "Accessories",
            Tone.Violet,
            close: ButtonClose,
            width: Showcase.PanelWidth,
            widest: Showcase.WidestPanel
        )
        {
            new Showcase(
                new Theatre(cushion.Fill(), "magpie", "jewel_goods/dome-ring").In(out theatre),
                new Well(padding: (10, 8))
                {
                    new Column(gap: 8, along: Align.Center)
                    {
                        new Label(style: Lettering.Bold).Follow(name),
                        new Label(style: Lettering.Text).Follow(description),
                        new Label("SaveUp", Lettering.Note).In(out hint),
                    }.Growing(),
                },
                shelf,
                new MainButton("Buy", Ask, Tone.Gold)
                {
                    new Image("icons/coin").In(out iconPrice),
                    new KeyWords(style: Lettering.Key.Large()).In(out textPrice),
                    new Bar(Tone.Violet).FillBottom((10, 1)).High(9).Floating().In(out saved),
                }.In(out buttonBuy)
            )
            {
                // No tab needs more rows in a wide window.
                ListHeight = Shelf.HeightOf(rows: 2),
                IsListShort = true,
            },
        };
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        var wallet = SaveManager.Instance.Wallet;
        wallet.Coins.Changed += ShowPrice;
        wallet.Gems.Changed += ShowPrice;
    }

    static IEnumerable<PlayerEquipment> Goods(int tab) =>
        ShopOrder
            .Of(Wardrobe.equipmentLists[(int)Category.Accessory])
            .Where(piece => !piece.cantBuy && tabs[tab].Has(piece));

    public override void Show(float delay)
    {
        if (canPlayMenuMusic)
            StoreVisit.PlayMusic("town_store_accessories_intro", "town_store_accessories_loop");
        canPlayMenuMusic = false;
        var first = Nearest();
        shelf.Open(first.Tab);
        Select(first.Piece);
        ShowPiece();
        base.Show(delay);
    }

    /// <summary>
    /// Returns the accessory that the player can pay, or will be able to pay soonest, so that he isn't greeted by a
    /// price out of his reach.
    /// </summary>
    static (int Tab, PlayerEquipment Piece) Nearest() =>
        Enumerable
            .Range(0, tabs.Length)
            .SelectMany(static tab => Goods(tab).Select(piece => (Tab: tab, Piece: piece)))
            .Where(static offer => offer.Piece.IsUnlocked() && !Wardrobe.IsEquipmentOwned(offer.Piece))
            .DefaultIfEmpty((Tab: 0, Piece: Goods(0).First()))
            .MaxBy(static offer => ShareSaved(offer.Piece.Price, PurseFor(offer.Piece.priceCurrency).Amount));

    static float ShareSaved(int price, int amount) => Math.Min(1, (float)amount / price);

    static Purse PurseFor(Prices.PriceCurrency currency) =>
        currency == Prices.PriceCurrency.Gem ? SaveManager.Instance.Wallet.Gems : SaveManager.Instance.Wallet.Coins;

    protected override void EndHide()
    {
        GameManager.Instance.player.ResetAnimators();
        LogEvent("open_screen_accessories", ("from_inventory", StoreVisit.FromInventory));
    }

    bool IsSelected(ButtonPlayerEquipmentShop card) => card.playerEquipment == selected;

    void TrySelectEquipment(ButtonPlayerEquipmentShop card)
    {
        if (IsSelected(card))
            return;
        Game.Mixer.Play("ui_button_clothesStore_selected");
        theatre.Swish();
        Select(card.playerEquipment);
        CallInRealTime(ShowPiece, Theatre.ChangeSeconds);
    }

    void Select(PlayerEquipment? piece)
    {
        selected = piece;
        buttonBuy.MarkNew();
        name.Show(() => piece?.Name ?? "");
        description.Show(() => piece?.Description(StrengthPanel.MoreColour) ?? "");
        UpdatePrice();
    }

    void ShowPiece() => icon.Picture = selected is null ? null : Game.Pictures[selected.iconSprite];

    void UpdatePrice()
    {
        basket.Fill([selected]);
        buttonBuy.IsEnabled = !basket.IsEmpty || WaitsInBag;
        buttonBuy.Tone = WaitsInBag ? Tone.Meadow : Tone.Gold;
        buttonBuy.Label!.Say(
            WaitsInBag ? "PutOn"
            : !basket.IsEmpty || selected is null || IsLocked ? "Buy"
            : "Owned"
        );
        iconPrice.IsActiveItself = !basket.IsEmpty;
        textPrice.IsActiveItself = !basket.IsEmpty;
        ShowPrice();
        shelf.Renew();
    }

    /// <summary>
    /// Shows the price. If the player can't pay it yet, the button shows how much of it he has saved.
    /// </summary>
    void ShowPrice()
    {
        var currency = basket.Gems > 0 ? Prices.PriceCurrency.Gem : Prices.PriceCurrency.Coin;
        var price = Math.Max(basket.Gems, basket.Coins);
        var amount = PurseFor(currency).Amount;
        var isShort = amount < price;
        iconPrice.Picture = Game.Pictures[currency.Icon];
        textPrice.Text = isShort ? $"{amount}/{price}" : $"{price}";
        buttonBuy.Label!.IsActiveItself = !isShort;
        saved.IsActiveItself = isShort;
        saved.Share = isShort ? ShareSaved(price, amount) : 0;
        if (IsLocked)
            hint.Text = selected!.LockHint;
        else
            hint.Say("SaveUp");
        // The hint keeps its place even when it is invisible, so that the panel has the same size for each piece.
        hint.Alpha = IsLocked || isShort && currency == Prices.PriceCurrency.Gem ? 1 : 0;
    }

    /// <summary>
    /// Puts the accessory back on the shelf. If the cushion is empty, the first accessory comes there.
    /// </summary>
    void ButtonCushion()
    {
        if (selected is null)
        {
            shelf.Open(0);
            TrySelectEquipment(shelf.Cards.First());
            return;
        }
        Game.Mixer.Play("ui_button_clothes_remove");
        Select(null);
        ShowPiece();
    }

    void Ask() => LargePurchase.Confirm(basket.Coins, basket.Gems, ButtonBuy);

    /// <summary>Buys the accessory. If the player owns it already, the button puts it on.</summary>
    public void ButtonBuy()
    {
        if (WaitsInBag)
        {
            PutOn(selected!);
            return;
        }
        if (selected is not { } piece || basket.IsEmpty || !basket.TryBuy(SpendCurrencyCategory.Accessories))
            return;
        if (piece.accessoryType == AccessoryType.Health)
            LogEvent("buy_accessory_hp_fullprice");
        UpdatePrice();
    }

    void PutOn(PlayerEquipment piece)
    {
        if (ScreenInventory.Instance.FreeSlot is not { } slot)
        {
            ScreenNotifications.Instance.ShowBalloonNotification("AllSlotsInUse", buttonBuy);
            return;
        }
        Wardrobe.EquipEquipment(piece, slot);
        Wardrobe.SaveEquipments(closesUp: false);
        Game.Mixer.Play("ui_button_clothes");
        UpdatePrice();
    }
}
