namespace Velmora.Painter.Subjects.Landmarks;

/// <summary>
/// Landmarks of the Toy stages: large toys on two to four cells. In other stages they lie around the playroom, in late
/// light.
/// </summary>
sealed class ToyLandmarks : ISubjects
{
    public void AddTo(Album album)
    {
        Add(album, "toy_chest", ToyChest);
        Add(album, "snow_globe", () => SnowGlobe(0), ("snow-1", () => SnowGlobe(3)), ("snow-2", () => SnowGlobe(6)));
        Add(album, "crash_wall", CrashWall);
        Add(album, "alarm_clock", () => AlarmClock(0), ("left", () => AlarmClock(-1)), ("right", () => AlarmClock(1)));
        Add(album, "bowling_pins", BowlingPins);
        Add(album, "nesting_family", NestingFamily);
        Add(album, "batteries", Batteries);
        Add(album, "moon_lamp", () => MoonLamp(0), ("left", () => MoonLamp(-2)), ("right", () => MoonLamp(2)));
    }

    /// <summary>Adds a landmark, its further pictures, and its darker version for the playroom.</summary>
    public static void Add(
        Album album,
        string sheet,
        Func<Picture> draw,
        params (string Name, Func<Picture> Draw)[] others
    )
    {
        album.Add($"{sheet}/{sheet}", draw);
        foreach (var (name, drawOther) in others)
            album.Add($"{sheet}/{name}", drawOther);
        album.Add($"{sheet}/late", () => LateLight.On(draw()));
    }

    /// <summary>An open toy chest, full of toys.</summary>
    static Picture ToyChest()
    {
        var fig = Standing(112, 96, 90);
        // the lid from inside
        fig.Part(Box(-44, -78, 44, -36, 4), Sky, contact: 2);
        fig.Part(Box(-38, -72, 38, -30, 2), Sky, flat: Shade, seam: Seam.Shade);
        // a rattle, a ball, a bear, a block
        fig.Part(Tube((24, -40, 3), (30, -70, 3)), Cream);
        fig.Part(Ellipse(31, -73, 6.4), Berry, glossy: true);
        fig.Part(Ellipse(-25, -46, 13), Berry, glossy: true, patches: [(Box(-29, -70, -21, -20), Cream)]);
        foreach (var x in new[] { -9, 11 })
            fig.Part(Ellipse(x, -61, 5.4), Straw);
        fig.Part(Ellipse(1, -50, 14, 12.4, 2.2), Straw, contact: 1);
        fig.ToyEyes(1, -52, 11, ToyMood.Calm);
        fig.Part(Ellipse(1, -45, 5.4, 4), Cream, seam: Seam.Shade, flat: Light);
        fig.StampMiddle(1, -46, ["KKK", ".K."]);
        fig.Block(25, -32, 15, 13, 5, Leaf);
        fig.Print("moon", 26, -38);

        // the front with its golden edge, corners and star
        fig.Part(Box(-47, -37, 47, 0, 3), Sky, contact: 3);
        fig.Part(Box(-49, -40, 49, -33, 2), Gold, glossy: true, contact: 2);
        foreach (var x in new[] { -41, 41 })
        {
            fig.Part(Box(x - 6, -33, x + 6, 0, 2), Gold, glossy: true);
            foreach (var y in new[] { -27, -6 })
                fig.StampMiddle(x, y, ["SG"], new() { ['S'] = (Gold, Shine) });
        }
        fig.Part(ToyKit.StarShape(0, -16, 13), Cream, flat: Light, seam: Seam.Shade, outline: Sky);
        return fig.Image();
    }

    /// <summary>A snow globe with a frozen pond.</summary>
    /// <param name="fallen">How far the snow has come down.</param>
    static Picture SnowGlobe(int fallen)
    {
        var fig = Standing(80, 96, 90);
        var glass = Ellipse(0, -49, 33);
        fig.Part(glass, Sky, flat: Light);
        // snow on the ground, and the frozen pond with traces of skates
        fig.Fill(Within(glass, Ellipse(0, -26, 40, 18)), Cream, Shine);
        fig.Fill(Ellipse(2, -27, 21, 7), Water, Shine);
        fig.Fill(Ellipse(2, -27, 19, 5.4), Sky, Shine);
        fig.Stroke([(-8, -27), (4, -25), (13, -28)], White, Line, 0.6);
        // firs of three tiers, with snow on their tips
        foreach (var (x, foot, size) in new[] { (-18, -34, 1.0), (17, -36, 0.8) })
        {
            for (var k = 0; k < 3; k++)
            {
                var (width, top) = (9 - k * 2, foot - 5 - k * 6 * size);
                fig.Part(Polygon([(x, top - 9 * size), (x + width * size, top), (x - width * size, top)], 2), Leaf);
            }
            fig.Fill(Ellipse(x, foot - 26 * size, 2), White);
        }
        // a house
        fig.Part(Box(-5, -48, 9, -36, 1), Ember);
        fig.Part(Polygon([(-8, -47), (2, -57), (12, -47)], 1), Berry);
        fig.Fill(Box(0, -43, 4, -36), Gold, Light);
        (int, int)[] flakes = [(-20, -66), (-7, -73), (8, -67), (22, -58), (-25, -52), (17, -72), (-1, -63)];
        foreach (var (x, y) in flakes)
            fig.Fill(Box(x, y + fallen, x + 2, y + 2 + fallen), White);
        // the rim of the glass, and a glint
        fig.Fill(Within(glass, Without(glass, Ellipse(2.4, -46.6, 32))), Sky, Shine);
        fig.Fill(Without(Within(glass, Ellipse(0, -49, 31)), Ellipse(-3.4, -52.4, 31)), Sky, Base);
        fig.Stroke([(-22, -61), (-18, -68), (-12, -73)], White, Line, 1.4);

        // the foot with a plate
        fig.Part(Polygon([(-27, -20), (27, -20), (32, 0), (-32, 0)], 3), Wood, contact: 2);
        fig.Part(Box(-29, -22, 29, -17, 2), Gold, glossy: true, contact: 1);
        fig.Part(Pillow(-13, -13, 13, -3), Gold, flat: Light, seam: Seam.Shade);
        fig.StampMiddle(0, -8, ["G.GGG.GG.G"]);
        return fig.Image();
    }

    /// <summary>A padded wall with a target between tyres, which shows traces of earlier crashes.</summary>
    static Picture CrashWall()
    {
        var fig = Standing(128, 92, 86);
        // the wall on its posts
        foreach (var x in new[] { -34, 34 })
            fig.Part(Box(x - 3, -70, x + 3, 0, 1), Wood);
        var board = fig.Part(Box(-40, -78, 40, -10, 4), Cream, contact: 2);
        fig.Paint(board & fig.Mask((x, y) => y is < -70 or > -18 && Mod(Floor((x + 40) / 8), 2) == 0), Ink, Base);
        // the target
        foreach (var (radius, ramp) in new[] { (24, Berry), (17, Cream), (10, Berry), (4, Gold) })
            fig.Fill(Ellipse(0, -44, radius), ramp, ramp == Cream ? Light : Base);
        fig.Fill(Without(Ellipse(0, -44, 24), Ellipse(1.5, -42.5, 23.5)), Berry, Light);
        // a crack and a plaster
        fig.Stroke([(13, -66), (18, -60), (15, -56), (21, -50)], Ink, Shade, 0.7);
        fig.Part(Polygon([(-30, -60), (-18, -64), (-16, -57), (-28, -53)], 1), Straw, flat: Light);
        // piles of tyres: how many lie in each
        foreach (var (x, count) in new[] { (-47, 4), (47, 3), (-27, 1), (28, 1) })
        {
            for (var k = 0; k < count; k++)
            {
                var y = -7 - k * 11;
                fig.Part(Ellipse(x + k % 2 * 2, y, 14, 7.4, 2.6), Ink, light: -0.1, contact: 1);
                fig.Mark(Box(x - 9, y + 2, x - 5, y + 5), Ink, Light);
                fig.Mark(Box(x + 1, y + 3, x + 5, y + 6), Ink, Light);
            }
            fig.Part(Ellipse(x + (count - 1) % 2 * 2, 2 - count * 11, 6.6, 2.6), Ink, flat: Line, seam: Seam.Shade);
        }
        return fig.Image();
    }

    /// <summary>An alarm clock that shows whose turn it is.</summary>
    /// <param name="ring">The side to which the ringing clock shakes.</param>
    static Picture AlarmClock(int ring)
    {
        var fig = Standing(96, 100, 94, right: ring);
        PaintClock(fig, ring);
        return fig.Image();
    }

    /// <param name="ring">Position of the clock's hammer.</param>
    public static void PaintClock(Figure fig, int ring = 0)
    {
        foreach (var side in Sides)
        {
            // feet, then the bells and what holds them
            fig.Part(Tube((side * 18, -14, 4), (side * 27, -3, 4)), Gold, glossy: true);
            fig.Part(Tube((side * 14, -74, 2), (side * 18, -79, 2)), Gold);
            fig.Part(
                Within(
                    Ellipse(side * 21, -77, 14, 12, turn: side * 30),
                    Polygon([(side * 2, -74), (side * 30, -58), (side * 46, -92), (side * 8, -100)])
                ),
                Gold,
                glossy: true
            );
            fig.Part(Ellipse(side * 25, -88, 2.6), Gold);
        }
        // the hammer between the bells
        fig.Part(Tube((0, -76, 1.8), (ring * 5, -87, 1.8)), Steel);
        fig.Part(Ellipse(ring * 5, -88, 5.4, 3.6), Berry, glossy: true);
        // the case and the dial
        fig.Part(Ellipse(0, -42, 36), Berry, glossy: true, contact: 2);
        fig.Part(Ellipse(0, -42, 28), Cream, flat: Light);
        fig.Fill(Without(Ellipse(0, -42, 28), Ellipse(1.6, -40.4, 27.4)), Cream, Shade);
        for (var hour = 0; hour < 12; hour++)
        {
            var (x, y) = OnEllipse(0, -42, 23, 23, hour * 30);
            var isQuarter = hour % 3 == 0;
            fig.Fill(Ellipse(x, y, isQuarter ? 2.2 : 1.1), isQuarter ? Berry : Cream, isQuarter ? Base : Shade);
        }
        // eyes, cheeks, mouth
        foreach (var side in Sides)
        {
            fig.StampMiddle(side * 9, -47, [".KKK.", "KWWKK", "KWWKK", "KKKKK", "KKKiK", ".KKK."]);
            fig.StampMiddle(side * 15, -38, ["ppp", "ppp"]);
        }
        fig.Stroke([(-5, -32), (0, -29), (5, -32)], Ink, Line, 0.7);
        // the hands
        fig.Stroke([(0, -42), (13, -57)], Sky, Shade, 1.4);
        fig.Stroke([(0, -42), (-17, -42)], Sky, Shade, 1.4);
        fig.Part(Ellipse(0, -42, 3), Gold, glossy: true);
    }

    /// <summary>Six standing bowling pins and a ball.</summary>
    static Picture BowlingPins()
    {
        var fig = Standing(112, 92, 86);
        foreach (var (row, places) in new[] { (0, new[] { -30, 0, 30 }), (1, [-15, 15]), (2, [0]) })
        foreach (var x in places)
        {
            var y = -18 + row * 9;
            PaintPin(fig, x, y, Berry);
            fig.StampMiddle(x, y - 52, ["KK...KK", "KK...KK"]);
            fig.StampMiddle(x, y - 20, ToyKit.Sign("star"), new() { ['a'] = (Gold, Base), ['b'] = (Gold, Shade) });
        }
        // the ball with its three holes
        fig.Part(Ellipse(39, -15, 15), Violet, glossy: true, contact: 2);
        foreach (var (x, y) in new[] { (34, -20), (40, -22), (37, -15) })
            fig.Fill(Ellipse(x, y, 1.8), Violet, Line);
        return fig.Image();
    }

    public static void PaintPin(Figure fig, double x, double y, Ramp bands)
    {
        var pin = Union(
            Tube((x, y - 12, 10), (x, y - 22, 10.4), (x, y - 38, 5.4), (x, y - 50, 7)),
            Box(x - 7, y - 10, x + 7, y, 2)
        );
        fig.Part(pin, Cream, light: 0.1, contact: 2);
        // two rings around the neck
        foreach (var band in new[] { -39, -35 })
            fig.Mark(Within(pin, Box(x - 12, y + band, x + 12, y + band + 2)), bands, Base);
    }

    // ---- the nesting family

    /// <summary>A family of nesting dolls, from the grandmother to the smallest.</summary>
    static Picture NestingFamily()
    {
        var fig = Standing(128, 112, 106);
        // the shelf on which they stand
        fig.Part(Box(-56, -9, 56, 0, 2), Wood);
        PaintDoll(fig, -23, -6, 2.05, Violet);
        PaintDoll(fig, 19, -5, 1.32, Sky);
        PaintDoll(fig, 44, -4, 0.8, Leaf);
        fig.Part(Box(-58, -5, 58, 2, 2), Wood, light: 0.2, contact: 1);
        return fig.Image();
    }

    /// <summary>A nesting hen of any size, asleep.</summary>
    static void PaintDoll(Figure fig, double x, double foot, double size, Ramp ramp)
    {
        (double X, double Y) At(double dx, double dy) => (x + dx * size, foot + dy * size);
        Shape Egg(double dx, double dy, double rx, double ry, double power = 2)
        {
            var (cx, cy) = At(dx, dy);
            return Ellipse(cx, cy, rx * size, ry * size, power);
        }

        // the comb
        foreach (var (dx, dy, radius) in new[] { (-4.6, -42, 3), (4.4, -42, 2.8), (0, -44, 3.6) })
            fig.Part(Egg(dx, dy, radius, radius), Berry, glossy: true);
        var whole = Union(
            Egg(0, -14, 15, 14, 2.5),
            Egg(0, -32, 11.4, 11, 2.2),
            Polygon([At(-11, -29), At(11, -29), At(14.4, -17), At(-14.4, -17)], 5)
        );
        fig.Part(whole, ramp, glossy: true, contact: 2);
        // the seam between both halves
        fig.Mark(Within(whole, Box(x - 40 * size, foot - 19 * size, x + 40 * size, foot - 16.4 * size)), Gold, Base);
        // a flower on the belly
        fig.Part(Egg(0, -8.4, 7.4, 6), Cream, flat: Light, seam: Seam.Shade);
        for (var petal = 0; petal < 5; petal++)
        {
            var (dx, dy) = OnEllipse(0, -8.4, 3.2, 3, petal * 72 - 90);
            fig.Fill(Egg(dx, dy, 1.7, 1.7), Berry, Base);
        }
        fig.Fill(Egg(0, -8.4, 1.5, 1.5), Gold, Light);
        // the face in its golden hood
        fig.Part(Egg(0, -31, 9.2, 8.6, 2.2), Gold, flat: Base, seam: Seam.Shade);
        fig.Part(Egg(0, -30.8, 7.8, 7.3, 2.2), Cream, seam: Seam.None, light: 0.1);
        if (size > 1.4)
            foreach (var side in Sides)
            {
                fig.Stroke([At(side * 5.6, -32.6), At(side * 4, -31), At(side * 2.2, -32.6)], Ink, Line, 0.9);
                fig.Fill(Egg(side * 5.4, -28.4, 1.5, 1), Petal, Base);
            }
        else
            fig.ToyEyes(x, foot - 32 * size, 9 * size, ToyMood.Asleep);
        fig.Part(Polygon([At(-2.4, -29.4), At(2.4, -29.4), At(0, -25.6)], 1.2), Gold, glossy: true);
    }

    /// <summary>Batteries, which attract the robots.</summary>
    static Picture Batteries()
    {
        const int High = 72;
        var fig = Standing(96, 100, 94);
        foreach (var x in new[] { -20, 20 })
        {
            // the pole is seen twice: its lower end is hidden by the cell
            fig.Part(Pillow(x - 6, -High - 9, x + 6, -High + 3, 4), Steel, glossy: true);
            var cell = Union(
                Ellipse(x, -4, 18, 5, 2.3),
                Ellipse(x, -High, 18, 5, 2.3),
                Box(x - 18, -High, x + 18, -4, 7)
            );
            fig.Part(cell, Ink, glossy: true, light: 0.1, contact: 1);
            // The golden band follows the battery's round top.
            double Band(double column) => 26 - High + 3 * Sqrt(Clamp(1 - Pow((column - x) / 18, 2), 0, 1));
            fig.Tint(Within(cell, Where((column, y) => y < Band(column))), Gold);
            fig.Part(Ellipse(x, -High, 16, 3.8, 2.3), Gold, flat: Light, seam: Seam.Shade);
            fig.Part(Pillow(x - 6, -High - 8, x + 6, -High + 1, 4), Steel, glossy: true, contact: 1);
            // a bolt and a plus
            (double, double)[] bolt =
            [
                (x + 4, -42),
                (x - 8, -25),
                (x - 1, -25),
                (x - 4, -10),
                (x + 8, -29),
                (x + 1, -29),
            ];
            fig.Part(Polygon(bolt, 1), Gold, flat: Light, seam: Seam.Shade);
            fig.StampMiddle(x, -High + 15, ["..WW..", "..WW..", "WWWWWW", "WWWWWW", "..WW..", "..WW.."]);
        }
        // the holder, and lights that show the charge
        fig.Part(Box(-42, -8, 42, 0, 2), Steel, glossy: true, contact: 2);
        Ramp[] charge = [Leaf, Leaf, Leaf, Gold, Berry];
        for (var k = 0; k < charge.Length; k++)
            fig.Part(Ellipse(-16 + k * 8, -4, 2.4, 2.2), charge[k], glossy: true, seam: Seam.Shade);
        return fig.Image();
    }

    /// <summary>A lamp shaped like a sleeping moon.</summary>
    /// <param name="sway">How far the lamp's hanging star swings.</param>
    static Picture MoonLamp(double sway)
    {
        var fig = Standing(96, 128, 122);
        // the foot and the stem
        fig.Part(Ellipse(0, -5, 25, 7.4, 2.3), Ramp.Stage, glossy: true);
        fig.Part(Ellipse(0, -9, 18, 5, 2.3), Ramp.Stage, light: 0.2, glossy: true, contact: 1);
        fig.Part(Tube((0, -10, 3.4), (0, -32, 3.4)), Gold, glossy: true);
        // the moon with its closed eye, cheek and smile
        fig.Part(Without(Ellipse(-2, -66, 36), Ellipse(17, -73, 28, 29)), Gold, light: 0.22, glossy: true, contact: 2);
        fig.Stroke([(-30, -69), (-26, -65), (-21, -66), (-18, -70)], Gold, Line, 1);
        fig.Fill(Ellipse(-24, -57, 4, 2.6), Ember, Light);
        fig.Stroke([(-17, -54), (-13, -50), (-8, -50)], Gold, Line, 0.9);
        (double, double)[] cap =
        [
            (-37, -81),
            (-20, -103),
            (4, -110),
            (24, -101),
            (33, -84),
            (20, -92),
            (2, -96),
            (-6, -99),
            (-14, -87),
        ];
        fig.Part(Polygon(cap, 5), Sky, contact: 2);
        // dots, a fur rim and a bobble
        foreach (var (x, y) in new[] { (-21, -96), (-3, -104), (14, -101) })
            fig.Mark(Ellipse(x, y, 2.6), Cream, Light);
        fig.Part(Tube((-37, -80, 4), (-24, -86, 4.4), (-13, -87, 4)), Cream, contact: 1);
        fig.Part(Ellipse(33, -81, 6), Cream);
        // a star on a string
        fig.Stroke([(17, -93), (17 + sway, -62)], Gold, Shade, 0.7);
        fig.Part(ToyKit.StarShape(17 + sway, -54, 11), Gold, light: 0.3, glossy: true);
        return fig.Image();
    }
}
