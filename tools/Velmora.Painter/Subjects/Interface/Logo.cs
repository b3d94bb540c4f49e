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
    /// The letters of the game's name: each letter's width, how far below the highest letter it stands, and its
    /// strokes.
    /// </summary>
    static IEnumerable<(int Width, int Down, (double X, double Y)[][] Strokes)> Letters()
    {
        const double top = Thick;
        const double bottom = High - Thick;
        yield return (
            38,
            20,
            [
                [(top, top), (19, bottom), (38 - top, top)],
            ]
        );
        yield return (
            31,
            15,
            [
                [(31 - top, top), (top, top), (top, bottom), (31 - top, bottom)],
                [(top, High / 2), (26 - top, High / 2)],
            ]
        );
        yield return (
            31,
            12,
            [
                [(top, top), (top, bottom), (31 - top, bottom)],
            ]
        );
        yield return (
            50,
            10,
            [
                [(top, bottom), (top + 2, top), (25, High * 0.6), (48 - top, top), (50 - top, bottom)],
            ]
        );
        yield return (
            44,
            12,
            [
                [.. Evenly(-90, 270, 25).Select(angle => OnEllipse(22, High / 2, 22 - top, High / 2 - top, angle))],
            ]
        );
        yield return (
            35,
            15,
            [
                [
                    (top, bottom),
                    (top, top),
                    (20, top),
                    (26, top + 3.5),
                    (28, High * 0.32),
                    (26, High * 0.47),
                    (20, High * 0.54),
                    (top, High * 0.54),
                ],
                [(18, High * 0.54), (35 - top, bottom)],
            ]
        );
        yield return (
            40,
            20,
            [
                [(top, bottom), (20, top), (40 - top, bottom)],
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

        var canvas = new Canvas(gold.Width + 14, gold.Height + 16);
        var letters = canvas.Mask(
            (x, y) => x >= 7 && y >= 6 && x < 7 + gold.Width && y < 6 + gold.Height && gold[x - 7, y - 6].A > 0
        );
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
        canvas.Draw(gold, 7, 6);
        return canvas.Image();
    }
}
