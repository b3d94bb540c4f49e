using Velmora.Painter.Subjects.Places;

namespace Velmora.Painter.Subjects.Props;

/// <summary>
/// The treasure chest behind a boss: red lacquer and gold, with so much inside that the lid doesn't shut.
/// </summary>
sealed class TreasureChest : ISubjects
{
    public void AddTo(Album album)
    {
        album.Add("treasure_chest/shut", Shut);
        album.Add("treasure_chest/ajar", Ajar);
        album.Add("treasure_chest/full", () => Open(PaintRiches));
        album.Add("treasure_chest/half", () => Open(PaintRest));
        album.Add("treasure_chest/open", () => Open(PaintCushion));
        album.AddGlints("treasure_chest");
    }

    static Figure Stand() => Standing(64, 72, 66);

    static Picture Shut()
    {
        var fig = Stand();
        PaintFront(fig);
        PaintLid(fig, -26);
        return fig.Image();
    }

    /// <summary>The chest while its lid rises, and light falls out of the gap.</summary>
    static Picture Ajar()
    {
        var fig = Stand();
        fig.Part(Box(-20, -34, 20, -22, 1), Gold, flat: Shine, outline: Gold);
        PaintFront(fig);
        PaintLid(fig, -32);
        return fig.Image();
    }

    static Picture Open(Action<Figure> paintInside)
    {
        var fig = Stand();
        PaintOpenLid(fig);
        paintInside(fig);
        PaintFront(fig);
        return fig.Image();
    }

    static void PaintFront(Figure fig)
    {
        fig.Part(Box(-22, -25, 22, -1, 1.4), Berry, flat: Base);
        for (var y = -23; y < -2; y += 9)
        {
            fig.Fill(Box(-21, y, 21, y + 2), Berry, Light);
            fig.Fill(Box(-21, y + 8, 21, y + 9), Berry, Shade, fig.Last);
        }
        PaintBands(fig, -25, -1);
    }

    /// <summary>Paints metal bands with a rivet at each end.</summary>
    static void PaintBands(Figure fig, double top, double bottom)
    {
        foreach (var x in new[] { -21, 13 })
        {
            fig.Fill(Box(x - 1, top, x + 9, bottom), Gold, Line);
            fig.Fill(Box(x, top + 1, x + 8, bottom - 1), Gold, Base);
            fig.Fill(Box(x, top + 1, x + 1, bottom - 1), Gold, Light);
            fig.Fill(Box(x, top + 1, x + 7, top + 2), Gold, Shine);
            fig.Fill(Box(x + 7, top + 2, x + 8, bottom - 1), Gold, Shade);
            foreach (var y in new[] { top + 5, bottom - 6 })
                fig.Fill(Box(x + 3, y, x + 4, y + 1), Gold, Line);
        }
    }

    /// <param name="rim">The y of the rim on which the lid rests.</param>
    static void PaintLid(Figure fig, double rim)
    {
        var lid = Polygon(
            [(-22, rim), (-22, rim - 10), (-17, rim - 16), (17, rim - 16), (22, rim - 10), (22, rim)],
            1.4
        );
        fig.Part(lid, Berry, flat: Base, contact: 2);
        fig.Fill(Within(lid, Above(rim - 13)), Berry, Light);
        fig.Fill(Within(lid, Below(rim - 4)), Berry, Shade);
        foreach (var x in new[] { -21, 13 })
        {
            fig.Fill(Within(lid, Box(x - 1, rim - 20, x + 9, rim)), Gold, Line);
            fig.Fill(Within(lid, Box(x, rim - 20, x + 8, rim - 1)), Gold, Base);
            fig.Fill(Within(lid, Box(x, rim - 20, x + 8, rim - 13)), Gold, Shine);
            fig.Fill(Within(lid, Box(x, rim - 13, x + 1, rim - 1)), Gold, Light);
            fig.Fill(Within(lid, Box(x + 7, rim - 13, x + 8, rim - 1)), Gold, Shade);
        }
        fig.Part(Box(-23, rim - 2, 23, rim + 2, 1), Gold, glossy: true, contact: 1);
        // the lock with a crown on it
        fig.Part(
            Polygon([(-6, rim - 6), (6, rim - 6), (6, rim + 5), (0, rim + 9), (-6, rim + 5)], 1.6),
            Gold,
            glossy: true,
            contact: 1
        );
        fig.StampMiddle(0, rim + 1, [".KK.", "KKKK", ".KK.", ".KK."]);
        fig.StampMiddle(0, rim - 5, ["b.b.b", "bbbbb"]);
    }

    static void PaintOpenLid(Figure fig)
    {
        // the lid, its lining, and the dark in the chest
        fig.Part(Box(-22.5, -53, 22.5, -33, 2.4), Gold, glossy: true);
        fig.Part(Box(-18, -50, 18, -33, 1), Berry, flat: Shade);
        fig.Fill(Box(-18, -50, 18, -48), Berry, Line);
        fig.Part(Box(-21, -34, 21, -24, 1), Ink, flat: Shade);
    }

    /// <summary>Paints a heap of coins with two gems on it.</summary>
    static void PaintRiches(Figure fig)
    {
        PaintCoins(fig, (-10, -31), (0, -33), (10, -31.4), (-15, -28), (-5, -28.6), (5, -28), (15, -27.6));
        foreach (var (x, ramp) in new[] { (-8, Violet), (9, Sky) })
            fig.Part(Polygon([(x, -36), (x + 3.6, -32), (x, -27), (x - 3.6, -32)], 1.4), ramp, glossy: true);
    }

    /// <summary>Paints the last coins.</summary>
    static void PaintRest(Figure fig) => PaintCoins(fig, (-12, -26.6), (-3, -27.6), (6, -26.6), (14, -26.4));

    static void PaintCoins(Figure fig, params (double X, double Y)[] coins)
    {
        foreach (var (x, y) in coins)
            fig.Part(Ellipse(x, y, 5.4, 4.2), Gold, glossy: true);
    }

    /// <summary>Paints the cushion in the empty chest.</summary>
    static void PaintCushion(Figure fig) => fig.Part(Ellipse(0, -25, 17, 5, 2.4), Berry, clip: Above(-24));
}
