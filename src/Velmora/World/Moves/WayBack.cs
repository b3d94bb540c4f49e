using Velmora.TownLife;

namespace Velmora.World.Moves;

/// <summary>For whoever goes away only for a while: it brings him back to where he stood.</summary>
sealed class WayBack(LocationManager places)
{
    readonly Vector2Int cell = Hero.currentPosIndex;
    readonly Direction facing = Hero.Looks.Facing;
    readonly BuildingEntrance? building = places.Home.currentBuildingEntrance;

    /// <summary>The place that he has left.</summary>
    public Location Left { get; } = places.currentLocation!;

    static Player Hero => GameManager.Instance.player;

    /// <summary>What ends behind him, such as a stage, he can't come back to: then it is the town's portal.</summary>
    public Location Return()
    {
        places.Home.currentBuildingEntrance = building;
        var place = places.ComeBackTo(Left);
        GameManager.Instance.MovePlayerTo(place == Left ? cell : place.townPortal!.currentPosIndex, facing);
        places.ShowToCamera(place);
        return place;
    }
}
