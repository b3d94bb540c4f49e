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
    static readonly Corners[] Shapes =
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

    static readonly double[] Crossings = [-4, 0, 4];

    /// <summary>
    /// Draws a piece from its corners, the distances from the middles of its two sides at which the edge crosses them,
    /// and its seed.
    /// </summary>
    public delegate Picture Piece(Corners corners, double a, double b, int seed);

    /// <summary>All pieces of an area on one picture: a row for each shape, nine pieces a row.</summary>
    public static Picture Set(Piece draw)
    {
        var set = new Picture(9 * Tile, (Shapes.Length + 1) * Tile);
        for (var row = 0; row < Shapes.Length; row++)
        for (var column = 0; column < 9; column++)
        {
            var (corners, a, b) = (Shapes[row], Crossings[column / 3], Crossings[column % 3]);
            set.Add(draw(corners, a, b, column + (int)corners * 9), column * Tile, row * Tile);
        }
        for (var column = 0; column < Inner; column++)
            set.Add(draw(Corners.All, 0, 0, column), column * Tile, Shapes.Length * Tile);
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

/// <summary>The course of an edge through its piece.</summary>
sealed class Edge
{
    const double Middle = Edges.Tile / 2.0;

    readonly Corners corners;

    /// <summary>The corner that differs from the other three.</summary>
    readonly Corners single;
    readonly double a;
    readonly double b;
    readonly double power;
    readonly (double Start, double High)[] waves;

    /// <param name="a">
    /// Distance from the side's middle at which the edge crosses the left or upper side; at a corner: the upper or
    /// lower side.
    /// </param>
    /// <param name="b">
    /// Distance from the side's middle at which the edge crosses the right or lower side; at a corner: the left or
    /// right side.
    /// </param>
    /// <param name="size">Size of the edge's wobble.</param>
    /// <param name="power">Above 2.5, corners get squarer.</param>
    public Edge(Corners corners, double a, double b, int seed = 0, double size = 1.5, double power = 2.5)
    {
        (this.corners, this.a, this.b, this.power) = (corners, a, b, power);
        single = int.PopCount((int)corners) == 1 ? corners : Corners.All ^ corners;
        var dice = new Dice(seed);
        waves = [.. Enumerable.Range(1, 3).Select(k => (dice.Between(0, 6.28), size * dice.Between(0.3, 1) / Sqrt(k)))];
    }

    bool IsStraight => corners.IsLying() || corners.IsUpright();
    bool IsRight => single is Corners.UpperRight or Corners.LowerRight;
    bool IsLow => single is Corners.LowerLeft or Corners.LowerRight;
    double Wide => Middle + (IsRight ? -a : a);
    double High => Middle + (IsLow ? -b : b);

    public bool Holds(double x, double y)
    {
        if (IsStraight)
        {
            var (along, across) = corners.IsLying() ? (x, y) : (y, x);
            return across < Line(Clamp(along / Edges.Tile, 0, 1)) == corners is Corners.Upper or Corners.Left;
        }
        var u = Clamp(IsRight ? Edges.Tile - x : x, 0, Edges.Tile) / Wide;
        var v = Clamp(IsLow ? Edges.Tile - y : y, 0, Edges.Tile) / High;
        var reach = Pow(Pow(u, power) + Pow(v, power), 1 / power);
        return reach < 1 + Wobble(Atan2(v, u) / (PI / 2)) / Middle == (single == corners);
    }

    /// <summary>A point of the edge, from 0 at one side to 1 at the other.</summary>
    public (double X, double Y) At(double t)
    {
        if (IsStraight)
            return corners.IsLying() ? (t * Edges.Tile, Line(t)) : (Line(t), t * Edges.Tile);
        var far = 1 + Wobble(t) / Middle;
        var x = Wide * Pow(Cos(t * PI / 2), 2 / power) * far;
        var y = High * Pow(Sin(t * PI / 2), 2 / power) * far;
        return (IsRight ? Edges.Tile - x : x, IsLow ? Edges.Tile - y : y);
    }

    /// <summary>The direction that points out of the area at a point of the edge.</summary>
    public (double X, double Y) Outward(double x, double y)
    {
        var free = Enumerable
            .Range(0, 16)
            .Select(k => (X: Cos(k * PI / 8), Y: Sin(k * PI / 8)))
            .Where(way => !Holds(x + way.X * 5, y + way.Y * 5))
            .ToList();
        return (free.Average(way => way.X) * 1.5, free.Average(way => way.Y) * 1.5);
    }

    double Line(double t) => Middle + a + (b - a) * Soft((t - 0.1) / 0.8) + Wobble(t);

    /// <summary>
    /// How far the edge wobbles at a point: not at all at both ends, where it must meet the neighbouring pieces.
    /// </summary>
    double Wobble(double t)
    {
        var wobble = 0.0;
        for (var k = 0; k < waves.Length; k++)
            wobble += waves[k].High * Sin((k + 1) * 6.28 * t + waves[k].Start);
        return Soft(Min(t, 1 - t) * 4.5 - 0.35) * wobble;
    }

    static double Soft(double t)
    {
        t = Clamp(t, 0, 1);
        return t * t * (3 - 2 * t);
    }
}
