using static Velmora.Painter.Subjects.Enemies.Bosses.Maestro;

namespace Velmora.Painter.Subjects.Enemies.Bosses;

/// <summary>Paints the Maestro's arms, which conduct with a baton or reach down into hatches.</summary>
static class MaestroArms
{
    public static void Paint(Figure fig, Pose pose, Look look)
    {
        var y = pose.Shoulder;
        switch (pose.Arms)
        {
            case Arms.Resting:
                foreach (var side in Sides)
                {
                    MaestroCoat.PaintSleeve(fig, (side * 32, y, 8.4), (side * 41, y + 7, 8), (side * 39, -26, 6.6));
                    fig.Glove(side * 38, -19, Hand.Flat, -side);
                }
                PaintBaton(fig, 41, -20, 62, 32);
                fig.Glove(38, -19, Hand.Fist, -1);
                break;
            case Arms.Raised or Arms.Snapped:
                foreach (var side in Sides)
                    MaestroCoat.PaintSleeve(fig, (side * 32, y, 8.4), (side * 48, y - 6, 7.8), (side * 55, -64, 6.6));
                PaintBaton(fig, 55, -78, 72, pose.Arms == Arms.Raised ? 34 : 17, hasSpark: pose.Arms == Arms.Raised);
                fig.Glove(56, -76, Hand.Fist, -1, 1.1);
                fig.Glove(-56, -77, Hand.Open, 1, 1.1, turn: -8);
                break;
            case Arms.Conducting:
                PaintConductingArms(fig, y, pose.Beat);
                break;
            case Arms.InHatches:
                PaintArmsInHatches(fig, y, look);
                break;
            case Arms.ThrownUp:
                foreach (var side in Sides)
                    MaestroCoat.PaintSleeve(
                        fig,
                        (side * 32, y, 8.4),
                        (side * 47, y - 4, 7.8),
                        (side * 52, y - 18, 6.6)
                    );
                fig.Glove(-54, y - 30, Hand.Open, 1, 1.1, Berry, -14, 0.1);
                fig.Glove(54, y - 30, Hand.Open, -1, 1.1, Berry, 14, 0.1);
                break;
            case Arms.Limp:
                foreach (var side in Sides)
                {
                    MaestroCoat.PaintSleeve(fig, (side * 30, y + 2, 8.4), (side * 38, -22, 7.4), (side * 40, -12, 6.4));
                    fig.Glove(side * 41, -4, Hand.Flat, -side);
                }
                // both pieces of the broken baton
                fig.Part(Tube((-18, -24, 1), (-6, -27, 0.9)), Cream, flat: Shine);
                fig.Part(Tube((8, -27, 1), (19, -24, 0.9)), Cream, flat: Shine);
                break;
        }
    }

    static void PaintArmsInHatches(Figure fig, double shoulder, Look look)
    {
        foreach (var side in Sides)
        {
            var x = side * 53;
            fig.Part(Ellipse(x, -3, 12, 6), Gold, glossy: true);
            fig.Fill(Ellipse(x, -3.4, 9.8, 4.4), Ink, Line);
            var arm = Tube(
                (side * 31, shoulder - 2, 9),
                (side * 47, shoulder + 2, 8.4),
                (side * 52, -12, 7.4),
                (x, 0, 7)
            );
            fig.Part(Within(arm, Above(-2.6)), Coat);
            MaestroCoat.PaintEpaulette(fig, look, side, side * 29, shoulder - 5, 9, 20, contact: 1);
        }
    }

    /// <summary>
    /// Paints the conducting arms. The baton goes out, up, in and down; the other hand asks for more sound.
    /// </summary>
    static void PaintConductingArms(Figure fig, double shoulder, int beat)
    {
        var (x, y, angle) = beat switch
        {
            1 => (52, shoulder - 30, 104),
            2 => (62, shoulder - 22, 66),
            3 => (58, shoulder - 8, 96),
            _ => (57, shoulder - 18, 128),
        };
        var (otherX, otherY, turn) = beat switch
        {
            1 => (-53, shoulder - 34, -18),
            2 => (-56, shoulder - 28, -8),
            3 => (-53, shoulder - 25, -22),
            _ => (-51, shoulder - 30, -30),
        };
        MaestroCoat.PaintSleeve(fig, (32, shoulder, 8.4), (x - 12, shoulder + 3, 7.8), (x - 5, y + 10, 6.6));
        MaestroCoat.PaintSleeve(
            fig,
            (-32, shoulder, 8.4),
            (otherX + 6, shoulder - 4, 7.8),
            (otherX + 2, otherY + 12, 6.6)
        );
        PaintBaton(fig, x - 1, y - 2, angle, 36, hasSpark: true);
        fig.Glove(x, y, Hand.Fist, -1, 1.1);
        fig.Glove(otherX, otherY, Hand.Open, 1, 1.1, turn: turn);
    }

    static void PaintBaton(Figure fig, double x, double y, double angle, double length, bool hasSpark = false)
    {
        (double X, double Y) At(double along) => (x + along * Cos(Radians(angle)), y - along * Sin(Radians(angle)));
        var grip = At(5);
        var start = At(6);
        var tip = At(length);
        fig.Part(Tube((x, y, 1.6), (grip.X, grip.Y, 1.4)), Wood);
        fig.Part(Tube((start.X, start.Y, 1), (tip.X, tip.Y, 0.8)), Cream, flat: Shine);
        if (hasSpark)
            fig.Part(Ellipse(tip.X, tip.Y, 1.9), Gold, flat: Shine);
    }
}
