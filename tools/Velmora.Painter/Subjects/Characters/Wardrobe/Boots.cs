namespace Velmora.Painter.Subjects.Characters.Wardrobe;

/// <summary>Icons of boots that help heroes to dodge.</summary>
static class Boots
{
    public static Icon Spring()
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

    public static Icon Wind()
    {
        var icon = new Icon(26, 20);
        icon.Boot(Sky, 9.6, 0);
        icon.Boot(Sky, 5, 6);
        foreach (var feather in new (double, double)[] { (5, 14), (1.8, 11), (1, 6.6) })
            icon.Tube(Cream, [(9.6, 13.6), feather], 1.7, 1.9);
        return icon;
    }

    public static Icon Cloud()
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
}
