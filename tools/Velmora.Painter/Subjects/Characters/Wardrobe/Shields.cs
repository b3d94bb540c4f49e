namespace Velmora.Painter.Subjects.Characters.Wardrobe;

/// <summary>Icons of shields.</summary>
static class Shields
{
    /// <summary>A shield made of half a walnut shell.</summary>
    public static Icon Walnut()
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

    public static Icon Turtle()
    {
        const double middle = 11.5;
        var icon = new Icon(23, 23);
        icon.Ellipse(Meadow, middle, middle, 11.3, 11.3, seam: false);
        icon.Ellipse(Wood, middle, middle, 8.6, 8.6);
        foreach (var rim in Around(middle, middle, 8, 6))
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

    public static Icon Sunflower()
    {
        const double middle = 12.5;
        var icon = new Icon(25, 25);
        foreach (var (x, y) in Around(middle, middle, 9.6, 8).Concat(Around(middle, middle, 8.6, 8, turn: 0.5)))
            icon.Ellipse(Gold, x, y, 3, 3);
        icon.Ellipse(Wood, middle, middle, 6.4, 6.4);
        var seeds = Cuts.Checks(2);
        icon.Tint((x, y) => seeds(x, y) && Hypot(x - middle, y - middle) < 5, lighter: -1, only: Wood);
        return icon;
    }
}
