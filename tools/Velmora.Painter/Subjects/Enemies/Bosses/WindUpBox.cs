using static Velmora.Painter.Subjects.Enemies.Bosses.BoxedLion;
using static Velmora.Painter.Subjects.Enemies.Bosses.WindUpLord;

namespace Velmora.Painter.Subjects.Enemies.Bosses;

/// <summary>
/// Paints the Wind-up Lord's music box: its lid, its wall with the crank, and the paws on which it stands.
/// </summary>
static class WindUpBox
{
    /// <summary>Paints the lion's paws that carry the box. Their toes with the claws stick out before it.</summary>
    public static void PaintPaws(Figure fig, Look look, double spread)
    {
        foreach (var side in Sides)
        {
            var x = side * (18 + spread);
            fig.Part(Ellipse(x, -4.2, 8.4, 5.4, 2.4), look.Paw);
            foreach (var toe in new[] { -3, 0.8, 4.4 })
            {
                fig.Mark(Tube((x + toe - 2, -4, 0.5), (x + toe - 2, 0, 0.5)), look.Paw, Shade);
                fig.Fill(Ellipse(x + toe, -0.8, 1, 1.2), Cream, Light);
            }
        }
    }

    /// <summary>
    /// Paints the box: its front wall in a frame, with a hole in which something may glow, and the crank.
    /// </summary>
    public static void Paint(Figure fig, Look look, double lift, double crank, bool glows = false)
    {
        fig.Dy = -lift;
        // the crank
        var across = 31 + 1.5 * Cos(Radians(crank));
        var up = Cos(Radians(crank));
        var trim = look.Trim;
        fig.Part(Tube((27, -23, 1.6), (31, -23, 1.6)), trim, glossy: true);
        fig.Part(Tube((31, -23, 1.5), (across, -23 - 7 * up, 1.5)), trim, glossy: true);
        fig.Part(Ellipse(across + 1, -24 - 8 * up, 2.8), Berry, glossy: true);

        // The front is lit along its upper and left edge, and dark along the others.
        var front = Polygon([(-26.5, -40), (26.5, -40), (25.5, -5), (-25.5, -5)]);
        var panel = Polygon([(-22.6, -36), (22.6, -36), (22, -9), (-22, -9)]);
        fig.Part(front, look.Box, glossy: true, contact: 1);
        fig.Mark(Without(front, panel), trim, Base);
        fig.Mark(Within(front, Above(-39)), trim, Light);
        fig.Mark(Without(front, Polygon([(-25.6, -60), (60, -60), (60, 30), (-24.8, 30)])), trim, Light);
        fig.Mark(Within(front, Below(-6.4)), trim, Shade);
        fig.Mark(Within(front, Polygon([(24.4, -60), (34, -60), (34, 30), (24, 30)])), trim, Shade);
        fig.Mark(Without(panel, Polygon([(-21.6, -35), (21.6, -35), (21, -10), (-21, -10)])), trim);
        foreach (var side in Sides)
        {
            // a rivet in each corner, and a star on each side of the hole
            foreach (var y in new[] { -38, -7.6 })
                fig.StampMiddle(side * 24.2, y, [trim == Gold ? "W" : "Y"]);
            fig.StampMiddle(side * 16, -23, [".Y.", "YYY", ".Y."]);
        }

        // the hole with its ring
        fig.Part(Ellipse(0, -23, 9.6), trim, glossy: true, contact: 1);
        fig.Part(Ellipse(0, -23, 6.2), Ink, flat: Line, outline: trim, seam: Seam.Shade);
        if (glows)
        {
            fig.Fill(Ellipse(0, -23, 5), Ember, Base);
            fig.Fill(Ellipse(0, -23, 3), Gold, Light);
        }
        WindUpLordWounds.PaintOnBox(fig, look);
        fig.Dy = 0;
    }

    /// <summary>Paints the lid with the crown on it, and the eyes that look out of the gap below.</summary>
    public static void PaintLid(Figure fig, Look look, Shut shut)
    {
        fig.Dy = -shut.Lift;
        var gap = shut.Gap;
        var y = -41 - shut.Gap;
        // the dark gap, the lid, its golden edge, the crown
        fig.Part(Polygon([(-25, y - 1), (25, y - 1), (25, -40), (-25, -40)]), Ink, flat: Line);
        fig.Part(Polygon([(-27.4, y - 2), (27.4, y - 2), (22, y - 12.4), (-22, y - 12.4)], 1.5), look.Box, light: 0.5);
        fig.Part(Box(-28, y - 2.6, 28, y + 2, 2), look.Trim, glossy: true, contact: 1);
        PaintCrown(fig, 0, y - 6.6, look.Crown);
        foreach (var side in Sides)
        {
            var middle = -40.4 - gap * 0.5;
            if (shut.IsBlinking)
            {
                fig.Fill(Tube((side * 8 - 2.6, middle + 0.6, 0.5), (side * 8 + 2.6, middle + 0.6, 0.5)), Gold, Shade);
                continue;
            }
            var (ramp, step) = shut.Glows ? (Berry, Base) : (Gold, Light);
            // an eye in the gap
            fig.Fill(Ellipse(side * 8, middle, 4.2, gap * 0.5 + 0.3, 2.6), ramp, step);
            if (look.IsTired)
                fig.Fill(
                    Within(Ellipse(side * 8, middle, 5, gap * 0.5 + 1, 2.6), Above(middle + 0.3)),
                    look.Box,
                    Shade
                );
            // The pupil is as high as the gap allows.
            var (pupil, down) =
                shut.LooksDown ? (3, 2.4)
                : look.IsTired ? (Max(1, (int)gap / 2), gap * 0.3)
                : (Max(1, (int)gap - 1), 0);
            fig.StampMiddle(side * 8, middle + down, [.. Enumerable.Repeat("KK", pupil)]);
        }
        if (look.HasPlasters)
            WindUpLordWounds.PaintPlasters(fig, -18, y - 7);
        fig.Dy = 0;
    }

    /// <summary>Paints the open lid behind the lion, seen from below.</summary>
    public static void PaintOpenLid(Figure fig, Look look, double lift)
    {
        fig.Dy = -lift;
        fig.Part(Polygon([(-26, -41), (26, -41), (28.5, -59), (-28.5, -59)], 2), look.Trim, glossy: true);
        fig.Mark(Polygon([(-23, -43), (23, -43), (25, -56), (-25, -56)]), look.Box, Shade);
        fig.Dy = 0;
    }

    /// <summary>Paints the dark opening of the box, out of which the spring comes.</summary>
    public static void PaintOpening(Figure fig, Look look, double lift)
    {
        fig.Dy = -lift;
        fig.Part(Polygon([(-26, -39), (26, -39), (23.4, -46), (-23.4, -46)], 1), Ink, flat: Line, outline: look.Trim);
        fig.Dy = 0;
    }
}
