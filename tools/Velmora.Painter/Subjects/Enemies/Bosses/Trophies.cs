using Velmora.Painter.Subjects.Places;

namespace Velmora.Painter.Subjects.Enemies.Bosses;

/// <summary>The trophy of a beaten boss: gold, or violet metal for the boss of a hard stage.</summary>
static class Trophies
{
    public static Ramp Metal(bool isHard) => isHard ? Violet : Gold;

    /// <summary>
    /// Adds both trophies of a boss, each with the pictures for its appearance, its shine, and its icon in lists.
    /// </summary>
    public static void Add(Album album, string boss, Action<Figure, bool> paint)
    {
        foreach (var (sheet, isHard) in new[] { ($"{boss}_trophy", false), ($"{boss}_hard_trophy", true) })
        {
            album.Add($"{sheet}/trophy", () => OnFloor(fig => paint(fig, isHard)));
            album.Add($"{sheet}/icon", () => Icon(fig => paint(fig, isHard)));
            for (var rays = 0; rays < 2; rays++)
            {
                var turn = rays * 22.5;
                album.Add($"{sheet}/light-{rays + 1}", () => Rays(turn));
            }
            album.Add($"{sheet}/glint", () => Air.Bits(".Y.", "YWY", ".Y."));
            album.Add($"{sheet}/glint-large", () => Air.Bits("..Y..", "..Y..", "YYWYY", "..Y..", "..Y.."));
        }
    }

    static Picture OnFloor(Action<Figure> paint)
    {
        var fig = Standing(56, 60, 54);
        paint(fig);
        return fig.Image();
    }

    /// <summary>The trophy's icon: a little smaller, in the middle of a square.</summary>
    static Picture Icon(Action<Figure> paint)
    {
        const int size = 40;
        var fig = new Figure(64, 64, scale: 0.76, origin: (32, 56));
        paint(fig);
        var trophy = fig.Image().Trimmed();
        var icon = new Picture(size, size);
        icon.Add(trophy, (size - trophy.Width) / 2, (size - trophy.Height) / 2);
        return icon;
    }

    /// <summary>The light from which the trophy takes shape.</summary>
    static Picture Rays(double turn)
    {
        var fig = Standing(64, 64, 52);
        double Reach(double x, double y) => Hypot(x, y + 20) / (17 + 5 * Cos(8 * (Atan2(y + 20, x) + Radians(turn))));
        fig.Paint(fig.Mask((x, y) => Reach(x, y) < 1), Gold, Light);
        fig.Paint(fig.Mask((x, y) => Reach(x, y) < 0.82), Gold, Shine);
        fig.Paint(fig.Mask((x, y) => Reach(x, y) < 0.6), White, Line);
        return fig.Image();
    }
}
