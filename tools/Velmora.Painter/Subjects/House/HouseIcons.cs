namespace Velmora.Painter.Subjects.House;

/// <summary>
/// Icons for the house's lists of furniture, in the order of their numbers, and for the buttons around them.
/// </summary>
sealed class HouseIcons : ISubjects
{
    public void AddTo(Album album)
    {
        album.Add("house_icons/list-0", () => Armchair(Berry));
        album.Add("house_icons/list-1", Table);
        album.Add("house_icons/list-2", Carpet);
        album.Add("house_icons/list-3", Plant);
        album.Add("house_icons/list-4", Landscape);
        album.Add("house_icons/list-5", Cup);
        album.Add("house_icons/list-6", Floor);
        album.Add("house_icons/list-7", Wall);
        album.Add("house_icons/decorate", () => Armchair(Sky));
        album.Add("house_icons/enlarge", Enlarge);
        album.Add("house_icons/visit", () => Visit(album));
        album.Add("house_icons/cart", Cart);
        album.Add("house_icons/price-tag", PriceTag);
        album.Add("house_icons/several", Several);
    }

    /// <summary>The sign for furniture that also exists in other colours.</summary>
    static Picture Several()
    {
        var icon = new Icon(15, 7);
        foreach (var (ramp, x) in new[] { (Sky, 11.5), (Gold, 7.5), (Berry, 3.5) })
            icon.Ellipse(ramp, x, 3.5, 3.4, 3.4);
        return icon.Image();
    }

    static Picture Armchair(Ramp cloth)
    {
        var icon = new Icon(26, 24);
        foreach (var x in new[] { 6, 18 })
            icon.Box(Wood, x, 20, 3, 4, edge: 1);
        icon.Ellipse(cloth, 13, 8, 8, 8, glossy: true);
        icon.Box(cloth, 5, 9, 16, 11, seam: false);
        icon.Ellipse(cloth, 13, 14, 7.4, 3.4, lighter: 1);
        icon.Box(cloth, 6, 15, 14, 5, edge: 1);
        foreach (var x in new[] { 4.5, 21.5 })
            icon.Ellipse(cloth, x, 14, 4.4, 5);
        return icon.Image();
    }

    static Picture Table()
    {
        var icon = new Icon(25, 20);
        foreach (var x in new[] { 4, 18 })
            icon.Box(Wood, x, 9, 3, 11, edge: 1);
        icon.Ellipse(Wood, 12.5, 7, 12.4, 5);
        icon.Ellipse(Path, 12.5, 5, 12.4, 5, lighter: 1);
        return icon.Image();
    }

    static Picture Carpet()
    {
        var icon = new Icon(26, 18);
        foreach (var (ramp, size) in new[] { (Sky, 1.0), (Cream, 0.74), (Sky, 0.5), (Gold, 0.26) })
            icon.Ellipse(ramp, 13, 9, 13 * size, 9 * size, seam: false);
        icon.Clean();
        return icon.Image();
    }

    static Picture Plant()
    {
        var icon = new Icon(19, 25);
        foreach (var (x, y) in new[] { (2.5, 6.0), (16.5, 6), (5.5, 2.5), (13.5, 2.5), (9.5, 1.5) })
            icon.Tube(Leaf, [(9.5, 14), (x, y)], 2.4, 1.4);
        icon.Polygon(Ember, [(5, 16), (14, 16), (13, 25), (6, 25)], edge: 1);
        icon.Box(Ember, 3, 14, 13, 4, edge: 1);
        return icon.Image();
    }

    static Picture Landscape()
    {
        var icon = new Icon(24, 20);
        icon.Box(Gold, 0, 0, 24, 20, edge: 1);
        icon.Box(Sky, 3, 3, 18, 14);
        icon.Tint((_, _) => true, lighter: 2, only: Sky);
        icon.Ellipse(Leaf, 7, 17, 6, 4.4, seam: false);
        icon.Ellipse(Meadow, 16, 17.6, 6, 4, seam: false);
        for (var y = 17; y < 20; y++)
            icon.Row(Gold, y == 19 ? Shade : Base, 0, y, 24);
        icon.Row(Gold, Line, 3, 17, 18);
        return icon.Image();
    }

    static Picture Cup()
    {
        var icon = new Icon(20, 21);
        foreach (var x in new[] { 3.5, 16.5 })
        {
            icon.Ellipse(Gold, x, 5, 3.4, 3.8);
            icon.Erase((i, j) => Hypot(i + 0.5 - x, j + 0.5 - 5) < 1.4);
        }
        icon.Polygon(Gold, [(3.5, 0), (16.5, 0), (15, 9), (12, 12), (8, 12), (5, 9)], edge: 1);
        icon.Box(Gold, 8, 12, 4, 4, edge: 1);
        icon.Box(Wood, 4, 16, 12, 5, edge: 1);
        icon.Glint(6, 2, 1, 4);
        return icon.Image();
    }

    /// <summary>The icon for floors: chequered tiles, seen from the side.</summary>
    static Picture Floor()
    {
        var icon = new Icon(26, 17);
        icon.Polygon(Path, [(5, 0), (26, 0), (21, 17), (0, 17)]);
        icon.Tint(
            (x, y) => Mod(Math.Floor((x + y * 5 / 17 - 5) / 5.25) + Math.Floor(y / 4.25), 2) == 1,
            Wood,
            lighter: 1,
            only: Path
        );
        icon.Tint((_, _) => true, lighter: 1, only: Path);
        return icon.Image();
    }

    static Picture Wall()
    {
        var icon = new Icon(23, 21);
        icon.Box(Cream, 0, 0, 23, 14);
        icon.Tint((_, _) => true, lighter: 1, only: Cream);
        icon.Tint((x, _) => Mod(x - 1, 8) > 4, Petal, only: Cream);
        icon.Box(Wood, 0, 14, 23, 7, edge: 1);
        return icon.Image();
    }

    static Picture Enlarge()
    {
        var icon = new Icon(28, 26);
        icon.Box(Cream, 4, 11, 16, 12, edge: 1);
        icon.Box(Wood, 9, 14, 6, 9, edge: 1);
        icon.Polygon(Berry, [(12, 0), (24, 12), (0, 12)], edge: 1);
        icon.Ellipse(Leaf, 21, 19, 6.8, 6.8, glossy: true);
        icon.Glint(20, 16, 2, 6);
        icon.Glint(18, 18, 6, 2);
        return icon.Image();
    }

    static Picture Cart()
    {
        var icon = new Icon(25, 21);
        foreach (var x in new[] { 10, 18.5 })
            icon.Ellipse(Ember, x, 18, 2.8, 2.8, glossy: true);
        icon.Tube(Steel, [(1, 1.5), (5, 1.5), (8, 13.5), (21, 13.5)], 1.2);
        icon.Polygon(Gold, [(5, 3), (25, 3), (21, 12), (7.6, 12)], edge: 1);
        return icon.Image();
    }

    /// <summary>The icon for visits: two neighbours side by side.</summary>
    static Picture Visit(Album album)
    {
        var dog = album["dog/icon"].Trimmed();
        var cat = album["cat/icon"].Trimmed();
        var both = new Picture(dog.Width + cat.Width - 8, Max(dog.Height, cat.Height));
        both.Add(cat, dog.Width - 8, both.Height - cat.Height);
        both.Add(dog, 0, both.Height - dog.Height);
        return both;
    }

    /// <summary>The price tag above a piece that isn't paid for yet; it stretches with the price.</summary>
    static Picture PriceTag()
    {
        var canvas = new Canvas(24, 20);
        canvas.Block(0, 2, 24, 18, Canvas.Shadow, Canvas.Soft);
        canvas.Frame(0, 0, 24, 18, Colour(Ink, Line), Colour(Gold, Shine));
        return canvas.Image().Sliced(5, 5, 5, 6);
    }
}
