using Velmora.Painter.Subjects.Places;
using static Velmora.Painter.Subjects.Enemies.Bosses.RootKing;

namespace Velmora.Painter.Subjects.Enemies.Bosses;

/// <summary>Paints what grows on the Root King's head: leaves, with flowers or a crown of thorns.</summary>
static class RootKingHair
{
    public static void Paint(Figure fig, double top, Look look)
    {
        fig.Crown(
            [(-20, top - 12, 19, 15), (8, top - 17, 26, 15), (24, top - 8, 16, 13), (-26, top - 3, 13, 13)],
            look.Hair,
            seed: 3
        );
        if (look.IsWithered)
            RootKingWounds.Wither(fig, top, look);
        if (look.HasThorns)
            PaintCrownOfThorns(fig, top);
        else
            PaintFlowers(fig, top, look.IsWithered);
    }

    static void PaintCrownOfThorns(Figure fig, double top)
    {
        foreach (var (x, y, turn) in new[] { (-30, -20, -40), (-12, -30, -14), (10, -33, 8), (30, -22, 38) })
        {
            var tip = OnEllipse(x, top + y, 14, 14, turn - 90);
            fig.Part(Polygon([(x - 4, top + y + 8), tip, (x + 4, top + y + 8)], 1.5), Cream);
        }
    }

    /// <summary>Paints the flowers in the Root King's hair. None are left on the withered side.</summary>
    static void PaintFlowers(Figure fig, double top, bool isWithered)
    {
        if (!isWithered)
            foreach (var (x, y) in new[] { (-24, -14), (-30, -9), (-19, -9) })
                PaintFlower(x, y, Cream);
        PaintFlower(-2, -17, Petal);

        void PaintFlower(double x, double y, Ramp petals) =>
            fig.Stamp(x - 1, top + y - 1, [".w.", "wyw", ".w.", ".l.", ".l."], new() { ['w'] = (petals, Light) });
    }
}
