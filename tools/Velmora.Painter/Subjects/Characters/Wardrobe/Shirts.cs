namespace Velmora.Painter.Subjects.Characters.Wardrobe;

/// <summary>Everyday shirts, and clothes for field work and cold evenings.</summary>
sealed class Shirts : ISubjects
{
    public void AddTo(Album album)
    {
        album.AddPiece("shirt", TShirt, TShirtIcon);
        album.AddPiece("friendship_shirt", FriendshipShirt, FriendshipShirtIcon);
        album.AddPiece("jumper", Jumper, JumperIcon);
        album.AddPiece("hooded_jumper", HoodedJumper, HoodedJumperIcon);
        album.AddPiece("farm_shirt", FarmShirt, FarmShirtIcon);
    }

    static void TShirt(Shirt shirt)
    {
        shirt.Torso(Berry);
        shirt.Tint(shirt.Rows(36, 37), Gold);
        shirt.Sleeves(Berry, shorter: 2.2);
    }

    static Icon TShirtIcon()
    {
        var icon = Cuts.Tee(Berry);
        icon.Neck(Gold);
        icon.Box(Gold, 6, 12, 12, 3, seam: false);
        return icon;
    }

    static void FriendshipShirt(Shirt shirt)
    {
        shirt.Torso(Cream);
        shirt.Sleeves(Cream, shorter: 2);
        shirt.Chest(35, ["Rb..bb", "bRbbbb", "bbbbbr", ".bbbr.", "..br.."]);
    }

    static Icon FriendshipShirtIcon()
    {
        var icon = Cuts.Tee(Cream);
        icon.Neck(Berry);
        icon.Stamp(7, 6, Berry, ".33..22.", "33322222", "33222222", "32222221", ".222221.", "..2221..", "...21...");
        return icon;
    }

    static void Jumper(Shirt shirt)
    {
        shirt.Torso(Berry);
        shirt.Sleeves(Berry);
        shirt.Tint(shirt.Rows(35, 37, 39), Gold);
    }

    static Icon JumperIcon()
    {
        var icon = Cuts.Coat(Berry);
        icon.Tint(Cuts.Rows(7, 8, 11, 12, 15, 16), Gold);
        icon.Box(Berry, 8, 0, 10, 3, edge: 1);
        return icon;
    }

    static void HoodedJumper(Shirt shirt)
    {
        shirt.Torso(Berry);
        if (shirt.View == View.Front)
        {
            var pocket = Box(-4, 37, 4, 39);
            shirt.Tint(pocket, lighter: -1);
        }
        shirt.Sleeves(Berry);
        switch (shirt.View)
        {
            case View.Side:
                PaintHoodFromSide(shirt);
                break;
            case View.Back:
                PaintHoodFromBack(shirt);
                break;
            case View.Front:
                PaintHoodFromFront(shirt);
                break;
        }
    }

    static void PaintHoodFromSide(Shirt shirt)
    {
        var collar = Ellipse(shirt.Neck + 0.4, 33, 7, 2.6, 2.6);
        var hood = Ellipse(shirt.Neck + 5.4, 33.6, 4.8, 3.6);
        shirt.Part(Union(collar, hood), Berry, contact: 1);
    }

    static void PaintHoodFromBack(Shirt shirt)
    {
        shirt.Part(Union(Ellipse(0, 33, 9.8, 2.8, 2.6), Ellipse(0, 35, 6.6, 4)), Berry, contact: 1);
        shirt.Tint(Above(33), lighter: -1);
    }

    static void PaintHoodFromFront(Shirt shirt)
    {
        shirt.Part(Ellipse(0, 33, 10, 3, 2.6), Berry, contact: 1);
        shirt.Tint(Ellipse(0, 31, 5.6, 2), lighter: -1);
        string[] strings = ["Y..Y", "Y..Y"];
        shirt.Chest(34, strings);
    }

    static Icon HoodedJumperIcon()
    {
        var icon = Cuts.Coat(Berry);
        icon.Polygon(Berry, [(8, 15), (18, 15), (20, 20), (6, 20)], edge: 1);
        icon.Ellipse(Berry, 13, 4.6, 8.2, 4.8);
        icon.Ellipse(Berry, 13, 3.6, 4.8, 2.6, lighter: -1);
        icon.Column(Gold, Light, 10, 8, 4);
        icon.Column(Gold, Light, 15, 8, 4);
        return icon;
    }

    static void FarmShirt(Shirt shirt)
    {
        shirt.Torso(Berry);
        shirt.Sleeves(Berry, Gold, shorter: 1);
        var dark = shirt.Checks();
        shirt.Tint(dark, lighter: -1, only: [Berry]);
        shirt.Tint(~dark, lighter: 1, only: [Berry]);
    }

    static Icon FarmShirtIcon()
    {
        var icon = Cuts.Coat(Berry);
        var dark = Cuts.Checks(3);
        icon.Tint(dark, lighter: -1);
        icon.Tint((x, y) => !dark(x, y), lighter: 1);
        icon.Both(at => icon.Polygon(Gold, [(at(2), 10), (at(8), 10), (at(7.4), 14), (at(1.6), 14)], edge: 1));
        icon.Erase((x, y) => y >= 14 && x is < 6 or >= 20);
        icon.Both(at => icon.Polygon(Gold, [(at(8.5), 0), (at(13), 0), (at(13), 3), (at(10), 5)]));
        foreach (var button in new[] { 7, 12, 17 })
            icon.Column(Gold, Light, 12, button, 2);
        return icon;
    }
}
