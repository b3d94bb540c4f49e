namespace Velmora.Painter.Subjects.Landmarks;

/// <summary>Landmarks of the Forest's hard stages. Each hints at the change that makes the stage harder.</summary>
sealed class HardForestLandmarks : ISubjects
{
    public void AddTo(Album album)
    {
        album.Add("marching_drum/marching_drum", MarchingDrum);
        album.Add("thorn_arch/thorn_arch", ThornArch);
        album.Add("crossroads_post/crossroads_post", CrossroadsPost);
        album.Add("broken_amphora/broken_amphora", BrokenAmphora);
        album.Add("night_station/night_station", NightStation);
        album.Add("stone_knight/stone_knight", StoneKnight);
        album.Add("dream_bed/dream_bed", DreamBed);
    }

    /// <summary>A drum and a banner with horns, for the stage in which slimes march.</summary>
    static Picture MarchingDrum()
    {
        var fig = Standing(84, 92, 86);
        // the banner's pole
        fig.Part(Tube((20, -3, 2), (20, -76, 1.8)), Wood);
        fig.Part(Ellipse(20, -78, 3), Gold, glossy: true);
        var banner = Polygon([(22, -73), (39, -70), (38, -54), (39, -38), (30.5, -46), (22, -41)], 1.5);
        var cloth = fig.Part(banner, Berry, contact: 1);
        // its hem, and a skull with horns
        fig.Fill(Box(20, -72.5, 40, -70.5), Gold, Base, cloth);
        fig.Stamp(
            25,
            -66,
            [
                "C........C",
                "CC......CC",
                ".CCCCCCCC.",
                "CCCCCCCCCC",
                "CKKCCCCKKC",
                "CCKCCCCKCC",
                "CCCCKKCCCC",
                "CCCCCCCCCC",
                ".CCCCCCCC.",
            ]
        );
        // the drum
        var body = Polygon([(-30, -32), (12, -32), (11, -4), (-29, -4)], 5);
        var skin = fig.Part(Union(body, Ellipse(-9, -5, 20, 5)), Berry, contact: 2);
        // the cords
        foreach (var x in Evenly(-27, 3, 4))
        foreach (var (from, to) in new[] { (-30, -6), (-6, -30) })
            fig.Fill(Tube((x, from, 0.6), (x + 6, to, 0.6)), Cream, Light, skin);
        // lower hoop, upper hoop, skin
        fig.Part(
            Tube((-29, -7, 2.2), (-20, -2.6, 2.2), (-9, -1.4, 2.2), (2, -2.6, 2.2), (11, -7, 2.2)),
            Gold,
            glossy: true
        );
        fig.Part(Ellipse(-9, -32, 22.5, 8), Gold, glossy: true, contact: 2);
        fig.Part(Ellipse(-9, -33.5, 19.5, 5.8), Cream, flat: Light);
        fig.Fill(Ellipse(-7, -32, 16, 4), Cream, Base);
        // the drumsticks
        foreach (var (x, y, tip) in new[] { (-16, -34, -32), (-1, -33, 12) })
        {
            fig.Part(Tube((x, y, 1.2), (tip, -47, 1.2)), Wood);
            fig.Part(Ellipse(x, y, 3, 2.6), Cream, light: 0.2);
        }
        fig.Moss((-28, -2, 6), (22, -2, 7));
        return fig.Image();
    }

    /// <summary>An arch of roses over the entrance to a neglected garden.</summary>
    static Picture ThornArch()
    {
        var fig = Standing(104, 96, 90);
        // both pillars, with foot and head
        foreach (var side in Sides)
        {
            fig.Part(Box(side * 32 - 7, -46, side * 32 + 7, -6, 2), Stone);
            fig.Part(Box(side * 32 - 9, -8, side * 32 + 9, -1, 2), Stone, light: -0.1);
            fig.Part(Box(side * 32 - 9, -52, side * 32 + 9, -45, 2), Stone, light: 0.2, contact: 2);
        }
        // a trellis
        fig.Part(Arc(0, -50, 34, 30, 180, 360, 2.4), Wood);
        fig.Part(Arc(0, -50, 25, 21, 180, 360, 1.8), Wood);
        for (var angle = 195; angle < 360; angle += 25)
        {
            var (inner, outer) = (OnEllipse(0, -50, 25, 21, angle), OnEllipse(0, -50, 34, 30, angle));
            fig.Part(Tube((inner.X, inner.Y, 1.2), (outer.X, outer.Y, 1.2)), Wood);
        }
        // roses grow up on both sides and meet above
        fig.Thorns((-41, -2), (-35, -14), (-42, -28), (-33, -40), (-38, -54), (-28, -68), (-14, -76), (2, -79));
        fig.Thorns((42, -2), (33, -12), (39, -26), (31, -36), (38, -50), (32, -64), (20, -74), (8, -73));
        fig.Thorns((-24, -3), (-30, -18), (-25, -32), (-34, -46), (-26, -58), (-12, -66));
        fig.Thorns((25, -2), (32, -22), (26, -40), (33, -56), (22, -64));
        foreach (var (x, y) in new[] { (-40, -46), (-20, -72), (10, -80), (30, -70), (40, -38), (-28, -26), (34, -16) })
            fig.Part(Ellipse(x + 4, y + 3, 4.4, 2.4, turn: x * 2), Leaf);
        foreach (var (x, y, size) in new[] { (-33, -58, 6), (-4, -77, 6.6), (24, -69, 6), (37, -28, 5), (-36, -14, 5) })
            PaintRose(fig, x, y, size);
        return fig.Image();
    }

    static void PaintRose(Figure fig, double x, double y, double size)
    {
        fig.Part(Ellipse(x, y, size, size * 0.9, 2.4), Berry, light: 0.1, contact: 1);
        fig.Fill(Arc(x, y, size * 0.55, size * 0.45, -60, 200, 0.7), Berry, Shade);
        fig.Fill(Ellipse(x - 0.5, y - 0.5, 1.2), Berry, Shine);
    }

    /// <summary>A signpost where four lanes meet.</summary>
    static Picture CrossroadsPost()
    {
        var fig = Standing(92, 100, 94);
        // stones around the foot
        foreach (var (x, y, size) in new[] { (-9, -4, 8), (9, -4, 8), (0, -6, 9) })
            fig.Part(Ellipse(x, y, size, size * 0.62, 2.8), Stone);
        var post = fig.Part(Box(-4, -82, 4, -6, 2), Wood);
        fig.Planks(post, -4, 4);
        // the boards point in all four directions: right, left, away and towards the player
        PaintBoard(fig, [(-9, -77), (26, -77), (34, -71), (26, -65), (-9, -65)], -71, Berry);
        PaintBoard(fig, [(9, -61), (-26, -61), (-34, -55), (-26, -49), (9, -49)], -55, Sky);
        PaintBoard(fig, [(-12, -45), (0, -51), (12, -45), (12, -34), (-12, -34)], -40, Gold);
        PaintBoard(fig, [(-12, -30), (12, -30), (12, -19), (0, -13), (-12, -19)], -24, Leaf);
        fig.Part(Ellipse(0, -84, 4.4, 3.4), Steel, glossy: true);
        fig.Moss((-14, -2, 7), (12, -1, 6));
        return fig.Image();
    }

    /// <param name="middle">The y of the board's writing, which consists of three short lines.</param>
    static void PaintBoard(Figure fig, (double X, double Y)[] rim, double middle, Ramp trim)
    {
        var board = fig.Part(Polygon(rim, 1.5), Wood, light: 0.15, contact: 2);
        fig.Shade(board & board.Shifted(0, -1) & ~board.Shifted(0, 1), Shine);
        var (left, right) = (rim.Min(point => point.X), rim.Max(point => point.X));
        fig.Fill(Ellipse((left + right) / 2, middle, 3.6, 3), trim, Base, board);
        fig.Fill(Ellipse((left + right) / 2 - 0.6, middle - 0.8, 2, 1.4), trim, Light, board);
        foreach (var side in Sides)
            fig.Fill(
                Box((left + right) / 2 + side * 8 - 2, middle - 0.5, (left + right) / 2 + side * 8 + 2, middle + 0.5),
                Wood,
                Shade,
                board
            );
    }

    /// <summary>A great broken pot, in which a plant has grown from a seed.</summary>
    static Picture BrokenAmphora()
    {
        var fig = Standing(104, 92, 86);
        // The pot is broken at its upper right.
        var pot = Union(Ellipse(-4, -24, 34, 24, 2.2), Polygon([(-22, -4), (14, -4), (10, 0), (-18, 0)], 2));
        var broken = Polygon([
            (3, -60),
            (5, -45),
            (11, -33),
            (16, -38),
            (21, -25),
            (26, -29),
            (31, -17),
            (48, -22),
            (48, -60),
        ]);
        // its inside, and the earth in it
        fig.Part(Ellipse(6, -27, 24, 19, 2.3), Ember, flat: Shade);
        fig.Fill(Ellipse(3, -25, 24.5, 17, 2.3), Soil, Line);
        PaintSunflower(fig);
        var clay = fig.Part(Without(pot, broken), Ember, glossy: true);
        // two lines, and a zigzag between them
        fig.Fill(Where((_, y) => Abs(y + 33) < 1.4 || Abs(y + 15) < 1.4), Cream, Base, clay);
        fig.Fill(
            Where((x, y) => Abs(y + 24 + (Abs(Mod(x, 12) - 6) - 3) * 1.4) < 1.5),
            Cream,
            Light,
            clay & fig.Mask((_, y) => y is > -31 and < -17)
        );
        // mouth and handle
        fig.Part(Ellipse(-20, -46, 14, 5), Ember, glossy: true, light: 0.1);
        fig.Fill(Ellipse(-20, -46.5, 10, 2.8), Soil, Line);
        fig.Part(Arc(-36, -36, 7, 9, 110, 300, 2.4), Ember);
        // shards and seeds
        foreach (var (x, y, lean) in new[] { (34, -3, 3), (43, -2, -2), (27, -1, 0) })
            fig.Part(Polygon([(x - 6, y), (x - 2 + lean, y - 9), (x + 5, y - 5), (x + 6, y)], 1.2), Ember);
        foreach (var (x, y) in new[] { (-42, -2), (-36, -4), (20, -5), (40, -12) })
            fig.Part(Ellipse(x, y, 3.2, 2, turn: -25), Ink, light: 0.3);
        fig.Moss((-26, -1, 8), (6, -1, 6));
        return fig.Image();
    }

    static void PaintSunflower(Figure fig)
    {
        // stalk and leaves
        fig.Part(Tube((15, -26, 2), (13, -56, 2), (17, -68, 1.8)), Leaf);
        foreach (var (x, y, turn) in new[] { (3, -55, 30), (17, -57, -35) })
            fig.Part(Ellipse(x, y, 6, 3, turn: turn), Leaf);
        // petals around a dark middle
        for (var angle = 0; angle < 360; angle += 30)
        {
            var (x, y) = OnEllipse(19, -71, 9, 8.4, angle);
            fig.Part(Ellipse(x, y, 4, 2.6, turn: angle), Gold);
        }
        fig.Part(Ellipse(19, -71, 6.6, 6.2), Wood, contact: 1);
        fig.Stamp(16, -73, ["k.k.k", ".k.k.", "k.k.k"], new() { ['k'] = (Wood, Shade) });
    }

    /// <summary>A station for the mine cart, which never stops there.</summary>
    static Picture NightStation()
    {
        var fig = Standing(124, 108, 102);
        // back wall, platform
        var wall = fig.Part(Box(-38, -52, 38, -10, 1), Wood, light: -0.3, smooth: 0);
        fig.Planks(wall, -38, 7);
        fig.Darken(wall);
        fig.Window(-22, -34, 12, 14);
        fig.Window(22, -34, 12, 14);
        fig.ArchedDoor(0, -11, 14, 28, Berry, Wood, light: Gold);
        foreach (var x in new[] { -46, 46 })
            fig.Planks(fig.Part(Box(x - 3, -54, x + 3, -10, 1.4), Wood), x - 3, 4);
        fig.Part(Box(-54, -14, 54, -7, 1.5), Stone, light: 0.2);
        fig.Part(Box(-54, -8, 54, -1, 1), Stone, flat: Shade);
        fig.Fill(Where((x, y) => Mod(x, 13) < 1 && y > -7), Stone, Line, fig.Last);
        // roof with a clock in its gable
        var roof = fig.Part(Polygon([(-58, -48), (-44, -70), (44, -70), (58, -48)], 2), Sky, smooth: 0, contact: 4);
        fig.Shingles(roof, -58, -71, 10, 7, dark: Where((x, _) => x > 34));
        fig.Part(Tube((-58, -48, 2), (58, -48, 2)), Wood, contact: 2);
        fig.Part(Polygon([(-21, -58), (0, -86), (21, -58)], 2), Wood, smooth: 0, contact: 3);
        fig.Planks(fig.Last, -21, 6);
        foreach (var side in Sides)
            fig.Part(Tube((0, -87, 2.2), (side * 24, -57, 2.2)), Sky, light: 0.1);
        fig.Part(Ellipse(0, -68, 8.4), Gold, glossy: true);
        fig.Fill(Ellipse(0, -68, 6.2), Cream, Shine);
        fig.Fill(Tube((0.5, -68, 0.6), (0.5, -72.4, 0.6)), Ink, Shade);
        fig.Fill(Tube((0.5, -68, 0.6), (-3.5, -69.5, 0.6)), Ink, Shade);
        // an old bell
        fig.Part(Tube((46, -46, 1), (52, -46, 1), (52, -42, 1)), Steel);
        fig.Part(Polygon([(49.5, -42), (54.5, -42), (57, -34), (47, -34)], 2), Gold, glossy: true);
        fig.Moss((-34, -69, 7), (34, -52, 6), (-52, -2, 7), (50, -1, 6));
        return fig.Image();
    }

    /// <summary>A stone chess knight. The hero has to jump like it in this stage.</summary>
    static Picture StoneKnight()
    {
        var fig = Standing(80, 104, 98);
        // three round steps
        fig.Part(Ellipse(0, -8, 30, 9, 2.4), Stone, light: -0.3);
        fig.Part(Ellipse(0, -13, 27, 8, 2.4), Stone, light: -0.1);
        fig.Part(Ellipse(0, -18, 21, 7, 2.3), Stone, contact: 2);
        // neck and head face to the left
        (double, double)[] outline =
        [
            (-16, -20),
            (-15, -32),
            (-5, -44),
            (-6, -52),
            (-14, -48),
            (-22, -47),
            (-27, -53),
            (-25, -61),
            (-13, -73),
            (-7, -80),
            (-4, -88),
            (2, -80),
            (12, -74),
            (20, -60),
            (22, -42),
            (18, -20),
        ];
        var head = fig.Part(Polygon(outline, 6), Stone, glossy: true);
        // mouth, nostril, eye
        fig.Fill(Tube((-24, -54, 0.6), (-17, -53, 0.6), (-13, -55, 0.6)), Stone, Line, head);
        fig.Stamp(-23, -59, ["kk"], new() { ['k'] = (Stone, Line) });
        fig.Part(Ellipse(-9, -67, 3.4), Gold, glossy: true);
        fig.Stamp(-11, -68, ["KK", "KK"]);
        // its mane: five locks down the neck
        foreach (var (x, y) in new[] { (5, -76), (13, -67), (18, -56), (20, -44), (19, -32) })
            fig.Part(Ellipse(x, y, 7, 5.4, turn: 50), Stone, light: -0.1, contact: 1);
        // a crack
        fig.Fill(Tube((-6, -30, 0.7), (-1, -37, 0.7), (-3, -41, 0.7), (2, -48, 0.7)), Stone, Line, head);
        fig.Moss((-22, -5, 8), (16, -13, 7), (4, -82, 5), (24, -2, 6));
        return fig.Image();
    }

    /// <summary>A bed in which toadstools grow.</summary>
    static Picture DreamBed()
    {
        var fig = Standing(96, 100, 94);
        // headboard with a moon
        fig.Part(Union(Ellipse(0, -56, 32, 20, 2.4), Box(-32, -56, 32, -20, 2)), Wood);
        fig.Part(Without(Ellipse(0, -62, 9.4), Ellipse(5, -64.5, 7.6)), Gold, glossy: true);
        foreach (var (x, y) in new[] { (-20, -56), (21, -54), (14, -66), (-15, -68) })
            fig.Stamp(x - 1, y - 1, [".Y.", "YWY", ".Y."]);
        foreach (var side in Sides)
        {
            fig.Part(Box(side * 34 - 3.5, -62, side * 34 + 3.5, -2, 2), Wood, light: 0.1);
            fig.Part(Ellipse(side * 34, -65, 5), Gold, glossy: true);
        }
        // the pillow, and the toadstools on it
        fig.Part(Ellipse(0, -38, 26, 9, 2.8), Cream, contact: 2);
        foreach (
            var (x, foot, size, ramp) in new[] { (-13, -36, 1, Violet), (11, -37, 0.8, Berry), (0, -34, 0.6, Ember) }
        )
        {
            fig.Part(Tube((x, foot, 3 * size), (x, foot - 9 * size, 3 * size)), Cream);
            fig.Part(
                Within(Ellipse(x, foot - 9 * size, 11 * size, 10 * size), Above(foot - 8 * size)),
                ramp,
                contact: 1,
                patches:
                [
                    (Ellipse(x - 4 * size, foot - 13 * size, 2.2 * size, 1.8 * size), Cream, 1),
                    (Ellipse(x + 3 * size, foot - 15 * size, 1.8 * size, 1.5 * size), Cream, 1),
                ]
            );
        }
        // quilt with stars
        var quilt = fig.Part(Polygon([(-31, -31), (31, -31), (33, -8), (-33, -8)], 4), Violet, contact: 2);
        fig.Fill(Where((x, y) => Mod(x + 6, 12) < 1 || Mod(y + 2, 9) < 1), Violet, Shade, quilt);
        foreach (var (x, y) in new[] { (-24, -24), (0, -24), (24, -24), (-12, -15), (12, -15) })
            fig.Stamp(x - 1, y - 1, [".Y.", "YYY", ".Y."]);
        fig.Part(Tube((-31, -31, 2.8), (31, -31, 2.8)), Cream, contact: 2);
        fig.Part(Box(-36, -10, 36, -3, 2), Wood);
        fig.Moss((-30, -1, 7), (28, -1, 8));
        return fig.Image();
    }
}
