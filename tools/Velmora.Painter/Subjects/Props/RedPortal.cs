using Velmora.Painter.Subjects.Places;

namespace Velmora.Painter.Subjects.Props;

/// <summary>
/// A portal on 3 x 3 cells that throws back everybody who enters: a whirl in a wreath of two twisted, thorny roots.
/// Only something large can break it.
/// </summary>
sealed class RedPortal : ISubjects
{
    /// <summary>Half the whirl's width.</summary>
    internal const double Rx = 39;

    /// <summary>Half the whirl's height.</summary>
    internal const double Ry = 28;

    /// <summary>
    /// Number of pictures until the whirl looks the same again, which is after a third of a turn, because it has three
    /// arms.
    /// </summary>
    const int Turns = 6;

    public void AddTo(Album album)
    {
        for (var frame = 0; frame < Turns; frame++)
        {
            var spin = (double)frame / Turns;
            album.Add($"red_portal/whirl-{frame + 1}", () => Draw(spin));
        }
        album.Add("red_portal/broken-1", () => Draw(null, 0));
        album.Add("red_portal/broken-2", () => Draw(null, 1));
        album.Add("red_portal/smoke", () => Smoke(6));
        album.Add("red_portal/smoke-small", () => Smoke(4));
        album.Add("red_portal/shard", () => Air.Bits([".33.", "3222", "2221", ".11."], Plum));
        album.Add("red_portal/flake", () => Air.Bits("YO", "Oo"));
        album.Add("red_portal/light", () => Air.Bits(".R.", "RWR", ".R."));
        foreach (var (name, turn) in new[] { ("1", 0), ("2", 10), ("3", 20), ("4", 30) })
            album.Add($"red_portal_barrier/{name}", () => Barrier(turn));
    }

    static double Reach(double x, double y) => Hypot(x / Rx, y / Ry);

    /// <param name="spin">The whirl's angle; null if the portal is broken and burnt out.</param>
    static Picture Draw(double? spin, int glow = 0)
    {
        var isWhole = spin is not null;
        var fig = new Figure(112, 96, origin: (56, 50));
        var inside = fig.Mask((x, y) => Reach(x, y) < 1.02);
        if (spin is { } turn)
            PaintWhirl(fig, inside, turn);
        else
            PaintPit(fig, inside, glow);

        ThornWreath.Paint(fig, angle => isWhole || angle is not (> 196 and < 236 or > 296 and < 326 or > 58 and < 88));
        return fig.Image().LyingAt(56, 50);
    }

    static void PaintWhirl(Figure fig, Area inside, double spin)
    {
        int Step(double x, double y)
        {
            var reach = Reach(x, y);
            var arm = Mod(Atan2(y / Ry, x / Rx) / (2 * PI) * 3 + Log(Max(reach, 0.05)) * 1.15 + spin, 1);
            var step =
                arm < 0.3 ? Shade
                : arm < 0.66 ? Base
                : Light;
            if (reach > 0.8 && step == Light)
                step = Base;
            return reach > 0.9 ? Shade
                : reach < 0.34 ? Max(step, Base)
                : step;
        }
        fig.Paint(inside, Berry, Step);
        for (var pass = 0; pass < 3; pass++)
            fig.Clean(inside);
        foreach (var (size, ramp, light) in new[] { (0.3, Ember, Base), (0.21, Gold, Light), (0.12, Gold, Shine) })
            fig.Paint(fig.Mask((x, y) => Reach(x, y) < size), ramp, light);
    }

    /// <summary>Paints burnt earth with glowing embers.</summary>
    static void PaintPit(Figure fig, Area inside, int glow)
    {
        fig.Paint(inside, Soil, (x, y) => y < -Ry * 0.35 + Abs(x) * 0.15 ? Line : Shade);
        foreach (var (x, y, size) in new[] { (-20, 4, 3.0), (8, 9, 4), (20, -3, 2.6), (-6, -4, 2.4), (-2, 16, 2.6) })
        {
            fig.Fill(Ellipse(x, y, size, size * 0.6), Ember, Shade);
            fig.Fill(Ellipse(x - 0.4, y - 0.3, size * 0.6, size * 0.3), Ember, Light - glow);
        }
    }

    static Picture Smoke(double size)
    {
        var fig = new Figure(24, 20, origin: (12, 11));
        fig.Part(
            Union(
                Ellipse(0, 0, size, size * 0.8),
                Ellipse(size * 0.8, 1, size * 0.6, size * 0.5),
                Ellipse(-size * 0.6, 1.4, size * 0.5, size * 0.45)
            ),
            Stone,
            light: 0.1
        );
        fig.Change(fig.Drawn, dot => (Stone, Min(dot.Step + 1, Shine)));
        return fig.Image().At(12, 11);
    }

    /// <summary>Two dashed rings that flash when the portal is touched.</summary>
    static Picture Barrier(int turn)
    {
        var fig = new Figure(112, 96, origin: (56, 50));
        PaintRing(51, 44, thick: 2.6, dash: 30, turn, Shine);
        PaintRing(46, 39, thick: 1.6, dash: 14, 20 - turn, Light);
        return fig.Image().LyingAt(56, 50);

        // The ring's dashes, so many degrees long, begin every 40 degrees.
        void PaintRing(double wide, double high, double thick, int dash, int turned, int step) =>
            fig.Paint(
                fig.Mask(
                    (x, y) =>
                    {
                        var reach = Hypot(x / wide, y / high);
                        var angle = Mod(Atan2(y / high, x / wide) * 180 / PI + turned, 40);
                        return reach < 1 && reach > 1 - thick / wide && angle < dash;
                    }
                ),
                Berry,
                step
            );
    }
}
