using Velmora.Painter.Subjects.Interface;

namespace Velmora.Painter.Subjects.Presents;

/// <summary>Paints what each of the seven days brings.</summary>
static class DailyRewards
{
    /// <summary>Paints the reward of each day but the last, whose picture is wider.</summary>
    public static readonly Action<Figure>[] Days = [PaintCoins, PaintPiles, PaintGems, PaintSack, PaintJar, PaintBowl];

    /// <summary>The reward of the seventh day: an open chest between coins and gems.</summary>
    public static Picture Treasure()
    {
        var fig = Standing(150, 66, 62);
        PaintPile(fig, -36, 5);
        PaintPile(fig, -52, 3);
        PaintCoin(fig, -30, -1.6);
        PaintPile(fig, 48, 3);
        PaintCoin(fig, 36, -2);
        PaintGem(fig, 33, -12, 6);
        PaintGem(fig, 41, -17, 8);
        fig.Paste(GiftChests.Plain(1), 0, -21);
        return fig.Image();
    }

    static void PaintCoins(Figure fig)
    {
        PaintCoin(fig, -9);
        PaintCoin(fig, 9);
        Riches.PaintLeaningCoin(fig, 0, -7);
    }

    static void PaintPiles(Figure fig)
    {
        PaintPile(fig, 8, 5);
        PaintPile(fig, -11, 3);
        PaintCoin(fig, -2, -1.6);
    }

    static void PaintGems(Figure fig)
    {
        // two small gems and a large one
        PaintGem(fig, -12, -11, 6);
        PaintGem(fig, 12, -11, 6);
        PaintGem(fig, 0, -14, 9);
    }

    static void PaintSack(Figure fig)
    {
        PaintCoin(fig, -15, -3);
        PaintCoin(fig, 15, -3);
        // a sack, tied with gold, with a golden seal
        fig.Part(Polygon([(-7, -28), (-10, -36), (-4, -33), (2, -37), (9, -35), (6, -28)], 1.4), Berry, glossy: true);
        fig.Part(Union(Ellipse(0, -12, 15, 12), Ellipse(0, -20, 10, 9)), Berry, glossy: true, contact: 1);
        fig.Part(Box(-9, -29.4, 9, -26, 1), Gold, glossy: true);
        fig.Part(Ellipse(0, -12, 6), Gold, glossy: true);
        fig.Fill(Box(-1, -15, 1, -9), Gold, Line);
    }

    static void PaintJar(Figure fig)
    {
        PaintCoin(fig, -18, -2.6);
        PaintCoin(fig, 18, -2.6);
        foreach (var (x, y) in new[] { (-9, -31), (9, -31), (-4, -34), (5, -34), (0, -32) })
            PaintCoin(fig, x, y);
        fig.Part(Ellipse(0, -12, 17, 12), Water, glossy: true, contact: 1);
        fig.Part(Box(-17.4, -29, 17.4, -23, 2.4), Water, glossy: true, contact: 1);
        fig.Fill(Within(Ellipse(0, -14, 14, 8), Below(-9.6)), Gold, Base);
        fig.Fill(Within(Ellipse(0, -15, 13, 7.4), Below(-11)), Water, Base);
        fig.Stamp(-3, -18, ["G.G.G", "GGGGG", ".GGG.", "..G.."]);
    }

    static void PaintBowl(Figure fig)
    {
        foreach (
            var (x, y, size) in new[] { (-12, -24, 6.0), (12, -24, 6.0), (-5, -23, 5.0), (5, -23, 5.0), (0, -30, 8.6) }
        )
            PaintGem(fig, x, y, size);
        // the bowl: foot, body, rim, jewels
        fig.Part(Ellipse(0, -3, 9, 3), Gold, glossy: true);
        fig.Part(Polygon([(-20, -18), (20, -18), (10, -5), (-10, -5)], 1.6), Gold, glossy: true, contact: 1);
        fig.Part(Box(-22, -21, 22, -17, 1.4), Gold, glossy: true, contact: 1);
        foreach (var x in new[] { -11, 0, 11 })
            fig.Part(Ellipse(x, -12, 2.6), Berry, glossy: true);
    }

    /// <summary>Paints a coin that lies flat.</summary>
    static void PaintCoin(Figure fig, double x, double y = -3)
    {
        fig.Part(Ellipse(x, y + 1, 7, 4, 2.6), Gold, flat: Shade);
        fig.Part(Ellipse(x, y - 0.6, 7, 3.6, 2.4), Gold, light: 0.2, glossy: true, seam: Seam.Shade);
    }

    static void PaintPile(Figure fig, double x, int coins)
    {
        for (var i = 0; i < coins; i++)
            PaintCoin(fig, x + i % 2, -3 - i * 4);
    }

    static void PaintGem(Figure fig, double x, double y, double size)
    {
        var gem = fig.Part(
            Polygon(
                [
                    (x - size, y),
                    (x - size * 0.55, y - size * 0.6),
                    (x + size * 0.55, y - size * 0.6),
                    (x + size, y),
                    (x, y + size * 1.3),
                ],
                0.8
            ),
            Violet,
            glossy: true,
            smooth: 0
        );
        fig.Shade(
            gem,
            (i, j) =>
                j < y ? (i < x ? Light : Shine)
                : i < x - size * 0.35 ? Light
                : i < x + size * 0.3 ? Base
                : Shade
        );
        fig.Fill(Ellipse(x - size * 0.4, y - size * 0.2, 1, 1.4), White);
    }
}
