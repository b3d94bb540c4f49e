namespace Velmora.House;

/// <summary>A way into the next room, in the wall between both: there the cells of the two rooms meet.</summary>
/// <param name="Row">The same in both rooms.</param>
/// <param name="Room">Where it leads, by its number.</param>
public readonly record struct HouseDoor(Direction Side, int Row, int Room);

/// <summary>
/// A room of the house: two rows of back wall, then its floor, and a wall as thick as a cell around both. The upper left
/// cell, {0, 0}, is in that wall.
/// </summary>
/// <param name="Left">Columns from the first room's {0, 0} to its own.</param>
/// <param name="Columns">Of its floor.</param>
/// <param name="Rows">Of its floor.</param>
/// <param name="Doors">In the largest house.</param>
public sealed record HouseRoom(int Left, int Columns, int Rows, params IReadOnlyList<HouseDoor> Doors)
{
    public const int RowsOfWall = 2;

    /// <summary>With the walls around it.</summary>
    public int Width => Columns + 2;

    /// <inheritdoc cref="Width"/>
    public int Height => RowsOfWall + Rows + 1;

    /// <summary>The first room's way out, on the last row of its floor.</summary>
    public Vector2Int? FrontDoor => Left == 0 ? new(Width / 2, Height - 2) : null;

    public bool IsFloor(Vector2Int cell) => IsAcross(cell) && cell.y >= RowsOfWall && cell.y < Height - 1;

    /// <summary>Things can hang there.</summary>
    public bool IsBackWall(Vector2Int cell) => IsAcross(cell) && cell.y is >= 0 and < RowsOfWall;

    bool IsAcross(Vector2Int cell) => cell.x >= 1 && cell.x <= Columns;

    /// <summary>Whoever goes through a door needs its cell and the one inside it.</summary>
    public bool IsAtDoor(Vector2Int cell, int size)
    {
        if (cell == FrontDoor || cell + Direction.Down == FrontDoor)
            return true;
        // Asked for each cell while something is carried.
        for (var i = 0; i < Doors.Count; i++)
            if (Doors[i].Room <= size && cell == CellOf(Doors[i]) - Doors[i].Side)
                return true;
        return false;
    }

    public Vector2Int CellOf(HouseDoor door) => new(door.Side == Direction.Left ? 0 : Width - 1, door.Row);
}

/// <summary>
/// All rooms that a house can have. One of size 2 has the first three. A room keeps its cells in every larger house; only
/// a door is added.
/// </summary>
public static class HousePlan
{
    public static readonly IReadOnlyList<HouseRoom> Rooms =
    [
        new(0, 9, 9, new(Direction.Right, 5, Room: 1), new(Direction.Left, 5, Room: 2)),
        new(10, 7, 7, new(Direction.Left, 5, Room: 0), new(Direction.Right, 5, Room: 3)),
        new(-10, 9, 7, new HouseDoor(Direction.Right, 5, Room: 0)),
        new(18, 9, 9, new HouseDoor(Direction.Left, 5, Room: 1)),
    ];

    public static IEnumerable<HouseRoom> RoomsOf(int size) => Rooms.Take(size + 1);

    /// <summary>The doors of a room that lead somewhere in a house of that size.</summary>
    public static IEnumerable<HouseDoor> DoorsOf(this HouseRoom room, int size) =>
        room.Doors.Where(door => door.Room <= size);
}
