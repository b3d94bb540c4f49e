namespace Velmora.Painter.Subjects.Characters.Wardrobe;

/// <summary>Uniforms of sailors, cooks, toy soldiers and conductors.</summary>
sealed class Uniforms : ISubjects
{
    public void AddTo(Album album)
    {
        album.AddPiece("sailor_blouse", SailorBlouse, SailorBlouseIcon);
        album.AddPiece("cook_jacket", CookJacket, CookJacketIcon);
        album.AddPiece("soldier_jacket", SoldierJacket, SoldierJacketIcon);
        album.AddPiece("conductor_coat", ConductorCoat, ConductorCoatIcon);
        album.AddPiece("buckled_shoes", BuckledShoes, BuckledShoesIcon);
    }

    /// <summary>A sailor's blouse, with a collar as broad as the back.</summary>
    static void SailorBlouse(Shirt shirt)
    {
        shirt.Torso(Cream);
        shirt.Sleeves(Cream, Sky);
        if (shirt.View == View.Back)
        {
            shirt.Part(Box(-6, 31, 6, 38), Sky, contact: 1);
            shirt.Fill(Box(-5, 36, 5, 37), Cream, Light);
            return;
        }
        var x = shirt.Neck;
        if (shirt.View == View.Side)
            shirt.Part(Polygon([(x - 6, 31), (x + 6, 31), (x + 6, 37), (x + 2, 37), (x - 4, 34.6)]), Sky, contact: 1);
        shirt.Collar(Sky, 2.4);
        if (shirt.View == View.Side)
            return;
        foreach (var side in Sides)
            shirt.Part(Polygon([(0, 33), (side * 9, 32), (side * 8, 36), (side * 1.5, 37.4)]), Sky);
        shirt.Chest(35, [".bb.", "bRbb", "b..b"]);
    }

    static Icon SailorBlouseIcon()
    {
        var icon = Cuts.Coat(Cream, cuffs: Sky);
        icon.Both(at => icon.Polygon(Sky, [(at(6), 0), (at(13), 0), (at(13), 10), (at(4.6), 6)], 1, seam: false));
        icon.Tint((x, y) => Abs(x - 13) + y * 0.62 < 5.4, Cream);
        icon.Both(at => icon.Polygon(Berry, [(at(13), 10), (at(10), 8), (at(10), 13)], edge: 1));
        icon.Column(Cream, Shade, 12, 15, 6);
        return icon;
    }

    static void CookJacket(Shirt shirt)
    {
        shirt.Torso(Cream);
        shirt.Sleeves(Cream);
        shirt.Collar(Cream, 2.3);
        shirt.Chest(35, ["k....k", "......", "k....k", "......", "k....k"]);
    }

    static Icon CookJacketIcon()
    {
        var icon = Cuts.Coat(Cream);
        icon.Both(at => icon.Polygon(Cream, [(at(8), 0), (at(13), 0), (at(13), 4), (at(9), 4)], edge: 1));
        icon.Column(Cream, Shade, 17, 5, 17);
        foreach (var y in new[] { 7, 12, 17 })
            icon.Both(at => icon.Box(Ink, Min(at(9), at(11)), y, 2, 2, seam: false));
        return icon;
    }

    /// <summary>A soldier's jacket with epaulettes.</summary>
    static void SoldierJacket(Shirt shirt)
    {
        shirt.Torso(Berry);
        shirt.Chest(35, ["yYYYYy", "......", "yYYYYy", "......", "yYYYYy"]);
        shirt.Sleeves(Berry, Gold);
        shirt.Collar(Berry, 2.2, wider: -1);
        shirt.Shoulders(Gold, 2.6, 1.9, apart: 9);
    }

    static Icon SoldierJacketIcon()
    {
        var icon = Cuts.Coat(Berry, cuffs: Gold);
        foreach (var cord in new[] { 6, 10, 14 })
        {
            icon.Row(Gold, Light, 9, cord, 8);
            icon.Row(Gold, Shade, 9, cord + 1, 8);
        }
        icon.Both(at => icon.Ellipse(Gold, at(4.6), 3.6, 4.4, 2.8));
        icon.Box(Ink, 9, 0, 8, 3, edge: 1);
        icon.Box(Gold, 7, 18, 12, 2, seam: false);
        return icon;
    }

    /// <summary>A conductor's tailcoat with a red bow tie.</summary>
    static void ConductorCoat(Shirt shirt)
    {
        // The ends of the coat's tails stay where they are while the hero breathes.
        var x = shirt.Neck;
        var calf = 42.4 - shirt.Dy;
        var ankle = 45.4 - shirt.Dy;
        if (shirt.View != View.Side)
            foreach (var side in Sides)
            {
                var tail = side * (shirt.View == View.Front ? 7.4 : 3);
                shirt.Part(Tube((tail, 38, 2.2), (tail + side * 1.6, calf, 2), (tail + side * 2.2, ankle, 1)), Ink);
            }
        else if (!shirt.Pose.Seated)
            shirt.Part(Tube((x + 4, 38, 2.6), (x + 7, calf, 2.2), (x + 8.4, ankle, 1.2)), Ink);
        shirt.Torso(Ink);
        if (shirt.View == View.Front)
            shirt.Tint(Box(-3, 34, 3, 40), Cream);
        else if (shirt.View == View.Side && !shirt.Pose.Seated)
            shirt.Tint(Box(x - 9, 34, x - 3.4, 40), Cream);
        shirt.Sleeves(Ink, Cream);
        shirt.Collar(Ink, 2.5);
        if (shirt.View == View.Front)
            shirt.Tint(Box(-3, 30, 3, 36), Cream);
        shirt.Chest(33, ["bb..bb", "bbRRbb", "bb..bb"]);
    }

    static Icon ConductorCoatIcon()
    {
        var icon = Cuts.Coat(Ink, cuffs: Cream, height: 26);
        icon.Erase((x, y) => y >= 17 && x is >= 9 and < 17);
        icon.Polygon(Cream, [(9.5, 0), (16.5, 0), (16.5, 17), (9.5, 17)], edge: 1);
        icon.Both(at => icon.Polygon(Ink, [(at(7.5), 0), (at(10), 0), (at(11.5), 9), (at(9.5), 17), (at(7), 17)]));
        icon.Both(at => icon.Polygon(Berry, [(at(13), 4), (at(9.6), 2), (at(9.6), 6.4)]));
        icon.Dots(Ink, Shade, (12, 10), (13, 10), (12, 14), (13, 14));
        return icon;
    }

    static void BuckledShoes(Shoes shoes) => shoes.Pair(Ink, sole => [(shoes.Toes(sole, 1, -0.4, 1), Gold)]);

    static Icon BuckledShoesIcon() =>
        Cuts.Pair(
            (icon, x, y) =>
            {
                icon.LowShoe(Ink, x, y);
                icon.Box(Gold, x + 7, y + 5, 4, 4, edge: 1);
                icon.Dots(Ink, Shade, (x + 8, y + 6), (x + 9, y + 6), (x + 8, y + 7), (x + 9, y + 7));
            }
        );
}
