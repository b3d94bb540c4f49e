namespace Velmora.Painter.Subjects.Enemies.Music;

/// <summary>Draws the musical notes that fly about in the Music world.</summary>
static class Quaver
{
    /// <summary>A single note.</summary>
    public static Picture Draw(Ramp ramp = Gold)
    {
        var fig = Empty();
        fig.Part(
            Union(Tube((1.6, -7, 1.05), (1.6, 4, 1.05)), Tube((1.6, -7.6, 1.1), (4.2, -5.2, 1.5), (6.2, -2.4, 1))),
            ramp,
            glossy: true
        );
        fig.Part(Ellipse(-1.2, 4.6, 4.2, 3.3, turn: -20), ramp, glossy: true, seam: Seam.Shade);
        return fig.Image();
    }

    /// <summary>Two joined notes.</summary>
    public static Picture Pair(Ramp ramp = Gold)
    {
        var fig = Empty();
        fig.Part(
            Union(
                Tube((-2.4, -6, 1.05), (-2.4, 4, 1.05)),
                Tube((6.4, -8, 1.05), (6.4, 2, 1.05)),
                Polygon([(-3.4, -8.6), (7.4, -10.6), (7.4, -6.8), (-3.4, -4.8)], 1)
            ),
            ramp,
            glossy: true
        );
        foreach (var (x, y) in new[] { (-4.6, 4.4), (4.2, 2.4) })
            fig.Part(Ellipse(x, y, 3.4, 2.8, turn: -20), ramp, glossy: true, seam: Seam.Shade);
        return fig.Image();
    }

    static Figure Empty() => new(22, 24, origin: (11, 12));

    /// <summary>A small note for bursts and trails.</summary>
    public static Picture Tiny(Ramp ramp) => Places.Air.Bits(["..33.", "..3.3", "..3..", "223..", "22..."], ramp);
}
