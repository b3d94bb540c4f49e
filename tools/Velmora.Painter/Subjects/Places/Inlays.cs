namespace Velmora.Painter.Subjects.Places;

/// <summary>Paints stones that are let into the ground, and shapes them.</summary>
static class Inlays
{
    /// <summary>Paints a stone that is let into the ground, so its upper edge is in shadow.</summary>
    public static void Inlay(this Figure fig, Shape shape, Ramp ramp, int step)
    {
        var stone = fig.Mask(shape);
        fig.Paint(stone, ramp, step);
        fig.Paint(stone & ~stone.Shifted(0, 1), ramp, Max(step - 1, Shade));
    }

    /// <summary>A star with sharp points.</summary>
    public static Shape StarAt(double cx, double cy, int points, double outer, double inner) =>
        Pointed(
            cx,
            cy,
            angle =>
            {
                var aside = Abs(Mod(angle + 180.0 / points, 360.0 / points) - 180.0 / points) * points / 180;
                return outer * inner / (inner + (outer - inner) * aside);
            }
        );

    /// <summary>A shape around a middle, given by its reach in each direction; 0 is up.</summary>
    static Shape Pointed(double cx, double cy, Func<double, double> reach) =>
        Where(
            (x, y) =>
            {
                var (right, down) = (x - cx, (y - cy) * 46 / 40);
                return Hypot(right, down) < reach(Atan2(right, -down) * 180 / PI);
            }
        );
}
