using Velmora.Online;
using Velmora.UI;
using static Velmora.Journal.AnalyticsManager;

namespace Velmora.Shops;

/// <summary>
/// A shop whose goods come in collections. Each collection has a large page, with smaller neighbours beside it. Below
/// are the variants of the collection in the middle.
/// </summary>
public abstract class CollectionShop<TScreen, TGoods> : Screen<TScreen>
    where TScreen : CollectionShop<TScreen, TGoods>, new()
    where TGoods : class
{
    const float StageHeight = 158;
    const float CardWidth = 48;
    const float CardHeight = 60;

    /// <summary>How much smaller a page is beside the one in the middle.</summary>
    const float NeighbourShrinks = 0.2f;

    /// <summary>How much paler a page is beside the one in the middle.</summary>
    const float NeighbourFades = 0.4f;

    /// <summary>The share of a page that must be in sight before it appears. Nobody would recognise less.</summary>
    const float AppearsFrom = 1 / 3f;

    /// <summary>The share of a page in sight from which on the page is no longer pale.</summary>
    const float AppearsFully = 1 / 2f;

    readonly List<CollectionPage> pages = [];
    readonly List<Card> variants = [];
    protected TGoods previewed = null!;
    Widget contentSelect = null!;
    MainButton contentBuy = null!;
    BuyKey buyKey = null!;

    /// <summary>The page of a collection: its goods, the first one leading, and the figure that shows them.</summary>
    sealed record CollectionPage(
        Widget Root,
        Widget Figure,
        Image Mark,
        Widget PriceOfFirst,
        IReadOnlyList<TGoods> Goods
    );

    public Pages Carousel { get; private set; } = null!;

    public override bool ShowsMoney => true;
    protected override bool HidesHud => true;
    protected override bool StopsTime => true;
    protected override bool CoversScreens => true;
    public override Widget? FirstForKeys => variants.Find(static variant => variant.IsChosen);

    CollectionPage Page => pages[Carousel.CurrentPage];

    /// <summary>
    /// The goods for which the player pays: the shown ones and, if he needs it for them and lacks it, the first of
    /// their page.
    /// </summary>
    List<TGoods> ToBuy =>
        NeedsFirst && previewed != Page.Goods[0] && !IsOwned(Page.Goods[0]) ? [previewed, Page.Goods[0]] : [previewed];

    // ---- The goods

    /// <summary>All collections, in the order of their pages.</summary>
    protected abstract IEnumerable<IReadOnlyList<TGoods>> Collections { get; }

    /// <summary>
    /// Whether variants are useless without the first one of their page. A player who lacks the first one pays for
    /// both.
    /// </summary>
    protected abstract bool NeedsFirst { get; }

    /// <summary>The goods that the player uses now.</summary>
    protected abstract TGoods? Current { get; }

    /// <summary>The goods with which the shop opens.</summary>
    protected virtual TGoods? Wanted => Current;
    protected abstract Widget NewFigure();
    protected abstract void ShowFigure(Widget figure, TGoods goods, bool isAwake);
    protected abstract void ShowIcon(Image icon, TGoods goods);
    protected abstract bool IsOwned(TGoods goods);
    protected abstract (int Price, Prices.PriceCurrency Currency, string Name) Offer(TGoods goods);

    /// <summary>The category for the statistics.</summary>
    protected abstract SpendCurrencyCategory Category { get; }
    protected abstract void Own(TGoods goods);
    protected abstract void Use(TGoods goods);

    /// <summary>Creates what the shop shows instead of a price for goods that the player owns.</summary>
    protected virtual Widget NewOwnedMark() => new MainButton("Select", ButtonSelect);

    // ---- Layout

    protected virtual float PageWidth => 80;

    /// <summary>Where a tree stands behind the goods, seen from the middle; null if they would hide it.</summary>
    protected virtual float? TreeOnMeadow => null;

    /// <param name="more">A widget above the buttons.</param>
    protected Panel Build(string title, Widget? more = null)
    {
        Carousel = new Pages(PageWidth);
        Carousel.PageMoved += ShowDistance;
        foreach (var goods in Collections)
            pages.Add(AddPage(goods));
        Carousel.PageChanged += OnSelectionPageChange;
        buyKey = new BuyKey(Ask);
        var list = new LongList(new Grid(CardWidth, CardHeight, gap: 4, padding: (4, 8)));
        for (var i = 0; i < pages.Max(static page => page.Goods.Count); i++)
            list.Add(NewVariant(i));
        var panel = new Panel(
            title,
            Tone.Violet,
            close: ButtonClose,
            width: Showcase.PanelWidth,
            gap: 8,
            widest: Showcase.WidestPanel
        )
        {
            new Halves
            {
                new Column(gap: 8)
                {
                    new Widget
                    {
                        new Image("panels/tray").Fill(),
                        new Widget { new Meadow(edge: 70, zoom: 2, loneTree: TreeOnMeadow).Fill(), Carousel.Fill() }
                            .Fill(4)
                            .Clipping(),
                    }
                        .High(StageHeight)
                        .Growing(),
                    new Row(gap: 12, along: Align.Center)
                    {
                        new SignButton("left", Carousel.PreviousScreen, Tone.Sky),
                        new PageDots(Carousel),
                        new SignButton("right", Carousel.NextScreen, Tone.Sky),
                    },
                }.Growing(),
                new Column(gap: 8)
                {
                    list,
                    // Keys lead from the goods to the button that tries them out, and only then to the one that buys
                    // them.
                    new Column(gap: 8)
                    {
                        more,
                        new Widget
                        {
                            NewOwnedMark().Fill().In(out contentSelect),
                            buyKey.View.Fill().In(out contentBuy),
                        }.High(52),
                    }.In(out var deal),
                },
            }.Growing(),
        };
        deal.ChosenTab = more?.Find<Button>();
        return panel;
    }

    CollectionPage AddPage(IReadOnlyList<TGoods> goods)
    {
        var index = pages.Count;
        var figure = NewFigure();
        var mark = new Image("panels/done").At(Anchor.Bottom, 30, 92).Hidden();
        var (price, currency, _) = Offer(goods[0]);
        var priceOfFirst = new PriceTag(currency.Icon, $"{price}").At(Anchor.Top, 0, -6).Hidden();
        var root = new Widget { figure.At(Anchor.Bottom, 0, 18), mark, priceOfFirst };
        root.Clicked += () => Carousel.GoToScreen(index);
        ShowFigure(figure, goods[0], isAwake: false);
        Carousel.Add(root);
        return new CollectionPage(root, figure, mark, priceOfFirst, goods);
    }

    /// <summary>Goods are shown as soon as keys lead to them.</summary>
    protected override void OnCreated()
    {
        base.OnCreated();
        Game.Canvas.Focus.Moved += static widget => (widget as Variant)?.Click();
    }

    void ShowDistance(Widget page, float distance)
    {
        distance = Math.Min(1, distance * Carousel.Width / PageWidth);
        var scale = 1 - NeighbourShrinks * distance;
        var inSight = 0.5f + (Carousel.Width / 2 - PageWidth * distance) / (PageWidth * scale);
        page.LocalScale = new Vector2(scale);
        page.Alpha =
            (1 - NeighbourFades * distance) * Math.Clamp((inSight - AppearsFrom) / (AppearsFully - AppearsFrom), 0, 1);
    }

    public override void Show(float delay)
    {
        var first = Math.Max(0, pages.FindIndex(page => Wanted is { } wanted && page.Goods.Contains(wanted)));
        Carousel.JumpTo(first);
        OpenPage(Wanted is { } goods && Page.Goods.Contains(goods) ? goods : Page.Goods[0]);
        base.Show(delay);
    }

    protected override void EndHide()
    {
        GameManager.Instance.player.ResetAnimators();
        AccountManager.Instance.TrySaveGameOnServer();
    }

    // ---- Choosing

    void OnSelectionPageChange(int page)
    {
        if (IsShown)
            OpenPage(Page.Goods[0]);
    }

    /// <summary>Opens a page. All other pages show their first variant again and stand still.</summary>
    void OpenPage(TGoods chosen)
    {
        foreach (var page in pages)
        {
            if (page != Page)
                ShowFigure(page.Figure, page.Goods[0], isAwake: false);
            page.Mark.IsActiveItself = Current is { } used && page.Goods.Contains(used);
        }
        for (var i = 0; i < Page.Goods.Count; i++)
            ShowIcon(variants[i].Icon, Page.Goods[i]);
        // Unused cards keep their places, so that the panel has the same size on each page.
        for (var i = 0; i < variants.Count; i++)
        {
            variants[i].IsEnabled = i < Page.Goods.Count;
            variants[i].Alpha = variants[i].IsEnabled ? 1 : 0;
        }
        Preview(chosen);
    }

    Card NewVariant(int index)
    {
        variants.Add(
            new Variant(() => Preview(Page.Goods[index]), way => TurnPage(index, way))
            {
                Deed = () => (contentBuy.IsActiveItself ? contentBuy : contentSelect) as Pressable,
            }
        );
        return variants[index];
    }

    /// <summary>
    /// Turns to the next page when the player goes on by keys beyond the end of a row, and back the same way.
    /// </summary>
    /// <param name="way">1 to the right, −1 to the left, 0 for keys that lead up or down.</param>
    bool TurnPage(int variant, int way)
    {
        var endOfRow = way > 0 ? Page.Goods.Count - 1 : 0;
        if (way == 0 || variant != endOfRow)
            return false;
        var page = Carousel.CurrentPage + way;
        if (page < 0 || page >= pages.Count)
            return false;
        Carousel.GoToScreen(page);
        Game.Canvas.Focus.Show(variants[way > 0 ? 0 : Page.Goods.Count - 1]);
        return true;
    }

    sealed class Variant(Action choose, Func<int, bool> turnPage) : Card("icons/sign-user", choose)
    {
        protected override bool UseDirection(Vector2 way) => turnPage(Math.Sign(way.X));
    }

    public virtual void Preview(TGoods goods)
    {
        if (previewed != goods)
            contentBuy.MarkNew();
        previewed = goods;
        ShowFigure(Page.Figure, goods, isAwake: true);
        ShowVariants();
        UpdateButtons();
    }

    void ShowVariants()
    {
        for (var i = 0; i < Page.Goods.Count; i++)
        {
            var (price, currency, _) = Offer(Page.Goods[i]);
            variants[i].Price.Number = price;
            variants[i].Current = IsOwned(Page.Goods[i]) ? Card.State.Owned : currency.CardState;
            variants[i].IsChosen = Page.Goods[i] == previewed;
        }
        foreach (var page in pages)
            page.PriceOfFirst.IsActiveItself = NeedsFirst && !IsOwned(page.Goods[0]);
    }

    /// <summary>Shows what the goods cost. Goods that the player owns have no price.</summary>
    void UpdateButtons()
    {
        contentSelect.IsActiveItself = IsOwned(previewed);
        contentBuy.IsActiveItself = !contentSelect.IsActiveItself;
        if (contentBuy.IsActiveItself)
            buyKey.Show(PriceIn(Prices.PriceCurrency.Coin), PriceIn(Prices.PriceCurrency.Gem));
    }

    int PriceIn(Prices.PriceCurrency currency) =>
        ToBuy.Select(Offer).Where(offer => offer.Currency == currency).Sum(static offer => offer.Price);

    // ---- Buying

    void Ask() =>
        LargePurchase.Confirm(PriceIn(Prices.PriceCurrency.Coin), PriceIn(Prices.PriceCurrency.Gem), ButtonBuy);

    /// <summary>Buys the shown goods, and uses them at once.</summary>
    public void ButtonBuy()
    {
        var save = SaveManager.Instance;
        if (IsOwned(previewed))
            return;
        var bought = ToBuy;
        using (save.Together())
        {
            if (!save.Wallet.TrySpend(PriceIn(Prices.PriceCurrency.Coin), PriceIn(Prices.PriceCurrency.Gem)))
                return;
            bought.ForEach(Own);
            Use(previewed);
        }
        foreach (var goods in bought)
        {
            var (price, currency, name) = Offer(goods);
            LogSpendVirtualCurrency(Category, name, currency, price);
        }
        Game.Mixer.Play("ui_spendMoney");
        ScreenPopup.Instance.ShowPopupDone("PurchaseSuccessful");
        OpenPage(previewed);
    }

    public void ButtonSelect()
    {
        if (Screens.Animating)
            return;
        Use(previewed);
        Screens.Hide(this);
    }
}
