namespace Velmora.Painter.Subjects.Landmarks;

/// <summary>A flat pool on 3 x 2 cells, with steps down into it on all sides.</summary>
sealed class SunkenPool : ISubjects
{
    public void AddTo(Album album) => album.Add("sunken_pool/sunken_pool", Draw);

    static Picture Draw()
    {
        var fig = Standing(100, 68, 34);
        // the rim and three steps down
        fig.Part(Pillow(-47, -31, 47, 31, 7), Stone, flat: Light);
        fig.Fill(Pillow(-43, -26, 43, 28, 7), Stone, Shade);
        fig.Fill(Pillow(-40, -22, 40, 26, 7), Stone, Base);
        fig.Fill(Pillow(-37, -18, 37, 24, 7), Stone, Line);
        // the water, dark below the rim and bright at its near edge
        var water = fig.Fill(Pillow(-36, -13, 36, 23, 7), Water, Base);
        fig.Shade(water & ~water.Shifted(0, 4), Shade);
        fig.Shade(water & ~water.Shifted(0, -2), Shine);
        // ripples
        foreach (var (x, y, length) in new[] { (-26, 2, 9), (-2, 12, 12), (17, -2, 8), (8, 5, 6) })
        {
            fig.Fill(Box(x, y, x + length, y + 1), Water, Shine, water);
            fig.Fill(Box(x + 2, y + 1, x + length + 2, y + 2), Water, Light, water);
        }
        // joints in the rim
        for (var x = -36; x < 44; x += 18)
            foreach (var (top, bottom) in new[] { (-30, -27), (28, 31) })
                fig.Fill(Box(x, top, x + 1, bottom), Stone, Shade);
        PaintLilies(fig);
        fig.Moss((-42, -28, 8), (38, 28, 9), (44, -20, 5), (-44, 18, 6));
        return fig.Image();
    }

    static void PaintLilies(Figure fig)
    {
        foreach (var (x, y, blooms) in new[] { (-22, 13, true), (-9, 6, false), (25, 12, false) })
        {
            fig.Part(Ellipse(x, y, 7, 4.4), Leaf, flat: Light);
            fig.Mark(Ellipse(x + 2, y + 2.4, 7, 3), Leaf, Base);
            if (blooms)
                fig.Stamp(
                    x - 3,
                    y - 4,
                    ["P.P.P", "PpypP", ".ppp."],
                    new()
                    {
                        ['P'] = (Petal, Shine),
                        ['p'] = (Petal, Base),
                        ['y'] = (Gold, Light),
                    }
                );
        }
    }
}
