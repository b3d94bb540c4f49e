namespace Velmora.TownLife;

/// <summary>Short cuts to nine places in the town. What can't be entered yet says so there.</summary>
public sealed class ScreenWarp : Screen<ScreenWarp>
{
    protected override bool HidesHud => true;

    static LocationManager Places => LocationManager.Instance;

    protected override Widget Build() =>
        new Panel("QuickTravel", Tone.Sky, close: ButtonClose, width: 312)
        {
            new Grid(columns: 3, gap: 8, leastWidth: 80)
            {
                Place("clothes", "ClothesStore", () => Enter(BuildingEntrance.Type.Clothes)),
                Place("accessories", "AccessoriesStore", () => Enter(BuildingEntrance.Type.Accessories)),
                Place("rides", "RidesStore", () => Enter(BuildingEntrance.Type.Mounts)),
                Place("arcade", "Minigames", () => Enter(BuildingEntrance.Type.Minigames)),
                Place("house", "Home", ButtonHouse),
                Place("time_attack", "TimeAttack", () => Places.MoveToNpc(Places.town.npcTimeAttack)),
                Place("workshop", "Workshop", () => Places.MoveToNpc(Places.town.npcWorkshop)),
                Place("dungeon", "Dungeon", () => Places.MoveToNpc(Places.town.npcDungeon)),
                Place("portal", "Portal", ButtonPortal),
            },
        };

    Pressable Place(string picture, [ContentName(ContentKind.Text)] string name, Action go) =>
        new Pressable(() => Leave(go))
        {
            new Image("panels/slot").Fill(),
            new Widget { new Image($"place_pictures/{picture}").At(Anchor.Center) }
                .Fill(new Insets(4, 4, 4, 24))
                .Clipping(),
            new Label(name, Lettering.Note).FillBottom((1, 5)),
        }.High(88);

    public override void Back() => ButtonClose();

    /// <summary>The first press counts.</summary>
    void Leave(Action go)
    {
        if (Places.IsOnTheWay)
            return;
        go();
        if (Places.IsOnTheWay)
            Screens.Hide(this);
    }

    static void Enter(BuildingEntrance.Type house) => Places.MoveToBuilding(Places.town[house], false, false);

    static void ButtonHouse() => ScreenPopup.Instance.ShowPopupOk("Message", "UnderConstruction");

    /// <summary>He waits on the portal for the choice of worlds.</summary>
    static void ButtonPortal() => Places.MoveToPortal();
}
