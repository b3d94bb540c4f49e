using static Velmora.World.TileCodes;

namespace Velmora.Hero;

/// <summary>
/// Leads the hero around corners and people while the player holds a key: one cell to the side, if the
/// way on is free from there.
/// </summary>
static class Detour
{
    /// <summary>
    /// How many cells are checked on each side. The hero takes the side that leads further, and a door counts as the
    /// furthest.
    /// </summary>
    const int Sight = 3;

    static TileGrid Grid => LocationManager.Instance.Grid;

    /// <returns>The side to which the hero should step; null if his way is free, or if no side helps.</returns>
    public static Direction? Find(Vector2Int from, Direction towards)
    {
        if (
            towards == Direction.None
            || LocationManager.Instance.currentLocation is not { HelpsRoundCorners: true }
            || InputManager.Instance is { IsLed: true } or { detectionEnabled: false }
            || IsFree(from + towards)
        )
            return null;
        var (left, right) = towards.IsVertical() ? (Direction.Left, Direction.Right) : (Direction.Up, Direction.Down);
        var (one, other) = (Room(left), Room(right));
        return one <= 0 && other <= 0 ? null
            : one >= other ? left
            : right;

        int Room(Direction side)
        {
            var cells = 0;
            for (var cell = from + side; cells <= Sight && IsFree(cell); cell += towards)
                cells = Grid.GetFloorId(cell) is TOWN_PORTAL or BUILDING_ENTRANCE or DOOR ? Sight + 2 : cells + 1;
            return cells - 1;
        }
    }

    static bool IsFree(Vector2Int cell) => Grid.CanMove(cell) && Grid.AboveFloorIsEmpty(cell);
}
