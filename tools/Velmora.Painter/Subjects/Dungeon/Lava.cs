namespace Velmora.Painter.Subjects.Dungeon;

/// <summary>
/// Lava between banks of cooled rock. It is hottest in its middle, and its streaks follow the banks, which shows how it
/// flows.
/// </summary>
static class Lava
{
    /// <summary>Pixels from the bank in which the lava becomes hotter.</summary>
    const double WarmBankWidth = 24;

    /// <param name="banks">Where the lava has banks; everywhere if null.</param>
    /// <param name="isStill">
    /// Whether the lava lies in a pool. Then it has hot patches in place of the lines along which a river flows.
    /// </param>
    public static void Paint(Figure fig, Area lava, Region? banks = null, bool isStill = false)
    {
        var along = fig.Mask(banks ?? Above(1000));
        PaintCrust(fig, lava, along);
        var from = FromBank(lava, along);
        var wobble = new Hills(8, 15);
        var heat = new Hills(21, 26);
        fig.Change(
            lava,
            dot =>
            {
                var (x, y) = (dot.X, dot.Y);
                var reach = from[(int)Floor(x + fig.Left), (int)Floor(y + fig.Top)] + 1.6 * wobble.At(x, y);
                return reach switch
                {
                    < 2.4 => (Ember, Shade),
                    < 6 => (Ember, Base),
                    _ when isStill => (Gold, reach >= 9 && heat.At(x, y * 2) > 0 ? Light : Base),
                    >= 8.5 and < 10.5 when heat.At(x, y) > 0.12 => (Gold, Light),
                    >= 12.5 and < 14 when heat.At(x + 90, y) > 0.1 => (Ember, Base),
                    >= 15.5 and < 18 when heat.At(x, y + 70) > -0.1 => (Gold, Light),
                    >= 21 when heat.At(x + 40, y + 40) > 0 => (Gold, Light),
                    _ => (Gold, Base),
                };
            }
        );
    }

    /// <summary>Paints the lumpy rock that has cooled along the lava. It glows where the two meet.</summary>
    static void PaintCrust(Figure fig, Area lava, Area banks)
    {
        var lumps = new Hills(5, 7);
        var crust = lava;
        for (var ring = 0; ring < 4; ring++)
        {
            var next = crust.Beside() & ~crust;
            crust |= ring < 3 ? next : next & fig.Mask((x, y) => lumps.At(x, y) > 0.1);
        }
        crust = crust.Smoothed(1) & ~lava & banks;
        var line = crust.Beside() & ~crust & ~lava & banks;
        fig.Paint(line, Ink, Line);
        fig.Paint(crust, Ink, Base);
        fig.Paint(crust & ~(crust | lava).Shifted(1, 2), Ink, Shine);
        fig.Paint(crust & lava.Beside(), Ember, Line);
    }

    /// <summary>How many pixels away the nearest bank is.</summary>
    static double[,] FromBank(Area lava, Area banks)
    {
        var rim = (lava.Beside() & ~lava & banks).Places.ToList();
        var from = new double[lava.Width, lava.Height];
        foreach (var (x, y) in lava.Places)
            from[x, y] = rim.Aggregate(WarmBankWidth, (least, bank) => Min(least, Hypot(bank.X - x, bank.Y - y)));
        return from;
    }

    /// <summary>A river that winds through the given places, each with its half width.</summary>
    public static Area River(Figure fig, params (double X, double Y, double Half)[] course)
    {
        var bends = new List<(double X, double Y, double Half)>();
        for (var i = 0; i + 1 < course.Length; i++)
        {
            var before = course[Max(0, i - 1)];
            var (a, b) = (course[i], course[i + 1]);
            var after = course[Min(i + 2, course.Length - 1)];
            for (var share = 0.0; share < 1; share += 0.1)
                bends.Add(
                    (
                        Bend(before.X, a.X, b.X, after.X, share),
                        Bend(before.Y, a.Y, b.Y, after.Y, share),
                        a.Half + (b.Half - a.Half) * share
                    )
                );
        }
        bends.Add(course[^1]);
        return fig.Mask(Tube([.. bends]));
    }

    /// <summary>
    /// Paints a hole in the rock, in whose depth lava glows. <see cref="PaintFrame"/> belongs over the lava.
    /// </summary>
    public static void PaintSpring(Figure fig, double x, double foot)
    {
        var hole = fig.Part(
            Union(Ellipse(x, foot - 22, 27, 22), Box(x - 27, foot - 22, x + 27, foot, 1)),
            Ink,
            flat: Line
        );
        fig.Fill(Ellipse(x, foot, 24, 27), Ember, Line, hole);
        fig.Fill(Ellipse(x, foot, 20, 18), Ember, Shade, hole);
    }

    /// <summary>Paints the rough blocks around the hole.</summary>
    public static void PaintFrame(Figure fig, double x, double foot)
    {
        (double X, double Y, double Wide, double High)[] blocks =
        [
            (-31, -7, 9, 8),
            (31, -6, 9, 7),
            (-32, -21, 8, 8),
            (32, -19, 8, 8),
            (-27, -35, 9, 8),
            (27, -33, 9, 8),
            (-14, -44, 9, 8),
            (15, -43, 9, 8),
            (0, -47, 9, 9),
        ];
        foreach (var (dx, dy, wide, high) in blocks)
            fig.Part(Ellipse(x + dx, foot + dy, wide, high, 3), Ink, light: 0.1, contact: 1);
        foreach (var side in Sides)
            fig.Stroke(
                [(x + side * 23, foot - 3), (x + side * 24, foot - 20), (x + side * 19, foot - 30)],
                Ember,
                Shade,
                0.8
            );
    }
}
