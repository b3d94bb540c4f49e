namespace Velmora.Painter.Subjects.Characters.Wardrobe;

/// <summary>
/// The wizard's costume, with golden stars and curled toes. A hat goes with it: <see cref="Hats.Wizard"/>.
/// </summary>
sealed class Wizard : ISubjects
{
    public void AddTo(Album album)
    {
        album.AddPiece("wizard_robe", Robe, RobeIcon);
        album.AddPiece("wizard_trousers", Trousers, TrousersIcon);
        album.AddPiece("wizard_shoes", CurledShoes, CurledShoesIcon);
    }

    static void Robe(Shirt shirt)
    {
        shirt.Torso(Violet);
        shirt.Skirt(Violet, Gold, top: 37, hem: 42.8, wide: 8.6, seam: Seam.None);
        shirt.Sleeves(Violet, Gold);
        shirt.Chest(34, ["..y.......", ".yYy....y.", "..y....yYy", "........y."]);
    }

    static Icon RobeIcon()
    {
        var icon = Cuts.Coat(Violet, cuffs: Gold, flare: 2.5, height: 24);
        icon.Polygon(Gold, [(4.8, 21), (21.2, 21), (21.8, 24), (4.2, 24)], edge: 1);
        icon.Neck(Gold, 4, 4);
        foreach (var (x, y) in new[] { (8, 7), (13, 12), (8, 15) })
            icon.Stamp(x, y, Gold, ".3.", "333", ".3.");
        return icon;
    }

    static void Trousers(Pants pants)
    {
        pants.Legs(Violet);
        pants.Hem(Gold);
    }

    static Icon TrousersIcon()
    {
        var icon = Cuts.Trousers(Violet, belt: Gold);
        icon.Hems(Gold);
        return icon;
    }

    /// <summary>Shoes with a bell on each curled toe.</summary>
    static void CurledShoes(Shoes shoes)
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

    static Icon CurledShoesIcon()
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
}
