namespace Velmora.Painter.Subjects.Dungeon;

/// <summary>An old tree that snores, with lanterns on its branches.</summary>
static class SnoringTree
{
    /// <param name="isOut">Whether the sleeper is breathing out.</param>
    public static Picture Draw(bool isOut)
    {
        var fig = Standing(232, 272, 264);
        var sink = isOut ? 1 : 0;
        foreach (var side in new[] { -1, 1 })
        {
            fig.Part(Tube((side * 28, -36, 11), (side * 62, -40, 7), (side * 84, -41, 5), (side * 100, -33, 3)), Wood);
            fig.Part(Tube((side * 28, -18, 12), (side * 64, -14, 8), (side * 100, -8, 4)), Wood);
            // Two of the tree's branches have grown into the roof, and two hold lanterns.
            fig.Part(
                Tube((side * 20, -150, 12), (side * 26, -190, 10), (side * 21, -222, 11), (side * 23, -236, 14)),
                Wood
            );
            fig.Part(Tube((side * 24, -128, 13), (side * 56, -156, 9), (side * 100, -184, 6)), Wood);
        }
        fig.Part(Ellipse(0, -24, 62, 26, 2.6), Wood);
        var trunk = fig.Part(
            Union(Tube((0, -150, 34), (0, -100, 40), (0, -40, 46)), Box(-48, -60, 48, -8, 12)),
            Wood,
            contact: 2
        );
        foreach (var (x, top, length) in new[] { (-14, -166, 30), (0, -158, 18), (15, -168, 34) })
            fig.Stroke([(x, top), (x - 5, top + length)], Wood, 0, 0.9, trunk);
        foreach (var side in new[] { -1, 1 })
            fig.Stroke([(side * 30, -150), (side * 36, -90), (side * 40, -44)], Wood, 1, 1.4, trunk);
        PaintSleeper(fig, isOut, sink);
        foreach (var (x, y, rope) in new[] { (-84, -177, 26), (-58, -160, 20), (80, -176, 40) })
            PaintLantern(fig, x, y, rope);
        foreach (var side in new[] { -1, 1 })
            fig.Part(
                Union(
                    Ellipse(side * 46, -163, 14, 7),
                    Ellipse(side * 62, -170, 13, 7),
                    Ellipse(side * 76, -176, 10, 6)
                ),
                Leaf,
                contact: 2
            );
        foreach (
            var (x, y, wide) in new[]
            {
                (-8, -252, 12),
                (9, -251, 12),
                (-35, -243, 11),
                (35, -242, 11),
                (-22, -248, 14),
                (23, -247, 14),
            }
        )
            fig.Part(Ellipse(x, y, wide, wide * 0.6), Leaf, contact: 2);
        fig.Part(Union([.. Evenly(-64, 64, 7).Select(x => Ellipse(x, -5, 13, 7))]), Leaf, contact: 1);
        return fig.Image();
    }

    /// <summary>
    /// Paints the sleeping tree's face, with brows and a beard of leaves; the mouth opens as he breathes.
    /// </summary>
    static void PaintSleeper(Figure fig, bool isOut, int sink)
    {
        foreach (var side in new[] { -1, 1 })
        {
            fig.Part(Ellipse(side * 19, -108, 14, 10), Wood, contact: 1);
            fig.Fill(Arc(side * 19, -109, 11, 6, 15, 165, 1.2), Wood, 0);
            fig.Part(
                Union(
                    Ellipse(side * 12, -125 + sink, 9, 5.4),
                    Ellipse(side * 22, -127 + sink, 11, 6.4),
                    Ellipse(side * 33, -122 + sink, 8, 5.4)
                ),
                Leaf,
                contact: 2
            );
        }
        foreach (
            var (x, y, radius) in new[]
            {
                (0, -16, 14.0),
                (-15, -24, 14),
                (15, -24, 14),
                (0, -32, 17),
                (-28, -38, 14),
                (28, -38, 14),
                (-14, -44, 15),
                (14, -44, 15),
                (-34, -54, 13),
                (34, -54, 13),
            }
        )
            fig.Part(Ellipse(x, y, radius, radius * 0.86), Leaf, seam: Seam.Shade, light: 0.06);
        var mouth = isOut ? (Wide: 13.0, High: 8.0) : (Wide: 10, High: 5);
        fig.Part(Ellipse(0, -65, mouth.Wide, mouth.High), Wood, flat: 0);
        fig.Fill(Ellipse(0, -62, mouth.Wide * 0.6, mouth.High * 0.5), Berry, 1);
        foreach (var side in new[] { -1, 1 })
            fig.Part(
                Union(
                    Ellipse(side * 9, -74, 10, 5.6),
                    Ellipse(side * 20, -71, 10, 5.4),
                    Ellipse(side * 28, -67, 6, 4.4)
                ),
                Leaf,
                contact: 1
            );
        fig.Part(Tube((0, -102, 7), (0, -86, 10), (0, -80, 11)), Wood, light: 0.1, contact: 2);
        foreach (var (x, y) in new[] { (-12, -46), (16, -54), (4, -28), (-27, -34), (28, -38) })
            fig.Stamp(x, y, [".y.", "yYy", ".y."], new() { ['y'] = (Gold, 3), ['Y'] = (Gold, 4) });
    }

    static void PaintLantern(Figure fig, double x, double y, double rope)
    {
        fig.Stroke([(x, y), (x, y + rope)], Path, 1, 0.8);
        fig.Part(Ellipse(x, y + rope + 10, 8, 9.4, 2.4), Gold, flat: 4, contact: 1);
        fig.Fill(Arc(x, y + rope + 10, 6.6, 8, 10, 100, 1.2), Gold, 2);
        fig.Part(Box(x - 5.4, y + rope - 2, x + 5.4, y + rope + 2, 1), Wood);
    }
}
