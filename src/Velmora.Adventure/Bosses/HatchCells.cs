namespace Velmora.Bosses;

/// <summary>
/// The cells of the concert hall where hatches open, one hatch a cell. A hero who stands beside these cells brings a
/// hatch there, too, and from then on others may follow.
/// </summary>
sealed class HatchCells
{
    const int FirstColumn = 1;
    const int LastColumn = 9;

    /// <summary>The upper edge of the hall's lower half, where hatches open.</summary>
    public const int FirstRow = 6;
    const int LastRow = 11;

    static readonly Direction[] fromUpperLeft = [Direction.Right, Direction.Down, Direction.Left, Direction.Up];
    static readonly Direction[] fromUpperRight = [Direction.Down, Direction.Left, Direction.Up, Direction.Right];
    static readonly Direction[] fromLowerRight = [Direction.Left, Direction.Up, Direction.Right, Direction.Down];
    static readonly Direction[] fromLowerLeft = [Direction.Up, Direction.Right, Direction.Down, Direction.Left];

    /// <summary>The cells without a hatch, in the order in which they are taken.</summary>
    readonly List<Vector2Int> free = [];

    public HatchCells()
    {
        for (var x = FirstColumn; x <= LastColumn; x++)
        for (var row = FirstRow; row <= LastRow; row++)
            free.Add(new Vector2Int(x, row));
    }

    public void Shuffle() => free.Shuffle();

    /// <summary>Takes a certain cell. No other hatch opens there until the cell is given back.</summary>
    public Vector2Int Take(Vector2Int cell)
    {
        free.Remove(cell);
        return cell;
    }

    /// <summary>Takes the next cell on which nothing stands; null if there is none.</summary>
    public Vector2Int? TakeNext(TileGrid grid)
    {
        foreach (var cell in free)
            if (grid.AboveFloorIsEmpty(cell))
                return Take(cell);
        return null;
    }

    public void GiveBack(Vector2Int cell) => free.Add(cell);

    /// <summary>A clockwise path round four cells, none of which lies beyond the cells where hatches open.</summary>
    public static Direction[] RoundAbout(Vector2Int cell) =>
        (cell.x >= LastColumn, cell.y <= FirstRow) switch
        {
            (false, true) => fromUpperLeft,
            (true, true) => fromUpperRight,
            (true, false) => fromLowerRight,
            _ => fromLowerLeft,
        };
}
