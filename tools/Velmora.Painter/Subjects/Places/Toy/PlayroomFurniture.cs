namespace Velmora.Painter.Subjects.Places.Toy;

/// <summary>
/// Furniture along the playroom's walls. The hero is tiny in comparison, so only its lower parts show.
/// </summary>
sealed class PlayroomFurniture : ISubjects
{
    static readonly Ramp[] books = [Sky, Berry, Leaf, Violet, Ember, Water];

    public void AddTo(Album album)
    {
        for (var i = 0; i < 3; i++)
        {
            var seed = i + 1;
            album.Add($"playroom/bookcase-{i}", () => LateLight.On(Bookcase(new Dice(seed))));
        }
        album.Add("playroom/window", () => LateLight.On(Window(isNight: false)));
        album.Add("playroom/window-night", () => LateLight.On(Window(isNight: true)));
        album.Add("playroom/bed", () => LateLight.On(Bed()));
        album.Add("playroom/dresser", () => LateLight.On(Dresser()));
        album.Add("playroom/table", () => LateLight.On(Table()));
        album.Add("playroom/tent", () => LateLight.On(Tent()));
        album.Add("playroom/blackboard", () => LateLight.On(Blackboard()));
    }

    // ---- a bookcase

    /// <summary>Two shelves of a bookcase. Books in one row look alike, to keep the picture calm.</summary>
    static Picture Bookcase(Dice dice)
    {
        const double half = 144;
        var fig = Standing(300, 204, 198);
        // the case
        fig.Part(Box(-half, -198, half, 0, 2), Wood, flat: Base);
        foreach (var foot in new[] { -16, -106 })
        {
            var hole = fig.Fill(Box(10 - half, foot - 78, half - 10, foot), Violet, Line);
            for (var x = 12 - half; x < half - 40; )
            {
                x = PutBooks(fig, dice, x, half - 12, foot);
                if (dice.Next() < 0.5 && x < half - 56)
                    x = PutToy(fig, dice, x, foot);
            }
            fig.Part(Box(8 - half, foot, half - 8, foot + 8, 1), Wood, light: 0.2, contact: 3);
            fig.Darken(hole & fig.Mask(Box(-half, foot - 78, half, foot - 73)));
        }
        // light on its edge
        fig.Fill(Box(2 - half, -196, 4 - half, -2), Wood, Light);
        foreach (var foot in new[] { -16, -106 })
            Worn.RubEdge(fig, 20 - half, half - 20, foot + 1, Wood);
        return fig.Image();
    }

    /// <returns>The x at which the next thing may stand.</returns>
    static double PutBooks(Figure fig, Dice dice, double x, double end, double foot)
    {
        var ramp = dice.Pick(books);
        var (width, height) = (dice.Whole(13, 21), dice.Whole(52, 70));
        for (var count = dice.Whole(3, 6); count > 0 && x + width <= end; count--)
        {
            fig.Part(Box(x, foot - height, x + width, foot, 1.6), ramp, flat: Base, smooth: 0);
            fig.Fill(Box(x, foot - height + 1, x + 2, foot), ramp, Light);
            fig.Fill(Box(x + width - 2, foot - height + 1, x + width, foot), ramp, Shade);
            foreach (var band in new[] { 9, 13 })
                fig.Fill(Box(x + 2, foot - height + band, x + width - 2, foot - height + band + 2), ramp, Light);
            x += width + 1;
        }
        return x;
    }

    static double PutToy(Figure fig, Dice dice, double x, double foot)
    {
        if (dice.Next() < 0.5)
        {
            // a ball
            fig.Part(Ellipse(x + 22, foot - 17, 17), dice.Pick(books), glossy: true);
            return x + 44;
        }
        // a building block
        fig.Part(Box(x + 5, foot - 30, x + 35, foot, 2), dice.Pick(books));
        fig.Print("star", x + 20, foot - 15, step: Base);
        return x + 42;
    }

    // ---- a window

    /// <summary>A window with the wall below it, heavy curtains, and distant roofs.</summary>
    static Picture Window(bool isNight)
    {
        const double half = 150;
        var fig = Standing(304, 184, 178);
        // the wall and the skirting board
        fig.Fill(Box(-half, -178, half, 0), Plum, Line);
        fig.Fill(Box(-half, -16, half, 0), Wood, Base);
        fig.Fill(Box(-half, -16, half, -14), Wood, Light);
        // the window frame and the sky
        fig.Part(Box(54 - half, -200, half - 54, -52, 2), Wood, flat: Base);
        var pane = fig.Fill(Box(62 - half, -200, half - 62, -60), isNight ? Sky : Petal, isNight ? Shade : Base);
        if (isNight)
            foreach (var (x, y) in new[] { (-52, -160), (-20, -120), (30, -150), (58, -100), (-64, -88) })
                fig.Fill(Box(x, y, x + 3, y + 3), Cream, Light, pane);
        else
        {
            fig.Fill(Below(-142), Ember, Light, pane);
            fig.Fill(Below(-112), Gold, Light, pane);
            fig.Fill(Ellipse(14, -66, 26), Straw, Shine, pane);
        }
        // distant roofs
        var roofs = Union(
            Polygon([(-90, -60), (-90, -78), (-66, -94), (-42, -78), (-42, -60)]),
            Box(34, -86, 62, -60),
            Polygon([(56, -60), (56, -74), (76, -90), (100, -74), (100, -60)])
        );
        fig.Fill(roofs, Violet, Shade, pane);
        // bars, and the sill
        fig.Fill(Box(-4, -200, 4, -60), Wood, Base, pane);
        fig.Fill(Box(-half, -116, half, -109), Wood, Base, pane);
        fig.Part(Box(48 - half, -60, half - 48, -50, 2), Wood, light: 0.2, contact: 4);
        foreach (var side in Sides)
            HangCurtain(fig, half, side);
        return fig.Image();
    }

    static void HangCurtain(Figure fig, double half, int side)
    {
        (double X, double Y)[] outline =
        [
            (half, -200),
            (half - 76, -200),
            (half - 70, -140),
            (half - 46, -92),
            (half - 62, -4),
            (half - 54, 0),
            (half, 0),
        ];
        var cloth = Polygon([.. outline.Select(point => (side * point.X, point.Y))], 2);
        var area = fig.Part(cloth, Berry, smooth: 0, contact: 4);
        fig.Shade(
            area,
            // The curtain's cord gathers its folds.
            (x, y) =>
                Mod((side * x - half) * (1 + 0.5 * Exp(-Pow((y + 92) / 40, 2))), 30) switch
                {
                    < 4 => Shade,
                    > 12 and < 17 => Light,
                    _ => Base,
                }
        );
        // the golden cord
        fig.Part(Within(cloth, Where((x, y) => side * x > 40 && y is > -97 and < -89)), Gold, contact: 3);
    }

    // ---- a bed, a dresser, a table

    /// <summary>The edge of a bed: a quilt hangs down, and it is dark beneath.</summary>
    static Picture Bed()
    {
        const double half = 150;
        const int patch = 50;
        var fig = Standing(312, 170, 164);
        // the dark under the bed, and its legs
        fig.Fill(Box(6 - half, -40, half - 6, -6), Violet, Line);
        foreach (var x in new[] { 16 - half, half - 16 })
        {
            fig.Part(Box(x - 11, -62, x + 11, 0, 3), Wood);
            fig.Part(Ellipse(x, -2, 13, 5), Wood);
        }
        var scallops = Enumerable.Range(0, 6).Select(k => Ellipse(25 - half + k * patch, -34, 25, 10));
        var quilt = fig.Part(Union([Box(-half, -164, half, -34, 5), .. scallops]), Sky, smooth: 0, contact: 5);
        fig.Change(
            quilt,
            dot =>
            {
                var (u, v) = (dot.X + half, dot.Y + 170);
                var isViolet = Mod(Floor(u / patch) + Floor(v / 46), 2) == 0;
                var step =
                    Mod(u, patch) < 1 || Mod(v, 46) < 1 ? Shade
                    : dot.Y < -122 ? Light
                    : dot.Y < -40 ? Base
                    : Shade;
                return isViolet ? (Violet, Max(Shade, dot.Y < -122 ? Min(step, Base) : Shade)) : (Sky, step);
            }
        );
        for (var column = 0; column < 6; column++)
        for (var row = 0; row < 3; row++)
            if ((column + row) % 2 == 1)
                fig.PrintLarge(
                    new[] { "star", "moon", "heart" }[(column + 2 * row) % 3],
                    2,
                    25 - half + column * patch,
                    -147 + row * 46,
                    Sky,
                    Light - row / 2
                );
        return fig.Image();
    }

    /// <summary>A worn dresser with a drawer that is slightly open; a sleeve hangs out.</summary>
    static Picture Dresser()
    {
        const double half = 138;
        var fig = Standing(288, 196, 190);
        // feet
        foreach (var x in new[] { 18 - half, half - 18 })
            fig.Part(Ellipse(x, -6, 13, 8), Wood);
        // the case, lit along its left edge
        Worn.PaintGrain(fig, fig.Part(Box(-half, -190, half, -10, 3), Wood, flat: Base), apart: 9, isUpright: true);
        fig.Fill(Box(2 - half, -188, 5 - half, -12), Wood, Light);
        fig.Fill(Box(-half, -16, half, -10), Wood, Shade);
        Worn.RubEdge(fig, 12 - half, half - 12, -17, Wood);
        for (var row = 0; row < 3; row++)
            foreach (var (left, right) in new[] { (12 - half, -4.0), (4.0, half - 12) })
            {
                var pulled = row == 1 && left > 0 ? 5 : 0;
                var foot = -22 - row * 60 + pulled;
                // the drawer's shadow, its front, its lit and worn upper edge, its knob
                fig.Fill(Box(left, foot, right, foot + 3 + pulled), Wood, Line);
                var front = fig.Part(Box(left, foot - 50, right, foot, 2), Ember, flat: Base, contact: 2 + pulled);
                Worn.PaintGrain(fig, front);
                Worn.PaintKnot(fig, left + 26 + row * 32, foot - 14, Ember);
                fig.Fill(Box(left + 1, foot - 49, right - 1, foot - 47), Ember, Light);
                Worn.RubEdge(fig, left + 6 + row * 13, right - 6, foot - 49, Ember);
                fig.Part(Ellipse((left + right) / 2, foot - 25, 7), Gold, contact: 3);
            }
        // stickers that somebody has put there
        fig.PrintLarge("star", 2, -106, -54, Sky, Light);
        fig.PrintLarge("heart", 2, -88, -44, Cream, Light);
        // an arm's sleeve and its cuff
        fig.Part(Tube((48, -130, 9), (52, -108, 8), (46, -92, 7)), Sky, contact: 3);
        fig.Part(Tube((39, -90, 3), (53, -88, 3)), Water, contact: 2);
        return fig.Image();
    }

    /// <summary>A table's edge with two legs and a cloth.</summary>
    static Picture Table()
    {
        const double half = 150;
        var fig = Standing(312, 214, 208);
        // turned legs with rings
        foreach (var (x, foot) in new[] { (40 - half, -34), (half - 46, 0) })
        {
            var leg = fig.Part(Tube((x, -208, 15), (x, foot - 70, 11), (x, foot - 30, 13)), Wood);
            Worn.PaintGrain(fig, leg, apart: 8, isUpright: true);
            foreach (var (y, radius) in new[] { (-94, 17), (-66, 20), (-12, 17) })
                fig.Part(Ellipse(x, foot + y, radius, radius * 0.5, 2.4), Wood, light: 0.15, contact: 3);
            fig.Part(Ellipse(x, foot - 5, 21, 7, 2.3), Wood, contact: 2);
        }
        var points = Enumerable
            .Range(0, 6)
            .Select(i => i * 50 - half)
            .Select(x => Polygon([(x, -160), (x + 50, -160), (x + 25, -128)], 1));
        var cloth = fig.Part(Union([Box(-half, -208, half, -158), .. points]), Leaf, smooth: 0, contact: 7);
        fig.Shade(cloth, Base);
        fig.Fill(Box(-half, -172, half, -168), Leaf, Light, cloth);
        for (var i = 0; i < 6; i++)
        {
            var left = i * 50 - half;
            fig.Fill(Ellipse(25 + left, -150, 5), Leaf, Light, cloth);
            Worn.Sew(fig, Leaf, Light, (left + 4, -158), (left + 25, -133), (left + 46, -158));
        }
        return fig.Image();
    }

    // ---- a tent, a blackboard

    /// <summary>A tent of blankets over three poles, with a cushion in its opening.</summary>
    static Picture Tent()
    {
        var fig = Standing(250, 276, 268);
        // poles
        foreach (var (x, top) in new[] { (-22, 20), (20, -16), (4, 2) })
            fig.Part(Tube((x, -264, 4), (top, -216, 5)), Wood);
        var cloth = fig.Part(
            Polygon([(-12, -232), (12, -232), (114, -6), (104, 0), (-104, 0), (-114, -6)], 4),
            Sky,
            smooth: 0
        );
        fig.Change(
            cloth,
            dot =>
            {
                // The tent's stripes grow wider downwards.
                var stripe = Floor(dot.X / (18 + (dot.Y + 232) * 0.43) * 4.5 + 100.5);
                return (stripe % 2 == 1 ? Violet : Sky, dot.X > 12 + (dot.Y + 232) * 0.2 ? Shade : Base);
            }
        );
        // the hem, and the seams that come down from the poles
        fig.Fill(Box(-114, -11, 114, -10), Sky, Line, cloth);
        Worn.Sew(fig, Sky, Light, (-106, -6), (106, -6));
        foreach (var foot in new[] { -84, 84 })
            Worn.Sew(fig, Sky, Light, (Sign(foot) * 8, -222), (foot, -14));
        PaintPatch(fig);
        var opening = Polygon([(0, -152), (47, 0), (-47, 0)], 1);
        fig.Fill(opening, Violet, Line);
        fig.Part(Within(Pillow(-40, -30, 34, 2, 3), opening), Berry, outline: Violet);
        // The opening's flaps are tied back.
        foreach (var side in Sides)
        {
            (double, double)[] flap = [(0, -158), (side * 34, -62), (side * 62, 0), (side * 44, 0), (side * 20, -72)];
            fig.Part(Polygon(flap, 3), Sky, light: 0.2, contact: 4);
            fig.Part(Ellipse(side * 37, -62, 7, 5), Gold, contact: 2);
        }
        return fig.Image();
    }

    /// <summary>Paints a patch on the tent, sewn on with large stitches.</summary>
    static void PaintPatch(Figure fig)
    {
        fig.Part(Polygon([(-77, -60), (-53, -64), (-50, -38), (-75, -35)], 2), Berry, flat: Base, seam: Seam.Shade);
        Worn.Sew(fig, Straw, Shine, (-74, -57), (-56, -60), (-53, -41), (-72, -38), (-74, -57));
    }

    /// <summary>A blackboard with a drawing of the hero's adventures in the Forest.</summary>
    static Picture Blackboard()
    {
        var fig = Standing(240, 262, 254);
        // the easel and the board's frame
        foreach (var side in Sides)
            fig.Part(Tube((side * 70, -232, 6), (side * 96, -6, 7)), Wood);
        Worn.PaintGrain(fig, fig.Part(Box(-104, -240, 104, -72, 3), Wood, flat: Base, contact: 5), apart: 5);
        Worn.RubEdge(fig, -96, 96, -239, Wood);
        var board = fig.Part(Box(-94, -230, 94, -84, 1), Leaf, flat: Shade);

        void Chalk(double width, params (double, double)[] points) => fig.Stroke(points, Cream, Light, width, board);
        (double, double)[] Round(double x, double y, double rx, double ry, double from = 0, double to = 360) =>
            [.. Evenly(from, to, 22).Select(angle => OnEllipse(x, y, rx, ry, angle))];

        // a dog
        Chalk(1.2, Round(-42, -142, 25, 20));
        foreach (var side in Sides)
        {
            Chalk(1.2, Round(-42 + side * 26, -140, 8, 17));
            Chalk(2.2, (-42 + side * 9, -147), (-42 + side * 9, -144));
        }
        Chalk(2.2, (-44, -137), (-40, -137));
        Chalk(1.2, Round(-42, -136, 9, 7, 30, 150));
        // a slime
        Chalk(1.2, Round(40, -116, 27, 27, 180, 360));
        Chalk(1.2, (13, -116), (67, -116));
        foreach (var x in new[] { 32, 48 })
            Chalk(2.2, (x, -128), (x, -125));
        // sun and meadow
        Chalk(1.2, Round(66, -204, 11, 11));
        for (var ray = 0; ray < 360; ray += 45)
            Chalk(1.2, OnEllipse(66, -204, 16, 16, ray), OnEllipse(66, -204, 22, 22, ray));
        Chalk(1.2, (-94, -104), (-50, -107), (0, -103), (94, -106));

        // the tray with a sponge and two pieces of chalk
        fig.Part(Box(-100, -80, 100, -70, 2), Wood, light: 0.2, contact: 4);
        fig.Part(Box(-60, -86, -34, -79, 2), Berry);
        foreach (var x in new[] { 20, 34 })
            fig.Part(Box(x, -83, x + 11, -79, 1), Cream);
        return fig.Image();
    }
}
