namespace Velmora.Painter.Subjects.Props;

/// <summary>Wooden things: crates, barrels and signposts.</summary>
sealed class Carpentry : ISubjects
{
    public void AddTo(Album album)
    {
        album.Add("crate/crate", Crate);
        album.Add("barrel/barrel", Barrel);
        album.Add("barrel/apples", Apples);
        album.Add("barrel/lying", LyingBarrel);
        album.Add("signpost/signpost", Signpost);
        album.Add("signpost/left", () => Pointer().Flipped());
        album.Add("signpost/right", Pointer);
    }

    /// <summary>A crate with its lid above and its front below; boards have one light and one dark edge.</summary>
    static Picture Crate()
    {
        var fig = Standing(48, 48, 47);
        // the lid
        fig.Part(Box(-14, -32, 14, -1, 1), Wood, flat: Light);
        fig.Fill(Box(-14, -32, 14, -31), Wood, Shine);
        foreach (var y in new[] { -29, -25 })
            fig.Fill(Box(-14, y, 14, y + 1), Wood, Shade);
        fig.Fill(Box(-14, -21, 14, -20), Wood, Line);
        // front: a frame with rivets around three boards and a brace
        fig.Fill(Box(-10, -17, 10, -3), Wood, Base);
        fig.Fill(Box(-10, -20, 10, -19), Wood, Shine);
        foreach (var y in new[] { -16, -10 })
            fig.Fill(Box(-10, y, 10, y + 1), Wood, Line);
        var steps = new Inks
        {
            ['0'] = (Wood, Line),
            ['1'] = (Wood, Shade),
            ['3'] = (Wood, Light),
            ['4'] = (Wood, Shine),
        };
        // the brace runs across the boards
        for (var row = 0; row < 12; row++)
            fig.Stamp(5 - row, -16 + row, ["0431"], steps);
        // the frame's right side, shadow, and foot
        fig.Fill(Box(10, -20, 13, -1), Wood, Base);
        fig.Fill(Box(13, -31, 14, -1), Wood, Shade);
        foreach (var y in new[] { -4, -2 })
            fig.Fill(Box(-10, y, 10, y + 1), Wood, Shade);
        // rivets
        foreach (var x in new[] { -13, 11 })
        foreach (var y in new[] { -19, -3 })
            fig.Stamp(x, y, ["s"]);
        return fig.Finish("crate/crate").Image();
    }

    /// <summary>A barrel with bulging staves, an open top, and two hoops.</summary>
    static Picture Barrel()
    {
        var fig = Standing(48, 48, 47);
        (double X, double Y)[] half = [(11, -30), (12.4, -18), (13.1, -15), (12.4, -9), (11.1, -1)];
        var body = Polygon([.. half, .. half.Reverse().Select(point => (-point.X, point.Y))], 1);
        var staves = fig.Part(body, Wood, flat: Base);
        fig.Shade(
            staves,
            (x, _) =>
                x < -1 ? Light
                : x > 9.5 ? Shade
                : Base
        );
        // the grooves between the staves
        foreach (var x in new[] { -8, -3, 3, 8 })
            fig.Fill(Box(x, -22, x + 1, -1), Wood, Shade, staves);
        // the open top
        fig.Part(Ellipse(0, -29.5, 11.1, 4.6), Wood, flat: Light);
        var hollow = Ellipse(0, -29.5, 8.7, 3.1);
        fig.Fill(hollow, Wood, Shade);
        foreach (var x in new[] { -8, -3, 2 })
            fig.Fill(Within(hollow, Box(x, -31, x + 4, -20)), Wood, Base);
        // hoops
        foreach (var y in new[] { -25, -9 })
        {
            var hoop = Within(body, Box(-20, y, 20, y + 3));
            fig.Fill(hoop, Steel, Base);
            fig.Fill(Within(hoop, Box(-20, y, -0.6, y + 3)), Steel, Light);
            fig.Fill(Within(hoop, Box(9.4, y, 20, y + 3)), Steel, Shade);
            fig.Fill(Within(body, Box(-20, y + 3, 20, y + 4)), Wood, Line);
        }
        return fig.Finish("barrel/barrel").Image();
    }

    static Picture Apples()
    {
        var apples = Standing(48, 48, 47);
        foreach (var (x, y) in new[] { (-3, -33), (4, -33), (-7, -30), (0, -30), (7, -30) })
        {
            apples.Part(Ellipse(x, y, 3.8), Berry, glossy: true, contact: 1);
            apples.Stamp(x, y - 5, ["l"]);
        }
        return Picture.Layered(Barrel(), apples.Image());
    }

    /// <summary>An empty, lying barrel that shows its bottom.</summary>
    static Picture LyingBarrel()
    {
        var fig = Standing(56, 40, 38);
        var body = Union(Ellipse(2, -13, 17, 12.6, 2.6), Box(-12, -24, 14, -2, 3));
        fig.Shade(
            fig.Part(body, Wood, flat: Base),
            (_, y) =>
                y < -19 ? Light
                : y > -6 ? Shade
                : Mod(y, 5) < 1 ? Shade
                : Base
        );
        // hoops
        foreach (var x in new[] { -5, 9 })
        {
            var hoop = fig.Fill(Box(x, -30, x + 3, 0), Steel, Base, fig.Last);
            fig.Shade(hoop & fig.Mask((_, y) => y < -17), Light);
            fig.Shade(hoop & fig.Mask((_, y) => y > -6), Shade);
        }
        // the bottom
        fig.Part(Ellipse(-12, -13, 5.4, 11), Wood, flat: Light);
        fig.Fill(Ellipse(-12, -13, 4, 9), Wood, Shade);
        foreach (var y in new[] { -17, -12, -7 })
            fig.Fill(Box(-16, y, -8, y + 1), Wood, Line, fig.Last);
        return fig.Image();
    }

    /// <summary>A signpost with short lines instead of words.</summary>
    static Picture Signpost()
    {
        var fig = Standing(48, 48, 47);
        PaintPost(fig, top: -15);
        var board = Ellipse(0, -20.9, 13.4, 7.8, 4.5);
        fig.Part(board, Wood, flat: Light);
        fig.Fill(Within(board, Box(-20, -31, 20, -28)), Wood, Shine);
        fig.Fill(Within(board, Box(-20, -15.2, 20, -10)), Wood, Shade);
        // writing
        foreach (var (x, y, width) in new[] { (-9, -24, 8), (1, -24, 6), (-9, -21, 5), (-2, -21, 9), (-9, -18, 10) })
            fig.Fill(Box(x, y, x + width, y + 1), Wood, Shade);
        return fig.Finish("signpost/signpost").Image();
    }

    /// <summary>A signpost that points to the right.</summary>
    static Picture Pointer()
    {
        var fig = Standing(48, 48, 47);
        PaintPost(fig, top: -30);
        var board = fig.Part(
            Polygon([(-12, -28), (9, -28), (16, -21.5), (9, -15), (-12, -15)], 1.5),
            Wood,
            flat: Light,
            contact: 2
        );
        fig.Shade(board & ~board.Shifted(0, 2), Shine);
        fig.Shade(board & ~board.Shifted(0, -1), Shade);
        // writing
        foreach (var (x, y, width) in new[] { (-9, -24, 9), (2, -24, 5), (-9, -20, 14) })
            fig.Fill(Box(x, y, x + width, y + 1), Wood, Shade);
        return fig.Image();
    }

    /// <summary>Paints a signpost's post, lit from the left.</summary>
    static void PaintPost(Figure fig, double top)
    {
        fig.Part(Box(-2, top, 2, -1, 1), Wood, flat: Base);
        fig.Fill(Box(-2, top, -1, -1), Wood, Light);
        fig.Fill(Box(1, top, 2, -1), Wood, Shade);
    }
}
