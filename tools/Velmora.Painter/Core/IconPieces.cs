namespace Velmora.Painter.Core;

/// <summary>
/// The pieces of which icons consist: balls, strokes and flat plates, lit like the parts of a figure.
/// </summary>
public static class IconPieces
{
    /// <summary>Adds a ball.</summary>
    /// <param name="lighter">By how many steps it is brighter than its light makes it.</param>
    public static void Ellipse(
        this Icon icon,
        Ramp ramp,
        double cx,
        double cy,
        double rx,
        double ry,
        bool seam = true,
        bool glossy = false,
        int lighter = 0
    ) =>
        icon.Add(
            ramp,
            (x, y) =>
            {
                var (u, v) = ((x - cx) / rx, (y - cy) / ry);
                var reach = u * u + v * v;
                return reach > 1 ? Line : Clamp(Lit(u, v, Sqrt(1 - reach), glossy) + lighter, Shade, Shine);
            },
            seam
        );

    /// <summary>Adds a stroke through points; its radius changes evenly towards the end.</summary>
    /// <param name="end">The radius at the last point, if it differs.</param>
    public static void Tube(
        this Icon icon,
        Ramp ramp,
        (double X, double Y)[] points,
        double radius,
        double? end = null,
        bool seam = true,
        bool glossy = false
    )
    {
        var pieces = Max(1, points.Length - 1);
        icon.Add(
            ramp,
            (x, y) =>
            {
                var highest = 0.0;
                var (nx, ny) = (0.0, 0.0);
                for (var i = 0; i < pieces; i++)
                {
                    var (from, to) = (points[i], points[Min(i + 1, points.Length - 1)]);
                    var along = Along(x, y, from, to);
                    var r = radius + ((end ?? radius) - radius) * ((i + along) / pieces);
                    var dx = (x - from.X - (to.X - from.X) * along) / r;
                    var dy = (y - from.Y - (to.Y - from.Y) * along) / r;
                    var reach = dx * dx + dy * dy;
                    var height = Sqrt(Max(1 - reach, 0)) * r;
                    if (reach <= 1 && (height > highest || highest == 0))
                    {
                        highest = Max(height, 1e-6);
                        nx = dx;
                        ny = dy;
                    }
                }
                return highest == 0 ? Line : Lit(nx, ny, Sqrt(Max(1 - nx * nx - ny * ny, 0)), glossy);
            },
            seam
        );
    }

    /// <summary>Adds several strokes that form one piece, as in a letter.</summary>
    public static void Strokes(this Icon icon, Ramp ramp, (double X, double Y)[][] strokes, double radius) =>
        icon.Add(
            ramp,
            (x, y) =>
            {
                var highest = -1.0;
                var (nx, ny) = (0.0, 0.0);
                foreach (var points in strokes)
                    for (var i = 1; i < points.Length; i++)
                    {
                        var (from, to) = (points[i - 1], points[i]);
                        var along = Along(x, y, from, to);
                        var dx = (x - from.X - (to.X - from.X) * along) / radius;
                        var dy = (y - from.Y - (to.Y - from.Y) * along) / radius;
                        var height = 1 - dx * dx - dy * dy;
                        if (height >= 0 && height > highest)
                        {
                            highest = height;
                            nx = dx;
                            ny = dy;
                        }
                    }
                return highest < 0 ? Line : Lit(nx, ny, Sqrt(highest), true);
            },
            seam: true
        );

    /// <summary>Adds a flat piece.</summary>
    /// <param name="edge">
    /// How many pixels of shade it has at its lower right. With any, its upper left is light.
    /// </param>
    public static void Polygon(this Icon icon, Ramp ramp, (double X, double Y)[] points, int edge = 0, bool seam = true)
    {
        var inside = new Area(icon.Width, icon.Height, (column, row) => IsInside(column + 0.5, row + 0.5, points));
        icon.Add(
            ramp,
            (x, y) =>
            {
                var (column, row) = ((int)x, (int)y);
                bool Has(int right, int down) => inside[column + right, row + down];

                if (!Has(0, 0))
                    return Line;
                if (edge == 0)
                    return Base;
                return !Has(0, edge) || (!Has(edge, 0) && !Has(edge, edge)) ? Shade
                    : !Has(0, -1) || !Has(-1, 0) ? Light
                    : Base;
            },
            seam
        );
    }

    public static void Box(
        this Icon icon,
        Ramp ramp,
        double x,
        double y,
        double wide,
        double high,
        int edge = 0,
        bool seam = true
    ) => icon.Polygon(ramp, [(x, y), (x + wide, y), (x + wide, y + high), (x, y + high)], edge, seam);

    /// <summary>The step that light gives a surface. It is a trace stronger than that on figures.</summary>
    static int Lit(double nx, double ny, double nz, bool glossy) =>
        Surface.StepOf(-0.46 * nx - 0.62 * ny + 0.64 * nz, glossy);
}
