namespace Velmora.Painter.Subjects.Characters.Wardrobe;

/// <summary>The carnival costume: gold and feathers.</summary>
sealed class Carnival : ISubjects
{
    static readonly Ramp[] feathers = [Berry, Gold, Leaf, Sky, Violet, Petal];

    public void AddTo(Album album)
    {
        album.AddPiece("carnival_collar", Collar, CollarIcon);
        album.AddPiece("carnival_trousers", Trousers, TrousersIcon);
        album.AddPiece("carnival_sandals", Sandals, SandalsIcon);
    }

    static void Collar(Shirt shirt)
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

    static Icon CollarIcon()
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

    static void Trousers(Pants pants)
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

    static Icon TrousersIcon()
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

    static void Sandals(Shoes shoes)
    {
        shoes.Pair(Gold);
        foreach (var (x, y) in shoes.Limbs.Soles)
        foreach (var side in Sides)
            shoes.Erase(shoes.Mask(Box(x + side * 0.6, y - 0.6, x + side * 4.6, y + 1.4)));
    }

    static Icon SandalsIcon() =>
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
