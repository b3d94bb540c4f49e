namespace Velmora.Painter.Subjects.Characters.Wardrobe;

/// <summary>The knight's clothes: chain mail, steel plates and a tabard over them.</summary>
sealed class Knight : ISubjects
{
    public void AddTo(Album album)
    {
        album.AddPiece("knight_mail", Mail, MailIcon);
        album.AddPiece("knight_greaves", Greaves, GreavesIcon);
        album.AddPiece("knight_boots", Boots, BootsIcon);
    }

    static void Mail(Shirt shirt)
    {
        shirt.Torso(Steel, hem: 41);
        shirt.Sleeves(Steel, glossy: true);
        shirt.Tint(shirt.Checks(1), lighter: 1);
        if (shirt.View == View.Side)
            shirt.Tint(Box(shirt.Neck - 9, 34, shirt.Neck - 2.6, 42), Sky);
        else
        {
            shirt.Part(Polygon([(-4, 33), (4, 33), (4.6, 42.4), (-4.6, 42.4)]), Sky);
            shirt.Chest(36, [".YY.", "YYYY", ".YY."]);
        }
        shirt.Shoulders(Steel, glossy: true);
        shirt.Collar(Steel, 2.4, glossy: true);
    }

    static Icon MailIcon()
    {
        var icon = Cuts.Coat(Steel);
        icon.Tint(Cuts.Checks(1), lighter: 1);
        icon.Polygon(Sky, [(9.5, 3), (16.5, 3), (17, 22), (9, 22)], edge: 1);
        icon.Stamp(11, 8, Gold, ".33.", "3333", "3322", ".32.", ".22.");
        icon.Both(at => icon.Ellipse(Steel, at(5.4), 4, 4.4, 3.2, glossy: true));
        icon.Box(Steel, 8, 0, 10, 4, edge: 1);
        return icon;
    }

    static void Greaves(Pants pants)
    {
        pants.Legs(Steel);
        if (pants.Pose.Seated)
            return;
        foreach (var (x, y) in pants.Limbs.Soles)
            pants.Part(Ellipse(x, y - 3, 2.6, 1.8), Steel, glossy: true, light: 0.2);
    }

    static Icon GreavesIcon()
    {
        var icon = new Icon(21, 20);
        icon.Both(at =>
        {
            icon.Polygon(Steel, [(at(2), 4), (at(10), 4), (at(9), 20), (at(1.4), 20)], edge: 1);
            icon.Column(Steel, Shine, (int)Min(at(3), at(4)), 14, 5);
            icon.Ellipse(Steel, at(5.4), 10.6, 4.4, 2.9, glossy: true);
        });
        icon.Box(Sky, 2, 0, 17, 4, edge: 1);
        return icon;
    }

    static void Boots(Shoes shoes)
    {
        shoes.Pair(Steel, glossy: true);
        shoes.Ankles(Steel, 4.2, 1.2, light: 0.2, glossy: true);
    }

    static Icon BootsIcon() =>
        Cuts.Pair(
            (icon, x, y) =>
            {
                icon.Boot(Steel, x, y + 3);
                icon.Tint(Cuts.Rows(y + 9, y + 12), lighter: -1);
                icon.Polygon(
                    Steel,
                    [(x, y + 2), (x + 3, y + 4), (x + 8, y), (x + 9.6, y + 3), (x + 9, y + 8), (x + 1, y + 8)],
                    edge: 1
                );
            },
            height: 20
        );
}
