namespace Velmora.Painter.Subjects.Landmarks;

/// <summary>A broom and a bucket, for the stage in which blocks must not be broken too early.</summary>
sealed class SpringCleaning : ISubjects
{
    public void AddTo(Album album) => ToyLandmarks.Add(album, "spring_cleaning", Draw);

    static Picture Draw()
    {
        var fig = Standing(112, 122, 116);
        PaintBroom(fig);
        PaintBucket(fig);
        // a dustpan with pieces of a broken wall
        fig.Block(30, -5, 12, 10, 4, Gold);
        fig.Block(42, -3, 11, 9, 4, Leaf);
        fig.Part(Polygon([(14, -7), (50, -7), (54, 0), (10, 0)], 2), Ember, glossy: true, contact: 1);
        return fig.Image();
    }

    static void PaintBroom(Figure fig)
    {
        fig.Part(Tube((34, -30, 2.4), (20, -104, 2.4)), Wood);
        fig.Part(Tube((20, -104, 3), (19, -108, 3)), Berry, glossy: true);
        var bristles = fig.Part(Polygon([(25, -34), (42, -31), (52, -2), (20, -4)], 2), Straw, smooth: 0, contact: 1);
        fig.Shade(bristles & fig.Mask((x, y) => Mod(x - (y + 34) * 0.1, 5) < 1), Shade);
        fig.Part(Polygon([(26, -38), (41, -35), (43, -27), (24, -30)], 2), Berry, contact: 2);
    }

    /// <summary>Paints the bucket, full of suds.</summary>
    static void PaintBucket(Figure fig)
    {
        fig.Part(Arc(-18, -46, 27, 30, 190, 350, 1.6, 15), Steel, glossy: true);
        fig.Part(Polygon([(-46, -48), (10, -48), (3, 0), (-39, 0)], 7), Sky, glossy: true, contact: 2);
        fig.Part(Polygon([(-48, -52), (12, -52), (11, -44), (-47, -44)], 2), Sky, light: 0.3, glossy: true, contact: 2);
        (double X, double Y, double Size)[] suds =
        [
            (-36, -54, 9),
            (-22, -59, 11),
            (-6, -56, 10),
            (4, -52, 7),
            (-30, -50, 8),
            (-12, -50, 9),
        ];
        fig.Part(Union([.. suds.Select(foam => Ellipse(foam.X, foam.Y, foam.Size))]), White, outline: Water);
        foreach (var (x, y, radius) in new[] { (-24, -61, 5), (-6, -57, 4), (-34, -54, 4) })
            fig.Fill(Arc(x, y, radius, radius, 20, 130, 0.8), Water, Shine);
        fig.Fill(Ellipse(-34, -44, 4, 8), White);
        fig.Print("star", -18, -22);
    }
}
