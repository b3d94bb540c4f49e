namespace Velmora.Painter.Subjects.Town;

/// <summary>The arch where races against the clock begin: a stopwatch over a chequered band.</summary>
sealed class TimeAttackArch : ISubjects
{
    /// <summary>The y of the stopwatch's middle.</summary>
    const double Dial = -96;

    public void AddTo(Album album)
    {
        foreach (var tick in Enumerable.Range(0, 12))
            album.AddStanding($"time_attack_arch/tick-{tick + 1}", () => Arch(tick * 30));
    }

    /// <param name="angle">Angle of the stopwatch's red hand, from its position at rest.</param>
    public static Picture Arch(double angle)
    {
        var fig = Standing(130, 140, 136, middle: 64);
        foreach (var post in new[] { -46, 46 })
            PaintPost(fig, post);
        fig.Part(Box(-58, -92, 58, -70, 2), Ink, contact: 4);
        var band = fig.Fill(Box(-55, -89, 55, -73), Cream, Light);
        fig.Paint(band & fig.Mask((x, y) => Mod(Floor((x + 55) / 5.5) + Floor((y + 89) / 5.4), 2) == 0), Ink, Shade);
        PaintWatch(fig, angle);
        // pennants
        foreach (var (x, ramp) in new[] { (-46, Sky), (46, Gold) })
        {
            fig.Part(Box(x - 1.5, -114, x + 1.5, -92, 0.8), Wood);
            fig.Part(Polygon([(x + 1, -114), (x + 16, -110), (x + 1, -103)], 1), ramp);
        }
        return fig.Image();
    }

    static void PaintPost(Figure fig, double middle)
    {
        var post = fig.Part(Box(middle - 6, -86, middle + 6, 0, 2), Cream, smooth: 0);
        fig.Change(
            post,
            dot =>
                (
                    Mod(Floor((dot.Y + dot.X * 0.6 + 124.4) / 9), 2) == 0 ? Berry : Cream,
                    dot.X > middle + 3 ? Shade
                    : dot.X < middle - 3 ? Light
                    : Base
                )
        );
        fig.Part(Box(middle - 10, -8, middle + 10, 0, 2), Stone, contact: 1);
    }

    static void PaintWatch(Figure fig, double angle)
    {
        // the crown, and the button at its side
        fig.Part(Box(-4, -130, 4, -120, 1), Gold, glossy: true);
        fig.Part(Tube((-9, -129, 3), (9, -129, 3)), Gold, glossy: true);
        fig.Part(Tube((19, -117, 3), (24, -122, 3)), Gold, glossy: true);
        // the case and the dial
        fig.Part(Ellipse(0, Dial, 27), Gold, glossy: true, contact: 3);
        var dial = fig.Part(Ellipse(0, Dial, 21), Cream, flat: Shine);
        fig.Shade(dial & fig.Mask((x, y) => Hypot(x, y - Dial) > 18.5 && x + y < Dial), Base);
        for (var hour = 0; hour < 12; hour++)
        {
            var (x, y) = OnEllipse(0, Dial, 16.5, 16.5, hour * 30);
            fig.Stamp(Round(x) - 1, Round(y) - 1, hour % 3 == 0 ? ["kk", "kk"] : ["k"]);
        }
        // The pink field shows the time that has passed; the red hand turns.
        fig.Fill(Polygon([(0, Dial), (0, -112), (9, -109), (14, -102)]), Petal, Light);
        fig.Stroke([(0, Dial), (0, -110)], Ink, Line, 1.2);
        var tip = OnEllipse(0, Dial, 10.8, 10.8, angle - 33.7);
        fig.Stroke([(0, Dial), tip], Berry, Base, 1.2);
        fig.Part(Ellipse(0, Dial, 2.6), Berry);
    }
}
