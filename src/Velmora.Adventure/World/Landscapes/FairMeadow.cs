namespace Velmora.World.Landscapes;

/// <summary>
/// The ground of the fair around the arena: grass at dusk, trodden ways, confetti, and the light of lamps.
/// </summary>
sealed class FairMeadow(Site site)
{
    const int Tile = Layout.Tile;

    /// <summary>The seed of the path's edges.</summary>
    const int PathSalt = 111;

    /// <summary>The number of patches of lighter grass, and of handfuls of confetti.</summary>
    const int Patches = 44;
    const int Handfuls = 60;

    /// <summary>The pictures of each kind from which chance picks.</summary>
    const int Kinds = 4;

    /// <summary>The cells within which chance lays patches and confetti around the arena.</summary>
    static readonly Area around = new(-14, -6, 27, 19);

    readonly Terrain land = site.Land;
    readonly Layout layout = site.Layout;
    readonly PictureBook pictures = site.Pictures;

    /// <param name="lamps">The feet of everything that throws light on the ground, and how far it does.</param>
    public void Lay((int X, int Foot, bool IsWide)[] lamps)
    {
        layout.Surround(pictures["fair_ground/grass"]);
        Strew("patch", Patches, question: 110);
        LayWays();
        Strew("confetti", Handfuls, question: 114);
        foreach (var (x, foot, isWide) in lamps)
            layout.LayAround(pictures[isWide ? "fair_ground/lamplight-wide" : "fair_ground/lamplight"], x, foot);
    }

    void Strew(string name, int count, int question)
    {
        for (var i = 0; i < count; i++)
        {
            var x = around.Left * Tile + land.Pick((around.Right - around.Left) * Tile, i, 0, question);
            var y = around.Top * Tile + land.Pick((around.Bottom - around.Top) * Tile, i, 1, question);
            layout.LayAround(pictures[$"fair_ground/{name}-{i % Kinds}"], x, y);
        }
    }

    void LayWays()
    {
        var path = new EdgeSet(pictures["fair_ground/path"], PathSalt, land);
        foreach (var (x, row) in site.Area.Points)
            if (path.At(x, row, IsWay).First.Picture is { } piece)
                layout.Lay(piece, x * Tile - Tile / 2, row * Tile - Tile / 2);
    }

    /// <summary>
    /// Whether a cell belongs to the path that leads around the arena and from there to all attractions.
    /// </summary>
    bool IsWay(int x, int row) =>
        (x, row) switch
        {
            (>= -1, >= -1) when x <= land.Width && row <= land.Height => true,
            (< 0, 6 or 7) or (> 0, 7 or 8) => true,
            (6 or 7, > 0) => true,
            (-6 or -5, > 3 and < 12) => true,
            (17 or 18, > 3 and < 9) or (19 or 20, > 7 and < 11) or (16 or 17, > 8 and < 15) => true,
            _ => false,
        };
}
