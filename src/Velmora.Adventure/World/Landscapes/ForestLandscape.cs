using Velmora.World.Maps;

namespace Velmora.World.Landscapes;

/// <summary>
/// A stage of the Forest: calm grass with paths and ponds, cliffs at its upper end, where they hide nobody, and hedges
/// everywhere else.
/// </summary>
sealed class ForestLandscape : ILandscape
{
    const int Tile = Layout.Tile;
    const int CliffHeight = 40;
    const int HedgeHeight = 16;

    readonly Site site;
    readonly MapFile map;
    readonly Terrain land;
    readonly Layout layout;
    readonly Area area;
    readonly PictureBook pictures;
    readonly Woods woods;

    // Everything that isn't deep in the woods: cells, and points where four of them meet.
    readonly List<(int X, int Row)> cells;
    readonly List<(int X, int Row)> points;

    /// <summary>The row below the cliff, for each column.</summary>
    readonly int[] cliffFeet;

    public ForestLandscape(Site site)
        : this(site, hasCliffs: !site.Map.IsBuilt) { }

    public ForestLandscape(Site site, bool hasCliffs)
    {
        this.site = site;
        map = site.Map;
        land = site.Land;
        layout = site.Layout;
        pictures = site.Pictures;
        area = site.Area;
        cliffFeet = hasCliffs ? CliffFeet() : [.. Enumerable.Repeat(int.MinValue, land.Width)];
        woods = new Woods(site, IsRock);
        cells = woods.LeaveInSight(area.Cells);
        points = woods.LeaveInSight(area.Points);
    }

    public void Build()
    {
        LayGround();
        layout.Light = LitBy.Dusk;
        LayHedges();
        LayCliffs();
        layout.Light = LitBy.Lamps;
        var garden = new Garden(land, layout, pictures, IsRock);
        if (!map.IsBuilt)
            garden.PutUpFences();
        garden.PutUpPosts();
        new Ponds(land, layout, pictures).Fill(cells.FindAll(IsDrawn));
        new Tracks(site).Lay();
        layout.Light = LitBy.Dusk;
        woods.Grow(garden.PlantTrees());
    }

    bool IsRock(int x, int row) => row < cliffFeet[Math.Clamp(x, 0, land.Width - 1)];

    bool IsHedge(int x, int row) =>
        land.IsWall(x, row) && !IsRock(x, row) && (!land.HasSurroundings || land.Contains(x, row));

    /// <summary>Whether a map or the fair around it says what lies in the cell.</summary>
    bool IsDrawn((int X, int Row) cell) =>
        land.Contains(cell.X, cell.Row) || land.IsAround(cell.X, cell.Row) && !IsRock(cell.X, cell.Row);

    /// <summary>Whether hedges or the cliff's turf cover the cell, so that nothing of the ground is seen there.</summary>
    bool IsBuried(int x, int row)
    {
        for (var column = x - 1; column <= x + 1; column++)
            if (!(IsHedge(column, row) && IsHedge(column, row + 1)) && !IsRock(column, row + 2))
                return false;
        return true;
    }

    // ---- ground

    void LayGround()
    {
        var grass = Variants("ground/grass", 8);
        var sunny = Variants("ground/sunny", 6);
        var moss = Variants("ground/moss", 6);
        var calm = Variants(land.HasSurroundings ? "runners_fair/grass" : "ground/grass", 8);
        foreach (var (x, row) in cells)
            if (!IsBuried(x, row))
                layout.Lay(
                    (land.Contains(x, row) ? grass : calm)[land.Pick(grass.Length, x, row, 1)],
                    x * Tile,
                    row * Tile
                );
        foreach (var (x, row) in cells)
            if (
                x % 3 == 0
                && row % 2 == 0
                && land.Chance(x, row, 2) < 0.62f
                && (!land.HasSurroundings || land.Contains(x - 1, row) && land.Contains(x + 3, row))
            )
                layout.Lay(
                    sunny[land.Pick(sunny.Length, x, row, 3)],
                    (int)((x + land.Chance(x, row, 4) * 2 - 1) * Tile),
                    (int)((row + land.Chance(x, row, 5)) * Tile)
                );
        if (map.IsBuilt)
        {
            new Squares(site, "forest").Lay();
            return;
        }
        foreach (var (x, row) in cells)
            if (land.FloorAt(x, row) == Floor.Moss && land.Chance(x, row, 7) < 0.4f)
                layout.Lay(moss[land.Pick(moss.Length, x, row, 8)], x * Tile - 14, row * Tile + 2);
        LayEdges("edges/earth", 10, Floor.Earth);
        LayEdges("edges/path", 13, Floor.Path);
        LayEdges("edges/water", 16, Floor.Water);
        new Dressing(land, layout, pictures).Lay(cells.FindAll(IsDrawn));
    }

    void LayEdges(string set, int salt, Floor floor) => LayEdges(set, salt, (x, row) => land.FloorAt(x, row) == floor);

    /// <param name="higher">Pixels by which the edge lies above the ground.</param>
    /// <param name="withInner">Whether to lay the pieces without an edge, too.</param>
    void LayEdges(string set, int salt, Func<int, int, bool> holds, int higher = 0, bool withInner = true)
    {
        var edges = new EdgeSet(pictures[set], salt, land);
        foreach (var (x, row) in points)
        {
            var (first, second) = edges.At(x, row, holds);
            LayPiece(first);
            LayPiece(second);

            void LayPiece(EdgeSet.Placed piece)
            {
                if (piece.Picture is not null && (withInner || piece.Corners != Corners.All))
                    layout.Lay(piece.Picture, x * Tile - Tile / 2, row * Tile - Tile / 2 - higher);
            }
        }
    }

    // ---- hedges

    void LayHedges()
    {
        LayEdges("edges/foot", 50, IsHedge, withInner: false);
        var edges = new EdgeSet(pictures["edges/hedge"], 50, land);
        foreach (var (x, row) in points)
        {
            var (first, second) = edges.At(x, row, IsHedge);
            // Above a low edge, the rest of the hedge keeps its full height.
            if (Hides(first.Corners | second.Corners) && (IsHedge(x - 1, row - 1) || IsHedge(x, row - 1)))
                PutUp(edges.At(x, row, (column, _) => IsHedge(column, row - 1)).First);
            PutUp(first);
            PutUp(second);

            void PutUp(EdgeSet.Placed piece)
            {
                if (piece.Picture is null)
                    return;
                // A hedge is low where somebody can stand behind it, who is then seen down to his feet.
                var height = Hides(piece.Corners) ? 0 : HedgeHeight;
                var (left, top) = (x * Tile - Tile / 2, row * Tile - Tile / 2 - height);
                // The hedge's inner pieces hide nobody, and must not cover a clearing.
                if (piece.Corners == Corners.All && woods.HasSightAt(x, row))
                    layout.Lay(piece.Picture, left, top);
                else
                    layout.Stand(
                        piece.Picture,
                        left,
                        top,
                        Hides(piece.Corners) ? row * Tile + 2 : (row - 1) * Tile + 1
                    );
            }
        }
    }

    /// <summary>Whether somebody can stand behind a piece of the hedge, because its upper edge is free.</summary>
    static bool Hides(Corners corners) =>
        (corners & Corners.Left) == Corners.LowerLeft || (corners & Corners.Right) == Corners.LowerRight;

    // ---- cliffs

    /// <summary>
    /// Finds the lower end of the cliff that closes the stage's upper end. Where that end lies much lower, hedges take
    /// over.
    /// </summary>
    int[] CliffFeet()
    {
        var feet = new int[land.Width];
        for (var x = 0; x < feet.Length; x++)
        {
            var door = land.Doors.FirstOrDefault(door => door.Side == Direction.Up && door.X == x, new(x, -1, default));
            while (feet[x] < land.Height && (feet[x] <= door.Row || land.IsWall(x, feet[x])))
                feet[x]++;
        }
        var highest = feet.Min();
        var good = Enumerable.Range(0, feet.Length).Where(x => feet[x] <= highest + 2).ToList();
        return [.. Enumerable.Range(0, feet.Length).Select(x => feet[good.MinBy(other => Math.Abs(other - x))])];
    }

    void LayCliffs()
    {
        foreach (var (x, row) in cells)
            if (IsRock(x, row) && !IsRock(x, row + 1))
                layout.Lay(
                    pictures[$"cliff/{Side(x, x - 1, row)}{Side(x + 1, x + 1, row)}-{land.Pick(3, x, row, 61)}"],
                    x * Tile,
                    row * Tile - 12
                );
        LayEdges("edges/ledge", 62, IsRock, CliffHeight);
        foreach (var door in land.Doors)
            if (door.Side == Direction.Up)
                LayWayUp(door);
    }

    /// <summary>
    /// What crosses the side of a cliff's front: 0 is a joint, 1 a boulder, 2 nothing, since the cliff ends there.
    /// </summary>
    int Side(int side, int beside, int row) =>
        !IsRock(beside, row) ? 2
        : IsRock(beside, row + 1) ? 0
        : land.Chance(side, row, 60) < 0.6f ? 1
        : 0;

    /// <summary>Lets the way behind an upper door go on over the cliff.</summary>
    void LayWayUp(Doorway door)
    {
        var path = new EdgeSet(pictures["edges/path"], 13, land);
        for (var row = area.Top; row < door.Row + 2; row++)
        for (var x = door.X; x < door.X + 2; x++)
        {
            if (path.At(x, row, (column, _) => column == door.X).First.Picture is not { } piece)
                continue;
            // The lowest piece of the way ends at the cliff's edge.
            if (row == door.Row + 1)
                piece = piece.Cut(new(0, 0, Tile, 14));
            layout.Lay(piece, x * Tile - Tile / 2, row * Tile - Tile / 2 - CliffHeight);
        }
    }

    Picture[] Variants(string name, int count) =>
        [.. Enumerable.Range(0, count).Select(variant => pictures[$"{name}-{variant}"])];
}
