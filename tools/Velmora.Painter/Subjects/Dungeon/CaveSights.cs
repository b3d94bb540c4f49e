namespace Velmora.Painter.Subjects.Dungeon;

/// <summary>
/// Huge creatures that fill a whole cave, one at each depth. All of them are asleep, or nearly; the second picture
/// breathes out.
/// </summary>
sealed class CaveSights : ISubjects
{
    public void AddTo(Album album)
    {
        album.Add(
            "snoring_tree",
            name => Gloom.Falls(SnoringTree(name == "out"), [Gold], (-71, -136, 26), (80, -126, 26)),
            "in",
            "out"
        );
        album.Add("mother_mushroom", name => Gloom.Falls(MotherMushroom(name == "out"), [Water]), "in", "out");
        album.Add("stone_cat", name => Gloom.Falls(StoneCat(name == "out"), [Sky, Water]), "in", "out");
        album.Add("furnace_cat", name => FurnaceCat(name == "out"), "in", "out");
    }

    // ---- forest

    static Picture SnoringTree(bool isOut)
    {
        var fig = Standing(232, 216, 208);
        var sink = isOut ? 1 : 0;
        foreach (var side in new[] { -1, 1 })
        {
            fig.Part(Tube((side * 28, -36, 11), (side * 62, -40, 7), (side * 84, -41, 5), (side * 100, -33, 3)), Wood);
            fig.Part(Tube((side * 28, -18, 12), (side * 64, -14, 8), (side * 100, -8, 4)), Wood);
            // Two of the tree's branches hold up the roof, and two hold lanterns.
            fig.Part(Tube((side * 20, -160, 11), (side * 24, -206, 13)), Wood);
            fig.Part(Tube((side * 24, -128, 13), (side * 56, -156, 9), (side * 100, -184, 6)), Wood);
        }
        fig.Part(Ellipse(0, -24, 62, 26, 2.6), Wood);
        var trunk = fig.Part(
            Union(Tube((0, -150, 34), (0, -100, 40), (0, -40, 46)), Box(-48, -60, 48, -8, 12)),
            Wood,
            contact: 2
        );
        foreach (var (x, top, length) in new[] { (-14, -166, 30), (0, -158, 18), (15, -168, 34) })
            fig.Stroke([(x, top), (x - 5, top + length)], Wood, 0, 0.9, trunk);
        foreach (var side in new[] { -1, 1 })
            fig.Stroke([(side * 30, -150), (side * 36, -90), (side * 40, -44)], Wood, 1, 1.4, trunk);
        PaintSleeper(fig, isOut, sink);
        foreach (var (x, y, rope) in new[] { (-84, -177, 26), (-58, -160, 20), (80, -176, 40) })
            PaintLantern(fig, x, y, rope);
        foreach (var side in new[] { -1, 1 })
            fig.Part(
                Union(
                    Ellipse(side * 46, -163, 14, 7),
                    Ellipse(side * 62, -170, 13, 7),
                    Ellipse(side * 76, -176, 10, 6)
                ),
                Leaf,
                contact: 2
            );
        fig.Part(Union([.. Evenly(-64, 64, 7).Select(x => Ellipse(x, -5, 13, 7))]), Leaf, contact: 1);
        return fig.Image();
    }

    /// <summary>
    /// Paints the sleeping tree's face, with brows and a beard of leaves; the mouth opens as he breathes.
    /// </summary>
    static void PaintSleeper(Figure fig, bool isOut, int sink)
    {
        foreach (var side in new[] { -1, 1 })
        {
            fig.Part(Ellipse(side * 19, -108, 14, 10), Wood, contact: 1);
            fig.Fill(Arc(side * 19, -109, 11, 6, 15, 165, 1.2), Wood, 0);
            fig.Part(
                Union(
                    Ellipse(side * 12, -125 + sink, 9, 5.4),
                    Ellipse(side * 22, -127 + sink, 11, 6.4),
                    Ellipse(side * 33, -122 + sink, 8, 5.4)
                ),
                Leaf,
                contact: 2
            );
        }
        foreach (
            var (x, y, radius) in new[]
            {
                (0, -16, 14.0),
                (-15, -24, 14),
                (15, -24, 14),
                (0, -32, 17),
                (-28, -38, 14),
                (28, -38, 14),
                (-14, -44, 15),
                (14, -44, 15),
                (-34, -54, 13),
                (34, -54, 13),
            }
        )
            fig.Part(Ellipse(x, y, radius, radius * 0.86), Leaf, seam: Seam.Shade, light: 0.06);
        var mouth = isOut ? (Wide: 13.0, High: 8.0) : (Wide: 10, High: 5);
        fig.Part(Ellipse(0, -65, mouth.Wide, mouth.High), Wood, flat: 0);
        fig.Fill(Ellipse(0, -62, mouth.Wide * 0.6, mouth.High * 0.5), Berry, 1);
        foreach (var side in new[] { -1, 1 })
            fig.Part(
                Union(
                    Ellipse(side * 9, -74, 10, 5.6),
                    Ellipse(side * 20, -71, 10, 5.4),
                    Ellipse(side * 28, -67, 6, 4.4)
                ),
                Leaf,
                contact: 1
            );
        fig.Part(Tube((0, -102, 7), (0, -86, 10), (0, -80, 11)), Wood, light: 0.1, contact: 2);
        foreach (var (x, y) in new[] { (-12, -46), (16, -54), (4, -28), (-27, -34), (28, -38) })
            fig.Stamp(x, y, [".y.", "yYy", ".y."], new() { ['y'] = (Gold, 3), ['Y'] = (Gold, 4) });
    }

    static void PaintLantern(Figure fig, double x, double y, double rope)
    {
        fig.Stroke([(x, y), (x, y + rope)], Path, 1, 0.8);
        fig.Part(Ellipse(x, y + rope + 10, 8, 9.4, 2.4), Gold, flat: 4, contact: 1);
        fig.Fill(Arc(x, y + rope + 10, 6.6, 8, 10, 100, 1.2), Gold, 2);
        fig.Part(Box(x - 5.4, y + rope - 2, x + 5.4, y + rope + 2, 1), Wood);
    }

    // ---- mushrooms

    static Picture MotherMushroom(bool isOut)
    {
        var fig = Standing(232, 208, 200);
        var sink = isOut ? 2 : 0;
        var brim = -112 + sink;
        var gills = fig.Part(Ellipse(0, brim - 2, 94, 24), Water, flat: 3);
        fig.Shade(gills & fig.Mask((x, y) => Mod(Atan2(y - brim + 44, x) / PI * 180, 3) < 1), 2);
        fig.Shade(
            gills
                & fig.Mask((x, y) => Abs(x) < 62 && y < brim + 12 && Mod(Atan2(y - brim + 44, x) / PI * 180, 3) >= 1.6),
            4
        );
        foreach (var side in new[] { -1, 1 })
            fig.Part(Ellipse(side * 34, -18, 16, 13), Cream);
        var stem = fig.Part(
            Union(Tube((0, brim, 25), (0, -62, 27), (0, -38, 34)), Ellipse(0, -22, 38, 22, 2.6)),
            Cream,
            contact: 2
        );
        foreach (var (x, top, length) in new[] { (-18, -94, 66), (-9, -96, 74), (10, -96, 58), (19, -92, 76) })
            fig.Stroke([(x, top), (x - (x < 0 ? 5 : -4), top + length)], Cream, 1, 0.6, stem);
        fig.Stamp(-15, -66 + sink, ["L.......L", ".LLLLLLL."], new() { ['L'] = (Cream, 0) });
        fig.Stamp(6, -66 + sink, ["L.......L", ".LLLLLLL."], new() { ['L'] = (Cream, 0) });
        fig.Stamp(
            -3,
            -58 + sink,
            isOut ? [".LLLL.", "L....L", ".LLLL."] : ["L....L", ".LLLL."],
            new() { ['L'] = (Cream, 0) }
        );
        foreach (var x in new[] { -22, 16 })
            fig.Fill(Ellipse(x + 3, -58 + sink, 4.4, 2.2), Petal, 2, stem);
        PaintMotherCap(fig, brim);
        // Spores rain down from the giant mushroom.
        foreach (var (x, y) in new[] { (-62, -74), (-34, -88), (-50, -50), (46, -82), (68, -94), (58, -58) })
            fig.Stamp(x, y + sink * 3, [".W.", "WWW", "WWW", ".W."], new() { ['W'] = (Water, 4) });
        return fig.Image();
    }

    static void PaintMotherCap(Figure fig, double brim)
    {
        var cap = fig.Part(
            Ellipse(0, brim + 8, 100, 92, 2.1),
            Petal,
            clip: Where((x, y) => y < brim + 6 - (1 - x * x / 10000) * 9),
            glossy: true,
            contact: 3
        );
        foreach (
            var (x, y, wide, high) in new[]
            {
                (-46, -46, 18, 12.0),
                (6, -62, 21, 12),
                (52, -44, 16, 11),
                (-14, -32, 13, 9),
                (30, -25, 11, 8),
                (-76, -23, 11, 9),
                (80, -23, 10, 9),
                (-32, -71, 9, 5),
                (42, -69, 8, 5),
            }
        )
            fig.Part(Ellipse(x, brim + y, wide, high), FeltRose, seam: Seam.Shade, clip: cap);
        fig.Stamp(-62, brim - 58, [".WW", "WWW", "WW."]);
    }

    // ---- stone

    static Picture StoneCat(bool isOut)
    {
        var fig = Standing(196, 208, 200);
        fig.Part(Polygon([(-74, -16), (74, -16), (80, 0), (-80, 0)], 1.5), Stone);
        foreach (var x in new[] { -58, -28, 30, 60 })
            fig.Stroke([(x, -15), (x * 1.06, 0)], Stone, 0, 0.6, fig.Last);
        fig.Part(Tube((40, -24, 12), (62, -26, 13), (68, -42, 11), (58, -58, 6)), Stone, contact: 1);
        fig.Part(Ellipse(0, -56, 52, 46, 2.3), Stone, contact: 2);
        foreach (var side in new[] { -1, 1 })
            fig.Part(Ellipse(side * 38, -34, 21, 24), Stone, light: side < 0 ? 0 : -0.12, contact: 1);
        foreach (var side in new[] { -1, 1 })
        {
            fig.Part(Box(side * 17 - 13, -100, side * 17 + 13, -12, 6), Stone, contact: 1);
            fig.Part(Ellipse(side * 20, -21, 15, 8), Stone, contact: 1);
        }
        foreach (var side in new[] { -1, 1 })
            fig.Part(
                Polygon([(side * 14, -170), (side * 38, -198), (side * 44, -150)], 3),
                Stone,
                patches: [(Polygon([(side * 24, -168), (side * 36, -186), (side * 40, -156)]), Ink)]
            );
        var head = fig.Part(Ellipse(0, -140, 47, 34, 2.3), Stone, contact: 3);
        foreach (var side in new[] { -1, 1 })
            PaintCatEye(fig, side * 22, -141, side, isOut);
        fig.Fill(Polygon([(-6, -128), (6, -128), (0, -122)]), Ink, 1);
        fig.Stroke([(0, -122), (0, -115)], Stone, 0, 0.7);
        foreach (var side in new[] { -1, 1 })
        {
            fig.Fill(Arc(side * 6, -116, 6, 4.4, 10, 160, 0.6), Stone, 0);
            foreach (var y in new[] { 0, 8 })
                fig.Stroke([(side * 18, -125 + y), (side * 38, -127 + y * 1.4)], Stone, 0, 0.5, head);
        }
        fig.Stroke([(-30, -166), (-31, -157), (-40, -152)], Stone, 0, 0.7, head);
        fig.Part(Tube((-37, -106, 5), (0, -100, 5), (37, -106, 5)), Steel, glossy: true, contact: 2);
        fig.Part(Polygon([(0, -102), (8, -92), (0, -82), (-8, -92)], 2), Sky, glossy: true, contact: 1);
        PaintBowl(fig, isOut);
        return fig.Image();
    }

    /// <summary>Paints an eye of the stone cat, which watches and now and then shuts its eyes for a moment.</summary>
    static void PaintCatEye(Figure fig, double x, double y, int side, bool isShut)
    {
        if (isShut)
        {
            fig.Stroke([(x - 11, y), (x, y + 3), (x + 11, y)], Ink, 0, 1.2);
            return;
        }
        fig.Fill(
            Polygon([
                (x - 12 * side, y + 2),
                (x - 8 * side, y - 9),
                (x + 12 * side, y - 6),
                (x + 9 * side, y + 8),
                (x - 4 * side, y + 8),
            ]),
            Ink,
            0
        );
        fig.Part(Ellipse(x, y, 9, 7), Sky, glossy: true, outline: Ink);
        fig.Fill(Ellipse(x, y, 1.8, 6), Ink, 1);
    }

    static void PaintBowl(Figure fig, bool isOut)
    {
        var lean = isOut ? 1.5 : -1.5;
        fig.Part(Tube((-10, -26, 6), (-12 + lean, -40, 2)), Sky, flat: 1);
        fig.Part(Tube((10, -26, 6), (10 + lean, -44, 2)), Sky, flat: 1);
        fig.Part(Tube((0, -28, 9), (lean, -56, 2)), Sky, flat: 2);
        fig.Fill(Tube((0, -27, 5), (lean * 0.5, -42, 1.4)), Water, 4);
        fig.Part(Polygon([(-20, -24), (20, -24), (12, -8), (-12, -8)], 2), Steel, glossy: true, contact: 1);
        fig.Part(Box(-9, -9, 9, -2, 1), Stone, contact: 1);
    }

    // ---- fire

    static Picture FurnaceCat(bool isOut)
    {
        var fig = Standing(224, 208, 200);
        foreach (var side in new[] { -1, 1 })
        {
            PaintFlames(fig, side * 49, -166, 7, isOut ? 18 : 14);
            fig.Part(
                Polygon([(side * 34, -120), (side * 38, -162), (side * 60, -162), (side * 68, -112)], 4),
                Ink,
                light: -0.1
            );
            fig.Part(Box(side * 49 - 13, -168, side * 49 + 13, -160, 1.5), Ink, light: 0.2, contact: 1);
            fig.Part(Ellipse(side * 66, -34, 32, 19, 2.6), Ink, contact: 1);
            foreach (var x in new[] { 68, 78, 88 })
                fig.Stroke([(side * x, -34), (side * x, -24)], Ink, 0, 0.9);
        }
        var head = fig.Part(Union(Ellipse(0, -76, 83, 66, 2.5), Box(-76, -60, 76, -14, 4)), Ink, contact: 2);
        PaintMasonry(fig, head);
        foreach (var side in new[] { -1, 1 })
        {
            fig.Fill(
                Polygon([(side * 14, -92), (side * 26, -106), (side * 56, -112), (side * 50, -90), (side * 30, -84)]),
                Ink,
                0
            );
            fig.Fill(
                Polygon([(side * 18, -93), (side * 28, -102), (side * 51, -107), (side * 46, -92), (side * 30, -88)]),
                Ember,
                2
            );
            fig.Fill(
                Polygon([(side * 22, -94), (side * 30, -100), (side * 46, -104), (side * 42, -94), (side * 31, -90)]),
                Gold,
                2
            );
            fig.Fill(Ellipse(side * 34, -97, 1.8, 7), Ink, 0);
            foreach (var (from, to) in new[] { (-72, -82), (-64, -64), (-56, -46) })
                fig.Stroke([(side * 50, from), (side * 94, to)], Steel, 2, 0.7);
        }
        fig.Part(Polygon([(-9, -84), (9, -84), (0, -75)], 1), Berry);
        PaintMaw(fig, isOut);
        return fig.Image();
    }

    /// <summary>Paints the furnace's bricks; those near the mouth have fire in their joints.</summary>
    static void PaintMasonry(Figure fig, Area head)
    {
        var (upright, lying) = fig.Joints((x, y) => Floor(y / 17) * 50 + Floor((x + Mod(Floor(y / 17), 2) * 15) / 30));
        var joints = head & (upright | lying) & fig.Surfaces;
        fig.Shade(joints, 0);
        fig.Paint(joints & fig.Mask((x, y) => Hypot(x, (y + 44) * 1.1) < 52), Ember, 2);
        fig.Paint(joints & fig.Mask((x, y) => Hypot(x, (y + 44) * 1.1) is >= 52 and < 62), Ember, 1);
    }

    static void PaintMaw(Figure fig, bool isOut)
    {
        fig.Part(Union(Ellipse(0, -42, 42, 26, 2.6), Box(-42, -42, 42, -14, 1)), Ember, flat: 0);
        var fire = fig.Fill(Union(Ellipse(0, -40, 36, 21, 2.6), Box(-36, -40, 36, -14, 1)), Ember, 1);
        var sway = isOut ? 3 : 0;
        for (var tongue = -3; tongue <= 3; tongue++)
        {
            var (x, high) = (tongue * 11, 22 + (tongue + 9 + sway) % 3 * 7);
            fig.Fill(Polygon([(x - 9, -14), (x + 9, -14), (x + sway - 1, -14 - high)]), Ember, 2, fire);
        }
        for (var tongue = -2; tongue <= 2; tongue++)
        {
            var (x, high) = (tongue * 13, 12 + (tongue + 8 + sway) % 3 * 5);
            fig.Fill(Polygon([(x - 7, -14), (x + 7, -14), (x + 1 - sway, -14 - high)]), Gold, 2, fire);
        }
        fig.Fill(Polygon([(-15, -14), (15, -14), (0, -24)]), Gold, 4, fire);
        foreach (var (x, y) in new[] { (-28, -56), (-11, -62), (11, -62), (28, -56) })
            fig.Part(Polygon([(x - 7, y), (x + 7, y), (x, y + 15)], 1.5), Cream, flat: 2);
        var lip = fig.Part(Polygon([(-30, -16), (30, -16), (38, 0), (-38, 0)], 1), Ember, flat: 2);
        fig.Fill(Polygon([(-20, -16), (20, -16), (26, 0), (-26, 0)]), Gold, 2, lip);
        fig.Fill(Polygon([(-9, -16), (9, -16), (12, 0), (-12, 0)]), Gold, 3, lip);
    }

    static void PaintFlames(Figure fig, double x, double y, double wide, double high)
    {
        foreach (var (side, share) in new[] { (-1, 0.55), (1, 0.6), (0, 1.0) })
        {
            fig.Part(Tube((x + side * wide, y, 4), (x + side * wide + 1, y - high * share, 1)), Ember, flat: 2);
            fig.Fill(Tube((x + side * wide, y, 1.8), (x + side * wide, y - high * share * 0.5, 0.6)), Gold, 3);
        }
    }
}
