namespace Velmora.Painter.Subjects.Landmarks;

/// <summary>An arcade that leans on its last column.</summary>
sealed class BentArcade : ISubjects
{
    public void AddTo(Album album) => album.Add("bent_arcade/bent_arcade", Draw);

    static Picture Draw()
    {
        var fig = Standing(116, 104, 98);
        // the third column has broken off
        PaintColumn(fig, (-38, -2), (-34, -60));
        PaintColumn(fig, (2, -2), (8, -62));
        PaintColumn(fig, (42, -2), (43, -34));
        // the arch that still stands, and the joints between its stones
        fig.Part(Arc(-13, -64, 22, 17, 180, 360, 6.4, 13), Stone, glossy: true, contact: 2);
        for (var angle = 200; angle < 360; angle += 28)
        {
            var (inner, outer) = (OnEllipse(-13, -64, 16, 11, angle), OnEllipse(-13, -64, 28, 23, angle));
            fig.Crack(Stone, inner, outer);
        }
        // the remaining half of the next arch
        fig.Part(Tube((10, -66, 6.4), (14, -77, 6), (22, -83, 5)), Stone, glossy: true, contact: 1);
        // fallen stones
        fig.Part(Polygon([(56, -1), (50, -12), (39, -13), (32, -1)], 3), Stone, light: 0.1);
        fig.Part(Polygon([(28, -1), (24, -8), (16, -7), (13, -1)], 3), Stone);
        fig.Moss((-34, -87, 9), (18, -86, 7), (43, -38, 6), (-46, -2, 8), (8, -1, 6));
        fig.Ivy(-34, -66, 2, 20);
        return fig.Image();
    }

    /// <summary>Paints a column of three drums and a foot; the rings between them follow its lean.</summary>
    static void PaintColumn(Figure fig, (double X, double Y) foot, (double X, double Y) top)
    {
        const int half = 8;
        // foot, shaft, head
        fig.Part(Box(foot.X - half - 3, foot.Y - 7, foot.X + half + 3, foot.Y + 1, 2), Stone, light: -0.1);
        var shaft = fig.Part(
            Polygon(
                [
                    (top.X - half + 1, top.Y),
                    (top.X + half - 1, top.Y),
                    (foot.X + half, foot.Y - 7),
                    (foot.X - half, foot.Y - 7),
                ],
                5
            ),
            Stone,
            glossy: true,
            contact: 1
        );
        foreach (var along in new[] { 0.33, 0.68 })
        {
            var (x, y) = (top.X + (foot.X - top.X) * along, top.Y + (foot.Y - top.Y) * along);
            fig.Fill(Tube((x - half, y, 0.6), (x, y + 1, 0.6), (x + half, y, 0.6)), Stone, Line, shaft);
        }
        fig.Part(Box(top.X - half - 2, top.Y - 5, top.X + half + 2, top.Y + 1, 2), Stone, light: 0.2, contact: 2);
    }
}
