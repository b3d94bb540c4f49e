namespace Velmora.Painter.Subjects.Town.Stores;

/// <summary>The clothes store's furniture: a shelf, a rail, dress stands, a fitting room and mirrors.</summary>
static class ClothesFurniture
{
    /// <summary>A shelf with a ball of yarn in every box, and an animal in one of them.</summary>
    public static Picture Shelf()
    {
        Ramp[] ramps = [Berry, Sky, Gold, Leaf, Violet, Ember, Water, Petal, Cream, Berry];
        var fig = Standing(114, 66, 60);
        fig.Part(Box(-52, -48, 52, 0, 1.5), Wood);
        for (var row = 0; row < 2; row++)
        for (var column = 0; column < 5; column++)
        {
            var (x, y) = (-48 + column * 20, -44 + row * 22);
            // An animal hides in the fourth box of the lower row.
            var hole = fig.Fill(Box(x, y, x + 16, y + 18), Wood, Line);
            if ((row, column) == (1, 3))
            {
                fig.Fill(Ellipse(x + 8, y + 16, 7), Stone, Shade, hole);
                fig.Stamp(x + 3, y + 10, ["WW...WW", "WK...WK"]);
            }
            else
                fig.PaintYarn(x + 8, y + 10.6, 7, ramps[(column * 3 + row * 4) % ramps.Length]);
        }
        // the board on top
        fig.Part(Box(-54, -51, 54, -46, 1.5), Wood, light: 0.25, contact: 1);
        return fig.Image();
    }

    public static Picture Rail()
    {
        var fig = Standing(96, 70, 64);
        // both stands and the rail
        foreach (var x in new[] { -38, 38 })
        {
            fig.Part(Tube((x, -50, 1.5), (x, -2, 1.5)), Gold, glossy: true);
            fig.Part(Tube((x - 6, -1.6, 1.6), (x + 6, -1.6, 1.6)), Gold);
        }
        fig.Part(Tube((-40, -51, 1.7), (40, -51, 1.7)), Gold, glossy: true);
        foreach (
            var (x, ramp, trim) in new (int, Ramp, Tone)[]
            {
                (-30, Sky, (Gold, Base)),
                (-18, Cream, (Berry, Base)),
                (-6, Leaf, (Gold, Base)),
                (6, Violet, (Gold, Base)),
                (18, Ember, (Cream, Light)),
                (30, Berry, (Cream, Light)),
            }
        )
        {
            // a hanger, and the shirt on it
            fig.Stroke([(x, -50), (x, -47), (x - 5, -43)], Steel, Shade, 0.6);
            // the right half of a shirt
            (double X, double Y)[] half = [(3, -46), (9, -41), (8, -33), (6, -34), (6, -19)];
            var shirt = fig.Part(
                Polygon(
                    [
                        .. half.Select(point => (x + point.X, point.Y)),
                        .. half.Reverse().Select(point => (x - point.X, point.Y)),
                    ],
                    2
                ),
                ramp,
                contact: 1
            );
            fig.Fill(Box(x - 9, -23, x + 9, -21), trim, shirt);
        }
        return fig.Image();
    }

    /// <summary>A dress stand with the newest clothes. Its head is a ball of yarn with a button as an eye.</summary>
    public static Picture DressStand(Ramp coat, Ramp hat)
    {
        var fig = Standing(44, 74, 68);
        // three feet and a pole
        foreach (var x in new[] { -9, 0, 9 })
            fig.Part(Tube((0, -7, 1.4), (x, -1.4, 1.6)), Wood);
        fig.Part(Tube((0, -6, 1.6), (0, -22, 1.6)), Wood);
        var torso = Union(Ellipse(0, -34, 10, 8, 2.4), Polygon([(-8, -32), (8, -32), (12, -16), (-12, -16)], 3));
        var body = fig.Part(torso, coat, contact: 1);
        // belt and buttons
        fig.Fill(Box(-14, -20, 14, -18), Gold, Base, body);
        fig.Fill(Box(-1, -42, 1, -18), Gold, Base, body);
        // sleeves
        foreach (var side in Sides)
            fig.Part(Tube((side * 8, -36, 3.4), (side * 13, -28, 3)), coat);
        // the head of yarn
        fig.Part(Ellipse(0, -43, 3.4, 2.6), Cream);
        fig.Part(Ellipse(0, -51, 7, 6.6), Cream, light: 0.1, contact: 1);
        fig.Stamp(-4, -52, ["kk...k.k", "kk....k.", ".....k.k"]);
        // the hat
        fig.Part(Ellipse(0, -56, 12, 2.6, 2.3), hat, contact: 1);
        fig.Part(Tube((0, -58, 6), (1, -63, 3.6), (6, -66, 1.6)), hat, clip: Above(-56.5));
        return fig.Image();
    }

    /// <summary>A fitting room in use: feet and a tail show below the curtain.</summary>
    public static Picture Cabin()
    {
        var fig = Standing(76, 100, 94);
        // the cabin and the dark in it
        fig.Part(Box(-27, -78, 27, 0, 2), Wood);
        fig.Fill(Box(-22, -70, 22, -2), Wood, Line);
        // feet and a tail
        foreach (var x in new[] { -7, 5 })
            fig.Part(Ellipse(x, -5, 5, 3.4, 2.4), Cream);
        fig.Part(Tube((8, -9, 2), (17, -5, 2), (24, -7, 2), (27, -13, 1.8)), Ember);
        fig.Tint(Ellipse(27, -13, 3, 4), Cream, only: [Ember]);
        (double X, double Y)[] hem = [(22, -13), (16, -11), (10, -13), (3, -11), (-4, -13), (-10, -11), (-16, -13)];
        var cloth = fig.Part(Polygon([(-22, -71), (22, -71), .. hem, (-22, -11)], 1), Petal, smooth: 0, contact: 3);
        fig.Shade(
            cloth,
            (x, _) =>
                Mod(x + 4, 9) switch
                {
                    < 1.4 => Shade,
                    > 4 and < 6 => Light,
                    _ => Base,
                }
        );
        // a pale stripe near the hem
        fig.Paint(cloth & fig.Mask((_, y) => y is > -18 and < -15), Cream, Light);
        // the beam with a golden sign, and a straw hat on top
        fig.Part(Box(-30, -82, 30, -74, 2), Wood, light: 0.25, contact: 3);
        fig.Part(Ellipse(0, -79, 8, 7, 2.4), Gold, glossy: true, contact: 1);
        fig.Stamp(-2, -82, ["GGGG", "G..G", "GGGG"]);
        fig.Part(Union(Ellipse(-14, -84, 11, 2.4, 2.3), Within(Ellipse(-14, -88, 6, 5), Above(-84))), Straw);
        return fig.Image();
    }

    public static Picture Mirror(Ramp frame)
    {
        var fig = Standing(44, 70, 64);
        // feet
        foreach (var side in Sides)
            fig.Part(Tube((side * 11, -3, 1.6), (side * 15, -1, 1.6)), frame);
        fig.Part(Ellipse(0, -31, 15, 28, 2.6), frame, glossy: frame == Gold, contact: 1);
        var glass = fig.Fill(Ellipse(0, -31, 11.4, 24.4, 2.6), Steel, Light);
        fig.Shade(glass & fig.Mask((x, y) => Abs(x + y + 38) < 4 || Abs(x + y + 29) < 1.2), Shine);
        fig.Shade(glass & fig.Mask((x, y) => x + y > -16), Base);
        return fig.Image();
    }
}
