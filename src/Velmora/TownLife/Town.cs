using Velmora.UI;
using static Velmora.TownLife.SpecialEventsManager;

namespace Velmora.TownLife;

/// <summary>
/// Home: shops, odd neighbours, and the portal into all worlds. Each season has a town of its own, built from the same map
/// when he first comes to it, and kept.
/// </summary>
public sealed class Town : Location
{
    /// <summary>So far flakes fall.</summary>
    const int CloudRows = 6;
    const int AboveRoofs = 2000;

    static readonly Color night = Color.Parse("#8a7fb8");

    readonly List<BuildingEntrance> entrances = [];

    /// <summary>The sheep waits outside for whoever comes for the first time.</summary>
    public SceneObject clothesStoreNpc = null!;
    public GuideArrow arrowClothesStore = null!;
    public GuideArrow arrowAccessoriesStore = null!;

    public NpcTimeAttack npcTimeAttack = null!;
    public NpcWorkshop npcWorkshop = null!;
    public NpcRat npcDungeon = null!;

    public SpecialEventName Season { get; init; }

    /// <summary>The way into a house.</summary>
    public BuildingEntrance this[BuildingEntrance.Type house] => entrances.Find(entrance => entrance.type == house)!;

    /// <summary>None, as long as nobody has built its house.</summary>
    public BuildingEntrance? EntranceTo(StoreKind store) => entrances.Find(entrance => entrance.Store == store);

    public override bool IsHome => true;
    public override bool LetsHimRound => true;
    public override string Sign => "Town";

    /// <summary>Halloween is dark.</summary>
    public override Color Light => Season == SpecialEventName.Halloween ? night : Color.White;

    /// <summary>He sees where he can go.</summary>
    public override void EnterPortal() => ScreenManager.Instance.ShowUpon(ScreenWorldSelection.Instance, delay: 0.25f);

    public override bool ClosesPortal => TutorialManager.Instance.Closes();

    public override bool KeepsFromPortal() => TutorialManager.Instance.KeepsFrom();

    /// <summary>He comes from a house.</summary>
    public override void BeginMusic() => LocationManager.Instance.Music.GoHome(fromStore: true);

    public override void Furnish(ScreenIngame hud)
    {
        Home.Furnish(hud, ScreenIngame.BottomBarTypes.CompleteWithTown);
    }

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
    }

    protected override void OnDisabled()
    {
        Game.Outside.Screen.FocusChanged -= LookAgain;
        TutorialManager.Instance.StepBegan -= WakePortal;
    }

    /// <summary>Or let it fall asleep: he is sent elsewhere.</summary>
    void WakePortal() => townPortal?.Awake();

    void LookAgain(bool hasFocus)
    {
        if (hasFocus)
            Welcome.GreetAgain(this);
    }

    /// <summary>He has come from elsewhere: portal, gate and neighbours see where he is before he takes a step.</summary>
    internal void LookAtHero() => EventManager.TriggerEvent(EventManager.PlayerChangePosition);

    internal void Add(BuildingEntrance entrance) => entrances.Add(entrance);

    /// <summary>When everything has found its pictures.</summary>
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
        for (var row = 0; air != "" && row < Grid.Height; row += CloudRows)
        {
            var cloud = Object.AddChild("Cloud");
            cloud.LocalPosition = new Vector2(Grid.Width / 2f, CloudRows - row);
            cloud.Add(new Particles(air) { Order = AboveRoofs }).Play();
        }
    }
}
