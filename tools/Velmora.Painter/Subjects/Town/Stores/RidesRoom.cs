using static Velmora.Painter.Subjects.Town.Stores.StoreRoom;

namespace Velmora.Painter.Subjects.Town.Stores;

/// <summary>The store for rides, under the tortoise's shell, and its paddock.</summary>
sealed class RidesRoom : ISubjects
{
    public void AddTo(Album album)
    {
        album.AddRoom("rides_room", (ShellWall, 75), Scales, step: (Straw, Shade), mat: Leaf);
        album.Add("rides_room/floor", Straws);
        album.Add("rides_room/trail", SnailTrail);
        album.Add("rides_room/straw", FallenStraw);
        album.Add("rides_room/prints", HoofPrints);
        album.Add("rides_room/drain", Drain);
        album.Add("rides_room/rim", () => Draw(14, WallHeight, ShellRim));
        album.Add("outdoors/hills", Hills);
        album.Add("rides_room/track", Track);
        album.Add("rides_room/start", () => Draw(12, 2 * Tile, StartLine));
    }

    static Tone Scales(double x, double y)
    {
        var row = Floor(y / 16);
        return (Wood, Abs(Hypot(Mod(x + row * 16, 32) - 16, Mod(y, 16)) - 15.5) < 0.8 ? Shade : Line);
    }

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

    /// <summary>Straw that has fallen from a fork.</summary>
    static Picture FallenStraw()
    {
        string[][] stalks =
        [
            ["aaaaaa"],
            ["aaa...", "...aaa"],
            ["...aaa", "aaa..."],
            ["a..", ".a.", "..a"],
            ["..a", ".a.", "a.."],
        ];
        var fig = new Figure(72, 34, origin: (36, 17));
        var dice = new Dice(8);
        for (var k = 0; k < 46; k++)
        {
            // Most of it lies in the middle.
            var (x, y) = (dice.Whole(-17, 14) + dice.Whole(-16, 14), dice.Whole(-8, 6) + dice.Whole(-7, 7));
            fig.Stamp(x, y, dice.Pick(stalks), new() { ['a'] = (Straw, k % 2 == 0 ? Shade : Shine) });
        }
        return fig.Image();
    }

    /// <summary>The prints of a boar that has walked to the right.</summary>
    static Picture HoofPrints()
    {
        string[] print = [".aa.bb.", "aaa.bbb", "aaa.bbb", ".aa.bb."];
        var fig = new Figure(112, 22, origin: (56, 11));
        for (var step = 0; step < 7; step++)
            fig.Stamp(
                -54 + step * 16,
                step % 2 == 0 ? -9 : 3,
                print,
                new() { ['a'] = (Straw, Shade), ['b'] = (Straw, Base) }
            );
        return fig.Image();
    }

    /// <summary>A drain in the floor, which is washed every evening. The straw around it is still wet.</summary>
    static Picture Drain()
    {
        var fig = new Figure(64, 34, origin: (32, 17));
        fig.Fill(Union(Ellipse(0, 1, 26, 12), Ellipse(-9, 5, 17, 9)), Straw, Base);
        fig.Fill(Box(-13, -8, 13, 8), Stone, Line);
        fig.Fill(Box(-12, -7, 12, 7), Stone, Base);
        fig.Fill(Box(-12, -7, 12, -6), Stone, Light);
        for (var x = -10; x < 10; x += 5)
            fig.Fill(Box(x, -4, x + 3, 5), Ink, Line);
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
    /// A riding track, two cells wide, so that riders can pass the hurdles. Grass shows in its middle and grows into its
    /// edges, as on all paths.
    /// </summary>
    static Picture Track()
    {
        const int wide = 9 * Tile;
        const int high = 6 * Tile;
        var fig = new Figure(wide, high, origin: (wide / 2, high / 2));
        var wobble = new Hills(9, 17);
        var sand = fig.Mask((x, y) => Inwards(x, y) + 2.4 * wobble.At(x + wide, y + high) is > 2.5 and < 2 * Tile - 2.5)
            .Smoothed();
        fig.Paint(sand, Path, Base);
        // Where many have ridden, the sand is pale, and two ruts run along it.
        fig.Paint(sand & fig.Mask((x, y) => Abs(Inwards(x, y) - Tile) < 15 + 4 * wobble.At(x, y)), Path, Light);
        fig.Paint(sand & fig.Mask((x, y) => Abs(Abs(Inwards(x, y) - Tile) - 7) < 1 && Mod(x + y, 11) < 7), Path, Base);
        fig.Paint(sand & ~sand.Shifted(0, 3), Path, Shade);
        fig.Paint(sand & ~sand.Shifted(0, -2), Path, Shine);
        fig.Paint(~sand & sand.Beside(), Meadow, Shade);
        PaintTufts(fig, ~sand & sand.Shifted(0, 4));
        return fig.Image();

        // How far a point lies within the track's outer edge, a rectangle with wide bends.
        static double Inwards(double x, double y)
        {
            const double bend = 58;
            var (u, v) = (Abs(x) - wide / 2 + bend, Abs(y) - high / 2 + bend);
            return bend - Hypot(Max(u, 0), Max(v, 0)) - Min(Max(u, v), 0);
        }
    }

    /// <summary>Lets blades of grass hang over an edge here and there.</summary>
    static void PaintTufts(Figure fig, Area edge)
    {
        var dice = new Dice(11);
        for (var x = -fig.Width / 2 + 6; x < fig.Width / 2 - 6; x += 3)
        for (var y = -fig.Height / 2 + 6; y < fig.Height / 2 - 6; y += 2)
            if (edge[x + fig.Width / 2, y + fig.Height / 2] && dice.Next() < 0.06)
                fig.Stamp(x, y, ["a.a.a", "aaaaa", ".a.a."], new() { ['a'] = (Meadow, Shade) });
    }

    static Tone StartLine(double x, double y) =>
        Mod(Floor(x / 4) + Floor(y / 4), 2) == 0 ? (Ink, Shade) : (Cream, Light);
}
