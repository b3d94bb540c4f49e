namespace Velmora.Painter.Subjects.Places;

/// <summary>Paints the leaves of trees.</summary>
static class Foliage
{
    /// <summary>
    /// Paints a tree crown over a shape of ovals: round tufts of leaves from back to front, lighter towards the upper
    /// left.
    /// </summary>
    /// <param name="puff">Radius of a tuft.</param>
    public static Area Crown(
        this Figure fig,
        (double X, double Y, double Wide, double High)[] ovals,
        Ramp ramp = Leaf,
        double puff = 6,
        int seed = 1
    )
    {
        var dice = new Dice(seed);
        var (left, top, right, bottom) = Bounds(fig, fig.Mask(Ovals(ovals, 0, 0)));
        var (cx, cy) = ((left + right) / 2, (top + bottom) / 2);
        var bumps = Bumps(fig, fig.Mask(Ovals(ovals, puff * 0.5, puff * 0.45)), cx, cy, puff * 1.45);
        var crown = fig.Part(
            Union([
                Ovals(ovals, puff * 0.4, puff * 0.36),
                .. bumps.Select(bump => Ellipse(bump.X, bump.Y, puff * dice.Between(0.86, 1.08), puff * 0.86)),
            ]),
            ramp
        );

        var row = 0;
        for (var y = top + puff * 0.6; y < bottom + puff; y += puff * 1.1)
        {
            for (var x = left - puff + row % 2 * puff * 0.8; x < right + puff; x += puff * 1.6)
            {
                var (px, py) = (x + dice.Between(-1, 1), y + dice.Between(-1, 1));
                var (u, v) = ((px - cx) / (right - left + 1) * 2, (py - cy) / (bottom - top + 1) * 2);
                var light = -0.46 * u - 0.72 * v + 0.1;
                var step = light switch
                {
                    > 0.22 => Light,
                    > -0.42 => Base,
                    _ => Shade,
                };
                PaintPuff(fig, crown, px, py, puff, step);
            }
            row++;
        }
        fig.Clean(crown);
        fig.Shade(crown & ~crown.Shifted(0, -1), Shade);
        return crown;
    }

    static Shape Ovals((double X, double Y, double Wide, double High)[] ovals, double narrower, double lower) =>
        Union([
            .. ovals.Select(oval => Ellipse(oval.X, oval.Y, Max(2, oval.Wide - narrower), Max(2, oval.High - lower))),
        ]);

    static (double Left, double Top, double Right, double Bottom) Bounds(Figure fig, Area area)
    {
        var (xs, ys) = (area.Places.Select(place => place.X), area.Places.Select(place => place.Y));
        return (
            xs.Min() + 0.5 - fig.Left,
            ys.Min() + 0.5 - fig.Top,
            xs.Max() + 0.5 - fig.Left,
            ys.Max() + 0.5 - fig.Top
        );
    }

    /// <summary>Points along the rim, one after another, at a given distance.</summary>
    static List<(double X, double Y)> Bumps(Figure fig, Area inside, double cx, double cy, double distance)
    {
        var rim = (~inside).Beside() & inside;
        var bumps = new List<(double X, double Y)>();
        foreach (
            var (x, y) in rim
                .Places.Select(place => (X: place.X + 0.5 - fig.Left, Y: place.Y + 0.5 - fig.Top))
                .OrderBy(place => Atan2(place.Y - cy, place.X - cx))
        )
            if (bumps.TrueForAll(bump => Hypot(x - bump.X, y - bump.Y) > distance))
                bumps.Add((x, y));
        return bumps;
    }

    /// <summary>
    /// Paints a tuft of leaves: one step of colour that follows from the whole crown's light, a light upper and a dark
    /// lower edge.
    /// </summary>
    static void PaintPuff(Figure fig, Area crown, double px, double py, double puff, int step)
    {
        double U(double x) => (x - px) / puff;
        double V(double y) => (y - py) / (puff * 0.86);
        fig.Shade(
            crown & fig.Mask((x, y) => U(x) * U(x) + V(y) * V(y) < 1),
            (x, y) =>
                (V(y) + 0.35 * U(x)) switch
                {
                    > 0.5 => Max(Shade, step - 1),
                    < -0.62 => Min(step == Light ? Shine : Light, step + 1),
                    _ => step,
                }
        );
    }
}
