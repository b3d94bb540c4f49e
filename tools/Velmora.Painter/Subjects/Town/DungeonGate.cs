namespace Velmora.Painter.Subjects.Town;

/// <summary>The dungeon's entrance: steps lead down into the mouth of an old stone cat.</summary>
sealed class DungeonGate : ISubjects
{
    public void AddTo(Album album)
    {
        album.AddStanding("dungeon_gate/dungeon_gate", () => Gate(0));
        album.AddStanding("dungeon_gate/flicker", () => Gate(1));
    }

    /// <param name="flicker">0 or 1: every second candle burns lower.</param>
    public static Picture Gate(int flicker)
    {
        var fig = Standing(172, 140, 136, middle: 85);
        PaintRocks(fig);
        PaintHead(fig);
        PaintFace(fig);
        PaintSteps(fig);
        // candles on both sides of the steps, and moss on the rocks
        foreach (var (i, (x, high)) in new[] { (-54, 12), (-46, 7), (48, 8), (56, 13) }.Index())
            PaintCandle(fig, x, high, low: i % 2 * flicker);
        foreach (var (x, y, size) in new[] { (-55, -48, 9), (49, -80, 8), (-11, -112, 8), (58, -36, 7), (-35, -84, 7) })
            fig.Part(
                Union(Ellipse(x, y, size, size * 0.5), Ellipse(x + size * 0.7, y + 2, size * 0.7, size * 0.45)),
                Leaf,
                contact: 1
            );
        return fig.Image();
    }

    static void PaintRocks(Figure fig)
    {
        foreach (
            var (x, y, rx, ry) in new[]
            {
                (0, -90, 34, 26),
                (-23, -82, 24, 24),
                (25, -82, 24, 24),
                (-40, -62, 24, 26),
                (40, -62, 24, 26),
                (-54, -30, 22, 24),
                (54, -28, 20, 22),
                (-67, -14, 13, 13),
                (69, -13, 12, 12),
            }
        )
        {
            var rock = fig.Part(Ellipse(x, y, rx, ry, 2.8), Stone, contact: 2);
            fig.Shade(rock & fig.Mask(dot => dot.Step == Light && dot.Y > y), Base);
        }
        // the rock around the gate
        fig.Part(Union(Ellipse(0, -24, 50, 30, 3), Box(-48, -36, 48, 0)), Stone, light: -0.2, contact: 2);
    }

    static void PaintHead(Figure fig)
    {
        foreach (var side in Sides)
        {
            // The ears are pink inside.
            fig.Part(
                Polygon(
                    [(side * 12, -86), (side * 17, -102), (side * 35, -118), (side * 41, -96), (side * 38, -74)],
                    4
                ),
                Cream,
                contact: 1
            );
            fig.Fill(Polygon([(side * 22, -88), (side * 33, -107), (side * 35, -80)]), Petal, Shade);
        }
        var skull = Union(
            Ellipse(0, -70, 42, 28, 2.3),
            Tube((-35, -60, 10), (-34, -8, 7.5)),
            Tube((35, -60, 10), (34, -8, 7.5)),
            Ellipse(0, -56, 30, 16)
        );
        var head = fig.Part(skull, Cream, contact: 3);
        fig.Shade(
            head,
            (x, y) =>
                x > 26 || y > -12 ? Shade
                : y < -89 && x < 10 ? Light
                : Base
        );
        // the open mouth, which is the gate
        fig.Part(Union(Ellipse(0, -34, 24, 17, 2.3), Box(-24, -34, 24, 0)), Ink, flat: Shade);
    }

    /// <summary>Paints the cat's sleepy face with its last three teeth.</summary>
    static void PaintFace(Figure fig)
    {
        // eyes, half shut
        foreach (var x in new[] { -17, 17 })
        {
            fig.Part(Ellipse(x, -71, 9, 7.6, 2.2), Soil, flat: Shade);
            fig.Part(Ellipse(x, -69, 4.4, 5), Gold, flat: Light, outline: Ember);
            fig.Stamp(x - 2, -70, ["WW"]);
            fig.Part(Ellipse(x, -75.6, 10, 5.4, 2.3), Cream, flat: Base, contact: 1);
        }
        // the nose
        fig.Part(
            Union(Ellipse(-3, -60, 4, 3), Ellipse(3, -60, 4, 3), Polygon([(-5, -59), (5, -59), (0, -54)])),
            Ink,
            flat: Shade
        );
        // teeth
        foreach (var x in new[] { -16, -6, 6 })
        {
            var top = Abs(x) * 0.16 - 52;
            var tip = Abs(x) * 0.2 - 42;
            fig.Part(Polygon([(x - 4, top), (x + 4, top), (x + 2, tip), (x - 2, tip)], 1.5), Cream, flat: Light);
        }
        // a scar on the brow
        fig.Stroke([(22, -94), (26, -86), (23, -82), (27, -77)], Cream, Line);
    }

    static void PaintSteps(Figure fig)
    {
        for (var step = 0; step < 5; step++)
        {
            var y = -step * 6;
            var half = 22 - step * 1.6;
            var tread = fig.Fill(Box(-half, y - 6, half, y), Stone, step < 2 ? Base : Shade);
            fig.Fill(Box(-half, y - 6, half, y - 4.6), Stone, Max(Shade, Light - step / 2), tread);
            fig.Fill(Box(-half, y - 1, half, y), Stone, step == 0 ? Shade : Line, tread);
        }
    }

    static void PaintCandle(Figure fig, double x, double high, double low)
    {
        // wax, flame, and its bright core
        fig.Part(Box(x - 2.6, -2 - high, x + 2.6, -2, 1), Cream);
        fig.Part(Tube((x, -6 - high, 2.2), (x, -10 - high + low * 2, 0.8)), Ember, flat: Light, outline: Ember);
        fig.Stamp(x - 1, -7 - high, ["*"], new() { ['*'] = (Gold, Shine) });
    }
}
