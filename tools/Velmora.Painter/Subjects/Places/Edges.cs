namespace Velmora.Painter.Subjects.Places;

/// <summary>The corners of a piece whose cells belong to its area.</summary>
[Flags]
enum Corners
{
    UpperLeft = 1,
    UpperRight = 2,
    LowerLeft = 4,
    LowerRight = 8,
    Upper = UpperLeft | UpperRight,
    Lower = LowerLeft | LowerRight,
    Left = UpperLeft | LowerLeft,
    Right = UpperRight | LowerRight,
    All = Upper | Lower,
}

/// <summary>One piece of an area, with its part of the area's edge.</summary>
/// <param name="Corners">The piece's corners whose cells belong to the area.</param>
/// <param name="Start">
/// Distance from the side's middle at which the edge crosses the left or upper side; at a corner: the upper or lower
/// side.
/// </param>
/// <param name="End">
/// Distance from the side's middle at which the edge crosses the right or lower side; at a corner: the left or right
/// side.
/// </param>
readonly record struct Piece(Corners Corners, double Start, double End, int Seed)
{
    /// <summary>Whether the piece lies within the area and has no edge.</summary>
    public bool IsInner => Corners == Corners.All;

    public bool IsStraight => Corners.IsLying() || Corners.IsUpright();

    /// <summary>The piece with an edge that crosses both sides nearer to their middles, or further from them.</summary>
    public Piece Swung(double factor) => this with { Start = Start * factor, End = End * factor };
}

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

    static readonly double[] crossings = [-4, 0, 4];

    /// <summary>All pieces of an area on one picture: a row for each shape, nine pieces a row.</summary>
    public static Picture Set(Func<Piece, Picture> draw)
    {
        var set = new Picture(9 * Tile, (shapes.Length + 1) * Tile);
        for (var row = 0; row < shapes.Length; row++)
        for (var column = 0; column < 9; column++)
        {
            var corners = shapes[row];
            var (start, end) = (crossings[column / 3], crossings[column % 3]);
            set.Add(draw(new(corners, start, end, column + (int)corners * 9)), column * Tile, row * Tile);
        }
        for (var column = 0; column < Inner; column++)
            set.Add(draw(new(Corners.All, Start: 0, End: 0, column)), column * Tile, shapes.Length * Tile);
        return set;
    }

    public static bool IsLying(this Corners corners) => corners is Corners.Upper or Corners.Lower;

    public static bool IsUpright(this Corners corners) => corners is Corners.Left or Corners.Right;

    /// <summary>Whether the piece has a lower edge, below which a wall shows its front.</summary>
    public static bool Hangs(this Corners corners) =>
        corners
            is Corners.UpperLeft
                or Corners.UpperRight
                or Corners.Upper
                or (Corners.All ^ Corners.LowerLeft)
                or (Corners.All ^ Corners.LowerRight);

    public static Figure Figure() => new(Tile + 2 * Rim, Tile + 2 * Rim, origin: (Rim, Rim));

    public static Picture Cut(Figure fig) => fig.Image().Crop(Rim, Rim, Rim + Tile, Rim + Tile);

    /// <summary>The pixels that one of the given steps, each (right, down), reaches from the area.</summary>
    public static Area Near(this Area area, params (int Right, int Down)[] steps)
    {
        var near = new Area(area.Width, area.Height);
        foreach (var (right, down) in steps)
            near |= area.Shifted(right, down);
        return near;
    }

    /// <summary>Whether the area holds a whole box of pixels.</summary>
    public static bool Holds(this Area area, int left, int top, int width, int height)
    {
        for (var y = top; y < top + height; y++)
        for (var x = left; x < left + width; x++)
            if (!area[x, y])
                return false;
        return true;
    }

    /// <summary>Cuts the lower rim into blades of 1 to 3 pixels.</summary>
    public static Area Blades(this Area area, int seed)
    {
        var lengths = Dice.Plain(seed).Row(0, 4, area.Width);
        return new(
            area.Width,
            area.Height,
            (x, y) => area[x, y] && !Enumerable.Range(1, 3).Any(down => lengths[x] >= down && !area[x, y + down])
        );
    }
}
