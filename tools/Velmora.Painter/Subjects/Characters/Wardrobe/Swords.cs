namespace Velmora.Painter.Subjects.Characters.Wardrobe;

/// <summary>Icons of swords. Their points are at the upper right.</summary>
static class Swords
{
    /// <summary>A wooden sword: a plank, tied with string.</summary>
    public static Icon Wooden()
    {
        var icon = Sword(24, Ramp.Path, Wood, Wood, glossy: false);
        icon.Tube(Cream, [(5, 16), (8, 19)], 1);
        icon.Tube(Ramp.Path, [(12, 13), (18, 7)], 0.7, seam: false);
        icon.Tint((x, y) => Abs(x + y - 24) < 0.8 && x is > 12 and < 19, lighter: -1, only: Ramp.Path);
        return icon;
    }

    public static Icon River()
    {
        var icon = Sword(24, Sky, Steel, Ink);
        icon.Ellipse(Water, 3.4, 20.6, 2.4, 2.4, glossy: true);
        icon.Glints((17, 5), (18, 4), (14, 8));
        return icon;
    }

    /// <summary>A sword grown from a rose.</summary>
    public static Icon Thorn()
    {
        var icon = new Icon(24, 24);
        foreach (var (x, y) in new[] { (11, 7), (18, 13), (15, 3) })
            icon.Polygon(Leaf, [(x - 1, y), (x + 3, y - 1), (x + 2, y + 3)], edge: 1);
        PaintSword(icon, Leaf, Pine, Wood);
        icon.Ellipse(Berry, 8.6, 15.4, 4, 4);
        icon.Stamp(6, 13, Berry, "..33.", ".3113", ".3013", "..331");
        return icon;
    }

    public static Icon Comet()
    {
        var icon = Sword(26, Gold, Violet, Violet);
        icon.Ellipse(Gold, 3.6, 20.4, 2.2, 2.2);
        foreach (var (x, y) in new[] { (20, 13), (15, 19), (22, 20) })
            icon.Stamp(x, y, Gold, ".3.", "343", ".3.");
        icon.Glints((17, 6), (18, 5), (19, 4));
        return icon;
    }

    static Icon Sword(int size, Ramp blade, Ramp guard, Ramp grip, bool glossy = true)
    {
        var icon = new Icon(size, size);
        PaintSword(icon, blade, guard, grip, glossy);
        return icon;
    }

    static void PaintSword(Icon icon, Ramp blade, Ramp guard, Ramp grip, bool glossy = true)
    {
        icon.Tube(blade, [(9.4, 14.6), (20, 4)], 3.1, 1.8, glossy: glossy);
        icon.Tube(guard, [(5.4, 11.4), (12.6, 18.6)], 1.9);
        icon.Tube(grip, [(7, 17), (3.6, 20.4)], 1.7);
    }
}
