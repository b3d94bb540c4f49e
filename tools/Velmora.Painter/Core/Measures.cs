namespace Velmora.Painter.Core;

/// <summary>Mathematics for drawing, in addition to <see cref="Math"/>.</summary>
public static class Measures
{
    /// <summary>
    /// The left and the right side of whatever is the same on both: an eye at 10 * side lies at -10 and at 10.
    /// </summary>
    public static readonly int[] Sides = [-1, 1];

    public static double Radians(double degrees) => degrees * (PI / 180);

    public static double Hypot(double x, double y) => Sqrt(x * x + y * y);

    /// <summary>
    /// The remainder of a division, never below zero, so that patterns continue to the left and above.
    /// </summary>
    public static double Mod(double value, double by)
    {
        var rest = value % by;
        return rest < 0 ? rest + by : rest;
    }

    /// <summary>The point of an ellipse at an angle in degrees; 90 is down.</summary>
    public static (double X, double Y) OnEllipse(double cx, double cy, double rx, double ry, double angle) =>
        (cx + rx * Cos(Radians(angle)), cy + ry * Sin(Radians(angle)));

    /// <summary>Points spread evenly around a middle, like petals.</summary>
    /// <param name="turn">How far all of them are moved on, as a share of the way to the next.</param>
    public static IEnumerable<(double X, double Y)> Around(
        double cx,
        double cy,
        double reach,
        int count,
        double turn = 0
    ) =>
        Enumerable
            .Range(0, count)
            .Select(i => (i + turn) * 2 * PI / count)
            .Select(angle => (cx + reach * Cos(angle), cy + reach * Sin(angle)));

    /// <summary>The corners of a star whose first tip points up.</summary>
    /// <param name="outer">How far the tips are from the middle.</param>
    /// <param name="inner">How far the corners between two tips are from it.</param>
    public static (double X, double Y)[] StarCorners(double cx, double cy, double outer, double inner, int tips = 5) =>
        [
            .. Enumerable
                .Range(0, 2 * tips)
                .Select(corner => (Reach: corner % 2 == 0 ? outer : inner, Angle: corner * 180.0 / tips - 90))
                .Select(corner => OnEllipse(cx, cy, corner.Reach, corner.Reach, corner.Angle)),
        ];

    /// <summary>
    /// Where on a line from one point to another the nearest place to x, y lies: 0 at its beginning, 1 at its end.
    /// </summary>
    public static double Along(double x, double y, (double X, double Y) from, (double X, double Y) to)
    {
        var (dx, dy) = (to.X - from.X, to.Y - from.Y);
        var length2 = dx * dx + dy * dy;
        return length2 > 0 ? Clamp(((x - from.X) * dx + (y - from.Y) * dy) / length2, 0, 1) : 0;
    }

    /// <summary>
    /// A coordinate of a smooth line through four places in a row, somewhere between the two in the middle.
    /// </summary>
    /// <param name="share">0 at the second place, 1 at the third.</param>
    public static double Bend(double before, double from, double to, double after, double share) =>
        from
        + share
            * (
                (to - before)
                + share * (2 * before - 5 * from + 4 * to - after + share * (3 * (from - to) + after - before))
            )
            / 2;

    /// <summary>Whether a point lies inside a polygon.</summary>
    public static bool IsInside(double x, double y, (double X, double Y)[] corners)
    {
        var inside = false;
        for (var i = 0; i < corners.Length; i++)
        {
            var ((x1, y1), (x2, y2)) = (corners[i], corners[(i + 1) % corners.Length]);
            if (y1 > y != y2 > y)
                inside ^= x < (x2 - x1) * (y - y1) / (y2 - y1) + x1;
        }
        return inside;
    }

    /// <summary>Evenly spaced values, both ends included.</summary>
    public static IEnumerable<double> Evenly(double first, double last, int count) =>
        Enumerable.Range(0, count).Select(i => i == count - 1 ? last : first + i * ((last - first) / (count - 1)));

    /// <summary>
    /// How far a point lies from the middle of its hexagon in a honeycomb: 0 in the middle, 1 at the rim.
    /// </summary>
    public static double InHexagon(double x, double y, double size)
    {
        var (a, b) = (x * 2 / 3 / size, (-x / 3 + y / Sqrt(3)) / size);
        var c = -a - b;
        var (nearA, nearB, nearC) = (Round(a), Round(b), Round(c));
        var (offA, offB, offC) = (Abs(nearA - a), Abs(nearB - b), Abs(nearC - c));
        // The three coordinates must add up to zero, so the least exact follows from the other two.
        if (offA > offC && offA > offB)
            nearA = -nearC - nearB;
        else if (offC <= offB)
            nearB = -nearA - nearC;
        a -= nearA;
        b -= nearB;
        c = -a - b;
        return Max(Abs(a - c), Max(Abs(c - b), Abs(b - a)));
    }
}
