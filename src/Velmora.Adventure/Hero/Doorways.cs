namespace Velmora.Hero;

/// <summary>
/// What doors do to a step. Doors to and from rooms lead on as soon as he steps into them, doors between stages when he
/// walks on through them.
/// </summary>
sealed class Doorways(Player hero)
{
    static LocationManager Places => LocationManager.Instance;

    static Door? At(Vector2Int cell) =>
        Places.Grid.GetFloorId(cell) == TileCodes.DOOR ? Places.Grid.FloorAt<Door>(cell) : null;

    public bool IsShut(Vector2Int cell) => At(cell) is { open: false };

    /// <summary>Out of a room leads only who has energy left.</summary>
    public bool AsksForEnergy(Vector2Int cell) =>
        Places.currentLocation is { NeedsEnergy: true } && SaveManager.Instance.Energy < 1 && At(cell) is not null;

    /// <summary>He goes from his cell to the next; either may be a doorway.</summary>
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
        else if (towards == door.direction.OpositeDirection() && Places.currentLocation!.ShutsBehindHim(door))
            door.Close();
    }
}
