namespace Velmora.Painter.Subjects.Landmarks;

/// <summary>An arch of roses over the entrance to a neglected garden.</summary>
sealed class ThornArch : ISubjects
{
    public void AddTo(Album album) => album.Add("thorn_arch/thorn_arch", Draw);

    static Picture Draw()
    {
        var fig = Standing(104, 96, 90);
        // both pillars, with foot and head
        foreach (var side in Sides)
        {
            fig.Part(Box(side * 32 - 7, -46, side * 32 + 7, -6, 2), Stone);
            fig.Part(Box(side * 32 - 9, -8, side * 32 + 9, -1, 2), Stone, light: -0.1);
            fig.Part(Box(side * 32 - 9, -52, side * 32 + 9, -45, 2), Stone, light: 0.2, contact: 2);
        }
        // a trellis
        fig.Part(Arc(0, -50, 34, 30, 180, 360, 2.4), Wood);
        fig.Part(Arc(0, -50, 25, 21, 180, 360, 1.8), Wood);
        for (var angle = 195; angle < 360; angle += 25)
        {
            var (inner, outer) = (OnEllipse(0, -50, 25, 21, angle), OnEllipse(0, -50, 34, 30, angle));
            fig.Part(Tube((inner.X, inner.Y, 1.2), (outer.X, outer.Y, 1.2)), Wood);
        }
        // roses grow up on both sides and meet above
        fig.Thorns((-41, -2), (-35, -14), (-42, -28), (-33, -40), (-38, -54), (-28, -68), (-14, -76), (2, -79));
        fig.Thorns((42, -2), (33, -12), (39, -26), (31, -36), (38, -50), (32, -64), (20, -74), (8, -73));
        fig.Thorns((-24, -3), (-30, -18), (-25, -32), (-34, -46), (-26, -58), (-12, -66));
        fig.Thorns((25, -2), (32, -22), (26, -40), (33, -56), (22, -64));
        foreach (var (x, y) in new[] { (-40, -46), (-20, -72), (10, -80), (30, -70), (40, -38), (-28, -26), (34, -16) })
            fig.Part(Ellipse(x + 4, y + 3, 4.4, 2.4, turn: x * 2), Leaf);
        foreach (var (x, y, size) in new[] { (-33, -58, 6), (-4, -77, 6.6), (24, -69, 6), (37, -28, 5), (-36, -14, 5) })
            PaintRose(fig, x, y, size);
        return fig.Image();
    }

    static void PaintRose(Figure fig, double x, double y, double size)
    {
        fig.Part(Ellipse(x, y, size, size * 0.9, 2.4), Berry, light: 0.1, contact: 1);
        fig.Fill(Arc(x, y, size * 0.55, size * 0.45, -60, 200, 0.7), Berry, Shade);
        fig.Fill(Ellipse(x - 0.5, y - 0.5, 1.2), Berry, Shine);
    }
}
