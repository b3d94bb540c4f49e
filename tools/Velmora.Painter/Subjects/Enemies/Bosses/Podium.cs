namespace Velmora.Painter.Subjects.Enemies.Bosses;

/// <summary>The Maestro's podium: dark boards between two golden rails, with a lyre.</summary>
static class Podium
{
    public static Picture Draw(Ramp boards)
    {
        var fig = Maestro.Stand();
        Paint(fig, boards);
        return fig.Image();
    }

    /// <summary>Paints the podium where the Maestro stands.</summary>
    public static void Paint(Figure fig, Ramp boards)
    {
        fig.Part(Polygon([(-43, -21), (43, -21), (47, -1), (-47, -1)], 3), boards, light: -0.1, contact: 2);
        // gaps between the boards
        foreach (var (upper, lower) in new[] { (-31, -34), (-14, -15.4), (14, 15.4), (31, 34) })
            fig.Fill(Tube((upper, -17, 0.5), (lower, -4, 0.5)), boards, Line);
        // knobs
        foreach (var x in new[] { -24, 24 })
        {
            fig.Part(Ellipse(x, -10, 5), Gold, glossy: true);
            fig.Fill(Ellipse(x, -10, 2.6), Gold, Shade);
        }
        // rails
        fig.Part(Tube((-44, -21.6, 2.3), (44, -21.6, 2.3)), Gold, glossy: true, contact: 2);
        fig.Part(Tube((-47, -2, 2), (47, -2, 2)), Gold, glossy: true);
        // the lyre: its frame, strings and crossbar
        fig.Part(
            Tube(
                (-7.4, -18.6, 1.4),
                (-5.4, -15, 1.2),
                (-7.6, -10, 1.4),
                (-4, -6, 1.7),
                (0, -5, 1.9),
                (4, -6, 1.7),
                (7.6, -10, 1.4),
                (5.4, -15, 1.2),
                (7.4, -18.6, 1.4)
            ),
            Gold,
            glossy: true,
            contact: 1
        );
        foreach (var x in new[] { -2.4, 0, 2.4 })
            fig.Fill(Tube((x, -14.6, 0.4), (x, -7.4, 0.4)), Gold, Shine);
        fig.Part(Tube((-6, -15.6, 1), (6, -15.6, 1)), Gold, seam: Seam.Shade, light: 0.3);
    }
}
