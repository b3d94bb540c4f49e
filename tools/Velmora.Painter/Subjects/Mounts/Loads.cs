using Velmora.Painter.Subjects.Characters;

namespace Velmora.Painter.Subjects.Mounts;

/// <summary>Paints a thing that stands on a shell at x, y, to the left or right of the rider.</summary>
delegate void Load(Figure fig, double x, double y, Ramp ramp);

/// <summary>Paints the things that tortoises and snails carry behind their riders.</summary>
static class Loads
{
    /// <param name="side">The x of the thing when seen from the side.</param>
    /// <param name="apart">The distance from the middle in other views.</param>
    public static double Place(View view, double side, double apart) =>
        view switch
        {
            View.Side => side,
            View.Front => -apart,
            _ => apart,
        };

    /// <summary>Paints the pointed tip of a sea snail's shell.</summary>
    public static void Spire(Figure fig, double x, double y, Ramp ramp)
    {
        for (var i = 0; i < 4; i++)
            fig.Part(Ellipse(x + Sign(x) * i * 2.6, y - i * 3.6, 6 - i * 1.3, 5.2 - i), ramp, glossy: true);
    }

    public static void Toadstools(Figure fig, double x, double y, Ramp ramp)
    {
        foreach (var (right, up, size) in new[] { (Sign(x) * 5, 3, 0.7), (0, 8, 1) })
        {
            var (capX, capY) = (x + right, y - up);
            fig.Part(Tube((x, y + 4, 2.4), (capX, capY, 2 * size)), Cream);
            fig.Part(
                Within(Ellipse(capX, capY, 6.4 * size, 6 * size), Above(capY + 1.4)),
                ramp,
                patches: [(Ellipse(capX - 2 * size, capY - 2, 1.5, 1.4), Cream, 1)]
            );
        }
    }

    public static void Crystals(Figure fig, double x, double y, Ramp ramp)
    {
        foreach (var (lean, high, wide) in new[] { (2, 15, 3.0), (9, 11, 2.6), (-3, 8, 2) })
        {
            var foot = x + Sign(x) * lean * 0.3;
            var tip = x + Sign(x) * lean;
            var top = y - high;
            var crystal = Polygon(
                [(foot - wide, y + 3), (tip - wide, top + 4), (tip, top), (tip + wide, top + 4), (foot + wide, y + 3)],
                1.2
            );
            fig.Part(crystal, Petal, flat: Light);
            fig.Fill(Within(crystal, Below(top + 4)), Petal, Base);
            fig.Fill(Within(crystal, Box(tip - 9, -99, tip - 0.5, 0)), Petal, Shine);
        }
    }

    /// <summary>Paints spikes around the whole shell.</summary>
    public static void Spikes(Figure fig, double x, double y, Ramp ramp)
    {
        foreach (var angle in Evenly(196, 344, 7))
        {
            var foot = OnEllipse(0, -9, 17, 13, angle);
            var tip = OnEllipse(0, -9, 26, 22, angle);
            fig.Part(Tube((foot.X, foot.Y, 3.6), (tip.X, tip.Y, 0.9)), Cream);
        }
    }

    /// <summary>Paints a small island with a palm.</summary>
    public static void Palm(Figure fig, double x, double y, Ramp ramp)
    {
        var (topX, topY) = (x + Sign(x) * 6, y - 12);
        fig.Part(Tube((x, y + 4, 2), (x + Sign(x) * 2, y - 5, 1.7), (topX, topY, 1.5)), Wood);
        foreach (var (right, down) in new[] { (-8, 2), (8, 2), (-5, -5), (5, -5) })
            fig.Part(
                Tube(
                    (topX, topY, 1.6),
                    (topX + right * 0.6, topY + down * 0.5 - 2, 2.2),
                    (topX + right, topY + down, 0.9)
                ),
                Leaf
            );
    }

    public static void Pennant(Figure fig, double x, double y, Ramp ramp)
    {
        var side = Sign(x);
        var tip = x + Sign(x) * 3;
        var top = y - 20;
        fig.Part(Tube((x, y + 4, 1.2), (tip, top, 1.2)), Wood);
        fig.Part(Polygon([(tip, top), (tip + side * 13, top + 4), (tip + side, top + 9)], 1.5), Berry);
        fig.Part(Ellipse(tip, top - 1.4, 2.1), Gold, glossy: true);
    }
}
