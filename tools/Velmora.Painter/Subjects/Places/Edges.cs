namespace Velmora.Painter.Subjects.Places;

/// <summary>
/// Pieces of one tile that lie between four cells and carry the edge of an area: a path, a pond, a hedge. An edge
/// crosses each side of its piece near the middle, at one of three places. Pieces that share a side agree about the
/// place, so they always meet, and no two stretches look alike.
/// </summary>
static class Edges
{
    public const int Tile = 32;

    /// <summary>
    /// Pixels around each piece that are painted, too, so that its pixels know how the edge continues.
    /// </summary>
    public const int Rim = 8;

    /// <summary>Number of pieces without an edge.</summary>
    const int Inner = 8;

    /// <summary>The rows of a set, from above. The last one holds the pieces without an edge.</summary>
    static readonly Corners[] shapes =
    [
        Corners.UpperLeft,
        Corners.UpperRight,
        Corners.LowerLeft,
        Corners.LowerRight,
        Corners.Upper,
        Corners.Lower,
        Corners.Left,
        Corners.Right,
        Corners.All ^ Corners.UpperLeft,
        Corners.All ^ Corners.UpperRight,
        Corners.All ^ Corners.LowerLeft,
        Corners.All ^ Corners.LowerRight,
    ];

    /// <summary>The places at which an edge crosses a side of its piece, counted from the side's middle.</summary>
    static readonly double[] crossings = [-4, 0, 4];

    /// <summary>Pieces of each shape: one for each pair of crossings.</summary>
    const int Variants = 9;

    /// <summary>All pieces of an area on one picture, with a row for each shape.</summary>
    public static Picture Set(Func<Piece, Picture> draw)
    {
        var set = new Picture(Variants * Tile, (shapes.Length + 1) * Tile);
        for (var row = 0; row < shapes.Length; row++)
        for (var column = 0; column < Variants; column++)
        {
            var corners = shapes[row];
            var (start, end) = (crossings[column / 3], crossings[column % 3]);
            set.Add(draw(new(corners, start, end, column + (int)corners * Variants)), column * Tile, row * Tile);
        }
        for (var column = 0; column < Inner; column++)
            set.Add(draw(new(Corners.All, Start: 0, End: 0, column)), column * Tile, shapes.Length * Tile);
        return set;
    }

    /// <summary>Begins a piece, with a rim around it.</summary>
    public static Figure Figure() => new(Tile + 2 * Rim, Tile + 2 * Rim, origin: (Rim, Rim));

    /// <summary>The finished piece without its rim.</summary>
    public static Picture Cut(Figure fig) => fig.Image().Crop(Rim, Rim, Rim + Tile, Rim + Tile);
}
