namespace Velmora.Painter.Subjects.Dungeon;

/// <summary>
/// Paints old trees: bark whose ridges run along each limb, as on the roots in the walls, and tufts of leaves.
/// </summary>
static class OldTrees
{
    /// <summary>Pixels from one ridge to the next.</summary>
    const int RidgeDistance = 8;

    /// <summary>Paints a trunk, a branch or a root along a course of places, each with its half width.</summary>
    public static Area PaintLimb(this Figure fig, params (double X, double Y, double Half)[] course)
    {
        var limb = fig.Part(Tube(course), Wood, contact: 1);
        fig.Change(
            limb,
            dot =>
            {
                var (along, across) = On(course, dot.X, dot.Y);
                var ridge = Floor((across + 100) / RidgeDistance);
                var cut = Mod(across + 100 + 1.6 * Sin(along / 7 + ridge * 2), RidgeDistance);
                return (
                    Wood,
                    cut switch
                    {
                        < 1.3 => dot.Step == Light ? Shade : Line,
                        < 3.2 => Min(Light, dot.Step + 1),
                        > 6.4 => Max(Shade, dot.Step - 1),
                        _ => dot.Step,
                    }
                );
            }
        );
        fig.Clean(limb);
        return limb;
    }

    /// <summary>
    /// Paints leaves over a shape of ovals: round tufts of several sizes, of which each has one step of colour, a lit
    /// brow and a dark chin.
    /// </summary>
    public static void PaintLeaves(this Figure fig, (double X, double Y, double Wide, double High)[] ovals, int seed)
    {
        var dice = new Dice(seed);
        var tufts = new List<(double X, double Y, double Radius, int Step)>();
        foreach (var (x, y, wide, high) in ovals)
            for (var v = -high + 3; v <= high - 2; v += 5)
            for (var u = -wide; u <= wide; u += 8)
            {
                var (dx, dy) = (u + dice.Between(-3, 3), v + dice.Between(-2, 2));
                if (Hypot(dx / wide, dy / high) > 0.95)
                    continue;
                var light = -0.5 * dx / wide - 0.8 * dy / high + dice.Between(-0.3, 0.3);
                tufts.Add(
                    (
                        x + dx,
                        y + dy,
                        dice.Between(4, 8),
                        light > 0.3 ? Light
                        : light > -0.35 ? Base
                        : Shade
                    )
                );
            }
        // Tufts in the shade lie further back.
        tufts = [.. tufts.OrderBy(tuft => tuft.Step + dice.Between(0, 1.6))];
        var leaves = fig.Part(
            Union([.. tufts.Select(tuft => Ellipse(tuft.X, tuft.Y, tuft.Radius, tuft.Radius * 0.8))]),
            Leaf,
            flat: Shade,
            contact: 3
        );
        foreach (var tuft in tufts)
            fig.Shade(
                leaves & fig.Mask(Ellipse(tuft.X, tuft.Y, tuft.Radius, tuft.Radius * 0.8)),
                (x, y) =>
                    (((y - tuft.Y) / 0.8 + 0.35 * (x - tuft.X)) / tuft.Radius) switch
                    {
                        > 0.45 => Max(Shade, tuft.Step - 1),
                        < -0.55 => Min(Shine, tuft.Step + 1),
                        _ => tuft.Step,
                    }
            );
        fig.Clean(leaves);
    }

    /// <summary>How far along the course a point lies, and how far beside it.</summary>
    static (double Along, double Across) On((double X, double Y, double Half)[] course, double x, double y)
    {
        var best = (Along: 0.0, Across: 0.0);
        var nearest = double.MaxValue;
        var passed = 0.0;
        for (var i = 0; i + 1 < course.Length; i++)
        {
            var (a, b) = (course[i], course[i + 1]);
            var (dx, dy) = (b.X - a.X, b.Y - a.Y);
            var length = Hypot(dx, dy);
            var along = Clamp(((x - a.X) * dx + (y - a.Y) * dy) / length, 0, length);
            var away = Hypot(x - a.X - dx * along / length, y - a.Y - dy * along / length);
            if (away < nearest)
            {
                nearest = away;
                best = (passed + along, ((x - a.X) * dy - (y - a.Y) * dx) / length);
            }
            passed += length;
        }
        return best;
    }
}
