using Velmora.Painter.Subjects.Interface;

namespace Velmora.Painter.Subjects.Town.Stores;

/// <summary>The jewel store's counter: a glass case, with the best piece on top, which isn't for sale.</summary>
static class JewelDesk
{
    public static Picture Draw()
    {
        var (fig, front, top) = Counter.Build(160, Plum, Plum);
        // a golden frame around a glass case
        fig.Paint(front, Gold, Shade);
        fig.Paint(top & fig.Mask(Above(-41)), Gold, Light);
        var glass = fig.Fill(Box(-74, -27, 74, -5), Violet, Line);
        fig.Fill(Box(-74, -9, 74, -5), Violet, Shade);
        foreach (var x in new[] { -76, -26, 24, 73 })
        {
            fig.Fill(Box(x, -29, x + 3, -1), Gold, Base);
            fig.Fill(Box(x, -29, x + 1, -1), Gold, Shine);
        }
        fig.Fill(Box(-76, -4, 76, -2), Gold, Light);
        fig.Fill(Box(-76, -29, 76, -27), Gold, Light);
        // the goods lie on small cushions
        foreach (
            var (x, good) in new[]
            {
                (-62, GoodsIcons.Ring()),
                (-39, PowerIcons.Shield()),
                (-12, PowerIcons.Luck()),
                (11, GoodsIcons.Ring()),
                (39, GoodsIcons.Hat()),
                (61, PowerIcons.Magnet()),
            }
        )
        {
            fig.Part(Ellipse(x, -8, 9, 2.6), Berry, light: 0.1);
            fig.Paste(good, x, -16);
        }
        // two streaks of light on the glass
        bool IsStreak(Dot dot, double at) => dot.Ramp == Violet && Abs(dot.X + dot.Y * 0.8 - at) < 1.4;
        fig.Shade(glass & fig.Mask(dot => IsStreak(dot, -56) || IsStreak(dot, 44)), Base);
        PaintTeaspoon(fig);
        PaintScales(fig);
        return fig.Image();
    }

    /// <summary>Paints a teaspoon on a cushion.</summary>
    static void PaintTeaspoon(Figure fig)
    {
        // the cushion with its tassels
        fig.Part(Ellipse(52, -42, 14, 4.6, 2.6), Berry, contact: 2);
        foreach (var x in new[] { 39, 65 })
            fig.Part(Ellipse(x, -42, 2, 1.8), Gold);
        // handle and bowl
        fig.Part(Tube((48, -45, 0.9), (60, -48, 0.9)), Steel, glossy: true);
        fig.Part(Ellipse(45.4, -44.4, 4, 2.6), Steel, glossy: true);
        fig.PaintGlint(61, -53);
    }

    static void PaintScales(Figure fig)
    {
        // foot, column, beam
        fig.Part(Box(-66, -43, -50, -40, 1), Gold, glossy: true);
        fig.Part(Tube((-58, -43, 1.2), (-58, -59, 1.2)), Gold, glossy: true);
        fig.Part(Tube((-68, -57, 0.9), (-48, -60, 0.9)), Gold);
        // Both scales hang from chains.
        foreach (var (x, y) in new[] { (-68, -50), (-48, -53) })
        {
            fig.Stroke([(x - 4, y), (x, y - 7), (x + 4, y)], Gold, Shade);
            fig.Part(Within(Ellipse(x, y, 5.4, 3.6), Below(y)), Gold, glossy: true);
        }
        fig.PaintJewel(-68, -52, Sky, 2.8);
        fig.Part(Ellipse(-47, -54, 2), Gold, glossy: true);
    }
}
