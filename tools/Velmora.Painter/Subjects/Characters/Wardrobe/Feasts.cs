namespace Velmora.Painter.Subjects.Characters.Wardrobe;

/// <summary>
/// Costumes for wizards, the winter feast and carnival. Two of them go with a hat: see <see cref="Hats"/>.
/// </summary>
sealed class Feasts : ISubjects
{
    static readonly Ramp[] feathers = [Berry, Gold, Leaf, Sky, Violet, Petal];

    public void AddTo(Album album)
    {
        album.AddPiece("wizard_robe", WizardRobe, WizardRobeIcon);
        album.AddPiece("wizard_trousers", WizardTrousers, WizardTrousersIcon);
        album.AddPiece("wizard_shoes", WizardShoes, WizardShoesIcon);
        album.AddPiece("feast_coat", FeastCoat, FeastCoatIcon);
        album.AddPiece("feast_trousers", FeastTrousers, FeastTrousersIcon);
        album.AddPiece("feast_boots", FeastBoots, FeastBootsIcon);
        album.AddPiece("carnival_collar", CarnivalCollar, CarnivalCollarIcon);
        album.AddPiece("carnival_trousers", CarnivalTrousers, CarnivalTrousersIcon);
        album.AddPiece("carnival_sandals", CarnivalSandals, CarnivalSandalsIcon);
    }

    // ---- wizard

    static void WizardRobe(Shirt shirt)
    {
        shirt.Torso(Violet);
        shirt.Skirt(Violet, Gold, top: 37, hem: 42.8, wide: 8.6, seam: Seam.None);
        shirt.Sleeves(Violet, Gold);
        shirt.Chest(34, ["..y.......", ".yYy....y.", "..y....yYy", "........y."]);
    }

    static Icon WizardRobeIcon()
    {
        var icon = Cuts.Coat(Violet, cuffs: Gold, flare: 2.5, height: 24);
        icon.Polygon(Gold, [(4.8, 21), (21.2, 21), (21.8, 24), (4.2, 24)], edge: 1);
        icon.Neck(Gold, 4, 4);
        foreach (var (x, y) in new[] { (8, 7), (13, 12), (8, 15) })
            icon.Stamp(x, y, Gold, ".3.", "333", ".3.");
        return icon;
    }

    static void WizardTrousers(Pants pants)
    {
        pants.Legs(Violet);
        pants.Hem(Gold);
    }

    static Icon WizardTrousersIcon()
    {
        var icon = Cuts.Trousers(Violet, belt: Gold);
        icon.Hems(Gold);
        return icon;
    }

    /// <summary>Wizard shoes with a bell on each curled toe.</summary>
    static void WizardShoes(Shoes shoes)
    {
        shoes.Pair(Violet);
        if (shoes.View == View.Back || shoes.Pose.Seated)
            return;
        foreach (var (i, (x, y)) in shoes.Limbs.Soles.Index())
        {
            var ahead = i == 0 || shoes.View == View.Side ? -1 : 1;
            shoes.Part(Tube((x + ahead * 2.6, y + 0.8, 1.5), (x + ahead * 5, y - 0.4, 1.1)), Violet);
            shoes.Part(Ellipse(x + ahead * 5, y - 1.8, 1.4), Gold);
        }
    }

    static Icon WizardShoesIcon()
    {
        var icon = new Icon(26, 17);
        icon.Both(at =>
        {
            icon.Tube(Violet, [(at(6), 13.4), (at(2.4), 13), (at(1.6), 9.4)], 2.2, 1.2);
            icon.Polygon(
                Violet,
                [(at(12), 1), (at(7.6), 1), (at(7.4), 7), (at(3.6), 11.4), (at(3.6), 16.4), (at(12), 16.4)],
                edge: 1
            );
            icon.Ellipse(Gold, at(2.4), 6.8, 2.2, 2.2);
        });
        return icon;
    }

    // ---- winter's feast

    static void FeastCoat(Shirt shirt)
    {
        shirt.Torso(Berry, 41.6, Cream);
        shirt.Sleeves(Berry, Cream);
        shirt.Collar(Cream);
        shirt.Chest(37, ["Yy"]);
    }

    static Icon FeastCoatIcon()
    {
        var icon = Cuts.Coat(Berry, cuffs: Cream);
        icon.Box(Cream, 6, 18, 14, 4, edge: 1);
        icon.Ellipse(Cream, 13, 3, 7.4, 3.4);
        icon.Box(Gold, 12, 9, 2, 2);
        icon.Box(Gold, 12, 14, 2, 2);
        return icon;
    }

    static void FeastTrousers(Pants pants)
    {
        pants.Legs(Berry);
        pants.Ankles(Cream, light: 0.2);
    }

    static Icon FeastTrousersIcon()
    {
        var icon = Cuts.Trousers(Berry, belt: Ink, width: 21, narrower: 1);
        icon.Box(Gold, 8.5, 0, 4, 4, edge: 1);
        icon.Both(at => icon.Ellipse(Cream, at(4.9), 17.2, 4.8, 2.7));
        return icon;
    }

    static void FeastBoots(Shoes shoes)
    {
        shoes.Pair(Berry);
        shoes.Ankles(Cream, 3.8, 1.2, light: 0.2);
    }

    static Icon FeastBootsIcon() =>
        Cuts.Pair(
            (icon, x, y) =>
            {
                icon.Boot(Berry, x, y + 1);
                icon.Ellipse(Cream, x + 5, y + 2.6, 5, 2.6);
            },
            height: 18
        );

    // ---- carnival

    static void CarnivalCollar(Shirt shirt)
    {
        var x = shirt.Neck;
        var (count, wide) = shirt.View == View.Side ? (5, 7.4) : (7, 10.6);
        foreach (var i in OutsideFirst(count))
        {
            var (cos, sin) = (Cos(PI * (i + 0.5) / count), Sin(PI * (i + 0.5) / count));
            shirt.Part(
                Tube((x + wide * cos * 0.6, 32.6, 1.4), (x + wide * cos, 32.6 + 6 * Pow(sin, 0.6), 2.2)),
                feathers[i % feathers.Length],
                seam: Seam.Shade
            );
        }
        shirt.Collar(Gold, 1.9, wider: -0.6);
    }

    static Icon CarnivalCollarIcon()
    {
        var icon = new Icon(26, 22);
        foreach (var i in OutsideFirst(9))
        {
            var (cos, sin) = (Cos(PI * (i + 0.5) / 9), Sin(PI * (i + 0.5) / 9));
            icon.Tube(
                feathers[i % feathers.Length],
                [(13 + 5 * cos, 5), (13 + 10.6 * cos, 5 + 14 * Pow(sin, 0.8))],
                1.6,
                2.6
            );
        }
        icon.Ellipse(Gold, 13, 4.6, 9.4, 4.4);
        icon.Ellipse(Gold, 13, 3.6, 5.4, 2, lighter: -1);
        return icon;
    }

    /// <summary>
    /// The order in which pieces side by side are drawn: from the outside in, so that the middle one lies on top.
    /// </summary>
    static IEnumerable<int> OutsideFirst(int count) =>
        Enumerable.Range(0, count).OrderByDescending(i => Abs(i - count / 2));

    static void CarnivalTrousers(Pants pants)
    {
        pants.Legs(Gold);
        if (pants.Pose.Seated)
            return;
        foreach (var i in pants.Limbs.Order)
        {
            var (x, y) = pants.Limbs.Soles[i];
            for (var k = 0; k < 3; k++)
                pants.Part(
                    Tube((x - 2 + k * 2, y - 3, 1), (x - 3.6 + k * 3.6, y - 1.4, 1.6)),
                    feathers[i * 3 + k],
                    seam: Seam.Shade
                );
        }
    }

    static Icon CarnivalTrousersIcon()
    {
        var icon = new Icon(23, 21);
        icon.Polygon(Gold, [(3, 3), (20, 3), (21, 16), (13, 16), (11.5, 9), (10, 16), (2, 16)], edge: 1, seam: false);
        icon.Box(Berry, 3, 0, 17, 4, edge: 1);
        foreach (var (k, ramp) in feathers.Index())
        {
            var x = 2.6 + k * 3.1 + (k > 2 ? 2.4 : 0);
            icon.Tube(ramp, [(x, 15), (x + (k % 3 - 1) * 0.8, 18.6)], 1.6, 2);
        }
        return icon;
    }

    static void CarnivalSandals(Shoes shoes)
    {
        shoes.Pair(Gold);
        foreach (var (x, y) in shoes.Limbs.Soles)
        foreach (var side in Sides)
            shoes.Erase(shoes.Mask(Box(x + side * 0.6, y - 0.6, x + side * 4.6, y + 1.4)));
    }

    static Icon CarnivalSandalsIcon() =>
        Cuts.Pair(
            (icon, x, y) =>
            {
                icon.Box(Wood, x + 0.6, y + 10, 15.4, 3, edge: 1);
                icon.Polygon(Gold, [(x + 8, y + 10), (x + 9.4, y + 6), (x + 13, y + 6), (x + 14.4, y + 10)], edge: 1);
                icon.Polygon(
                    Gold,
                    [
                        (x + 1, y + 10),
                        (x + 1, y + 2),
                        (x + 8, y + 2),
                        (x + 8, y + 4.4),
                        (x + 3, y + 4.4),
                        (x + 3, y + 10),
                    ],
                    edge: 1
                );
                icon.Ellipse(Berry, x + 11.2, y + 6, 1.9, 1.9);
            }
        );
}
