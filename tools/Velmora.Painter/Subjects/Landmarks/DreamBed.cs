namespace Velmora.Painter.Subjects.Landmarks;

/// <summary>A bed in which toadstools grow.</summary>
sealed class DreamBed : ISubjects
{
    public void AddTo(Album album) => album.Add("dream_bed/dream_bed", Draw);

    static Picture Draw()
    {
        var fig = Standing(96, 100, 94);
        PaintHeadboard(fig);
        PaintPillow(fig);
        PaintQuilt(fig);
        fig.Part(Box(-36, -10, 36, -3, 2), Wood);
        fig.Moss((-30, -1, 7), (28, -1, 8));
        return fig.Image();
    }

    /// <summary>Paints the headboard with a moon and stars, between its posts.</summary>
    static void PaintHeadboard(Figure fig)
    {
        fig.Part(Union(Ellipse(0, -56, 32, 20, 2.4), Box(-32, -56, 32, -20, 2)), Wood);
        fig.Part(Without(Ellipse(0, -62, 9.4), Ellipse(5, -64.5, 7.6)), Gold, glossy: true);
        foreach (var (x, y) in new[] { (-20, -56), (21, -54), (14, -66), (-15, -68) })
            fig.Stamp(x - 1, y - 1, [".Y.", "YWY", ".Y."]);
        foreach (var side in Sides)
        {
            fig.Part(Box(side * 34 - 3.5, -62, side * 34 + 3.5, -2, 2), Wood, light: 0.1);
            fig.Part(Ellipse(side * 34, -65, 5), Gold, glossy: true);
        }
    }

    /// <summary>Paints the pillow, and the toadstools on it.</summary>
    static void PaintPillow(Figure fig)
    {
        fig.Part(Ellipse(0, -38, 26, 9, 2.8), Cream, contact: 2);
        foreach (
            var (x, foot, size, ramp) in new[] { (-13, -36, 1, Violet), (11, -37, 0.8, Berry), (0, -34, 0.6, Ember) }
        )
        {
            fig.Part(Tube((x, foot, 3 * size), (x, foot - 9 * size, 3 * size)), Cream);
            fig.Part(
                Within(Ellipse(x, foot - 9 * size, 11 * size, 10 * size), Above(foot - 8 * size)),
                ramp,
                contact: 1,
                patches:
                [
                    (Ellipse(x - 4 * size, foot - 13 * size, 2.2 * size, 1.8 * size), Cream, 1),
                    (Ellipse(x + 3 * size, foot - 15 * size, 1.8 * size, 1.5 * size), Cream, 1),
                ]
            );
        }
    }

    static void PaintQuilt(Figure fig)
    {
        var quilt = fig.Part(Polygon([(-31, -31), (31, -31), (33, -8), (-33, -8)], 4), Violet, contact: 2);
        fig.Fill(Where((x, y) => Mod(x + 6, 12) < 1 || Mod(y + 2, 9) < 1), Violet, Shade, quilt);
        foreach (var (x, y) in new[] { (-24, -24), (0, -24), (24, -24), (-12, -15), (12, -15) })
            fig.Stamp(x - 1, y - 1, [".Y.", "YYY", ".Y."]);
        fig.Part(Tube((-31, -31, 2.8), (31, -31, 2.8)), Cream, contact: 2);
    }
}
