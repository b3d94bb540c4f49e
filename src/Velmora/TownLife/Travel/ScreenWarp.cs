using Velmora.UI;

namespace Velmora.TownLife;

/// <summary>Short cuts to all places in the town. What can't be entered yet says so there.</summary>
public sealed class ScreenWarp : Screen<ScreenWarp>
{
    protected override bool HidesHud => true;

    static LocationManager Places => LocationManager.Instance;

    protected override Widget Build()
    {
        var places = new Grid(columns: 3, gap: 8, leastWidth: 80);
        foreach (var store in Stores.All)
            if (Places.town.EntranceTo(store) is not null)
                places.Add(PlaceOf(store));
        places.Add(Place("place_pictures/house", "Home", Places.MoveToHouse));
        places.Add(Place("place_pictures/time_attack", "TimeAttack", () => Visit(Places.town.npcTimeAttack)));
        places.Add(Place("place_pictures/workshop", "Workshop", () => Visit(Places.town.npcWorkshop)));
        places.Add(Place("place_pictures/dungeon", "Dungeon", () => Visit(Places.town.npcDungeon)));
        places.Add(Place("place_pictures/portal", "Portal", ButtonPortal));
        return new Panel("QuickTravel", Tone.Sky, close: ButtonClose, width: 312) { places };
    }

    Pressable PlaceOf(StoreKind store) =>
        Place(store.Picture, store.Sign, () => Places.MoveToBuilding(Places.town.EntranceTo(store)!));

    Pressable Place(string picture, [ContentName(ContentKind.Text)] string name, Action go) =>
        new Pressable(() => Leave(go))
        {
            new Image("panels/slot").Fill(),
            new Widget { new Image(picture).At(Anchor.Center) }
                .Fill(new Insets(4, 4, 4, 24))
                .Clipping(),
            new Label(name, Lettering.Note) { MaxLines = 1 }.FillBottom((1, 5)),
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

    static void Visit(Npc neighbour) => Places.MoveToNpc(neighbour);

    /// <summary>He waits on the portal for the choice of worlds.</summary>
    static void ButtonPortal() => Places.MoveToPortal();
}
