namespace Velmora.Painter.Subjects.Town;

/// <summary>Market stalls around the square with fruit, cloth and flowers, and with cakes at Carnival.</summary>
sealed class MarketStalls : ISubjects
{
    /// <summary>Half a stall's width.</summary>
    const double Half = 33;

    /// <summary>Width of a crate.</summary>
    const double Crate = 15;

    delegate void PaintGoods(Figure fig, double x, int crate);

    static readonly (string Name, Ramp[] Awning, PaintGoods Goods)[] stalls =
    [
        (
            "fruit",
            [Berry, Cream],
            (fig, x, crate) => PaintHeap(fig, x, [Berry, Ember, Leaf, Gold], crate, glossy: true)
        ),
        ("cloth", [Sky, Cream], PaintBales),
        ("flowers", [Gold, Cream], PaintPots),
        (
            "cakes",
            [Violet, Gold],
            (fig, x, crate) => PaintHeap(fig, x, [Petal, Cream, Wood, Berry], crate, glossy: false)
        ),
    ];

    public void AddTo(Album album)
    {
        foreach (var (name, awning, goods) in stalls)
            album.AddStanding($"market_stall/{name}", () => Stall(awning, goods));
        // Nothing blooms at Christmas.
        album.Add("market_stall/flowers-christmas", () => album["market_stall/cakes"]);
    }

    static Picture Stall(Ramp[] awning, PaintGoods paintGoods)
    {
        var fig = Standing(80, 74, 70);
        // the posts and the dark between them
        foreach (var x in new[] { 5 - Half, Half - 5 })
            fig.Part(Box(x - 2, -54, x + 2, 0, 0.8), Wood);
        fig.Fill(Box(7 - Half, -46, Half - 7, -26), Soil, Line);
        // the counter with its sloping top
        fig.Planks(fig.Part(Box(-Half, -22, Half, 0, 1.5), Wood, smooth: 0), -Half, 9);
        fig.Part(Polygon([(1 - Half, -32), (Half - 1, -32), (Half + 2, -21), (-Half - 2, -21)], 1), Path, contact: 3);
        for (var crate = 0; crate < 4; crate++)
            paintGoods(fig, 3 - Half + crate * Crate, crate);
        fig.Awning(-Half - 5, -62, Half + 5, 15, awning, 8, 5);
        fig.Part(Tube((1 - Half, -62, 2.2), (Half - 1, -62, 2.2)), Wood, contact: 1);
        return fig.Image();
    }

    static void PaintHeap(Figure fig, double x, Ramp[] ramps, int crate, bool glossy)
    {
        // the crate and what is heaped up in it
        fig.Part(Box(x + 1, -29, x + Crate - 1, -21, 1), Wood);
        foreach (var (right, y) in new[] { (3.2, -29), (7.4, -30), (11.4, -29), (5.4, -32), (9.4, -32) })
            fig.Part(Ellipse(x + right, y, 2.7), ramps[crate], glossy);
    }

    static void PaintBales(Figure fig, double x, int crate)
    {
        Ramp[] ramps = [Sky, Petal, Gold, Violet];
        for (var i = 0; i < 3; i++)
            fig.Part(Box(x + 1, -26 - i * 4, x + Crate - 1, -22 - i * 4, 1), ramps[(crate + i) % 4]);
    }

    static void PaintPots(Figure fig, double x, int crate)
    {
        Ramp[] ramps = [Petal, Gold, Berry, Violet];
        // the pot, leaves, flowers
        fig.Part(Polygon([(x + 2, -28), (x + Crate - 2, -28), (x + Crate - 4, -20), (x + 4, -20)], 1), Ember);
        foreach (var (right, y) in new[] { (4, -30), (8, -33), (11, -29), (7, -28) })
            fig.Part(Ellipse(x + right, y, 3), Leaf, seam: Seam.Shade);
        foreach (var (right, y) in new[] { (3, -34), (10, -35), (7, -31) })
        {
            fig.Part(Ellipse(x + right, y, 2.7), ramps[crate]);
            fig.Stamp(x + right - 1, y - 1, ["**"], new() { ['*'] = (Gold, Shine) });
        }
    }
}
