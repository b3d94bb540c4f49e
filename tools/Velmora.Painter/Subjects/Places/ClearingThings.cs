namespace Velmora.Painter.Subjects.Places;

/// <summary>Paints what is found on clearings in the woods.</summary>
static class ClearingThings
{
    public static void PaintFlowers(Figure fig)
    {
        var inks = new Inks { ['g'] = (Leaf, Shade) };
        (int, int, string)[] beds =
        [
            (-38, -10, "p"),
            (-30, -4, "p"),
            (-41, 1, "C"),
            (-12, -18, "C"),
            (-4, -12, "V"),
            (8, -19, "p"),
            (26, -11, "V"),
            (34, -5, "V"),
            (40, -14, "C"),
            (-22, 12, "V"),
            (-12, 18, "C"),
            (4, 10, "p"),
            (13, 16, "p"),
            (22, 9, "C"),
            (34, 15, "V"),
            (-4, 2, "C"),
            (48, 4, "p"),
            (-50, -6, "V"),
        ];
        // In each bed's flower, f stands for its own colour.
        foreach (var (x, y, colour) in beds)
            fig.Stamp(x, y, [.. new[] { ".f.", "fYf", ".f.", ".g." }.Select(row => row.Replace('f', colour[0]))], inks);
        // bushes
        fig.Part(Ellipse(30, 25, 9, 6), Leaf);
        fig.Part(Ellipse(40, 27, 7, 5), Leaf);
    }

    public static void PaintPond(Figure fig)
    {
        var pond = fig.Mask(Union(Ellipse(-8, 3, 38, 19), Ellipse(18, 7, 30, 14)));
        // the bank, the water, and the shadow below its far edge
        fig.Paint(pond.Beside() & ~pond, Leaf, Line);
        fig.Paint(pond, Water, Base);
        fig.Paint(pond & ~pond.Shifted(0, 7), Soil, Base);
        fig.Paint(pond & pond.Shifted(0, 3) & ~pond.Shifted(0, 7), Water, Shade);
        fig.Paint(pond & ~pond.Shifted(0, -1), Water, Shine);
        // ripples
        foreach (var (x, y, length) in new[] { (-28, 6, 10), (2, 11, 12), (20, 3, 8), (-6, 1, 7) })
            fig.Fill(Box(x, y, x + length, y + 1), Water, Shine, pond);
        // water lilies
        foreach (var (x, y) in new[] { (-16, 12), (26, 11), (-30, 1) })
            fig.Part(Ellipse(x, y, 5.4, 3.4), Leaf, flat: Light);
        // reeds
        foreach (var (x, y, high) in new[] { (40, 4, 18), (45, 6, 23), (50, 5, 15) })
        {
            fig.Part(Box(x - 0.5, y - high, x + 1, y, 0.5), Leaf, flat: Base);
            fig.Part(Ellipse(x + 0.3, y - high, 2, 4), Wood);
        }
    }

    /// <summary>Paints old standing stones.</summary>
    public static void PaintMenhirs(Figure fig)
    {
        foreach (
            var (x, y, high) in new[]
            {
                (-30, -8, 27),
                (2, -15, 32),
                (33, -6, 25),
                (-40, 12, 22),
                (-6, 19, 14),
                (38, 17, 23),
            }
        )
        {
            fig.Part(
                Polygon([(x - 7, y), (x - 6, y - high + 5), (x - 1, y - high), (x + 5, y - high + 4), (x + 7, y)], 4),
                Stone
            );
            fig.Part(Ellipse(x - 4, y, 6, 2.6), Leaf, flat: Base);
        }
    }

    public static void PaintLogs(Figure fig)
    {
        // a pile of logs with their rings
        foreach (var (x, y) in new[] { (-16, 2), (-2, 2), (12, 2), (-9, -9), (5, -9), (-2, -20) })
        {
            fig.Part(Ellipse(x, y, 7.4, 7), Wood);
            fig.Part(Ellipse(x, y, 5.4, 5), Path, flat: Light);
            fig.Fill(Ellipse(x, y, 2.6, 2.4), Path, Shade);
            fig.Fill(Ellipse(x, y, 1.6, 1.4), Path, Light);
        }
        // stumps, and an axe in one of them
        foreach (var (x, y) in new[] { (-42, -3), (38, 14), (-28, 22) })
        {
            fig.Part(Polygon([(x - 8, y), (x - 6, y - 9), (x + 6, y - 9), (x + 8, y)], 2), Wood);
            fig.Part(Ellipse(x, y - 10, 6.4, 3), Path, flat: Light);
        }
        fig.Part(Tube((40, 4, 1.2), (46, -9, 1.2)), Path);
        fig.Part(Polygon([(42, -12), (51, -9), (48, -3), (43, -6)], 1), Steel, glossy: true);
    }

    /// <summary>Paints toadstools in a ring.</summary>
    public static void PaintToadstools(Figure fig)
    {
        var ring = Enumerable.Range(0, 10).Select(k => OnEllipse(0, 3, 40, 21, k * 36 + 10));
        foreach (var (x, y) in ring.OrderBy(place => place.Y))
        {
            // Not all of them are equally large.
            var size = 1 + Mod(x, 5) * 0.08;
            fig.Part(Tube((x, y, 2.4), (x, y - 7 * size, 2)), Cream);
            fig.Part(Within(Ellipse(x, y - 7 * size, 7 * size, 6.4 * size), Above(y - 6 * size)), Berry);
            fig.Stamp(x - 3, y - 11 * size, ["CC", "CC"]);
            fig.Stamp(x + 2, y - 9 * size, ["CC"]);
        }
    }

    /// <summary>Paints a traveller's camp.</summary>
    public static void PaintCamp(Figure fig)
    {
        // the tent: side, front, entrance, pole
        fig.Part(Polygon([(-44, 10), (-22, -26), (14, -26), (26, 10)], 2), Sky);
        fig.Part(Polygon([(-44, 10), (-22, -26), (0, 10)], 2), Sky, light: 0.3);
        fig.Part(Polygon([(-30, 10), (-22, -12), (-13, 10)], 1), Ink, flat: Shade);
        fig.Part(Tube((-22, -30, 1.4), (-22, -24, 1.4)), Wood);
        // a fire in a ring of stones
        foreach (var (x, y) in new[] { (36, 13), (42, 17), (50, 17), (56, 13), (51, 9), (41, 9) })
            fig.Part(Ellipse(x, y, 3.4, 2.6), Stone);
        fig.Part(Tube((40, 14, 1.6), (52, 11, 1.6)), Wood);
        fig.Part(Polygon([(41, 13), (43, 3), (46, 7), (48, -2), (51, 13)], 2), Ember, glossy: true);
        fig.Fill(Ellipse(46.5, 10, 2.4, 3), Gold, Shine);
        // a log to sit on
        fig.Part(Ellipse(14, 19, 11, 4), Wood);
        fig.Part(Ellipse(4, 18, 3, 4), Path, flat: Light);
    }

    public static void PaintBeehives(Figure fig)
    {
        foreach (var (x, y) in new[] { (-28, -2), (0, -8), (28, 0) })
            PaintBeehive(fig, x, y);
        // bees, then flowers
        foreach (var (x, y) in new[] { (-12, -24), (14, -18), (42, -16), (-44, -14) })
            fig.Stamp(x, y, ["W.", "YK"]);
        foreach (var (x, y) in new[] { (-40, 20), (-16, 18), (12, 21), (40, 20) })
            fig.Stamp(x, y, [".V.", "VYV", ".V.", ".l."]);
    }

    /// <summary>Paints a beehive: a basket on a board, whose feet are 10 pixels below the given place.</summary>
    public static void PaintBeehive(Figure fig, int x, int y)
    {
        fig.Part(Box(x - 13, y, x + 13, y + 4, 1), Wood);
        foreach (var leg in new[] { -10, 10 })
            fig.Part(Box(x + leg - 1.5, y + 4, x + leg + 1.5, y + 10, 1), Wood);
        fig.Part(Union(Ellipse(x, y - 8, 11, 10, 2.3), Ellipse(x, y - 16, 7, 7)), Straw);
        // the basket's coils, and the way in
        foreach (var row in new[] { -3, -8, -13, -18 })
            fig.Fill(Box(x - 12, y + row, x + 12, y + row + 1), Straw, Shade, fig.Last);
        fig.Fill(Ellipse(x, y - 3, 2.6, 2), Ink, Line);
    }

    /// <summary>Paints a piece of sandy path between two bends.</summary>
    public static void PaintWay(Figure fig)
    {
        var sand = fig.Mask((x, y) => Abs(y - 12 * Sin(x / 26)) < 9 + 2 * Sin(x / 9) && Abs(x) < 84).Smoothed(1);
        fig.Paint(sand.Beside() & ~sand, Meadow, Line);
        fig.Paint(sand, Path, Base);
        fig.Paint(sand & ~sand.Shifted(0, 3), Path, Shade);
        fig.Paint(sand & ~sand.Shifted(0, -2), Path, Light);
        // a signpost, a stone and a bush
        fig.Part(Box(-2, -30, 2, -8, 1), Wood);
        fig.Part(Polygon([(-11, -32), (9, -32), (15, -27), (9, -22), (-11, -22)], 1.4), Wood, light: 0.2, contact: 1);
        fig.Part(Ellipse(-2, -7, 6, 3), Leaf, flat: Base);
        fig.Part(Ellipse(36, -8, 8, 6, 2.6), Stone);
        fig.Part(Ellipse(-36, 22, 9, 6), Leaf);
    }
}
