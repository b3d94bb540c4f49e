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
