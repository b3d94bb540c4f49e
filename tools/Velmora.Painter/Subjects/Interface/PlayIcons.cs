namespace Velmora.Painter.Subjects.Interface;

/// <summary>Icons of things that a hero finds, earns and fears.</summary>
sealed class PlayIcons : ISubjects
{
    public void AddTo(Album album)
    {
        album.Add("icons/coin", () => Alone(Props.Treasures.Coin().Image()));
        album.Add("icons/gem", Gem);
        album.Add("icons/money", Money);
        album.Add("icons/heart", Heart);
        album.Add("icons/heart_empty", EmptyHeart);
        album.Add("icons/heart_gold", () => Heart().Swapped((Berry, Gold)));
        album.Add(
            "icons/heart_gold_empty",
            () => Changed(EmptyHeart(), tone => tone.Step == Line ? (Gold, Shade) : tone)
        );
        album.Add("icons/chest", () => Alone(Props.WoodenChest.Draw("shut")));
        album.Add("icons/bush", () => Alone(Places.Trees.BerryBush()));
        album.Add("icons/slime", Slime);
        album.Add("icons/xp", () => Star(Sky));
        album.Add("icons/star", () => Star(Gold));
        album.Add("icons/star_empty", () => Changed(Star(Gold), tone => (Ink, tone.Step)));
        album.Add("icons/sword", Sword);
        album.Add("icons/energy", Energy);
        album.Add("icons/boost", Boost);
        album.Add("icons/luck", Luck);
        album.Add("icons/critical", Critical);
        album.Add("icons/evasion", Evasion);
        album.Add("icons/magnet", Magnet);
        album.Add("icons/skull", Skull);
        album.Add("icons/shield", Shield);
        album.Add("icons/ticket", Ticket);
        album.Add("icons/trophy", Trophy);
        album.Add("icons/gift", Gift);
        album.Add("icons/chest_small", ChestSmall);
        album.Add("icons/flag", Flag);
        album.Add("icons/town_door", TownDoor);
    }

    /// <summary>Makes an icon of a thing in the world, without its rim and ground.</summary>
    static Picture Alone(Picture picture)
    {
        var cut = picture.Trimmed();
        return new(cut.Width, cut.Height, (x, y) => cut[x, y]);
    }

    /// <summary>Changes a picture's tones.</summary>
    static Picture Changed(Picture picture, Func<Tone, Tone> change) =>
        new(
            picture.Width,
            picture.Height,
            (x, y) => ToneOf(picture[x, y]) is { } tone ? Colour(change(tone).Ramp, change(tone).Step) : Rgba.Clear
        );

    /// <summary>A slime without its sprout.</summary>
    public static Picture Slime() => Alone(Slimes.Blue("rest").Crop(9, 21, 38, 45));

    public static Picture Gem() => Alone(Props.Treasures.Gem().Image());

    /// <summary>Both currencies: a coin and a gem.</summary>
    static Picture Money()
    {
        var coin = Alone(Props.Treasures.Coin().Image());
        var money = new Picture(24, 21);
        money.Add(coin, 5, 0);
        money.Add(coin, 0, 6);
        money.Add(Gem(), 12, 6);
        return money;
    }

    static Picture Heart() => Alone(Props.Treasures.Heart().Image());

    static Picture EmptyHeart() => Changed(Heart(), tone => (Ink, tone == (Berry, Line) ? Line : Base));

    public static Picture Star(Ramp ramp)
    {
        var icon = new Icon(17, 17);
        icon.Polygon(ramp, Rays(5, 8.5, 8.8, 8.5 * 0.52, 9.1), edge: 1, seam: false);
        icon.Clean(1);
        return icon.Image();
    }

    /// <summary>The outline of a star whose first tip points up.</summary>
    static (double X, double Y)[] Rays(int count, double middle, double outer, double inner, double? down = null) =>
        [
            .. Enumerable
                .Range(0, count * 2)
                .Select(k => (Angle: k * PI / count, Reach: k % 2 == 0 ? outer : inner))
                .Select(ray => (middle + ray.Reach * Sin(ray.Angle), (down ?? middle) - ray.Reach * Cos(ray.Angle))),
        ];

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
        icon.Polygon(Berry, Rays(8, 8.5, 8.5, 4.6), edge: 1, seam: false);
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

    static Picture Ticket()
    {
        var icon = new Icon(20, 13);
        icon.Box(Ember, 0, 0, 20, 13, edge: 1, seam: false);
        icon.Erase((x, y) => (x is 0 or 19 && y is 5 or 6 or 7) || (x is 1 or 18 && y == 6));
        icon.Stamp(7, 3, Ember, "...4..", "..44..", "444444", ".4444.", ".4..4.");
        icon.Column(Ember, Shade, 4, 2, 2);
        icon.Column(Ember, Shade, 4, 6, 2);
        icon.Column(Ember, Shade, 4, 10, 2);
        icon.Column(Ember, Shade, 15, 2, 2);
        icon.Column(Ember, Shade, 15, 6, 2);
        icon.Column(Ember, Shade, 15, 10, 2);
        return icon.Image();
    }

    public static Picture Trophy()
    {
        var icon = new Icon(20, 21);
        icon.Tube(Gold, [(5, 3.5), (1.8, 3.8), (2, 8), (6, 10.5)], 1.3, seam: false);
        icon.Tube(Gold, [(15, 3.5), (18.2, 3.8), (18, 8), (14, 10.5)], 1.3, seam: false);
        icon.Box(Gold, 8.5, 11, 3, 6, edge: 1);
        icon.Polygon(Gold, [(4, 1), (16, 1), (15.5, 8), (12.5, 12.5), (7.5, 12.5), (4.5, 8)], edge: 1);
        icon.Box(Wood, 4, 17, 12, 4, edge: 1);
        icon.Column(Gold, Shine, 6, 3, 4);
        return icon.Image();
    }

    public static Picture Gift()
    {
        var icon = new Icon(21, 21);
        icon.Box(Violet, 2, 9, 17, 12, edge: 1, seam: false);
        icon.Box(Violet, 0, 6, 21, 5, edge: 1);
        icon.Box(Gold, 8.5, 6, 4, 15, edge: 1);
        icon.Ellipse(Gold, 6, 3.4, 3.6, 2.6);
        icon.Ellipse(Gold, 15, 3.4, 3.6, 2.6);
        icon.Ellipse(Gold, 10.5, 4.4, 2, 2);
        return icon.Image();
    }

    static Picture ChestSmall()
    {
        var icon = new Icon(24, 20);
        icon.Box(Wood, 1, 7, 22, 13, edge: 1, seam: false);
        icon.Polygon(Wood, [(1, 9), (1, 4), (4, 0), (20, 0), (23, 4), (23, 9)], edge: 1);
        icon.Box(Gold, 4, 0, 3, 20, seam: false);
        icon.Box(Gold, 17, 0, 3, 20, seam: false);
        icon.Box(Gold, 9.5, 6, 5, 7, edge: 1);
        icon.Column(Gold, Light, 4, 0, 8);
        icon.Column(Gold, Light, 17, 0, 8);
        icon.Row(Wood, Line, 7, 9, 2);
        icon.Row(Wood, Line, 15, 9, 2);
        icon.Column(Ink, Line, 11, 8, 3);
        icon.Column(Ink, Line, 12, 8, 3);
        return icon.Image();
    }

    static Picture Flag()
    {
        var icon = new Icon(16, 22);
        icon.Box(Wood, 1, 0, 2.5, 22, edge: 1, seam: false);
        icon.Polygon(Leaf, [(4, 1), (15.5, 4.5), (4, 10)], edge: 1);
        return icon.Image();
    }

    static Picture TownDoor()
    {
        var icon = new Icon(18, 23);
        icon.Ellipse(Stone, 9, 9, 9, 9, seam: false);
        icon.Box(Stone, 0, 9, 18, 14, edge: 1, seam: false);
        icon.Ellipse(Wood, 9, 9.5, 6, 6.2);
        icon.Box(Wood, 3, 9, 12, 14, seam: false);
        icon.Column(Wood, Shade, 6, 5, 18);
        icon.Column(Wood, Shade, 11, 5, 18);
        icon.Row(Steel, Base, 3, 12, 12);
        icon.Row(Steel, Base, 3, 19, 12);
        icon.Ellipse(Gold, 9, 16, 1.6, 1.6);
        return icon.Image();
    }
}
