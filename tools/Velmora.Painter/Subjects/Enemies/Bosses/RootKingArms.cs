using static Velmora.Painter.Subjects.Enemies.Bosses.RootKing;

namespace Velmora.Painter.Subjects.Enemies.Bosses;

/// <summary>Paints the Root King's arms: branches that end in fists, with moss around the wrists.</summary>
static class RootKingArms
{
    public static void Paint(Figure fig, Arm arm, int side, int dip, Look look)
    {
        PaintBranch(fig, (arm.Shoulder.X, arm.Shoulder.Y + dip), arm.Elbow, arm.Hand, look);
        var (x, wrist) = arm.Hand;
        var pointsUp = wrist < arm.Elbow.Y - 6;
        var fist = wrist + (pointsUp ? -7 : 7);
        PaintFist(fig, x, fist, pointsUp, look.Bark);
        PaintCuff(fig, x, wrist, look.Moss);
        if (look.HasThorns)
            PaintThorn(fig, arm.Elbow, side);
        if (arm.HasAcorn)
            Acorns.Paint(fig, x, fist - 13);
    }

    /// <summary>
    /// Paints an arm from the shoulder to the wrist: a bent branch that grows thicker towards the fist, with two long
    /// seams in its bark and a knot at the elbow.
    /// </summary>
    static void PaintBranch(
        Figure fig,
        (double X, double Y) shoulder,
        (double X, double Y) elbow,
        (double X, double Y) wrist,
        Look look
    )
    {
        var above = Between(elbow, shoulder);
        var below = Between(elbow, wrist);
        var branch = fig.Part(
            Tube(
                (shoulder.X, shoulder.Y, 7.4),
                (above.X, above.Y, 7.4),
                (below.X, below.Y, 7.8),
                (wrist.X, wrist.Y, 8.4)
            ),
            look.Bark
        );
        foreach (var side in Sides)
        {
            (double X, double Y)[] seam =
            [
                .. new[] { shoulder, above, below, wrist }.Select(joint =>
                    (joint.X + side * 2.6, joint.Y + side * 1.4)
                ),
            ];
            fig.Stroke(seam.Select(point => (point.X - 1, point.Y)), look.Bark, Light, only: branch);
            fig.Stroke(seam, look.Bark, Line, only: branch);
        }
        var (x, y) = ((above.X + below.X) / 2, (above.Y + below.Y) / 2);
        fig.Fill(Ellipse(x, y, 4, 3.4), look.Bark, Line, branch);
        fig.Fill(Ellipse(x, y, 2.8, 2.2), look.Bark, Light, branch);

        static (double X, double Y) Between((double X, double Y) from, (double X, double Y) to) =>
            (from.X + (to.X - from.X) * 0.35, from.Y + (to.Y - from.Y) * 0.35);
    }

    static void PaintFist(Figure fig, double x, double y, bool pointsUp, Ramp bark)
    {
        var fist = fig.Part(Box(x - 9, y - 6.5, x + 9, y + 6.5, 4), bark, contact: 1);
        // Two gaps divide the fist into three fingers.
        var gaps = fig.Mask((i, j) => (pointsUp ? y - j : j - y) > -3 && Abs(Abs(i - x) - 3) < 0.6);
        fig.Shade(fist & gaps, Line);
        // Each finger is lit along its left side.
        var middle = pointsUp ? y - 2 : y;
        var lights = fig.Mask((i, j) => Abs(j - middle) < 3 && Mod(i - x + 8, 6) is > 0 and < 2.4);
        fig.Shade(fist & lights, Light);
    }

    /// <summary>Paints the moss around a wrist.</summary>
    static void PaintCuff(Figure fig, double x, double wrist, Ramp moss) =>
        fig.Part(
            Union(Ellipse(x - 5, wrist, 6, 4.4), Ellipse(x + 5, wrist, 6, 4.4), Ellipse(x, wrist - 1, 7, 4.4)),
            moss,
            contact: 1
        );

    static void PaintThorn(Figure fig, (double X, double Y) elbow, int side)
    {
        var (x, y) = elbow;
        fig.Part(Polygon([(x + side * 4, y - 6), (x + side * 15, y - 10), (x + side * 7, y + 2)], 1.5), Cream);
    }
}
