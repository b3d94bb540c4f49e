namespace Velmora.World.Landscapes;

/// <summary>
/// Walls of lacquer with a golden rim, which show piano keys to whoever stands before them. They take up two cells
/// above and below the floor and one beside it; the concert house begins further out.
/// </summary>
sealed class KeyboardWalls
{
    const int Tile = Layout.Tile;

    /// <summary>How many pictures there are of piano keys. They take turns from column to column.</summary>
    const int Keys = 7;

    /// <summary>
    /// The neighbours of a cell that are wall. Their sum is the number in the name of the top's picture.
    /// </summary>
    [Flags]
    enum Walls
    {
        None = 0,
        Above = 1,
        Right = 2,
        Below = 4,
        Left = 8,
        AboveRight = 16,
        BelowRight = 32,
        BelowLeft = 64,
        AboveLeft = 128,
    }

    /// <summary>All neighbours of a cell, in the order of <see cref="Walls"/>.</summary>
    static readonly (int X, int Row)[] around = [(0, -1), (1, 0), (0, 1), (-1, 0), (1, -1), (1, 1), (-1, 1), (-1, -1)];

    readonly Terrain land;
    readonly Layout layout;
    readonly PictureBook pictures;

    /// <summary>Whether lamps take the place of reflections.</summary>
    readonly bool hasLamps;

    // The ring of walls around the stage. On sides with a door one more line of cells lies beyond it.
    readonly int left;
    readonly int top;
    readonly int right;
    readonly int bottom;

    public KeyboardWalls(Site site)
    {
        land = site.Land;
        layout = site.Layout;
        pictures = site.Pictures;
        hasLamps = site.Map.Has(MapExtras.Audience);
        left = RingAt(Direction.Left);
        top = RingAt(Direction.Up);
        right = land.Width - 1 - RingAt(Direction.Right);
        bottom = land.Height - 1 - RingAt(Direction.Down);

        int RingAt(Direction side) => land.Doors.Any(door => door.Side == side) ? 1 : 0;
    }

    /// <summary>
    /// Whether a cell is floor. Upper doors stand in the wall; lower ones lead two cells further down.
    /// </summary>
    public bool IsFloor(int x, int row)
    {
        foreach (var door in land.Doors)
            if (door.X == x && (door.Row == row || door.Side == Direction.Down && row - door.Row is 1 or 2))
                return door.Side != Direction.Up;
        return x >= left && x <= right && row >= top && row <= bottom && !land.IsWall(x, row);
    }

    /// <summary>Whether the way out of the stage leads down through this cell.</summary>
    bool LeadsDown(int x, int row) =>
        land.Doors.Any(door => door.Side == Direction.Down && door.X == x && row > door.Row);

    public bool IsWall(int x, int row)
    {
        if (IsFloor(x, row) || x < left || x > right || LeadsDown(x, row))
            return false;
        for (var column = x - 1; column <= x + 1; column++)
        for (var line = row - 2; line <= row + 2; line++)
            if (IsFloor(column, line))
                return true;
        return false;
    }

    public void PutUp()
    {
        for (var row = top - 2; row <= bottom + 4; row++)
        for (var x = left; x <= right; x++)
            if (IsWall(x, row))
                PutUp(x, row);
    }

    void PutUp(int x, int row)
    {
        var neighbours = Neighbours(x, row);
        var (middle, centre) = (x * Tile + Tile / 2, row * Tile + Tile / 2);
        if (!neighbours.HasFlag(Walls.Below))
        {
            var end = (neighbours & (Walls.Left | Walls.Right)) switch
            {
                Walls.None => "-both",
                Walls.Right => "-left",
                Walls.Left => "-right",
                _ => "",
            };
            var front = IsFloor(x, row + 1) ? $"keys-{(x % Keys + Keys) % Keys}" : "podium";
            layout.Set(pictures[$"keyboard/{front}{end}"], middle, centre);
        }

        var piece = pictures[$"keyboard/top-{(int)neighbours:000}"];
        // A wall that is one cell deep rises over the cell behind it.
        if ((neighbours & ~(Walls.Left | Walls.Right)) == Walls.None)
            layout.Stand(
                piece,
                middle - (int)piece.Pivot.X,
                centre - (int)piece.Pivot.Y,
                foot: row * Tile + Layout.Feet
            );
        else
            layout.Set(piece, middle, centre);
        if (!hasLamps && neighbours.HasFlag(Walls.Above | Walls.Below) && land.Chance(x, row, question: 3) < 0.2f)
            layout.Set(pictures["keyboard/gloss"], middle, centre);
    }

    /// <summary>Returns which neighbours are walls. A corner counts only between two walls.</summary>
    Walls Neighbours(int x, int row)
    {
        var walls = Walls.None;
        for (var i = 0; i < around.Length; i++)
            if (IsWall(x + around[i].X, row + around[i].Row))
                walls |= (Walls)(1 << i);
        if (!walls.HasFlag(Walls.Above | Walls.Right))
            walls &= ~Walls.AboveRight;
        if (!walls.HasFlag(Walls.Below | Walls.Right))
            walls &= ~Walls.BelowRight;
        if (!walls.HasFlag(Walls.Below | Walls.Left))
            walls &= ~Walls.BelowLeft;
        if (!walls.HasFlag(Walls.Above | Walls.Left))
            walls &= ~Walls.AboveLeft;
        return walls;
    }
}
