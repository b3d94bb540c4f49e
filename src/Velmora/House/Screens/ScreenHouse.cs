using Velmora.Arranging;
using Velmora.Menus;
using Velmora.UI;

namespace Velmora.House;

/// <summary>
/// What the player can do at home: furnish the room, visit others, add a room. While he furnishes, his lists lie beside
/// the room in a wide window, and below it in a tall one.
/// </summary>
public sealed class ScreenHouse : Screen<ScreenHouse>
{
    /// <summary>Height of the buttons, with some room above them.</summary>
    public const float KeysHeight = 90;

    readonly EdgeTools tools = new EdgeTools().Fill();
    readonly PriceTags prices = new();
    Decorating? work;

    /// <summary>The tools for the player's work, or for his last one.</summary>
    FurnishingTools? furnishing;

    /// <summary>The list of furniture that the player has opened last.</summary>
    int lastTab;

    Routine? presentation;
    List<NumberedKey> keys = [];

    /// <summary>The part of the screen that the tools leave free.</summary>
    public Widget Window { get; } = new Widget("Window").Fill();

    /// <summary>The bin in the corner of the free part.</summary>
    public Bin Bin { get; } = new Bin().At(Anchor.BottomRight, -10, 10);

    /// <summary>
    /// Direction keys steer the hero. While the player furnishes, they move the frame over the room instead.
    /// </summary>
    public override bool LetsPlayerWalk => true;

    /// <summary>Until the player furnishes, keys also reach the HUD at the window's edges.</summary>
    public override Widget KeysReach => work is null ? Game.Canvas : base.KeysReach;

    /// <summary>What most players come for: the lists, or the button that opens them.</summary>
    public override Widget? FirstForKeys => work is null ? contentScreen.Find<HouseKey>() : furnishing?.Lists;

    /// <summary>
    /// While the player furnishes, Tab leads from the room to the lists, to the button that ends the work, and back.
    /// </summary>
    public override Widget? LastOnTab => work is null ? null : furnishing?.EndButton;

    static HouseEditorManager Editor => HouseEditorManager.Instance;
    static PlayerHouse? House => (LocationManager.Instance.currentLocation as PlayerHouseRoom)?.House;

    /// <summary>The player's work on the room in which he is, or null.</summary>
    public Decorating? Work => work;

    /// <summary>Whether the player walks about in a room that isn't finished yet.</summary>
    public bool testingHouse => work is { testingHouse: true };

    /// <summary>Whether something in the room isn't paid for.</summary>
    public bool CartHaveItems => work?.Cart.CartHaveItems() == true;

    /// <summary>
    /// The button whose number key was pressed. Such keys count only when all buttons are in place: a player who
    /// presses the first one twice has only begun to furnish. They are also ignored while he holds a piece, which would
    /// be lost.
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

    /// <summary>
    /// Ends what the player does here. While he only walks about, this opens the options, as it does everywhere.
    /// </summary>
    public override void Back()
    {
        if (testingHouse)
            BackToEditMode();
        else if (work is null)
            ScreenIngame.Instance.ButtonOptions();
        else if (!work.Hands.PutAway())
            work.Cancel();
    }

    public override void Confirm() { }

    // ---- Layout

    /// <summary>
    /// Lays everything out anew around the room, after the window has changed or the player begins something else.
    /// </summary>
    void Arrange() => Arrange(isOther: false);

    /// <param name="isOther">Whether the player begins something else.</param>
    void Arrange(bool isOther)
    {
        presentation?.Stop();
        if (!IsShown)
            return;
        // Direction keys steer the hero again, or move the frame over the room.
        if (isOther)
            Game.Canvas.Focus.Hide();
        contentScreen.Add(Window);
        Window.SiblingIndex = 0;
        tools.Show(
            House is { Owner: not null } visited ? HouseMenu.OfVisitor(visited).Fill()
                : work is null ? HouseMenu.OfOwner(ButtonEdit, ButtonUpdagreHouse, ButtonOptions).Fill()
                : ToolsFor(work),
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

    Widget ToolsFor(Decorating work)
    {
        furnishing = new FurnishingTools(work, Window, lastTab, ToggleMovePlayer, ButtonOptions);
        if (furnishing.Lists is { } lists)
            lists.Changed += () => lastTab = lists.currentTabIndex;
        return furnishing.View;
    }

    IEnumerator<Wait> Present(Widget buttons)
    {
        SaveManager.Instance.AlreadyVisitedHouse = true;
        var large = new Presentation(buttons);
        tools.Present.Add(large.Fill());
        // A press on the place to which a button flies counts for that button.
        buttons.SiblingIndex = int.MaxValue;
        yield return Wait.Until(large.Run());
        large.Destroy();
    }

    void ShowCart()
    {
        var shown = testingHouse ? null : work;
        prices.Show(shown);
        if (shown is not null)
            furnishing?.Refresh();
    }

    // ---- Furnishing

    public void ButtonEdit()
    {
        if (work is not null || LocationManager.Instance.IsOnTheWay || House is not { Owner: null } house)
            return;
        work = new Decorating(house, Window, Bin, () => Screens.currentScreen == this);
        work.Finished += EndWork;
        Arrange(isOther: true);
    }

    void ToggleMovePlayer(bool isTesting)
    {
        work!.testingHouse = isTesting;
        Arrange(isOther: true);
    }

    /// <summary>Tells a player who wants to leave that his room isn't finished.</summary>
    internal void Remind() => ScreenPopup.Instance.ShowPopupOk("Message", "CantExitHouse", BackToEditMode);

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

    // ---- Other buttons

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
