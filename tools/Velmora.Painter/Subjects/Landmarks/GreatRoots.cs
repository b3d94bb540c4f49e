using Velmora.Painter.Subjects.Places;

namespace Velmora.Painter.Subjects.Landmarks;

/// <summary>The roots of a wild tree, which have lifted the floor.</summary>
sealed class GreatRoots : ISubjects
{
    public void AddTo(Album album)
    {
        album.Add("great_roots/great_roots", () => Draw(isWatched: true));
        album.Add("great_roots/hollow", () => Draw(isWatched: false));
    }

    /// <param name="isWatched">Whether eyes look out of the tree's hollow.</param>
    static Picture Draw(bool isWatched)
    {
        var fig = Standing(124, 132, 126);
        // tiles that the roots have lifted
        foreach (var (x, y, lean) in new[] { (-44, -3, -6), (-18, -2, 3), (22, -2, -4), (47, -4, 6) })
            fig.Part(Polygon([(x - 12, y), (x - 8 + lean, y - 10), (x + 10 + lean, y - 7), (x + 12, y)], 2), Path);
        PaintRoots(fig);
        PaintHollow(fig, isWatched);
        // mushrooms on the roots
        foreach (var (x, y, size) in new[] { (-39, -27, 6), (-33, -33, 4.4), (37, -32, 5.4) })
            fig.Part(Within(Ellipse(x, y, size, size * 0.9), Above(y + 1)), Violet, glossy: true);
        fig.Moss((-24, -38, 8), (22, -42, 7), (-2, -18, 5));
        fig.Crown([(-18, -94, 24, 13), (17, -96, 25, 14), (0, -106, 27, 15)], puff: 6.5, seed: 5);
        return fig.Image();
    }

    /// <summary>Paints the trunk between the roots behind it and those in front.</summary>
    static void PaintRoots(Figure fig)
    {
        fig.Part(Tube((-8, -48, 12), (-30, -34, 8), (-46, -14, 6), (-55, -3, 3.4)), Wood);
        fig.Part(Tube((10, -46, 12), (32, -36, 8), (44, -18, 6), (56, -3, 3.4)), Wood, light: -0.15);
        fig.Part(Tube((0, -88, 13), (-2, -68, 15), (0, -44, 20)), Wood);
        fig.Part(Tube((-8, -46, 11), (-20, -24, 7.4), (-28, -4, 4.4)), Wood, contact: 1);
        fig.Part(Tube((10, -46, 11), (17, -24, 7.4), (29, -4, 4.4)), Wood, light: -0.1, contact: 1);
        fig.Part(Tube((0, -44, 10), (-2, -22, 7), (4, -3, 4.4)), Wood, contact: 1);
        // wrinkles in the bark
        foreach (var (from, to) in new[] { (-9, -12), (-2, -3), (6, 8) })
            fig.Fill(Tube((from, -84, 0.6), (from + 1, -72, 0.6), (to, -50, 0.6)), Wood, Shade, fig.Surfaces);
    }

    static void PaintHollow(Figure fig, bool isWatched)
    {
        fig.Part(Ellipse(1, -68, 8, 10), Wood, flat: Shade);
        fig.Fill(Ellipse(1.4, -67, 6, 8), Ink, Line);
        if (isWatched)
            foreach (var x in new[] { -2, 3 })
                fig.Stamp(x, -69, ["YY", "YK"]);
    }
}
