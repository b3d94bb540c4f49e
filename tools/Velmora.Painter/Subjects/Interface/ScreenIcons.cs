namespace Velmora.Painter.Subjects.Interface;

/// <summary>Icons for buttons that open screens.</summary>
sealed class ScreenIcons : ISubjects
{
    public void AddTo(Album album)
    {
        album.Add("icons/gear", Gear);
        album.Add("icons/bag", Bag);
        album.Add("icons/treasure_map", TreasureMap);
        album.Add("icons/shop", Shop);
        album.Add("icons/quest", Quest);
        album.Add("icons/town", Town);
        album.Add("icons/friends", Friends);
        album.Add("icons/mail", Mail);
        album.Add("icons/lock", Lock);
        album.Add("icons/news", News);
    }

    static Picture Gear()
    {
        var icon = new Icon(22, 22);
        const int middle = 11;
        for (var tooth = 0; tooth < 8; tooth++)
        {
            var (cos, sin) = (Cos(tooth * PI / 4), Sin(tooth * PI / 4));
            (double, double) At(double reach) => (middle + reach * cos, middle + reach * sin);
            icon.Tube(Steel, [At(6), At(8.4)], 2.3, seam: false);
        }
        icon.Ellipse(Steel, middle, middle, 7.9, 7.9, seam: false);
        icon.Erase((x, y) => Pow(x + 0.5 - middle, 2) + Pow(y + 0.5 - middle, 2) < 8.5);
        icon.Clean();
        return icon.Image();
    }

    static Picture Bag()
    {
        var icon = new Icon(22, 23);
        icon.Tube(Wood, [(8, 5), (8, 1), (14, 1), (14, 5)], 0.9, seam: false);
        foreach (var x in new[] { 0, 18 })
            icon.Polygon(Wood, [(x, 13), (x + 1, 12), (x + 3, 12), (x + 4, 13), (x + 4, 21), (x, 21)], edge: 1);
        icon.Polygon(Ember, [(2, 8), (5, 4), (17, 4), (20, 8), (20, 21), (18, 23), (4, 23), (2, 21)], edge: 1);
        icon.Polygon(Ember, [(2, 8), (5, 4), (17, 4), (20, 8), (20, 12), (18, 13), (4, 13), (2, 12)], edge: 1);
        icon.Box(Wood, 5, 16, 12, 5, edge: 1);
        icon.Box(Gold, 9, 11, 4, 4, edge: 1);
        return icon.Image();
    }

    static Picture TreasureMap()
    {
        var icon = new Icon(24, 19);
        icon.Polygon(Cream, [(0, 2), (8, 0), (8, 17), (0, 19)], seam: false);
        icon.Polygon(Cream, [(8, 0), (16, 2), (16, 19), (8, 17)], seam: false);
        icon.Polygon(Cream, [(16, 2), (24, 0), (24, 17), (16, 19)], seam: false);
        icon.Column(Cream, Shade, 8, 0, 18);
        icon.Column(Cream, Shade, 16, 2, 17);
        icon.Stamp(2, 6, Leaf, "..22.", ".222.", "22222", ".222.");
        icon.Stamp(9, 9, Water, ".222.", "22222");
        icon.Dots(Ember, Shade, (3, 14), (4, 14), (7, 14), (8, 13), (11, 13), (12, 14), (14, 14));
        icon.Stamp(17, 4, Berry, "2...2", "22.22", ".222.", "22.22", "2...2");
        return icon.Image();
    }

    static Picture Shop()
    {
        var icon = new Icon(24, 22);
        icon.Box(Wood, 2, 9, 20, 13, edge: 1, seam: false);
        icon.Box(Cream, 4, 10, 16, 5);
        icon.Row(Wood, Line, 2, 15, 20);
        icon.Ellipse(Berry, 8, 13.2, 2.4, 2.2);
        icon.Ellipse(Gold, 12.4, 13.2, 2.4, 2.2);
        icon.Ellipse(Leaf, 16.8, 13.2, 2.4, 2.2);
        icon.Box(Wood, 2, 16, 20, 6, edge: 1, seam: false);
        for (var stripe = 0; stripe < 6; stripe++)
        {
            var x = stripe * 4;
            var cloth = stripe % 2 == 0 ? Berry : Cream;
            icon.Box(cloth, x, 1, 4, 6, seam: false);
            icon.Ellipse(cloth, x + 2, 7.2, 2, 2.4, seam: false);
            icon.Row(cloth, Light, x, 1, 4);
            icon.Row(cloth, Shade, x, 7, 4);
            icon.Dots(cloth, Shade, (x + 1, 8), (x + 2, 8));
        }
        return icon.Image();
    }

    static Picture Quest()
    {
        var icon = new Icon(21, 22);
        icon.Box(Cream, 3, 2, 15, 18, edge: 1, seam: false);
        icon.Tube(Cream, [(2.4, 2.6), (18.6, 2.6)], 2.2);
        icon.Tube(Cream, [(2.4, 19.4), (18.6, 19.4)], 2.2);
        foreach (var y in new[] { 8, 13 })
        {
            icon.Row(Cream, Shade, 10, y, 6);
            icon.Row(Cream, Shade, 10, y + 1, 4);
        }
        icon.Stamp(4, 7, Leaf, "....2", "...22", "2.22.", "222..", ".2...");
        icon.Stamp(5, 13, Berry, "22", "22", "..");
        return icon.Image();
    }

    /// <summary>
    /// The town's icon. It has several roofs, because a single one would mean the player's own house.
    /// </summary>
    static Picture Town()
    {
        var icon = new Icon(27, 22);
        House(Gold, left: 7, top: 0, wide: 13);
        House(Berry, left: 0, top: 7, wide: 13);
        House(Sky, left: 14, top: 7, wide: 13);
        icon.Box(Wood, 5, 18, 3, 4);
        icon.Box(Wood, 19, 18, 3, 4);
        icon.Clean(1);
        return icon.Image();

        void House(Ramp roof, int left, int top, int wide)
        {
            var middle = left + wide / 2.0;
            var eaves = top + 8;
            icon.Box(Cream, left + 2, eaves - 1, wide - 4, 23 - eaves, edge: 1, seam: false);
            icon.Polygon(
                roof,
                [
                    (middle, top),
                    (left + wide, eaves - 1),
                    (left + wide - 1, eaves + 1),
                    (left + 1, eaves + 1),
                    (left, eaves - 1),
                ],
                edge: 1
            );
        }
    }

    static Picture Friends()
    {
        var icon = new Icon(26, 19);
        icon.Polygon(Ember, [(14.4, 7), (14.8, 0.4), (19, 3.4)], edge: 1, seam: false);
        icon.Polygon(Ember, [(25.6, 7), (25.2, 0.4), (21, 3.4)], edge: 1, seam: false);
        icon.Ellipse(Ember, 20, 7.6, 5.8, 5.2, seam: false);
        icon.Polygon(Sky, [(14.5, 19), (15, 14.4), (17.5, 12.6), (22.5, 12.6), (25, 14.4), (25.5, 19)], edge: 1);
        icon.Dots(Ink, Line, (18, 7), (18, 8), (22, 7), (22, 8));
        icon.Row(Cream, Light, 19, 10, 3);
        icon.Dots(Berry, Shade, (20, 9));
        icon.Polygon(Berry, [(2, 19), (2.6, 15.4), (5, 13.6), (11, 13.6), (13.4, 15.4), (14, 19)], edge: 1);
        icon.Ellipse(Wood, 8, 9, 5.8, 5.4);
        icon.Tube(Chestnut, [(3, 6), (1.9, 11)], 1.7, end: 2);
        icon.Tube(Chestnut, [(13, 6), (14.1, 11)], 1.7, end: 2);
        icon.Dots(Ink, Line, (6, 8), (6, 9), (10, 8), (10, 9));
        icon.Box(Cream, 6.5, 11, 3.4, 2.2, seam: false);
        icon.Dots(Ink, Line, (7, 10), (8, 10), (8, 11));
        icon.Column(Cream, Light, 8, 4, 4);
        return icon.Image();
    }

    static Picture Mail()
    {
        var icon = new Icon(22, 16);
        icon.Box(Cream, 0, 0, 22, 16, edge: 1, seam: false);
        for (var x = 0; x < 11; x++)
        {
            var fold = (int)(x * 0.8);
            icon.Dots(Cream, Line, (x, fold + 1), (21 - x, fold + 1));
            icon.Column(Cream, Light, x, 1, fold);
            icon.Column(Cream, Light, 21 - x, 1, fold);
        }
        icon.Row(Cream, Light, 0, 0, 22);
        icon.Ellipse(Berry, 11, 9, 3.2, 3.2);
        return icon.Image();
    }

    public static Picture Lock()
    {
        var icon = new Icon(15, 18);
        icon.Tube(
            Steel,
            [(3.5, 10), (3.5, 5), (5, 2.6), (7.5, 1.7), (10, 2.6), (11.5, 5), (11.5, 10)],
            1.5,
            seam: false
        );
        icon.Box(Gold, 0, 8, 15, 10, edge: 1);
        icon.Erase((x, y) => x is 0 or 14 && y is 8 or 17);
        icon.Stamp(6, 11, Gold, "000", "000", ".0.", ".0.");
        return icon.Image();
    }

    static Picture News()
    {
        var icon = new Icon(21, 21);
        icon.Box(Cream, 0, 1, 19, 20, edge: 1, seam: false);
        icon.Box(Berry, 2, 3, 15, 4, seam: false);
        icon.Box(Sky, 2, 9, 7, 6, edge: 1, seam: false);
        foreach (var y in new[] { 9, 11, 13 })
            icon.Row(Cream, Shade, 11, y, 6);
        icon.Row(Cream, Shade, 2, 17, 15);
        icon.Row(Cream, Shade, 2, 19, 11);
        return icon.Image();
    }
}
