namespace Velmora.Painter.Subjects.Interface;

/// <summary>The game's name in round golden letters, with a dark rim and a lip.</summary>
sealed class Logo : ISubjects
{
    /// <summary>Half the thickness of the letters' strokes.</summary>
    const double Thick = 6.6;

    /// <summary>Height of the letters.</summary>
    const double High = 46;

    public void AddTo(Album album) => album.Add("logo/logo", Draw);

    /// <summary>
    /// The letters of the game's name: each letter's width, how far below the picture's upper edge it stands, and its
    /// strokes, whose middles keep away from the letter's edges.
    /// </summary>
    static IEnumerable<(int Width, int Down, (double X, double Y)[][] Strokes)> Letters()
    {
        const double edge = Thick;
        const double bottom = High - Thick;
        // V
        yield return (
            38,
            20,
            [
                [(edge, edge), (19, bottom), (38 - edge, edge)],
            ]
        );
        // E
        yield return (
            31,
            15,
            [
                [(31 - edge, edge), (edge, edge), (edge, bottom), (31 - edge, bottom)],
                [(edge, High / 2), (26 - edge, High / 2)],
            ]
        );
        // L
        yield return (
            31,
            12,
            [
                [(edge, edge), (edge, bottom), (31 - edge, bottom)],
            ]
        );
        // M
        yield return (
            50,
            10,
            [
                [(edge, bottom), (edge + 2, edge), (25, High * 0.6), (48 - edge, edge), (50 - edge, bottom)],
            ]
        );
        // O
        yield return (
            44,
            12,
            [
                [.. Evenly(-90, 270, 25).Select(angle => OnEllipse(22, High / 2, 22 - edge, High / 2 - edge, angle))],
            ]
        );
        // R
        yield return (
            35,
            15,
            [
                [
                    (edge, bottom),
                    (edge, edge),
                    (20, edge),
                    (26, edge + 3.5),
                    (28, High * 0.32),
                    (26, High * 0.47),
                    (20, High * 0.54),
                    (edge, High * 0.54),
                ],
                [(18, High * 0.54), (35 - edge, bottom)],
            ]
        );
        // A
        yield return (
            40,
            20,
            [
                [(edge, bottom), (20, edge), (40 - edge, bottom)],
                [(13, High * 0.68), (27, High * 0.68)],
            ]
        );
    }

    static Picture Draw()
    {
        var name = new Icon(344, 80);
        var left = 6;
        foreach (var (width, down, strokes) in Letters())
        {
            var x = left;
            name.Strokes(
                Gold,
                [.. strokes.Select(stroke => stroke.Select(point => (x + point.X, down + point.Y)).ToArray())],
                Thick
            );
            left += width + 3;
        }
        name.Clean();
        var gold = name.Image();
        var (first, _, last, _) = gold.Bounds();
        gold = gold.Crop(first, 0, last, gold.Height);

        // room for the rims
        var framed = gold.Crop(-7, -6, gold.Width + 7, gold.Height + 10);
        var canvas = new Canvas(framed.Width, framed.Height);
        var letters = canvas.Mask((x, y) => framed[x, y].A > 0);
        // The letters' rims from the outside inwards; the outer rims also reach further down.
        foreach (
            var (reach, down, paint) in new[]
            {
                (26, 6, Colour(Ink, Line)),
                (18, 4, Colour(Plum, Shade)),
                (18, 0, Colour(Plum, Base)),
                (10, 0, Colour(Plum, Line)),
            }
        )
        {
            var rim = new Area(canvas.Width, canvas.Height);
            for (var dy = -5; dy <= 5; dy++)
            for (var dx = -5; dx <= 5; dx++)
                if (dx * dx + dy * dy <= reach)
                    for (var lip = 0; lip <= down; lip++)
                        rim |= letters.Shifted(dx, dy + lip);
            canvas.Fill(rim, paint);
        }
        canvas.Draw(framed, 0, 0);
        return canvas.Image();
    }
}
