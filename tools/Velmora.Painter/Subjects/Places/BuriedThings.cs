namespace Velmora.Painter.Subjects.Places;

/// <summary>What lies buried in the earth around a treasure vault.</summary>
static class BuriedThings
{
    /// <summary>The skeleton of a dragon, curled up as if asleep.</summary>
    public static Picture Dragon()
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
        PaintDragonsHead(fig);
        return fig.Image();
    }

    /// <summary>Paints the head, which lies on the ground: horns, skull, eye sockets, nostril and teeth.</summary>
    static void PaintDragonsHead(Figure fig)
    {
        fig.Part(Tube((-40, 34, 4), (-56, 20, 2.6), (-60, 10, 1)), Cream);
        fig.Part(Tube((-24, 30, 4), (-20, 14, 2.6), (-12, 6, 1)), Cream);
        fig.Part(Union(Ellipse(-32, 42, 20, 15), Ellipse(-48, 52, 15, 9)), Cream, contact: 2);
        fig.Fill(Ellipse(-36, 41, 5, 5.5), Plum, Line);
        fig.Fill(Ellipse(-21, 42, 3.6, 5), Plum, Line);
        fig.Fill(Ellipse(-57, 50, 1.6, 1.4), Plum, Line);
        for (var x = -58; x < -34; x += 5)
            fig.Fill(Polygon([(x, 57), (x + 3, 57), (x + 1.5, 61)]), Cream, Light);
    }

    /// <summary>A fossil snail.</summary>
    public static Picture Snail()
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

    /// <summary>Crystals between stones.</summary>
    public static Picture Gems(Ramp first, Ramp second, bool isSmall = false)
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
    /// <param name="way">1 as it is, -1 mirrored.</param>
    public static Picture Stones(int way)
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

    public static Picture Bone()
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
    /// <param name="longer">So many times as long as ordinary roots.</param>
    public static Picture Roots(int seed, double longer = 1)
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
}
