namespace Velmora.Painter.Subjects.Town.Stores;

/// <summary>
/// Floors and walls of the stores. Walls are two cells high; they and most floors repeat, so a room may have any size.
/// A frame goes around both.
/// </summary>
sealed class StoreRooms : ISubjects
{
    const int Tile = 32;
    const int WallHeight = 64;

    /// <summary>Width of the frame in pixels.</summary>
    const int Rim = 8;

    delegate Tone Paint(double x, double y);

    public void AddTo(Album album)
    {
        album.Add("store_frame/frame", Frame);
        album.Add("store_frame/sunbeam", Sunbeam);
        foreach (
            var (store, wall, width) in new (string, Paint, int)[]
            {
                ("clothes", KnittedWall, 48),
                ("accessories", TrunkWall, 128),
                ("rides", ShellWall, 75),
                ("arcade", NeonWall, 44),
            }
        )
            album.Add($"{store}_room/wall", () => Draw(width, WallHeight, wall));
        foreach (
            var (store, around) in new (string, Paint)[]
            {
                ("clothes", Strands),
                ("accessories", Grain),
                ("rides", Scales),
                ("arcade", Stars),
            }
        )
            album.Add($"{store}_room/around", () => Draw(4 * Tile, 4 * Tile, around));
        foreach (
            var (store, step, mat) in new (string, Tone, Ramp)[]
            {
                ("clothes", (Path, Shade), Berry),
                ("accessories", (Plum, Line), Gold),
                ("rides", (Straw, Shade), Leaf),
                ("arcade", (Stage, Shade), Sky),
            }
        )
            album.Add($"{store}_room/way-out", () => WayOut(step, mat));

        album.Add("clothes_room/floor", () => Draw(2 * Tile, 2 * Tile, ShortBoards));
        album.Add("accessories_room/floor", TreeRings);
        album.Add("rides_room/floor", Straws);
        album.Add("rides_room/trail", SnailTrail);
        album.Add("rides_room/rim", () => Draw(14, WallHeight, ShellRim));
        album.Add("outdoors/hills", Hills);
        album.Add("rides_room/track", Track);
        album.Add("rides_room/start", () => Draw(12, 2 * Tile, StartLine));
        album.Add("arcade_room/floor", Carpet);
    }

    static Picture Draw(int width, int height, Paint paint)
    {
        var fig = new Figure(width, height);
        fig.Change(~new Area(width, height), dot => paint(dot.Column + 0.5, dot.Row + 0.5));
        return fig.Image();
    }

    // ---- what each house is made of, dark: it lies around the room as far as a wide window shows

    static Tone Strands(double x, double y) =>
        (Plum, Mod(y - Abs(Mod(x, 32) - 16) * 0.9, 16) < 2 || Mod(x, 32) < 1 ? Shade : Line);

    static Tone Grain(double x, double y)
    {
        var vein = Floor(x / 16);
        return (Soil, Mod(x + 3 * Sin(y * PI / 32 + vein * 2.4), 16) < 1 && Mod(y + vein * 57, 64) < 46 ? Shade : Line);
    }

    static Tone Scales(double x, double y)
    {
        var row = Floor(y / 16);
        return (Wood, Abs(Hypot(Mod(x + row * 16, 32) - 16, Mod(y, 16)) - 15.5) < 0.8 ? Shade : Line);
    }

    static Tone Stars(double x, double y)
    {
        var (column, row) = (Floor(x / 32), Floor(y / 32));
        var (u, v) = (Abs(Mod(x, 32) - 16), Abs(Mod(y, 32) - 16));
        return (
            Stage,
            Mod(column + row, 2) == 0
                ? Min(u, v) < 1 && u + v < 5
                    ? Shade
                    : Line
                : Abs(u + v - 4) < 0.8
                    ? Shade
                    : Line
        );
    }

    /// <summary>The frame around a room, with an open middle.</summary>
    static Picture Frame()
    {
        const int Size = 2 * Rim + 8;
        return Draw(
                Size,
                Size,
                (x, y) =>
                {
                    var inwards = Min(Min(x, Size - x), Min(y, Size - y));
                    return inwards > Rim ? (Ramp.None, 0)
                        : inwards < 1 || inwards > Rim - 1 ? (Wood, 0)
                        : Size - y < Rim - 4 ? (Wood, 1)
                        : x < 2 || y < 2 ? (Wood, 3)
                        : (Wood, 2);
                }
            )
            .Sliced(Rim + 1, Rim + 1, Rim + 1, Rim + 1);
    }

    /// <summary>The way out: the floor continues through the lower frame, and a mat with a paw lies in front.</summary>
    static Picture WayOut(Tone step, Ramp mat)
    {
        var fig = new Figure(Tile, 18 + Rim);
        fig.Fill(Box(0, 17, Tile, 18 + Rim), step.Ramp, step.Step);
        fig.Fill(Box(2, 0, 30, 21), mat, Shade);
        fig.Fill(Box(4, 2, 28, 19), mat, Base);
        fig.Stamp(11, 5, [".CC..CC..", "CC.CC.CC.", "..CCCC...", ".CCCCCC..", "..CCCC..."]);
        return fig.Image().At(Tile / 2.0, 18);
    }

    /// <summary>The light that falls through a window onto the floor, with the shadow of its bars.</summary>
    static Picture Sunbeam() =>
        new(
            62,
            66,
            (column, row) =>
            {
                var across = column + 0.5 - 17 - row * 0.42;
                var isLit = Abs(across) is > 1.6 and < 17 && Abs(row - 33) > 1.6;
                return isLit ? Colour(Cream, Shine, 110) : Rgba.Clear;
            }
        );

    // ---- clothes: inside the ball of yarn

    /// <summary>The wall of the clothes store: plain knitting above wood.</summary>
    static Tone KnittedWall(double x, double y)
    {
        if (y > 46)
            return y <= 48 ? (Wood, 3)
                : y <= 49 ? (Wood, 0)
                : (
                    Wood,
                    Mod(x, 12) switch
                    {
                        < 1 => 1,
                        < 2 => 3,
                        _ => 2,
                    }
                );
        if (y > 44)
            return (Wood, Light);
        if (y is > 3 and < 9)
            return (Cream, y < 7 ? Light : Base);
        var loop = Mod(y - Abs(Mod(x, 8) - 4) * 0.9, 8);
        return (Petal, loop < 1 || Mod(x, 8) < 1 ? Base : Light);
    }

    /// <summary>A floor of short boards that are laid crosswise.</summary>
    static Tone ShortBoards(double x, double y)
    {
        var isLying = x < Tile == y < Tile;
        var isSeam = Mod(isLying ? y : x, 16) < 1 || Mod(x, Tile) < 1 || Mod(y, Tile) < 1;
        return (Path, isSeam ? Base : Light);
    }

    // ---- accessories: inside the hollow tree

    static Tone TrunkWall(double x, double y)
    {
        var vein = Floor(x / 16);
        var isGrain = Mod(x + 3 * Sin(y / 13 + vein * 2.4), 16) < 1 && Mod(y + vein * 57, 50) < 38;
        return (Soil, isGrain || y > 60 ? Line : Shade);
    }

    /// <summary>The floor of the accessories store: a tree's rings and a crack.</summary>
    static Picture TreeRings() =>
        Draw(
            11 * Tile,
            7 * Tile,
            (x, y) =>
            {
                var (u, v) = (x - 176, y - 112);
                var reach = Hypot(u, v / 0.8) + 2.6 * Sin(Atan2(v, u) * 5);
                var isCrack = u > 74 && Abs(v - u * 0.36) < 0.8;
                return (Plum, isCrack || (reach > 12 && Mod(reach, 22) < 1.5) ? Line : Shade);
            }
        );

    // ---- rides: under the tortoise's shell

    static Tone ShellWall(double x, double y)
    {
        if (y <= 54)
            return (Ember, InHexagon(x, y - 24, 25) > 0.88 ? Base : Light);
        return (
            Wood,
            y < 55 || Mod(x, 25) < 1 ? Line
            : y < 57 ? Light
            : Base
        );
    }

    /// <summary>The shell's rim, which ends the wall where the paddock begins.</summary>
    static Tone ShellRim(double x, double y) =>
        (
            Straw,
            x < 1 || x > 13 || Mod(y, 16) < 1 ? Line
            : x < 5 ? Light
            : x < 10 ? Base
            : Shade
        );

    /// <summary>Sand with short pieces of straw.</summary>
    static Picture Straws()
    {
        string[][] strokes =
        [
            ["aaaa"],
            ["aa..", "..aa"],
            ["..aa", "aa.."],
            ["a.", ".a", ".a"],
        ];
        var fig = new Figure(4 * Tile, 4 * Tile);
        var dice = new Dice(4);
        fig.Fill(Box(0, 0, fig.Width, fig.Height), Straw, Light);
        for (var k = 0; k < 22; k++)
            fig.Stamp(
                dice.Whole(1, fig.Width - 6),
                dice.Whole(1, fig.Height - 5),
                dice.Pick(strokes),
                new() { ['a'] = (Straw, Base) }
            );
        return fig.Image();
    }

    /// <summary>The slimy trail of a snail.</summary>
    static Picture SnailTrail()
    {
        var fig = new Figure(130, 38, origin: (0, 19));
        fig.Fill(fig.Mask((x, y) => Abs(y - 16 * Sin((x + 214) / 26)) < 1.6 && Mod(x + 6, 13) < 10), Straw, Shine);
        return fig.Image();
    }

    /// <summary>The hills behind the paddock's fence.</summary>
    static Picture Hills()
    {
        var fig = new Figure(11 * Tile, WallHeight);
        fig.Fill(Box(0, 0, fig.Width, fig.Height), Sky, Shine);
        foreach (var (x, y, wide) in new[] { (68, 16, 15), (168, 26, 11), (274, 14, 16), (334, 30, 9) })
            fig.Fill(Union(Ellipse(x, y, wide, 5), Ellipse(x + 5, y - 4, wide * 0.6, 5)), White);
        double Top(double x) => 46 + 7 * Sin((x + 432) / 37) + 3 * Sin((x + 432) / 13);
        fig.Fill(fig.Mask((x, y) => y > Top(x)), Leaf, Base);
        fig.Fill(fig.Mask((x, y) => y > Top(x) && y < Top(x) + 2), Leaf, Light);
        return fig.Image();
    }

    /// <summary>
    /// A riding track, two cells wide, so that riders can pass the hurdles. Grass shows in its middle.
    /// </summary>
    static Picture Track()
    {
        const double Outer = 82;
        const double Inner = Outer - 2 * Tile;
        var fig = new Figure(168, 168, origin: (84, 84));
        var turf = ~fig.Mask((x, y) => Within(x, y, Outer, 22) && !Within(x, y, Inner, 14));
        var rim = ~fig.Mask((x, y) => Within(x, y, Outer - 2, 20) && !Within(x, y, Inner + 2, 16));
        fig.Paint(~turf, Path, Base);
        fig.Shade(~turf & rim, Light);
        fig.Shade(~turf & turf.Shifted(0, 2), Shade);
        fig.Paint(turf & (~turf).Beside(), Meadow, Shade);
        return fig.Image().Sliced(80, 80, 80, 80);

        static bool Within(double x, double y, double half, double corner)
        {
            var (u, v) = (Abs(x) - half + corner, Abs(y) - half + corner);
            return Hypot(Max(u, 0), Max(v, 0)) + Min(Max(u, v), 0) < corner;
        }
    }

    static Tone StartLine(double x, double y) => Mod(Floor(x / 4) + Floor(y / 4), 2) == 0 ? (Ink, 1) : (Cream, 3);

    // ---- arcade: neon on dark

    /// <summary>The arcade's wall with two neon tubes.</summary>
    static Tone NeonWall(double x, double y)
    {
        foreach (var (tube, ramp) in new[] { (46, Petal), (52, Sky) })
            if (Abs(y - tube) < 2)
                return (ramp, Abs(y - tube) < 1 ? Light : Shade);
        return (Stage, x < 1 ? Line : Shade);
    }

    /// <summary>The arcade's dark carpet with many shapes in calm colours.</summary>
    static Picture Carpet()
    {
        string[][] shapes =
        [
            ["aaaaaaa", ".a...a.", "..a.a..", "...a..."],
            ["..aa..", ".a..a.", "a....a", ".a..a.", "..aa.."],
            ["a...a...", ".a.a.a.a", "..a...a."],
            ["..a..", "..a..", "aaaaa", "..a..", "..a.."],
        ];
        var fig = new Figure(4 * Tile, 4 * Tile);
        fig.Fill(Box(0, 0, fig.Width, fig.Height), Stage, Base);
        for (var row = 0; row < 4; row++)
        for (var column = (row + 1) % 2; column < 4; column += 2)
            fig.Stamp(
                column * Tile + 8 + row * 5 % 9,
                row * Tile + 8 + column * 7 % 11,
                shapes[(row + column * 3) % 4],
                new() { ['a'] = (Stage, Light) }
            );
        return fig.Image();
    }
}
