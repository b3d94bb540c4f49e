namespace Velmora.Painter.Subjects.Dungeon;

/// <summary>A great cat of stone.</summary>
static class StoneCat
{
    /// <param name="isOut">Whether the sleeper is breathing out.</param>
    public static Picture Draw(bool isOut)
    {
        var fig = Standing(196, 208, 200);
        // the plinth and its joints
        fig.Part(Polygon([(-74, -16), (74, -16), (80, 0), (-80, 0)], 1.5), Stone);
        foreach (var x in new[] { -58, -28, 30, 60 })
            fig.Stroke([(x, -15), (x * 1.06, 0)], Stone, Line, 0.6, fig.Last);
        PaintBody(fig);
        PaintHead(fig, isOut);
        // the collar and its jewel
        fig.Part(Tube((-37, -106, 5), (0, -100, 5), (37, -106, 5)), Steel, glossy: true, contact: 2);
        fig.Part(Polygon([(0, -102), (8, -92), (0, -82), (-8, -92)], 2), Sky, glossy: true, contact: 1);
        PaintBowl(fig, isOut);
        return fig.Image();
    }

    static void PaintBody(Figure fig)
    {
        // tail, back, haunches
        Hew(fig, Tube((40, -24, 12), (62, -26, 13), (68, -42, 11), (58, -58, 6)));
        Hew(fig, Ellipse(0, -56, 52, 46, 2.3), light: -0.3);
        foreach (var side in Sides)
            Hew(fig, Ellipse(side * 38, -34, 21, 24, 2.4), light: side < 0 ? 0.05 : -0.15);
        // the forelegs with three toes each
        foreach (var side in Sides)
        {
            Hew(fig, Box(side * 17 - 13, -100, side * 17 + 13, -12, 6), light: 0.25);
            foreach (var toe in new[] { 30, 10, 20 })
                fig.Part(Box(side * toe - 6, -28, side * toe + 6, -14, 4), Stone, light: 0.2, contact: 1);
        }
    }

    static void PaintHead(Figure fig, bool isOut)
    {
        // the ears
        foreach (var side in Sides)
            fig.Part(
                Polygon([(side * 14, -170), (side * 38, -198), (side * 44, -150)], 3),
                Stone,
                patches: [(Polygon([(side * 24, -168), (side * 36, -186), (side * 40, -156)]), Ink)]
            );
        var head = Hew(fig, Ellipse(0, -140, 47, 34, 2.5), light: 0.08);
        foreach (var side in Sides)
            PaintEye(fig, side * 22, -141, side, isOut);
        // nose and mouth
        fig.Fill(Polygon([(-6, -128), (6, -128), (0, -122)]), Ink, Shade);
        fig.Stroke([(0, -122), (0, -115)], Stone, Line, 0.7);
        foreach (var side in Sides)
        {
            // whiskers
            fig.Fill(Arc(side * 6, -116, 6, 4.4, 10, 160, 0.6), Stone, Line);
            foreach (var y in new[] { 0, 8 })
                fig.Stroke([(side * 18, -125 + y), (side * 38, -127 + y * 1.4)], Stone, Line, 0.5, head);
        }
        // a crack in the forehead
        fig.Stroke([(-30, -166), (-31, -157), (-40, -152)], Stone, Line, 0.7, head);
    }

    /// <summary>Paints a part of the statue, with the joints between the blocks of which it has been built.</summary>
    static Area Hew(Figure fig, Shape shape, double light = 0)
    {
        var part = fig.Part(shape, Stone, light: light, contact: 3);
        fig.Blocks(
            part,
            (x, y) =>
            {
                var course = Floor((y - x * x / 200) / 19);
                return course * 20 + Floor((x + Mod(course, 2) * 15) / 30);
            },
            joint: null
        );
        return part;
    }

    /// <summary>Paints an eye. The cat watches, and now and then shuts its eyes for a moment.</summary>
    static void PaintEye(Figure fig, double x, double y, int side, bool isShut)
    {
        if (isShut)
        {
            fig.Stroke([(x - 11, y), (x, y + 3), (x + 11, y)], Ink, Line, 1.2);
            return;
        }
        fig.Fill(
            Polygon([
                (x - 12 * side, y + 2),
                (x - 8 * side, y - 9),
                (x + 12 * side, y - 6),
                (x + 9 * side, y + 8),
                (x - 4 * side, y + 8),
            ]),
            Ink,
            Line
        );
        fig.Part(Ellipse(x, y, 9, 7), Sky, glossy: true, outline: Ink);
        fig.Fill(Ellipse(x, y, 1.8, 6), Ink, Shade);
    }

    /// <summary>Paints the bowl of fire between the forelegs.</summary>
    static void PaintBowl(Figure fig, bool isOut)
    {
        var lean = isOut ? 1.5 : -1.5;
        // three flames
        fig.Part(Tube((-10, -26, 6), (-12 + lean, -40, 2)), Sky, flat: Shade);
        fig.Part(Tube((10, -26, 6), (10 + lean, -44, 2)), Sky, flat: Shade);
        fig.Part(Tube((0, -28, 9), (lean, -56, 2)), Sky, flat: Base);
        fig.Fill(Tube((0, -27, 5), (lean * 0.5, -42, 1.4)), Water, Shine);
        // the bowl and its foot
        fig.Part(Polygon([(-20, -24), (20, -24), (12, -8), (-12, -8)], 2), Steel, glossy: true, contact: 1);
        fig.Part(Box(-9, -9, 9, -2, 1), Stone, contact: 1);
    }
}
