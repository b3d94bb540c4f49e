namespace Velmora.World.Maps.Rules;

/// <summary>The conveyor belts of a map, and where they carry anybody who steps on them.</summary>
public sealed class Belts(MapFile map)
{
    readonly Dictionary<Vector2Int, Direction> ways = map
        .Things.Where(thing => thing.Code == TileCodes.FLOOR_TRIGGER)
        .ToDictionary(belt => belt.Cell, belt => belt.Parameters.One("face", Direction.Right));

    public IEnumerable<Vector2Int> Cells => ways.Keys;

    public Direction? WayAt(Vector2Int cell) => ways.TryGetValue(cell, out var way) ? way : null;

    /// <summary>
    /// Returns all cells over which a step onto a belt leads. On the last one the hero can walk again.
    /// </summary>
    public List<Vector2Int> Ride(Vector2Int cell, Func<Vector2Int, bool> isFree)
    {
        var path = new List<Vector2Int> { cell };
        while (WayAt(cell) is { } way && isFree(cell + way))
        {
            cell += way;
            path.Add(cell);
            // A ride ends when it comes to the same belt for the second time.
            if (path.IndexOf(cell) < path.Count - 1)
                break;
        }
        return path;
    }
}
