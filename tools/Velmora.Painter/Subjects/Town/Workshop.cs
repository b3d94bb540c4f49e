using Velmora.Painter.Subjects.Interface;

namespace Velmora.Painter.Subjects.Town;

/// <summary>The beaver's workshop: open to the front, and patched with odd materials.</summary>
sealed class Workshop : ISubjects
{
    public void AddTo(Album album) => album.AddStanding("workshop/workshop", Booth);

    public static Picture Booth()
    {
        var fig = Standing(190, 150, 146, middle: 86);
        PaintCrane(fig);
        // back wall, in the shade
        fig.Planks(fig.Part(Box(-56, -76, 56, -4, 1), Soil, smooth: 0), -56, 9);
        fig.Darken(fig.Last);
        PaintTools(fig);
        // posts
        foreach (var x in new[] { -60, 54 })
            fig.Part(Box(x, -80, x + 7, 0, 1.5), Wood);
        PaintRoof(fig);
        PaintGear(fig);
        PaintBench(fig);
        return fig.Image();
    }

    static void PaintCrane(Figure fig)
    {
        // mast, arm, brace, chain, and the block that hangs from it
        fig.Part(Box(66, -116, 72, 0, 1), Wood);
        fig.Part(Box(20, -124, 92, -118, 1), Wood, light: 0.2, contact: 1);
        fig.Stroke([(70, -100), (84, -116)], Wood, Base, 2);
        fig.Stroke([(88, -118), (88, -94)], Steel, Shade, 0.7);
        fig.Part(Box(77, -94, 99, -72, 2), Berry);
        fig.Fill(Box(81, -90, 95, -76), Cream, Light);
        fig.Paste(PlayIcons.Star(Gold), 88, -83);
    }

    /// <summary>Paints the tools on the wall: a plan on blue paper, a hammer, a spade and a ladle.</summary>
    static void PaintTools(Figure fig)
    {
        // the plan, with a house drawn on it
        var plan = fig.Part(Box(-46, -62, -14, -36, 1), Sky, flat: Shade);
        fig.Shade(plan & fig.Mask((x, y) => Mod(x, 6) < 1 || Mod(y + 2, 6) < 1), Base);
        fig.Stroke([(-40, -42), (-40, -52), (-31, -57), (-22, -52), (-22, -42), (-40, -42)], White, Line);
        // hammer, spade, ladle
        foreach (
            var (x, head) in new[]
            {
                (3, Box(-1, -64, 10, -57, 1)),
                (15, Polygon([(12, -66), (21, -66), (19, -54), (14, -54)], 1)),
                (27, Ellipse(28.5, -62, 5, 4)),
            }
        )
        {
            fig.Part(Box(x, -60, x + 3, -42, 0.8), Path);
            fig.Part(head, Steel, glossy: true);
        }
    }

    /// <summary>Paints the roof of blue planks that get broader downwards; two of them have been replaced.</summary>
    static void PaintRoof(Figure fig)
    {
        var roof = fig.Part(Polygon([(-56, -118), (56, -118), (72, -74), (-72, -74)], 2), Sky, smooth: 0);
        fig.Change(
            roof,
            dot =>
            {
                var across = dot.X / (56 + 16 * (dot.Y + 118) / 44); // -1 to 1
                var plank = (across + 1) * 5.5;
                var step =
                    dot.Y < -115 ? Light
                    : plank - Floor(plank) < 0.09 ? Shade
                    : plank - Floor(plank) < 0.2 ? Light
                    : Base;
                if (across > 0.62)
                    step = Max(step - 1, Shade);
                if (Mod(dot.Y - 2, 15) < 1)
                    step = Shade;
                return (Floor(plank) is 3 or 7 ? Cream : Sky, step);
            }
        );
        fig.ShadeBelow(roof, 5);
        fig.Part(Box(-74, -75, 74, -70, 1), Wood, light: 0.25, contact: 5);
    }

    /// <summary>Paints the workshop's sign: a hammer in a cogwheel.</summary>
    static void PaintGear(Figure fig)
    {
        var teeth = Enumerable.Range(0, 8).Select(k => OnEllipse(0, -96, 17, 17, k * 45));
        fig.Part(
            Union([Ellipse(0, -96, 15), .. teeth.Select(tooth => Ellipse(tooth.X, tooth.Y, 4))]),
            Gold,
            glossy: true,
            contact: 3
        );
        fig.Part(Ellipse(0, -96, 10.6), Cream);
        fig.Part(Tube((-6, -90, 1.4), (4, -100, 1.4)), Wood);
        fig.Part(Tube((1, -104, 2.3), (7, -98, 2.3)), Steel, glossy: true);
    }

    /// <summary>Paints the workbench with building material for stages.</summary>
    static void PaintBench(Figure fig)
    {
        // the top, both legs, a drawer
        fig.Part(Box(-48, -25, 46, -19, 1.5), Path, light: 0.3);
        fig.Part(Box(-44, -19, -38, 0, 1), Wood);
        fig.Part(Box(36, -19, 42, 0, 1), Wood);
        fig.Planks(fig.Part(Box(-38, -18, 36, -6, 1), Wood, smooth: 0, contact: 3), -38, 9.2);
        // building blocks, and a folded plan
        foreach (var (x, ramp) in new[] { (-40, Leaf), (-27, Berry), (-14, Gold) })
        {
            fig.Part(Box(x, -36, x + 11, -25, 2), ramp);
            fig.Stamp(x + 4, -33, ["CC", "CC"]);
        }
        fig.Part(Box(10, -29, 34, -25, 1), Cream);
        fig.Stroke([(13, -27), (30, -27)], Sky, Base);
    }
}
