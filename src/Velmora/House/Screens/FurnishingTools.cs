using Velmora.Arranging;
using Velmora.UI;

namespace Velmora.House;

/// <summary>
/// The tools with which the player furnishes a room: his lists and his purchases lie beside the room in a wide window,
/// and below it in a tall one. While he tries the room out, only his money and the switch that leads back are left.
/// </summary>
sealed class FurnishingTools
{
    const float SideWidth = 174;
    const float Gap = 6;

    readonly Decorating work;
    readonly Widget window;
    readonly Action<bool> tryOut;
    readonly Action openOptions;

    // The purchases: a list of them beside the room, or their sum below it.
    CartList? cart;
    CartTotal? total;

    Widget? buttonBuy;
    Widget? buttonSave;

    /// <param name="window">The part of the screen that the tools leave free.</param>
    /// <param name="tab">The list that is open first.</param>
    /// <param name="tryOut">Lets the hero walk through the room, or ends that.</param>
    public FurnishingTools(Decorating work, Widget window, int tab, Action<bool> tryOut, Action openOptions)
    {
        this.work = work;
        this.window = window;
        this.tryOut = tryOut;
        this.openOptions = openOptions;
        if (work.testingHouse)
        {
            View = WhileTesting();
            return;
        }
        Lists = new DecorationLists(work, IsWide, tab);
        View = IsWide ? BesideRoom(Lists).Fill() : AroundRoom(Lists).Fill();
    }

    static bool IsWide => Game.Current.Outside.Screen.IsLandscape;

    public Widget View { get; }

    /// <summary>The lists of furniture; null while the player tries the room out.</summary>
    public DecorationLists? Lists { get; }

    /// <summary>The button that ends the work; null while the player tries the room out.</summary>
    public Widget? EndButton => work.Cart.CartHaveItems() ? buttonBuy : buttonSave;

    /// <summary>Shows what the player owns, has chosen and would have to pay now.</summary>
    public void Refresh()
    {
        Lists?.RefreshInfo();
        cart?.Show(work);
        total?.Show(work.Cart);
        if (buttonBuy is null || buttonSave is null)
            return;
        buttonBuy.IsActiveItself = work.Cart.CartHaveItems();
        buttonSave.IsActiveItself = !work.Cart.CartHaveItems();
    }

    // ---- Layout

    Row BesideRoom(DecorationLists lists) =>
        new(across: Align.Fill)
        {
            EdgeColumn(-Vector2.UnitX, lists.Growing()),
            new Widget { window, OptionsKey().At(Anchor.BottomLeft, 8, 8) }.Growing(),
            EdgeColumn(Vector2.UnitX, MoneyCounters(), TestSwitch(), (cart = new CartList()).Growing(), EndButtons()),
        };

    Column AroundRoom(DecorationLists lists) =>
        new(Gap)
        {
            AboveRoom(),
            new Widget { window }.Growing(),
            new EdgePanel(
                new Column(Gap)
                {
                    new Column(padding: (6, 0)) { lists },
                    new Tray { OptionsKey(), (total = new CartTotal()), EndButtons().Growing() },
                },
                -Vector2.UnitY
            ),
        };

    /// <summary>These tools stay where they were, so that the player can switch back and forth.</summary>
    Widget WhileTesting() =>
        IsWide
            ? new Column(Gap, padding: 8) { MoneyCounters(), TestSwitch() }
                .Wide(SideWidth)
                .At(Anchor.TopRight)
            : AboveRoom().FillTop();

    Row AboveRoom() => new(gap: Gap, padding: new Insets(6, 6, 6, 0)) { TestSwitch().Growing(), MoneyCounters() };

    static EdgePanel EdgeColumn(Vector2 way, params ReadOnlySpan<Widget> tools)
    {
        var column = new Column(Gap, padding: 8);
        foreach (var tool in tools)
            column.Add(tool);
        return new EdgePanel(new Image("controls/side") { column.Fill() }, way).Wide(SideWidth);
    }

    // ---- Single tools

    Button OptionsKey() => new Button(null, openOptions, Tone.Plum, "icons/gear").Sized(40, 44);

    static Row MoneyCounters()
    {
        var coins = new Counter("icons/coin", OpenShopOf(PartKey.Part.Coins), width: 84);
        var gems = new Counter("icons/gem", OpenShopOf(PartKey.Part.Gems), width: 68);
        coins.Label.Follow(SharedCounters.Instance.Coins);
        gems.Label.Follow(SharedCounters.Instance.Gems);
        return new Row(gap: Gap) { coins, gems };

        static Action OpenShopOf(PartKey.Part part) =>
            () =>
            {
                if (!ScreenManager.Instance.Animating)
                    PartKey.Of(part).Press();
            };
    }

    /// <summary>The switch also turns when the player presses its name.</summary>
    Plate TestSwitch()
    {
        var toggle = new Switch(work.testingHouse, tryOut);
        var plate = new Plate(gap: 8, padding: (8, 6))
        {
            toggle,
            new Label(work.testingHouse ? "StopTestHouse" : "StartTestHouse", Lettering.Plate),
        };
        plate.Clicked += toggle.Click;
        return plate;
    }

    Row EndButtons()
    {
        buttonBuy = new NumberedKey("BuyAll", work.BuyAll, Tone.Gold).Growing();
        buttonSave = new NumberedKey("Save", work.Keep).Growing();
        var close = new SignButton("close", work.Cancel, Tone.Berry).Sized(44, 44).Named("Close");
        return new Row(gap: Gap) { buttonBuy, buttonSave, close };
    }
}
