namespace Velmora.Painter.Subjects.Dungeon;

/// <summary>A cat whose mouth is a furnace.</summary>
static class FurnaceCat
{
    /// <param name="isOut">Whether the sleeper is breathing out.</param>
    public static Picture Draw(bool isOut)
    {
        var fig = Standing(224, 208, 200);
        foreach (var side in new[] { -1, 1 })
        {
            PaintFlames(fig, side * 49, -166, 7, isOut ? 18 : 14);
            fig.Part(
                Polygon([(side * 34, -120), (side * 38, -162), (side * 60, -162), (side * 68, -112)], 4),
                Ink,
                light: -0.1
            );
            fig.Part(Box(side * 49 - 13, -168, side * 49 + 13, -160, 1.5), Ink, light: 0.2, contact: 1);
            fig.Part(Ellipse(side * 66, -34, 32, 19, 2.6), Ink, contact: 1);
            foreach (var x in new[] { 68, 78, 88 })
                fig.Stroke([(side * x, -34), (side * x, -24)], Ink, 0, 0.9);
        }
        var head = fig.Part(Union(Ellipse(0, -76, 83, 66, 2.5), Box(-76, -60, 76, -14, 4)), Ink, contact: 2);
        PaintMasonry(fig, head);
        foreach (var side in new[] { -1, 1 })
        {
            fig.Fill(
                Polygon([(side * 14, -92), (side * 26, -106), (side * 56, -112), (side * 50, -90), (side * 30, -84)]),
                Ink,
                0
            );
            fig.Fill(
                Polygon([(side * 18, -93), (side * 28, -102), (side * 51, -107), (side * 46, -92), (side * 30, -88)]),
                Ember,
                2
            );
            fig.Fill(
                Polygon([(side * 22, -94), (side * 30, -100), (side * 46, -104), (side * 42, -94), (side * 31, -90)]),
                Gold,
                2
            );
            fig.Fill(Ellipse(side * 34, -97, 1.8, 7), Ink, 0);
            foreach (var (from, to) in new[] { (-72, -82), (-64, -64), (-56, -46) })
                fig.Stroke([(side * 50, from), (side * 94, to)], Steel, 2, 0.7);
        }
        fig.Part(Polygon([(-9, -84), (9, -84), (0, -75)], 1), Berry);
        PaintMaw(fig, isOut);
        return fig.Image();
    }

    /// <summary>Paints the furnace's bricks; those near the mouth have fire in their joints.</summary>
    static void PaintMasonry(Figure fig, Area head)
    {
        var (upright, lying) = fig.Joints((x, y) => Floor(y / 17) * 50 + Floor((x + Mod(Floor(y / 17), 2) * 15) / 30));
        var joints = head & (upright | lying) & fig.Surfaces;
        fig.Shade(joints, 0);
        fig.Paint(joints & fig.Mask((x, y) => Hypot(x, (y + 44) * 1.1) < 52), Ember, 2);
        fig.Paint(joints & fig.Mask((x, y) => Hypot(x, (y + 44) * 1.1) is >= 52 and < 62), Ember, 1);
    }

    static void PaintMaw(Figure fig, bool isOut)
    {
        fig.Part(Union(Ellipse(0, -42, 42, 26, 2.6), Box(-42, -42, 42, -14, 1)), Ember, flat: 0);
        var fire = fig.Fill(Union(Ellipse(0, -40, 36, 21, 2.6), Box(-36, -40, 36, -14, 1)), Ember, 1);
        var sway = isOut ? 3 : 0;
        for (var tongue = -3; tongue <= 3; tongue++)
        {
            var (x, high) = (tongue * 11, 22 + (tongue + 9 + sway) % 3 * 7);
            fig.Fill(Polygon([(x - 9, -14), (x + 9, -14), (x + sway - 1, -14 - high)]), Ember, 2, fire);
        }
        for (var tongue = -2; tongue <= 2; tongue++)
        {
            var (x, high) = (tongue * 13, 12 + (tongue + 8 + sway) % 3 * 5);
            fig.Fill(Polygon([(x - 7, -14), (x + 7, -14), (x + 1 - sway, -14 - high)]), Gold, 2, fire);
        }
        fig.Fill(Polygon([(-15, -14), (15, -14), (0, -24)]), Gold, 4, fire);
        foreach (var (x, y) in new[] { (-28, -56), (-11, -62), (11, -62), (28, -56) })
            fig.Part(Polygon([(x - 7, y), (x + 7, y), (x, y + 15)], 1.5), Cream, flat: 2);
        foreach (var side in new[] { -1, 1 })
            fig.Part(Polygon([(side * 38, -12), (side * 25, -12), (side * 31, -29)], 1.5), Cream, flat: 2);
    }

    static void PaintFlames(Figure fig, double x, double y, double wide, double high)
    {
        foreach (var (side, share) in new[] { (-1, 0.55), (1, 0.6), (0, 1.0) })
        {
            fig.Part(Tube((x + side * wide, y, 4), (x + side * wide + 1, y - high * share, 1)), Ember, flat: 2);
            fig.Fill(Tube((x + side * wide, y, 1.8), (x + side * wide, y - high * share * 0.5, 0.6)), Gold, 3);
        }
    }
}
