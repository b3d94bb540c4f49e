using Velmora.Painter.Subjects.Places;

namespace Velmora.Painter.Subjects.Characters;

/// <summary>Signs and effects around a hero: shadow, marks, blows and luck.</summary>
sealed class HeroMarks : ISubjects
{
    public void AddTo(Album album)
    {
        album.Add("hero/shadow", () => Picture.Shadow(28, 8, 14, 4, 14).At(14, 5));
        album.Add("hero/target", Target);
        album.Add("hero/arrow", Arrow);
        for (var dots = 1; dots <= 3; dots++)
        {
            var seen = dots;
            album.Add($"waiting/dots-{dots}", () => Dots(seen));
        }
        foreach (var (name, from, to) in new[] { ("1", 0.0, 0.55), ("2", 0, 1), ("3", 0.6, 1) })
            album.Add($"hero/slash-{name}", () => Slash(from, to));
        SleepMarks.AddTo(album);
        album.Add("hero/clover", Clover);
        album.Add("hero/spark", () => Air.Bits("..y..", "..Y..", "yYWYy", "..Y..", "..y.."));
        album.Add("hero/glint", () => Glint(4));
        album.Add("hero/glint-large", () => Glint(7));
        album.Add("hero/shield", Shield);
        album.Add("hero/fury", () => Air.Bits(".b.", "bRb", "bWb", "bRb", ".b."));
        album.Add("hero/breeze", () => Air.Bits("..UUUU.", "uuu..uu"));
    }

    /// <summary>A balloon in which one dot after the other appears, while the hero waits.</summary>
    static Picture Dots(int seen)
    {
        var fig = new Figure(18, 13);
        fig.Stamp(
            0,
            0,
            [
                "..KKKKKKKKKKKKKK..",
                ".KWWWWWWWWWWWWWWK.",
                "KWWWWWWWWWWWWWWWWK",
                "KWWWWWWWWWWWWWWWWK",
                "KWWWWWWWWWWWWWWWWK",
                "KWWWWWWWWWWWWWWWWK",
                "KWWWWWWWWWWWWWWWWK",
                "KSWWWWWWWWWWWWWWSK",
                ".KSSWWWWWWWWWWSSK.",
                "..KKKKKWWWWKKKKK..",
                ".......KWWK.......",
                "........KK........",
            ],
            new() { ['K'] = (Plum, Line) }
        );
        for (var dot = 0; dot < seen; dot++)
            fig.Stamp(3 + 5 * dot, 4, ["KK", "KK"], new() { ['K'] = (Plum, Shade) });
        return fig.Image().At(9, 12);
    }

    /// <summary>Corners around the cell to which the hero is heading.</summary>
    static Picture Target()
    {
        var fig = new Figure(32, 32);
        string[] corner =
        [
            "ooooooo.",
            "oWWWWWWo",
            "oWWWWWWo",
            "oWWoooo.",
            "oWWo....",
            "oWWo....",
            "oWWo....",
            ".oo.....",
        ];
        var inks = new Inks { ['o'] = (Meadow, Line) };
        string[] upturned = [.. corner.Reverse()];
        fig.Stamp(2, 2, corner, inks);
        fig.Stamp(22, 2, corner, inks, flip: true);
        fig.Stamp(2, 22, upturned, inks);
        fig.Stamp(22, 22, upturned, inks, flip: true);
        return fig.Image();
    }

    /// <summary>An arrow that points to the right; the game turns it around the hero.</summary>
    static Picture Arrow()
    {
        var fig = new Figure(80, 20, origin: (40, 10));
        fig.Part(Polygon([(27, -6), (36, 0), (27, 6), (29.5, 0)], 1), White, flat: Base, outline: Plum);
        return fig.Image().At(40, 10);
    }

    /// <summary>The white crescent of a blow to the left, thickest just before its tip.</summary>
    /// <param name="from">How far the crescent's tail has faded, 0 to 1.</param>
    /// <param name="to">How far the crescent's tip has come, 0 to 1.</param>
    public static Picture Slash(double from, double to) =>
        new Picture(
            80,
            56,
            (x, y) =>
            {
                var (dx, dy) = (x + 0.5 - 28, y + 0.5 - 27);
                var reach = Hypot(dx, dy);
                var angle = Mod(-Atan2(dy, dx) * 180 / PI, 360);
                var along = ((angle - 62) / 160 - from) / (to - from);
                var width = along < 0.84 ? 0.8 + 8.4 * Pow(Clamp(along, 0, 1), 1.3) : (1 - along) / 0.16 * 7.4;
                if (along <= 0 || along >= 1 || reach >= 23 || reach <= 23 - width)
                    return Rgba.Clear;
                return reach > 23 - width * 0.52 ? Colour(White)
                    : reach > 23 - width * 0.8 ? Colour(Steel, Shine)
                    : Colour(Steel, Light);
            }
        ).At(40, 33);

    /// <summary>A clover that flies up.</summary>
    static Picture Clover()
    {
        var fig = new Figure(16, 16, origin: (8, 7));
        fig.Part(Tube((0, 0, 0.8), (2, 6, 0.8)), Leaf);
        foreach (var (x, y) in new[] { (-2.4, -2.4), (2.4, -2.4), (-2.4, 2.2), (2.4, 2.2) })
            fig.Part(Ellipse(x, y, 2.6), Leaf, glossy: true, light: 0.3);
        return fig.Image();
    }

    /// <summary>A star with four long rays.</summary>
    public static Picture Glint(int reach) =>
        new(
            2 * reach + 1,
            2 * reach + 1,
            (x, y) =>
            {
                var (dx, dy) = (Abs(x - reach), Abs(y - reach));
                var inside = reach - Max(dx, dy) - 3 * Min(dx, dy);
                return inside < 0 ? Rgba.Clear
                    : inside < 1 || dx + dy > reach / 2 ? Colour(Gold, Light)
                    : Colour(White);
            }
        );

    /// <summary>The hero's shield: a bubble that bursts at the first hit.</summary>
    static Picture Shield() =>
        new Picture(
            52,
            56,
            (x, y) =>
            {
                var (dx, dy) = ((x - 25.5) / 25, (y - 27.5) / 27);
                var reach = Hypot(dx, dy);
                var lit = -0.6 * dx - 0.8 * dy;
                return reach > 1 ? Rgba.Clear
                    : reach > 0.93 ? Colour(Steel, lit > 0.3 ? Shine : Light, 220)
                    : reach is > 0.76 and < 0.84 && lit > 0.62 ? Colour(White, Line, 220)
                    : reach > 0.8 ? Colour(Sky, Shine, 110)
                    : Colour(Sky, Shine, 46);
            }
        ).At(26, 50);
}
