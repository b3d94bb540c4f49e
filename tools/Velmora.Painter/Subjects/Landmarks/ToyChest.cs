namespace Velmora.Painter.Subjects.Landmarks;

/// <summary>An open toy chest, full of toys.</summary>
sealed class ToyChest : ISubjects
{
    public void AddTo(Album album) => ToyLandmarks.Add(album, "toy_chest", Draw);

    static Picture Draw()
    {
        var fig = Standing(112, 96, 90);
        // the lid from inside
        fig.Part(Box(-44, -78, 44, -36, 4), Sky, contact: 2);
        fig.Part(Box(-38, -72, 38, -30, 2), Sky, flat: Shade, seam: Seam.Shade);
        PaintToys(fig);

        // the front with its golden edge, corners and star
        fig.Part(Box(-47, -37, 47, 0, 3), Sky, contact: 3);
        fig.Part(Box(-49, -40, 49, -33, 2), Gold, glossy: true, contact: 2);
        foreach (var x in new[] { -41, 41 })
        {
            fig.Part(Box(x - 6, -33, x + 6, 0, 2), Gold, glossy: true);
            foreach (var y in new[] { -27, -6 })
                fig.StampMiddle(x, y, ["SG"], new() { ['S'] = (Gold, Shine) });
        }
        fig.Part(ToyKit.StarShape(0, -16, 13), Cream, flat: Light, seam: Seam.Shade, outline: Sky);
        return fig.Image();
    }

    /// <summary>Paints a rattle, a ball, a bear and a block.</summary>
    static void PaintToys(Figure fig)
    {
        fig.Part(Tube((24, -40, 3), (30, -70, 3)), Cream);
        fig.Part(Ellipse(31, -73, 6.4), Berry, glossy: true);
        fig.Part(Ellipse(-25, -46, 13), Berry, glossy: true, patches: [(Box(-29, -70, -21, -20), Cream)]);
        foreach (var x in new[] { -9, 11 })
            fig.Part(Ellipse(x, -61, 5.4), Straw);
        fig.Part(Ellipse(1, -50, 14, 12.4, 2.2), Straw, contact: 1);
        fig.ToyEyes(1, -52, 11, ToyMood.Calm);
        fig.Part(Ellipse(1, -45, 5.4, 4), Cream, seam: Seam.Shade, flat: Light);
        fig.StampMiddle(1, -46, ["KKK", ".K."]);
        fig.Block(25, -32, 15, 13, 5, Leaf);
        fig.Print("moon", 26, -38);
    }
}
