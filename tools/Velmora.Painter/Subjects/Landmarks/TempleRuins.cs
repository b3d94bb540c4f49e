using Velmora.Painter.Subjects.Places;

namespace Velmora.Painter.Subjects.Landmarks;

/// <summary>The temple's ruins: one large thing for each of its rooms that has no statue.</summary>
sealed class TempleRuins : ISubjects
{
    public void AddTo(Album album)
    {
        album.Add("bent_arcade/bent_arcade", BentArcade);
        album.Add("moss_altar/moss_altar", MossAltar);
        album.Add("broken_roof/rubble", Rubble);
        album.Add("broken_roof/light", () => Beam(46, 30, 118));
        album.Add("broken_roof/drop", () => Air.Bits(["3", "4", "2"], Water));
        album.Add("great_roots/great_roots", () => GreatRoots(isWatched: true));
        album.Add("great_roots/hollow", () => GreatRoots(isWatched: false));
        album.Add("ivy_arch/ivy_arch", IvyArch);
        album.Add("fallen_pillar/fallen_pillar", FallenPillar);
        album.Add("rose_window/rose_window", RoseWindow);
        album.Add("rose_window/light", ColouredLight);
    }

    /// <summary>An arcade that leans on its last column.</summary>
    static Picture BentArcade()
    {
        var fig = Standing(116, 104, 98);
        // the third column has broken off
        PaintColumn(fig, (-38, -2), (-34, -60), 8);
        PaintColumn(fig, (2, -2), (8, -62), 8);
        PaintColumn(fig, (42, -2), (43, -34), 8);
        // the arch that still stands, and the joints between its stones
        fig.Part(Arc(-13, -64, 22, 17, 180, 360, 6.4, 13), Stone, glossy: true, contact: 2);
        for (var angle = 200; angle < 360; angle += 28)
        {
            var (inner, outer) = (OnEllipse(-13, -64, 16, 11, angle), OnEllipse(-13, -64, 28, 23, angle));
            fig.Crack(Stone, inner, outer);
        }
        // the remaining half of the next arch
        fig.Part(Tube((10, -66, 6.4), (14, -77, 6), (22, -83, 5)), Stone, glossy: true, contact: 1);
        // fallen stones
        fig.Part(Polygon([(56, -1), (50, -12), (39, -13), (32, -1)], 3), Stone, light: 0.1);
        fig.Part(Polygon([(28, -1), (24, -8), (16, -7), (13, -1)], 3), Stone);
        fig.Moss((-34, -87, 9), (18, -86, 7), (43, -38, 6), (-46, -2, 8), (8, -1, 6));
        fig.Ivy(-34, -66, 2, 20);
        return fig.Image();
    }

    /// <summary>Paints a column of three drums and a foot; the rings between them follow its lean.</summary>
    static void PaintColumn(Figure fig, (double X, double Y) foot, (double X, double Y) top, double half)
    {
        // foot, shaft, head
        fig.Part(Box(foot.X - half - 3, foot.Y - 7, foot.X + half + 3, foot.Y + 1, 2), Stone, light: -0.1);
        var shaft = fig.Part(
            Polygon(
                [
                    (top.X - half + 1, top.Y),
                    (top.X + half - 1, top.Y),
                    (foot.X + half, foot.Y - 7),
                    (foot.X - half, foot.Y - 7),
                ],
                5
            ),
            Stone,
            glossy: true,
            contact: 1
        );
        foreach (var along in new[] { 0.33, 0.68 })
        {
            var (x, y) = (top.X + (foot.X - top.X) * along, top.Y + (foot.Y - top.Y) * along);
            fig.Fill(Tube((x - half, y, 0.6), (x, y + 1, 0.6), (x + half, y, 0.6)), Stone, Line, shaft);
        }
        fig.Part(Box(top.X - half - 2, top.Y - 5, top.X + half + 2, top.Y + 1, 2), Stone, light: 0.2, contact: 2);
    }

    /// <summary>An altar covered with moss.</summary>
    static Picture MossAltar()
    {
        var fig = Standing(84, 84, 78);
        fig.Plinth(36, 10);
        // the block, with three niches
        fig.Part(Box(-26, -34, 26, -9, 2), Stone);
        foreach (var x in new[] { -17, 0, 17 })
        {
            fig.Part(Union(Ellipse(x, -24, 5), Box(x - 5, -24, x + 5, -12)), Stone, flat: Shade);
            fig.Fill(Ellipse(x, -19, 2.4), Stone, Line);
        }
        // the slab
        fig.Part(Box(-33, -42, 33, -33, 2), Stone, light: 0.2, contact: 2);
        var cloth = Union(
            Box(-30, -45, 24, -38, 2),
            Ellipse(-24, -36, 8, 7),
            Ellipse(-11, -37, 7, 9),
            Ellipse(1, -36, 7, 6),
            Ellipse(15, -36, 9, 10)
        );
        var moss = fig.Part(cloth, Leaf, contact: 2);
        fig.Shade(moss & fig.Mask((_, y) => y < -41), Light);
        fig.Shade(moss & ~moss.Shifted(0, -2), Shade);
        // a plant where offerings once lay
        fig.Part(Tube((-1, -44, 1.8), (-3, -56, 1.6), (1, -62, 1.4)), Wood);
        foreach (var (x, y, size) in new[] { (-8, -61, 7), (8, -62, 7), (0, -68, 9) })
            fig.Part(Ellipse(x, y, size, size * 0.84), Petal, contact: 1);
        // flowers
        foreach (var (x, y) in new[] { (-19, -47), (15, -46), (22, -47) })
            fig.Stamp(x - 1, y - 1, [".C.", "CYC", ".C."]);
        fig.Moss((-34, -2, 7), (30, -1, 8));
        return fig.Image();
    }

    /// <summary>Fallen beams and tiles with a puddle between them.</summary>
    static Picture Rubble()
    {
        var fig = Standing(112, 64, 58);
        // the puddle
        fig.Part(Ellipse(6, -6, 40, 7, 2.3), Water, flat: Base, outline: Path);
        fig.Fill(Ellipse(0, -7.5, 26, 2), Water, Shine);
        // two beams, and their pale cut ends
        fig.Part(Tube((-46, -4, 4), (-14, -38, 4)), Wood);
        fig.Part(Tube((-30, -26, 3.4), (24, -14, 3.8)), Wood, light: 0.1, contact: 2);
        foreach (var (x, y) in new[] { (-46, -4), (-14, -38), (24, -14) })
        {
            fig.Part(Ellipse(x, y, 4), Path, flat: Light);
            fig.Fill(Ellipse(x, y, 1.6), Path, Shade);
        }
        foreach (
            var (x, y, turn) in new[] { (-36, -8, 12), (-24, -13, -20), (-12, -7, 8), (-27, -4, 0), (36, -8, -14) }
        )
            PaintTile(fig, x, y, turn);
        // a stone from the wall
        fig.Part(Polygon([(18, -3), (22, -17), (33, -20), (42, -13), (46, -2)], 4), Stone, glossy: true, contact: 1);
        fig.Crack(Stone, (27, -17), (30, -11), (28, -6));
        PaintTile(fig, 27, -20, 24);
        // a seedling
        fig.Part(Tube((-4, -22, 1.2), (-3, -33, 1.2)), Leaf);
        foreach (var side in Sides)
            fig.Part(Ellipse(-3 + side * 4, -34, 4, 2.4, turn: side * -30), Leaf);
        fig.Moss((-46, -1, 6), (44, -2, 7), (18, -17, 4));
        return fig.Image();
    }

    static void PaintTile(Figure fig, double x, double y, double turn)
    {
        var tile = fig.Part(Ellipse(x, y, 7, 4, 7, turn), Ember, flat: Base, contact: 1);
        fig.Shade(tile & ~tile.Shifted(0, 2), Light);
        fig.Shade(tile & ~tile.Shifted(-2, 0), Shade);
    }

    /// <summary>A beam of daylight through a hole in the roof, wider at the bottom.</summary>
    static Picture Beam(double bottom, double top, int height)
    {
        var width = (int)bottom * 2 + 4;
        return new Picture(
            width,
            height,
            (x, y) =>
            {
                var (away, down) = (Abs(x + 0.5 - width / 2.0), (y + 0.5) / height);
                var half = top + (bottom - top) * down;
                // the beam ends in an oval on the floor
                var isInside = away < half && y < height - 14 + 14 * Sqrt(Max(0, 1 - away / half * (away / half)));
                return !isInside ? Rgba.Clear
                    : away < half * 0.62 ? Colour(Gold, Shine, 84)
                    : Colour(Gold, Shine, 46);
            }
        ).At(width / 2.0, height - 14);
    }

    /// <summary>The roots of a wild tree, which have lifted the floor.</summary>
    /// <param name="isWatched">Whether eyes look out of the tree's hollow.</param>
    static Picture GreatRoots(bool isWatched)
    {
        var fig = Standing(124, 132, 126);
        // tiles that the roots have lifted
        foreach (var (x, y, lean) in new[] { (-44, -3, -6), (-18, -2, 3), (22, -2, -4), (47, -4, 6) })
            fig.Part(Polygon([(x - 12, y), (x - 8 + lean, y - 10), (x + 10 + lean, y - 7), (x + 12, y)], 2), Path);
        // the roots behind, the trunk, the roots in front
        fig.Part(Tube((-8, -48, 12), (-30, -34, 8), (-46, -14, 6), (-55, -3, 3.4)), Wood);
        fig.Part(Tube((10, -46, 12), (32, -36, 8), (44, -18, 6), (56, -3, 3.4)), Wood, light: -0.15);
        fig.Part(Tube((0, -88, 13), (-2, -68, 15), (0, -44, 20)), Wood);
        fig.Part(Tube((-8, -46, 11), (-20, -24, 7.4), (-28, -4, 4.4)), Wood, contact: 1);
        fig.Part(Tube((10, -46, 11), (17, -24, 7.4), (29, -4, 4.4)), Wood, light: -0.1, contact: 1);
        fig.Part(Tube((0, -44, 10), (-2, -22, 7), (4, -3, 4.4)), Wood, contact: 1);
        // wrinkles in the bark
        foreach (var (from, to) in new[] { (-9, -12), (-2, -3), (6, 8) })
            fig.Fill(Tube((from, -84, 0.6), (from + 1, -72, 0.6), (to, -50, 0.6)), Wood, Shade, fig.Surfaces);
        // the hollow
        fig.Part(Ellipse(1, -68, 8, 10), Wood, flat: Shade);
        fig.Fill(Ellipse(1.4, -67, 6, 8), Ink, Line);
        foreach (var x in isWatched ? [-2, 3] : Array.Empty<int>())
            fig.Stamp(x, -69, ["YY", "YK"]);
        // mushrooms on the roots
        foreach (var (x, y, size) in new[] { (-39, -27, 6), (-33, -33, 4.4), (37, -32, 5.4) })
            fig.Part(Within(Ellipse(x, y, size, size * 0.9), Above(y + 1)), Violet, glossy: true);
        fig.Moss((-24, -38, 8), (22, -42, 7), (-2, -18, 5));
        fig.Crown([(-18, -94, 24, 13), (17, -96, 25, 14), (0, -106, 27, 15)], puff: 6.5, seed: 5);
        return fig.Image();
    }

    /// <summary>A free-standing arch with ivy.</summary>
    static Picture IvyArch()
    {
        var fig = Standing(100, 104, 98);
        // both pillars with their joints and feet
        foreach (var side in Sides)
        {
            fig.Part(Box(side * 31 - 9, -54, side * 31 + 9, -5, 2), Stone, light: side * -0.1, smooth: 0);
            foreach (var y in new[] { -42, -30, -18 })
                fig.Fill(Box(side * 31 - 9, y, side * 31 + 9, y + 1), Stone, Line);
            fig.Part(Box(side * 31 - 12, -8, side * 31 + 12, -1, 2), Stone);
        }
        var arch = fig.Part(
            Without(Ellipse(0, -54, 40, 34), Ellipse(0, -52, 22, 19)),
            Stone,
            glossy: true,
            clip: Above(-53)
        );
        // joints between the stones
        for (var angle = 195; angle < 350; angle += 25)
            fig.Fill(
                Tube([
                    .. new[] { (Wide: 21.0, High: 19.0), (41, 35) }
                        .Select(reach => OnEllipse(0, -52, reach.Wide, reach.High, angle))
                        .Select(point => (point.X, point.Y, 0.6)),
                ]),
                Stone,
                Line,
                arch
            );
        // the keystone, with a carved flower
        fig.Part(Polygon([(-7, -91), (7, -91), (5, -70), (-5, -70)], 2), Stone, light: 0.2, contact: 1);
        fig.Stamp(-3, -84, [".G..G.", "G.GG.G", ".GGGG.", ".GGGG."], new() { ['G'] = (Stone, Line) });
        fig.Ivy(-44, -72, 4, 34);
        fig.Ivy(14, -82, 5, 26);
        fig.Ivy(33, -52, 2, 28);
        fig.Ivy(-20, -84, 2, 12);
        fig.Moss((-36, -2, 8), (28, -1, 7));
        return fig.Image();
    }

    /// <summary>A fallen pillar.</summary>
    static Picture FallenPillar()
    {
        var fig = Standing(124, 64, 58);
        // three pieces of the shaft
        PaintDrum(fig, -52, -24, -15);
        PaintDrum(fig, -11, 10, -14);
        PaintDrum(fig, 22, 32, -13);
        // the pillar's capital, which has rolled away
        fig.Part(Box(42, -30, 50, -2, 2), Stone, light: 0.2);
        fig.Part(Polygon([(50, -27), (57, -22), (57, -9), (50, -4)], 2), Stone, light: -0.1);
        foreach (var y in new[] { -25, -7 })
            fig.Part(Ellipse(46, y, 5), Stone, glossy: true, contact: 1);
        // pebbles
        foreach (var (x, y, size) in new[] { (-17, -3, 4), (16, -2, 3), (37, -2, 3) })
            fig.Part(Ellipse(x, y, size, size * 0.7, 2.8), Stone);
        fig.Moss((-42, -28, 8), (2, -27, 6), (50, -30, 5), (-30, -1, 7), (26, -1, 6));
        // a flower
        fig.Stamp(-44, -34, [".C.", "CYC", ".C."]);
        return fig.Image();
    }

    /// <summary>Paints a fluted piece of a lying column, whose right end shows.</summary>
    static void PaintDrum(Figure fig, double left, double right, double middle)
    {
        const int Half = 13;
        var side = Union(Box(left, middle - Half, right, middle + Half, 1), Ellipse(left, middle, 5, Half));
        fig.Shade(
            fig.Part(side, Stone, flat: Base),
            (_, y) =>
                (y - middle) switch
                {
                    < -8 => Light,
                    > 7 => Shade,
                    var down => Mod(down, 5) < 1 ? Shade : Base,
                }
        );
        // the cut end
        fig.Part(Ellipse(right, middle, 5.4, Half), Stone, flat: Light);
        fig.Fill(Ellipse(right, middle, 2, 5), Stone, Shade);
        fig.Crack(Stone, (right - 9, middle - 12), (right - 6, middle - 6), (right - 8, middle - 1));
    }

    // ---- the window

    static readonly Ramp[] panes = [Berry, Gold, Sky, Violet, Leaf, Ember, Petal, Water];

    /// <summary>A round stained-glass window in the rest of its wall.</summary>
    static Picture RoseWindow()
    {
        var fig = Standing(92, 108, 102);
        (double, double)[] rim =
        [
            (-38, -1),
            (-38, -70),
            (-30, -88),
            (-12, -96),
            (4, -93),
            (16, -98),
            (30, -84),
            (37, -66),
            (38, -1),
        ];
        var wall = fig.Part(Polygon(rim, 3), Stone, flat: Base);
        fig.Bricks(wall, -38, -100, 19, 11);
        // the sill
        fig.Part(Box(-42, -8, 42, -1, 2), Stone, contact: 1);
        const int Middle = -52;
        // the stone ring, and the glass in it
        fig.Part(Ellipse(0, Middle, 31), Stone, glossy: true, light: 0.2);
        var glass = fig.Part(Ellipse(0, Middle, 26), Ink, flat: Shade);
        fig.Change(
            glass,
            dot =>
            {
                var (x, y) = (dot.X, dot.Y - Middle);
                var (reach, turn) = (Hypot(x, y), Mod(Atan2(y, x) / (2 * PI) * 8, 8));
                // lead between the panes: three rings, eight spokes
                var isLead =
                    Abs(reach - 9) < 1 || Abs(reach - 18) < 0.8 || (reach > 9 && Abs(turn - Round(turn)) * reach < 1.4);
                if (isLead)
                    return (Ink, Shade);
                var pane = reach < 9 ? Gold : panes[((int)turn + (reach > 18 ? 3 : 0)) % panes.Length];
                return (pane, x + y < -4 ? Light : Base);
            }
        );
        // a carved crown
        fig.Stamp(-4, Middle - 4, ["..G..G..", "G.G..G.G", "G..GG..G", "..GGGG..", "..GGGG.."]);
        fig.Ivy(-38, -74, 2, 26);
        fig.Ivy(24, -88, 3, 18);
        fig.Moss((-32, -2, 8), (26, -1, 9), (-4, -95, 6));
        return fig.Image();
    }

    /// <summary>The coloured light that falls through the window onto the floor.</summary>
    static Picture ColouredLight()
    {
        var (width, height) = (76, 44);
        return new Picture(
            width,
            height,
            (i, j) =>
            {
                var (x, y) = ((i + 0.5) / width * 2 - 1, (j + 0.5) / height * 2 - 1);
                var (reach, turn) = (Hypot(x, y), Mod(Atan2(y, x) / (2 * PI) * 8, 8));
                return reach > 1 || Abs(reach - 0.4) < 0.05 || (reach > 0.4 && Abs(turn - Round(turn)) * reach < 0.06)
                    ? Rgba.Clear
                    : Colour(reach < 0.4 ? Gold : panes[(int)turn], Light, 96);
            }
        ).At(width / 2, height / 2);
    }
}
