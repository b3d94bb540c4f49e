namespace Velmora.Painter.Subjects.Races;

/// <summary>Prizes of the races: medals, places, and stopwatches of the league's material.</summary>
sealed class Prizes : ISubjects
{
    public void AddTo(Album album)
    {
        album.Add("prizes/medal-1", () => Medal(Gold, Berry, "..0..", ".00..", "0.0..", "..0..", "..0..", ".000."));
        album.Add("prizes/medal-2", () => Medal(Steel, Sky, ".000.", "0...0", "...0.", "..0..", ".0...", "00000"));
        album.Add("prizes/medal-3", () => Medal(SkinAmber, Leaf, "0000.", "....0", "..00.", "....0", "....0", "0000."));
        album.Add("prizes/podium", Podium);
        album.Add("prizes/watch-wood", () => Watch(Wood));
        album.Add("prizes/watch-copper", () => Watch(SkinAmber));
        album.Add("prizes/watch-silver", () => Watch(Steel));
        album.Add("prizes/watch-gold", () => Watch(Gold));
    }

    static Picture Medal(Ramp metal, Ramp ribbon, params string[] number)
    {
        var icon = new Icon(18, 25);
        icon.Polygon(ribbon, [(0, 0), (6, 0), (11, 8), (6, 9)], edge: 1, seam: false);
        icon.Polygon(ribbon, [(18, 0), (12, 0), (7, 8), (12, 9)], edge: 1);
        icon.Ellipse(metal, 9, 16.4, 8.6, 8.6, glossy: true);
        icon.Ellipse(metal, 9, 16.4, 6.4, 6.4, seam: false, lighter: -1);
        // A band of light across the medal.
        icon.Tint((x, y) => Hypot(x - 9, y - 16.4) < 6.6 && Abs(x + y - 27) < 2.2, lighter: 1, only: metal);
        icon.Stamp(7, 13, metal, number);
        return icon.Image();
    }

    /// <summary>A podium, the icon of the button that opens the list of leagues.</summary>
    static Picture Podium()
    {
        var icon = new Icon(24, 18);
        icon.Box(Steel, 0, 6, 8, 12, edge: 1, seam: false);
        icon.Box(SkinAmber, 16, 9, 8, 9, edge: 1, seam: false);
        icon.Box(Gold, 8, 0, 8, 18, edge: 1);
        icon.Stamp(11, 4, Gold, ".0", "00", ".0", ".0");
        return icon.Image();
    }

    static Picture Watch(Ramp metal)
    {
        var icon = new Icon(20, 24);
        icon.Tube(metal, [(15.6, 6.8), (17.8, 4.2)], 2, seam: false, glossy: true);
        icon.Box(metal, 6, 0, 7, 5, edge: 1, seam: false);
        icon.Ellipse(metal, 9.5, 14, 9.2, 9.2, glossy: true);
        icon.Ellipse(Cream, 9.5, 14, 6.4, 6.4, lighter: 1);
        icon.Tint((x, y) => x > 9 && y < 14 && Hypot(x - 9.5, y - 14) < 6.6, Petal, only: Cream);
        icon.Column(Ink, Line, 9, 9, 6);
        return icon.Image();
    }
}
