namespace Velmora.Painter.Subjects.Dungeon;

/// <summary>Basalt, lava and hearths in the caves of fire.</summary>
static class CaveFires
{
    /// <summary>Columns of basalt of these heights, with rubble at their feet. One of them is cracked.</summary>
    /// <param name="glow">The side on which lava lies: 1 for the right. It shines on the columns from below.</param>
    public static Picture Basalt(int glow, params double[] heights)
    {
        int[] feet = [-5, 0, -4, 1];
        var fig = Standing(84, 88, 80);
        fig.Fill(Ellipse(2, -1, 38, 5), Soil, Line);
        // The farther columns come first.
        foreach (var column in new[] { 0, 2, 1, 3 })
        {
            var x = -24 + column * 16;
            PaintColumn(fig, x, feet[column], heights[column], glow);
            if (column == 1)
                PaintGlowingCrack(fig, x, feet[column]);
        }
        foreach (var (x, y, size) in new[] { (-35, 0, 4.0), (-16, 3, 3.4), (9, 4, 4.2), (17, 4, 2.6), (36, 2, 3.4) })
            PaintRubble(fig, x, y, size);
        return fig.Image();
    }

    static void PaintColumn(Figure fig, double x, double foot, double height, int glow)
    {
        var top = foot - height;
        var column = fig.Part(
            Polygon(
                [(x - 8, top), (x + 8, top), (x + 8, foot - 3), (x + 4, foot), (x - 4, foot), (x - 8, foot - 3)],
                1
            ),
            Ink,
            flat: Base,
            contact: 1
        );
        // the lit and the dark side, and the light of the lava
        var surface = column & fig.Surfaces;
        fig.Fill(Box(x - 8, top, x - 4, foot), Ink, Light, surface);
        fig.Fill(Box(x + 4, top, x + 8, foot), Ink, Shade, surface);
        foreach (var (wide, share, step) in new[] { (4, 0.4, Line), (2, 0.85, Shade), (2, 0.5, Base) })
        {
            var (inner, outer) = (x + glow * (8 - wide), x + glow * 8);
            fig.Fill(Box(Min(inner, outer), foot - height * share, Max(inner, outer), foot), Ember, step, surface);
        }
        PaintColumnTop(fig, x, top);
    }

    static void PaintColumnTop(Figure fig, double x, double y)
    {
        var top = fig.Part(
            Polygon([(x - 8, y), (x - 4, y - 5), (x + 4, y - 5), (x + 8, y), (x + 4, y + 4), (x - 4, y + 4)], 1),
            Ink,
            flat: Light
        );
        fig.Fill(Polygon([(x - 5, y - 1), (x - 3, y - 4), (x + 3, y - 4), (x, y - 1)]), Ink, Shine, top);
    }

    static void PaintGlowingCrack(Figure fig, double x, double foot) =>
        fig.Stroke([(x - 2, foot - 3), (x, foot - 9), (x - 2, foot - 14), (x + 2, foot - 21)], Ember, Base, 0.8);

    static void PaintRubble(Figure fig, double x, double y, double size) =>
        fig.Part(Ellipse(x, y - size * 0.7, size, size * 0.8, 2.6), Ink, contact: 1);

    /// <summary>Lava that runs from between the furnace cat's teeth down to a pool.</summary>
    public static Picture FurnaceLava()
    {
        const int chin = -148;
        var fig = Standing(184, 186, 174);
        var stream = Lava.River(fig, (0, -146, 22), (2, -118, 23), (-8, -84, 22), (2, -52, 26), (4, -36, 30));
        var mouth = fig.Mask(Ellipse(0, -152, 25, 15));
        Lava.Paint(
            fig,
            (stream | mouth | fig.Mask(Union(Ellipse(-6, -40, 54, 23), Ellipse(26, -34, 42, 19)))).Smoothed(),
            Below(chin)
        );
        return fig.Image();
    }

    /// <summary>A river of lava from a hole in the wall down to a pool.</summary>
    public static Picture LavaRiver()
    {
        const int spring = -286;
        var fig = Standing(216, 348, 338);
        Lava.PaintSpring(fig, -34, spring);
        var river = Lava.River(
            fig,
            (-34, spring - 4, 17),
            (-34, -262, 20),
            (4, -216, 24),
            (44, -172, 25),
            (18, -122, 24),
            (-36, -82, 26),
            (-26, -44, 34),
            (14, -36, 32)
        );
        Lava.Paint(fig, river.Smoothed(), Below(spring));
        Lava.PaintFrame(fig, -34, spring);
        return fig.Image();
    }

    public static Picture Kettle()
    {
        var fig = Standing(80, 64, 58);
        // the fire
        foreach (var (x, y, high) in new[] { (-9, -3, 11), (9, -3, 12), (0, -2, 16) })
        {
            fig.Part(Tube((x, y, 5), (x + 1, y - high, 1.4)), Ember, flat: Base);
            fig.Fill(Tube((x, y, 2.6), (x, y - high * 0.6, 0.8)), Gold, Light);
        }
        // the stand, and the handle on it
        foreach (var side in Sides)
            fig.Part(Tube((side * 20, -51, 2.4), (side * 31, -2, 2.4)), Ink);
        fig.Part(Tube((-24, -51, 2.4), (24, -51, 2.4)), Ink, contact: 1);
        // the kettle: spout, body, lid, knob
        fig.Part(Tube((13, -28, 3), (26, -39, 2)), Steel, glossy: true);
        fig.Fill(Arc(0, -39, 13, 12, 180, 360, 1.1), Ink, Shade);
        fig.Part(Ellipse(0, -26, 17, 13, 2.2), Steel, glossy: true);
        fig.Part(Ellipse(0, -38, 9, 3), Steel, glossy: true, contact: 1);
        fig.Part(Ellipse(0, -42, 2.4), Gold, glossy: true);
        return fig.Image();
    }

    /// <summary>Three skulls and a candle.</summary>
    public static Picture Skulls()
    {
        var fig = Standing(92, 52, 46);
        foreach (var (x, y) in new[] { (-26, 0), (26, 0), (0, -2) })
        {
            // ears, skull, closed eyes, nose, teeth
            foreach (var side in Sides)
                fig.Part(
                    Polygon([(x + side * 4, y - 20), (x + side * 11, y - 30), (x + side * 12, y - 16)], 1.4),
                    Cream
                );
            fig.Part(Union(Ellipse(x, y - 14, 14, 10.6, 2.3), Ellipse(x, y - 5, 8, 5)), Cream, contact: 1);
            foreach (var side in Sides)
                fig.Fill(Arc(x + side * 6, y - 16, 4, 3, 10, 170, 0.8), Cream, Line);
            fig.Stamp(x - 1, y - 10, ["KK"]);
            fig.Stamp(x - 4, y - 5, ["L.L.L.L.L"], new() { ['L'] = (Cream, Line) });
        }
        // the candle
        fig.Part(Box(-3, -36, 3, -26, 1), Cream, contact: 1);
        fig.Part(Tube((0, -38, 2), (1, -43, 0.8)), Ember, flat: Base);
        return fig.Image();
    }
}
