namespace Velmora.Painter.Subjects.Landmarks;

/// <summary>Paints overgrowth and decay on things that were left in the Forest.</summary>
static class Overgrowth
{
    /// <summary>Paints cushions of moss of two or three lumps, lit from above.</summary>
    public static void Moss(this Figure fig, params (double X, double Y, double Size)[] places)
    {
        foreach (var (x, y, size) in places)
        {
            var cushion = fig.Part(
                Union(
                    Ellipse(x - size * 0.1, y, size * 0.75, size * 0.52),
                    Ellipse(x - size * 0.6, y + size * 0.14, size * 0.45, size * 0.34),
                    Ellipse(x + size * 0.55, y + size * 0.1, size * 0.5, size * 0.36)
                ),
                Leaf,
                flat: Base
            );
            fig.Shade(cushion & cushion.Shifted(0, -1) & ~cushion.Shifted(0, 2), Light);
            fig.Shade(cushion & ~cushion.Shifted(0, -1), Shade);
        }
    }

    /// <summary>Paints a stone base for a statue, its top lit.</summary>
    public static void Plinth(this Figure fig, double half, double high)
    {
        fig.Part(Box(2 - half, 5 - high, half - 2, -1, 2), Stone, flat: Shade);
        fig.Part(Box(-half, -high, half, 7 - high, 2), Stone, flat: Base);
        fig.Fill(Box(-half, -high, half, 2 - high), Stone, Light);
    }

    /// <summary>Paints a crack in an old surface.</summary>
    public static void Crack(this Figure fig, Ramp ramp, params (double X, double Y)[] points) =>
        fig.Fill(Tube([.. points.Select(point => (point.X, point.Y, 0.6))]), ramp, Line, fig.Surfaces);

    /// <summary>Paints ivy that hangs from an edge in long and short strands by turns.</summary>
    public static void Ivy(this Figure fig, double x, double y, int strands, double length)
    {
        for (var i = 0; i < strands; i++)
        {
            var left = x + i * 6;
            var down = length * (0.5 + i * 7 % 5 / 8.0);
            fig.Part(
                Union(Ellipse(left, y, 5, 4), Tube((left, y + 2, 2.8), (left + 1, y + down, 1.8))),
                Leaf,
                seam: Seam.Shade,
                contact: i > 0 ? 1 : 0
            );
        }
    }

    /// <summary>Paints a tendril with thorns on alternating sides.</summary>
    public static void Thorns(this Figure fig, params (double X, double Y)[] points)
    {
        fig.Part(Tube([.. points.Select(point => (point.X, point.Y, 2.0))]), Plum, contact: 1);
        for (var i = 1; i < points.Length; i++)
        {
            var ((x0, y0), (x1, y1)) = (points[i - 1], points[i]);
            var (x, y) = ((x0 + x1) / 2, (y0 + y1) / 2);
            var reach = (i % 2 == 0 ? 6 : -6) / Hypot(x1 - x0, y1 - y0);
            fig.Part(Tube((x, y, 1.8), (x + (y1 - y0) * reach, y - (x1 - x0) * reach, 0.7)), Plum);
        }
    }
}
