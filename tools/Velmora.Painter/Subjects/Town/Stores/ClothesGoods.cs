namespace Velmora.Painter.Subjects.Town.Stores;

/// <summary>Things inside the sheep's clothes store, made of yarn and wood.</summary>
sealed class ClothesGoods : ISubjects
{
    public void AddTo(Album album)
    {
        album.AddStanding("clothes_goods/desk", Desk);
        album.AddStanding("clothes_goods/shelf", Shelf);
        album.AddStanding("clothes_goods/rail", Rail);
        album.AddStanding("clothes_goods/stand-mage", () => DressStand(Violet, Violet));
        album.AddStanding("clothes_goods/stand-farm", () => DressStand(Sky, Straw));
        album.AddStanding("clothes_goods/cabin", Cabin);
        album.AddStanding("clothes_goods/basket", Basket);
        album.AddStanding("clothes_goods/spool", () => Spool(Berry));
        album.AddStanding("clothes_goods/spool-gold", () => Spool(Gold));
        album.AddStanding("clothes_goods/mirror", () => Mirror(Wood));
        album.Add("clothes_goods/rug", Rug);
        album.Add("clothes_goods/thread", Thread);
        album.Add("outdoors/window", Window);
    }

    /// <summary>
    /// The counter: patchwork hangs over its front, and on top are a sewing machine and the sheep's knitting.
    /// </summary>
    static Picture Desk()
    {
        var (fig, front, _) = Counter.Build(160, Wood, Path);
        fig.Planks(front, -78, 13);
        PaintQuilt(fig);
        // sewing machine
        // the table, the machine's arm and needle rod
        fig.Part(Box(-70, -43, -42, -38, 1.5), Wood, contact: 2);
        fig.Part(
            Union(Box(-68, -62, -46, -55, 2.5), Box(-54, -60, -46, -43, 2), Box(-68, -58, -63, -48, 1.5)),
            Sky,
            glossy: true
        );
        // the wheel, the needle, a spool of thread
        fig.Part(Ellipse(-44, -56, 3, 5), Gold, glossy: true);
        fig.Fill(Box(-66, -48, -65, -42), Steel, Light);
        fig.Part(Box(-60, -67, -55, -62, 0.8), Berry);
        // the cloth that is being sewn
        fig.Part(Polygon([(-78, -44), (-58, -43), (-58, -39), (-76, -38)], 1), Petal);
        // knitting
        fig.Part(Polygon([(40, -47), (56, -47), (58, -37), (38, -37)], 1.5), Leaf, light: 0.2, contact: 1);
        foreach (var y in new[] { -44, -41 })
            fig.Fill(Box(40, y, 57, y + 1), Leaf, Shade);
        // needles
        foreach (var (x, end) in new[] { (37, 52), (60, 44) })
            fig.Part(Tube((x, -54, 0.8), (end, -46, 0.8)), Path);
        // a jar of buttons
        fig.Part(Box(64, -53, 74, -41, 2.5), FeltMint, light: 0.3, glossy: true, contact: 1);
        fig.Part(Box(63, -56, 75, -52, 1), Wood);
        foreach (var (x, y, ramp) in new[] { (66, -46, Berry), (70, -47, Gold), (68, -44, Sky), (71, -43, Petal) })
            fig.Stamp(x, y, ["**", "**"], new() { ['*'] = (ramp, Base) });
        return fig.Image();
    }

    static void PaintQuilt(Figure fig)
    {
        Tone[] patches = [(Berry, Base), (FeltMint, Light), (Gold, Base), (Cream, Light), (Sky, Base)];
        var hem = Enumerable.Range(0, 11).Select(k => (60.0 - k * 12, k % 2 == 0 ? -9.0 : -7.0));
        fig.Change(
            fig.Part(Polygon([(-60, -30), (60, -30), .. hem], 1), Cream, flat: Light, contact: 2),
            dot =>
            {
                var (ramp, step) = patches[
                    (int)Mod(Floor((dot.X + 60) / 12) + 2 * Floor((dot.Y + 30) / 10), patches.Length)
                ];
                return (ramp, Mod(dot.X, 12) < 1 || Mod(dot.Y, 10) < 1 ? step - 1 : step);
            }
        );
    }

    /// <summary>A shelf with a ball of yarn in every box, and an animal in one of them.</summary>
    static Picture Shelf()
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

    static Picture Rail()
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
    static Picture DressStand(Ramp coat, Ramp hat)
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
    static Picture Cabin()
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

    /// <summary>A basket of wool in which a slime sits.</summary>
    static Picture Basket()
    {
        var fig = Standing(60, 52, 46);
        fig.PaintYarn(-15, -17, 8, Berry);
        fig.PaintYarn(16, -17, 7.4, Gold);
        // a slime in a woolly hat
        fig.Part(Ellipse(1, -23, 12, 10, 2.3), Sky, glossy: true, contact: 1);
        fig.Stamp(-5, -22, ["K..K...K..K", ".KK.....KK.", ".....K....."]);
        fig.Stamp(-7, -19, ["pp...........pp"]);
        fig.Part(Within(Ellipse(1, -30, 11, 8.4), Above(-28)), Leaf, contact: 1);
        fig.Part(Tube((-9.4, -27.4, 1.9), (11.4, -27.4, 1.9)), Leaf, light: 0.3);
        fig.Part(Ellipse(2, -39, 3, 2.8), Cream);

        var weave = Polygon([(-22, -15), (22, -15), (17, 0), (-17, 0)], 3);
        var basket = fig.Part(weave, Straw, smooth: 0, contact: 2);
        fig.Shade(basket, (x, y) => Mod(Floor((x + 22) / 5) + Floor((y + 15) / 4), 2) < 1 ? Shade : Base);
        fig.Part(Tube((-22, -15, 2), (22, -15, 2)), Straw, light: 0.2, contact: 1);
        return fig.Image();
    }

    /// <summary>A stool shaped like a spool of thread.</summary>
    static Picture Spool(Ramp thread)
    {
        var fig = Standing(32, 34, 30);
        // the lower disc, the thread, the upper disc
        fig.Part(Ellipse(0, -4, 10.6, 4), Path);
        var yarn = fig.Part(Box(-7, -17, 7, -5, 1.5), thread, smooth: 0, contact: 1);
        fig.Shade(yarn & fig.Mask((_, y) => Mod(y, 3) < 1), Shade);
        fig.Part(Union(Ellipse(0, -17, 10.6, 4), Ellipse(0, -19, 10.6, 4)), Path, flat: Shade, contact: 1);
        fig.Part(Ellipse(0, -20, 10.6, 4), Path, flat: Light);
        fig.Fill(Ellipse(0, -20, 3, 1.4), Path, Line);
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

    // ---- what lies flat or hangs on the wall

    static Picture Rug()
    {
        const double half = 62;
        const double high = 39;
        Tone[] rows =
        [
            (Cream, Light),
            (Petal, Base),
            (Petal, Light),
            (Petal, Light),
            (Cream, Light),
            (Petal, Base),
            (Petal, Light),
            (Cream, Light),
        ];
        var fig = new Figure(128, 82, origin: (64, 41));
        fig.Change(
            fig.Part(Ellipse(0, 0, half, high, 2.1), Petal, flat: Light),
            dot =>
            {
                var row = (int)Floor(Hypot(dot.X / half, dot.Y / high) * rows.Length);
                if (row >= rows.Length)
                    return (Petal, Light);
                var isStitch = Mod(Atan2(dot.Y / high, dot.X / half) * 180 / PI + row * 9, 18) < 2;
                return isStitch && row == rows.Length - 1 ? (Cream, Base) : rows[row];
            }
        );
        return fig.Image();
    }

    /// <summary>A ball of yarn that has rolled off the rug, still joined to it by its thread.</summary>
    static Picture Thread()
    {
        var fig = Standing(92, 24, 20);
        List<(double X, double Y)> way =
        [
            .. Enumerable.Range(0, 15).Select(k => (-40.0 + k * 5, -6 + 4.4 * Sin(k * 0.9) * (1 - k / 16.0))),
        ];
        fig.Stroke(way, Petal, Shade, 0.9);
        fig.Stroke(way.Select(point => (point.X, point.Y - 0.8)), Petal, Base);
        fig.PaintYarn(33, -7, 7, Petal);
        return fig.Image();
    }

    /// <summary>A window with red curtains and a view of meadows and clouds.</summary>
    static Picture Window()
    {
        var fig = new Figure(50, 50, origin: (25, 0));
        // the frame
        fig.Part(Union(Box(-15, 12, 15, 42, 1.5), Ellipse(0, 14, 15, 11)), Wood);
        var view = fig.Fill(Union(Box(-12, 14, 12, 39), Ellipse(0, 14, 12, 8)), Sky, Shine);
        // clouds, then a meadow and a tree
        fig.Fill(Ellipse(-5, 20, 5, 2.6), White, only: view);
        fig.Fill(Ellipse(-1, 21, 4.6, 2.4), White, only: view);
        fig.Fill(Ellipse(4, 44, 16, 11), Meadow, Base, view);
        fig.Fill(Ellipse(-10, 43, 9, 8), Leaf, Base, view);
        // bars
        fig.Fill(Box(-0.8, 8, 0.8, 42), Wood, Shade, view);
        fig.Fill(Box(-16, 25.5, 16, 27), Wood, Shade, view);
        // curtains and their rail
        foreach (var side in Sides)
        {
            (double X, double Y)[] cloth = [(18, 8), (4, 8), (9, 24), (12, 40), (18, 40)];
            var curtain = fig.Part(Polygon([.. cloth.Select(point => (side * point.X, point.Y))], 1.5), Berry);
            fig.Shade(curtain & fig.Mask((x, _) => Mod(x, 5) < 1.2), Shade);
        }
        fig.Part(Box(-20, 5, 20, 9, 1), Wood, contact: 1);
        return fig.Image();
    }
}
