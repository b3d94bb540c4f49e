namespace Velmora.World.Landscapes;

/// <summary>
/// The floor of stages that players build: squares in two shades, so that cells are easily counted, and the ground that
/// the players have painted. Painted ground only looks nice; barriers stop feet and let shots pass.
/// </summary>
/// <param name="kind">The kind of floor: "forest", "toy", "music" or "testroom".</param>
sealed class Squares(Site site, string kind)
{
    const int Tile = Layout.Tile;

    // Seeds of the edges of painted ground and of barriers. Other ones would change how all stages look.
    const int DetailSalt = 100;
    const int BarrierSalt = 103;

    readonly Terrain land = site.Land;
    readonly Layout layout = site.Layout;
    readonly PictureBook pictures = site.Pictures;

    public void Lay()
    {
        if (!IsMeadow(kind))
            LayCells(light: $"squares/{kind}-light", dark: $"squares/{kind}-dark");
        var dark = Edges(DetailOf(kind, shade: 0), DetailSalt);
        var light = Edges(DetailOf(kind, shade: 1), DetailSalt);
        LayEdges((x, row) => IsLight(x, row) ? light : dark, (x, row) => land.FloorAt(x, row) == Floor.Path);
        if (IsMeadow(kind))
            LayCells(light: $"squares/{kind}-sun");
        var barrier = Edges(BarrierOf(kind), BarrierSalt);
        LayEdges((_, _) => barrier, land.IsBarrier);
    }

    EdgeSet Edges(string picture, int salt) => new(pictures[picture], salt, land);

    /// <summary>
    /// Whether the Forest's own meadow lies below the squares, and every second cell is in the sun. Its painted ground
    /// has the edges of the Forest's paths and ponds, too.
    /// </summary>
    static bool IsMeadow(string kind) => kind == "forest";

    void LayCells(string light, string? dark = null)
    {
        for (var row = 0; row < land.Height; row++)
        for (var x = 0; x < land.Width; x++)
            if (!land.IsWall(x, row) && (IsLight(x, row) ? light : dark) is { } picture)
                layout.Lay(pictures[picture], x * Tile, row * Tile);
    }

    /// <summary>The picture with the edges of painted ground, on dark squares (0) or on light ones (1).</summary>
    public static string DetailOf(string kind, int shade) =>
        IsMeadow(kind) ? "edges/path" : $"squares/{kind}-detail-{shade}";

    public static string BarrierOf(string kind) => IsMeadow(kind) ? "edges/water" : $"squares/{kind}-barrier";

    static bool IsLight(int x, int row) => (x + row) % 2 == 0;

    /// <param name="isInside">Whether a cell belongs to the area that has these edges.</param>
    void LayEdges(Func<int, int, EdgeSet> setAt, Func<int, int, bool> isInside)
    {
        for (var row = 0; row <= land.Height; row++)
        for (var x = 0; x <= land.Width; x++)
        {
            var (first, second) = setAt(x, row).At(x, row, isInside);
            // Edge pieces lie around the cell's upper left corner, so they begin half a cell further up and left.
            foreach (var piece in (ReadOnlySpan<EdgeSet.Placed>)[first, second])
                if (piece.Picture is { } picture)
                    layout.Lay(picture, x * Tile - Tile / 2, row * Tile - Tile / 2);
        }
    }
}
