using Velmora.Painter.Subjects.Places;

namespace Velmora.Painter.Subjects.Characters;

/// <summary>Signs and effects around a hero: shadow, marks, blows, sleep, luck, death and revival.</summary>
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
        AddSnores(album, "hero");
        album.Add(
            "hero/z-huge",
            () =>
                Letter(
                    "WWWWWWWWW",
                    "WWWWWWWWW",
                    ".....WWW.",
                    "....WWW..",
                    "...WWW...",
                    "..WWW....",
                    ".WWW.....",
                    "WWWWWWWWW",
                    "WWWWWWWWW"
                )
        );
        for (var size = 1; size <= 3; size++)
        {
            var radius = size * 1.5;
            album.Add($"hero/bubble-{size}", () => Bubble(radius));
        }
        foreach (var (name, swing) in new[] { ("1", 0.0), ("2", 1.4) })
            album.Add($"hero/nightcap-{name}", () => Nightcap(swing));
        album.Add("hero/clover", Clover);
        album.Add("hero/spark", () => Sparkle("..y..", "..Y..", "yYWYy", "..Y..", "..y.."));
        album.Add("hero/glint", () => Glint(4));
        album.Add("hero/glint-large", () => Glint(7));
        album.Add("hero/shield", Shield);
        album.Add("hero/fury", () => Sparkle(".b.", "bRb", "bWb", "bRb", ".b."));
        album.Add("hero/breeze", () => Sparkle("..UUUU.", "uuu..uu"));
        album.Add("hero/ghost-dog", () => Ghost(new Dog()));
        album.Add("hero/ghost-cat", () => Ghost(new Cat()));
        for (var frame = 0; frame < beam.Length; frame++)
        {
            var (wide, high) = beam[frame];
            var time = frame;
            album.Add($"revive_behind/{frame + 1}", () => LightBehind(wide, high));
            album.Add($"revive_front/{frame + 1}", () => LightInFront(wide, time));
        }
    }

    // ---- where he goes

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

    // ---- blows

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

    // ---- sleep and luck

    /// <summary>Adds the letters that rise from a sleeper. The least one has no room for a line around it.</summary>
    public static void AddSnores(Album album, string sheet)
    {
        album.Add($"{sheet}/z", () => Air.Bits("WWWWW", "...W.", "..W..", ".W...", "WWWWW"));
        album.Add(
            $"{sheet}/z-large",
            () => Letter("WWWWWWW", ".....WW", "....WW.", "...WW..", "..WW...", "WW.....", "WWWWWWW")
        );
    }

    /// <summary>A white letter with a dark line that follows its strokes.</summary>
    static Picture Letter(params string[] rows)
    {
        var fig = new Figure(rows[0].Length + 2, rows.Length + 2);
        fig.Stamp(1, 1, rows);
        fig.Paint(fig.Drawn.Beside() & ~fig.Drawn, Ink, Line);
        return fig.Image();
    }

    /// <summary>A bubble from a sleeper's nose.</summary>
    static Picture Bubble(double radius)
    {
        var size = (int)Ceiling(radius * 2) + 4;
        var fig = new Figure(size, size, origin: (size / 2.0, size / 2.0));
        fig.Part(Ellipse(0, 0, radius), Sky, flat: Shine, glossy: true, outline: Sky);
        fig.Stamp(-radius / 2 - 0.5, -radius / 2 - 0.5, ["W"]);
        return fig.Image();
    }

    /// <summary>A sleeping hero's nightcap, between his ears; its tip hangs down beside his face.</summary>
    static Picture Nightcap(double swing)
    {
        var fig = new Figure(48, 40, origin: (28, 26));
        var cap = fig.Part(
            Tube((0, 1, 8.6), (-3, -6, 6.4), (-10, -9 + swing * 0.4, 3.8), (-15, -3 + swing, 2.2)),
            Sky,
            clip: Above(3)
        );
        fig.Shade(cap & fig.Mask((x, y) => Mod(x + y * 0.5 + 60, 7) < 2.6), Shine);
        fig.Part(Tube((-9, 2.5, 2.6), (0, 3.6, 2.6), (9, 2.5, 2.6)), Cream, contact: 1);
        fig.Part(Ellipse(-15.5, 0.5 + swing, 3.4), Cream, glossy: true);
        return fig.Image().At(28, 28);
    }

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

    static Picture Sparkle(params string[] rows)
    {
        var fig = new Figure(rows[0].Length, rows.Length);
        fig.Stamp(0, 0, rows);
        return fig.Image();
    }

    // ---- what the dungeon lends him

    /// <summary>A bubble that takes one hit.</summary>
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

    // ---- death and revival

    /// <summary>The hero himself, pale and content, with a halo and a wisp for legs.</summary>
    static Picture Ghost(Animal animal)
    {
        var pale = new Skin
        {
            Fur = Steel,
            Muzzle = Cream,
            Ear = Steel,
            EarLining = Violet,
        };
        var fig = new Figure { Dx = 40 };
        var wisp = Tube((0, 34, 7), (0.5, 39, 6), (3.5, 43, 3.6), (8, 44.6, 1.4));
        fig.Part(wisp, Steel, light: 0.3);
        foreach (var side in Sides)
            fig.Part(Ellipse(side * 8, 35, 3, 2.4, turn: side * 20), Steel, light: 0.35);
        fig.Dy = 20;
        animal.PaintHead(fig, View.Front, pale, Face.Happy, ear: 0.5);
        fig.Dy = 0;
        fig.Part(Without(Ellipse(0, 2.6, 8, 2.6), Ellipse(0, 2.6, 5.6, 1)), Gold, glossy: true, light: 0.2);
        var picture = fig.Image();
        return new Picture(80, 56, (x, y) => picture[x, y] with { A = (byte)(picture[x, y].A * 0.85) }).At(
            Layers.Middle,
            Layers.Ground
        );
    }

    /// <summary>
    /// Half the width of the light and its height, frame by frame. In the sixth frame the hero stands there again.
    /// </summary>
    static readonly (double Wide, int High)[] beam =
    [
        (2, 30),
        (4, 60),
        (9, 84),
        (14, 88),
        (17, 88),
        (18, 88),
        (16, 88),
        (10, 88),
        (4, 88),
        (1, 88),
    ];

    const int LightWidth = 56;
    const int LightHeight = 96;

    /// <summary>Shafts of light that stand on the ground, the middle ones brightest and highest.</summary>
    static Picture LightBehind(double wide, int high) =>
        new Picture(
            LightWidth,
            LightHeight,
            (x, y) =>
            {
                var (dx, dy) = (Abs(x + 0.5 - LightWidth / 2.0), y + 0.5 - (LightHeight - 8));
                // a shaft is three pixels wide, and every second one is shorter
                var shaft = Floor(dx / 3);
                var top = high - shaft * 5 - shaft % 2 * 9;
                bool IsIn(double width) => dx < width && dy < Sqrt(width * width - dx * dx) * 0.3 && dy > -top;

                return IsIn(wide * 0.45) ? Colour(White, Line, 235)
                    : IsIn(wide * 0.8) ? Colour(Gold, Shine, 215)
                    : IsIn(wide) ? Colour(Gold, Light, 170)
                    : Hypot(dx / (wide + 6), dy / (wide * 0.3 + 2)) < 1 ? Colour(Gold, Light, 120)
                    : Rgba.Clear;
            }
        ).At(LightWidth / 2.0, LightHeight - 8);

    /// <summary>Sparks that rise in front of the revived hero.</summary>
    static Picture LightInFront(double wide, int frame)
    {
        var fig = Standing(LightWidth, LightHeight, LightHeight - 8);
        string[] large = ["..y..", "..Y..", "yYWYy", "..Y..", "..y.."];
        string[] small = [".Y.", "YWY", ".Y."];
        for (var spark = 0; spark < 7; spark++)
        {
            // each spark starts a little later than the one before it, and climbs faster and faster
            var age = frame - spark * 0.7;
            if (age is < 0 or > 6)
                continue;
            var x = (spark * 5 % 7 - 3) * (wide * 0.2 + 3);
            fig.Stamp(x, -6 - age * 5 - age * age, age < 4 ? large : small);
        }
        return fig.Image();
    }
}
