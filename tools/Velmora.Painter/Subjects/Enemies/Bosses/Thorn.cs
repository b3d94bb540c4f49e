using Velmora.Painter.Subjects.Places;

namespace Velmora.Painter.Subjects.Enemies.Bosses;

/// <summary>A thorn that breaks out of the ground where the Root King sends his vines, and soon dries up.</summary>
sealed class Thorn : ISubjects
{
    public void AddTo(Album album)
    {
        album.Add("thorn", Draw, "crack", "bud", "thorn", "sway", "dry");
        album.Add("thorn/clod", () => Air.Bits([".33.", "3222", "2221", ".11."], Soil));
        album.Add("thorn/clod-small", () => Air.Bits(["32", "21"], Soil));
    }

    static Picture Draw(string stage)
    {
        var fig = Standing(44, 62, 54);
        // the hole
        fig.Part(Ellipse(0, -7, 13, 6, 2.2), Soil, flat: Shade);
        // Warnings are always red.
        var isWarning = stage is "crack" or "bud";
        if (isWarning)
            fig.Fill(Ellipse(0, -7, 11, 5), Berry, Base);
        fig.Fill(Ellipse(0, -7, 9, 3.6), isWarning ? Berry : Soil, Line);
        // clods around it
        foreach (var (x, y) in new[] { (-12, -4), (11, -3), (-4, -1), (7, -12), (-9, -12) })
            fig.Part(Ellipse(x, y, 3, 2.2), Soil, flat: Base);
        switch (stage)
        {
            case "crack":
                // two tips look out
                fig.Part(Tube((-3, -7, 1.8), (-4, -13, 1.2)), Berry, light: 0.3);
                fig.Part(Tube((4, -6, 1.8), (6, -11, 1.2)), Berry, light: 0.3);
                break;
            case "bud":
                // three buds
                foreach (var (x, high) in new[] { (-6, 12), (1, 18), (7, 11) })
                    fig.Part(Polygon([(x - 3, -7), (x * 1.2, -7 - high), (x + 3, -7)], 2), Berry, light: 0.3);
                break;
            case "dry":
                // a bent, dead stalk
                fig.Part(Tube((-2, -7, 3), (-4, -18, 2.6), (5, -24, 2), (11, -17, 1)), Soil);
                fig.Part(Tube((5, -7, 2), (10, -10, 1)), Soil);
                break;
            default:
                PaintGrown(fig, lean: stage == "sway" ? 2 : 0);
                break;
        }
        return fig.Image();
    }

    static void PaintGrown(Figure fig, double lean)
    {
        // both side shoots
        fig.Part(Tube((-7, -7, 3.4), (-13, -18, 2.4), (-9 + lean, -28, 1)), Leaf);
        fig.Part(Tube((7, -7, 3.4), (14, -16, 2.4), (11 + lean, -25, 1)), Leaf);
        var stem = fig.Part(
            Tube((0, -7, 6), (-2, -22, 4.6), (2 + lean * 0.6, -36, 2.6), (lean * 1.2, -46, 0.8)),
            Leaf,
            contact: 1
        );
        // rings around the stem, and its thorns
        fig.Shade(stem & fig.Mask((x, y) => Mod(y + x * 0.5 + 2, 9) < 1.4), Shade);
        foreach (var (x, y, side) in new[] { (-5, -16, -1), (4, -22, 1), (-3, -31, -1), (5, -13, 1) })
            fig.Part(Polygon([(x, y - 3), (x + side * 8, y - 5), (x, y + 2)], 1), Berry);
    }
}
