namespace Velmora.Painter.Subjects.Landmarks;

/// <summary>A drum and a banner with horns, for the stage in which slimes march.</summary>
sealed class MarchingDrum : ISubjects
{
    public void AddTo(Album album) => album.Add("marching_drum/marching_drum", Draw);

    static Picture Draw()
    {
        var fig = Standing(84, 92, 86);
        PaintBanner(fig);
        PaintDrum(fig);
        // the drumsticks
        foreach (var (x, y, tip) in new[] { (-16, -34, -32), (-1, -33, 12) })
        {
            fig.Part(Tube((x, y, 1.2), (tip, -47, 1.2)), Wood);
            fig.Part(Ellipse(x, y, 3, 2.6), Cream, light: 0.2);
        }
        fig.Moss((-28, -2, 6), (22, -2, 7));
        return fig.Image();
    }

    /// <summary>Paints a banner that shows a skull with horns.</summary>
    static void PaintBanner(Figure fig)
    {
        fig.Part(Tube((20, -3, 2), (20, -76, 1.8)), Wood);
        fig.Part(Ellipse(20, -78, 3), Gold, glossy: true);
        var banner = Polygon([(22, -73), (39, -70), (38, -54), (39, -38), (30.5, -46), (22, -41)], 1.5);
        var cloth = fig.Part(banner, Berry, contact: 1);
        // its hem, and a skull with horns
        fig.Fill(Box(20, -72.5, 40, -70.5), Gold, Base, cloth);
        fig.Stamp(
            25,
            -66,
            [
                "C........C",
                "CC......CC",
                ".CCCCCCCC.",
                "CCCCCCCCCC",
                "CKKCCCCKKC",
                "CCKCCCCKCC",
                "CCCCKKCCCC",
                "CCCCCCCCCC",
                ".CCCCCCCC.",
            ]
        );
    }

    static void PaintDrum(Figure fig)
    {
        var body = Polygon([(-30, -32), (12, -32), (11, -4), (-29, -4)], 5);
        var shell = fig.Part(Union(body, Ellipse(-9, -5, 20, 5)), Berry, contact: 2);
        // the cords
        foreach (var x in Evenly(-27, 3, 4))
        foreach (var (from, to) in new[] { (-30, -6), (-6, -30) })
            fig.Fill(Tube((x, from, 0.6), (x + 6, to, 0.6)), Cream, Light, shell);
        // the lower hoop, the upper hoop, and the skin
        fig.Part(
            Tube((-29, -7, 2.2), (-20, -2.6, 2.2), (-9, -1.4, 2.2), (2, -2.6, 2.2), (11, -7, 2.2)),
            Gold,
            glossy: true
        );
        fig.Part(Ellipse(-9, -32, 22.5, 8), Gold, glossy: true, contact: 2);
        fig.Part(Ellipse(-9, -33.5, 19.5, 5.8), Cream, flat: Light);
        fig.Fill(Ellipse(-7, -32, 16, 4), Cream, Base);
    }
}
