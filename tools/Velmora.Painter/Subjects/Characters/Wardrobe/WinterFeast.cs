namespace Velmora.Painter.Subjects.Characters.Wardrobe;

/// <summary>
/// Red clothes with white fur for the winter feast. A cap goes with them: <see cref="Hats.FeastCap"/>.
/// </summary>
sealed class WinterFeast : ISubjects
{
    public void AddTo(Album album)
    {
        album.AddPiece("feast_coat", Coat, CoatIcon);
        album.AddPiece("feast_trousers", Trousers, TrousersIcon);
        album.AddPiece("feast_boots", Boots, BootsIcon);
    }

    static void Coat(Shirt shirt)
    {
        shirt.Torso(Berry, 41.6, Cream);
        shirt.Sleeves(Berry, Cream);
        shirt.Collar(Cream);
        shirt.Chest(37, ["Yy"]);
    }

    static Icon CoatIcon()
    {
        var icon = Cuts.Coat(Berry, cuffs: Cream);
        icon.Box(Cream, 6, 18, 14, 4, edge: 1);
        icon.Ellipse(Cream, 13, 3, 7.4, 3.4);
        icon.Box(Gold, 12, 9, 2, 2);
        icon.Box(Gold, 12, 14, 2, 2);
        return icon;
    }

    static void Trousers(Pants pants)
    {
        pants.Legs(Berry);
        pants.Ankles(Cream, light: 0.2);
    }

    static Icon TrousersIcon()
    {
        var icon = Cuts.Trousers(Berry, belt: Ink, width: 21, narrower: 1);
        icon.Box(Gold, 8.5, 0, 4, 4, edge: 1);
        icon.Both(at => icon.Ellipse(Cream, at(4.9), 17.2, 4.8, 2.7));
        return icon;
    }

    static void Boots(Shoes shoes)
    {
        shoes.Pair(Berry);
        shoes.Ankles(Cream, 3.8, 1.2, light: 0.2);
    }

    static Icon BootsIcon() =>
        Cuts.Pair(
            (icon, x, y) =>
            {
                icon.Boot(Berry, x, y + 1);
                icon.Ellipse(Cream, x + 5, y + 2.6, 5, 2.6);
            },
            height: 18
        );
}
