using Velmora.Painter.Subjects.Places;
using static Velmora.Painter.Subjects.Enemies.Bosses.RootKing;

namespace Velmora.Painter.Subjects.Enemies.Bosses;

/// <summary>
/// Paints the beaten Root King: a felled trunk that lies on its back, with its head to the left. Arms and roots have
/// gone limp, and the mushroom has rolled off.
/// </summary>
static class FelledKing
{
    /// <summary>The middle of the trunk's lower end, measured from where the Root King has stood.</summary>
    const int Left = -12;

    /// <inheritdoc cref="Left"/>
    const int Down = -22;

    /// <summary>The height of the cut top while the trunk still stood.</summary>
    const double Top = -72;

    const int Width = 200;
    const int Height = 136;

    /// <summary>The column and the row where the Root King has stood.</summary>
    const int Foot = 158;

    /// <inheritdoc cref="Foot"/>
    const int Ground = 96;

    /// <summary>
    /// The roots from the trunk to their tips: the upper ones stand up, the lower ones are bent on the ground.
    /// </summary>
    static readonly (double X, double Y, double Radius)[][] roots =
    [
        [(-24, -42, 6), (-4, -48, 5.6), (4, -58, 4.6), (0, -68, 3)],
        [(-24, -8, 6), (-8, 0, 5.4), (-2, 8, 4.2), (-10, 13, 3)],
        [(-24, -32, 6), (2, -36, 5.6), (13, -45, 4.4), (12, -55, 3)],
        [(-24, -14, 6), (4, -10, 5.4), (13, -2, 4.2), (9, 7, 3)],
        [(-24, -24, 6), (8, -24, 5.6), (20, -28, 4.4), (25, -20, 3)],
    ];

    /// <summary>The arm behind the trunk and the one before it.</summary>
    static readonly Arm far = new((-74, -44), (-54, -54), (-38, -61));
    static readonly Arm near = new((-72, 0), (-60, 14), (-36, 10));

    public static Picture Draw(Look look)
    {
        var fig = Standing(Width, Height, Ground, Foot);
        RootKingArms.Paint(fig, far, 1, 0, look);
        fig.Crown([(-100, -34, 15, 18), (-106, -14, 14, 16), (-96, -6, 14, 12)], look.Hair, seed: 3);
        foreach (var root in roots)
            fig.Part(Tube(root), look.Bark);
        PaintTrunk(fig, look);
        RootKingArms.Paint(fig, near, 1, 0, look);
        PaintMushroom(fig, -98, 18, look.Cap);
        return fig.Image();
    }

    /// <summary>
    /// Paints the trunk with its face. Both turn to the left, so the light falls on the trunk's right side.
    /// </summary>
    static void PaintTrunk(Figure fig, Look look)
    {
        var (left, top) = (fig.Left, fig.Top);
        fig.Left += Left;
        fig.Top += Down;
        fig.Tilt = -90;
        var trunk = RootKingTrunk.Paint(fig, Top, 0, look, litSide: 1);
        RootKingFace.Paint(fig, new Pose(far, Eyes.Crossed, Mouth.Roars), look);
        RootKingTrunk.PaintCracks(fig, trunk, 3, look);
        RootKingWounds.PaintCracks(fig, trunk, Top, look);
        fig.Tilt = 0;
        fig.Left = left;
        fig.Top = top;
    }

    /// <summary>Paints the Root King's mushroom, which lies on its side.</summary>
    static void PaintMushroom(Figure fig, double x, double y, Ramp cap)
    {
        fig.Part(Tube((x, y, 3.6), (x + 13, y + 2, 4.2)), Cream);
        fig.Part(Ellipse(x - 3, y - 1, 8.4, 11.6, 2.3, turn: 12), cap, contact: 1);
        fig.Stamp(
            x - 7,
            y - 8,
            ["..ww", ".www", "....", "w...", "ww..", "w..w", "...w"],
            new() { ['w'] = (Cream, Shine) }
        );
    }

    /// <summary>The shadow of the whole trunk, from the leaves to the roots.</summary>
    public static Picture Shadow() => Picture.Shadow(Width, 40, 100, 20, 76, 15).At(152, 16);
}
