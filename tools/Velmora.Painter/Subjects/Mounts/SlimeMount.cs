using Velmora.Painter.Subjects.Characters;

namespace Velmora.Painter.Subjects.Mounts;

/// <summary>A slime that quivers. Its crest stands on both sides of the rider.</summary>
sealed class SlimeMount : Mount
{
    /// <summary>Paints what a slime has on its head.</summary>
    /// <param name="dome">Half the width of the slime's round upper part.</param>
    /// <param name="high">How high the slime is at the moment.</param>
    public delegate void Crest(Figure back, Figure front, double dome, double high, Ramp ramp);

    public required Crest Wears { get; init; }

    protected override View Portrait => View.Front;

    /// <summary>Whether a part covers the rider: only the crown does, because he sits in it.</summary>
    public override bool HasFront(View view) => Wears == Crown;

    protected override void Paint(Figure back, Figure front, View view, int step)
    {
        var (dome, high, foot) = step switch
        {
            0 => (15.6, 23.0, 17.0),
            1 => (16.6, 22, 18.4),
            _ => (14.8, 23.6, 16),
        };
        Wears(back, front, dome, high, Ramp);
        Slimes.Jelly(back, dome, high, foot, Ramp);
        if (view == View.Back)
            return;
        var (x, y) = (view == View.Side ? 4 : 0, step == 2 ? -10 : -9);
        PaintEyes(back, x, y, 12);
        PaintSmile(back, x, y + 2, Ramp);
        PaintCheeks(back, x, y + 3, 20);
    }

    // ---- crests

    public static void Sprouts(Figure back, Figure front, double dome, double high, Ramp ramp)
    {
        foreach (var side in Sides)
        {
            back.Part(Tube((side * dome * 0.7, -high * 0.8, 1.4), (side * (dome + 1), -high - 3, 1.2)), Leaf);
            back.Part(Ellipse(side * (dome + 4), -high - 5, 5.4, 3, turn: side * -32), Leaf);
        }
    }

    public static void Horns(Figure back, Figure front, double dome, double high, Ramp ramp)
    {
        foreach (var side in Sides)
            back.Part(
                Tube(
                    (side * dome * 0.78, -high * 0.72, 3.4),
                    (side * (dome + 2), -high - 1, 2.6),
                    (side * (dome + 1), -high - 7, 0.8)
                ),
                ramp,
                light: 0.2
            );
    }

    public static void Ears(Figure back, Figure front, double dome, double high, Ramp ramp)
    {
        foreach (var side in Sides)
            back.Part(
                Ellipse(side * dome, -high * 0.86, 5.4),
                ramp,
                light: 0.1,
                patches: [(Ellipse(side * dome, -high * 0.84, 2.8), Meadow, 1)]
            );
    }

    public static void Wings(Figure back, Figure front, double dome, double high, Ramp ramp)
    {
        foreach (var side in Sides)
        {
            var (x, y) = (side * dome * 0.7, -high * 0.66);
            (double Out, double Down)[] rim = [(0, 0), (4, -12), (15, -13), (12, -7), (13, -2), (8, -2), (6, 3)];
            back.Part(Polygon([.. rim.Select(point => (x + side * point.Out, y + point.Down))], 2), ramp, light: 0.2);
        }
    }

    public static void Crown(Figure back, Figure front, double dome, double high, Ramp ramp)
    {
        PaintBand(back, -high - 1, dome + 2, 8, -0.4);
        PaintBand(front, -high + 6, dome, 5, 0);
        foreach (var side in Sides)
            back.Part(Ellipse(side * (dome + 2), -high - 10, 2.4), Berry, glossy: true);
        front.Part(Ellipse(0, -high + 7, 1.9), Berry, glossy: true);
    }

    /// <summary>Paints half a crown with five points.</summary>
    static void PaintBand(Figure fig, double y, double wide, double tall, double light)
    {
        var points = Enumerable.Range(-4, 9).Select(k => (wide * k / 4, k % 2 == 0 ? y - tall : y));
        fig.Part(Polygon([.. points, (wide - 1, y + 3), (1 - wide, y + 3)], 1.5), Straw, light: light);
    }
}
