using Velmora.Arranging;
using Velmora.Journal;
using Velmora.Online;
using Velmora.UI;
using Velmora.World.Maps;

namespace Velmora.Workshop;

/// <summary>
/// Whoever builds has one stage on his workbench. It is stored with each change, tried out as often as he likes, and
/// published once he has won it himself.
/// </summary>
public sealed class WorkshopManager : Manager<WorkshopManager>
{
    const float SlideSeconds = 0.2f;
    const float SlidePause = 0.1f;

    /// <summary>Further than any window sees of a stage beside its middle.</summary>
    const float SlideCells = 14;

    static readonly WorkshopCatalogue catalogue = WorkshopCatalogue.Written;

    Routine? slide;
    string wonText = "";

    /// <summary>What the stage is, without what hangs in a hand.</summary>
    public MapFile Map { get; private set; } = StageText.Begin(catalogue.Themes[0]);

    public EditedStage workshopStage { get; private set; } = null!;
    public Workbench Bench { get; private set; } = null!;
    public Hands Hands { get; private set; } = null!;
    public CellFrame Frame { get; private set; } = null!;
    public Lookout Lookout { get; private set; } = null!;
    public StageTest Test { get; private set; } = null!;

    /// <summary>He stands at the workbench, or tries out what lies there.</summary>
    public bool isActive => Places.currentLocation is EditedStage or TestedStage;

    public WorkshopTheme currentTheme => catalogue.ThemeOf(Map);

    /// <summary>Columns and rows inside the walls.</summary>
    public Vector2Int Size => new(Map.Width - 2, Map.Height - 2);

    /// <summary>Another piece, another floor, another size.</summary>
    public event Action? Changed;

    /// <summary>It is won, just as it is now.</summary>
    public bool IsWon => wonText != "" && wonText == StageText.Write(Map);

    static SaveManager Save => SaveManager.Instance;
    static LocationManager Places => LocationManager.Instance;
    static ScreenWorkshopCreateMode Screen => ScreenWorkshopCreateMode.Instance;

    /// <summary>The world whose badge opens it. The test room waits for the second: then there is something to mix.</summary>
    public static int BadgeOf(WorkshopTheme theme) => theme.IsTestRoom ? 1 : theme.WorldId;

    public static bool IsWorkshopWorldUnlocked(WorkshopTheme theme) => WorldBadge.IsWon(BadgeOf(theme));

    public static bool IsUnlocked(WorkshopObject piece) => WorldBadge.IsWon(piece.WorldId);

    /// <summary>Beside what he has pressed he reads how far he has to go for it.</summary>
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

    // ---- Coming and going

    /// <summary>The workbench ends wherever the game goes on.</summary>
    void OnEntered(Location place)
    {
        if (isActive || workshopStage is not { Object.IsDestroyed: false })
            return;
        workshopStage.Object.Destroy();
        ScreenManager.Instance.Hide(Screen);
    }

    /// <summary>An empty stage lies there, and hands can begin.</summary>
    internal EditedStage LoadCreateMode(SceneObject places)
    {
        Map = StageText.Begin(catalogue.Themes[1]);
        workshopStage = places.AddChild("Workbench").Add(new EditedStage { map = Map });
        Bench = new Workbench(this, workshopStage);
        Test = new StageTest(this);
        var tools = workshopStage.Object.AddChild("Tools");
        Lookout = tools.Add(new Lookout(Bench, Screen.Window));
        tools.Add(new HeroAside());
        Hands = tools.Add(new Hands(Bench, Lookout) { Bin = Screen.Bin });
        Frame = tools.Add(
            new CellFrame(Bench, Hands, Lookout) { HasKeys = () => ScreenManager.Instance.currentScreen == Screen }
        );
        Screen.Serve();
        return workshopStage;
    }

    /// <summary>Another stage, from the choice of its place on.</summary>
    public void ResetCreateMode()
    {
        Test.StopTest();
        Map = StageText.Begin(catalogue.Themes[1]);
        ShowMap();
        Screen.ChoosePlace();
    }

    /// <summary>Home. What lies there waits as a draft.</summary>
    public void ConfirmExit()
    {
        Test.StopTest();
        Bench.EndEdit();
        Places.MoveToTown();
    }

    // ---- The stage

    /// <summary>Everything that is done to it comes here.</summary>
    public void Change(MapFile next)
    {
        Map = next;
        workshopStage.Show(next);
        Save.WorkshopStageDraft = StageText.Write(next);
        Changed?.Invoke();
    }

    /// <summary>Leafs to another place: the stage slides out, and comes back from the other side.</summary>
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
        stage.LocalPosition = new Vector2(SlideCells * way, 0);
        ShowMap();
        yield return Wait.RealSeconds(SlidePause);
        stage.MoveLocalTo(Vector2.Zero, SlideSeconds).Ease(Ease.OutQuad).InRealTime();
        yield return Wait.RealSeconds(SlideSeconds);
    }

    void ShowMap()
    {
        workshopStage.Show(Map);
        CameraController.Instance.CameraBackgroundColor = Worlds.Of(Map).Background;
    }

    /// <summary>He has chosen a place: the hero stands on its first cell, and the rest is up to him.</summary>
    public void AddPlayer()
    {
        var player = catalogue.Objects.First(piece => piece.category == WorkshopObject.Category.Player);
        Map = Map.Put(player.At(new(1, 1)));
        // Until now it may have been sliding in.
        slide?.Stop();
        workshopStage.Object.KillTweens();
        workshopStage.Object.LocalPosition = Vector2.Zero;
        ShowMap();
    }

    /// <summary>Whoever says no keeps it until his new stage has its first change.</summary>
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

    // ---- Its size

    /// <summary>One column or row more or less. Nobody loses a piece without being asked.</summary>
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
            Change(Track.Resize(Map, width + 2, height + 2));
            Lookout.Settle();
        }
    }

    // ---- Publishing

    /// <summary>Just as it is now.</summary>
    internal void NoteWon() => wonText = StageText.Write(Map);

    internal void OfferToPublish() => ScreenManager.Instance.ShowUnasked(ScreenSaveStage.Instance);

    public void PublishStage()
    {
        if (IsWon)
            Promises.Instance.KeepBeforeHisEyes(Publication.GenerateStageData(Map, userId: 0));
        else
            ScreenPopup.Instance.ShowPopupOk("Message", "CompleteBeforePublish");
    }

    /// <summary>It is everybody's. What he builds by now may be another one.</summary>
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
