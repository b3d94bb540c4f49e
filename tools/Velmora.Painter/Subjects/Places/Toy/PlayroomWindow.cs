namespace Velmora.Painter.Subjects.Places.Toy;

/// <summary>The playroom's window with the wall below it, heavy curtains, and distant roofs.</summary>
static class PlayroomWindow
{
    public static Picture Draw(bool isNight)
    {
        const double half = 150;
        var fig = Standing(304, 184, 178);
        // the wall and the skirting board
        fig.Fill(Box(-half, -178, half, 0), Plum, Line);
        fig.Fill(Box(-half, -16, half, 0), Wood, Base);
        fig.Fill(Box(-half, -16, half, -14), Wood, Light);
        // the window frame and the sky
        fig.Part(Box(54 - half, -200, half - 54, -52, 2), Wood, flat: Base);
        var pane = fig.Fill(Box(62 - half, -200, half - 62, -60), isNight ? Sky : Petal, isNight ? Shade : Base);
        PaintSky(fig, pane, isNight);
        // bars, and the sill
        fig.Fill(Box(-4, -200, 4, -60), Wood, Base, pane);
        fig.Fill(Box(-half, -116, half, -109), Wood, Base, pane);
        fig.Part(Box(48 - half, -60, half - 48, -50, 2), Wood, light: 0.2, contact: 4);
        foreach (var side in Sides)
            HangCurtain(fig, half, side);
        return fig.Image();
    }

    /// <summary>Paints stars or the evening sun, and distant roofs.</summary>
    static void PaintSky(Figure fig, Area pane, bool isNight)
    {
        if (isNight)
            foreach (var (x, y) in new[] { (-52, -160), (-20, -120), (30, -150), (58, -100), (-64, -88) })
                fig.Fill(Box(x, y, x + 3, y + 3), Cream, Light, pane);
        else
        {
            fig.Fill(Below(-142), Ember, Light, pane);
            fig.Fill(Below(-112), Gold, Light, pane);
            fig.Fill(Ellipse(14, -66, 26), Straw, Shine, pane);
        }
        // distant roofs
        var roofs = Union(
            Polygon([(-90, -60), (-90, -78), (-66, -94), (-42, -78), (-42, -60)]),
            Box(34, -86, 62, -60),
            Polygon([(56, -60), (56, -74), (76, -90), (100, -74), (100, -60)])
        );
        fig.Fill(roofs, Violet, Shade, pane);
    }

    static void HangCurtain(Figure fig, double half, int side)
    {
        (double X, double Y)[] outline =
        [
            (half, -200),
            (half - 76, -200),
            (half - 70, -140),
            (half - 46, -92),
            (half - 62, -4),
            (half - 54, 0),
            (half, 0),
        ];
        var cloth = Polygon([.. outline.Select(point => (side * point.X, point.Y))], 2);
        var area = fig.Part(cloth, Berry, smooth: 0, contact: 4);
        fig.Shade(
            area,
            // The curtain's cord gathers its folds.
            (x, y) =>
                Mod((side * x - half) * (1 + 0.5 * Exp(-Pow((y + 92) / 40, 2))), 30) switch
                {
                    < 4 => Shade,
                    > 12 and < 17 => Light,
                    _ => Base,
                }
        );
        // the golden cord
        fig.Part(Within(cloth, Where((x, y) => side * x > 40 && y is > -97 and < -89)), Gold, contact: 3);
    }
}
