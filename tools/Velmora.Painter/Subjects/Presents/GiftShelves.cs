namespace Velmora.Painter.Subjects.Presents;

/// <summary>
/// The shelves of the gift chests: each chest has a bay with a light behind it and seasonal decorations.
/// </summary>
sealed class GiftShelves : ISubjects
{
    const int Width = 88;
    const int Height = 88;

    /// <summary>The row where the back wall ends and the board begins.</summary>
    const int Board = 72;

    static readonly (string Season, Ramp Wall, Ramp Wood, Func<Picture> Garland)[] looks =
    [
        ("plain", Plum, Ramp.Wood, () => new Picture(1, 1)),
        ("halloween", Stage, Plum, Cobweb),
        ("christmas", Pine, Ramp.Wood, () => Garland(Leaf, lamps: true)),
        ("carnaval", Sky, Ramp.Wood, () => Garland(Cream, lamps: false)),
    ];

    /// <summary>What stands between the chests, in each season.</summary>
    static readonly (string Season, string[] Things)[] things =
    [
        ("plain", ["pot/pot", "lantern/lantern"]),
        ("halloween", ["pumpkin/small", "ghost/ghost"]),
        ("christmas", ["gift/small", "lantern/lantern"]),
        ("carnaval", ["drum/drum", "pot/pot"]),
    ];

    public void AddTo(Album album)
    {
        foreach (var (season, names) in things)
        foreach (var (number, name) in names.Index())
            album.Add($"gift_shelf/{season}-thing-{number + 1}", () => album[name]);
        foreach (var (season, wall, wood, garland) in looks)
        {
            album.Add($"gift_shelf/{season}", () => Bay(wall, wood));
            album.Add($"gift_shelf/{season}-garland", garland);
        }
    }

    static Picture Bay(Ramp wall, Ramp wood)
    {
        var dark = wall == Sky ? 0 : 1;
        return new(
            Width,
            Height,
            (x, y) =>
            {
                if (y >= Board)
                    return y switch
                    {
                        Board => Colour(wood, Line),
                        < Board + 3 => Colour(wood, Light),
                        < Board + 8 when x % 44 == 22 && y == Board + 5 => Colour(Gold, Light),
                        < Board + 8 => Colour(wood, Base),
                        Board + 8 => Colour(wood, Line),
                        _ => Colour(wall, Line),
                    };
                // A lamp above lights a round area in three steps.
                var far = Hypot(x - Width / 2.0, (y - 52) * 1.15);
                var steps =
                    far < 24 ? 2
                    : far < 38 ? 1
                    : 0;
                return Colour(wall, Min(Shine, dark + steps));
            }
        );
    }

    static Picture Cobweb()
    {
        var fig = new Figure(Width, 34, origin: (0, 0));
        foreach (var angle in new[] { 4, 26, 46, 66, 86 })
            fig.Fill(Tube((0, 0, 0.5), (42 * Cos(angle * PI / 180), 42 * Sin(angle * PI / 180), 0.5)), Plum, Light);
        foreach (var reach in new[] { 12, 22, 32 })
            fig.Fill(Without(Ellipse(0, 0, reach), Ellipse(0, 0, reach - 1)), Plum, Light);
        return fig.Image();
    }

    /// <summary>A garland as wide as a bay, so that several of them join.</summary>
    static Picture Garland(Ramp ramp, bool lamps)
    {
        var fig = new Figure(Width, 24, origin: (0, 4));
        double Sag(double x) => 9 * Sin(x / Width * PI);
        Ramp[] colours = [Berry, Gold, Sky, Violet, Leaf];
        for (var x = 0; x < Width; x += lamps ? 4 : 2)
            fig.Fill(Ellipse(x, Sag(x), lamps ? 2.6 : 0.8), ramp, lamps ? (x / 4 % 2) + 1 : Shade);
        for (var i = 0; i < 6; i++)
        {
            var x = 9 + i * 14;
            var y = Sag(x);
            if (lamps)
                fig.Part(Ellipse(x, y + 4, 2.2, 2.8), colours[i % 5], glossy: true);
            else
                fig.Part(Polygon([(x - 5, y), (x + 5, y), (x, y + 9)], 0.6), colours[i % 5], flat: Base);
        }
        return fig.Image();
    }
}
