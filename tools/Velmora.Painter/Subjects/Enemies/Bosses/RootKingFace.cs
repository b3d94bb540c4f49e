using static Velmora.Painter.Subjects.Enemies.Bosses.RootKing;

namespace Velmora.Painter.Subjects.Enemies.Bosses;

/// <summary>
/// Paints the Root King's face: eyes under heavy brows, a moustache of moss, and a mouth that shows teeth or his heart.
/// </summary>
static class RootKingFace
{
    public static void Paint(Figure fig, Pose pose, Look look)
    {
        var y = -47.0 + pose.Dip;
        foreach (var side in Sides)
        {
            PaintEye(fig, side, y, pose.Eyes, look);
            PaintBrow(fig, side, y, pose.Eyes, look);
        }
        var mouth = -27 + pose.Dip * 0.8;
        PaintMouth(fig, mouth, pose, look.Bark);
        // moustache, then the nose on it
        var left = Union(Tube((-2, mouth - 10, 3.6), (-17, mouth - 9, 2.6)), Ellipse(-8, mouth - 8, 6, 3.6));
        var right = Union(Tube((2, mouth - 10, 3.6), (17, mouth - 9, 2.6)), Ellipse(8, mouth - 8, 6, 3.6));
        fig.Part(look.HasWholeMoustache ? Union(left, right) : right, look.Moss, contact: 1);
        fig.Part(Ellipse(0, y + 6, 5.6, 5.4), look.Bark, light: 0.15, contact: 1);
    }

    static void PaintEye(Figure fig, int side, double y, Eyes eyes, Look look)
    {
        var x = side * 12.5;
        var bark = look.Bark;
        // the hollow
        fig.Part(Ellipse(x + side * 1.4, y + 0.4, 10.4, 6.8, 2.6), bark, flat: Shade, seam: Seam.Shade);
        fig.Fill(Ellipse(x + side * 1.4, y + 0.4, 9.6, 6, 2.6), bark, Line);
        switch (eyes)
        {
            case Eyes.Asleep:
                fig.Fill(Ellipse(x, y + 0.6, 8, 5.2, 2.4), bark, Base);
                fig.Fill(Arc(x, y, 6, 3.6, 15, 165, 0.8), bark, Line);
                break;
            case Eyes.Squeezed:
                fig.Fill(Ellipse(x, y + 0.6, 8, 5.4, 2.4), bark, Shade);
                fig.Stroke([(x - side * 4, y - 3), (x + side * 3, y + 0.6), (x - side * 4, y + 4)], bark, Line, 1);
                break;
            case Eyes.Crossed:
                fig.Fill(Ellipse(x, y + 0.6, 7.4, 5.4, 2.2), Cream, Light);
                fig.Stroke([(x - 3, y - 2.4), (x + 3, y + 3.6)], bark, Line, 0.9);
                fig.Stroke([(x + 3, y - 2.4), (x - 3, y + 3.6)], bark, Line, 0.9);
                break;
            default:
                PaintEyeball(fig, x, y, side, eyes, look);
                break;
        }
    }

    static void PaintEyeball(Figure fig, double x, double y, int side, Eyes eyes, Look look)
    {
        var (rx, ry) = eyes == Eyes.Wide ? (6.4, 5.8) : (5.8, 4.8);
        var ball = fig.Fill(Ellipse(x, y + 0.6, rx, ry, 2.2), look.Iris, Base);
        fig.Shade(
            ball,
            (i, j) =>
                (i + j - x - y) switch
                {
                    < -3 => Shine,
                    < 1 => Light,
                    _ => Base,
                }
        );
        if (eyes == Eyes.Glowing)
        {
            fig.Shade(ball, Shine);
            fig.Fill(Ellipse(x, y + 0.6, 2), White);
            return;
        }
        var pupil = eyes switch
        {
            Eyes.Wide => Ellipse(x + 0.6, y + 0.8, 1.3, 1.8),
            Eyes.Down => Ellipse(x - side, y + 2.6, 1.8, 2),
            _ => Ellipse(x + 0.6, y + 0.8, 1.7, 2.8),
        };
        // the pupil, and its glint or the lids of a tired king
        fig.Fill(pupil, Ink, Line);
        if (look.IsTired)
            PaintTiredLids(fig, x, y, look.Bark);
        else
            fig.Stamp(x - 1, y - 2, ["WW", "W."]);
    }

    /// <summary>Paints tired eyelids, half shut, with bags below the eyes.</summary>
    static void PaintTiredLids(Figure fig, double x, double y, Ramp bark)
    {
        fig.Fill(Within(Ellipse(x, y + 0.4, 8, 5.8, 2.4), Above(y + 0.5)), bark, Base);
        fig.Fill(Box(x - 7, y + 0.2, x + 7, y + 1.2), bark, Line);
        fig.Fill(Arc(x, y + 3.6, 7, 4.6, 25, 155, 0.9), bark, Light);
    }

    static void PaintBrow(Figure fig, int side, double y, Eyes eyes, Look look)
    {
        var (high, tilt) = eyes switch
        {
            Eyes.Wide => (9.6, -2),
            Eyes.Asleep => (9.6, -1.5),
            Eyes.Squeezed => (6.4, 2),
            Eyes.Crossed => (7.4, -3),
            Eyes.Down when side < 0 => (10.6, -1),
            Eyes.Angry when look.IsTired => (7.6, -3.4),
            _ => (6.4, 5.4),
        };
        fig.Part(
            Tube(
                (side * 3.6, y - high + tilt * 0.55, 3.6),
                (side * 14, y - high - tilt * 0.1, 3.8),
                (side * 25, y - high - tilt * 0.9, 3)
            ),
            look.Bark,
            light: 0.1,
            contact: 1
        );
    }

    static void PaintMouth(Figure fig, double y, Pose pose, Ramp bark)
    {
        switch (pose.Mouth)
        {
            case Mouth.Grins:
                // The lower lip of a grin lies higher than that of a roar.
                Teeth(Open(y, 7), y + 1.4);
                break;
            case Mouth.Roars:
                var throat = Open(y + 2, 10);
                Teeth(throat, y + 6);
                fig.Fill(Ellipse(0, y + 8, 7, 2.6), Berry, Shade, throat);
                break;
            case Mouth.Shut:
                fig.Part(Box(-16, y - 4, 16, y + 4, 3), bark, flat: Shade);
                var row = fig.Fill(Box(-15, y - 3, 15, y + 3), Cream, Light);
                fig.Shade(row & fig.Mask((_, j) => j > y + 1), Base);
                fig.Paint(row & fig.Mask((i, j) => Abs(j - y) < 0.6 || Mod(i + 15, 6) < 1), bark, Line);
                break;
            default:
                PaintHeart(fig, y, pose, bark);
                break;
        }

        Area Open(double middle, double high)
        {
            fig.Part(Ellipse(0, middle, 19, high, 3), bark, flat: Shade, seam: Seam.Shade);
            fig.Fill(Ellipse(0, middle, 18.4, high - 0.6, 3), bark, Line);
            return fig.Mask(Ellipse(0, middle, 18, high - 1, 3));
        }

        void Teeth(Area gums, double lower)
        {
            foreach (var x in new[] { -13, -5, 4, 12 })
            {
                fig.Fill(Box(x - 2.6, y - 8, x + 2.6, y - 2.2, 1), Cream, Light, gums);
                fig.Fill(Box(x + 1, y - 8, x + 2.6, y - 2.2, 1), Cream, Base, gums);
            }
            foreach (var x in new[] { -9, 0, 9 })
                fig.Fill(Box(x - 2.8, lower, x + 2.8, y + 14, 1), Cream, Base, gums);
        }
    }

    /// <summary>Paints the open mouth with the heart of sap, where the Root King can be hurt.</summary>
    static void PaintHeart(Figure fig, double y, Pose pose, Ramp bark)
    {
        var isStruck = pose.Mouth == Mouth.StruckHeart;
        fig.Part(Ellipse(0, y + 1, 22, 15, 2.5), bark, flat: Shade);
        var throat = fig.Fill(Ellipse(0, y + 1, 21, 14, 2.5), Soil, Line);
        fig.Fill(Ellipse(0, y + 2, 16, 11.4), Ember, Shade, throat);
        fig.Fill(Ellipse(0, y + 2, 13, 9.4), Ember, Base, throat);
        var size = pose.Beat;
        var heart = Union(
            Ellipse(-4.2 * size, y - 0.6, 5 * size, 4.6 * size),
            Ellipse(4.2 * size, y - 0.6, 5 * size, 4.6 * size),
            Polygon([(-8.8 * size, y + 1), (8.8 * size, y + 1), (0, y + 10 * size)], 3)
        );
        fig.Part(heart, isStruck ? Berry : Gold, glossy: true, light: isStruck ? 0 : (size - 1) * 1.6, outline: Ember);
        fig.Stamp(-7, y - 3, ["WWW", "WW."]);
        // two rows of teeth
        foreach (var x in new[] { -14, -6, 5, 13 })
            fig.Fill(Box(x - 2.6, y - 15, x + 2.6, y - (Abs(x) > 10 ? 8 : 9), 1), Cream, Light, throat);
        foreach (var x in new[] { -12, 12 })
            fig.Fill(Box(x - 2.6, y + 9, x + 2.6, y + 16, 1), Cream, Base, throat);
        // sparks fly from the struck heart
        if (isStruck)
            foreach (var (x, down) in new[] { (-17, -2), (17, 3), (-12, 8), (14, -6) })
                fig.Stamp(x, y + down, ["W"]);
    }
}
