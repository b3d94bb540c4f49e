namespace Velmora.World.Landscapes;

/// <summary>
/// Walls of a house without a roof. A wall above open floor shows its front, which reaches above its cell; all others
/// show their tops. Each kind of house has a sheet with the same names of pieces.
/// </summary>
sealed class Masonry(Site site, string sheet)
{
    const int Tile = Layout.Tile;

    /// <summary>Pixels by which a front reaches above its cell.</summary>
    const int FrontRise = 8;

    readonly Terrain land = site.Land;
    readonly Layout layout = site.Layout;
    readonly PictureBook pictures = site.Pictures;

    /// <summary>
    /// Whether the walls end a cell beyond the floor, where the world outside begins. Cellars have no outside.
    /// </summary>
    public bool HasOutside { get; init; }

    bool IsTop(int x, int row) =>
        land.IsWall(x, row) && land.IsWall(x, row + 1) && (!HasOutside || IsBesideFloor(x, row));

    bool IsBesideFloor(int x, int row)
    {
        // A wall's front lies between its top and the floor below, so a top may be two rows above the floor.
        for (var line = row - 1; line <= row + 2; line++)
        for (var column = x - 1; column <= x + 1; column++)
            if (!land.IsWall(column, line))
                return true;
        return false;
    }

    public void LayFront(string piece, int x, int row) =>
        layout.LayWall(pictures[$"{sheet}/{piece}"], x * Tile, row * Tile - FrontRise);

    /// <summary>
    /// Lays the tops of all walls. Tops above a front begin a little further up, and hide what lies behind.
    /// </summary>
    public void LayTops(List<(int X, int Row)> points)
    {
        foreach (var isRaised in (bool[])[false, true])
        foreach (var (x, row) in points)
        {
            var (first, second) = EdgeSet.ShapesAt(x, row, IsTop);
            LayTop(first, x, row, isRaised);
            LayTop(second, x, row, isRaised);
        }
    }

    void LayTop(Corners shape, int x, int row, bool isRaised)
    {
        if (shape == Corners.None)
            return;
        if (!isRaised && shape == (Corners.All ^ Corners.LowerRight))
            // The upright edge below a raised piece goes on up to that piece.
            shape = Corners.Left;
        else if (!isRaised && shape == (Corners.All ^ Corners.LowerLeft))
            shape = Corners.Right;
        else if (isRaised != EdgeSet.Hangs(shape))
            return;

        layout.LayWall(
            pictures[$"{sheet}/top-{(int)shape:00}"],
            x * Tile - Tile / 2,
            row * Tile - Tile / 2 - (isRaised ? FrontRise : 0)
        );
    }
}
