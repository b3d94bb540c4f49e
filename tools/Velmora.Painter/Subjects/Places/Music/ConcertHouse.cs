using Velmora.Painter.Subjects.Props.Music;

namespace Velmora.Painter.Subjects.Places.Music;

/// <summary>
/// The concert house around the stages at night: seats, the foyer, and rooms for instruments. Only flames and the moon
/// keep their colours.
/// </summary>
sealed class ConcertHouse : ISubjects
{
    public void AddTo(Album album)
    {
        foreach (var (name, draw) in things)
            album.Add($"concert_house/{name}", () => Night.Darken(draw()));
        foreach (var name in new[] { "seat-side", "seat-arm", "pillar", "tub" })
            album.Add($"concert_house/{name}-far", () => Night.Darken(things[name](), deeper: 1));
        album.Add("concert_house/chandelier", () => Lit(Chandelier(), rings, 1));
        album.Add("concert_house/candelabrum", () => Lit(Candelabrum(), [(-14, -62), (0, -62), (14, -62)], 1.15));
        album.Add("concert_house/moon-window", () => Picture.Layered(Night.Darken(Window()), Moon()).At(40, 147));

        album.Add("concert_house/wall", () => Wall(isFoot: false));
        album.Add("concert_house/wall-foot", () => Wall(isFoot: true));
        album.Add("concert_house/cornice", Cornice);
        album.Add(
            "concert_house/chain",
            () => new Picture(2, Edges.Tile, (_, y) => Colour(Plum, y % 4 < 3 ? Shade : Line))
        );
        for (var i = 0; i < 4; i++)
        {
            var number = i;
            album.Add($"concert_house/floor-{i}", () => Boards(number));
        }
        album.Add("concert_house/marble", () => Tile((x, y) => x == 0 || y == 0 ? (Ink, Line) : (Plum, Line)));
        album.Add("concert_house/moonlight", Moonlight);
        album.Add(
            "concert_house/shadow",
            () =>
                new Picture(
                    64,
                    10,
                    (x, y) => Hypot((x + 0.5) / 32 - 1, (y + 0.5) / 5 - 1) < 1 ? Colour(Ink, Line, 130) : Rgba.Clear
                ).At(32, 5)
        );
        album.Add("concert_house/carpet-across", () => Lacquer.Carpet(Ember, Line, lies: true, trimStep: Line));
        album.Add("concert_house/carpet-down", () => Lacquer.Carpet(Ember, Line, lies: false, trimStep: Line));
    }

    static readonly Dictionary<string, Func<Picture>> things = new()
    {
        ["seat-side"] = Armchair,
        ["seat-arm"] = ArmchairsSide,
        ["seat-front"] = () => Seat(isFront: true),
        ["seat-back"] = () => Seat(isFront: false),
        ["box-open"] = () => Loge(15, 19),
        ["box-half"] = () => Loge(4, 12),
        ["box-shut"] = () => Loge(0, 0),
        ["pillar"] = Pillar,
        ["arch"] = Arch,
        ["stairs"] = Stairs,
        ["cloakroom"] = Backstage.Cloakroom,
        ["case-cello"] = Backstage.CelloCase,
        ["case-open"] = Backstage.OpenCase,
        ["case-trunk"] = Backstage.Trunk,
        ["case-drum"] = Backstage.DrumCase,
        ["curtain"] = Backstage.Curtain,
        ["window"] = Window,
        ["tub"] = Tub,
        ["covered-piano"] = Backstage.CoveredPiano,
    };

    // ---- floor and walls

    static Picture Tile(Func<int, int, Tone> tone) => new(Edges.Tile, Edges.Tile, (x, y) => Colour(tone(x, y)));

    /// <summary>A wall with the edge of a panel; at its foot there is a skirting board and a shadow.</summary>
    static Picture Wall(bool isFoot) =>
        Tile(
            (x, y) =>
                isFoot && y >= 27 ? (Ink, Line)
                : isFoot && y >= 19 ? (Plum, Shade)
                : (x < 2 ? Plum : Ink, Line)
        );

    /// <summary>The cornice where a storey ends and the next storey's floor begins.</summary>
    static Picture Cornice() =>
        new(
            Edges.Tile,
            12,
            (x, y) =>
                y switch
                {
                    0 or 11 => Colour(Ink, Line),
                    < 4 => Colour(Plum, Shade),
                    < 6 => Colour(Wood, Line),
                    _ => Colour(Plum, x % 8 < 4 ? Line : Shade),
                }
        );

    /// <summary>
    /// Two floorboards. Only two of the four pictures have a joint, the one in the upper board, the other in the lower
    /// one: boards with more joints looked like the bricks of a wall.
    /// </summary>
    static Picture Boards(int number) =>
        Tile((x, y) => (y % 16 == 0 || (x == 12 && number == y / 16) ? Ink : Plum, Line));

    static Picture Moonlight()
    {
        var fig = new Figure(110, 100);
        fig.Fill(Lacquer.Moonlight, Ink, Shade);
        return fig.Image().Trimmed();
    }

    // ---- where people sit

    /// <summary>The row of an armchair's canvas above which its back alone is seen.</summary>
    const int ArmRow = 24;

    /// <summary>A broad armchair for a spectator, which faces right.</summary>
    static Picture Armchair()
    {
        var fig = Standing(48, 48, 44);
        // the shadow, a broad foot, the back, the cushion, and a wooden arm with its post
        fig.Fill(Ellipse(-2, -0.5, 15, 2.5), Ink, Line);
        fig.Part(Polygon([(-13, -9), (7, -9), (5, -0.6), (-11, -0.6)], 1), Chestnut, light: 0.4);
        fig.Part(Tube((-13, -11, 5), (-17, -31, 5)), Berry, glossy: true, light: 0.3);
        fig.Part(Pillow(-13, -15, 12, -5.6, 3), Berry, glossy: true, light: 0.4);
        fig.Part(Tube((-12, -18, 1.5), (7, -18, 1.5), (9, -13, 1.5)), Chestnut, light: 0.4);
        return fig.Image();
    }

    /// <summary>The lower part of the same armchair, which hides the feet of whoever sits there.</summary>
    static Picture ArmchairsSide()
    {
        var chair = Armchair();
        return new(chair.Width, chair.Height, (x, y) => y < ArmRow ? Rgba.Clear : chair[x, y]) { Pivot = chair.Pivot };
    }

    static Picture Seat(bool isFront)
    {
        var fig = Standing(32, 40, 36);
        // foot, back, seat, armrests
        fig.Part(Box(-8, -8, 8, -0.6, 1), Chestnut);
        fig.Part(Pillow(-10.6, -29, 10.6, -8, 4), Berry, light: isFront ? 0.1 : -0.1);
        if (isFront)
            fig.Part(Pillow(-9, -14, 9, -5, 3), Berry, light: 0.2, contact: 2);
        foreach (var side in Sides)
            fig.Part(Tube((side * 11, -18, 1.3), (side * 11, -5, 1.3)), Chestnut);
        return fig.Image();
    }

    /// <summary>A box of the balcony. Boxes can stand side by side.</summary>
    /// <param name="waist">Half the free width between the curtains at half height; 0 when they are shut.</param>
    static Picture Loge(double waist, double hem)
    {
        var fig = Standing(72, 104, 99);
        var arch = Union(Ellipse(0, -64, 25, 24), Box(-25, -64, 25, -20));
        // the golden arch, and the dark behind it
        fig.Part(Union(Ellipse(0, -64, 29, 28), Box(-29, -64, 29, -20)), Gold);
        fig.Part(arch, Plum, flat: Shade);
        fig.Fill(Within(arch, Above(-70)), Plum, Line);
        // two seats
        if (hem > 0)
            foreach (var x in new[] { -10, 10 })
                fig.Part(Pillow(x - 7, -44, x + 7, -20, 4), Berry, light: -0.1);
        // curtains, held back by golden cords
        foreach (var side in Sides)
        {
            var cloth = Polygon(
                [
                    (side * 26, -92),
                    (side * waist * 0.4, -92),
                    (side * waist, -52),
                    (side * hem, -36),
                    (side * (hem - 2), -18),
                    (side * 26, -18),
                ],
                1
            );
            var folds = fig.Part(Within(arch, cloth), Berry, smooth: 0, contact: 1);
            fig.Shade(folds & fig.Mask((x, _) => Mod(Floor(x), 6) < 2), Shade);
            if (hem > 0)
                fig.Part(Tube((side * hem, -37, 1.8), (side * 25, -40, 1.8)), Gold);
        }
        // scallops below the arch
        for (var i = -2; i <= 2; i++)
            fig.Part(Within(Ellipse(i * 10, -84 + Abs(i) * 4, 6, 7), Ellipse(0, -64, 27, 26)), Berry, light: 0.1);
        // the balustrade with a golden ornament, its padded top, its foot
        fig.Part(Box(-34, -26, 34, -3, 2), Cream, contact: 2);
        foreach (var x in new[] { -20, 0, 20 })
            fig.Part(Arc(x, -20, 8, 8, 10, 170, 1.2), Gold);
        fig.Part(Ellipse(0, -14, 4, 5), Gold, glossy: true);
        fig.Part(Box(-35, -30, 35, -25, 1.4), Berry, light: 0.2);
        fig.Part(Box(-35, -5, 35, -1, 1.4), Gold);
        return fig.Image();
    }

    /// <summary>A pillar, which stands between boxes or alone in the foyer.</summary>
    static Picture Pillar()
    {
        var fig = Standing(40, 128, 123);
        // the foot
        fig.Part(Box(-11, -8, 11, -1, 2), Cream);
        var shaft = fig.Part(Box(-8, -108, 8, -8, 4), Cream);
        fig.Shade(shaft & fig.Mask((x, _) => Mod(Floor(x), 5) == 0), Shade);
        // the golden ring, the capital, the slab on top
        fig.Part(Tube((-8, -10, 2), (8, -10, 2)), Gold);
        fig.Part(Polygon([(-8, -106), (8, -106), (13, -116), (-13, -116)], 2), Gold);
        fig.Part(Box(-14, -120, 14, -115, 1.4), Cream);
        return fig.Image();
    }

    // ---- light

    /// <summary>
    /// The places of the chandelier's candles. All stand on the near half of their ring: behind them, others would look
    /// like second flames.
    /// </summary>
    static readonly (double X, double Y)[] rings =
    [
        .. Evenly(0, 180, 5).Select(angle => OnEllipse(0, -58, 22, 5, angle)),
        .. Evenly(0, 180, 7).Select(angle => OnEllipse(0, -34, 42, 10, angle)),
    ];

    /// <summary>A darkened lamp with bright flames on its candles.</summary>
    static Picture Lit(Picture lamp, (double X, double Y)[] candles, double size)
    {
        var (x, y) = lamp.Pivot!.Value;
        var fig = new Figure(lamp.Width, lamp.Height, origin: (x, y));
        foreach (var (left, foot) in candles)
        {
            fig.Fill(Tube((left, foot - 12, 1.8 * size), (left + 0.4, foot - 16 * size, 0.7)), Ember, Base);
            fig.Fill(Ellipse(left, foot - 12, 1, 1.6 * size), Gold, Light);
        }
        return Picture.Layered(Night.Darken(lamp), Gilded(lamp, candles), fig.Image()).At(x, y);
    }

    /// <summary>What the flames light of a lamp's gold. Without it, by night the lamp would look like wood.</summary>
    static Picture Gilded(Picture lamp, (double X, double Y)[] candles)
    {
        const double reach = 13;
        var (x, y) = lamp.Pivot!.Value;
        return new(
            lamp.Width,
            lamp.Height,
            (column, row) =>
                ToneOf(lamp[column, row]) is (Gold, > Shade and var step)
                && candles.Any(candle => Hypot(column - x - candle.X, row - y - candle.Y) < reach)
                    ? Colour(Gold, step == Base ? Line : Shade)
                    : Rgba.Clear
        );
    }

    /// <summary>A chandelier with two rings of candles. Its pivot is the point where the chain holds it.</summary>
    static Picture Chandelier()
    {
        var fig = Standing(112, 112, 100);
        fig.Part(Tube((0, -98, 1.2), (0, -60, 1.2)), Steel);
        foreach (var (y, rx, ry, first, count) in new[] { (-58, 24, 7, 0, 5), (-34, 44, 12, 5, 7) })
        {
            // the ring, what it hangs from, and its candles with a crystal below each
            fig.Part(Without(Ellipse(0, y, rx, ry), Ellipse(0, y - 1, rx - 4, ry - 3.4)), Gold, glossy: true);
            foreach (var side in Sides)
                fig.Part(Tube((0, y - 18, 1.4), (side * (rx - 2), y, 1.4)), Gold);
            foreach (var (x, foot) in rings.Skip(first).Take(count))
            {
                fig.Part(Box(x - 1.6, foot - 9, x + 1.6, foot, 1), Cream);
                fig.Part(Polygon([(x, foot + 2), (x + 2, foot + 5), (x, foot + 9), (x - 2, foot + 5)], 1), Water);
            }
        }
        // the stem with a crystal at its end
        fig.Part(Tube((0, -62, 3), (0, -20, 4)), Gold, glossy: true);
        fig.Part(Ellipse(0, -18, 7, 6), Gold, glossy: true);
        fig.Part(Ellipse(0, -9, 3, 4), Water, glossy: true);
        return fig.Image();
    }

    static Picture Candelabrum()
    {
        var fig = Standing(48, 88, 83);
        // foot and stem
        fig.Part(Polygon([(-9, -4), (9, -4), (12, -0.6), (-12, -0.6)], 1.4), Gold);
        fig.Part(Tube((0, -4, 2.4), (0, -60, 1.8)), Gold, glossy: true);
        fig.Part(Ellipse(0, -30, 4, 3), Gold, glossy: true);
        // arms with three candles
        fig.Part(Arc(0, -60, 14, 12, 0, 180, 1.8), Gold, glossy: true);
        foreach (var x in new[] { -14, 0, 14 })
        {
            fig.Part(Box(x - 2, -71, x + 2, -61, 1), Cream);
            fig.Part(Ellipse(x, -60, 4, 2), Gold, glossy: true);
        }
        return fig.Image();
    }

    static Shape Pane => Union(Ellipse(0, -108, 27, 26), Box(-27, -108, 27, -11));

    /// <summary>A tall window with the night sky.</summary>
    static Picture Window()
    {
        var fig = Standing(80, 152, 147);
        // the frame
        fig.Part(Union(Ellipse(0, -108, 33, 32), Box(-33, -108, 33, -6)), Cream);
        var pane = fig.Part(Pane, Sky, flat: Base);
        // hills at night
        fig.Fill(Union(Ellipse(-18, -14, 22, 17), Ellipse(10, -12, 24, 26)), Sky, Shade, pane);
        // bars
        foreach (var x in new[] { -9, 8 })
            fig.Fill(Box(x, -134, x + 2, -11), Cream, Base, pane);
        foreach (var y in new[] { -108, -76, -44 })
            fig.Fill(Box(-27, y, 27, y + 2), Cream, Base, pane);
        // the sill
        fig.Part(Box(-37, -9, 37, -1, 2), Cream, contact: 2);
        return fig.Image();
    }

    static Picture Moon()
    {
        var fig = Standing(80, 152, 147);
        fig.Fill(Without(Ellipse(-1, -92, 6.6), Ellipse(-4, -94, 6)), Gold, Shine);
        foreach (var (x, y) in new[] { (-17, -118), (15, -116), (-18, -64), (16, -58) })
            fig.Fill(Box(x, y, x + 2, y + 2), Steel, Light);
        return fig.Image();
    }

    // ---- foyer

    /// <summary>An arch that leads on behind the stairs.</summary>
    static Picture Arch()
    {
        var fig = Standing(136, 128, 124);
        foreach (var (reach, ramp, step) in new[] { (60, Gold, Base), (56, Plum, Light), (52, Sky, Shade) })
            fig.Fill(Union(Ellipse(0, -58, reach), Box(-reach, -58, reach, 0)), ramp, step);
        return fig.Image();
    }

    /// <summary>Carpeted stairs to the upper floors.</summary>
    static Picture Stairs()
    {
        const int count = 11;
        const double halfWidth = 56;
        var fig = Standing(144, count * 10 + 40, count * 10 + 34);
        for (var i = 0; i < count; i++)
        {
            var y = (i - count) * 10;
            // a marble step with a carpet in its middle
            foreach (var (half, ramp) in new[] { (halfWidth, Cream), (halfWidth * 0.56, Berry) })
            {
                fig.Fill(Box(-half, y, half, y + 5), ramp, Light);
                fig.Fill(Box(-half, y + 5, half, y + 10), ramp, Shade);
            }
            fig.Fill(Box(-halfWidth * 0.56, y + 8, halfWidth * 0.56, y + 9), Gold, Base);
        }
        // railings with golden balls
        foreach (var x in new[] { -halfWidth, halfWidth })
        {
            fig.Part(Box(x - 5, -count * 10 - 14, x + 5, -1, 3), Cream, light: 0.1);
            fig.Part(Tube((x, -count * 10 - 16, 3), (x, -12, 3)), Gold);
            fig.Part(Box(x - 7, -16, x + 7, 0, 2), Cream);
            fig.Part(Ellipse(x, -21, 6), Gold, glossy: true);
        }
        return fig.Image();
    }

    /// <summary>A potted tree of the Music world.</summary>
    static Picture Tub()
    {
        var fig = Standing(80, 104, 99);
        // the tub
        fig.Part(Polygon([(-15, -20), (15, -20), (12, -1), (-12, -1)], 3), Cream);
        fig.Part(Box(-17, -24, 17, -18, 1.6), Gold, contact: 1);
        var tree = new Picture(80, 104);
        tree.Add(Plants.Tree(0).Crop(0, 0, 80, 76), 0, 4);
        return Picture.Layered(tree, fig.Image()).At(40, 99);
    }
}
