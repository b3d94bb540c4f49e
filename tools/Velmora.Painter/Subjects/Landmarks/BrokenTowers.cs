namespace Velmora.Painter.Subjects.Landmarks;

/// <summary>Four broken watchtowers around a field, in which animals and plants live now.</summary>
sealed class BrokenTowers : ISubjects
{
    /// <summary>The broken rims of the four watchtowers, from left to right.</summary>
    static readonly (double X, double Y)[][] towers =
    [
        [(-25, -66), (-19, -76), (-12, -70), (-7, -60), (2, -54), (10, -57), (17, -50), (25, -58)],
        [(-25, -60), (-18, -65), (-10, -58), (-3, -62), (6, -60), (12, -76), (20, -73), (25, -79)],
        [(-25, -80), (-17, -88), (-8, -86), (2, -90), (11, -84), (16, -70), (21, -72), (25, -62)],
        [(-25, -48), (-20, -40), (-12, -46), (-4, -38), (5, -42), (12, -50), (18, -44), (25, -46)],
    ];

    public void AddTo(Album album)
    {
        foreach (var number in Enumerable.Range(0, towers.Length))
            album.Add($"broken_tower/{number}", () => BrokenTower(number));
    }

    static Picture BrokenTower(int number)
    {
        var fig = Standing(84, 112, 106);
        var rim = towers[number];
        if (number == 0)
        {
            // a young tree grows in it
            fig.Part(Tube((6, -56, 2.2), (8, -76, 1.8)), Wood);
            foreach (var (x, y, size) in new[] { (2, -78, 8), (13, -77, 8), (8, -86, 9) })
                fig.Part(Ellipse(x, y, size, size * 0.85), Leaf);
        }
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
        var sill = number == 3 ? -14 : -26;
        // a small window
        fig.Part(Union(Ellipse(0, sill - 10, 5), Box(-5, sill - 10, 5, sill)), Ink, flat: Shade);
        switch (number)
        {
            case 1: // a nest
                fig.Part(Ellipse(17, -78, 10, 5), Straw, contact: 1);
                fig.Fill(Ellipse(17, -80, 7, 2.4), Straw, Shade);
                foreach (var x in new[] { 13, 19 })
                    fig.Part(Ellipse(x, -81, 2.6, 3), Cream);
                break;
            case 2:
                fig.Ivy(-22, -82, 4, 40);
                fig.Ivy(14, -70, 2, 22);
                break;
            case 3: // the tower's other half
                fig.Part(Polygon([(10, -1), (12, -14), (20, -18), (33, -12), (34, -1)], 3), Stone, contact: 1);
                fig.Crack(Stone, (18, -15), (21, -9), (19, -4));
                break;
        }
        // stones that have fallen from the rim
        foreach (var (x, y, size) in new[] { (30, -5, 7), (-29, -4, 6), (22, -2, 5) })
            fig.Part(Ellipse(x, y, size, size * 0.75, 3), Stone);
        fig.Moss((rim[1].X + 2, rim[1].Y + 6, 5), (rim[4].X + 3, rim[4].Y, 8), (-18, -2, 8), (12, -20, 5));
        return fig.Image();
    }
}
