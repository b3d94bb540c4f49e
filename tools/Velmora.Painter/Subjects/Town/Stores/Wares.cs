namespace Velmora.Painter.Subjects.Town.Stores;

/// <summary>Paints small wares that lie about in several stores.</summary>
static class Wares
{
    /// <summary>Paints a ball of yarn with only three threads, which is enough at this size.</summary>
    public static void PaintYarn(this Figure fig, double x, double y, double radius, Ramp ramp)
    {
        var ball = fig.Part(Ellipse(x, y, radius), ramp, contact: 1);
        foreach (var (turn, reach) in new[] { (-0.9, 0.2), (-0.9, 0.62), (0.8, -0.5) })
        {
            var (dx, dy) = (radius * Cos(turn), radius * Sin(turn));
            var (ox, oy) = (-dy * reach, dx * reach);
            fig.Stroke(
                [(x - dx + ox, y - dy + oy), (x + ox * 1.3, y + oy * 1.3), (x + dx + ox, y + dy + oy)],
                ramp,
                Shade,
                only: ball
            );
        }
    }

    /// <summary>Paints a cut jewel with a glint.</summary>
    public static void PaintJewel(this Figure fig, double x, double y, Ramp ramp, double size = 4)
    {
        fig.Part(
            Polygon(
                [
                    (x - size, y - size * 0.4),
                    (x - size * 0.5, y - size),
                    (x + size * 0.5, y - size),
                    (x + size, y - size * 0.4),
                    (x, y + size),
                ],
                1.2
            ),
            ramp,
            glossy: true
        );
        fig.Stamp(x - size * 0.4, y - size * 0.7, ["W"]);
    }

    public static void PaintGlint(this Figure fig, double x, double y) => fig.Stamp(x, y, [".W.", "WWW", ".W."]);
}
