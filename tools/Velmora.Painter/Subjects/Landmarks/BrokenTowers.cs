namespace Velmora.Painter.Subjects.Landmarks;

/// <summary>Four broken watchtowers around a field, in which animals and plants live now.</summary>
sealed class BrokenTowers : ISubjects
{
    /// <summary>A watchtower: its broken rim from left to right, and what lives there now.</summary>
    /// <param name="Behind">Paints what grows inside the tower.</param>
    /// <param name="InFront">Paints what is on the tower, or before it.</param>
    /// <param name="Sill">The y of the window's lower edge.</param>
    sealed record Tower(
        (double X, double Y)[] Rim,
        Action<Figure>? Behind = null,
        Action<Figure>? InFront = null,
        int Sill = -26
    );

    static readonly Tower[] towers =
    [
        new(
            [(-25, -66), (-19, -76), (-12, -70), (-7, -60), (2, -54), (10, -57), (17, -50), (25, -58)],
            Behind: PaintYoungTree
        ),
        new(
            [(-25, -60), (-18, -65), (-10, -58), (-3, -62), (6, -60), (12, -76), (20, -73), (25, -79)],
            InFront: PaintNest
        ),
        new(
            [(-25, -80), (-17, -88), (-8, -86), (2, -90), (11, -84), (16, -70), (21, -72), (25, -62)],
            InFront: PaintIvy
        ),
        new(
            [(-25, -48), (-20, -40), (-12, -46), (-4, -38), (5, -42), (12, -50), (18, -44), (25, -46)],
            InFront: PaintFallenHalf,
            Sill: -14
        ),
    ];

    public void AddTo(Album album)
    {
        foreach (var (number, tower) in towers.Index())
            album.Add($"broken_tower/{number}", () => Draw(tower));
    }

    static Picture Draw(Tower tower)
    {
        var fig = Standing(84, 112, 106);
        var rim = tower.Rim;
        tower.Behind?.Invoke(fig);
        // the darkness inside
        fig.Part(Ellipse(0, rim.Average(point => point.Y) + 3, 24, 8), Ink, flat: Shade);
        var wall = fig.Part(Polygon([.. rim, (27, -4), (20, 0), (-20, 0), (-27, -4)], 3), Stone, flat: Base);
        fig.Shade(
            wall,
            (x, y) =>
            {
                var step =
                    x < -14 ? Light
                    : x > 14 ? Shade
                    : Base;
                var isJoint = Mod(y, 9) < 1 || Mod(x + Mod(Floor(y / 9), 2) * 6, 12) < 1;
                return isJoint ? Max(Shade, step - 1) : step;
            }
        );
        // a small window
        var arch = tower.Sill - 10;
        fig.Part(Union(Ellipse(0, arch, 5), Box(-5, arch, 5, tower.Sill)), Ink, flat: Shade);
        tower.InFront?.Invoke(fig);
        // stones that have fallen from the rim
        foreach (var (x, y, size) in new[] { (30, -5, 7), (-29, -4, 6), (22, -2, 5) })
            fig.Part(Ellipse(x, y, size, size * 0.75, 3), Stone);
        fig.Moss((rim[1].X + 2, rim[1].Y + 6, 5), (rim[4].X + 3, rim[4].Y, 8), (-18, -2, 8), (12, -20, 5));
        return fig.Image();
    }

    static void PaintYoungTree(Figure fig)
    {
        fig.Part(Tube((6, -56, 2.2), (8, -76, 1.8)), Wood);
        foreach (var (x, y, size) in new[] { (2, -78, 8), (13, -77, 8), (8, -86, 9) })
            fig.Part(Ellipse(x, y, size, size * 0.85), Leaf);
    }

    /// <summary>Paints a nest with two eggs on the tower's rim.</summary>
    static void PaintNest(Figure fig)
    {
        fig.Part(Ellipse(17, -78, 10, 5), Straw, contact: 1);
        fig.Fill(Ellipse(17, -80, 7, 2.4), Straw, Shade);
        foreach (var x in new[] { 13, 19 })
            fig.Part(Ellipse(x, -81, 2.6, 3), Cream);
    }

    static void PaintIvy(Figure fig)
    {
        fig.Ivy(-22, -82, 4, 40);
        fig.Ivy(14, -70, 2, 22);
    }

    /// <summary>Paints the tower's upper half, which lies beside it.</summary>
    static void PaintFallenHalf(Figure fig)
    {
        fig.Part(Polygon([(10, -1), (12, -14), (20, -18), (33, -12), (34, -1)], 3), Stone, contact: 1);
        fig.Crack(Stone, (18, -15), (21, -9), (19, -4));
    }
}
