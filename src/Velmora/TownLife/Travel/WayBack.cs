using Velmora.Minigames;

namespace Velmora.TownLife;

/// <summary>For whoever goes away only for a while: it brings him back to where he stood.</summary>
sealed class WayBack
{
    readonly Vector2Int? cell = Places.currentLocation is Minigame1 ? Home.lastPositionInHouse : Hero.currentPosIndex;
    readonly Direction facing = Hero.Looks.Facing;
    readonly BuildingEntrance? building = Home.currentBuildingEntrance;

    /// <summary>The place that he has left. A duel ends behind him: it is the arcade where he began it.</summary>
    public Location Left { get; } =
        Places.currentLocation is Minigame1 ? Home[Store.StoreType.Minigames] : Places.currentLocation!;

    static LocationManager Places => LocationManager.Instance;
    static Home Home => Home.Instance;
    static Player Hero => GameManager.Instance.player;

    /// <summary>What ends behind him, such as a stage, he can't come back to: then it is the town's portal.</summary>
    public Location Return()
    {
        Home.currentBuildingEntrance = building;
        var place = Left.ComeBack() ?? Places.EnterTown();
        // Between two players' stages he stands nowhere.
        if ((place == Left ? cell ?? place.buildingExit.Inside : place.townPortal?.currentPosIndex) is { } stand)
            GameManager.Instance.MovePlayerTo(stand, facing);
        Places.ShowToCamera(place);
        return place;
    }
}
