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
                var step = (-0.46 * u - 0.72 * v + 0.1) switch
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

    /// <summary>A fir: tiers with a saw-toothed lower edge, each over the one below.</summary>
    /// <param name="snow">Whether snow lies on every tier.</param>
    /// <param name="isTop">Without the trunk and the lowest tier, as it rises out of other crowns.</param>
    public static Picture Fir(double width = 46, double height = 66, bool snow = false, bool isTop = false)
    {
        const int tiers = 4;
        var fig = new Figure((int)width + 6, (int)height + 6);
        var cx = (width + 6) / 2;
        var ground = height + 3;
        if (!isTop)
            PaintTrunk(fig, cx, ground);
        for (var k = tiers - 1; k >= (isTop ? 1 : 0); k--)
        {
            var bottom = ground - 9 - k * (height - 20) / tiers * 0.92;
            var top = bottom - (height - 14) / tiers * 1.75;
            var half = width / 2 * (1 - 0.2 * k);
            var teeth = k < 2 ? 5 : 4;
            var rim = Enumerable
                .Range(-teeth, 2 * teeth + 1)
                .Select(i => -i)
                .Select(i =>
                    (cx + half * ((double)i / teeth), bottom - Abs(i % 2) * 2.4 - Pow((double)i / teeth, 2) * 3 + 2.5)
                );
            var tier = Polygon([(cx, top), .. rim], 3);
            var skirt = fig.Part(tier, Pine, contact: 3);
            fig.Shade(
                skirt,
                (x, y) =>
                {
                    // Light and shade widen down each tier and begin anew on the next, in steps like its needles.
                    var spread = half * (Floor((y - top) / 4) * 4 + 4) / (bottom - top);
                    var step =
                        x - cx < spread * -0.3 ? Light
                        : x - cx > spread * 0.34 ? Shade
                        : Base;
                    var isNeedle = Mod(x + Floor(y / 4) * 3, 7) < 2 && Mod(y, 4) < 1;
                    return isNeedle ? Min(step + 1, Light) : step;
                }
            );
            fig.ShadeBelow(skirt);
            if (snow)
                fig.Fill(Within(tier, SnowOn(cx, top, bottom, half)), Steel, Shine);
        }
        return fig.Image().At(cx, ground);
    }

    static void PaintTrunk(Figure fig, double cx, double ground)
    {
        var trunk = fig.Part(
            Polygon(
                [
                    (cx - 5, ground - 16),
                    (cx + 5, ground - 16),
                    (cx + 5, ground - 4),
                    (cx + 9, ground),
                    (cx - 9, ground),
                    (cx - 5, ground - 4),
                ],
                2
            ),
            Wood
        );
        fig.Planks(trunk, cx - 5, 5, right: cx + 1);
    }

    static Shape SnowOn(double cx, double top, double bottom, double half)
    {
        double Down(double part) => top + (bottom - top) * part;
        return Polygon([
            (cx - half, Down(0.45)),
            (cx - half * 0.2, Down(0.65)),
            (cx + half * 0.1, Down(0.5)),
            (cx + half, Down(0.7)),
            (cx + half, top - 3),
            (cx - half, top - 3),
        ]);
    }
}
