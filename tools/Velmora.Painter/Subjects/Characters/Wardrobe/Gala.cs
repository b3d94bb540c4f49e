namespace Velmora.Painter.Subjects.Characters.Wardrobe;

/// <summary>Evening dress for balls and the opera.</summary>
sealed class Gala : ISubjects
{
    public void AddTo(Album album)
    {
        album.AddPiece("gala_coat", Coat, CoatIcon);
        album.AddPiece("gala_breeches", Breeches, BreechesIcon);
    }

    static void Coat(Shirt shirt)
    {
        shirt.Torso(Berry);
        shirt.Skirt(Berry, Gold, top: 37, hem: 43, wide: 9, seam: Seam.None);
        shirt.Sleeves(Berry, Gold);
        shirt.Collar(Berry, 3.4, wider: 1, edge: Gold);
        shirt.Chest(34, ["YCCCCY", "YcCCcY", ".YCCY.", ".YccY.", "..YY.."]);
    }

    static Icon CoatIcon()
    {
        var icon = Cuts.Coat(Berry, cuffs: Gold, flare: 2.5, height: 24);
        icon.Polygon(Cream, [(11, 2), (15, 2), (15.6, 11), (13, 13), (10.4, 11)], edge: 1);
        icon.Row(Cream, Shade, 11, 7, 4);
        icon.Column(Berry, Line, 13, 13, 11);
        icon.Polygon(Gold, [(4.8, 20.5), (21.2, 20.5), (21.8, 24), (4.2, 24)], edge: 1);
        icon.Both(at => icon.Polygon(Berry, [(at(6.5), 0), (at(10.5), 0), (at(11.5), 5), (at(8), 6)], edge: 1));
        foreach (var button in new[] { 9, 13, 17 })
            icon.Both(at => icon.Dots(Gold, Light, ((int)Min(at(9), at(10)), button)));
        return icon;
    }

    static void Breeches(Pants pants)
    {
        pants.Legs(Berry);
        pants.Ankles(Berry, 4.4, 1.8);
        pants.SideStripe(Gold);
    }

    /// <summary>Breeches, with the stockings that go with them.</summary>
    static Icon BreechesIcon()
    {
        var icon = new Icon(20, 21);
        icon.Both(at =>
            icon.Polygon(Cream, [(at(2.4), 13), (at(8), 13), (at(7.6), 21), (at(3), 21)], edge: 1, seam: false)
        );
        icon.Polygon(Berry, [(2, 3), (18, 3), (20, 13), (11.4, 13), (10, 8), (8.6, 13), (0, 13)], edge: 1);
        icon.Both(at => icon.Polygon(Gold, [(at(2), 3), (at(4), 3), (at(3), 13), (at(1), 13)], seam: false));
        icon.Both(at => icon.Box(Gold, Min(at(0.6), at(9)), 12, 8.4, 3, edge: 1));
        icon.Box(Gold, 2, 0, 16, 4, edge: 1);
        return icon;
    }
}
