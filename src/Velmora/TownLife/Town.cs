using Velmora.UI;
using static Velmora.TownLife.SpecialEventsManager;

namespace Velmora.TownLife;

/// <summary>
/// The town, with shops, neighbours, and the portal into all worlds. Each season has its own copy of the town, which is
/// built from the same map on the first visit and then kept.
/// </summary>
public sealed class Town : Location
{
    /// <summary>The number of rows that one cloud of snowflakes or confetti covers.</summary>
    const int CloudRows = 6;
    const int AboveRoofs = 2000;

    static readonly Color night = Color.Parse("#8a7fb8");

    readonly List<BuildingEntrance> entrances = [];

    /// <summary>The sheep that waits outside on the hero's first visit.</summary>
    public SceneObject clothesStoreNpc = null!;
    public GuideArrow arrowClothesStore = null!;
    public GuideArrow arrowAccessoriesStore = null!;

    public NpcTimeAttack npcTimeAttack = null!;
    public NpcWorkshop npcWorkshop = null!;
    public NpcRat npcDungeon = null!;

    public SpecialEventName Season { get; init; }

    /// <summary>The screen that waits for the hero's rest, to open by itself.</summary>
    internal Routine? Offer { get; set; }

    /// <summary>Returns the entrance of a house.</summary>
    public BuildingEntrance this[BuildingEntrance.Type house] => entrances.Find(entrance => entrance.type == house)!;

    /// <summary>Returns the entrance of a store; null if the map has no house for it.</summary>
    public BuildingEntrance? EntranceTo(StoreKind store) => entrances.Find(entrance => entrance.Store == store);

    public override bool IsHome => true;
    public override bool IsRest => true;
    public override bool LetsSaveBeReplaced => true;
    public override bool IsForStrolling => true;
    public override string Sign => "Town";

    /// <summary>Only at Halloween the town is dark.</summary>
    public override Color Light => Season == SpecialEventName.Halloween ? night : Color.White;

    /// <summary>Opens the choice of worlds.</summary>
    public override void EnterPortal() => ScreenManager.Instance.ShowUpon(ScreenWorldSelection.Instance, delay: 0.25f);

    public override bool ClosesPortal => TutorialManager.Instance.Closes();

    public override bool KeepsFromPortal() => TutorialManager.Instance.KeepsFrom();

    /// <summary>Begins the town's music as it sounds after a visit to a house.</summary>
    public override void BeginMusic() => LocationManager.Instance.Music.GoHome(fromStore: true);

    public override void Furnish(ScreenIngame hud) => Home.Furnish(hud, ScreenIngame.BottomBarTypes.CompleteWithTown);

    public override void Load()
    {
        map = LocationManager.Instance.Campaign.Town;
        base.Load();
        arrowClothesStore = GuideArrow.Over(this, this[BuildingEntrance.Type.Clothes].Doorstep);
        arrowAccessoriesStore = GuideArrow.Over(this, this[BuildingEntrance.Type.Accessories].Doorstep);
        clothesStoreNpc = Object.AddChild("Sheep");
        clothesStoreNpc.LocalPosition = this[BuildingEntrance.Type.Clothes].Outside.Centre;
        clothesStoreNpc.Add(new Sprite()).UpdateSpriteDepth(this[BuildingEntrance.Type.Clothes].Outside.y);
        clothesStoreNpc.Add(new Animator("sheep"));
        clothesStoreNpc.IsActiveItself = false;
        npcTimeAttack = Object.FindBelow<NpcTimeAttack>()!;
        npcWorkshop = Object.FindBelow<NpcWorkshop>()!;
        npcDungeon = Object.FindBelow<NpcRat>()!;
    }

    protected override void Start()
    {
        if (Season != SpecialEventName.None)
            StartRoutine(DressUp());
    }

    protected override void OnEnabled()
    {
        Game.Outside.Screen.FocusChanged += LookAgain;
        TutorialManager.Instance.StepBegan += WakePortal;
        StartRoutine(ArrivalFrame.Show(this));
    }

    protected override void OnDisabled()
    {
        Game.Outside.Screen.FocusChanged -= LookAgain;
        TutorialManager.Instance.StepBegan -= WakePortal;
    }

    /// <summary>Wakes the portal or lets it sleep, because the lesson has sent the player elsewhere.</summary>
    void WakePortal() => townPortal?.Awake();

    void LookAgain(bool hasFocus)
    {
        if (hasFocus)
            Welcome.GreetAgain(this);
    }

    /// <summary>Tells portal, gate and neighbours where the hero is, before he takes his first step.</summary>
    internal void LookAtHero() => EventManager.TriggerEvent(EventManager.PlayerChangePosition);

    internal void Add(BuildingEntrance entrance) => entrances.Add(entrance);

    /// <summary>Dresses the town for the season, after all things have got their pictures.</summary>
    IEnumerator<Wait> DressUp()
    {
        yield return Wait.NextStep;
        new Costume(Season).PutOn(Object);
        var air = Season switch
        {
            SpecialEventName.Christmas => "snow/Falling",
            SpecialEventName.Carnaval => "confetti/Falling",
            _ => "",
        };
        if (air == "")
            yield break;
        // The first cloud hangs above the map, because it rains on the trees there, too.
        for (var row = -CloudRows; row < Grid.Height; row += CloudRows)
        {
            var cloud = Object.AddChild("Cloud");
            cloud.LocalPosition = new Vector2(Grid.Width / 2f, -row);
            cloud.Add(new Particles(air) { Order = AboveRoofs }).Play();
        }
    }
}
