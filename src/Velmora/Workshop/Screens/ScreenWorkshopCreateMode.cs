using Velmora.Arranging;
using Velmora.UI;

namespace Velmora.Workshop;

/// <summary>
/// The screen of the workbench. In a wide window the tools stand at both sides of the stage, in a tall one above and
/// below it. Before the work begins the player chooses the place; during a test there is only a button back.
/// </summary>
public sealed class ScreenWorkshopCreateMode : Screen<ScreenWorkshopCreateMode>
{
    readonly Widget around = new Widget("Around").Fill();
    readonly Widget cover = new Widget("Cover") { IsSolid = true }.Fill();
    Toolbox? tools;

    /// <summary>Keeps the player from building while he chooses the place.</summary>
    Hold? choosing;

    /// <summary>Keeps the player from building while the beaver explains something.</summary>
    Hold? listening;

    /// <summary>The area that the tools leave free.</summary>
    public Widget Window { get; } = new Widget("Window").Fill();

    /// <summary>The bin, in the corner of the free area.</summary>
    public Bin Bin { get; } = new Bin().At(Anchor.BottomRight, -10, 10);

    /// <summary>Whether the player is still choosing the place, so that he can't build yet.</summary>
    public bool IsChoosing => choosing is { IsHeld: true };

    /// <summary>Held while the beaver explains something. Nothing else works meanwhile.</summary>
    public Holds DeafHolds { get; } = new();

    /// <summary>The widgets that the beaver explains.</summary>
    public Widget transformStageSizePosition => tools!.Sizes;

    /// <inheritdoc cref="transformStageSizePosition"/>
    public Widget transformToolsPosition => tools!.Shelf;

    /// <inheritdoc cref="transformStageSizePosition"/>
    public Widget transformEditObjectPosition => tools!.Drawer;

    public override string Host => "beaver_portrait";

    /// <summary>The direction keys move the frame over the stage, until the player opens the tools.</summary>
    public override bool LetsPlayerWalk => !IsChoosing;

    /// <summary>During a test, keys reach the whole canvas, because the restart button is in the HUD.</summary>
    public override Widget KeysReach =>
        Test.IsRunning ? Game.Canvas
        : DeafHolds.AreFree ? base.KeysReach
        : cover;

    /// <summary>Keys begin on the selected piece's panel, otherwise on the shelf.</summary>
    public override Widget? FirstForKeys =>
        Test.IsRunning ? ScreenIngame.Instance.Top.buttonRestart
        : DeafHolds.AreFree && tools is not null ? tools.Drawer.Find<EditPanel>() ?? tools.Shelf
        : base.FirstForKeys;

    public override Widget? LastOnTab =>
        Test.IsRunning ? around.Find<SignButton>("StopTest")
        : DeafHolds.AreFree ? tools?.Test
        : null;

    /// <summary>The key for the test doesn't work while the player is moving a piece, which would be lost.</summary>
    public override Pressable? PressedBy(InputState input) =>
        !Test.IsRunning && DeafHolds.AreFree && Manager.Hands.Carried is null && tools?.Test.IsStruck(input) == true
            ? tools.Test
            : null;

    static WorkshopManager Manager => WorkshopManager.Instance;
    static Workbench Bench => Manager.Bench;
    static SaveManager Save => SaveManager.Instance;
    static StageTest Test => Manager.Test;

    protected override Widget Build() => new Widget("Workbench") { Window, around, cover }.Fill();

    protected override void OnCreated()
    {
        base.OnCreated();
        imageBlackMask.IsActiveItself = false;
        Window.Add(Bin);
        Game.Outside.Screen.Resized += FitTools;
        CallEvery(realSeconds: 1, () => tools?.Test.ShowKey(Game.Input.Device));
        cover.IsActiveItself = false;
        cover.Pressed += static _ => ScreenTutorialHighlight.Instance.Remind();
        DeafHolds.Changed += ShowCover;
    }

    protected override void OnDestroyed() => Game.Outside.Screen.Resized -= FitTools;

    /// <summary>Lays out the tools for the changed window. The choice of the place adapts by itself.</summary>
    void FitTools()
    {
        if (!IsChoosing)
            Arrange();
    }

    void ShowCover(bool isDeaf)
    {
        cover.IsActiveItself = isDeaf;
        if (isDeaf)
            listening = Manager.Hands.Holds.Take(Manager.Hands);
        else
            listening?.Dispose();
    }

    /// <summary>Connects the screen to a new workbench.</summary>
    internal void ConnectWorkbench()
    {
        Bench.SelectionChanged += ShowSelection;
        Bench.Added += (piece, thing) =>
        {
            var canBeTold =
                piece is { category: WorkshopObject.Category.Enemy, type: not WorkshopObject.Type.EnemyStatic };
            if (canBeTold && !Save.AlreadyDidWorkshopTutorial2)
                StartRoutine(WorkshopLesson.ShowCreature(thing));
        };
        Test.Changed += Arrange;
    }

    protected override IEnumerator<Wait> AnimateOpen()
    {
        yield break;
    }

    protected override IEnumerator<Wait> AnimateHide()
    {
        yield break;
    }

    /// <summary>Shows the screen on the workbench. From any other place, the hero goes there first.</summary>
    public override void Show(float delay)
    {
        var places = LocationManager.Instance;
        if (places.currentLocation is not EditedStage)
        {
            Screens.Forget(this);
            places.MoveToWorkshopCreateMode();
            return;
        }
        base.Show(delay);
        ChoosePlace();
    }

    internal void ChoosePlace()
    {
        if (!IsChoosing)
            choosing = Manager.Hands.Holds.Take(Manager.Hands);
        Arrange();
    }

    internal void BeginWork()
    {
        choosing?.Dispose();
        Arrange();
        if (!Save.AlreadyDidWorkshopTutorial1)
            StartRoutine(WorkshopLesson.ShowTools());
    }

    /// <summary>Closes what is open, and only then leaves the workbench.</summary>
    public override void Back()
    {
        if (Test.IsRunning)
            ButtonStopTest();
        else if (IsChoosing)
            around.Find<PlaceChooser>()!.GoBack.Invoke();
        else if (Manager.Hands.PutAway())
            return;
        else if (Bench.Selected is not null)
            Bench.EndEdit();
        else if (Bench.IsPainting)
            Bench.Brush = null;
        else if (DeafHolds.AreFree)
            ButtonExit();
    }

    /// <summary>While the player is building, the Enter key acts on the cell inside the frame.</summary>
    public override void Confirm()
    {
        if (IsChoosing)
            base.Confirm();
    }

    // ---- The tools

    /// <summary>Lays out everything around the stage anew, for a changed window or another task.</summary>
    void Arrange()
    {
        if (!IsShown)
            return;
        contentScreen.Add(Window.Fill());
        around.DestroyChildren();
        tools = null;
        if (IsChoosing)
            around.Add(new PlaceChooser(Window, ButtonConfirmPlace, Arrange, Manager.ReturnToLists).Fill());
        else if (Test.IsRunning)
            around.Add(new TestSign(ButtonStopTest).At(Anchor.Bottom, 0, 8));
        else
        {
            tools = Game.Outside.Screen.IsLandscape
                ? new ToolsBeside(Window, ButtonExit, ButtonSaveStage, Test.TestStage)
                : new ToolsAround(Window, ButtonExit, ButtonSaveStage, Test.TestStage);
            around.Add(tools.Fill());
        }
        ShowSelection();
        // The pressed button is gone, and keys belong to the stage again.
        if (LetsPlayerWalk)
            Game.Canvas.Focus.Hide();
    }

    /// <summary>Moves the selected piece into view, beside its panel.</summary>
    void ShowSelection()
    {
        tools?.ShowPanel();
        if (tools is null)
            Manager.Lookout.Fit();
        else if (Bench.Selected is { } selected)
            Manager.Lookout.Show(Manager.Frame.Cell = selected.Thing.Cell);
        else
            Manager.Lookout.Settle();
    }

    // ---- Buttons

    void ButtonConfirmPlace()
    {
        Manager.AddPlayer();
        BeginWork();
    }

    void ButtonSaveStage()
    {
        Bench.EndEdit();
        Screens.Open<ScreenSaveStage>();
    }

    public void ButtonStopTest()
    {
        if (Test.Rests.AreFree)
            Test.StopTest();
    }

    void ButtonExit()
    {
        Bench.EndEdit();
        ScreenPopup.Instance.ShowPopupYesNo("Message", "ConfirmExitWorkshop", Manager.ConfirmExit);
    }
}
