using Velmora.Minigames;
using Velmora.TownLife;

namespace Velmora.World.Moves;

/// <summary>For whoever goes away only for a while: it brings him back to where he stood.</summary>
sealed class WayBack(LocationManager places)
{
    readonly Vector2Int? cell =
        places.currentLocation is Minigame1 ? places.Home.lastPositionInHouse : Hero.currentPosIndex;

    readonly Direction facing = Hero.Looks.Facing;
    readonly BuildingEntrance? building = places.Home.currentBuildingEntrance;

    /// <summary>The place that he has left. A duel ends behind him: it is the arcade where he began it.</summary>
    public Location Left { get; } =
        places.currentLocation is Minigame1 ? places.Home[Store.StoreType.Minigames] : places.currentLocation!;

    static Player Hero => GameManager.Instance.player;

    /// <summary>What ends behind him, such as a stage, he can't come back to: then it is the town's portal.</summary>
    public Location Return()
    {
        places.Home.currentBuildingEntrance = building;
        var place = places.ComeBackTo(Left);
        var stand = place == Left ? cell ?? place.buildingExit.Inside : place.townPortal!.currentPosIndex;
        GameManager.Instance.MovePlayerTo(stand, facing);
        places.ShowToCamera(place);
        return place;
    }
}
