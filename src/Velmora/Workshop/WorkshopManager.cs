using Velmora.Arranging;
using Velmora.Journal;
using Velmora.Online;
using Velmora.UI;
using Velmora.World.Maps;

namespace Velmora.Workshop;

/// <summary>
/// The stage that the player is building. It is stored with each change, can be tried out at any time, and can be
/// published once the player has won it.
/// </summary>
public sealed class WorkshopManager : Manager<WorkshopManager>
{
    const float SlideSeconds = 0.2f;
    const float SlidePauseSeconds = 0.1f;

    /// <summary>The distance in cells by which a stage slides out. No window shows more beside the stage.</summary>
    const float SlideCells = 14;

    /// <summary>The columns or rows that the walls on both sides take.</summary>
    const int Walls = 2;

    static readonly WorkshopCatalogue catalogue = WorkshopCatalogue.Written;

    /// <summary>The place of the first world. Before it in the catalogue stands the test room.</summary>
    static readonly WorkshopTheme firstPlace = catalogue.FirstWorld;

    Routine? slide;

    /// <summary>The text of the stage that the player has won last; null before the first victory.</summary>
    string? wonText;

    /// <summary>The map of the stage. A piece that is being moved still has its old cell here.</summary>
    public MapFile Map { get; private set; } = StageText.Begin(catalogue.Themes[0]);

    public EditedStage workshopStage { get; private set; } = null!;
    public Workbench Bench { get; private set; } = null!;
    public Hands Hands { get; private set; } = null!;
    public CellFrame Frame { get; private set; } = null!;
    public Lookout Lookout { get; private set; } = null!;
    public StageTest Test { get; private set; } = null!;

    /// <summary>Whether the player is building a stage, or trying it out.</summary>
    public bool isActive => Places.currentLocation is EditedStage or TestedStage;

    public WorkshopTheme currentTheme => catalogue.ThemeOf(Map);

    /// <summary>The columns and rows inside the walls.</summary>
    public Vector2Int Size => new(Map.Width - Walls, Map.Height - Walls);

    /// <summary>Raised when a piece, the ground or the size has changed.</summary>
    public event Action? Changed;

    /// <summary>Whether the player has won the stage exactly as it is now.</summary>
    public bool IsWon => wonText == StageText.Write(Map);

    static SaveManager Save => SaveManager.Instance;
    static LocationManager Places => LocationManager.Instance;
    static ScreenWorkshopCreateMode Screen => ScreenWorkshopCreateMode.Instance;

    /// <summary>
    /// Returns the world whose badge unlocks a place. The test room needs the second badge, because with one world
    /// there is nothing to mix.
    /// </summary>
    public static int BadgeOf(WorkshopTheme theme) => theme.IsTestRoom ? 1 : theme.WorldId;

    public static bool IsWorkshopWorldUnlocked(WorkshopTheme theme) => WorldBadge.IsWon(BadgeOf(theme));

    public static bool IsUnlocked(WorkshopObject piece) => WorldBadge.IsWon(piece.WorldId);

    /// <summary>Shows beside the pressed button which stage the player must reach.</summary>
    internal static void TellLock(Widget pressed, int badge)
    {
        var (stage, world) = WorldBadge.Wanted(badge);
        ScreenNotifications.Instance.ShowBalloonNotification("LockedByStage", pressed, stage, world);
    }

    protected override void OnCreated()
    {
        Places.Entered += OnEntered;
        Promises.Instance.Expect<SaveWorkshopStage, int>((stage, sent) => OnPublished(stage, sent.Answer));
    }

    // ---- Opening and closing the workbench

    /// <summary>Removes the workbench as soon as the game goes on elsewhere.</summary>
    void OnEntered(Location place)
    {
        if (isActive || workshopStage is not { Object.IsDestroyed: false })
            return;
        workshopStage.Object.Destroy();
        ScreenManager.Instance.Hide(Screen);
    }

    /// <summary>Creates the workbench with an empty stage.</summary>
    internal EditedStage LoadCreateMode(SceneObject places)
    {
        Map = StageText.Begin(firstPlace);
        workshopStage = places.AddChild("Workbench").Add(new EditedStage { map = Map });
        Bench = new Workbench(this, workshopStage);
        Test = new StageTest(this);
        var tools = workshopStage.Object.AddChild("Tools");
        Lookout = tools.Add(new Lookout(Bench, Screen.Window) { ComesNear = true });
        tools.Add(new HeroAside());
        Hands = tools.Add(new Hands(Bench, Lookout) { Bin = Screen.Bin });
        Frame = tools.Add(
            new CellFrame(Bench, Hands, Lookout) { HasKeys = () => ScreenManager.Instance.currentScreen == Screen }
        );
        Screen.ConnectWorkbench();
        return workshopStage;
    }

    /// <summary>Begins another stage, with the choice of its place.</summary>
    public void ResetCreateMode()
    {
        Test.StopTest();
        Map = StageText.Begin(firstPlace);
        ShowMap();
        Screen.ChoosePlace();
    }

    /// <summary>Leaves for the town. The stage stays as a draft.</summary>
    public void ConfirmExit()
    {
        Test.StopTest();
        Bench.EndEdit();
        Places.MoveToTown();
    }

    /// <summary>Leads back to the beaver's lists, where the player has asked for the workbench.</summary>
    public void ReturnToLists()
    {
        ConfirmExit();
        StartRoutine(OpenLists());

        static IEnumerator<Wait> OpenLists()
        {
            yield return Wait.Until(static () => !Places.IsOnTheWay);
            if (Places.currentLocation is { IsHome: true })
                ScreenManager.Instance.Open<ScreenWorkshop>();
        }
    }

    // ---- The stage

    /// <summary>Changes the stage. All changes go through this method.</summary>
    public void Change(MapFile next)
    {
        Map = next;
        workshopStage.Show(next);
        Save.WorkshopStageDraft = StageText.Write(next);
        Changed?.Invoke();
    }

    /// <summary>Shows another place: the stage slides out, and the new one comes in from the other side.</summary>
    public void ChangeTheme(WorkshopTheme theme)
    {
        var way = theme.world > currentTheme.world ? 1 : -1;
        Map = StageText.Begin(theme);
        slide?.Stop();
        slide = StartRoutine(Slide(way));
        Changed?.Invoke();
    }

    IEnumerator<Wait> Slide(int way)
    {
        using var still = Hands.Holds.Take();
        var stage = workshopStage.Object;
        stage.KillTweens();
        stage.MoveLocalTo(new Vector2(-SlideCells * way, 0), SlideSeconds).Ease(Ease.InQuad).InRealTime();
        yield return Wait.RealSeconds(SlideSeconds);
        stage.KillTweens();
        stage.LocalPosition = new Vector2(SlideCells * way, 0);
        ShowMap();
        yield return Wait.RealSeconds(SlidePauseSeconds);
        stage.MoveLocalTo(Vector2.Zero, SlideSeconds).Ease(Ease.OutQuad).InRealTime();
        yield return Wait.RealSeconds(SlideSeconds);
    }

    void ShowMap()
    {
        workshopStage.Show(Map);
        CameraController.Instance.CameraBackgroundColor = Worlds.Of(Map).Background;
    }

    /// <summary>Starts the work after the choice of the place. The hero stands on the first cell.</summary>
    public void AddPlayer()
    {
        var player = catalogue.Objects.First(piece => piece.category == WorkshopObject.Category.Player);
        Map = Map.Put(player.At(new(1, 1)));
        // The stage may still be sliding in.
        slide?.Stop();
        workshopStage.Object.KillTweens();
        workshopStage.Object.LocalPosition = Vector2.Zero;
        ShowMap();
    }

    /// <summary>
    /// Asks whether the player wants to go on with his draft. If he doesn't, the draft is kept until his new stage is
    /// first changed.
    /// </summary>
    internal void OfferDraft()
    {
        if (StageText.Read(Save.WorkshopStageDraft) is { } draft)
            ScreenPopup.Instance.ShowPopupYesNo("Message", "StageDraftFound", () => LoadStageDraft(draft));
    }

    void LoadStageDraft(MapFile draft)
    {
        Map = draft;
        ShowMap();
        Screen.BeginWork();
    }

    // ---- The size of the stage

    /// <summary>Adds or removes a column or a row. The player is asked before he loses pieces.</summary>
    public void Resize(int amountX, int amountY)
    {
        Hands.Cancel();
        Bench.EndEdit();
        var (width, height) = (Size.x + amountX, Size.y + amountY);
        if (
            width is < StageText.SmallestSize or > StageText.LargestSize
            || height is < StageText.SmallestSize or > StageText.LargestSize
        )
            return;
        var lost = Map.Things.Where(thing => thing.X > width || thing.Row > height).ToList();
        if (lost.Exists(thing => thing.Code == TileCodes.PLAYER))
            ScreenPopup.Instance.ShowPopupOk("Message", "ResizeWillDeletePlayer", () => Bench.Brush = null);
        else if (lost.Count > 0)
            ScreenPopup.Instance.ShowPopupYesNo("Message", "ResizeWillDeleteObject", ConfirmResize);
        else
            ConfirmResize();

        void ConfirmResize()
        {
            Change(Track.Resize(Map, width + Walls, height + Walls));
            Lookout.Settle();
        }
    }

    // ---- Publishing

    /// <summary>Notes that the player has won the stage as it is now.</summary>
    internal void NoteWon() => wonText = StageText.Write(Map);

    internal void OfferToPublish() => ScreenManager.Instance.ShowUnasked(ScreenSaveStage.Instance);

    public void PublishStage()
    {
        if (IsWon)
            Promises.Instance.KeepWithPopup(Publication.GenerateStageData(Map, userId: 0));
        else
            ScreenPopup.Instance.ShowPopupOk("Message", "CompleteBeforePublish");
    }

    /// <summary>Tells the player that his stage is published. He may be building another one by now.</summary>
    void OnPublished(SaveWorkshopStage stage, int number)
    {
        if (Save.WorkshopStageDraft == stage.stringStage)
            Save.WorkshopStageDraft = "";
        StageLists.Instance.myStages.Renew();
        if (StageText.Read(stage.stringStage) is not { } map)
            return;
        AnalyticsManager.LogEvent(
            "create_workshop_level",
            ("world_name", catalogue.ThemeOf(map).Name),
            ("is_puzzle", stage.isPuzzle ? 1 : 0)
        );
        var name = Base36.EncodeForDisplay(number);
        if (!isActive || stage.stringStage != StageText.Write(Map))
        {
            LateNews.Instance.Tell("StageIsOut", name);
            return;
        }
        ScreenManager.Instance.Hide(ScreenSaveStage.Instance);
        ScreenStageCreated.Instance.Set(name, map);
        ScreenManager.Instance.Open<ScreenStageCreated>();
    }
}
