namespace Velmora.Painter.Subjects.Characters.Wardrobe;

/// <summary>Icons of flowers that bring luck, and of magnets that attract what lies near.</summary>
static class Trinkets
{
    public static Icon Daisy()
    {
        var icon = new Icon(22, 22);
        foreach (var (x, y) in Around(11, 11, 6.8, 8))
            icon.Ellipse(Cream, x, y, 3.6, 3.6);
        icon.Ellipse(Gold, 11, 11, 4, 4);
        return icon;
    }

    public static Icon Clover(Ramp ramp)
    {
        var icon = new Icon(22, 24);
        icon.Tube(ramp, [(11, 12), (12, 18), (15, 22.6)], 1.2, seam: false);
        foreach (var (right, down) in new[] { (1, 1), (-1, 1), (1, -1), (-1, -1) })
        {
            (double, double) root = (11 + right * 2, 10 + down * 2);
            icon.Strokes(
                ramp,
                [
                    [root, (11 + right * 6.4, 10 + down * 3.4)],
                    [root, (11 + right * 3.8, 10 + down * 6)],
                ],
                3.2
            );
        }
        return icon;
    }

    public static Icon GoldenClover()
    {
        var icon = Clover(Gold);
        icon.Glints((4, 4), (5, 4), (4, 5), (14, 4), (15, 4));
        return icon;
    }

    public static Icon Magnet(int height)
    {
        var icon = new Icon(22, height);
        icon.Tube(Berry, [(4, 17), (4, 10), (6.4, 5.4), (11, 3.6), (15.6, 5.4), (18, 10), (18, 17)], 3.4, seam: false);
        icon.Box(Steel, 0.4, 15, 7.4, 5, edge: 1);
        icon.Box(Steel, 14.4, 15, 7.4, 5, edge: 1);
        return icon;
    }

    /// <summary>A magnet that holds a clover.</summary>
    public static Icon LuckyMagnet()
    {
        var icon = Magnet(22);
        foreach (var (x, y) in new[] { (9, 11.4), (13.4, 11.4), (9, 15.8), (13.4, 15.8) })
            icon.Ellipse(Leaf, x, y, 2.5, 2.5);
        return icon;
    }
}
