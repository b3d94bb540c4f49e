using static Velmora.Painter.Subjects.Enemies.Bosses.Maestro;

namespace Velmora.Painter.Subjects.Enemies.Bosses;

/// <summary>Paints what is left of the Maestro's evening dress and hair as he takes blows.</summary>
static class MaestroWounds
{
    /// <summary>Paints the lining and some threads in place of a lost epaulette.</summary>
    public static void PaintLining(Figure fig, int side, double x, double y, double width, double turn)
    {
        fig.Part(Ellipse(x, y, width, width / 2, turn: side * turn), Berry, flat: Shade);
        foreach (var (across, length) in new[] { (-6, 5), (-2, 9), (2, 6), (5, 11) })
            fig.Fill(Tube((x + side * across, y, 0.8), (x + side * (across + 0.6), y + length, 0.8)), Gold, Shade);
    }

    /// <summary>Paints the loose tie, whose ends hang over the shirt.</summary>
    public static void PaintLooseTie(Figure fig, double y)
    {
        fig.Part(Polygon([(-7, y - 4), (-2, y - 3), (-4, y + 13), (-9, y + 11)], 1.5), Sky, contact: 1);
        fig.Part(Polygon([(2, y - 3), (7, y - 4), (8, y + 6), (3, y + 8)], 1.5), Sky, light: 0.1, contact: 1);
    }

    /// <summary>Paints the Maestro's hair standing on end all around.</summary>
    public static void PaintWildHair(Figure fig, Pose pose, Look look)
    {
        var y = pose.Middle - 2;
        for (var i = 0; i < 11; i++)
        {
            var angle = Radians(-90 + (i - 5) * 23);
            var reach = (i % 2 == 0 ? 64 : 57) * Max(pose.Wild, 1);
            fig.Part(
                Tube((pose.Turn, y, 9), (pose.Turn + reach * Cos(angle), y + reach * 0.93 * Sin(angle), 1)),
                look.Mane,
                light: -0.2
            );
        }
    }

    /// <summary>Paints two crossed plasters.</summary>
    public static void PaintPlasters(Figure fig, double x, double y)
    {
        fig.Part(Tube((x - 7, y - 4, 2.6), (x + 7, y + 4, 2.6)), Cream, contact: 1);
        fig.Part(Tube((x - 7, y + 4, 2.6), (x + 7, y - 4, 2.6)), Cream, contact: 1);
        fig.Fill(Box(x - 1, y - 1, x + 1, y + 1), Cream, Shade);
    }

    /// <summary>Paints a bandage around an ear.</summary>
    public static void PaintBandage(Figure fig, double x, double y)
    {
        fig.Part(Tube((x - 8, y + 3, 2.4), (x + 8, y - 3, 2.4)), Cream, contact: 1);
        fig.Part(Tube((x - 8, y - 2, 2.2), (x + 7, y + 4, 2.2)), Cream, contact: 1);
    }

    /// <summary>Paints a tired eyelid, half shut, with a bag below the eye.</summary>
    public static void PaintTiredLid(Figure fig, double x, double y, Look look)
    {
        fig.Fill(Within(Ellipse(x, y + 0.3, 6.2, 5.7), Above(y + 0.2)), look.Fur, Shade);
        fig.Fill(Box(x - 6, y - 0.4, x + 6, y + 0.8), look.Dark, Line);
        fig.Fill(Arc(x, y + 2.6, 6.4, 5.4, 30, 150, 0.8), look.Fur, Line);
    }
}
