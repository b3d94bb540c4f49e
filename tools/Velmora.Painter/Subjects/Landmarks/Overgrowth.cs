namespace Velmora.Painter.Subjects.Landmarks;

/// <summary>What the Forest does to things that were left behind.</summary>
static class Overgrowth
{
    /// <summary>Flat cushions, lit from the upper left.</summary>
    public static void Moss(this Figure fig, params (double X, double Y, double Size)[] places)
    {
        foreach (var (x, y, size) in places)
        {
            fig.Part(Ellipse(x, y, size, size * 0.5), Leaf, flat: 2);
            fig.Fill(Ellipse(x - 1, y - 1, size * 0.6, size * 0.3), Leaf, 3);
        }
    }

    /// <summary>A tendril with thorns by turns on both sides.</summary>
    public static void Thorns(this Figure fig, params (double X, double Y)[] points)
    {
        fig.Part(Tube([.. points.Select(point => (point.X, point.Y, 2.0))]), Plum, contact: 1);
        for (var k = 1; k < points.Length; k++)
        {
            var ((x0, y0), (x1, y1)) = (points[k - 1], points[k]);
            var (x, y, reach) = ((x0 + x1) / 2, (y0 + y1) / 2, (k % 2 == 0 ? 6 : -6) / Hypot(x1 - x0, y1 - y0));
            fig.Part(Tube((x, y, 1.8), (x + (y1 - y0) * reach, y - (x1 - x0) * reach, 0.7)), Plum);
        }
    }
}
