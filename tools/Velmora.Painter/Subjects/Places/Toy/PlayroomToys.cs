namespace Velmora.Painter.Subjects.Places.Toy;

/// <summary>Huge toys that have been left lying on the playroom's floor.</summary>
sealed class PlayroomToys : ISubjects
{
    static readonly Ramp[] covers = [Sky, Berry, Leaf, Violet, Ember, Water];

    public void AddTo(Album album)
    {
        void Add(string name, Func<Picture> draw) => album.Add($"playroom/{name}", () => LateLight.On(draw()));

        Add("rocking-horse", RockingHorse);
        Add("teddy", Teddy);
        foreach (var seed in Enumerable.Range(0, 3))
            Add($"books-{seed}", () => BookPile(seed, 4 - seed));
        Add("open-book-0", () => OpenBook(isShip: false));
        Add("open-book-1", () => OpenBook(isShip: true));
        Add(
            "cubes-0",
            () => Cubes((-36, 0, 66, Sky, "moon"), (36, 0, 66, Ember, "tree"), (-4, -66, 62, Violet, "star"))
        );
        Add("cubes-1", () => Cubes((0, 0, 70, Sky, "heart")));
        Add("crayons", Crayons);
        Add("ball", Ball);
        Add("spinning-top", SpinningTop);
        Add("marbles", Marbles);
        Add("cushion-red", () => Cushion(Berry));
        Add("cushion-blue", () => Cushion(Sky));
        Add("engine", Engine);
        Add("wagon-full", () => Wagon(Berry, Leaf, Ember, Violet));
        Add("wagon-empty", () => Wagon(Sky));
    }

    static Picture RockingHorse()
    {
        var fig = Standing(230, 214, 206);
        // the far legs, the tail, the body
        foreach (var x in new[] { -40, 46 })
            fig.Part(Tube((x * 0.7, -84, 12), (x, -26, 8)), Ember, light: -0.35);
        fig.Part(Tube((-58, -104, 8), (-82, -92, 10), (-88, -62, 5)), Cream);
        Worn.PaintGrain(fig, fig.Part(Ellipse(-6, -94, 58, 29, 2.3), Ember, contact: 3), apart: 10);
        foreach (var (x, y, radius) in new[] { (-48, -98, 4), (-54, -86, 3), (-40, -86, 2.4) })
            fig.Mark(Ellipse(x, y, radius), Ember, Shine);
        // neck, head, ear, mane
        Worn.PaintGrain(
            fig,
            fig.Part(Tube((36, -104, 22), (56, -146, 17)), Ember, seam: Seam.None),
            apart: 10,
            isUpright: true
        );
        fig.Part(Tube((54, -152, 17), (84, -136, 12)), Ember, contact: 2);
        fig.Part(Ellipse(90, -133, 10), Straw, seam: Seam.Shade);
        fig.Part(Polygon([(44, -164), (50, -188), (60, -166)], 3), Ember);
        foreach (var (x, y) in new[] { (44, -168), (33, -154), (26, -138), (21, -121) })
            fig.Part(Ellipse(x, y, 12, 11), Cream, seam: Seam.Shade);
        fig.Stroke([(60, -154), (65, -150), (71, -153)], Ink, Line, 1.4);
        // bridle, handle, saddle
        fig.Stroke([(72, -148), (76, -126)], Sky, Base, 1.8);
        fig.Part(Tube((52, -134, 4), (60, -128, 4)), Wood, contact: 2);
        fig.Part(Polygon([(-34, -124), (18, -124), (24, -84), (-40, -84)], 5), Sky, contact: 3);
        fig.Part(Pillow(-36, -132, 20, -114, 3), Berry, contact: 3);
        Worn.Sew(fig, Sky, Shine, (-31, -110), (-36, -88), (20, -88), (15, -110));
        for (var x = -28; x <= 14; x += 7)
            fig.Mark(Ellipse(x, -118, 1.5), Gold, Shine);
        // the near legs, then the runner
        foreach (var x in new[] { -56, 62 })
            Worn.PaintGrain(
                fig,
                fig.Part(Tube((x * 0.6, -80, 13), (x, -24, 8)), Ember, contact: 2),
                apart: 7,
                isUpright: true
            );
        var runner = Without(Ellipse(0, -96, 116, 96), Ellipse(0, -104, 112, 92));
        Worn.PaintGrain(fig, fig.Part(Within(runner, Box(-96, -60, 96, 0)), Wood, contact: 2, flat: Base), apart: 5);
        // The floor has polished the runner's middle.
        fig.Mark(Within(runner, Box(-38, -3, 38, 0)), Wood, Light);
        return fig.Image();
    }

    /// <summary>A sleeping teddy bear.</summary>
    static Picture Teddy()
    {
        var fig = Standing(190, 190, 182);
        void Pad(double x, double y, double rx, double ry) =>
            fig.Part(Ellipse(x, y, rx, ry), SkinAmber, flat: Base, seam: Seam.Shade);

        // the body with a pale belly
        fig.Part(Ellipse(0, -52, 47, 50, 2.2), Straw);
        Pad(2, -46, 29, 32);
        foreach (var side in Sides)
        {
            // arms, legs, soles
            fig.Part(Tube((side * 40, -78, 15), (side * 60, -46, 16), (side * 58, -30, 17)), Straw, contact: 4);
            fig.Part(Tube((side * 30, -20, 23), (side * 58, -17, 22)), Straw, contact: 4);
            fig.Part(Ellipse(side * 64, -19, 17, 19), Straw, contact: 2);
            Pad(side * 65, -18, 11, 13);
        }
        // ears, head, muzzle, nose
        foreach (var (x, y) in new[] { (-46, -148), (26, -154) })
        {
            fig.Part(Ellipse(x, y, 17), Straw);
            Pad(x + 1, y + 2, 10, 10);
        }
        fig.Part(Ellipse(-8, -117, 50, 41, 2.3), Straw, contact: 6);
        fig.Part(Ellipse(-12, -101, 24, 17, 2.2), SkinAmber, light: 0.2, seam: Seam.Shade);
        fig.Part(Ellipse(-13, -110, 9, 6), Ink, flat: Shade);
        // closed eyes, and the mouth
        foreach (var x in new[] { -38, 16 })
            fig.Stroke([(x - 9, -119), (x - 4, -114), (x + 4, -114), (x + 9, -119)], Ink, Line, 1.4);
        fig.Stroke([(-13, -104), (-13, -97), (-20, -94)], Ink, Line, 1);
        fig.Stroke([(-13, -97), (-6, -94)], Ink, Line, 1);
        // a seam down the belly
        foreach (var y in new[] { -72, -60, -48 })
            fig.Stroke([(-2, y), (4, y)], SkinAmber, Shade, 0.9);
        return fig.Image();
    }

    // ---- picture books

    static Picture BookPile(int seed, int count)
    {
        const int deep = 32;
        var fig = Standing(190, 130, 124);
        var dice = new Dice(seed);
        for (var i = 0; i < count; i++)
        {
            var ramp = covers[(seed + i * 2) % covers.Length];
            var width = 150 - i * 13 - dice.Below(9);
            var shift = dice.Whole(-9, 9);
            var foot = -18 * i;
            var (left, right) = (shift - width / 2.0, shift + width / 2.0);
            fig.Part(Box(left, foot - 18 - deep, right, foot, 2), ramp, flat: Shade, contact: 3);
            // the cover with its frame, then the pages
            fig.Fill(Box(left + 1, foot - 18 - deep, right - 1, foot - 18), ramp, Base);
            fig.Fill(Box(left + 7, foot - 13 - deep, right - 7, foot - 23), ramp, Shade);
            fig.Fill(Box(left + 8, foot - 12 - deep, right - 8, foot - 24), ramp, Base);
            // the light on the cover's edges, the fold beside its spine, and a pale label
            fig.Fill(Box(left + 1, foot - 18 - deep, left + 3, foot), ramp, Shine);
            fig.Fill(Box(left + 12, foot - 17 - deep, left + 13, foot - 18), ramp, Line);
            fig.Fill(Box(right - 46, foot - 14 - deep, right - 14, foot - 24), Cream, Light);
            foreach (var line in new[] { -10, -6 })
                fig.Fill(Box(right - 42, foot + line - 22, right - 20, foot + line - 21), ramp, Shade);
            // the cover's front edge, and the pages
            fig.Fill(Box(left + 1, foot - 18, right - 1, foot - 16), ramp, Shine);
            fig.Fill(Box(left + 5, foot - 14, right - 1, foot - 4), Cream, Base);
            foreach (var page in new[] { -11, -7 })
                fig.Fill(Box(left + 5, foot + page, right - 1, foot + page + 1), Cream, Shade);
            if (i == count - 1)
                fig.Print("star", shift, foot - 32, ramp);
        }
        return fig.Image();
    }

    /// <summary>An open picture book, with a ship on the sea or a hill with a house.</summary>
    static Picture OpenBook(bool isShip)
    {
        var fig = Standing(190, 116, 110);
        // the cover, both pages, and the fold between them
        fig.Part(Box(-88, -100, 88, 0, 5), Berry, flat: Base);
        foreach (var side in Sides)
        {
            var page = fig.Part(Box(Min(side, side * 82), -97, Max(side, side * 82), -6, 3), Cream, flat: Base);
            fig.Fill(Box(side * 8 - 7, -97, side * 8 + 7, -6), Cream, Shade, page);
        }
        fig.Fill(Box(-1, -98, 1, -4), Cream, Line);
        var picture = fig.Fill(Box(-70, -86, -18, -32), isShip ? Sky : Water, Base);
        if (isShip)
        {
            // waves, sail, hull
            fig.Fill(Union(Ellipse(-56, -32, 20, 9), Ellipse(-28, -32, 20, 7)), Water, Base, picture);
            fig.Fill(Polygon([(-44, -80), (-44, -48), (-26, -48)]), Cream, Light, picture);
            fig.Fill(Polygon([(-62, -46), (-24, -46), (-30, -37), (-56, -37)]), Wood, Light, picture);
        }
        else
        {
            // hill, house, roof
            fig.Fill(Ellipse(-44, -28, 34, 18), Leaf, Light, picture);
            fig.Fill(Box(-52, -58, -36, -44), Ember, Light, picture);
            fig.Fill(Polygon([(-55, -58), (-44, -69), (-33, -58)]), Berry, Light, picture);
        }
        // lines of words, on the right page and below the picture
        for (var line = 0; line < 6; line++)
            fig.Fill(Box(20, -84 + line * 12, 68 - line % 3 * 9, -81 + line * 12), Cream, Shade);
        for (var line = 0; line < 2; line++)
            fig.Fill(Box(-70, -24 + line * 8, -20 - line * 16, -21 + line * 8), Cream, Shade);
        return fig.Image();
    }

    // ---- blocks, crayons, a ball, cushions

    /// <summary>Building blocks, as large as they are to the tiny hero.</summary>
    static Picture Cubes(params (double X, double Foot, double Size, Ramp Ramp, string Sign)[] cubes)
    {
        var fig = Standing(180, 190, 184);
        foreach (var (x, foot, size, ramp, sign) in cubes)
        {
            var (left, right) = (x - size / 2, x + size / 2);
            var edge = foot - size;
            // the cube's top and front
            fig.Part(Box(left, edge - size * 0.42, right, foot, 2), ramp, flat: Base, contact: 4);
            fig.Fill(Box(left, edge - size * 0.42, right, edge), ramp, Light);
            fig.Fill(Box(right - 4, edge, right, foot), ramp, Shade);
            // a carved frame around the sign
            fig.Fill(Box(left + 8, edge + 8, right - 9, foot - 8), ramp, Shade);
            fig.Fill(Box(left + 10, edge + 10, right - 9, foot - 8), ramp, Light);
            fig.Fill(Box(left + 10, edge + 10, right - 11, foot - 10), ramp, Base);
            fig.PrintLarge(sign, 4, x, foot - size / 2, ramp, Shine);
            // the light on the upper and left edges, a groove around the top, and the shade at the foot
            fig.Fill(Box(left, edge - 1, right, edge + 1), ramp, Shine);
            fig.Fill(Box(left, edge, left + 2, foot), ramp, Shine);
            fig.Fill(Box(left + 7, edge - size * 0.42 + 5, right - 7, edge - 5), ramp, Base);
            fig.Fill(Box(left + 9, edge - size * 0.42 + 7, right - 7, edge - 5), ramp, Light);
            fig.Fill(Box(left + 2, foot - 3, right, foot), ramp, Shade);
        }
        return fig.Image();
    }

    static Picture Crayons()
    {
        var fig = Standing(170, 60, 52);
        foreach (var (x, y, ramp) in new[] { (-8, -24, Berry), (6, -9, Sky) })
        {
            // the tip, the crayon in its paper, and two bands
            fig.Part(
                Polygon([(x + 50, y - 7), (x + 72, y - 2), (x + 72, y + 2), (x + 50, y + 7)], 3),
                ramp,
                contact: 2
            );
            fig.Part(Pillow(x - 74, y - 9, x + 54, y + 9, 8), ramp, contact: 3);
            foreach (var band in new[] { -60, 36 })
                fig.Mark(Box(x + band, y - 10, x + band + 4, y + 10), ramp, Shade);
        }
        return fig.Image();
    }

    static Picture Ball()
    {
        var fig = Standing(104, 104, 98);
        var whole = Ellipse(0, -47, 47);
        fig.Part(whole, Sky);
        // violet fields, and the valve
        fig.Tint(Within(whole, Ellipse(-60, -47, 62, 80)), Violet);
        fig.Tint(Within(whole, Ellipse(66, -47, 56, 80)), Violet);
        fig.Part(Ellipse(-4, -86, 10, 6), Water, flat: Base, seam: Seam.Shade);
        return fig.Image();
    }

    /// <summary>A spinning top with a knob and broad bands, which leans on its tip.</summary>
    static Picture SpinningTop()
    {
        var fig = Standing(96, 84, 76, tilt: 14);
        // the tip, the body with its lower half in shade, the stem with its knob
        fig.Part(Tube((0, -14, 4), (0, -2, 1.6)), Steel);
        var body = Union(Ellipse(0, -34, 35, 13, 2.3), Polygon([(-33, -32), (33, -32), (6, -9), (-6, -9)], 4));
        fig.Part(body, Berry, contact: 2);
        fig.Tint(Within(body, Above(-36)), Sky);
        fig.Tint(Within(body, Ellipse(0, -44, 22, 7)), Gold);
        for (var x = -27; x <= 27; x += 9)
            fig.Mark(Ellipse(x, -29 + Abs(x) * 0.08, 2), Gold, Shine);
        fig.Part(Tube((0, -46, 3), (0, -60, 3)), Wood, contact: 1);
        fig.Part(Ellipse(0, -63, 6, 5), Berry, contact: 1);
        return fig.Image();
    }

    /// <summary>Marbles that have rolled apart, and the bag from which they come.</summary>
    static Picture Marbles()
    {
        var fig = Standing(130, 64, 56);
        // the bag with its cord
        fig.Part(Pillow(-58, -36, -14, 0, 2.6), Leaf);
        fig.Part(Polygon([(-18, -28), (-4, -34), (-2, -8), (-18, -12)], 3), Leaf, contact: 2);
        fig.Part(Tube((-17, -28, 1.8), (-17, -11, 1.8)), Gold, contact: 1);
        foreach (
            var (x, y, radius, ramp) in new[]
            {
                (14, -26, 7, Sky),
                (30, -8, 8, Berry),
                (50, -20, 6, Violet),
                (8, -6, 6, Gold),
            }
        )
        {
            fig.Part(Ellipse(x, y, radius), ramp, glossy: true);
            fig.Mark(Ellipse(x - radius * 0.3, y - radius * 0.4, 1.6), ramp, Shine);
        }
        return fig.Image();
    }

    static Picture Cushion(Ramp ramp)
    {
        var fig = Standing(150, 86, 80);
        // the cushion's side and top
        fig.Part(Pillow(-66, -62, 66, 0, 3.2), ramp);
        fig.Part(Pillow(-56, -70, 58, -16, 3), ramp, light: 0.1, seam: Seam.Shade);
        // the light of the window, and the seam with its stitches
        fig.Mark(Ellipse(-22, -57, 24, 8, 2.4), ramp, Shine);
        Worn.Sew(fig, ramp, Shine, (-50, -30), (-34, -20), (36, -20), (52, -30));
        // a button draws the cloth in
        fig.Part(Ellipse(0, -44, 6, 4), Gold, contact: 3);
        foreach (var side in Sides)
            fig.Stroke([(side * 9, -44), (side * 24, -47)], ramp, Shade, 0.8);
        return fig.Image();
    }

    // ---- a train

    /// <summary>The toy train's engine, parked for the night.</summary>
    static Picture Engine()
    {
        var fig = Standing(136, 110, 102);
        // the frame, the funnel, the dome
        fig.Part(Box(-54, -20, 56, -10, 1), Steel);
        fig.Part(Tube((20, -56, 7), (20, -78, 9)), Ink, flat: Base);
        fig.Part(Ellipse(20, -84, 14, 5, 2.3), Gold, contact: 1);
        fig.Part(Ellipse(-6, -58, 9, 11), Gold);
        // the boiler with its golden bands and front
        fig.Part(Pillow(-28, -60, 52, -16, 5), Leaf);
        foreach (var x in new[] { -2, 26 })
            fig.Mark(Box(x, -60, x + 4, -16), Gold, Base);
        fig.Part(Ellipse(50, -38, 6, 20), Gold);
        // the driver's cab with its window and roof
        fig.Part(Box(-54, -78, -18, -14, 3), Berry, contact: 2);
        fig.Fill(Box(-46, -68, -26, -46), Violet, Line);
        fig.Part(Box(-60, -86, -12, -77, 3), Berry, light: 0.2, contact: 3);
        foreach (var (x, radius) in new[] { (-36, 15), (4, 12), (34, 12) })
            PaintWheel(fig, x, 1 - radius, radius, radius * 0.45);
        // the cowcatcher
        fig.Part(Polygon([(54, -12), (68, 0), (50, 0)], 1), Steel);
        return fig.Image();
    }

    static Picture Wagon(Ramp ramp, params Ramp[] load)
    {
        var fig = Standing(104, 84, 76);
        // the frame, balls for a load, the wagon's side
        fig.Part(Box(-42, -18, 42, -10, 1), Steel);
        foreach (var (x, ball) in new[] { -22, 4, 26 }.Zip(load))
            fig.Part(Ellipse(x, -44, 15, 14), ball);
        fig.Part(Box(-40, -46, 40, -14, 4), ramp, contact: 2);
        fig.Mark(Box(-36, -41, 36, -39), ramp, Light);
        fig.Mark(Box(-36, -22, 36, -20), ramp, Shade);
        foreach (var x in new[] { -26, 26 })
            PaintWheel(fig, x, -9, 10, 4);
        // the coupling
        fig.Part(Box(42, -16, 50, -12, 1), Steel);
        return fig.Image();
    }

    static void PaintWheel(Figure fig, double x, double y, double radius, double hub)
    {
        fig.Part(Ellipse(x, y, radius), Ink, flat: Base, contact: 1);
        fig.Part(Ellipse(x, y, hub), Gold, flat: Base, seam: Seam.Shade);
    }
}
