using static Velmora.World.TileCodes;

namespace Velmora.Hero;

/// <summary>
/// In the streets nobody stops dead at a corner or behind somebody's back. Whoever keeps his key down goes round: one cell to
/// the side, if the way on is free from there.
/// </summary>
static class Detour
{
    /// <summary>Of two sides he takes the one that leads further, as far as he looks, and nothing leads further than a door.</summary>
    const int Sight = 3;

    static TileGrid Grid => LocationManager.Instance.Grid;

    /// <returns>Null if he needs none, or finds none.</returns>
    public static Direction? Find(Vector2Int from, Direction towards)
    {
        if (
            towards == Direction.None
            || LocationManager.Instance.currentLocation is not { LetsHimRound: true }
            || InputManager.Instance is { IsLed: true } or { detectionEnabled: false }
            || IsFree(from + towards)
        )
            return null;
        var sides = towards.IsVertical() ? (Direction.Left, Direction.Right) : (Direction.Up, Direction.Down);
        var (one, other) = (Room(sides.Item1), Room(sides.Item2));
        return one <= 0 && other <= 0 ? null
            : one >= other ? sides.Item1
            : sides.Item2;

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
