namespace Velmora.Painter.Subjects.Interface;

/// <summary>The HUD's pictures: the hero's ring, floating buttons, a boss's health, and pointers.</summary>
sealed class Hud : ISubjects
{
    const int Radius = 21;

    public void AddTo(Album album)
    {
        album.Add("hud/ring", Ring);
        album.Add("hud/ring_full", () => Filled(Gold, Base, 3, 1));
        album.Add("hud/ring_soon", () => Filled(Gold, Light, 4, 3));
        album.Add("hud/ring_flash", () => Filled(White, Line, 0, 0));
        album.Add("hud/ring_spark", () => Places.Air.Bits("..Y..", ".YWY.", "YWWWY", ".YWY.", "..Y.."));
        foreach (var (ending, isDown) in new[] { ("", false), ("-down", true) })
        foreach (var ramp in new[] { Plum, Berry, Gold })
            album.Add(
                $"hud/orb-{ramp.ToString().ToLowerInvariant()}{ending}",
                () => Controls.Orb(ramp, null, isDown, radius: 20)
            );
        album.Add("hud/boss_piece", () => BossPiece(true));
        album.Add("hud/boss_piece-lost", () => BossPiece(false));
        album.Add("hud/glow", Glow);
        album.Add("hand/hand", Hand);
        album.Add("hud/marker", Marker);
        album.Add("hud/stage", () => Stage(Leaf));
        album.Add("hud/stage-here", () => Stage(Gold));
        album.Add("hud/stage-ahead", () => Stage(Ink));
        album.Add("logo/logo", Logo);
    }

    // ---- the hero's ring

    static double Away(int x, int y) => Hypot(x - Radius - 0.5, y - Radius - 0.5);

    /// <summary>
    /// The dark, empty ring with room for the hero's head. The game fills it clockwise with experience.
    /// </summary>
    static Picture Ring()
    {
        var canvas = new Canvas(2 * Radius + 2, 2 * Radius + 3);
        var disc = canvas.Mask((x, y) => Away(x, y) <= Radius);
        canvas.Fill(disc.Shifted(0, 1) & ~disc, Canvas.Shadow);
        canvas.Fill(disc, Colour(Ink, Line));
        canvas.Fill(canvas.Mask((x, y) => IsRing(x, y)), Colour(Ink, Base));
        return canvas.Image();
    }

    static bool IsRing(int x, int y) => Away(x, y) is > Radius - 5.8 and <= Radius - 1.2;

    /// <summary>The filled ring without its background, as large as the empty one.</summary>
    static Picture Filled(Ramp ramp, int step, int lit, int low) =>
        new(
            2 * Radius + 2,
            2 * Radius + 3,
            (x, y) =>
                !IsRing(x, y) ? Rgba.Clear
                : Away(x, y) > Radius - 2.6 ? Colour(ramp, lit)
                : Away(x, y) < Radius - 3.8 && y > Radius ? Colour(ramp, low)
                : Colour(ramp, step)
        );

    // ---- bosses

    /// <summary>A piece of a boss's health bar; each piece stands for one hit.</summary>
    static Picture BossPiece(bool isLeft)
    {
        var (ramp, upper, lower) = isLeft ? (Berry, 3, 1) : (Ink, 1, 2);
        var canvas = new Canvas(25, 10);
        canvas.Frame(0, 0, 25, 10, Colour(ramp, Line), Colour(ramp, Base), [1]);
        canvas.Row(1, 1, 23, Colour(ramp, upper));
        canvas.Row(1, 8, 23, Colour(ramp, lower));
        if (isLeft)
            canvas.Row(2, 1, 4, Colour(ramp, Shine));
        return canvas.Image();
    }

    // ---- light behind what is won

    static Picture Glow() =>
        new(
            56,
            56,
            (x, y) =>
                Hypot(x - 27.5, y - 27.5) switch
                {
                    < 22 => Colour(Gold, Shine, 120),
                    < 28 => Colour(Gold, Shine, 64),
                    _ => Rgba.Clear,
                }
        );

    // ---- what points

    /// <summary>A pointing glove, placed by the tip of its finger.</summary>
    static Picture Hand()
    {
        var fig = new Figure(32, 36, origin: (12, 4));
        fig.Part(Tube((9, 15, 3), (13, 12, 2.6)), Cream, light: 0.1);
        fig.Part(Tube((0, 2.6, 2.8), (0.6, 14, 3)), Cream, light: 0.15);
        foreach (var (x, y) in new[] { (5, 12), (9.4, 13), (13, 15) })
            fig.Part(Ellipse(x, y, 2.9, 4), Cream, light: 0.1);
        fig.Part(Ellipse(6, 18, 8.6, 6.6, 2.4), Cream, seam: Seam.None, light: 0.1);
        fig.Part(Tube((-4, 13, 2.4), (-1, 18, 3)), Cream, light: 0.1);
        fig.Part(Box(-1, 24, 13, 29, 1.4), Berry, contact: 1);
        fig.Mark(Box(-1, 24, 13, 25.4), Berry, Light);
        return fig.Image().At(12, 4);
    }

    /// <summary>The marker over the chosen hero.</summary>
    static Picture Marker()
    {
        var canvas = new Canvas(20, 14);
        var chevron = canvas.Mask((x, y) => y - 2 - (9 - Abs(x - 9.5)) * 0.8 is >= -1 and < 3.6 && x is > 0 and < 19);
        canvas.Fill(chevron | chevron.Beside(), Colour(Gold, Line));
        canvas.Fill(chevron, Colour(Gold, Base));
        canvas.Fill(chevron & ~chevron.Shifted(0, 1), Colour(Gold, Shine));
        return canvas.Image();
    }

    /// <summary>A stage on the way back to life, on which the game writes its number.</summary>
    static Picture Stage(Ramp ramp)
    {
        var fig = new Figure(24, 24, origin: (12, 12));
        fig.Part(Ellipse(0, 1.4, 10, 9.6), ramp, flat: Shade);
        fig.Part(Ellipse(0, -0.6, 10, 9.6), ramp, flat: Base, seam: Seam.None);
        fig.Mark(Without(Ellipse(0, -0.6, 9.4, 9), Ellipse(0.8, 0.6, 9, 8.6)), ramp, Light);
        return fig.Image();
    }

    // ---- the game's name

    const double Thick = 6.6;
    const double High = 46;

    /// <summary>
    /// The letters of the game's name: each letter's width, how far below the highest letter it stands, and its
    /// strokes.
    /// </summary>
    static IEnumerable<(int Width, int Down, (double X, double Y)[][] Strokes)> Letters()
    {
        const double Top = Thick;
        const double Bottom = High - Thick;
        yield return (
            38,
            20,
            [
                [(Top, Top), (19, Bottom), (38 - Top, Top)],
            ]
        );
        yield return (
            31,
            15,
            [
                [(31 - Top, Top), (Top, Top), (Top, Bottom), (31 - Top, Bottom)],
                [(Top, High / 2), (26 - Top, High / 2)],
            ]
        );
        yield return (
            31,
            12,
            [
                [(Top, Top), (Top, Bottom), (31 - Top, Bottom)],
            ]
        );
        yield return (
            50,
            10,
            [
                [(Top, Bottom), (Top + 2, Top), (25, High * 0.6), (48 - Top, Top), (50 - Top, Bottom)],
            ]
        );
        yield return (
            44,
            12,
            [
                [.. Evenly(-90, 270, 25).Select(angle => OnEllipse(22, High / 2, 22 - Top, High / 2 - Top, angle))],
            ]
        );
        yield return (
            35,
            15,
            [
                [
                    (Top, Bottom),
                    (Top, Top),
                    (20, Top),
                    (26, Top + 3.5),
                    (28, High * 0.32),
                    (26, High * 0.47),
                    (20, High * 0.54),
                    (Top, High * 0.54),
                ],
                [(18, High * 0.54), (35 - Top, Bottom)],
            ]
        );
        yield return (
            40,
            20,
            [
                [(Top, Bottom), (20, Top), (40 - Top, Bottom)],
                [(13, High * 0.68), (27, High * 0.68)],
            ]
        );
    }

    /// <summary>The game's logo: round golden letters with a dark rim and a lip.</summary>
    static Picture Logo()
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
