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
        if (!IsSunlit)
            LayCells(light: $"squares/{kind}-light", dark: $"squares/{kind}-dark");
        EdgeSet Detail(int shade) => new(pictures[DetailOf(kind, shade)], DetailSalt, land);
        // A piece begins in the middle of the cell to its upper left.
        var dark = Detail(0);
        var light = Detail(1);
        LayEdges((x, row) => IsLight(x, row) ? light : dark, (x, row) => land.FloorAt(x, row) == Floor.Path);
        if (IsSunlit)
            LayCells(light: $"squares/{kind}-sun");
        var barrier = new EdgeSet(pictures[BarrierOf(kind)], BarrierSalt, land);
        LayEdges((_, _) => barrier, land.IsBarrier);
    }

    /// <summary>Whether the Forest's own meadow lies below the squares, and every second cell is in the sun.</summary>
    bool IsSunlit => kind == "forest";

    void LayCells(string light, string? dark = null)
    {
        for (var row = 0; row < land.Height; row++)
        for (var x = 0; x < land.Width; x++)
            if (!land.IsWall(x, row) && (IsLight(x, row) ? light : dark) is { } picture)
                layout.Lay(pictures[picture], x * Tile, row * Tile);
    }

    /// <summary>The picture with the edges of painted ground, on dark squares (0) or on light ones (1).</summary>
    public static string DetailOf(string kind, int shade) =>
        kind == "forest" ? "edges/path" : $"squares/{kind}-detail-{shade}";

    public static string BarrierOf(string kind) => kind == "forest" ? "edges/water" : $"squares/{kind}-barrier";

    static bool IsLight(int x, int row) => (x + row) % 2 == 0;

    void LayEdges(Func<int, int, EdgeSet> setAt, Func<int, int, bool> holds)
    {
        for (var row = 0; row <= land.Height; row++)
        for (var x = 0; x <= land.Width; x++)
        {
            var (first, second) = setAt(x, row).At(x, row, holds);
            foreach (var piece in (ReadOnlySpan<EdgeSet.Placed>)[first, second])
                if (piece.Picture is { } picture)
                    layout.Lay(picture, x * Tile - Tile / 2, row * Tile - Tile / 2);
        }
    }
}
