namespace Velmora.Painter.Subjects.Places;

/// <summary>The course of an edge through its piece.</summary>
sealed class Edge
{
    const double Middle = Edges.Tile / 2.0;

    /// <summary>A whole wave. An exact 2π would draw other pixels.</summary>
    const double FullWave = 6.28;

    readonly Piece piece;

    /// <summary>The corner that differs from the other three.</summary>
    readonly Corners single;
    readonly double power;
    readonly (double Start, double High)[] waves;

    /// <param name="size">Size of the edge's wobble.</param>
    /// <param name="power">Above 2.5, corners get squarer.</param>
    public Edge(Piece piece, double size = 1.5, double power = 2.5)
    {
        this.piece = piece;
        this.power = power;
        single = int.PopCount((int)piece.Corners) == 1 ? piece.Corners : Corners.All ^ piece.Corners;
        var dice = new Dice(piece.Seed);
        waves =
        [
            .. Enumerable.Range(1, 3).Select(k => (dice.Between(0, FullWave), size * dice.Between(0.3, 1) / Sqrt(k))),
        ];
    }

    bool IsRight => single is Corners.UpperRight or Corners.LowerRight;
    bool IsLow => single is Corners.LowerLeft or Corners.LowerRight;
    double Wide => Middle + (IsRight ? -piece.Start : piece.Start);
    double High => Middle + (IsLow ? -piece.End : piece.End);

    public bool Holds(double x, double y)
    {
        if (piece.IsStraight)
        {
            var (along, across) = piece.IsLying ? (x, y) : (y, x);
            return across < Line(Clamp(along / Edges.Tile, 0, 1)) == piece.Corners is Corners.Upper or Corners.Left;
        }
        var u = Clamp(IsRight ? Edges.Tile - x : x, 0, Edges.Tile) / Wide;
        var v = Clamp(IsLow ? Edges.Tile - y : y, 0, Edges.Tile) / High;
        var reach = Pow(Pow(u, power) + Pow(v, power), 1 / power);
        return reach < 1 + Wobble(Atan2(v, u) / (PI / 2)) / Middle == (single == piece.Corners);
    }

    /// <summary>A point of the edge, from 0 at one side to 1 at the other.</summary>
    public (double X, double Y) At(double t)
    {
        if (piece.IsStraight)
            return piece.IsLying ? (t * Edges.Tile, Line(t)) : (Line(t), t * Edges.Tile);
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

    double Line(double t) => Middle + piece.Start + (piece.End - piece.Start) * Soft((t - 0.1) / 0.8) + Wobble(t);

    /// <summary>
    /// How far the edge wobbles at a point: not at all at both ends, where it must meet the neighbouring pieces.
    /// </summary>
    double Wobble(double t)
    {
        var wobble = 0.0;
        for (var i = 0; i < waves.Length; i++)
            wobble += waves[i].High * Sin((i + 1) * FullWave * t + waves[i].Start);
        return Soft(Min(t, 1 - t) * 4.5 - 0.35) * wobble;
    }

    static double Soft(double t)
    {
        t = Clamp(t, 0, 1);
        return t * t * (3 - 2 * t);
    }
}
