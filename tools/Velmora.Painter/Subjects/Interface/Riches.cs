using Velmora.Painter.Subjects.Props;

namespace Velmora.Painter.Subjects.Interface;

/// <summary>Goods of the money shop: a handful of coins, a heap, a hoard, and a few gems.</summary>
sealed class Riches : ISubjects
{
    public void AddTo(Album album)
    {
        album.Add("riches/coins-few", Handful);
        album.Add("riches/coins-many", Heap);
        album.Add("riches/coins-heaps", Hoard);
        album.Add("riches/gems", Gems);
    }

    /// <summary>A few coins on an open paw.</summary>
    static Picture Handful()
    {
        var fig = Standing(52, 36, 32);
        // the paw with its fingers
        fig.Part(Pillow(-22, -10, 13, 0, 2.6), Wood);
        foreach (var (x, y) in new[] { (11, -7.4), (16, -5), (12, -2.6) })
            fig.Part(Ellipse(x, y, 5.4, 3.4), Cream, contact: 1);
        fig.Dy = -8;
        PaintPiles(fig, [(-11, 2), (1, 3)]);
        PaintCoin(fig, -5, 0);
        PaintLeaningCoin(fig, 9, 1);
        return fig.OnGround(22);
    }

    static Picture Heap()
    {
        var fig = Standing(64, 44, 40);
        PaintHeap(fig, 22, 20);
        PaintPiles(fig, [(-20, 4), (19, 3)]);
        PaintLeaningCoin(fig, 4, 1);
        return fig.OnGround(29);
    }

    /// <summary>A hoard of coins with jewels, and a crown on top.</summary>
    static Picture Hoard()
    {
        var fig = Standing(84, 64, 60);
        PaintHeap(fig, 33, 34);
        fig.Part(
            Polygon([(-9, -32), (-12, -47), (-5, -40), (0, -50), (5, -40), (12, -47), (9, -32)], 2),
            Gold,
            glossy: true,
            contact: 2
        );
        foreach (var (x, ramp) in new[] { (-5, Berry), (0, Sky), (5, Berry) })
            fig.Part(Ellipse(x, -35.5, 1.8), ramp, glossy: true);
        foreach (var (x, y) in new[] { (-17, -12), (15, -18) })
            fig.Paste(Treasures.Gem().Image(), x, y - 4);
        PaintPiles(fig, [(-31, 5), (30, 6), (22, 3)]);
        PaintLeaningCoin(fig, 1, 1);
        return fig.OnGround(40);
    }

    /// <summary>A heap of gems: a large one, two smaller ones, and one that has rolled aside.</summary>
    static Picture Gems()
    {
        var fig = Standing(60, 40, 36);
        // The small ones lie on a facet, so they lean by the angle between it and the ground.
        const int lying = 52;
        PaintGem(fig, -3, -12, 11);
        PaintGem(fig, -16, -5, 7.4, lean: -lying);
        PaintGem(fig, 10, -4.6, 7, lean: lying);
        PaintGem(fig, 21, -3, 4.6, lean: lying);
        foreach (var (x, y) in new[] { (-7, -19), (-19, -9) })
            fig.Stamp(x, y, [".W.", "WWW", ".W."]);
        return fig.OnGround(27);
    }

    /// <summary>Paints a cut gem: a flat top with slanting facets, and a point below.</summary>
    /// <param name="size">Half of the gem's width.</param>
    static void PaintGem(Figure fig, double x, double y, double size, double lean = 0)
    {
        var (cos, sin) = (Cos(Radians(lean)), Sin(Radians(lean)));
        (double X, double Y) At(double right, double down) =>
            (x + size * (right * cos - down * sin), y + size * (right * sin + down * cos));
        Shape Facet(params (double Right, double Down)[] corners) =>
            Polygon([.. corners.Select(corner => At(corner.Right, corner.Down))]);

        fig.Part(Facet((-0.6, -0.9), (0.6, -0.9), (1, -0.3), (0, 1), (-1, -0.3)), Violet, flat: Base, contact: 2);
        fig.Mark(Facet((-0.6, -0.9), (0.6, -0.9), (0.4, -0.3), (-0.4, -0.3)), Violet, Light);
        fig.Mark(Facet((-0.6, -0.9), (-0.4, -0.3), (-1, -0.3)), Violet, Shine);
        fig.Mark(Facet((-1, -0.3), (-0.4, -0.3), (0, 1)), Violet, Light);
        fig.Mark(Facet((1, -0.3), (0.4, -0.3), (0, 1)), Violet, Shade);
    }

    /// <summary>
    /// Paints a heap of coins, half as wide as given, from back to front, at slightly irregular places. The lower coins
    /// are in the shade.
    /// </summary>
    static void PaintHeap(Figure fig, double wide, double high)
    {
        const int rowHeight = 5;
        var dice = new Dice(4);
        fig.Part(Within(Ellipse(0, 0, wide, high), Above(0)), Gold);
        for (var y = -2 - rowHeight * Floor((high - 3) / rowHeight); y < 0; y += rowHeight)
        {
            var reach = wide * Sqrt(1 - Pow(y / high, 2)) - 3;
            for (var x = -reach + dice.Whole(0, 4); x <= reach; x += 8 + dice.Whole(0, 2))
                PaintCoin(fig, x, y + dice.Whole(-1, 1), light: y / high < -0.5 ? 0.15 : -0.15);
        }
    }

    static void PaintPiles(Figure fig, (int X, int Count)[] piles)
    {
        foreach (var (x, count) in piles)
            for (var i = 0; i < count; i++)
                PaintCoin(fig, x + i % 2, -3 - i * 3);
    }

    /// <summary>Paints a coin that lies flat.</summary>
    static void PaintCoin(Figure fig, double x, double y, double light = 0.15)
    {
        fig.Part(Ellipse(x, y + 1, 5, 2.8), Gold, flat: Shade);
        fig.Part(Ellipse(x, y, 5, 2.6), Gold, light: light, glossy: true, seam: Seam.Shade);
    }

    /// <summary>Paints a leaning coin that shows its face.</summary>
    internal static void PaintLeaningCoin(Figure fig, double x, double ground) =>
        fig.Paste(Treasures.Coin().Image(), x, ground - 8);
}
