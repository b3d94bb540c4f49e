using Velmora.Minigames;

namespace Velmora.TownLife;

/// <summary>Remembers where the hero stands, and brings him back there after a visit elsewhere.</summary>
sealed class WayBack
{
    readonly Vector2Int? cell = Places.currentLocation is Minigame1 ? Home.lastPositionInHouse : Hero.currentPosIndex;
    readonly Direction facing = Hero.Looks.Facing;
    readonly BuildingEntrance? building = Home.currentBuildingEntrance;

    /// <summary>The place that the hero has left. A duel can't go on afterwards, so it is the arcade instead.</summary>
    public Location Left { get; } =
        Places.currentLocation is Minigame1 ? Home[Store.StoreType.Minigames] : Places.currentLocation!;

    static LocationManager Places => LocationManager.Instance;
    static Home Home => Home.Instance;
    static Player Hero => GameManager.Instance.player;

    /// <summary>
    /// Brings the hero back. If the place has ended meanwhile, such as a stage, he comes to the town's portal.
    /// </summary>
    public Location Return()
    {
        Home.currentBuildingEntrance = building;
        var place = Left.ComeBack() ?? Places.EnterTown();
        // In the lobby between two players' stages the hero stands nowhere.
        if ((place == Left ? cell ?? place.buildingExit.Inside : place.townPortal?.currentPosIndex) is { } stand)
            GameManager.Instance.MovePlayerTo(stand, facing);
        Places.ShowToCamera(place);
        return place;
    }
}
