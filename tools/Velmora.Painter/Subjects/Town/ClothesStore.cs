using Velmora.Painter.Subjects.Interface;

namespace Velmora.Painter.Subjects.Town;

/// <summary>The sheep's store: a ball of yarn on a woven basket.</summary>
sealed class ClothesStore : ISubjects
{
    public void AddTo(Album album) => album.AddStanding("clothes_store/clothes_store", Store);

    public static Picture Store()
    {
        var fig = Standing(164, 150, 147, middle: 82, right: -2);
        // knitting needles
        foreach (var (x, y, tipX, tipY, knob) in new[] { (-28, -81, -62, -135, Gold), (28, -81, 63, -137, Sky) })
        {
            fig.Part(Tube((x, y, 2.6), (tipX, tipY, 2.2)), Path, smooth: 1);
            fig.Part(Ellipse(tipX, tipY, 5.4), knob, glossy: true);
        }
        PaintWall(fig);
        fig.ShadeBelow(PaintYarn(fig, 0, -73, 64, 58, Petal, clip: Above(-55)), 5);
        fig.Part(Tube((-63, -56, 3.4), (63, -56, 3.4)), Wood, contact: 4);
        PaintWindows(fig);
        fig.ArchedDoor(2, 0, 22, 39, Ember, Wood, light: Gold);
        fig.RoundSign(2, -63, GoodsIcons.Shirt(), radius: 15);

        // a thread has come loose and ends in a small ball
        (double X, double Y)[] thread = [(50, -77), (60, -59), (61, -35), (57, -17), (62, -6)];
        for (var i = 1; i < thread.Length; i++)
            fig.Part(Tube((thread[i - 1].X, thread[i - 1].Y, 1.5), (thread[i].X, thread[i].Y, 1.5)), Petal);
        PaintYarn(fig, 66, -7, 7.6, 7.6, Petal, thread: 4);
        return fig.Image();
    }

    static void PaintWall(Figure fig)
    {
        var wall = fig.Part(Polygon([(-53, -61), (53, -61), (48, 0), (-48, 0)], 3), Cream);
        fig.Shade(
            wall,
            (x, _) =>
                x > 34 ? Shade
                : x < -30 ? Light
                : Base
        );
        foreach (var x in new[] { -50, -24, 24, 46 })
            fig.Part(Box(x, -61, x + 5, 0), Wood);
        var plinth = fig.Part(Box(-51, -5, 51, 0), Stone, contact: 1);
        fig.Shade(plinth & fig.Mask((x, _) => Mod(x + 2, 13) < 1), Line);
    }

    /// <summary>Paints two windows: one with the newest shirt, one with a light.</summary>
    static void PaintWindows(Figure fig)
    {
        // the large window
        fig.Part(Box(-45, -46, -16, -19), Wood);
        fig.Fill(Box(-43, -44, -18, -28), Sky, Shine);
        fig.Fill(Box(-43, -28, -18, -25), Sky, Light);
        fig.Fill(Box(-43, -25, -18, -21), Wood, Base);
        fig.Paste(GoodsIcons.Shirt(), -31, -34);
        fig.Part(Box(-48, -19, -13, -16), Wood, light: 0.3, contact: 2);
        // the small window
        fig.Part(Box(27, -41, 42, -23), Wood);
        fig.Fill(Box(29, -39, 40, -25), Gold, Light);
        fig.Fill(Box(34, -39, 35, -25), Wood, Shade);
        fig.Part(Box(25, -23, 44, -20), Wood, light: 0.3, contact: 2);
    }

    /// <summary>
    /// Paints a ball of yarn. Its threads run around four axes, each in a patch of its own; every thread has a dark and
    /// a lit side.
    /// </summary>
    static Area PaintYarn(
        Figure fig,
        double cx,
        double cy,
        double rx,
        double ry,
        Ramp ramp,
        Region? clip = null,
        double thread = 7.5
    )
    {
        var ball = Ellipse(cx, cy, rx, ry);
        var area = fig.Part(ball, ramp, clip: clip, contact: 2);
        // the threads of the ball itself, then three patches over them
        Wind(area, (0.25, 0.93, 0.25));
        WindPatch(Ellipse(cx - rx * 0.42, cy - ry * 0.1, rx * 0.62, ry * 1.02, turn: 24), (0.9, 0.38, 0.2));
        WindPatch(Ellipse(cx + rx * 0.46, cy + ry * 0.2, rx * 0.6, ry * 0.86, turn: -30), (-0.55, 0.8, 0.2));
        WindPatch(Ellipse(cx + rx * 0.02, cy - ry * 0.55, rx * 0.62, ry * 0.5, turn: -8), (-0.35, 0.86, 0.37));
        return area;

        void Wind(Area wrap, (double X, double Y, double Z) axis)
        {
            var length = Sqrt(axis.X * axis.X + axis.Y * axis.Y + axis.Z * axis.Z);
            fig.Shade(
                wrap,
                (x, y) =>
                {
                    var at = ball.At(x, y);
                    var along = (at.X * axis.X + at.Y * axis.Y + at.Z * axis.Z) / length;
                    var step = at.Brightness switch
                    {
                        < 0.12 => Shade,
                        < 0.72 => Base,
                        _ => Light,
                    };
                    return Mod(Asin(Clamp(along, -1, 1)) * rx / thread, 1) switch
                    {
                        < 0.2 => Max(step - 1, Shade),
                        > 0.66 and < 0.9 when step > Shade => Min(step + 1, Light),
                        _ => step,
                    };
                }
            );
        }

        void WindPatch(Shape patch, (double, double, double) axis)
        {
            var wrap = area & fig.Mask(patch);
            Wind(wrap, axis);
            // a patch's edge: shaded inside, dark at the lower rim
            var inner = wrap.Shifted(1, 0) & wrap.Shifted(-1, 0) & wrap.Shifted(0, 1) & wrap.Shifted(0, -1);
            fig.Shade(wrap & ~inner & fig.Mask((x, y) => ball.At(x, y).Brightness < 0.98), Shade);
            fig.Shade(wrap & (~wrap).Shifted(0, -1), Line);
        }
    }
}
