using static Velmora.Painter.Subjects.Town.Stores.StoreRoom;

namespace Velmora.Painter.Subjects.Town.Stores;

/// <summary>The store for rides, under the tortoise's shell: its walls, and its floor with straw and traces.</summary>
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
        album.Add("rides_room/rim", () => Draw(14, WallHeight, Paddock.ShellRim));
        album.Add("outdoors/hills", Paddock.Hills);
        album.Add("rides_room/track", Paddock.Track);
        album.Add("rides_room/start", () => Draw(12, 2 * Tile, Paddock.StartLine));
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
}
