namespace Velmora.House;

/// <summary>
/// The cells that a decoration covers, or would cover. Everything that checks whether it fits uses this: placing by
/// hand, saved houses, and visits.
/// </summary>
/// <param name="Cell">The lower left cell; the others lie to the right and above.</param>
public readonly record struct Footprint(DecorationItem Item, Vector2Int Cell, Direction Rotation)
{
    /// <summary>Whether the decoration lies completely on the floor or the back wall, and blocks no door.</summary>
    /// <param name="size">The size of the house: in a larger one the room has more doors.</param>
    public bool FitsInto(HouseRoom room, int size)
    {
        if (Item.type is DecorationItem.Type.Floor or DecorationItem.Type.Wall)
            return false;
        var covered = Item.Size(Rotation);
        for (var x = 0; x < covered.x; x++)
        for (var up = 0; up < covered.y; up++)
            if (!CanLieOn(new(Cell.x + x, Cell.y - up), room, size))
                return false;
        return true;
    }

    bool CanLieOn(Vector2Int cell, HouseRoom room, int size) =>
        Item.type == DecorationItem.Type.FurnitureWall
            ? room.IsBackWall(cell)
            : room.IsFloor(cell) && !room.IsAtDoor(cell, size);

    /// <summary>
    /// The footprint after a quarter turn round the same corner. A decoration that can't turn stays as it is.
    /// </summary>
    public Footprint Turned
    {
        get
        {
            if (!Item.canRotate)
                return this;
            var moves = Item.size.x != Item.size.y;
            var (next, x, row) = Rotation switch
            {
                Direction.Left => (Direction.Up, 1, 0),
                Direction.Up => (Direction.Right, 0, 0),
                Direction.Right => (Direction.Down, 0, 1),
                _ => (Direction.Left, -1, -1),
            };
            return this with { Rotation = next, Cell = moves ? Cell + new Vector2Int(x, row) : Cell };
        }
    }

    /// <summary>Whether two decorations need the same cell. Only carpets may lie below something else.</summary>
    public bool Meets(Footprint other) =>
        (Item.type == DecorationItem.Type.Carpet) == (other.Item.type == DecorationItem.Type.Carpet)
        && Touch(Cell.x, Item.Size(Rotation).x, other.Cell.x, other.Item.Size(other.Rotation).x)
        && Touch(-Cell.y, Item.Size(Rotation).y, -other.Cell.y, other.Item.Size(other.Rotation).y);

    static bool Touch(int start, int length, int otherStart, int otherLength) =>
        start < otherStart + otherLength && otherStart < start + length;

    public bool Covers(Vector2Int cell) =>
        Touch(Cell.x, Item.Size(Rotation).x, cell.x, 1) && Touch(-Cell.y, Item.Size(Rotation).y, -cell.y, 1);
}
