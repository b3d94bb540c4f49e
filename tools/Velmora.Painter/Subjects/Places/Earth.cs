namespace Velmora.Painter.Subjects.Places;

/// <summary>
/// The deep earth around a treasure vault. It gets darker step by step, and is full of buried things.
/// </summary>
sealed class Earth : ISubjects
{
    /// <summary>Pixels after which the picture of the dark earth repeats.</summary>
    const int Period = 320;

    /// <summary>Width of a vault with its walls and the earth that its torches still light.</summary>
    const int VaultWide = 352;
    const int VaultHigh = 240;
    const int Reach = 92;

    public void AddTo(Album album)
    {
        album.Add("earth/far", Far);
        album.Add("earth/near", Near);
        album.Add("earth/dragon", Dragon);
        album.Add("earth/snail", Snail);
        album.Add("earth/gems", () => Gems(Violet, Sky));
        album.Add("earth/gems-small", () => Gems(Sky, Violet, isSmall: true));
        album.Add("earth/stones", () => Stones(1));
        album.Add("earth/stones-left", () => Stones(-1));
        album.Add("earth/bone", Bone);
        album.Add("earth/glint", () => Air.Bits(".V.", "VWV", ".V."));
        album.Add("earth/glint-large", () => Air.Bits("..V..", "..W..", "VWWWV", "..W..", "..V.."));
        album.Add("earth/keepsake-forest", Acorn);
        album.Add("earth/keepsake-toy", SpinningTop);
        album.Add("earth/keepsake-music", Horn);
        album.Add("earth/roots", () => Roots(2));
        album.Add("earth/roots-long", () => Roots(5, 1.5));
    }

    /// <summary>The earth far from the vault: thin layers, and pebbles between them. The picture repeats.</summary>
    static Picture Far()
    {
        const int layer = 64;
        var fig = new Figure(Period, Period);
        var bends = new Hills(7, 80, Period / 80);
        var breaks = new Hills(5, 40, Period / 40);
        var dice = new Dice(6);
        fig.Paint(~fig.Drawn, Plum, Line);
        double Depth(double x, double y) => Mod(y + 16 * bends.At(x, y), layer);
        fig.Paint(fig.Mask((x, y) => Depth(x, y) < 3 && breaks.At(x, y) > -0.15), Ink, Line);
        fig.Paint(fig.Mask((x, y) => Depth(x, y) is > 30 and < 32 && breaks.At(y, x) > 0.25), Plum, Shade);
        for (var i = 0; i < 22; i++)
        {
            var (x, y) = (dice.Between(8, Period - 8), dice.Between(8, Period - 8));
            var size = dice.Between(2.2, 4.6);
            // a pebble and the shadow below it
            fig.Fill(Ellipse(x + 1, y + 1, size, size * 0.7), Ink, Line);
            fig.Fill(Ellipse(x, y, size, size * 0.7), Plum, Shade);
        }
        return fig.Image();
    }

    /// <summary>The earth around the vault's walls, lit in two steps with an uneven rim.</summary>
    static Picture Near()
    {
        var fig = new Figure(VaultWide + 2 * Reach, VaultHigh + 2 * Reach);
        var wander = new Hills(3, 46);
        var clods = new Hills(12, 15);
        double Away(double x, double y)
        {
            var across = Max(Abs(x - fig.Width / 2.0) - VaultWide / 2.0 + 24, 0);
            var down = Max(Abs(y - fig.Height / 2.0) - VaultHigh / 2.0 + 24, 0);
            return Hypot(across, down) - 24 + 11 * wander.At(x, y) + 3 * clods.At(x, y);
        }
        fig.Paint(fig.Mask((x, y) => Away(x, y) < 74), Soil, Line);
        var lit = fig.Mask((x, y) => Away(x, y) < 34);
        fig.Paint(lit, Soil, Shade);
        // Clods of earth, each with a crack below it.
        var dice = new Dice(4);
        for (var i = 0; i < 110; i++)
        {
            var (x, y) = (dice.Between(0, fig.Width), dice.Between(0, fig.Height));
            var size = dice.Between(3, 7);
            var clod = fig.Mask(Ellipse(x, y, size, size * 0.6));
            fig.Paint(clod & ~clod.Shifted(0, -1) & lit, Soil, Line);
            fig.Paint(clod & ~clod.Shifted(0, -1) & ~lit & fig.Drawn, Plum, Line);
        }
        return fig.Image();
    }

    // ---- buried

    /// <summary>The skeleton of a dragon, curled up as if asleep.</summary>
    static Picture Dragon()
    {
        var fig = new Figure(148, 150, origin: (74, 75));
        // The spine forms a spiral from head to tail, with the ribs inside.
        (double X, double Y)[] spine =
        [
            .. Evenly(132, -176, 32).Select(angle => OnEllipse(6, 4, 46 + angle / 22, 48, angle)),
        ];
        for (var i = 6; i < 20; i++)
        {
            var (x, y) = spine[i];
            var reach = 0.4 + Abs(i - 12) * 0.035;
            var (inX, inY) = (6 + (x - 6) * reach, 4 + (y - 4) * reach + 6);
            fig.Part(
                Tube((x, y, 2.6), ((x + inX) / 2 + 3, (y + inY) / 2 - 2, 2.3), (inX, inY, 1.2)),
                Cream,
                light: -0.2
            );
        }
        for (var i = spine.Length - 1; i >= 0; i--)
            fig.Part(Ellipse(spine[i].X, spine[i].Y, 6.4 - i * 0.15, 5.8 - i * 0.14), Cream, light: -0.1);
        // The dragon's head lies on the ground.
        // horns, skull, eye sockets, nostril, teeth
        fig.Part(Tube((-40, 34, 4), (-56, 20, 2.6), (-60, 10, 1)), Cream);
        fig.Part(Tube((-24, 30, 4), (-20, 14, 2.6), (-12, 6, 1)), Cream);
        fig.Part(Union(Ellipse(-32, 42, 20, 15), Ellipse(-48, 52, 15, 9)), Cream, contact: 2);
        fig.Fill(Ellipse(-36, 41, 5, 5.5), Plum, Line);
        fig.Fill(Ellipse(-21, 42, 3.6, 5), Plum, Line);
        fig.Fill(Ellipse(-57, 50, 1.6, 1.4), Plum, Line);
        for (var x = -58; x < -34; x += 5)
            fig.Fill(Polygon([(x, 57), (x + 3, 57), (x + 1.5, 61)]), Cream, Light);
        return fig.Image();
    }

    /// <summary>A fossil snail.</summary>
    static Picture Snail()
    {
        var fig = new Figure(72, 68, origin: (36, 34));
        fig.Part(Ellipse(0, 0, 30, 28), Path, light: -0.15);
        // the spiral, then the ribs
        for (var angle = 0; angle < 900; angle += 14)
        {
            var (x, y) = OnEllipse(2, 1, 27 - angle / 36.0, 25 - angle / 38.0, angle);
            fig.Fill(Ellipse(x, y, 1.2, 1.2), Path, Line);
        }
        for (var angle = 0; angle < 360; angle += 20)
        {
            var ((x, y), (x2, y2)) = (OnEllipse(0, 0, 28, 26, angle), OnEllipse(1, 0, 21, 19, angle + 8));
            fig.Mark(Tube((x, y, 0.7), (x2, y2, 0.7)), Path, Shade);
        }
        return fig.Image();
    }

    static Picture Gems(Ramp first, Ramp second, bool isSmall = false)
    {
        var fig = new Figure(96, 84, origin: (48, 64));
        (double X, double High, double Lean, double Half, Ramp Ramp)[] crystals = isSmall
            ? [(-10, 18, -7, 4, second), (8, 16, 6, 4, first), (-1, 26, 0, 5, first)]
            :
            [
                (-26, 26, -14, 6, second),
                (24, 28, 12, 6, first),
                (-14, 42, -8, 7, first),
                (13, 40, 7, 7, second),
                (0, 54, 0, 8, first),
            ];
        foreach (var (x, high, lean, half, ramp) in crystals)
        {
            fig.Part(
                Polygon(
                    [
                        (x - half, 2),
                        (x - half + lean * 0.8, -high * 0.78),
                        (x + lean, -high),
                        (x + half + lean * 0.8, -high * 0.74),
                        (x + half, 2),
                    ],
                    3
                ),
                ramp,
                glossy: true,
                light: -0.05
            );
            // the crystal's lit edge
            fig.Mark(
                Polygon([
                    (x - 1, 0),
                    (x - 1 + lean * 0.8, -high * 0.8),
                    (x + lean, -high + 2),
                    (x + 1 + lean * 0.8, -high * 0.7),
                    (x + 1, 0),
                ]),
                ramp,
                Light
            );
        }
        // stones at their foot
        var wide = isSmall ? 0.5 : 1;
        foreach (var (x, size) in new[] { (-30.0, 9.0), (28, 10), (-12, 10), (12, 9) })
            fig.Part(Ellipse(x * wide, 4, size * (0.6 + 0.4 * wide), 6.5), Stone, light: -0.25);
        return fig.Image().Trimmed();
    }

    /// <summary>A boulder with pieces that have broken off.</summary>
    static Picture Stones(int way)
    {
        var fig = new Figure(88, 60, origin: (44, 34));
        fig.Part(Ellipse(26 * way, -6, 11, 9, 2.6), Stone, light: -0.2);
        fig.Part(Ellipse(-4 * way, -6, 25, 20, 2.8, 8 * way), Stone, light: -0.15, contact: 1);
        // a crack
        fig.Mark(Tube((-10, -18, 0.7), (-6, -10, 0.7), (-9, -4, 0.7), (-4, 2, 0.7)), Stone, Line);
        fig.Part(Ellipse(19 * way, 9, 14, 10, 2.6), Stone, light: -0.2, contact: 1);
        fig.Part(Ellipse(-26 * way, 13, 8, 6, 2.6), Stone, light: -0.25, contact: 1);
        return fig.Image();
    }

    static Picture Bone()
    {
        var fig = new Figure(52, 34, origin: (26, 17));
        fig.Part(
            Union(
                Tube((-15, 6, 3), (15, -6, 3)),
                Ellipse(-19, 4, 4.6),
                Ellipse(-15, 10, 4.6),
                Ellipse(19, -4, 4.6),
                Ellipse(15, -10, 4.6)
            ),
            Cream,
            light: -0.1
        );
        return fig.Image();
    }

    /// <summary>Roots that come out of the earth and grow back into it.</summary>
    static Picture Roots(int seed, double longer = 1)
    {
        var fig = new Figure(120, (int)(104 * longer), origin: (60, 0));
        var dice = new Dice(seed);
        foreach (var (x, high, thick) in new[] { (-40.0, 50.0, 3.4), (34, 62, 4.0), (-14, 88, 6.4), (12, 70, 4.6) })
        {
            var bend = dice.Between(-12, 12);
            var end = high * longer;
            fig.Part(
                Tube(
                    (x - bend * 0.8, 2, 0.8),
                    (x, end * 0.14, thick * 0.8),
                    (x + bend, end * 0.35, thick * 0.85),
                    (x + bend * 0.2, end * 0.66, thick * 0.6),
                    (x + bend * 1.3, end, 0.8)
                ),
                Wood,
                light: -0.1
            );
            // a side root
            var side = bend > 0 ? -1 : 1;
            fig.Part(
                Tube(
                    (x + bend, end * 0.36, thick * 0.5),
                    (x + bend + side * 12, end * 0.52, 1.4),
                    (x + bend + side * 15, end * 0.66, 0.6)
                ),
                Wood,
                light: -0.1
            );
        }
        return fig.Image();
    }

    // ---- each world has lost something else

    /// <summary>Hides the part of a thing below a level, as if it were buried up to there.</summary>
    static void Bury(Figure fig, double level)
    {
        var wave = new Hills(9, 9);
        var dice = new Dice(3);
        var thing = fig.Drawn;
        fig.Erase(fig.Mask((x, y) => y > level + 2.5 * wave.At(x, 0.5)));
        for (var x = -fig.Left + 6; x < fig.Width - fig.Left - 6; x += 8)
            if (thing[(int)(x + fig.Left), (int)(level + fig.Top)])
                fig.Part(Ellipse(x, level + dice.Between(0, 3), dice.Between(5, 8), 4), Soil, light: -0.3);
    }

    static Picture Acorn()
    {
        var fig = new Figure(76, 84, origin: (38, 42));
        // stalk, nut, cup with its scales
        fig.Part(Tube((8, -26, 3), (13, -36, 2)), Wood);
        fig.Part(Union(Ellipse(-2, 6, 22, 24), Ellipse(-8, 26, 8, 8)), Chestnut, glossy: true);
        var cap = Ellipse(3, -13, 27, 15, 2.4, 14);
        fig.Part(cap, Wood, contact: 2);
        for (var row = 0; row < 5; row++)
        for (var column = -4; column < 5; column++)
            fig.Mark(Within(Ellipse(column * 7 + row % 2 * 3.5 + 3, row * 5 - 24, 1.6, 1), cap), Wood, Shade);
        Bury(fig, 20);
        return fig.Image();
    }

    static Picture SpinningTop()
    {
        var fig = new Figure(84, 88, origin: (42, 44), tilt: 18);
        // tip, handle, knob, body with two bands
        fig.Part(Tube((0, 22, 4), (0, 34, 1.4)), Steel, glossy: true);
        fig.Part(Tube((0, -36, 3), (0, -16, 3)), Wood);
        fig.Part(Ellipse(0, -36, 6, 5), Gold, glossy: true);
        var body = Union(Ellipse(0, 0, 32, 18), Polygon([(-28, 5), (28, 5), (4, 28), (-4, 28)], 8));
        fig.Part(body, Berry, glossy: true);
        fig.Mark(Within(Where((x, y) => y + x * x / 160 is > -2 and < 6), body), Gold, Base);
        fig.Mark(Within(Where((x, y) => y + x * x / 160 is > 10 and < 15), body), Sky, Base);
        Bury(fig, 16);
        return fig.Image();
    }

    static Picture Horn()
    {
        var fig = new Figure(100, 80, origin: (47, 40));
        // two coils, the mouthpiece, the bell
        fig.Part(Arc(-8, 0, 25, 23, 0, 360, 3.6, 25), Gold, glossy: true);
        fig.Part(Arc(-8, 0, 15, 14, 0, 360, 2.4, 19), Gold, glossy: true);
        fig.Part(Tube((-30, -12, 2.4), (-40, -24, 2), (-42, -28, 3)), Gold, glossy: true);
        fig.Part(Tube((-2, 22, 3.6), (16, 17, 6), (26, 6, 12), (30, -2, 17)), Gold, glossy: true);
        fig.Part(Ellipse(32, -6, 12, 18, 2, 32), Gold, glossy: true, contact: 1);
        fig.Fill(Ellipse(33, -7, 8.6, 14, 2, 32), Gold, Line);
        Bury(fig, 17);
        return fig.Image();
    }
}
