using Velmora.Painter.Subjects.Places;

namespace Velmora.Painter.Subjects.Props.Toy;

/// <summary>
/// The Toy world's versions of stones, pressure plates and bells: a curling stone, a wooden box, enamel and brass.
/// </summary>
sealed class ToyPuzzles : ISubjects
{
    public void AddTo(Album album)
    {
        Puzzles.AddStone(album, "sliding_stone", pressed: 2, [6, 12, 18], CurlingStone);
        album.Add("sliding_stone/trail", Trail);
        Puzzles.AddStone(album, "toy_stone", pressed: 2, [8, 14, 20, 25], WoodenBox);
        album.Add("toy_pressure_floor/up", () => Plate(isSolved: false));
        album.Add("toy_pressure_floor/solved", () => Plate(isSolved: true));
        album.Add("door_button", Bell, "up", "down", "rung");
        foreach (var sheet in new[] { "toy_pressure_floor", "door_button" })
            album.AddSparks(sheet);
    }

    /// <summary>
    /// A curling stone that glides until an obstacle stops it. Its diamond lights up in the right place.
    /// </summary>
    static Picture CurlingStone(bool isLit)
    {
        var fig = Standing(48, 48, 47, down: -2);
        fig.Part(
            Union(Ellipse(0, -5.2, 13.6, 5.8, 2.4), Ellipse(0, -10, 13.6, 5.8, 2.4), Box(-13.6, -10, 13.6, -5.2, 4)),
            Steel,
            glossy: true
        );
        var groove = Without(Ellipse(0, -6, 13.8, 5.8, 2.4), Ellipse(0, -8.6, 13.8, 5.6, 2.4));
        fig.Mark(Within(groove, Below(-9)), Steel, Shade);
        fig.Part(Ellipse(0, -12.8, 12.8, 5.8, 2.3), Sky, glossy: true);
        fig.Mark(Without(Ellipse(0, -12.4, 12.4, 5.4, 2.3), Ellipse(0, -13.2, 11.2, 4.6, 2.3)), Sky, Shade);
        fig.Part(
            Tube((-5.4, -14, 1.8), (-5, -18.8, 1.8), (5, -18.8, 1.8), (5.4, -14, 1.8)),
            Berry,
            glossy: true,
            contact: 2
        );
        var lamp = isLit ? Gold : Berry;
        fig.StampMiddle(
            0,
            -4.6,
            ["..kkk..", ".kkakk.", "kkaaakk", ".kkbkk.", "..kkk.."],
            new()
            {
                ['k'] = (Steel, Line),
                ['a'] = (lamp, Light),
                ['b'] = (lamp, isLit ? Base : Shade),
            }
        );
        return fig.Image();
    }

    /// <summary>The trail behind the gliding stone.</summary>
    static Picture Trail() =>
        new(14, 3, (x, y) => y == 1 || x is > 2 and < 10 ? Colour(FeltMint, Shine, y == 1 ? 220 : 130) : Rgba.Clear);

    /// <summary>A heavy wooden box; its brass eye lights up on its plate.</summary>
    static Picture WoodenBox(bool isLit)
    {
        var fig = Standing(48, 48, 47, down: -1);
        fig.Block(0, 0, 29, 19, 9, Wood);
        // the grain, a nail in each corner, and the lamp
        fig.Mark(Tube((-10, -24, 0.5), (8, -24, 0.5)), Wood, Base);
        fig.Mark(Tube((-6, -21.6, 0.5), (11, -21.6, 0.5)), Wood, Base);
        foreach (var side in Sides)
        foreach (var y in new[] { -16, -3 })
            fig.StampMiddle(side * 11.5, y, ["s"]);
        fig.Part(Ellipse(0, -9.4, 6.2), Gold, glossy: true, contact: 1);
        fig.Part(Ellipse(0, -9.4, 3.2), Wood, flat: isLit ? Base : Shade, outline: Gold, seam: Seam.Shade);
        if (isLit)
            fig.Fill(Ellipse(0, -9.4, 2.8), Gold, Shine);
        return fig.Image();
    }

    /// <summary>An enamel pressure plate, whose red diamond turns to gold when it is solved.</summary>
    static Picture Plate(bool isSolved)
    {
        var low = isSolved ? 1 : 0;
        var fig = new Figure(48, 40, origin: (24, 20));
        fig.Part(Pillow(-17, -12.5, 17, 14.5, 5), Steel, light: -0.5);
        fig.Part(Pillow(-17, -13.5, 17, 11.5 + low * 1.5, 5), Steel, glossy: true, light: 0.1);
        fig.Part(
            Pillow(-13.6, -10.4, 13.6, 8.4 + low, 5),
            isSolved ? Gold : Sky,
            flat: isSolved ? Light : Base,
            seam: Seam.Shade
        );
        var y = low - 1;
        fig.Part(Polygon([(0, y - 7), (8.6, y), (0, y + 7), (-8.6, y)], 2), isSolved ? Cream : Berry, glossy: true);
        return fig.Image().LyingAt(24, 20);
    }

    /// <summary>A brass bell in the floor, like a hotel's desk bell. Once it has rung, it stays down.</summary>
    static Picture Bell(string pose)
    {
        var fig = new Figure(40, 32, origin: (20, 24));
        // the wooden base
        fig.Part(Ellipse(0, -6.4, 13, 7.4, 2.3), Wood, glossy: true);
        if (pose == "up")
        {
            fig.Part(Union(Ellipse(0, -8, 10.4, 5.4), Ellipse(0, -10.4, 9.6, 7.8)), Gold, glossy: true, contact: 1);
            fig.Part(Ellipse(0, -18.8, 2.8, 2), Steel, glossy: true);
        }
        else
        {
            fig.Part(Ellipse(0, -8.4, 10, 5.2), Meadow, glossy: true, flat: pose == "rung" ? Shine : Light);
            fig.Part(Ellipse(0, -10, 2.8, 1.8), Meadow, flat: pose == "rung" ? Shine : Base);
        }
        return fig.Image().LyingAt(20, 16);
    }
}
