using Velmora.Bag;
using Velmora.Characters;
using Velmora.TownLife;
using Velmora.UI;
using static Velmora.Journal.AnalyticsManager;
using Category = Velmora.Characters.PlayerEquipment.Category;

namespace Velmora.Shops;

/// <summary>
/// The shop for clothes. The player tries on shirts, pants and shoes, and buys everything that the preview wears at
/// once.
/// </summary>
public sealed class ScreenClothesShop : Screen<ScreenClothesShop>
{
    /// <summary>The shop sells shirts, pants and shoes, the first categories.</summary>
    const int Categories = (int)Category.Shoes + 1;

    /// <summary>The height of the button that buys, and of what takes its place.</summary>
    const float FootHeight = 52;

    /// <summary>
    /// What the preview wears. The piece in the golden frame, or a locked one under a finger, is there only for a
    /// glance.
    /// </summary>
    readonly TriedOutfit outfit = new(Categories);
    readonly Slot[] slots = new Slot[Categories];
    readonly Basket basket = new();
    readonly HeroPreview hero = new HeroPreview().At(Anchor.Bottom, 0, Theatre.FloorHeight);
    Theatre theatre = null!;
    Shelf shelf = null!;
    Label textTotalCoins = null!;
    Label textTotalGems = null!;

    /// <summary>Takes the button's place as long as there is nothing to pay, or tells what unlocks a piece.</summary>
    Well hint = null!;
    Label hintWords = null!;

    /// <summary>Whether the curtain is falling, behind which a piece is changed.</summary>
    bool isChanging;

    /// <summary>Whether the store's music must still begin, because the player has just come in.</summary>
    public bool canPlayMenuMusic;
    public MainButton buttonBuy = null!;

    public Tabs tabsParent => shelf.Tabs;

    /// <summary>The price of all pieces that the player tries on and doesn't own.</summary>
    public int totalPriceCoins => basket.Coins;

    /// <inheritdoc cref="totalPriceCoins"/>
    public int totalPriceGems => basket.Gems;
    public override string Host => "sheep_portrait";
    public override bool ShowsMoney => true;
    protected override bool HidesHud => true;
    protected override bool StopsTime => true;
    protected override bool CoversScreens => true;
    public override Widget FirstForKeys => FirstItem ?? contentScreen;

    /// <summary>The first piece of the open tab, for lessons that point at it.</summary>
    public Pressable? FirstItem => shelf.Cards.FirstOrDefault();

    /// <summary>Whether the button would buy a piece of this kind.</summary>
    public bool Sells(Category category) => buttonBuy.IsEnabled && basket.Has(category);

    static PlayerEquipmentManager Wardrobe => PlayerEquipmentManager.Instance;

    protected override Widget Build()
    {
        var worn = new Grid(columns: slots.Length, gap: 6);
        for (var i = 0; i < slots.Length; i++)
        {
            var category = (Category)i;
            slots[i] = new Slot(EquipmentIcons.EmptySlot(category), () => ButtonRemove(category));
            worn.Add(slots[i]);
        }
        shelf = new Shelf(Goods, TrySelectEquipment, EquipmentIcons.TabsUntil(Category.Shoes))
        {
            IsChosen = piece => piece.IsOpen && outfit.Pieces.Contains(piece),
            Buy = () => buttonBuy,
        };
        shelf.KeysMoved += PreviewFocused;
        shelf.Tabs.Changed += _ => TryOn(null);
        return new Panel(
            "Clothes",
            Tone.Violet,
            close: ButtonClose,
            width: Showcase.PanelWidth,
            widest: Showcase.WidestPanel
        )
        {
            new Showcase(
                new Theatre(hero, "sheep", "clothes_goods/stand-mage").In(out theatre),
                new Column(gap: 8, along: Align.Center)
                {
                    worn,
                    new Well(gap: 5)
                    {
                        new Label("Total", Lettering.Note),
                        new Image("icons/coin"),
                        new Label(style: Lettering.Bold).In(out textTotalCoins),
                        new Image("icons/gem"),
                        new Label(style: Lettering.Bold).In(out textTotalGems),
                    }
                        .High(26)
                        .Read(),
                    new Row(gap: 6)
                    {
                        new Button("Clear", ButtonClear, Tone.Plum).Growing(),
                        new Button("Hero", ButtonAvatar, Tone.Plum).Growing(),
                    },
                },
                shelf,
                new Widget
                {
                    new MainButton("Buy", Ask, Tone.Gold).Fill().In(out buttonBuy),
                    new Well { new Label("CartHint", Lettering.Text).Growing().In(out hintWords) }
                        .Fill()
                        .In(out hint),
                }.High(FootHeight)
            ),
        };
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        PlayerAvatarManager.Instance.Changed += UpdateAvatarAnimator;
    }

    /// <summary>Pieces that can't be bought are shown only to players who own them.</summary>
    static IEnumerable<PlayerEquipment> Goods(int tab) =>
        ShopOrder.Of(Wardrobe.equipmentLists[tab]).Where(piece => !piece.cantBuy || Wardrobe.IsEquipmentOwned(piece));

    public override void Show(float delay)
    {
        if (canPlayMenuMusic)
            StoreVisit.PlayMusic("town_store_clothes_intro", "town_store_clothes_loop");
        canPlayMenuMusic = false;
        isChanging = false;
        outfit.Keep();
        UpdateAvatarAnimator();
        for (var i = 0; i < Categories; i++)
            Wear((Category)i, Wardrobe.Worn((Category)i));
        UpdatePrice();
        shelf.Open(0);
        base.Show(delay);
    }

    protected override void EndHide()
    {
        GameManager.Instance.player.ResetAnimators();
        LogEvent("open_screen_clothes", ("from_inventory", StoreVisit.FromInventory));
    }

    public void UpdateAvatarAnimator() => hero.SetAvatar(PlayerAvatarManager.Instance.currentAvatar);

    // ---- Trying clothes on

    void TrySelectEquipment(ButtonPlayerEquipmentShop card)
    {
        var piece = card.playerEquipment;
        if (isChanging)
            return;
        if (card.Current == Card.State.Locked)
        {
            TryOn(piece);
            return;
        }
        TryOn(null);
        var isWorn = outfit.Pieces.Contains(piece);
        if (!isWorn)
            Game.Mixer.Play("ui_button_clothesStore_selected");
        StartRoutine(Change(piece.category, isWorn ? null : piece));
    }

    /// <summary>
    /// Lets the preview wear the piece in the golden frame until the frame moves on, unless it moves to the button that
    /// buys.
    /// </summary>
    void PreviewFocused(Widget? at, ButtonPlayerEquipmentShop? card)
    {
        if (Screens.currentScreen == this && at != buttonBuy && !IsGlancedAt(at))
            TryOn(card?.playerEquipment);
    }

    /// <summary>Whether the frame returns to the same piece, for example after a question.</summary>
    bool IsGlancedAt(Widget? card) =>
        outfit.Glanced is { } glanced && (card as ButtonPlayerEquipmentShop)?.playerEquipment == glanced;

    /// <summary>Shows a piece on the preview for a glance. Null takes it off again.</summary>
    void TryOn(PlayerEquipment? piece)
    {
        if (!outfit.TryGlance(piece))
            return;
        buttonBuy.MarkNew();
        theatre.Swish();
        CallInRealTime(ShowOutfit, Theatre.ChangeSeconds);
        UpdatePrice();
    }

    void ShowOutfit()
    {
        foreach (var (category, piece) in outfit.Pieces.Index())
            hero.Wear((Category)category, piece);
    }

    /// <summary>Changes a piece of clothing behind the falling curtain.</summary>
    IEnumerator<Wait> Change(Category category, PlayerEquipment? piece)
    {
        isChanging = true;
        theatre.Swish();
        yield return Wait.RealSeconds(Theatre.ChangeSeconds);
        Wear(category, piece);
        UpdatePrice();
        if (piece is null && !basket.IsEmpty)
            Game.Mixer.Play("ui_button_clothesStore_priceChangeSound");
        isChanging = false;
    }

    void Wear(Category category, PlayerEquipment? piece)
    {
        outfit[category] = piece;
        buttonBuy.MarkNew();
        hero.Wear(category, piece);
    }

    /// <summary>Takes off what is in a slot. An empty slot opens its tab instead.</summary>
    void ButtonRemove(Category category)
    {
        var isOnlySeen = outfit.Glanced?.category == category;
        TryOn(null);
        if (isOnlySeen)
            return;
        if (outfit[category] is null)
            shelf.Open((int)category);
        else if (!isChanging)
        {
            Game.Mixer.Play("ui_button_clothes_remove");
            StartRoutine(Change(category, null));
        }
    }

    public void ButtonClear()
    {
        if (isChanging)
            return;
        TryOn(null);
        for (var i = 0; i < Categories; i++)
            Wear((Category)i, null);
        UpdatePrice();
    }

    // ---- Buying

    void UpdatePrice()
    {
        basket.Fill(outfit.Pieces);
        textTotalCoins.Number = basket.Coins;
        textTotalGems.Number = basket.Gems;
        // The preview wears a locked piece only until the player goes on.
        var locked = outfit.Pieces.FirstOrDefault(static piece => piece is { IsOpen: false });
        buttonBuy.IsEnabled = !basket.IsEmpty && locked is null;
        buttonBuy.IsActiveItself = buttonBuy.IsEnabled;
        hint.IsActiveItself = !buttonBuy.IsEnabled;
        if (locked is null)
            hintWords.Say("CartHint");
        else
            hintWords.Text = locked.LockHint;
        for (var i = 0; i < slots.Length; i++)
        {
            var piece = outfit.Pieces[i];
            slots[i].Show(piece?.iconSprite ?? EquipmentIcons.EmptySlot((Category)i), piece?.listColorSwap ?? []);
            slots[i].IsChosen = piece is not null;
        }
        shelf.Renew();
    }

    void Ask()
    {
        if (IsRecommended)
            ButtonBuy();
        else
            LargePurchase.Confirm(basket.Coins, basket.Gems, ButtonBuy);
    }

    /// <summary>In the first lesson the sheep has named a pair of shoes and its price, so nobody asks again.</summary>
    bool IsRecommended =>
        TutorialManager.Instance.activeTutorial != TutorialManager.TutorialName.None
        && outfit.Pieces.Contains(shelf.Cards.First().playerEquipment);

    /// <summary>Buys everything, and dresses the hero exactly as the preview shows him.</summary>
    public void ButtonBuy()
    {
        if (isChanging || !basket.TryBuy(SpendCurrencyCategory.Clothes, Dress))
            return;
        outfit.Keep();
        GameManager.Instance.player.ResetAnimators();
        UpdatePrice();
    }

    void Dress()
    {
        foreach (var (category, piece) in outfit.Pieces.Index())
            if (piece is null)
                Wardrobe.DesequipEquipment((Category)category);
            else
                Wardrobe.EquipEquipment(piece);
    }

    public void ButtonAvatar()
    {
        if (!Screens.Animating)
            Screens.Open<ScreenBuyAvatar>();
    }
}
