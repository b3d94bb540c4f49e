using static Velmora.Painter.Subjects.Enemies.Bosses.RootKing;

namespace Velmora.Painter.Subjects.Enemies.Bosses;

/// <summary>Paints what is left where the Root King has lost something.</summary>
static class RootKingWounds
{
    /// <summary>Paints the stalk of the Root King's large mushroom, which has been torn off.</summary>
    public static void PaintStalk(Figure fig, double top)
    {
        fig.Part(Box(19, top - 1, 28, top + 5, 2), Cream);
        fig.Part(Ellipse(23.5, top - 0.6, 5, 2.6), Cream, flat: Shine);
        fig.Fill(Ellipse(23.5, top - 0.6, 2.6, 1.2), Cream, Shade);
    }

    /// <summary>Replaces half of the Root King's leaves by dry ones and bare twigs.</summary>
    public static void Wither(Figure fig, double top, Look look)
    {
        var dry = fig.Mask(dot => dot.Ramp == look.Hair && dot.X + 2 * Abs(Mod(dot.Y, 8) - 4) < -2 && dot.Y < top + 12);
        fig.Change(dry, dot => (Soil, dot.Step));
        foreach (
            var twig in new (double X, double Y)[][]
            {
                [(-12, top - 4), (-19, top - 13), (-22, top - 22)],
                [(-19, top - 13), (-29, top - 15)],
                [(-14, top - 8), (-9, top - 19), (-10, top - 26)],
                [(-20, top - 1), (-31, top - 4)],
            }
        )
        {
            fig.Stroke(twig, look.Bark, Line, 2.4, dry);
            fig.Stroke(twig, look.Bark, Base, 1, dry);
        }
    }

    /// <summary>Paints cracks through which light shines.</summary>
    public static void PaintCracks(Figure fig, Area trunk, double top, Look look)
    {
        var bare = trunk & fig.Mask(dot => dot.Ramp == look.Bark);
        if (look.IsCracked)
            Crack(
                [(17, top + 7), (23, top + 13), (19, top + 19), (26, top + 27), (22, top + 35), (27, top + 45)],
                [(19, top + 19), (13, top + 16)],
                [(22, top + 35), (17, top + 40)]
            );
        if (look.IsSplit)
            Crack(
                [(-15, top + 7), (-22, top + 13), (-18, top + 19), (-26, top + 26), (-22, top + 34), (-27, top + 46)],
                [(-18, top + 19), (-10, top + 15)],
                [(-22, top + 34), (-16, top + 41)]
            );

        // All edges are painted before the light, so that the light is continuous where two cracks meet.
        void Crack(params (double X, double Y)[][] lines)
        {
            foreach (var line in lines)
                fig.Stroke(line, Ember, Line, 2.4, bare);
            foreach (var line in lines)
                fig.Stroke(line, Gold, Light, 1.3, bare);
            fig.Stroke(lines[0], Gold, Shine, 0.6, bare);
        }
    }
}
