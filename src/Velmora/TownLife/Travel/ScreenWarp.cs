using Velmora.UI;

namespace Velmora.TownLife;

/// <summary>Short cuts to all places in the town. A closed place has a keeper, who tells what opens it.</summary>
public sealed class ScreenWarp : Screen<ScreenWarp>
{
    readonly List<TownCard> kept = [];

    protected override bool HidesHud => true;

    static LocationManager Places => LocationManager.Instance;

    protected override Widget Build()
    {
        var places = new Grid(columns: 3, gap: 8, leastWidth: 80);
        foreach (var store in Stores.All)
            if (Places.town.EntranceTo(store) is not null)
                places.Add(PlaceOf(store));
        places.Add(Place("place_pictures/house", "Home", Places.MoveToHouse));
        places.Add(Keeper("place_pictures/time_attack", "TimeAttack", static () => Places.town.npcTimeAttack));
        places.Add(Keeper("place_pictures/workshop", "Workshop", static () => Places.town.npcWorkshop));
        places.Add(Keeper("place_pictures/dungeon", "Dungeon", static () => Places.town.npcDungeon));
        places.Add(Place("place_pictures/portal", "Portal", Places.MoveToPortal));
        return new Panel("QuickTravel", Tone.Sky, close: ButtonClose, width: 312) { places };
    }

    TownCard PlaceOf(StoreKind store) =>
        Place(store.Picture, store.Sign, () => Places.MoveToBuilding(Places.town.EntranceTo(store)!));

    TownCard Place(string picture, [ContentName(ContentKind.Text)] string name, Action go) =>
        new(picture, name, () => Leave(go));

    /// <summary>
    /// Makes the card of a place with a keeper. He is looked up each time, because each season's town has its own.
    /// </summary>
    TownCard Keeper(string picture, [ContentName(ContentKind.Text)] string name, Func<Gatekeeper> keeper)
    {
        var card = Place(picture, name, () => Places.MoveToNpc(keeper()));
        card.Keeper = keeper;
        kept.Add(card);
        return card;
    }

    public override void Show(float delay)
    {
        kept.ForEach(static card => card.ShowBolt());
        base.Show(delay);
    }

    /// <summary>Leaves for a place. Only the first press counts.</summary>
    void Leave(Action go)
    {
        if (Places.IsOnTheWay)
            return;
        go();
        if (Places.IsOnTheWay)
            Screens.Hide(this);
    }
}
