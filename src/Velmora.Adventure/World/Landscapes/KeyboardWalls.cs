namespace Velmora.World.Landscapes;

/// <summary>
/// Walls of lacquer with a golden rim, which show piano keys to whoever stands before them. They take up two cells
/// above and below the floor and one beside it; the concert house begins further out.
/// </summary>
sealed class KeyboardWalls
{
    const int Tile = Layout.Tile;

    /// <summary>The numbers of tops whose wall is one cell deep. These tops rise over the cell behind.</summary>
    static readonly int[] thin = [0, 2, 8, 2 | 8];

    /// <summary>All neighbours of a cell, in the order in which the number of a top's picture adds them up.</summary>
    static readonly (int X, int Row)[] around = [(0, -1), (1, 0), (0, 1), (-1, 0), (1, -1), (1, 1), (-1, 1), (-1, -1)];

    readonly Terrain land;
    readonly Layout layout;
    readonly PictureBook pictures;

    // The ring of walls around the stage. On sides with a door one more line of cells lies beyond it.
    readonly int left;
    readonly int top;
    readonly int right;
    readonly int bottom;

    public KeyboardWalls(Site site)
    {
        (_, land, layout, pictures, _, _) = site;
        (left, top) = (HasDoor(Direction.Left), HasDoor(Direction.Up));
        (right, bottom) = (land.Width - 1 - HasDoor(Direction.Right), land.Height - 1 - HasDoor(Direction.Down));

        int HasDoor(Direction side) => land.Doors.Any(door => door.Side == side) ? 1 : 0;
    }

    /// <summary>Whether a cell is floor. Upper doors stand in the wall; lower ones lead two cells further down.</summary>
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
        if ((neighbours & 4) == 0)
        {
            var end = (neighbours & (2 | 8)) switch
            {
                0 => "-both",
                2 => "-left",
                8 => "-right",
                _ => "",
            };
            var front = IsFloor(x, row + 1) ? $"keys-{(x % 7 + 7) % 7}" : "podium";
            layout.Set(pictures[$"keyboard/{front}{end}"], middle, centre);
        }

        var piece = pictures[$"keyboard/top-{neighbours:000}"];
        if (thin.Contains(neighbours))
            layout.Stand(
                piece,
                middle - (int)piece.Pivot.X,
                centre - (int)piece.Pivot.Y,
                foot: row * Tile + Layout.Feet
            );
        else
            layout.Set(piece, middle, centre);
        if ((neighbours & 5) == 5 && land.Chance(x, row, 3) < 0.2f)
            layout.Set(pictures["keyboard/gloss"], middle, centre);
    }

    /// <summary>Adds up which neighbours are walls. A corner counts only between two walls.</summary>
    int Neighbours(int x, int row)
    {
        var sum = 0;
        for (var i = 0; i < around.Length; i++)
            if (IsWall(x + around[i].X, row + around[i].Row))
                sum |= 1 << i;
        for (var i = 0; i < 4; i++)
            if ((sum & 1 << i) == 0 || (sum & 1 << (i + 1) % 4) == 0)
                sum &= ~(16 << i);
        return sum;
    }
}
