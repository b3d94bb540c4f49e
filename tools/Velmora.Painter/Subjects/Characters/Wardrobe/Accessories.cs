namespace Velmora.Painter.Subjects.Characters.Wardrobe;

/// <summary>
/// Icons of accessories. In play only swords are seen, during a blow (Blades.cs), so the icons must make an impression:
/// the more expensive a piece, the more it shines.
/// </summary>
sealed class Accessories : ISubjects
{
    public void AddTo(Album album)
    {
        Add("walnut-shield", WalnutShield);
        Add("turtle-shield", TurtleShield);
        Add("sunflower-shield", SunflowerShield);
        Add("wooden-sword", WoodenSword);
        Add("river-sword", RiverSword);
        Add("thorn-sword", ThornSword);
        Add("comet-sword", CometSword);
        Add("spring-boots", SpringBoots);
        Add("wind-boots", WindBoots);
        Add("cloud-boots", CloudBoots);
        Add("daisy", Daisy);
        Add("clover", () => Clover(Leaf));
        Add("golden-clover", GoldenClover);
        Add("magnet", () => Magnet(20));
        Add("lucky-magnet", LuckyMagnet);

        void Add(string name, Func<Icon> draw) => album.Add($"accessories/{name}", () => draw().Image());
    }

    /// <summary>Points spread evenly around a middle, like petals.</summary>
    static IEnumerable<(double X, double Y)> Around(double middle, double reach, int count, double turn = 0) =>
        Enumerable
            .Range(0, count)
            .Select(k => (k + turn) * 2 * PI / count)
            .Select(angle => (middle + reach * Cos(angle), middle + reach * Sin(angle)));

    // ---- shields

    /// <summary>A shield made of half a walnut shell.</summary>
    static Icon WalnutShield()
    {
        string[] wrinkles =
        [
            "..11..",
            ".1..1.",
            "1..1..",
            "..1..1",
            ".1..1.",
            ".1.1..",
            "..1..1",
            "1..11.",
            ".1....",
            "..11..",
        ];
        var icon = new Icon(21, 24);
        icon.Polygon(Wood, [(10.5, 0), (14, 5), (7, 5)], seam: false);
        icon.Ellipse(Wood, 10.5, 13, 10.2, 10.6, seam: false);
        icon.Tint(Cuts.Everywhere, lighter: 1);
        icon.Stamp(3, 8, Wood, wrinkles);
        icon.Stamp(12, 8, Wood, [.. wrinkles.Select(row => string.Concat(row.Reverse()))]);
        icon.Column(Wood, Line, 10, 3, 20);
        icon.Column(Wood, Light, 9, 4, 18);
        icon.Column(Wood, Shade, 11, 4, 18);
        return icon;
    }

    static Icon TurtleShield()
    {
        const double middle = 11.5;
        var icon = new Icon(23, 23);
        icon.Ellipse(Meadow, middle, middle, 11.3, 11.3, seam: false);
        icon.Ellipse(Wood, middle, middle, 8.6, 8.6);
        foreach (var rim in Around(middle, 8, 6))
            icon.Strokes(
                Wood,
                [
                    [(middle, middle), rim],
                ],
                0.5
            );
        icon.Polygon(Wood, [(9, 7), (14, 7), (16.4, 11.5), (14, 16), (9, 16), (6.6, 11.5)], edge: 1);
        icon.Tint((x, y) => Hypot(x - middle, y - middle) < 4.6, Gold, only: Wood);
        return icon;
    }

    static Icon SunflowerShield()
    {
        const double middle = 12.5;
        var icon = new Icon(25, 25);
        foreach (var (x, y) in Around(middle, 9.6, 8).Concat(Around(middle, 8.6, 8, turn: 0.5)))
            icon.Ellipse(Gold, x, y, 3, 3);
        icon.Ellipse(Wood, middle, middle, 6.4, 6.4);
        var seeds = Cuts.Checks(2);
        icon.Tint((x, y) => seeds(x, y) && Hypot(x - middle, y - middle) < 5, lighter: -1, only: Wood);
        return icon;
    }

    // ---- swords

    static Icon Sword(int size, Ramp blade, Ramp guard, Ramp grip, bool glossy = true)
    {
        var icon = new Icon(size, size);
        DrawSword(icon, blade, guard, grip, glossy);
        return icon;
    }

    static void DrawSword(Icon icon, Ramp blade, Ramp guard, Ramp grip, bool glossy = true)
    {
        icon.Tube(blade, [(9.4, 14.6), (20, 4)], 3.1, 1.8, glossy: glossy);
        icon.Tube(guard, [(5.4, 11.4), (12.6, 18.6)], 1.9);
        icon.Tube(grip, [(7, 17), (3.6, 20.4)], 1.7);
    }

    /// <summary>A wooden sword: a plank, tied with string.</summary>
    static Icon WoodenSword()
    {
        var icon = Sword(24, Ramp.Path, Wood, Wood, glossy: false);
        icon.Tube(Cream, [(5, 16), (8, 19)], 1);
        icon.Tube(Ramp.Path, [(12, 13), (18, 7)], 0.7, seam: false);
        icon.Tint((x, y) => Abs(x + y - 24) < 0.8 && x is > 12 and < 19, lighter: -1, only: Ramp.Path);
        return icon;
    }

    static Icon RiverSword()
    {
        var icon = Sword(24, Sky, Steel, Ink);
        icon.Ellipse(Water, 3.4, 20.6, 2.4, 2.4, glossy: true);
        icon.Glints((17, 5), (18, 4), (14, 8));
        return icon;
    }

    /// <summary>A sword grown from a rose.</summary>
    static Icon ThornSword()
    {
        var icon = new Icon(24, 24);
        foreach (var (x, y) in new[] { (11, 7), (18, 13), (15, 3) })
            icon.Polygon(Leaf, [(x - 1, y), (x + 3, y - 1), (x + 2, y + 3)], edge: 1);
        DrawSword(icon, Leaf, Pine, Wood);
        icon.Ellipse(Berry, 8.6, 15.4, 4, 4);
        icon.Stamp(6, 13, Berry, "..33.", ".3113", ".3013", "..331");
        return icon;
    }

    static Icon CometSword()
    {
        var icon = Sword(26, Gold, Violet, Violet);
        icon.Ellipse(Gold, 3.6, 20.4, 2.2, 2.2);
        foreach (var (x, y) in new[] { (20, 13), (15, 19), (22, 20) })
            icon.Stamp(x, y, Gold, ".3.", "343", ".3.");
        icon.Glints((17, 6), (18, 5), (19, 4));
        return icon;
    }

    // ---- boots

    static Icon SpringBoots()
    {
        var icon = new Icon(26, 25);
        foreach (var (x, y) in new[] { (9, 0), (0, 3) })
        {
            icon.Tube(
                Steel,
                [(x + 3, y + 13), (x + 12, y + 15), (x + 3, y + 17.4), (x + 12, y + 20)],
                1.1,
                glossy: true
            );
            icon.Boot(Berry, x, y);
            icon.Box(Gold, x + 1.4, y + 0.6, 7, 2, seam: false);
        }
        return icon;
    }

    static Icon WindBoots()
    {
        var icon = new Icon(26, 20);
        icon.Boot(Sky, 9.6, 0);
        icon.Boot(Sky, 5, 6);
        foreach (var feather in new (double, double)[] { (5, 14), (1.8, 11), (1, 6.6) })
            icon.Tube(Cream, [(9.6, 13.6), feather], 1.7, 1.9);
        return icon;
    }

    static Icon CloudBoots()
    {
        var icon = new Icon(26, 20);
        foreach (var (x, y) in new[] { (9, 0), (0, 3) })
        {
            icon.Boot(Water, x, y);
            foreach (var (puff, radius) in new[] { (2.6, 2.6), (13.6, 2.8), (8, 3.2) })
                icon.Ellipse(Steel, x + puff, y + 13, radius, radius, lighter: 2);
            icon.Ellipse(Steel, x + 5, y + 2, 4.6, 2.2, lighter: 2);
        }
        return icon;
    }

    // ---- what brings luck

    static Icon Daisy()
    {
        var icon = new Icon(22, 22);
        foreach (var (x, y) in Around(11, 6.8, 8))
            icon.Ellipse(Cream, x, y, 3.6, 3.6);
        icon.Ellipse(Gold, 11, 11, 4, 4);
        return icon;
    }

    static Icon Clover(Ramp ramp)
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

    static Icon GoldenClover()
    {
        var icon = Clover(Gold);
        icon.Glints((4, 4), (5, 4), (4, 5), (14, 4), (15, 4));
        return icon;
    }

    // ---- magnets

    static Icon Magnet(int height)
    {
        var icon = new Icon(22, height);
        icon.Tube(Berry, [(4, 17), (4, 10), (6.4, 5.4), (11, 3.6), (15.6, 5.4), (18, 10), (18, 17)], 3.4, seam: false);
        icon.Box(Steel, 0.4, 15, 7.4, 5, edge: 1);
        icon.Box(Steel, 14.4, 15, 7.4, 5, edge: 1);
        return icon;
    }

    /// <summary>A magnet that holds a clover.</summary>
    static Icon LuckyMagnet()
    {
        var icon = Magnet(22);
        foreach (var (x, y) in new[] { (9, 11.4), (13.4, 11.4), (9, 15.8), (13.4, 15.8) })
            icon.Ellipse(Leaf, x, y, 2.5, 2.5);
        return icon;
    }
}
