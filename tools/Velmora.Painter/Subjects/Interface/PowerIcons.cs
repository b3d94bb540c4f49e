namespace Velmora.Painter.Subjects.Interface;

/// <summary>Icons of a hero's powers, and of what he fears.</summary>
sealed class PowerIcons : ISubjects
{
    public void AddTo(Album album)
    {
        album.Add("icons/sword", Sword);
        album.Add("icons/energy", Energy);
        album.Add("icons/boost", Boost);
        album.Add("icons/luck", Luck);
        album.Add("icons/critical", Critical);
        album.Add("icons/evasion", Evasion);
        album.Add("icons/magnet", Magnet);
        album.Add("icons/skull", Skull);
        album.Add("icons/shield", Shield);
    }

    /// <summary>A sword, whose blade, guard and grip are tubes along one line.</summary>
    public static Picture Sword()
    {
        var icon = new Icon(20, 20);
        icon.Tube(Steel, [(8, 12), (17, 3)], 2.6, end: 1.6, glossy: true);
        icon.Tube(Gold, [(5, 9), (11, 15)], 1.7);
        icon.Tube(Wood, [(6, 14), (3, 17)], 1.6);
        icon.Ellipse(Gold, 2.8, 17.2, 2, 2);
        return icon.Image();
    }

    static Picture Energy()
    {
        var icon = new Icon(13, 17);
        icon.Polygon(
            Gold,
            [(7.5, 0), (1, 9), (6, 9), (3.5, 17), (12.5, 6.5), (7.5, 6.5), (10.5, 0)],
            edge: 1,
            seam: false
        );
        return icon.Image();
    }

    /// <summary>A larger golden heart with a plus.</summary>
    static Picture Boost()
    {
        var icon = new Icon(18, 17);
        icon.Ellipse(Gold, 5.2, 5.4, 5.2, 5.2, seam: false);
        icon.Ellipse(Gold, 12.8, 5.4, 5.2, 5.2, seam: false);
        icon.Polygon(Gold, [(0.6, 7.5), (9, 4), (17.4, 7.5), (9, 16.8)], seam: false);
        icon.Stamp(3, 2, Gold, ".44", "44.", "4..");
        icon.Glints((3, 3));
        for (var i = 0; i < 7; i++)
            icon.Dots(Gold, Shade, (16 - i, 9 + i), (15 - i, 9 + i));
        icon.Dots(Gold, Shade, (17, 5), (17, 6), (17, 7), (16, 8));
        icon.Glint(8, 5, 2, 7);
        icon.Glint(5, 8, 8, 2);
        return icon.Image();
    }

    public static Picture Luck()
    {
        var icon = new Icon(16, 17);
        icon.Tube(Leaf, [(8, 8), (10, 16)], 1, seam: false);
        icon.Ellipse(Leaf, 4.5, 4.5, 4, 4);
        icon.Ellipse(Leaf, 11.5, 4.5, 4, 4);
        icon.Ellipse(Leaf, 4.5, 11, 4, 3.8);
        icon.Ellipse(Leaf, 11.5, 11, 4, 3.8);
        return icon.Image();
    }

    static Picture Critical()
    {
        var icon = new Icon(17, 17);
        icon.Polygon(Berry, StarCorners(8.5, 8.5, 8.5, 4.6, tips: 8), edge: 1, seam: false);
        icon.Ellipse(Gold, 8.5, 8.5, 3.4, 3.4, seam: false);
        return icon.Image();
    }

    /// <summary>A fast boot. The speed lines keep clear of it, because otherwise it looks like a spring.</summary>
    static Picture Evasion()
    {
        var icon = new Icon(22, 16);
        icon.Polygon(Sky, [(9, 2), (15, 2), (15, 8), (20, 10), (21.5, 13), (21.5, 15), (9, 15)], edge: 1, seam: false);
        icon.Polygon(Cream, [(8.5, 0), (15.5, 0), (15.5, 3.5), (8.5, 3.5)], edge: 1);
        icon.Row(Cream, Light, 9, 14, 12);
        icon.Row(Sky, Base, 1, 3, 4);
        icon.Row(Sky, Base, 2, 8, 3);
        icon.Row(Sky, Base, 0, 13, 5);
        return icon.Image();
    }

    public static Picture Magnet()
    {
        var icon = new Icon(17, 17);
        icon.Tube(Berry, [(3, 13), (3, 8), (5, 4.4), (8.5, 3), (12, 4.4), (14, 8), (14, 13)], 2.6, seam: false);
        icon.Box(Steel, 0, 12, 6, 4, edge: 1);
        icon.Box(Steel, 11, 12, 6, 4, edge: 1);
        return icon.Image();
    }

    static Picture Skull()
    {
        var icon = new Icon(16, 16);
        icon.Polygon(Cream, [(0, 0), (3.5, 3), (0, 7)], seam: false);
        icon.Polygon(Cream, [(16, 0), (12.5, 3), (16, 7)], seam: false);
        icon.Ellipse(Cream, 8, 7.6, 6.8, 6.4, seam: false);
        icon.Box(Cream, 4.5, 11, 7, 5, seam: false);
        icon.Stamp(3, 6, Ink, "000..000", "000..000", "00....00");
        icon.Dots(Ink, Line, (7, 11), (8, 11), (6, 15), (9, 15), (6, 14), (9, 14));
        return icon.Image();
    }

    public static Picture Shield()
    {
        var icon = new Icon(18, 20);
        icon.Polygon(
            Steel,
            [(0, 2), (9, 0), (18, 2), (17.5, 11), (13, 17), (9, 20), (5, 17), (0.5, 11)],
            edge: 1,
            seam: false
        );
        icon.Polygon(
            Sky,
            [(3, 4.2), (9, 3), (15, 4.2), (14.5, 10.5), (11, 15), (9, 16.4), (7, 15), (3.5, 10.5)],
            edge: 1
        );
        icon.Stamp(7, 6, Gold, ".22.", "2222", "2222", ".22.");
        return icon.Image();
    }
}
