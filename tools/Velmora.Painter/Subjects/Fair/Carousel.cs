/*
 * Paints a carousel in two pictures that differ in the height of the snails and in which lamps are
 * bright. Draw paints the thing by day on one canvas and its lights on another of the same size.
 * Later parts cover earlier ones, so the roof comes after the snails. Dusk.Lit then darkens the
 * first canvas and lays the second over it.
 */
namespace Velmora.Painter.Subjects.Fair;

/// <summary>The carousel, on which one rides on snails.</summary>
sealed class Carousel : ISubjects
{
    public void AddTo(Album album)
    {
        foreach (var beat in new[] { 0, 1 })
            album.Add($"carousel/lit-{beat + 1}", () => Draw(beat));
    }

    static Picture Draw(int beat)
    {
        var (fig, lights) = Dusk.Pair(176, 160);
        // the platform, the column in its middle, four poles
        fig.Part(Ellipse(0, -12, 76, 16), Violet);
        // Stripes 12 wide: x from 0 up to 12 is violet, from 12 up to 24 cream. It must run before
        // the next part is added, as fig.Last changes then.
        fig.Change(fig.Last, dot => (Mod(Floor(dot.X / 12), 2) == 0 ? Violet : Cream, dot.Step));
        fig.Part(Ellipse(0, -17, 76, 15), Wood, flat: Light);
        fig.Part(Box(-16, -76, 16, -18, 2), Cream);
        foreach (var (x, foot) in new[] { (-60, -16), (-34, -24), (34, -24), (60, -16) })
            fig.Part(Box(x - 1.6, -82, x + 1.6, foot, 1), Gold);
        // Beat 0 lifts the two snails left of the middle by 2, beat 1 the two on the right: -22
        // becomes -24, as y falls upwards.
        foreach (var (x, y, ramp) in new[] { (-47, -22, Berry), (-20, -12, Violet), (22, -12, Leaf), (48, -22, Sky) })
            PaintSnail(fig, x, y - (x < 0 == (beat == 0) ? 2 : 0), ramp);
        PaintRoof(fig);
        // lit windows in the column
        foreach (var x in new[] { -9, 0, 9 })
        {
            lights.Fill(Ellipse(x, -49, 3, 9), Gold, Light);
            lights.Fill(Ellipse(x, -46, 2, 5), Gold, Shine);
        }
        lights.Lamps(Enumerable.Range(0, 13).Select(k => (-72 + k * 12.0, -87 + Cos((k - 6) / 4.0) * 4)), beat);
        lights.Lamps(Enumerable.Range(0, 11).Select(k => OnEllipse(0, -14, 74, 15, 166 - k * 15.2)), beat, Petal);
        return Dusk.Lit(fig, lights);
    }

    /// <summary>Paints a striped roof with scallops along its edge and a golden ball on top.</summary>
    static void PaintRoof(Figure fig)
    {
        var roof = fig.Part(Polygon([(-76, -84), (-5, -132), (5, -132), (76, -84)], 2), Cream, flat: Base);
        fig.Change(
            roof,
            dot =>
            {
                // The divisor grows from 8 at y -132 to about 78 at y -84, so the 12 stripes
                // narrow towards the top.
                var across = dot.X / (8 + (dot.Y + 132) * 1.46);
                return (
                    Mod(Floor((across + 1) * 6), 2) == 0 ? Violet : Cream,
                    across > 0.45 ? Shade
                    : across < -0.4 ? Light
                    : Base
                );
            }
        );
        for (var k = 0; k < 12; k++)
            fig.Part(
                Ellipse(-71 + k * 12.9, -82 + Cos((k - 5.5) / 4) * 3, 7, 6.4),
                k % 2 == 0 ? Violet : Gold,
                clip: Below(-84)
            );
        fig.Part(Ellipse(0, -135, 6.4), Gold);
    }

    /// <summary>
    /// The pole's top stays at -84 whatever y is, so a lifted snail only shortens it.
    /// </summary>
    static void PaintSnail(Figure fig, double x, double y, Ramp ramp)
    {
        // The snail hangs on its pole.
        fig.Part(Box(x - 0.8, -84, x + 0.8, y, 0.5), Gold);
        // body, shell, the shell's spiral
        fig.Part(Union(Tube((x - 9, y, 2.6), (x + 8, y, 2.6)), Tube((x + 8, y, 2.6), (x + 11, y - 7, 2.6))), Straw);
        fig.Part(Ellipse(x - 1, y - 6, 7), ramp, contact: 1);
        fig.Stroke([(x - 1, y - 6), (x + 2, y - 7), (x, y - 10), (x - 4, y - 8), (x - 4, y - 4)], ramp, Line);
    }
}
