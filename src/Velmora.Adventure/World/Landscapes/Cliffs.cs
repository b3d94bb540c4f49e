namespace Velmora.World.Landscapes;

/// <summary>The cliffs that close the upper end of a stage in the Forest.</summary>
/// <param name="exist">Whether the place has cliffs at all. Otherwise hedges close its upper end, too.</param>
sealed class Cliffs(Site site, bool exist)
{
    const int Tile = Layout.Tile;

    /// <summary>Pixels by which the turf on a cliff lies above the ground.</summary>
    const int Height = 40;

    /// <summary>Pixels by which a cliff's front begins above its cell.</summary>
    const int FrontRise = 12;

    /// <summary>How many pictures there are of each piece of the front.</summary>
    const int Fronts = 3;

    /// <summary>The share of joints between two pieces of the front that a boulder covers.</summary>
    const float BoulderShare = 0.6f;

    /// <summary>Pixels of the way's lowest piece that lie on the cliff. The piece ends at the cliff's edge.</summary>
    const int LastPieceOfWay = 14;

    /// <summary>The seed of chance for the edges of the turf on the cliff.</summary>
    const int LedgeSalt = 62;

    /// <summary>What crosses one side of a piece of a cliff's front. Its number stands in the picture's name.</summary>
    enum Crossing
    {
        Joint = 0,
        Boulder = 1,

        /// <summary>Nothing, because the cliff ends there.</summary>
        End = 2,
    }

    readonly Terrain land = site.Land;

    /// <summary>The row below the cliff, for each column.</summary>
    readonly int[] footRows = exist ? FindFeet(site.Land) : [.. Enumerable.Repeat(int.MinValue, site.Land.Width)];

    public bool IsRock(int x, int row) => row < footRows[Math.Clamp(x, 0, land.Width - 1)];

    /// <summary>
    /// Finds the lower end of the cliff for each column. Where the stage's upper end lies much lower than elsewhere,
    /// hedges take over.
    /// </summary>
    static int[] FindFeet(Terrain land)
    {
        var ends = new int[land.Width];
        for (var x = 0; x < ends.Length; x++)
        {
            var door = land.Doors.FirstOrDefault(door => door.Side == Direction.Up && door.X == x, new(x, -1, default));
            while (ends[x] < land.Height && (ends[x] <= door.Row || land.IsWall(x, ends[x])))
                ends[x]++;
        }
        var highest = ends.Min();
        var columns = Enumerable.Range(0, ends.Length);
        var nearTop = columns.Where(x => ends[x] <= highest + 2).ToList();
        return [.. columns.Select(x => ends[nearTop.MinBy(other => Math.Abs(other - x))])];
    }

    /// <param name="cells">The cells that can be seen.</param>
    public void Lay(List<(int X, int Row)> cells, EdgeLayer edges)
    {
        foreach (var (x, row) in cells)
            if (IsRock(x, row) && !IsRock(x, row + 1))
            {
                var left = (int)CrossingAt(x, x - 1, row);
                var right = (int)CrossingAt(x + 1, x + 1, row);
                site.Layout.Lay(
                    site.Pictures[$"cliff/{left}{right}-{land.Pick(Fronts, x, row, question: 61)}"],
                    x * Tile,
                    row * Tile - FrontRise
                );
            }
        edges.Lay("edges/ledge", LedgeSalt, IsRock, Height);
        foreach (var door in land.Doors)
            if (door.Side == Direction.Up)
                LayWayUp(door);
    }

    /// <param name="line">The line between two cells, so that both pieces beside it get the same answer.</param>
    /// <param name="beside">The column on the other side of that line.</param>
    Crossing CrossingAt(int line, int beside, int row) =>
        !IsRock(beside, row) ? Crossing.End
        : IsRock(beside, row + 1) ? Crossing.Joint
        : land.Chance(line, row, question: 60) < BoulderShare ? Crossing.Boulder
        : Crossing.Joint;

    /// <summary>Lets the way behind an upper door go on over the cliff.</summary>
    void LayWayUp(Doorway door)
    {
        var path = new EdgeSet(site.Pictures["edges/path"], ForestLandscape.PathSalt, land);
        for (var row = site.Area.Top; row < door.Row + 2; row++)
        for (var x = door.X; x < door.X + 2; x++)
        {
            if (path.At(x, row, (column, _) => column == door.X).First.Picture is not { } piece)
                continue;
            if (row == door.Row + 1)
                piece = piece.Cut(new(0, 0, Tile, LastPieceOfWay));
            site.Layout.Lay(piece, x * Tile - Tile / 2, row * Tile - Tile / 2 - Height);
        }
    }
}
