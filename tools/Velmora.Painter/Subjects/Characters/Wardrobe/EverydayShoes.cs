namespace Velmora.Painter.Subjects.Characters.Wardrobe;

/// <summary>Everyday shoes for all kinds of ground and weather.</summary>
sealed class EverydayShoes : ISubjects
{
    public void AddTo(Album album)
    {
        album.AddPiece("shoes", PlainShoes, PlainShoesIcon);
        album.AddPiece("trainers", Trainers, TrainersIcon);
        album.AddPiece("ankle_boots", AnkleBoots, AnkleBootsIcon);
        album.AddPiece("rubber_boots", RubberBoots, RubberBootsIcon);
        album.AddPiece("clogs", Clogs, ClogsIcon);
    }

    static void PlainShoes(Shoes shoes) => shoes.Pair(Berry, sole => [(shoes.Toes(sole), Cream, 1)]);

    static Icon PlainShoesIcon() =>
        Cuts.Pair(
            (icon, x, y) =>
            {
                icon.LowShoe(Berry, x, y);
                icon.Stamp(x + 7, y + 4, Cream, ".3...", "..3..", "3..33", ".3..."); // laces
                icon.Sole(Cream, x, y, 1.6);
            }
        );

    static void Trainers(Shoes shoes) =>
        shoes.Pair(Berry, sole => [(Below(sole.Y + 1.6), Cream, 1), (shoes.Toes(sole, 3, -0.4), Gold)]);

    static Icon TrainersIcon() =>
        Cuts.Pair(
            (icon, x, y) =>
            {
                icon.LowShoe(Berry, x, y);
                icon.Stamp(x + 4, y + 6, Gold, "..22", ".22.", ".22.", "22..");
                icon.Sole(Cream, x, y, 2.6);
            }
        );

    static void AnkleBoots(Shoes shoes)
    {
        shoes.Pair(Berry);
        shoes.Ankles(Gold, 3.6, 0.9);
    }

    static Icon AnkleBootsIcon() =>
        Cuts.Pair(
            (icon, x, y) =>
            {
                icon.Boot(Berry, x, y);
                icon.Box(Gold, x + 0.6, y, 8.6, 4, edge: 1);
            },
            height: 17
        );

    static void RubberBoots(Shoes shoes) =>
        shoes.Pair(
            Berry,
            sole =>
                [
                    (Below(sole.Y + 1.4), Berry, -1),
                    (Box(sole.X - 2, sole.Y - 1.6, sole.X, sole.Y - 0.4), White), // a glint
                ],
            higher: 1,
            glossy: true
        );

    static Icon RubberBootsIcon() =>
        Cuts.Pair(
            (icon, x, y) =>
            {
                icon.Boot(Berry, x, y + 3);
                icon.Box(Berry, x + 1.4, y, 7, 8, edge: 1, seam: false);
                icon.Sole(Gold, x, y + 3, 2.6);
                icon.Glints((x + 3, y + 3), (x + 3, y + 4), (x + 3, y + 5), (x + 4, y + 3));
            },
            height: 20
        );

    /// <summary>Clogs carved from pale wood, with a flower on each.</summary>
    static void Clogs(Shoes shoes) =>
        shoes.Pair(Ramp.Path, sole => [(shoes.Toes(sole, 1, -0.4, 1), Berry)], wider: 0.8);

    static Icon ClogsIcon() =>
        Cuts.Pair(
            (icon, x, y) =>
            {
                icon.Polygon(
                    Ramp.Path,
                    [
                        (x + 0.4, y + 4),
                        (x + 7.6, y + 5),
                        (x + 10, y + 3.4),
                        (x + 14, y + 4.4),
                        (x + 16.6, y + 2.6),
                        (x + 16.4, y + 9),
                        (x + 13, y + 13),
                        (x + 1, y + 13),
                    ],
                    edge: 1
                );
                icon.Ellipse(Wood, x + 4.6, y + 5, 3.8, 1.7, seam: false, lighter: -1);
                icon.Stamp(x + 10, y + 6, Berry, ".3.", "323", ".3.");
            },
            width: 26
        );
}
