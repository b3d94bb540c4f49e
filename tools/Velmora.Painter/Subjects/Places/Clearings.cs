namespace Velmora.Painter.Subjects.Places;

/// <summary>
/// Clearings in the woods, seen from afar, each with one thing to discover. Tree crowns stand around the oval in the
/// middle and hide the picture's rim.
/// </summary>
sealed class Clearings : ISubjects
{
    const int Width = 184;
    const int Height = 124;

    static readonly (string Name, Action<Figure> PaintThings)[] all =
    [
        ("bare", _ => { }), // an empty clearing, for other things that need room
        ("flowers", ClearingThings.PaintFlowers),
        ("pond", ClearingThings.PaintPond),
        ("menhirs", ClearingThings.PaintMenhirs),
        ("logs", ClearingThings.PaintLogs),
        ("toadstools", ClearingThings.PaintToadstools),
        ("camp", ClearingThings.PaintCamp),
        ("beehives", ClearingThings.PaintBeehives),
        ("way", ClearingThings.PaintWay),
    ];

    public void AddTo(Album album)
    {
        foreach (var (seed, (name, paintThings)) in all.Index())
            album.Add($"clearing/{name}", () => Draw(paintThings, seed));
    }

    static Picture Draw(Action<Figure> paintThings, int seed)
    {
        var fig = new Figure(Width, Height, origin: (Width / 2, Height / 2));
        var dice = new Dice(seed + 20);
        var grass = fig.Mask(
            Union(
                Ellipse(0, 0, 78, 50),
                Ellipse(dice.Between(-22, -8), dice.Between(-12, 12), 70, 38),
                Ellipse(dice.Between(8, 22), dice.Between(-12, 12), 70, 38)
            )
        );
        fig.Paint(grass, Meadow, Base);
        // the shade of the tree crowns, with the sun in the middle
        fig.Paint(grass & ~fig.Mask(Ellipse(4, 6, 62, 38)).Blades(seed), Meadow, Shade);
        fig.Paint(fig.Mask(Ellipse(dice.Between(-10, 10), 6, 38, 17)).Blades(seed + 1), Meadow, Light);
        // tufts of grass
        for (var i = 0; i < 9; i++)
        {
            var (x, y) = OnEllipse(0, 0, dice.Between(20, 58), dice.Between(14, 34), dice.Between(0, 360));
            fig.Stamp(
                x,
                y,
                dice.Pick<string[]>([
                    ["g.g", "gg."],
                    [".g.g", ".gg."],
                ]),
                new() { ['g'] = (Meadow, Shade) }
            );
        }
        paintThings(fig);
        return Woods.Dim(fig.Image().At(Width / 2, Height / 2));
    }
}
