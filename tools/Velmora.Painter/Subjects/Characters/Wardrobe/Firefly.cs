namespace Velmora.Painter.Subjects.Characters.Wardrobe;

/// <summary>The firefly costume: dark blue cloth with lamps that shine in a colour of their own.</summary>
sealed class Firefly : ISubjects
{
    public void AddTo(Album album)
    {
        album.AddPiece("firefly_jacket", Jacket, JacketIcon);
        album.AddPiece("firefly_trousers", Trousers, TrousersIcon);
        album.AddPiece("firefly_skirt", Skirt, SkirtIcon);
        album.AddPiece("firefly_boots", Boots, BootsIcon);
    }

    /// <summary>A jacket with a lamp on the chest and two small wings.</summary>
    static void Jacket(Shirt shirt)
    {
        var high = 34.8 - shirt.Pose.Scarf;
        if (shirt.View == View.Side)
            shirt.Part(Ellipse(shirt.Neck + 9, high, 4.6, 2.6, turn: -30), Gold, light: 0.2);
        else
            foreach (var side in Sides)
                shirt.Part(Ellipse(side * 12.6, high, 4.6, 2.6, turn: -30 * side), Gold, light: 0.2);
        shirt.Torso(Ink);
        shirt.Sleeves(Ink, Gold);
        shirt.Collar(Ink, 2.4);
        shirt.Chest(34, [".YYYY.", "YssssY", "Yssssy", "YsssYy", ".Yyyy."], new() { ['s'] = (Gold, Shine) });
    }

    static Icon JacketIcon()
    {
        var icon = new Icon(26, 22);
        icon.Both(at => icon.Polygon(Gold, [(at(7), 8), (at(4), 2), (at(0.4), 1), (at(0), 6), (at(3), 10)], edge: 1));
        icon.SlimSleeves(Ink);
        icon.Polygon(Ink, [(8, 0.5), (18, 0.5), (19.5, 5), (19.5, 21), (6.5, 21), (6.5, 5)], edge: 1);
        icon.Ellipse(Gold, 13, 10.4, 4.4, 4.4, glossy: true, lighter: 1);
        icon.Box(Gold, 7, 18, 12, 2, seam: false);
        icon.Box(Ink, 9, 0, 8, 3, edge: 1);
        return icon;
    }

    static void Trousers(Pants pants)
    {
        pants.Legs(Ink);
        pants.SideStripe(Gold, Light, every: 2);
    }

    static Icon TrousersIcon()
    {
        var icon = Cuts.Trousers(Ink, belt: Ink);
        foreach (var lamp in new[] { 5, 9, 13, 17 })
            icon.Both(at => icon.Box(Gold, Min(at(2), at(4)), lamp, 2, 2, seam: false));
        icon.Tint(Cuts.Everywhere, lighter: 1, only: Gold);
        return icon;
    }

    static void Skirt(Pants pants)
    {
        pants.Skirt(Ink);
        var lamps = pants.Pattern((x, y) => Floor(y) == 41 && Mod(Floor(x), 4) < 2);
        pants.Paint(lamps & pants.Surfaces, Gold, Light);
    }

    static Icon SkirtIcon()
    {
        var icon = Cuts.Skirt(Ink, belt: Ink);
        foreach (var x in new[] { 1, 6, 11, 16, 21 })
            icon.Box(Gold, x, x % 10 == 1 ? 11 : 10, 3, 3);
        icon.Tint(Cuts.Everywhere, lighter: 1, only: Gold);
        return icon;
    }

    static void Boots(Shoes shoes) => shoes.Pair(Ink, sole => [(Below(sole.Y + 0.6), Gold, 2)]);

    static Icon BootsIcon()
    {
        var icon = Cuts.Pair(
            (icon, x, y) =>
            {
                icon.Boot(Ink, x, y);
                icon.Sole(Gold, x, y, 3);
                icon.Box(Gold, x + 1.4, y + 1, 7, 1.6, seam: false);
            },
            height: 17
        );
        icon.Tint(Cuts.Everywhere, lighter: 1, only: Gold);
        return icon;
    }
}
