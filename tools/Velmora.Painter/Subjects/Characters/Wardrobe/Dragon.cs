namespace Velmora.Painter.Subjects.Characters.Wardrobe;

/// <summary>The dragon costume: scales and soft spikes from neck to toes.</summary>
sealed class Dragon : ISubjects
{
    public void AddTo(Album album)
    {
        album.AddPiece("dragon_coat", Coat, CoatIcon);
        album.AddPiece("dragon_trousers", Trousers, TrousersIcon);
        album.AddPiece("dragon_skirt", Skirt, SkirtIcon);
        album.AddPiece("dragon_claws", Claws, ClawsIcon);
    }

    static void Coat(Shirt shirt)
    {
        if (shirt.View == View.Side)
            foreach (var i in new[] { 2, 1, 0 })
                shirt.Part(Spike(shirt.Neck + 4.4 + i * 0.6, 34.4 + i * 3.2, 6), Gold);
        else
            foreach (var side in Sides)
                shirt.Part(Spike(side * 8, 34.6, side * 5), Gold);
        shirt.Torso(Berry, hem: 41);
        shirt.Sleeves(Berry);
        shirt.Tint(shirt.Scales(), lighter: -1, only: [Berry]);
        if (shirt.View == View.Front)
        {
            var belly = shirt.Fill(Ellipse(0, 38, 4, 5), Gold, Light, shirt.Surfaces);
            shirt.Fill(belly, Gold, Shade, shirt.Rows(36, 38, 40));
        }
        shirt.Collar(Berry, 2.5);
        if (shirt.View == View.Back)
            foreach (var low in new[] { 33.6, 36, 38.4 })
                shirt.Part(Polygon([(-2.2, low), (0, low - 3.6), (2.2, low)], 1.5), Gold);
    }

    static Shape Spike(double x, double y, double reach) =>
        Polygon([(x, y - 2.2), (x + reach, y - 2.6), (x, y + 2.2)], 1.5);

    static Icon CoatIcon()
    {
        var icon = new Icon(26, 22);
        foreach (var (x, y) in new[] { (5.4, 1.4), (3.6, 6.6) })
            icon.Both(at => icon.Polygon(Gold, [(at(x + 3), y - 1), (at(x - 5), y - 1.4), (at(x), y + 4)], edge: 1));
        icon.SlimSleeves(Berry);
        icon.Polygon(Berry, [(8, 0.5), (18, 0.5), (20, 5), (21, 22), (5, 22), (6, 5)], edge: 1);
        icon.Tint(Cuts.Scales, lighter: -1, only: Berry);
        icon.Polygon(Gold, [(10, 3), (16, 3), (17, 8), (17, 22), (9, 22), (9, 8)], seam: false);
        icon.Tint((x, y) => x is > 9 and < 17 && (int)y % 4 != 3, lighter: 1, only: Gold);
        icon.Box(Berry, 8, 0, 10, 4, edge: 1);
        return icon;
    }

    /// <summary>Trousers with scales; the tip of a tail shows behind.</summary>
    static void Trousers(Pants pants)
    {
        var side = pants.View == View.Side ? 1 : -1;
        if (!pants.Pose.Seated)
        {
            pants.Part(Polygon([(side * 10.4, 39.6), (side * 16.4, 40.4), (side * 14, 35.4)], 1.5), Gold);
            pants.Part(Tube((side * 4, 42, 2.2), (side * 10, 43.2, 2.2), (side * 13.2, 40.4, 1.5)), Berry);
        }
        pants.Legs(Berry);
        pants.Tint(pants.Scales(), lighter: -1, only: [Berry]);
    }

    static Icon TrousersIcon()
    {
        var icon = new Icon(26, 20);
        icon.Tube(Berry, [(15, 12), (21, 15), (23.4, 9)], 2.6, 1.6);
        icon.Polygon(Gold, [(20, 8), (26, 9), (24.4, 1)], edge: 1);
        icon.Polygon(Berry, [(1, 3), (18, 3), (19, 20), (11.2, 20), (9.5, 9), (7.8, 20), (0, 20)], edge: 1);
        icon.Tint(Cuts.Scales, lighter: -1, only: Berry);
        icon.Box(Gold, 1, 0, 17, 4, edge: 1);
        return icon;
    }

    static void Skirt(Pants pants)
    {
        pants.Skirt(Berry, light: 0.2);
        pants.Tint(pants.Scales(wide: 1), lighter: -1);
        pants.Erase(pants.Mask(pants.Limbs.Scarf));
    }

    static Icon SkirtIcon()
    {
        var icon = new Icon(24, 17);
        foreach (var (y, count) in new[] { (12.4, 6), (8.4, 5), (4.4, 4) })
        {
            var left = 12 - count * 2;
            icon.Box(Berry, left, y - 3, count * 4, 4);
            for (var i = 0; i < count; i++)
                icon.Ellipse(Berry, left + 2 + i * 4, y + 1, 2, 2.6, seam: false);
        }
        icon.Box(Gold, 5, 0, 14, 4, edge: 1);
        return icon;
    }

    /// <summary>Shoes with three soft toes on each foot.</summary>
    static void Claws(Shoes shoes)
    {
        shoes.Pair(Berry, wider: 0.8);
        if (shoes.View == View.Back || shoes.Pose.Seated)
            return;
        var (x, y) = shoes.Limbs.Soles[0];
        if (shoes.View == View.Side)
            shoes.Stamp(x - 4.4, y + 0.6, ["YY.YY.Y"]);
        else
            foreach (var sole in shoes.Limbs.Soles)
                shoes.Stamp(sole.X - 3.5, sole.Y + 0.6, ["YY.YYY.YY"]);
    }

    static Icon ClawsIcon() =>
        Cuts.Pair(
            (icon, x, y) =>
            {
                icon.Polygon(
                    Berry,
                    [(x + 1.4, y), (x + 8.4, y), (x + 9, y + 5), (x + 15, y + 9), (x + 15, y + 13), (x + 1, y + 13)],
                    edge: 1
                );
                icon.Box(Berry, x + 0.6, y, 8.8, 3, edge: 1);
                foreach (var k in new[] { 2, 1, 0 })
                    icon.Ellipse(Gold, x + 5 + k * 4.6, y + 11.6, 2.5, 2.6);
            },
            height: 18,
            width: 26
        );
}
