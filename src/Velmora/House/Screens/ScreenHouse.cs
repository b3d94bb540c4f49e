using Velmora.Arranging;
using Velmora.Menus;
using Velmora.Online;
using Velmora.Services;
using Velmora.UI;

namespace Velmora.House;

/// <summary>
/// What he can do at home: furnish the room, visit others, add a room. While he furnishes, his lists lie beside the room in a
/// wide window, and below it in a tall one.
/// </summary>
public sealed class ScreenHouse : Screen<ScreenHouse>
{
    const float SideWidth = 174;
    const float Gap = 6;

    /// <summary>With some air above them.</summary>
    public const float KeysHeight = 90;

    readonly EdgeTools tools = new EdgeTools().Fill();
    readonly PriceTags prices = new();
    Decorating? work;
    Routine? presentation;
    int lastTab;
    List<NumberedKey> keys = [];

    // While he furnishes: the list of goods beside the room, their sum below it.
    DecorationLists lists = null!;
    CartTotal total = null!;
    CartList cart = null!;
    Widget buttonBuy = null!;
    Widget buttonSave = null!;

    /// <summary>What the tools leave free.</summary>
    public Widget Window { get; } = new Widget("Window").Fill();

    /// <summary>In its corner.</summary>
    public Bin Bin { get; } = new Bin().At(Anchor.BottomRight, -10, 10);

    /// <summary>Direction keys are his until he furnishes; then they lead the frame over the room.</summary>
    public override bool LetsPlayerWalk => true;

    /// <summary>Until he furnishes, also what lies at the window's edges everywhere.</summary>
    public override Widget KeysReach => work is null ? Game.Canvas : base.KeysReach;

    /// <summary>What most come for: the lists, and before that the key to them.</summary>
    public override Widget? FirstForKeys =>
        work is null ? contentScreen.Find<HouseKey>()
        : testingHouse ? null
        : lists;

    /// <summary>While he furnishes: from the room to the lists, to what ends it, and back.</summary>
    public override Widget? LastOnTab =>
        work is null || testingHouse ? null
        : CartHaveItems ? buttonBuy
        : buttonSave;

    static HouseEditorManager Editor => HouseEditorManager.Instance;
    static PlayerHouse? House => (LocationManager.Instance.currentLocation as PlayerHouseRoom)?.House;
    bool IsWide => Game.Outside.Screen.IsLandscape;

    /// <summary>What he does to the room in which he is.</summary>
    public Decorating? Work => work;

    /// <summary>He walks about in what isn't finished yet.</summary>
    public bool testingHouse => work is { testingHouse: true };

    /// <summary>Something in the room isn't paid.</summary>
    public bool CartHaveItems => work?.Cart.CartHaveItems() == true;

    /// <summary>
    /// A key with a number, once all have come: whoever strikes the first one twice has only begun to furnish. What hangs in his
    /// hand would be gone.
    /// </summary>
    public override Pressable? PressedBy(InputState input)
    {
        if (presentation is not { IsRunning: true } && !tools.AreSliding && work?.Hands.Carried is null)
            foreach (var key in keys)
                if (key.IsStruck(input))
                    return key;
        return null;
    }

    void ShowKeys()
    {
        foreach (var key in keys)
            key.ShowKey(Game.Input.Device);
    }

    protected override Widget Build() => new Widget("House") { Window, prices.Fill(), tools }.Fill();

    protected override void OnCreated()
    {
        base.OnCreated();
        imageBlackMask.IsActiveItself = false;
        Window.Add(Bin);
        Game.Outside.Screen.Resized += Arrange;
        Editor.Changed += ShowCart;
        CallEvery(realSeconds: 1, ShowKeys);
    }

    protected override void OnDestroyed() => Game.Outside.Screen.Resized -= Arrange;

    protected override IEnumerator<Wait> AnimateOpen()
    {
        yield break;
    }

    protected override IEnumerator<Wait> AnimateHide()
    {
        yield break;
    }

    public override void Show(float delay)
    {
        base.Show(delay);
        Arrange();
    }

    public override void Hide()
    {
        presentation?.Stop();
        work?.Dispose();
        work = null;
        base.Hide();
    }

    /// <summary>The panel's way out. As long as he only walks about, it opens the options, as it does everywhere.</summary>
    public override void Back()
    {
        if (testingHouse)
            BackToEditMode();
        else if (work is null)
            ScreenIngame.Instance.ButtonOptions();
        else if (!work.Hands.PutAway())
            ButtonCancel();
    }

    public override void Confirm() { }

    // ---- What lies there

    /// <summary>For another window, or another thing to do, all of it is laid out anew around the room.</summary>
    void Arrange() => Arrange(isOther: false);

    /// <param name="isOther">He does something else now.</param>
    void Arrange(bool isOther)
    {
        presentation?.Stop();
        if (!IsShown)
            return;
        // Direction keys lead him again, or the frame in his room.
        if (isOther)
            Game.Canvas.Focus.Hide();
        contentScreen.Add(Window);
        Window.SiblingIndex = 0;
        tools.Show(
            House?.Owner is { } owner ? VisitButtons(owner).Fill()
                : work is null ? MainButtons().Fill()
                : testingHouse ? WhileTesting()
                : IsWide ? BesideRoom(work).Fill()
                : AroundRoom(work).Fill(),
            slides: isOther
        );
        keys = [.. tools.Present.FindAll<NumberedKey>()];
        ShowKeys();
        ShowCart();
        if (work is { testingHouse: false })
            work.Lookout.Settle();
        if (work is null && House is { Owner: null } && !SaveManager.Instance.AlreadyVisitedHouse)
            presentation = StartRoutine(Present((Widget)tools.Present.Children[0]));
    }

    Widget MainButtons()
    {
        HouseKey[] keys =
        [
            new("house_icons/decorate", "Decorate", ButtonEdit, Tone.Gold) { IsForGood = false },
            new("house_icons/visit", "Visit", Screens.Open<ScreenVisitHouses>) { Turn = 1 },
            new("house_icons/enlarge", "Enlarge", ButtonUpdagreHouse) { Turn = 2 },
        ];
        var tray = new Tray();
        foreach (var key in keys)
            tray.Add(key.Growing());
        var share = new SignButton("share", Sharer.Instance.ShareHouse, Tone.Sky);
        if (IsWide)
            tray.Add(share.Sized(44, keys[0].Height));
        tray.Add(new Button(null, ButtonOptions, Tone.Plum, "icons/gear").Sized(44, keys[0].Height));
        return new Widget { IsWide ? null : share.At(Anchor.BottomLeft, 8, KeysHeight), AtFoot(tray) };
    }

    EdgePanel AtFoot(Tray tray)
    {
        var panel = new EdgePanel(tray, -Vector2.UnitY);
        return IsWide ? panel.At(Anchor.BottomRight, -6, 6) : panel.FillBottom((6, 6));
    }

    IEnumerator<Wait> Present(Widget buttons)
    {
        SaveManager.Instance.AlreadyVisitedHouse = true;
        var large = new Presentation(buttons);
        tools.Present.Add(large.Fill());
        // Who presses where one of them flies to presses the one that comes there.
        buttons.SiblingIndex = int.MaxValue;
        yield return Wait.Until(large.Run());
        large.Destroy();
    }

    /// <summary>Who lives there, and the ways from there.</summary>
    Widget VisitButtons(FriendHouseInfo owner)
    {
        var name = new PlayerLabel(Lettering.Plate);
        name.Show(owner.playerId, owner.username);
        var tray = new Tray
        {
            new HouseKey("icons/town_door", "Home", LocationManager.Instance.ExitFriendHouse).Growing(),
            House!.IsOnTour
                ? new HouseKey("house_icons/visit", "NextHouse", HouseVisits.Instance.ButtonNextFriendHouse, Tone.Sky)
                {
                    Turn = 1,
                }.Growing()
                : null,
        };
        return new Widget
        {
            new Plate(gap: 10, padding: (12, 6))
            {
                name,
                new Label(style: Lettering.Clock) { Text = owner.PlayerIdBase36 },
            }.At(Anchor.Top, 0, -46),
            AtFoot(tray),
        };
    }

    Row BesideRoom(Decorating work) =>
        new(across: Align.Fill)
        {
            Side(-Vector2.UnitX, Lists(work).Growing()),
            new Widget
            {
                Window,
                new Button(null, ButtonOptions, Tone.Plum, "icons/gear").Sized(40, 44).At(Anchor.BottomLeft, 8, 8),
            }.Growing(),
            Side(Vector2.UnitX, Money(), Toggle(), new CartList().In(out cart).Growing(), Ends()),
        };

    Column AroundRoom(Decorating work) =>
        new(Gap)
        {
            AboveRoom(),
            new Widget { Window }.Growing(),
            new EdgePanel(
                new Column(Gap)
                {
                    new Column(padding: (6, 0)) { Lists(work) },
                    new Tray
                    {
                        new Button(null, ButtonOptions, Tone.Plum, "icons/gear").Sized(40, 44),
                        new CartTotal().In(out total),
                        Ends().Growing(),
                    },
                },
                -Vector2.UnitY
            ),
        };

    /// <summary>Where they were, so that he can go back and forth.</summary>
    Widget WhileTesting() =>
        IsWide
            ? new Column(Gap, padding: 8) { Money(), Toggle() }
                .Wide(SideWidth)
                .At(Anchor.TopRight)
            : AboveRoom().FillTop();

    Row AboveRoom() => new(gap: Gap, padding: new Insets(6, 6, 6, 0)) { Toggle().Growing(), Money() };

    DecorationLists Lists(Decorating work)
    {
        lists = new DecorationLists(work, IsWide, lastTab);
        lists.Changed += () => lastTab = lists.currentTabIndex;
        return lists;
    }

    static EdgePanel Side(Vector2 way, params ReadOnlySpan<Widget> tools)
    {
        var column = new Column(Gap, padding: 8);
        foreach (var tool in tools)
            column.Add(tool);
        return new EdgePanel(new Image("controls/side") { column.Fill() }, way).Wide(SideWidth);
    }

    static Row Money()
    {
        var (coins, gems) = (
            new Counter("icons/coin", Behind(PartKey.Part.Coins), width: 84),
            new Counter("icons/gem", Behind(PartKey.Part.Gems), width: 68)
        );
        coins.Label.Follow(SharedCounters.Instance.Coins);
        gems.Label.Follow(SharedCounters.Instance.Gems);
        return new Row(gap: Gap) { coins, gems };

        static Action Behind(PartKey.Part part) =>
            () =>
            {
                if (!Screens.Animating)
                    PartKey.Of(part).Press();
            };
    }

    /// <summary>A press on its name will do.</summary>
    Plate Toggle()
    {
        var toggle = new Switch(testingHouse, ToggleMovePlayer);
        var plate = new Plate(gap: 8, padding: (8, 6))
        {
            toggle,
            new Label(testingHouse ? "StopTestHouse" : "StartTestHouse", Lettering.Plate),
        };
        plate.Clicked += toggle.Click;
        return plate;
    }

    Row Ends() =>
        new(gap: Gap)
        {
            new NumberedKey("BuyAll", ButtonBuyAll, Tone.Gold).Growing().In(out buttonBuy),
            new NumberedKey("Save", ButtonSave).Growing().In(out buttonSave),
            new SignButton("close", ButtonCancel, Tone.Berry).Sized(44, 44).Named("Close"),
        };

    void ShowCart()
    {
        if (testingHouse || work is not { } furnishing)
        {
            prices.Show(null);
            return;
        }
        prices.Show(furnishing);
        lists.RefreshInfo();
        if (IsWide)
            cart.Show(furnishing);
        else
            total.Show(furnishing.Cart);
        buttonBuy.IsActiveItself = CartHaveItems;
        buttonSave.IsActiveItself = !CartHaveItems;
    }

    // ---- Furnishing

    public void ButtonEdit()
    {
        if (work is not null || LocationManager.Instance.IsOnTheWay || House is not { Owner: null } house)
            return;
        work = new Decorating(house, Window, Bin, () => Screens.currentScreen == this);
        Arrange(isOther: true);
    }

    void ToggleMovePlayer(bool isTesting)
    {
        work!.testingHouse = isTesting;
        Arrange(isOther: true);
    }

    /// <summary>He wants to go on before all is done.</summary>
    internal bool Remind()
    {
        ScreenPopup.Instance.ShowPopupOk("Message", "CantExitHouse", BackToEditMode);
        return true;
    }

    void BackToEditMode()
    {
        if (testingHouse)
            ToggleMovePlayer(false);
    }

    void EndWork()
    {
        work?.Dispose();
        work = null;
        Arrange(isOther: true);
    }

    void ButtonBuyAll()
    {
        work?.PutDown();
        if (work is null)
            return;
        var price = (Coins: work.Cart.totalPriceInCoins, Gems: work.Cart.totalPriceInGems);
        if (SaveManager.Instance.CanSpendCoinsAndGems(price.Coins, price.Gems))
            ScreenPopup.Instance.ShowPopupPrice("DialogConfirmPurchase", ConfirmBuyAll, price);
    }

    void ConfirmBuyAll()
    {
        if (work?.Cart.ConfirmBuytems() != true)
            return;
        EndWork();
        ScreenPopup.Instance.ShowPopupDone("PurchaseSuccessful");
    }

    void ButtonCancel()
    {
        work?.PutDown();
        if (work?.Cart.itemsInCart.Any() == true)
            ScreenPopup.Instance.ShowPopupWarning("Message", "DialogCancelPurchase", ConfirmCancel);
        else
            ConfirmCancel();
    }

    void ConfirmCancel()
    {
        work?.Cart.CancelBuyItems();
        EndWork();
    }

    void ButtonSave()
    {
        work?.PutDown();
        ConfirmCancel();
        ScreenPopup.Instance.ShowPopupDone("HouseSaveCompleted");
    }

    // ---- Its other keys

    static void ButtonUpdagreHouse()
    {
        if (Editor.currentHouseUpgraded == HousePlan.Rooms.Count - 1)
            ScreenPopup.Instance.ShowPopupOk("Message", "HouseUpgradeMax");
        else if (!Screens.Animating)
            Screens.Open<ScreenUpgradeHouse>();
    }

    void ButtonOptions()
    {
        if (!Screens.Animating)
            Screens.Open<ScreenOptions>();
    }
}
