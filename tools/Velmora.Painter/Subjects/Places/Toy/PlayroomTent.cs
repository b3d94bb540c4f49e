namespace Velmora.Painter.Subjects.Places.Toy;

/// <summary>A tent of blankets over three poles, with a cushion in its opening.</summary>
static class PlayroomTent
{
    public static Picture Draw()
    {
        var fig = Standing(250, 276, 268);
        // poles
        foreach (var (x, top) in new[] { (-22, 20), (20, -16), (4, 2) })
            fig.Part(Tube((x, -264, 4), (top, -216, 5)), Wood);
        var cloth = fig.Part(
            Polygon([(-12, -232), (12, -232), (114, -6), (104, 0), (-104, 0), (-114, -6)], 4),
            Sky,
            smooth: 0
        );
        fig.Change(
            cloth,
            dot =>
            {
                // The tent's stripes grow wider downwards.
                var stripe = Floor(dot.X / (18 + (dot.Y + 232) * 0.43) * 4.5 + 100.5);
                return (stripe % 2 == 1 ? Violet : Sky, dot.X > 12 + (dot.Y + 232) * 0.2 ? Shade : Base);
            }
        );
        // the hem, and the seams that come down from the poles
        fig.Fill(Box(-114, -11, 114, -10), Sky, Line, cloth);
        Worn.Sew(fig, Sky, Light, (-106, -6), (106, -6));
        foreach (var foot in new[] { -84, 84 })
            Worn.Sew(fig, Sky, Light, (Sign(foot) * 8, -222), (foot, -14));
        PaintPatch(fig);
        var opening = Polygon([(0, -152), (47, 0), (-47, 0)], 1);
        fig.Fill(opening, Violet, Line);
        fig.Part(Within(Pillow(-40, -30, 34, 2, 3), opening), Berry, outline: Violet);
        // The opening's flaps are tied back.
        foreach (var side in Sides)
        {
            (double, double)[] flap = [(0, -158), (side * 34, -62), (side * 62, 0), (side * 44, 0), (side * 20, -72)];
            fig.Part(Polygon(flap, 3), Sky, light: 0.2, contact: 4);
            fig.Part(Ellipse(side * 37, -62, 7, 5), Gold, contact: 2);
        }
        return fig.Image();
    }

    /// <summary>Paints a patch on the tent, sewn on with large stitches.</summary>
    static void PaintPatch(Figure fig)
    {
        fig.Part(Polygon([(-77, -60), (-53, -64), (-50, -38), (-75, -35)], 2), Berry, flat: Base, seam: Seam.Shade);
        Worn.Sew(fig, Straw, Shine, (-74, -57), (-56, -60), (-53, -41), (-72, -38), (-74, -57));
    }
}
