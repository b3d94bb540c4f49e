namespace Velmora.Hero;

/// <summary>
/// Handles doors on the hero's way. Doors to and from rooms lead on as soon as he steps into them, doors between stages
/// when he walks on through them.
/// </summary>
sealed class Doorways(Player hero)
{
    static LocationManager Places => LocationManager.Instance;

    static Door? At(Vector2Int cell) =>
        Places.Grid.GetFloorId(cell) == TileCodes.DOOR ? Places.Grid.FloorAt<Door>(cell) : null;

    public bool IsShut(Vector2Int cell) => At(cell) is { open: false };

    /// <summary>Tells whether the hero lacks the energy for a door, which he needs to leave a room.</summary>
    public bool AsksForEnergy(Vector2Int cell) =>
        Places.currentLocation is { NeedsEnergy: true } && SaveManager.Instance.Energy < 1 && At(cell) is not null;

    /// <summary>Handles doors on the cell that the hero leaves and on the one that he enters.</summary>
    public void Pass(Vector2Int target, Direction towards)
    {
        if (At(target) is { } ahead)
            Places.currentLocation!.StepInto(ahead);
        if (At(hero.currentPosIndex) is { } door)
            Leave(door, towards);
    }

    void Leave(Door door, Direction towards)
    {
        hero.playNextMoveSound = true;
        if (towards == door.direction)
            Places.currentLocation!.GoThrough(door);
        else if (towards == door.direction.OpositeDirection() && Places.currentLocation!.ShutsBehindHero(door))
            door.Close();
    }
}
