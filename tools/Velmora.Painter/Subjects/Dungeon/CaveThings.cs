namespace Velmora.Painter.Subjects.Dungeon;

/// <summary>Things that stand and hang in the caves.</summary>
sealed class CaveThings : ISubjects
{
    public void AddTo(Album album)
    {
        void Add(string name, Func<Picture> draw, params Ramp[] shining) =>
            album.Add($"cave_things/{name}", () => Gloom.Darken(draw(), shining));

        foreach (var (name, wide, high) in new[] { ("large", 12.0, 6.0), ("middle", 10, 5), ("small", 7, 4) })
            album.Add($"lava_floe/{name}", () => Lava.Floe(wide, high, seed: name.Length));
        album.Add("lava_floe/hot", () => Lava.Floe(6, 3, seed: 2).Swapped((Ink, Ember)));
        album.Add("lava_floe/spark", () => Places.Air.Bits([".4.", "443", ".3."], Ember));
        album.Add("lava_floe/spark-small", () => Places.Air.Bits(["43", "32"], Ember));
        album.Add("lava_floe/glow", Lava.Glow);
        Add("roots", Roots);
        Add("fern", Fern);
        foreach (var (name, first, second) in new[] { ("caps-red", Berry, Sky), ("caps-blue", Sky, Berry) })
            Add(name, () => Caps(first, second), Sky, Water);
        foreach (var (name, ramp) in new[] { ("crystals-violet", Violet), ("crystals-blue", Sky) })
            Add(name, () => Crystals(ramp), Sky, Water, Violet);
        Add("basalt", () => Basalt(glow: 1, 58, 36, 70, 30), Ember);
        Add("basalt-low", () => Basalt(glow: -1, 34, 50, 26, 18), Ember);
        Add("kitten", Kitten);
        Add("roost", Roost);
        Add("stairs", Stairs);
        Add("nightcaps", Nightcaps, Sky, Water);
        Add("kettle", Kettle, Ember, Gold);
        Add("skulls", Skulls, Ember);
        Add("column", () => Column(isBroken: false));
        Add("column-broken", () => Column(isBroken: true));
        Add("lava", FurnaceLava, Ember, Gold);
        Add("lava-river", LavaRiver, Ember, Gold);
    }

    // ---- forest

    /// <summary>Roots that hang from a fringe of leaves.</summary>
    static Picture Roots()
    {
        var fig = Standing(84, 76, 72);
        foreach (var (x, length) in new[] { (-25, 50), (-14, 34), (-3, 46), (8, 52), (20, 54) })
            fig.Part(Tube((x, -62, 4), (x + 2, -62 + length * 0.6, 3), (x - 1, -62 + length, 1.4)), Wood);
        fig.Part(
            Union(
                Ellipse(-22, -62, 12, 7),
                Ellipse(-6, -60, 13, 7.6),
                Ellipse(10, -61, 12, 7),
                Ellipse(24, -63, 10, 6)
            ),
            Leaf,
            contact: 2
        );
        return fig.Image();
    }

    static Picture Fern()
    {
        var fig = Standing(44, 40, 36);
        foreach (var (x, y) in new[] { (-15, -13), (15, -13), (-11, -22), (11, -22), (0, -29) })
        {
            fig.Part(Tube((0, -2, 2), (x * 0.6, y * 0.7, 3), (x, y, 1)), Pine);
            fig.Stroke([(x * 0.2, y * 0.3), (x * 0.85, y * 0.85)], Pine, Light, 0.5);
        }
        return fig.Image();
    }

    // ---- mushrooms

    static void PaintCap(Figure fig, double x, double high, double wide, Ramp ramp)
    {
        // the stalk, the cap, and its bright rim
        fig.Part(Tube((x, -2, wide * 0.26), (x, -high, wide * 0.24)), Cream);
        fig.Part(
            Ellipse(x, -high, wide, wide * 0.8, 2.1),
            ramp,
            clip: Above(-high + wide * 0.3),
            glossy: true,
            contact: 1
        );
        fig.Fill(
            Box(x - wide * 0.8, -high + wide * 0.1, x + wide * 0.8, -high + wide * 0.3),
            ramp == Sky ? Water : Petal,
            Shine
        );
    }

    static Picture Caps(Ramp first, Ramp second)
    {
        var fig = Standing(64, 48, 44);
        PaintCap(fig, 0, 28, 12, first);
        PaintCap(fig, -18, 16, 8, second);
        PaintCap(fig, 17, 11, 6.4, second);
        return fig.Image();
    }

    /// <summary>A clothes line with the ghosts' washed nightcaps.</summary>
    static Picture Nightcaps()
    {
        var fig = Standing(144, 72, 66);
        // The line hangs between two mushrooms.
        PaintCap(fig, -52, 50, 11, Sky);
        PaintCap(fig, 52, 48, 10, Sky);
        fig.Stroke([(-50, -44), (-30, -37), (0, -34), (30, -37), (50, -43)], Cream, Base, 0.8);
        // a cap hangs upside down, on two pegs
        foreach (var (x, y, ramp) in new[] { (-26, -35, Violet), (0, -32, Sky), (26, -35, Berry) })
        {
            var cap = fig.Part(Polygon([(x - 8, y), (x + 8, y), (x + 1, y + 19), (x - 1, y + 19)], 2), ramp);
            fig.Shade(cap & fig.Mask((i, j) => Mod(j + i * 0.4, 7) < 2.4), Light);
            fig.Part(Tube((x - 8, y, 2), (x + 8, y, 2)), Cream, contact: 1);
            fig.Part(Ellipse(x, y + 22, 3), Cream);
            foreach (var side in new[] { -5, 5 })
                fig.Stroke([(x + side, y - 4), (x + side, y)], Gold, Base, 0.8);
        }
        return fig.Image();
    }

    // ---- stone

    static Picture Crystals(Ramp middle)
    {
        var fig = Standing(72, 56, 50);
        foreach (
            var (x, tip, high, wide, ramp) in new[]
            {
                (-18, -26, 26, 6.0, Sky),
                (18, 27, 30, 6, Sky),
                (-5, -8, 46, 7, middle),
                (8, 11, 35, 6, Sky),
            }
        )
        {
            fig.Part(
                Polygon(
                    [(x - wide, 0), (tip - wide, -high + 8), (tip, -high), (tip + wide, -high + 8), (x + wide, 0)],
                    2.4
                ),
                ramp,
                contact: 1
            );
            // a streak of light
            fig.Stroke([(x - 1, -6), (tip - 1, -high + 12)], Water, Shine, 0.6, fig.Last);
        }
        return fig.Image();
    }

    static Picture Kitten()
    {
        var fig = Standing(40, 60, 56);
        // the plinth, the body, the forelegs
        fig.Part(Box(-14, -12, 14, 0, 1.4), Stone);
        fig.Part(Ellipse(0, -22, 11, 11, 2.4), Stone, contact: 1);
        foreach (var side in Sides)
            fig.Part(Tube((side * 4, -26, 3.6), (side * 4, -14, 3.8)), Stone);
        // ears, head, face
        foreach (var side in Sides)
            fig.Part(Polygon([(side * 3, -46), (side * 9, -54), (side * 10.6, -42)], 1.4), Stone);
        fig.Part(Ellipse(0, -39, 11, 9, 2.3), Stone, contact: 2);
        fig.Stamp(-7, -40, ["KK.....KK"]);
        fig.Stamp(-2, -36, ["K.K", ".K."]);
        return fig.Image();
    }

    static Picture Stairs()
    {
        var fig = Standing(84, 88, 82);
        // the arch: wedge-shaped stones above, layers at the sides
        fig.Part(Union(Ellipse(0, -40, 36, 36), Box(-36, -40, 36, 0, 1)), Stone, smooth: 0);
        var frame = fig.Last;
        var (upright, lying) = fig.Joints(
            (x, y) => y < -40 ? Floor(Atan2(y + 40, x) / PI * 180 / 24) : Floor(y / 11) + 60
        );
        fig.Shade(frame & (lying | (upright & fig.Mask(Above(-40)))), Line);
        var hole = fig.Part(Union(Ellipse(0, -40, 27, 28), Box(-27, -40, 27, 0, 1)), Ink, flat: Line);
        for (var step = 0; step < 6; step++)
        {
            var half = 26 - step * 1.9;
            var top = -9.0 - step * 9;
            var tread = Max(1, 3 - step / 2);
            var riser = Max(1, 2 - step / 3);
            fig.Fill(Box(-half, top, half, top + 9), Ink, riser, hole);
            fig.Fill(Box(-half, top, half, top + 3), step < 2 ? Stone : Ink, step < 2 ? Light : tread + 1, hole);
        }
        return fig.Image();
    }

    static Picture Column(bool isBroken)
    {
        var fig = Standing(48, 116, 110);
        var top = isBroken ? -46 : -98;
        fig.Part(Box(-11, top, 11, -8, 1.4), Stone, smooth: 0);
        fig.Shade(
            fig.Last,
            (x, _) =>
                Mod(x + 11, 6) switch
                {
                    < 2 => Shade,
                    < 3 => Light,
                    _ => Base,
                }
        );
        // foot, and the broken end or the head
        fig.Part(Box(-16, -9, 16, 0, 1.6), Stone, contact: 1);
        if (isBroken)
            fig.Part(
                Polygon(
                    [
                        (-11, top + 4),
                        (-11, top - 4),
                        (-6, top - 9),
                        (1, top - 2),
                        (6, top - 8),
                        (11, top - 3),
                        (11, top + 4),
                    ],
                    1.4
                ),
                Stone,
                light: 0.2
            );
        else
            fig.Part(Box(-17, top - 9, 17, top, 1.6), Stone, contact: 2);
        return fig.Image();
    }

    /// <summary>Bats that sleep, hanging from the roof.</summary>
    static Picture Roost()
    {
        var fig = Standing(80, 92, 88);
        // the branch from which they hang, on two ropes from the roof
        foreach (var side in Sides)
            fig.Part(Tube((side * 28, -78, 1.2), (side * 28, -41, 1.2)), Wood);
        fig.Part(Tube((-33, -41, 2.4), (33, -41, 2.4)), Wood);
        foreach (var (x, fur) in new[] { (-20, Plum), (0, Violet), (20, Plum) })
        {
            // ears, head, folded wings
            foreach (var side in Sides)
                fig.Part(Polygon([(x + side * 2, -9), (x + side * 5, -1), (x + side * 6, -9)], 1), fur);
            fig.Part(Ellipse(x, -11, 6, 5.4, 2.3), fur);
            fig.Part(
                Polygon([(x - 4, -38), (x + 4, -38), (x + 8, -26), (x + 5, -15), (x - 5, -15), (x - 8, -26)], 2.4),
                fur,
                contact: 1
            );
            fig.Stroke([(x, -37), (x, -16)], fur, Line, 0.6);
            // closed eyes, and the feet on the branch
            fig.Stamp(x - 3, -11, ["KK.KK"]);
            fig.Stamp(x - 3, -42, ["kk.kk", "kk.kk"]);
        }
        return fig.Image();
    }

    // ---- fire

    /// <summary>Columns of basalt of these heights, with rubble at their feet. One of them is cracked.</summary>
    /// <param name="glow">The side on which lava lies: 1 for the right. It shines on the columns from below.</param>
    static Picture Basalt(int glow, params double[] heights)
    {
        int[] feet = [-5, 0, -4, 1];
        var fig = Standing(84, 88, 80);
        fig.Fill(Ellipse(2, -1, 38, 5), Soil, Line);
        // The farther columns come first.
        foreach (var column in new[] { 0, 2, 1, 3 })
        {
            var x = -24 + column * 16;
            PaintColumn(fig, x, feet[column], heights[column], glow);
            if (column == 1)
                PaintGlowingCrack(fig, x, feet[column]);
        }
        foreach (var (x, y, size) in new[] { (-35, 0, 4.0), (-16, 3, 3.4), (9, 4, 4.2), (17, 4, 2.6), (36, 2, 3.4) })
            PaintRubble(fig, x, y, size);
        return fig.Image();
    }

    static void PaintColumn(Figure fig, double x, double foot, double height, int glow)
    {
        var top = foot - height;
        var column = fig.Part(
            Polygon(
                [(x - 8, top), (x + 8, top), (x + 8, foot - 3), (x + 4, foot), (x - 4, foot), (x - 8, foot - 3)],
                1
            ),
            Ink,
            flat: Base,
            contact: 1
        );
        // the lit and the dark side, and the light of the lava
        var surface = column & fig.Surfaces;
        fig.Fill(Box(x - 8, top, x - 4, foot), Ink, Light, surface);
        fig.Fill(Box(x + 4, top, x + 8, foot), Ink, Shade, surface);
        foreach (var (wide, share, step) in new[] { (4, 0.4, Line), (2, 0.85, Shade), (2, 0.5, Base) })
        {
            var (inner, outer) = (x + glow * (8 - wide), x + glow * 8);
            fig.Fill(Box(Min(inner, outer), foot - height * share, Max(inner, outer), foot), Ember, step, surface);
        }
        PaintColumnTop(fig, x, top);
    }

    static void PaintColumnTop(Figure fig, double x, double y)
    {
        var top = fig.Part(
            Polygon([(x - 8, y), (x - 4, y - 5), (x + 4, y - 5), (x + 8, y), (x + 4, y + 4), (x - 4, y + 4)], 1),
            Ink,
            flat: Light
        );
        fig.Fill(Polygon([(x - 5, y - 1), (x - 3, y - 4), (x + 3, y - 4), (x, y - 1)]), Ink, Shine, top);
    }

    static void PaintGlowingCrack(Figure fig, double x, double foot) =>
        fig.Stroke([(x - 2, foot - 3), (x, foot - 9), (x - 2, foot - 14), (x + 2, foot - 21)], Ember, Base, 0.8);

    static void PaintRubble(Figure fig, double x, double y, double size) =>
        fig.Part(Ellipse(x, y - size * 0.7, size, size * 0.8, 2.6), Ink, contact: 1);

    /// <summary>Lava that runs from between the furnace cat's teeth down to a pool.</summary>
    static Picture FurnaceLava()
    {
        const int chin = -148;
        var fig = Standing(184, 186, 174);
        var stream = Lava.River(fig, (0, -146, 22), (2, -118, 23), (-8, -84, 22), (2, -52, 26), (4, -36, 30));
        var mouth = fig.Mask(Ellipse(0, -152, 25, 15));
        Lava.Paint(
            fig,
            (stream | mouth | fig.Mask(Union(Ellipse(-6, -40, 54, 23), Ellipse(26, -34, 42, 19)))).Smoothed(),
            Below(chin)
        );
        return fig.Image();
    }

    /// <summary>A river of lava from a hole in the wall down to a pool.</summary>
    static Picture LavaRiver()
    {
        const int spring = -286;
        var fig = Standing(216, 348, 338);
        Lava.PaintSpring(fig, -34, spring);
        var river = Lava.River(
            fig,
            (-34, spring - 4, 17),
            (-34, -262, 20),
            (4, -216, 24),
            (44, -172, 25),
            (18, -122, 24),
            (-36, -82, 26),
            (-26, -44, 34),
            (14, -36, 32)
        );
        Lava.Paint(fig, river.Smoothed(), Below(spring));
        Lava.PaintFrame(fig, -34, spring);
        return fig.Image();
    }

    static Picture Kettle()
    {
        var fig = Standing(80, 64, 58);
        // the fire
        foreach (var (x, y, high) in new[] { (-9, -3, 11), (9, -3, 12), (0, -2, 16) })
        {
            fig.Part(Tube((x, y, 5), (x + 1, y - high, 1.4)), Ember, flat: Base);
            fig.Fill(Tube((x, y, 2.6), (x, y - high * 0.6, 0.8)), Gold, Light);
        }
        // the stand, and the handle on it
        foreach (var side in Sides)
            fig.Part(Tube((side * 20, -51, 2.4), (side * 31, -2, 2.4)), Ink);
        fig.Part(Tube((-24, -51, 2.4), (24, -51, 2.4)), Ink, contact: 1);
        // the kettle: spout, body, lid, knob
        fig.Part(Tube((13, -28, 3), (26, -39, 2)), Steel, glossy: true);
        fig.Fill(Arc(0, -39, 13, 12, 180, 360, 1.1), Ink, Shade);
        fig.Part(Ellipse(0, -26, 17, 13, 2.2), Steel, glossy: true);
        fig.Part(Ellipse(0, -38, 9, 3), Steel, glossy: true, contact: 1);
        fig.Part(Ellipse(0, -42, 2.4), Gold, glossy: true);
        return fig.Image();
    }

    /// <summary>Three skulls and a candle.</summary>
    static Picture Skulls()
    {
        var fig = Standing(92, 52, 46);
        foreach (var (x, y) in new[] { (-26, 0), (26, 0), (0, -2) })
        {
            // ears, skull, closed eyes, nose, teeth
            foreach (var side in Sides)
                fig.Part(
                    Polygon([(x + side * 4, y - 20), (x + side * 11, y - 30), (x + side * 12, y - 16)], 1.4),
                    Cream
                );
            fig.Part(Union(Ellipse(x, y - 14, 14, 10.6, 2.3), Ellipse(x, y - 5, 8, 5)), Cream, contact: 1);
            foreach (var side in Sides)
                fig.Fill(Arc(x + side * 6, y - 16, 4, 3, 10, 170, 0.8), Cream, Line);
            fig.Stamp(x - 1, y - 10, ["KK"]);
            fig.Stamp(x - 4, y - 5, ["L.L.L.L.L"], new() { ['L'] = (Cream, Line) });
        }
        // the candle
        fig.Part(Box(-3, -36, 3, -26, 1), Cream, contact: 1);
        fig.Part(Tube((0, -38, 2), (1, -43, 0.8)), Ember, flat: Base);
        return fig.Image();
    }
}
