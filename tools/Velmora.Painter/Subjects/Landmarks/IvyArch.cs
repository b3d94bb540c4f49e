namespace Velmora.Painter.Subjects.Landmarks;

/// <summary>A free-standing arch with ivy.</summary>
sealed class IvyArch : ISubjects
{
    public void AddTo(Album album) => album.Add("ivy_arch/ivy_arch", Draw);

    static Picture Draw()
    {
        var fig = Standing(100, 104, 98);
        // both pillars with their joints and feet
        foreach (var side in Sides)
        {
            fig.Part(Box(side * 31 - 9, -54, side * 31 + 9, -5, 2), Stone, light: side * -0.1, smooth: 0);
            foreach (var y in new[] { -42, -30, -18 })
                fig.Fill(Box(side * 31 - 9, y, side * 31 + 9, y + 1), Stone, Line);
            fig.Part(Box(side * 31 - 12, -8, side * 31 + 12, -1, 2), Stone);
        }
        var arch = fig.Part(
            Without(Ellipse(0, -54, 40, 34), Ellipse(0, -52, 22, 19)),
            Stone,
            glossy: true,
            clip: Above(-53)
        );
        // joints between the stones
        for (var angle = 195; angle < 350; angle += 25)
        {
            var (inner, outer) = (OnEllipse(0, -52, 21, 19, angle), OnEllipse(0, -52, 41, 35, angle));
            fig.Fill(Tube((inner.X, inner.Y, 0.6), (outer.X, outer.Y, 0.6)), Stone, Line, arch);
        }
        // the keystone, with a carved flower
        fig.Part(Polygon([(-7, -91), (7, -91), (5, -70), (-5, -70)], 2), Stone, light: 0.2, contact: 1);
        fig.Stamp(-3, -84, [".G..G.", "G.GG.G", ".GGGG.", ".GGGG."], new() { ['G'] = (Stone, Line) });
        fig.Ivy(-44, -72, 4, 34);
        fig.Ivy(14, -82, 5, 26);
        fig.Ivy(33, -52, 2, 28);
        fig.Ivy(-20, -84, 2, 12);
        fig.Moss((-36, -2, 8), (28, -1, 7));
        return fig.Image();
    }
}
