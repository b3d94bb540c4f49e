namespace Velmora.Painter.Subjects.Dungeon;

/// <summary>An old tree that snores, with lanterns on its branches.</summary>
static class SnoringTree
{
    /// <param name="isOut">Whether the sleeper is breathing out.</param>
    public static Picture Draw(bool isOut)
    {
        var fig = Standing(232, 272, 264);
        var sink = isOut ? 1 : 0;
        // the crown behind the branches
        fig.PaintLeaves([(-40, -222, 40, 20), (42, -224, 40, 20), (0, -236, 56, 22)], seed: 3);
        // branches, twigs and the roots behind
        foreach (var side in Sides)
        {
            fig.PaintLimb((side * 18, -150, 13), (side * 34, -196, 9), (side * 58, -220, 6));
            fig.PaintLimb((side * 24, -128, 12), (side * 58, -150, 9), (side * 82, -176, 6), (side * 104, -182, 3));
            fig.PaintLimb((side * 70, -163, 5), (side * 88, -154, 3), (side * 100, -156, 2));
            fig.PaintLimb((side * 34, -34, 13), (side * 66, -36, 8), (side * 88, -24, 5), (side * 106, -22, 2));
        }
        fig.PaintLimb((4, -206, 24), (0, -176, 30), (0, -120, 38), (0, -60, 43), (0, -48, 48));
        // the roots in front
        foreach (var side in Sides)
            fig.PaintLimb((side * 38, -32, 14), (side * 58, -14, 10), (side * 84, -8, 6), (side * 104, -2, 2));
        fig.PaintLeaves([(-22, -212, 26, 12), (24, -214, 26, 12), (0, -220, 30, 12)], seed: 8);
        PaintHole(fig, 10, -180);
        PaintSleeper(fig, isOut, sink);
        // lanterns hang from the branches
        foreach (var (x, y, rope) in new[] { (-84, -172, 21), (-58, -146, 6), (80, -170, 34) })
            PaintLantern(fig, x, y, rope);
        // leaves in front, and some that lie on the ground
        foreach (var side in Sides)
            fig.PaintLeaves([(side * 62, -164, 16, 8), (side * 84, -182, 18, 9)], seed: 5 + side);
        fig.PaintLeaves([(-66, -4, 20, 7), (-34, -3, 18, 6), (62, -4, 22, 7), (30, -3, 16, 6)], seed: 4);
        return fig.Image();
    }

    /// <summary>Paints a knothole, in which somebody lives.</summary>
    static void PaintHole(Figure fig, double x, double y)
    {
        fig.Part(Ellipse(x, y, 11, 12, 2.6), Wood, light: 0.3);
        fig.Fill(Ellipse(x, y + 1, 7, 8, 2.6), Wood, Line);
        fig.Stamp(x - 5, y, ["YY..YY", "YY..YY"], new() { ['Y'] = (Gold, Light) });
    }

    /// <summary>
    /// Paints the sleeping tree's face, with brows and a beard of leaves; the mouth opens as he breathes.
    /// </summary>
    static void PaintSleeper(Figure fig, bool isOut, int sink)
    {
        foreach (var side in Sides)
        {
            // the lids of the closed eyes, with long lashes, and the brows
            fig.Part(Ellipse(side * 20, -110, 14, 11, 2.4), Wood, light: 0.15, contact: 2);
            fig.Stamp(
                side * 20 - 10,
                -110,
                ["LL................LL", "LLLL............LLLL", "..LLLLLLLLLLLLLLLL..", "....LLLLLLLLLLLL...."],
                new() { ['L'] = (Wood, Line) }
            );
            fig.PaintLeaves([(side * 16, -128 + sink, 11, 6), (side * 30, -124 + sink, 12, 7)], seed: 11 + side);
        }
        // the beard
        fig.PaintLeaves([(-24, -46, 20, 18), (24, -46, 20, 18), (0, -38, 30, 24), (0, -20, 18, 14)], seed: 21);
        var mouth = isOut ? (Wide: 13.0, High: 9.0) : (Wide: 10, High: 5);
        fig.Part(Ellipse(0, -64, mouth.Wide, mouth.High, 2.6), Wood, flat: Line);
        fig.Fill(Ellipse(0, -61, mouth.Wide * 0.6, mouth.High * 0.5), Berry, Shade);
        // the moustache
        foreach (var side in Sides)
            fig.PaintLeaves([(side * 11, -76, 11, 6), (side * 27, -70, 11, 7)], seed: 31 + side);
        // the nose with two wrinkles
        fig.Part(Tube((0, -104, 7), (0, -88, 10), (0, -81, 12)), Wood, light: 0.1, contact: 2);
        fig.Stroke([(-4, -98), (-4, -90)], Wood, Shade, 0.9);
        fig.Stroke([(4, -94), (4, -86)], Wood, Shade, 0.9);
        // flowers in the beard
        foreach (var (x, y) in new[] { (-12, -42), (16, -50), (4, -26), (-29, -46), (30, -38) })
            fig.Stamp(x, y, [".yy.", "yYYy", "yYYy", ".yy."], new() { ['y'] = (Cream, Light), ['Y'] = (Gold, Light) });
    }

    static void PaintLantern(Figure fig, double x, double y, double rope)
    {
        // rope, glass and flame
        fig.Fill(Box(x - 1, y, x + 1, y + rope), Path, Shade);
        fig.Part(Box(x - 8, y + rope, x + 8, y + rope + 20, 3), Gold, flat: Light, contact: 1);
        fig.Fill(Box(x - 4, y + rope + 5, x + 4, y + rope + 15), Gold, Shine);
        // the bars before the glass
        foreach (var bar in new[] { -6, 5 })
            fig.Fill(Box(x + bar, y + rope + 2, x + bar + 1, y + rope + 18), Gold, Shade);
        // lid and floor
        fig.Part(Box(x - 7, y + rope - 3, x + 7, y + rope + 1, 1), Wood);
        fig.Part(Box(x - 7, y + rope + 18, x + 7, y + rope + 21, 1), Wood);
    }
}
