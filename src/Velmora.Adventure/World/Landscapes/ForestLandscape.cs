using Velmora.World.Maps;

namespace Velmora.World.Landscapes;

/// <summary>
/// A stage of the Forest: calm grass with paths and ponds, cliffs at its upper end, where they hide nobody, and hedges
/// everywhere else.
/// </summary>
sealed class ForestLandscape : ILandscape
{
    const int Tile = Layout.Tile;

    /// <summary>The seed of chance for the edges of paths, which must meet where a way leads on over a cliff.</summary>
    public const int PathSalt = 13;

    // The seeds for the edges of other ground.
    const int EarthSalt = 10;
    const int WaterSalt = 16;

    readonly Site site;
    readonly Cliffs cliffs;
    readonly Woods woods;
    readonly Hedges hedges;

    /// <summary>The cells that aren't deep in the woods.</summary>
    readonly List<(int X, int Row)> cells;

    /// <summary>The points where four of these cells meet.</summary>
    readonly List<(int X, int Row)> points;

    /// <summary>
    /// The cells that show ground. Behind a mill or a rock that stands among the trees, the woods go on instead.
    /// </summary>
    readonly List<(int X, int Row)> ground;
    readonly EdgeLayer edges;

    public ForestLandscape(Site site)
        : this(site, hasCliffs: !site.Map.IsBuilt) { }

    public ForestLandscape(Site site, bool hasCliffs)
    {
        this.site = site;
        cliffs = new Cliffs(site, hasCliffs);
        woods = new Woods(site, cliffs.IsRock);
        hedges = new Hedges(site, cliffs, woods);
        cells = woods.LeaveInSight(site.Area.Cells);
        points = woods.LeaveInSight(site.Area.Points);
        ground = cells.FindAll(cell => !(Land.IsWall(cell.X, cell.Row) && woods.HasSightAt(cell.X, cell.Row)));
        edges = new EdgeLayer(site, points);
    }

    MapFile Map => site.Map;
    Terrain Land => site.Land;
    Layout Layout => site.Layout;
    PictureBook Pictures => site.Pictures;

    public void Build()
    {
        LayGround();
        Layout.Light = LitBy.Dusk;
        hedges.Lay(points, edges);
        // Behind a clearing or a mill, scraps of the cliff would show between the treetops.
        cliffs.Lay(cells.FindAll(cell => !woods.HasSightAt(cell.X, cell.Row)), edges);
        Layout.Light = LitBy.Lamps;
        var garden = new Garden(Land, Layout, Pictures, cliffs.IsRock);
        if (!Map.IsBuilt)
            garden.PutUpFences();
        garden.PutUpPosts();
        new Ponds(Land, Layout, Pictures).Fill(cells.FindAll(IsOfPlace));
        new Tracks(site).Lay();
        Layout.Light = LitBy.Dusk;
        woods.Grow(garden.PlantTrees());
    }

    /// <summary>Whether the cell belongs to the map or to the fairground around it, and not to the woods.</summary>
    bool IsOfPlace((int X, int Row) cell) =>
        Land.Contains(cell.X, cell.Row) || Land.IsAround(cell.X, cell.Row) && !cliffs.IsRock(cell.X, cell.Row);

    void LayGround()
    {
        LayGrass();
        LaySunspots();
        if (Map.IsBuilt)
        {
            new Squares(site, "forest").Lay();
            return;
        }
        LayMoss();
        edges.Lay("edges/earth", EarthSalt, (x, row) => Land.FloorAt(x, row) == Floor.Earth);
        edges.Lay("edges/path", PathSalt, (x, row) => Land.FloorAt(x, row) == Floor.Path);
        edges.Lay("edges/water", WaterSalt, (x, row) => Land.FloorAt(x, row) == Floor.Water);
        new Dressing(Land, Layout, Pictures).Lay(cells.FindAll(IsOfPlace));
    }

    void LayGrass()
    {
        var grass = Variants("ground/grass", 8);
        var grassAround = Land.HasSurroundings ? Variants("runners_fair/grass", 8) : grass;
        foreach (var (x, row) in ground)
            if (!hedges.HidesGround(x, row))
                Layout.Lay(
                    (Land.Contains(x, row) ? grass : grassAround)[Land.Pick(grass.Length, x, row, question: 1)],
                    x * Tile,
                    row * Tile
                );
    }

    /// <summary>Lays spots of sunlight on the grass, at most one in each three by two cells.</summary>
    void LaySunspots()
    {
        var sunny = Variants("ground/sunny", 6);
        foreach (var (x, row) in ground)
            if (
                x % 3 == 0
                && row % 2 == 0
                && Land.Chance(x, row, question: 2) < 0.62f
                && (!Land.HasSurroundings || Land.Contains(x - 1, row) && Land.Contains(x + 3, row))
            )
                Layout.Lay(
                    sunny[Land.Pick(sunny.Length, x, row, question: 3)],
                    (int)((x + Land.Chance(x, row, question: 4) * 2 - 1) * Tile),
                    (int)((row + Land.Chance(x, row, question: 5)) * Tile)
                );
    }

    void LayMoss()
    {
        var moss = Variants("ground/moss", 6);
        foreach (var (x, row) in cells)
            if (Land.FloorAt(x, row) == Floor.Moss && Land.Chance(x, row, question: 7) < 0.4f)
                Layout.Lay(moss[Land.Pick(moss.Length, x, row, question: 8)], x * Tile - 14, row * Tile + 2);
    }

    Picture[] Variants(string name, int count) =>
        [.. Enumerable.Range(0, count).Select(variant => Pictures[$"{name}-{variant}"])];
}
