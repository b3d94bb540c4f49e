using Velmora.Arranging;

namespace Velmora.Workshop;

/// <summary>
/// The workbench. In a wide window the tools lie at both sides of the stage, in a tall one above and below it. Before the
/// first piece comes the choice of the place; during a test there is only the way back.
/// </summary>
public sealed class ScreenWorkshopCreateMode : Screen<ScreenWorkshopCreateMode>
{
    const float SideWidth = 174;
    const float Gap = 6;

    readonly Widget tools = new Widget("Tools").Fill();
    readonly Widget cover = new Widget("Cover") { IsSolid = true }.Fill();
    readonly Label width = new(style: Lettering.Bold);
    readonly Label height = new(style: Lettering.Bold);

    Widget drawer = null!;
    Widget sizes = null!;
    Widget shelf = null!;

    // Below the stage, in a tall window.
    Widget below = null!;
    Widget pieces = null!;
    Widget piecesChosen = null!;
    Widget brushes = null!;
    Widget brushesChosen = null!;
    bool showsGround;
    Hold? idle;
    Hold? deaf;

    /// <summary>What the tools leave free.</summary>
    public Widget Window { get; } = new Widget("Window").Fill();

    /// <summary>In its corner.</summary>
    public Bin Bin { get; } = new Bin().At(Anchor.BottomRight, -10, 10);

    /// <summary>He hasn't decided yet where to build, and his hands are idle.</summary>
    public bool IsChoosing => idle is not null;

    /// <summary>The beaver explains, and nobody else is heard.</summary>
    public Holds DeafHolds { get; } = new();

    /// <summary>What he speaks of.</summary>
    public Widget transformStageSizePosition => sizes;

    /// <inheritdoc cref="transformStageSizePosition"/>
    public Widget transformToolsPosition => shelf;

    /// <inheritdoc cref="transformStageSizePosition"/>
    public Widget transformEditObjectPosition => drawer;

    /// <summary>Directions lead the frame over the stage, until he asks for the tools.</summary>
    public override bool LetsPlayerWalk => !IsChoosing;

    public override Widget KeysReach => DeafHolds.AreFree ? base.KeysReach : cover;

    static WorkshopManager Manager => WorkshopManager.Instance;
    static Workbench Bench => Manager.Bench;
    static SaveManager Save => SaveManager.Instance;
    static StageTest Test => Manager.Test;
    bool IsWide => Game.Outside.Screen.IsLandscape;

    protected override Widget Build() => new Widget("Workbench") { Window, tools, cover }.Fill();

    protected override void OnCreated()
    {
        base.OnCreated();
        imageBlackMask.IsActiveItself = false;
        Window.Add(Bin);
        Game.Outside.Screen.Resized += Arrange;
        Manager.Changed += ShowSize;
        cover.IsActiveItself = false;
        DeafHolds.Changed += Listen;
    }

    void Listen(bool isDeaf)
    {
        cover.IsActiveItself = isDeaf;
        if (isDeaf)
            deaf = Manager.Hands.Holds.Take();
        else
            deaf?.Dispose();
    }

    /// <summary>A new workbench stands there.</summary>
    internal void Serve()
    {
        idle = null;
        Bench.SelectionChanged += Open;
        Bench.Added += (piece, thing) =>
        {
            if (piece.category == WorkshopObject.Category.Enemy && piece.HasPath && !Save.AlreadyDidWorkshopTutorial2)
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

    /// <summary>With it comes the workbench.</summary>
    public override void Show(float delay)
    {
        if (LocationManager.Instance.currentLocation is not EditedStage)
            LocationManager.Instance.EnterWorkbench();
        base.Show(delay);
        ChoosePlace();
    }

    internal void ChoosePlace()
    {
        idle ??= Manager.Hands.Holds.Take();
        showsGround = false;
        Arrange();
    }

    internal void BeginWork()
    {
        idle?.Dispose();
        idle = null;
        Arrange();
        if (!Save.AlreadyDidWorkshopTutorial1)
            StartRoutine(WorkshopLesson.ShowTools());
    }

    /// <summary>What is open closes first.</summary>
    public override void Back()
    {
        if (Test.IsRunning)
            ButtonStopTest();
        else if (Bench.Selected is not null)
            Bench.EndEdit();
        else if (Manager.Hands.Holds.AreFree && !Manager.Hands.AreBusy)
            ButtonExit();
    }

    /// <summary>Once he builds, Submit is the frame's touch.</summary>
    public override void Confirm()
    {
        if (IsChoosing)
            base.Confirm();
    }

    // ---- What lies there

    /// <summary>For another window, or another thing to do, all of it is laid out anew around the stage.</summary>
    void Arrange()
    {
        if (!IsShown)
            return;
        contentScreen.Add(Window);
        while (tools.Children.Count > 0)
            tools.Children[0].Destroy();
        if (IsChoosing)
            tools.Add(new PlaceChooser(ButtonConfirmPlace, Manager.ConfirmExit).Fill());
        else if (Test.IsRunning)
            tools.Add(new TestSign(ButtonStopTest).At(Anchor.Bottom, 0, 8));
        else
            tools.Add(IsWide ? BesideStage().Fill() : AroundStage().Fill());
        ShowSize();
        Open();
    }

    Row BesideStage() =>
        new(across: Align.Fill)
        {
            Side(new Palette(Manager.currentTheme, isBeside: true).Growing(), new BrushRow(Manager.currentTheme))
                .In(out shelf),
            new Widget { Window }.Growing(),
            Side(
                new Row(gap: Gap)
                {
                    new SignButton("back", ButtonExit).Sized(44, 44),
                    new Button(null, ButtonSaveStage, Tone.Plum, "workshop_icons/save").Growing(),
                },
                Sizes().In(out sizes),
                new Column(along: Align.End).Growing().In(out drawer),
                new MainButton("TestStage", Test.TestStage, icon: "icons/sign-play")
            ),
        };

    Column AroundStage()
    {
        var theme = Manager.currentTheme;
        return new()
        {
            new Tray { Sizes().Growing().In(out sizes) },
            new Widget { Window }.Growing(),
            new Column().In(out drawer),
            new Column
            {
                new Palette(theme, isBeside: false).In(out pieces),
                new BrushRow(theme).In(out brushes),
                new Tray
                {
                    new SignButton("back", ButtonExit).Sized(44, 44),
                    new Button(null, ButtonObjects, Tone.Plum, "workshop_icons/pieces")
                    {
                        Chosen().In(out piecesChosen),
                    },
                    new Button(null, ButtonTerrain, Tone.Plum, BrushRow.IconOf(theme))
                    {
                        Chosen().In(out brushesChosen),
                    },
                    new Button("TestStage", Test.TestStage, icon: "icons/sign-play").Growing(),
                    new Button(null, ButtonSaveStage, Tone.Plum, "workshop_icons/save"),
                },
            }
                .In(out below)
                .In(out shelf),
        };

        static Image Chosen() => new Image("panels/chosen").Fill(-10).Floating();
    }

    static Image Side(params ReadOnlySpan<Widget> tools)
    {
        var column = new Column(Gap, padding: 8);
        foreach (var tool in tools)
            column.Add(tool);
        return new Image("controls/side") { column.Fill() }.Wide(SideWidth);
    }

    Grid Sizes() =>
        new(columns: IsWide ? 1 : 2, gap: Gap)
        {
            new Stepper("workshop_icons/width", width, () => Manager.Resize(-1, 0), () => Manager.Resize(1, 0)),
            new Stepper("workshop_icons/height", height, () => Manager.Resize(0, -1), () => Manager.Resize(0, 1)),
        };

    void ShowSize() => (width.Number, height.Number) = (Manager.Size.x, Manager.Size.y);

    /// <summary>The selected piece has a panel of its own. Below the stage it takes the place of all else.</summary>
    void Open()
    {
        if (IsChoosing || Test.IsRunning)
        {
            Manager.Lookout.Fit();
            return;
        }
        while (drawer.Children.Count > 0)
            drawer.Children[0].Destroy();
        if (Bench.Selected is not null)
            drawer.Add(new EditPanel(IsWide));
        if (!IsWide)
        {
            below.IsActiveItself = Bench.Selected is null;
            pieces.IsActiveItself = piecesChosen.IsActiveItself = !showsGround;
            brushes.IsActiveItself = brushesChosen.IsActiveItself = showsGround;
        }
        if (Bench.Selected is { } selected)
            Manager.Lookout.Show(Manager.Frame.Cell = selected.Thing.Cell);
        else
            Manager.Lookout.Settle();
    }

    // ---- Its keys

    void ButtonObjects()
    {
        showsGround = false;
        Bench.Brush = null;
        Open();
    }

    void ButtonTerrain()
    {
        showsGround = true;
        Bench.Brush ??= WorkshopObject.Type.FloorDecorative;
        Open();
    }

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
        if (Test.IsFree)
            Test.StopTest();
    }

    void ButtonExit()
    {
        Bench.EndEdit();
        ScreenPopup.Instance.ShowPopupYesNo("Message", "ConfirmExitWorkshop", Manager.ConfirmExit);
    }
}
