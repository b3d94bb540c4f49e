namespace Velmora.Painter.Core;

/// <summary>
/// A round solid, known by its surface at every point. Lengths are pixels, y grows downwards, angles are degrees.
/// </summary>
public sealed class Shape(Func<double, double, Surface> surface) : Region
{
    public Surface At(double x, double y) => surface(x, y);

    public override Area On(Figure figure) => figure.Mask((x, y) => surface(x, y).Inside);

    /// <summary>An ellipsoid; a power above 2 makes it boxier, like a toy brick with round corners.</summary>
    public static Shape Ellipse(double cx, double cy, double rx, double? ry = null, double power = 2, double turn = 0)
    {
        var high = ry ?? rx;
        var (cos, sin) = (Cos(Radians(turn)), Sin(Radians(turn)));
        return new(
            (x, y) =>
            {
                var (dx, dy) = (x - cx, y - cy);
                var (u, v) = ((dx * cos + dy * sin) / rx, (-dx * sin + dy * cos) / high);
                var reach = power == 2 ? u * u + v * v : Pow(Abs(u), power) + Pow(Abs(v), power);
                if (reach >= 1)
                    return Surface.Nothing;
                var length = Sqrt(Clamp(reach, 0, 1) / Max(u * u + v * v, 1e-6));
                var (nu, nv, nz) = (u * length, v * length, Sqrt(Clamp(1 - reach, 0, 1)));
                return new(true, nz * Min(rx, high), nu * cos - nv * sin, nu * sin + nv * cos, nz);
            }
        );
    }

    /// <summary>A limb through points; its radius may change from point to point.</summary>
    public static Shape Tube(params (double X, double Y, double Radius)[] points)
    {
        var joints = points.Length > 1 ? points : [points[0], points[0]];
        return new(
            (x, y) =>
            {
                var highest = Surface.Nothing;
                for (var i = 1; i < joints.Length; i++)
                {
                    var ((x1, y1, r1), (x2, y2, r2)) = (joints[i - 1], joints[i]);
                    var along = Along(x, y, (x1, y1), (x2, y2));
                    var radius = r1 + (r2 - r1) * along;
                    var (dx, dy) = (x - (x1 + (x2 - x1) * along), y - (y1 + (y2 - y1) * along));
                    var distance = Sqrt(dx * dx + dy * dy);
                    if (distance >= radius)
                        continue;

                    var reach = distance / radius;
                    var nz = Sqrt(Clamp(1 - reach * reach, 0, 1));
                    if (nz * radius > highest.Height)
                        highest = new(true, nz * radius, dx / radius, dy / radius, nz);
                }
                return highest;
            }
        );
    }

    /// <summary>A board with any outline; its rim is rounded over the width of the bevel.</summary>
    public static Shape Polygon(IReadOnlyList<(double X, double Y)> points, double bevel = 2.5)
    {
        (double X, double Y)[] corners = [.. points];
        return new(
            (x, y) =>
            {
                if (!IsInside(x, y, corners))
                    return Surface.Nothing;
                var nearest = 1e9;
                var (edgeX, edgeY) = (0.0, 0.0);
                for (var i = 0; i < corners.Length; i++)
                {
                    var (from, to) = (corners[i], corners[(i + 1) % corners.Length]);
                    var along = Along(x, y, from, to);
                    var (dx, dy) = (from.X + (to.X - from.X) * along - x, from.Y + (to.Y - from.Y) * along - y);
                    var distance = Hypot(dx, dy);
                    if (distance < nearest)
                    {
                        nearest = distance;
                        edgeX = dx;
                        edgeY = dy;
                    }
                }
                var slope = Clamp(1 - nearest / bevel, 0, 1) * 0.85;
                var safe = Max(nearest, 1e-6);
                var (nx, ny) = (edgeX / safe * slope, edgeY / safe * slope);
                return new(true, Min(nearest, bevel), nx, ny, Sqrt(Clamp(1 - nx * nx - ny * ny, 0.02, 1)));
            }
        );
    }

    public static Shape Box(double x0, double y0, double x1, double y1, double bevel = 1.2) =>
        Polygon([(x0, y0), (x1, y0), (x1, y1), (x0, y1)], bevel);

    /// <summary>A box whose whole surface is rounded: tin, plastic, cushions.</summary>
    public static Shape Pillow(double x0, double y0, double x1, double y1, double power = 4.5) =>
        Ellipse((x0 + x1) / 2, (y0 + y1) / 2, (x1 - x0) / 2, (y1 - y0) / 2, power);

    /// <summary>A stroke along an ellipse, from angle to angle; 90 is down.</summary>
    public static Shape Arc(
        double cx,
        double cy,
        double rx,
        double ry,
        double start,
        double end,
        double width = 0.34,
        int points = 9
    ) =>
        Tube([
            .. Evenly(start, end, points)
                .Select(angle => OnEllipse(cx, cy, rx, ry, angle))
                .Select(point => (point.X, point.Y, width)),
        ]);

    public static Shape Mirrored(Shape shape) =>
        new(
            (x, y) =>
            {
                var there = shape.At(-x, y);
                return there with { X = -there.X };
            }
        );

    public static Shape Moved(Shape shape, double dx, double dy) => new((x, y) => shape.At(x - dx, y - dy));

    /// <summary>Melts shapes into one; where they overlap, the higher surface wins.</summary>
    public static Shape Union(params Shape[] shapes) =>
        new(
            (x, y) =>
            {
                var highest = Surface.Nothing;
                foreach (var shape in shapes)
                {
                    var here = shape.At(x, y);
                    if (here.Inside && here.Height > highest.Height)
                        highest = here;
                }
                return highest;
            }
        );

    public static Shape Without(Shape shape, Shape hole) =>
        new(
            (x, y) =>
            {
                var here = shape.At(x, y);
                return here with { Inside = here.Inside && !hole.At(x, y).Inside };
            }
        );

    public static Shape Within(Shape shape, Shape frame) =>
        new(
            (x, y) =>
            {
                var here = shape.At(x, y);
                return here with { Inside = here.Inside && frame.At(x, y).Inside };
            }
        );

    /// <summary>A flat region, to clip or tint with: Where((x, y) => y &lt; 4)</summary>
    public static Shape Where(Func<double, double, bool> condition) => new((x, y) => new(condition(x, y), 0, 0, 0, 0));

    public static Shape Above(double limit) => Where((_, y) => y < limit);

    public static Shape Below(double limit) => Where((_, y) => y > limit);
}
