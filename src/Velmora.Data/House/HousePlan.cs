namespace Velmora.House;

/// <summary>A door to another room. It is in the wall between both rooms, where their cells meet.</summary>
/// <param name="Row">The row of the door, which is the same in both rooms.</param>
/// <param name="Room">The number of the room to which the door leads.</param>
public readonly record struct HouseDoor(Direction Side, int Row, int Room);

/// <summary>
/// A room of the house: two rows of back wall, then the floor, and around both a wall that is one cell thick. The upper
/// left cell, {0, 0}, is in that wall.
/// </summary>
/// <param name="Left">The columns from the first room's {0, 0} to that of this room.</param>
/// <param name="Columns">The columns of the floor.</param>
/// <param name="Rows">The rows of the floor.</param>
/// <param name="Doors">The doors that the room has in the largest house.</param>
public sealed record HouseRoom(int Left, int Columns, int Rows, params IReadOnlyList<HouseDoor> Doors)
{
    public const int RowsOfWall = 2;

    /// <summary>The size including the wall around the room.</summary>
    public int Width => Columns + 2;

    /// <inheritdoc cref="Width"/>
    public int Height => RowsOfWall + Rows + 1;

    /// <summary>The door out of the house, on the last row of the first room's floor; null in other rooms.</summary>
    public Vector2Int? FrontDoor => Left == 0 ? new(Width / 2, Height - 2) : null;

    public bool IsFloor(Vector2Int cell) => IsAcross(cell) && cell.y >= RowsOfWall && cell.y < Height - 1;

    /// <summary>Whether the cell belongs to the back wall, where decorations can hang.</summary>
    public bool IsBackWall(Vector2Int cell) => IsAcross(cell) && cell.y is >= 0 and < RowsOfWall;

    bool IsAcross(Vector2Int cell) => cell.x >= 1 && cell.x <= Columns;

    /// <summary>
    /// Whether the cell must stay free for a door. The front door needs its own cell and the one inside it, other doors
    /// the cell inside them.
    /// </summary>
    public bool IsAtDoor(Vector2Int cell, int size)
    {
        if (cell == FrontDoor || cell + Direction.Down == FrontDoor)
            return true;
        // A plain loop, because this is asked for each cell while the player carries something.
        for (var i = 0; i < Doors.Count; i++)
            if (Doors[i].Room <= size && cell == CellOf(Doors[i]) - Doors[i].Side)
                return true;
        return false;
    }

    public Vector2Int CellOf(HouseDoor door) => new(door.Side == Direction.Left ? 0 : Width - 1, door.Row);
}

/// <summary>
/// All rooms that a house can have. One of size 2 has the first three. A room keeps its cells in every larger house;
/// only a door is added.
/// </summary>
public static class HousePlan
{
    public static readonly IReadOnlyList<HouseRoom> Rooms =
    [
        new(Left: 0, Columns: 9, Rows: 9, new(Direction.Right, 5, Room: 1), new(Direction.Left, 5, Room: 2)),
        new(Left: 10, Columns: 7, Rows: 7, new(Direction.Left, 5, Room: 0), new(Direction.Right, 5, Room: 3)),
        new(Left: -10, Columns: 9, Rows: 7, new HouseDoor(Direction.Right, 5, Room: 0)),
        new(Left: 18, Columns: 9, Rows: 9, new HouseDoor(Direction.Left, 5, Room: 1)),
    ];

    public static IEnumerable<HouseRoom> RoomsOf(int size) => Rooms.Take(size + 1);

    /// <summary>Returns the doors of a room that lead somewhere in a house of this size.</summary>
    public static IEnumerable<HouseDoor> DoorsOf(this HouseRoom room, int size) =>
        room.Doors.Where(door => door.Room <= size);
}
