using Velmora.Painter.Subjects.Places;

namespace Velmora.Painter.Subjects.Landmarks;

/// <summary>Things in the temple that still work: running water, a lantern, a turning globe.</summary>
sealed class TempleWonders : ISubjects
{
    /// <summary>Number of pictures of flames and of running water.</summary>
    const int Frames = 3;

    /// <summary>Number of pictures for one turn of the globe.</summary>
    const int Turns = 6;

    public void AddTo(Album album)
    {
        album.Add("sunken_pool/sunken_pool", SunkenPool);
        album.Add("old_well/old_well", OldWell);
        foreach (var frame in Enumerable.Range(0, Frames))
        {
            album.Add($"great_lantern/{frame + 1}", () => GreatLantern(frame));
            album.Add($"mask_fountain/{frame + 1}", () => MaskFountain(frame));
        }
        for (var k = 0; k < Turns; k++)
        {
            var turn = (double)k / Turns;
            album.Add($"star_globe/{k + 1}", () => StarGlobe(turn));
        }
        album.Add("star_globe/star", () => Air.Bits(".Y.", "YWY", ".Y."));
    }

    /// <summary>A flat pool on 3 x 2 cells, with steps down into it on all sides.</summary>
    static Picture SunkenPool()
    {
        var fig = new Figure(100, 68, origin: (50, 34));
        // the rim and three steps down
        fig.Part(Pillow(-47, -31, 47, 31, 7), Stone, flat: Light);
        fig.Fill(Pillow(-43, -26, 43, 28, 7), Stone, Shade);
        fig.Fill(Pillow(-40, -22, 40, 26, 7), Stone, Base);
        fig.Fill(Pillow(-37, -18, 37, 24, 7), Stone, Line);
        // the water, dark below the rim and bright at its near edge
        var water = fig.Fill(Pillow(-36, -13, 36, 23, 7), Water, Base);
        fig.Shade(water & ~water.Shifted(0, 4), Shade);
        fig.Shade(water & ~water.Shifted(0, -2), Shine);
        // ripples
        foreach (var (x, y, length) in new[] { (-26, 2, 9), (-2, 12, 12), (17, -2, 8), (8, 5, 6) })
        {
            fig.Fill(Box(x, y, x + length, y + 1), Water, Shine, water);
            fig.Fill(Box(x + 2, y + 1, x + length + 2, y + 2), Water, Light, water);
        }
        // joints in the rim
        for (var x = -36; x < 44; x += 18)
            foreach (var (top, bottom) in new[] { (-30, -27), (28, 31) })
                fig.Fill(Box(x, top, x + 1, bottom), Stone, Shade);
        // water lilies
        foreach (var (x, y, blooms) in new[] { (-22, 13, true), (-9, 6, false), (25, 12, false) })
        {
            fig.Part(Ellipse(x, y, 7, 4.4), Leaf, flat: Light);
            fig.Mark(Ellipse(x + 2, y + 2.4, 7, 3), Leaf, Base);
            if (blooms)
                fig.Stamp(
                    x - 3,
                    y - 4,
                    ["P.P.P", "PpypP", ".ppp."],
                    new()
                    {
                        ['P'] = (Petal, Shine),
                        ['p'] = (Petal, Base),
                        ['y'] = (Gold, Light),
                    }
                );
        }
        fig.Moss((-42, -28, 8), (38, 28, 9), (44, -20, 5), (-44, 18, 6));
        return fig.Image().At(50, 34);
    }

    /// <summary>An old well with an echo.</summary>
    static Picture OldWell()
    {
        var fig = Standing(84, 104, 98);
        // the posts and the axle of the rope
        foreach (var x in new[] { -24, 24 })
            fig.Part(Box(x - 3, -66, x + 3, -16, 1.6), Wood, light: x > 0 ? -0.2 : 0);
        fig.Part(Tube((-24, -52, 2.4), (24, -52, 2.4)), Wood);
        // the far rim, and the water deep below
        fig.Part(Ellipse(0, -26, 30, 10, 2.3), Stone, light: 0.1);
        fig.Fill(Ellipse(0, -26, 23, 6.4, 2.3), Ink, Line);
        fig.Fill(Within(Ellipse(0, -22, 21, 5), Ellipse(0, -26, 23, 6.4, 2.3)), Water, Shade);
        // the bucket
        fig.Part(Tube((4, -52, 0.9), (4, -36, 0.9)), Path);
        fig.Part(Polygon([(-1, -38), (9, -38), (7.4, -28), (0.6, -28)], 2), Wood, light: 0.1);
        fig.Fill(Box(-2, -35, 10, -34), Steel, Light, fig.Last);
        var wall = Without(Union(Ellipse(0, -12, 30, 11, 2.3), Box(-30, -26, 30, -12)), Ellipse(0, -27, 29, 8.6, 2.3));
        var ring = fig.Part(wall, Stone, smooth: 0);
        fig.Change(
            ring,
            dot =>
            {
                // the stones follow the well's curve
                var v = dot.Y + 27 - 8.6 * Sqrt(Max(0, 1 - dot.X / 30 * (dot.X / 30)));
                var u = Asin(Clamp(dot.X / 30, -1, 1)) * 19 + Mod(Floor(v / 8), 2) * 5;
                var step =
                    Min(Mod(v, 8), Mod(u, 10)) < 1 ? Line
                    : Mod(v, 8) < 2 ? Light
                    : dot.X > 15 ? Shade
                    : Base;
                return (Stone, step);
            }
        );
        var tiles = Polygon([(-36, -62), (-24, -86), (24, -86), (36, -62)], 2);
        var roof = fig.Part(tiles, Ember, smooth: 0, contact: 4);
        fig.Shingles(roof, -36, -87, 9, 7, dark: Where((x, _) => x > 22));
        fig.Part(Tube((-25, -86, 2), (25, -86, 2)), Wood);
        fig.Moss((-30, -80, 7), (16, -63, 6), (-26, -2, 8), (24, -2, 7));
        return fig.Image();
    }

    /// <summary>A great lantern, as high as two torches.</summary>
    static Picture GreatLantern(int frame)
    {
        var fig = Standing(72, 108, 102);
        fig.Plinth(24, 12);
        // the foot, and a bowl that carries the lamp house
        fig.Part(Box(-8, -40, 8, -11, 2.4), Stone, light: -0.05);
        fig.Part(Polygon([(-20, -50), (20, -50), (12, -39), (-12, -39)], 2), Stone, light: 0.1, contact: 2);
        // the lamp house and its window
        var house = fig.Part(Box(-16, -74, 16, -49, 2), Stone);
        var pane = fig.Fill(Union(Ellipse(0, -64, 10, 7), Box(-10, -64, 10, -52)), Gold, Light, house);
        fig.Shade(pane & ~(pane.Shifted(1, 0) & pane.Shifted(0, 1)), Shade);
        var (flame, high) = frame switch
        {
            0 => (0, 11.0),
            1 => (-1, 9),
            _ => (1, 10),
        };
        fig.Fill(
            Union(Ellipse(0, -56, 5.4, 4), Polygon([(-5, -57), (flame, -57 - high), (5, -57)])),
            Ember,
            Base,
            pane
        );
        var core = Union(Ellipse(0, -55, 3, 2.6), Polygon([(-2.6, -56), (flame, -56 - high * 0.5), (2.6, -56)]));
        fig.Fill(core, Gold, Shine, pane);
        // bars before the window
        foreach (var x in new[] { -4, 4 })
            fig.Fill(Box(x - 0.5, -74, x + 0.5, -49), Stone, Line, pane);
        var roof = Polygon(
            [(-30, -72), (-22, -78), (-9, -88), (9, -88), (22, -78), (30, -72), (26, -69), (-26, -69)],
            3
        );
        fig.Part(roof, Stone, glossy: true, contact: 3);
        fig.Part(Ellipse(0, -91, 6, 5, 2.3), Stone, light: 0.2);
        fig.Moss((-24, -73, 7), (8, -88, 5), (-16, -2, 7), (20, -10, 6));
        return fig.Image();
    }

    /// <summary>The y of the globe's middle.</summary>
    const int Middle = -60;

    /// <summary>A blue globe around which a star runs on a ring.</summary>
    static Picture StarGlobe(double turn)
    {
        var fig = Standing(84, 108, 102);
        fig.Plinth(26, 14);
        // the stand and its fork
        fig.Part(Polygon([(-11, -14), (-5, -30), (5, -30), (11, -14)], 3), Stone, contact: 1);
        fig.Part(Arc(0, Middle, 31, 31, 20, 160, 2.4, 15), Gold, glossy: true, contact: 1);
        // the far half of the ring lies behind the globe, the near half in front of it
        PaintRing(fig, 180, 360);
        if (turn >= 0.5)
            PaintStar(fig, turn);
        // The globe turns under the star: its lands pass from the left to the right.
        fig.Part(Ellipse(0, Middle, 13), Sky, glossy: true);
        foreach (var (x, y, wide) in new[] { (0, -6, 6), (10, 3, 7), (20, -1, 5), (26, 8, 5) })
            fig.Fill(Ellipse(Mod(x + turn * 36, 36) - 18, Middle + y, wide, 2.6), Leaf, Light, fig.Last);
        PaintRing(fig, 0, 180);
        if (turn < 0.5)
            PaintStar(fig, turn);
        // the pins that hold the ring
        foreach (var side in Sides)
            fig.Part(Ellipse(side * 29.4, Middle + 10, 4), Gold, glossy: true);
        fig.Moss((-18, -13, 6), (14, -2, 7));
        return fig.Image();
    }

    static void PaintRing(Figure fig, double start, double end)
    {
        var points = Evenly(start, end, 13).Select(OnRing).Select(point => (point.X, point.Y, 1.7));
        fig.Part(Tube([.. points]), Gold, glossy: true, light: 0.2);
    }

    static void PaintStar(Figure fig, double turn)
    {
        var (x, y) = OnRing(turn * 360 + 20);
        fig.Stamp(x - 2, y - 2, ["..Y..", ".YWY.", "YWWWY", ".YWY.", "..Y.."]);
    }

    /// <summary>A point on the globe's ring, which is tilted.</summary>
    static (double X, double Y) OnRing(double angle)
    {
        var ((x, y), cos, sin) = (OnEllipse(0, 0, 25, 8, angle), Cos(Radians(24)), Sin(Radians(24)));
        return (x * cos - y * sin, Middle + x * sin + y * cos);
    }

    /// <summary>A fountain with a mask that spouts water.</summary>
    static Picture MaskFountain(int frame)
    {
        var fig = Standing(92, 100, 94);
        // the wall with its niche
        fig.Part(Union(Ellipse(0, -56, 33, 30, 2.6), Box(-33, -56, 33, -14)), Stone, light: -0.05);
        fig.Fill(Union(Ellipse(0, -56, 28, 25, 2.6), Box(-28, -56, 28, -14)), Stone, Shade, fig.Last);
        // a lion's face with a mane of leaves
        for (var angle = 0; angle < 360; angle += 30)
        {
            var (x, y) = OnEllipse(0, -58, 17.5, 16.5, angle);
            fig.Part(Ellipse(x, y, 6, 4, turn: angle), Stone, light: 0.1);
        }
        fig.Part(Ellipse(0, -58, 15, 14, 2.3), Stone, glossy: true, contact: 1);
        // eyes, brows, nose, mouth
        foreach (var side in Sides)
        {
            fig.Part(Ellipse(side * 6, -61, 3), Gold, glossy: true);
            fig.Stamp(side * 6 - 1, -62, ["KK", "KK"]);
            fig.Part(Tube((side * 2.6, -66, 1.3), (side * 9, -67.4, 1.3)), Stone, light: 0.2);
        }
        fig.Part(Ellipse(0, -54, 4, 2.6), Stone, light: 0.3);
        fig.Part(Ellipse(0, -48, 5, 3.4), Ink, flat: Shade);
        // water and basin
        fig.Part(Ellipse(0, -20, 40, 9, 2.4), Stone, light: 0.2);
        fig.Fill(Ellipse(0, -20, 35, 6.4, 2.4), Water, Base);
        fig.Fill(Ellipse(0, -18.6, 14 + frame * 4, 2.6 + frame * 0.8), Water, Light);
        fig.Fill(Ellipse(0, -18.6, 9 + frame * 4, 1.6 + frame * 0.8), Water, Base);
        var stream = fig.Part(Tube((0, -47, 3), (0, -38, 2.8), (0, -20, 3.6)), Water, flat: Light, outline: Water);
        fig.Shade(stream & fig.Mask((x, y) => Mod(y - frame * 4 + (x > 0 ? 6 : 0), 12) < 4), Shine);
        fig.Part(Ellipse(0, -19, 8, 2.8), Water, flat: Shine, outline: Water);
        fig.Part(
            Without(Union(Ellipse(0, -10, 40, 9, 2.4), Box(-40, -20, 40, -10)), Ellipse(0, -21, 38, 8, 2.4)),
            Stone,
            glossy: true
        );
        // a pattern of waves on the basin
        for (var x = -28; x < 36; x += 14)
            fig.Fill(Arc(x, -9, 4, 3, 200, 340, 0.7), Stone, Shade, fig.Last);
        fig.Ivy(-30, -72, 2, 22);
        fig.Moss((-30, -3, 8), (26, -2, 8), (20, -78, 7));
        return fig.Image();
    }
}
