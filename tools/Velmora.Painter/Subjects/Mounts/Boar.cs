using Velmora.Painter.Subjects.Characters;

namespace Velmora.Painter.Subjects.Mounts;

/// <summary>A boar with bristles on its brow and its back. Without a mane it is a piglet with a curled tail.</summary>
sealed class Boar : Mount
{
    static readonly Inks nostrils = new() { ['n'] = (Petal, Line) };

    /// <summary>The colour of the bristles. Without one, there are none.</summary>
    public Ramp? Mane { get; init; }

    /// <summary>Length of the bristles.</summary>
    public double Length { get; init; } = 5;

    /// <summary>Length of the tusks.</summary>
    public double Tusk { get; init; } = 3;

    /// <summary>Colour of a ring around the eyes, because dark eyes wouldn't show on dark fur.</summary>
    Ramp? Ring => Ramp == Ink ? Violet : null;

    protected override void Paint(Figure back, Figure front, View view, int step)
    {
        if (view == View.Side)
        {
            PaintLegs(back, view, step, Ramp, (-9, 10), 3.4, isFar: true);
            // the tail
            back.Part(Arc(-21, -17, 3.2, 3.2, 60, Mane is null ? 400 : 240, 1.3), Ramp);
            PaintBristles(back, (-21, -14), (-7, -21), 3, Length + 3);
            back.Part(Ellipse(-3, -12, 17, 9.6, 2.4), Ramp);
            PaintLegs(back, view, step, Ramp, (-11, 8), 3.6);
            PaintBristles(back, (11, -19), (24, -18), 3, Length + 6);
            PaintProfile(back, 18, step == 1 ? -12 : -13);
            return;
        }
        PaintLegs(back, view, step, Ramp, (0, 10), 4);
        foreach (var side in Sides)
            PaintBristles(back, (side * 16, -14), (side * 6, -21), 2, Length + 1, side * 4);
        back.Part(Ellipse(0, -13, 16, 10.4, 2.4), Ramp);
        if (view == View.Front)
        {
            PaintFace(front, 0, step == 1 ? -9 : -10);
            return;
        }
        // the tail, and the backs of the trotters
        back.Part(Tube((0, -14, 1.5), (3, -12, 1.5), (1, -9, 1.5), (step - 2, -7, 1.3)), Ramp, light: 0.2);
        foreach (var side in Sides)
            back.Stamp(side * 6 - 1, -6, ["LL"], new() { ['L'] = (Ramp, Shade) });
    }

    /// <summary>Paints a row of bristles from one point to another.</summary>
    void PaintBristles(
        Figure fig,
        (double X, double Y) start,
        (double X, double Y) end,
        int count,
        double length,
        double lean = -3
    )
    {
        if (Mane is not { } ramp)
            return;
        var row = Enumerable
            .Range(0, count * 2 + 1)
            .Select(k =>
            {
                var along = k / 2.0 / count;
                var isTip = k % 2 == 1;
                return (
                    start.X + (end.X - start.X) * along + (isTip ? lean : 0),
                    start.Y + (end.Y - start.Y) * along - (isTip ? length : 0)
                );
            });
        fig.Part(Polygon([.. row, (end.X, end.Y + 6), (start.X, start.Y + 6)], 1.6), ramp);
    }

    // ---- head

    void PaintProfile(Figure fig, double x, double y)
    {
        // ear, head with cheek, snout, tusk
        fig.Part(Polygon([(x - 4, y - 6), (x - 3, y - 15), (x + 4, y - 7)], 2), Ramp);
        fig.Part(Union(Ellipse(x, y, 9.6, 8.8, 2.2), Ellipse(x + 5, y + 2.4, 7, 5.6)), Ramp, contact: 1);
        fig.Part(Ellipse(x + 11.6, y + 1.6, 3, 4.2), Petal, light: 0.1);
        fig.Stamp(x + 11, y, ["n", "n"], nostrils);
        fig.Part(Tube((x + 7, y + 6, 1.4), (x + 8.6, y + 6 - Tusk, 0.8)), Cream);
        PaintEyes(fig, x + 3, y - 2, gap: 0, Ring);
        PaintCheeks(fig, x - 2, y + 3);
    }

    void PaintFace(Figure fig, double x, double y)
    {
        // ears, head, tusks, snout
        foreach (var side in Sides)
            fig.Part(
                Polygon([(x + side * 4, y - 7), (x + side * 12, y - 13), (x + side * 12, y - 2)], 2),
                Ramp,
                patches: [(Ellipse(x + side * 9.8, y - 7.6, 1.6, 3), Petal)]
            );
        fig.Part(Ellipse(x, y, 11.4, 9, 2.3), Ramp, contact: 1);
        foreach (var side in Sides)
            fig.Part(Tube((x + side * 6, y + 7, 1.3), (x + side * 8, y + 6.6 - Tusk, 0.7)), Cream);
        fig.Part(Ellipse(x, y + 4, 5.4, 3.9, 2.4), Petal, light: 0.1);
        fig.Stamp(x - 3, y + 3, ["n...n", "n...n"], nostrils);
        PaintEyes(fig, x, y - 3, 12, Ring);
    }
}
