namespace Velmora.Painter.Subjects.Landmarks;

/// <summary>An old well with an echo.</summary>
sealed class OldWell : ISubjects
{
    public void AddTo(Album album) => album.Add("old_well/old_well", Draw);

    static Picture Draw()
    {
        var fig = Standing(84, 104, 98);
        // the posts and the axle of the rope
        foreach (var x in new[] { -24, 24 })
            fig.Part(Box(x - 3, -66, x + 3, -16, 1.6), Wood, light: x > 0 ? -0.2 : 0);
        fig.Part(Tube((-24, -52, 2.4), (24, -52, 2.4)), Wood);
        // the far rim, and the water deep below
        fig.Part(Ellipse(0, -26, 30, 10, 2.3), Stone, light: 0.1);
        fig.Fill(Ellipse(0, -26, 23, 6.4, 2.3), Ink, Line);
        fig.Fill(Within(Ellipse(0, -22, 21, 5), Ellipse(0, -26, 23, 6.4, 2.3)), Water, Shade);
        // the bucket
        fig.Part(Tube((4, -52, 0.9), (4, -36, 0.9)), Path);
        fig.Part(Polygon([(-1, -38), (9, -38), (7.4, -28), (0.6, -28)], 2), Wood, light: 0.1);
        fig.Fill(Box(-2, -35, 10, -34), Steel, Light, fig.Last);
        PaintWall(fig);
        var tiles = Polygon([(-36, -62), (-24, -86), (24, -86), (36, -62)], 2);
        var roof = fig.Part(tiles, Ember, smooth: 0, contact: 4);
        fig.Shingles(roof, -36, -87, 9, 7, dark: Where((x, _) => x > 22));
        fig.Part(Tube((-25, -86, 2), (25, -86, 2)), Wood);
        fig.Moss((-30, -80, 7), (16, -63, 6), (-26, -2, 8), (24, -2, 7));
        return fig.Image();
    }

    /// <summary>Paints the well's round wall, whose stones follow its curve.</summary>
    static void PaintWall(Figure fig)
    {
        var wall = Without(Union(Ellipse(0, -12, 30, 11, 2.3), Box(-30, -26, 30, -12)), Ellipse(0, -27, 29, 8.6, 2.3));
        var ring = fig.Part(wall, Stone, smooth: 0);
        fig.Change(
            ring,
            dot =>
            {
                var v = dot.Y + 27 - 8.6 * Sqrt(Max(0, 1 - dot.X / 30 * (dot.X / 30)));
                var u = Asin(Clamp(dot.X / 30, -1, 1)) * 19 + Mod(Floor(v / 8), 2) * 5;
                var step =
                    Min(Mod(v, 8), Mod(u, 10)) < 1 ? Line
                    : Mod(v, 8) < 2 ? Light
                    : dot.X > 15 ? Shade
                    : Base;
                return (Stone, step);
            }
        );
    }
}
