using static Velmora.Painter.Subjects.Enemies.Bosses.Maestro;

namespace Velmora.Painter.Subjects.Enemies.Bosses;

/// <summary>Paints the Maestro's mane, which turns out to be a wig.</summary>
static class MaestroMane
{
    /// <summary>Paints the long hair behind the ears.</summary>
    public static void PaintBack(Figure fig, Pose pose, Ramp ramp) =>
        PaintLocks(fig, pose, ramp, 15, 18, 45, 8.4, light: -0.32);

    /// <summary>Paints the shorter hair around the face.</summary>
    public static void PaintFront(Figure fig, Pose pose, Ramp ramp) =>
        PaintLocks(fig, pose, ramp, 12, 14, 35, 8.6, light: 0.02);

    /// <summary>Paints a row of hair all around the face; each lock bends down at its tip.</summary>
    /// <param name="start">How far from the middle of the face the locks begin.</param>
    /// <param name="end">How far from the middle of the face the locks end.</param>
    static void PaintLocks(
        Figure fig,
        Pose pose,
        Ramp ramp,
        int count,
        double start,
        double end,
        double width,
        double light
    )
    {
        var y = pose.Middle - 2;
        var locks = Enumerable
            .Range(0, count)
            .Select(i =>
            {
                var angle = Radians(-90 + (i - (count - 1) / 2.0) * 300 / (count - 1));
                var (across, down) = (Cos(angle), Sin(angle) * 0.93);
                var reach = end * pose.Wild * (1 + 0.07 * (i * 7 % 3 - 1));
                var half = (start + reach) * 0.5;
                var tip = angle + (pose.IsLimp ? 0 : Sign(across) * 0.2);
                var droop = pose.IsLimp ? 10 * Abs(across) : 0;
                return Tube(
                    (pose.Turn + start * across, y + start * down, width),
                    (pose.Turn + half * across, y + half * down, width * 0.82),
                    (pose.Turn + reach * Cos(tip), y + reach * 0.93 * Sin(tip) + droop, 1.6)
                );
            });
        fig.Part(Union([.. locks]), ramp, light: light);
    }

    /// <summary>Paints the mane once it has turned out to be a wig: it closes over the face.</summary>
    public static void PaintWig(Figure fig, Pose pose, Ramp ramp)
    {
        PaintLocks(fig, pose, ramp, 15, 4, 40, 8.4, light: -0.2);
        PaintLocks(fig, pose, ramp, 12, 2, 28, 8.6, light: 0.02);
    }

    public static Picture DrawWig(Ramp ramp)
    {
        var fig = new Figure(96, 96, origin: (48, 48));
        PaintWig(fig, new(Arms.Limp, Lean: 64), ramp);
        return fig.Image().At(48, 48);
    }
}
