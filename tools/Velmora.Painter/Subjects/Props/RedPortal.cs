using Velmora.Painter.Subjects.Places;

namespace Velmora.Painter.Subjects.Props;

/// <summary>
/// A portal on 3 x 3 cells that throws back everybody who enters: a whirl in a wreath of two twisted, thorny roots.
/// Only something large can break it.
/// </summary>
sealed class RedPortal : ISubjects
{
    /// <summary>Half the whirl's width.</summary>
    const double Rx = 39;

    /// <summary>Half the whirl's height.</summary>
    const double Ry = 28;

    /// <summary>
    /// Number of pictures until the whirl looks the same again, which is after a third of a turn, because it has three
    /// arms.
    /// </summary>
    const int Turns = 6;

    /// <summary>Degrees of the wreath that one piece of a strand covers.</summary>
    const int PieceAngle = 12;

    /// <summary>Angle and length of each thorn.</summary>
    static readonly (double Angle, double Length)[] allThorns =
    [
        (8, 8),
        (40, 7),
        (66, 6),
        (112, 6),
        (146, 7),
        (172, 8),
        (200, 9),
        (228, 10),
        (256, 11),
        (284, 11),
        (312, 10),
        (338, 9),
    ];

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

        PaintWreath(fig, angle => isWhole || angle is not (> 196 and < 236 or > 296 and < 326 or > 58 and < 88));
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

    // ---- wreath

    static void PaintWreath(Figure fig, Func<double, bool> isWhole)
    {
        // Thorns on the far side lie behind the strands, those on the near side in front of them.
        var thorns = allThorns.Where(thorn => isWhole(thorn.Angle)).ToLookup(thorn => Sin(Radians(thorn.Angle)) < 0.3);
        foreach (var (angle, length) in thorns[true].OrderBy(thorn => Sin(Radians(thorn.Angle))))
            PaintFarThorn(fig, angle, length);
        PaintStrands(fig, isWhole);
        foreach (var (angle, length) in thorns[false])
            PaintNearThorn(fig, angle, length);
    }

    /// <summary>A point of one of the two strands, which cross each other around the wreath.</summary>
    static (double X, double Y) Strand(double angle, int number, double outwards = 0)
    {
        var sway = Sin(Radians(angle * 5 + 180 * number));
        return OnEllipse(0, 0, Rx + 3 + outwards + 3 * sway, Ry + 2.6 + outwards * 0.8 + 2.5 * sway, angle);
    }

    static void PaintStrands(Figure fig, Func<double, bool> isWhole)
    {
        var pieces =
            from number in new[] { 0, 1 }
            from piece in Enumerable.Range(0, 360 / PieceAngle)
            let angle = piece * PieceAngle
            where isWhole(angle)
            let start = Strand(angle, number)
            // how far the strand is above the other one, or below it
            let height = Cos(Radians((angle + PieceAngle / 2) * 5 + 180 * number))
            orderby height > 0, start.Y
            select (start, End: Strand(angle + PieceAngle, number), height, HasSeam: height > 0 && piece % 3 == 0);
        foreach (var (start, end, height, hasSeam) in pieces)
            fig.Part(
                Tube((start.X, start.Y, 2.9), (end.X, end.Y, 2.9)),
                Plum,
                light: height >= 0 ? 0.14 : -0.1,
                seam: hasSeam ? Seam.Line : Seam.None,
                contact: height > 0 ? 1 : 0
            );
    }

    static void PaintFarThorn(Figure fig, double angle, double length)
    {
        var (x0, y0) = Strand(angle, 0, -1);
        var (x1, y1) = OnEllipse(0, 0, Rx + 8 + length * 0.5, Ry + 4 + length * 0.3, angle);
        fig.Part(
            Tube((x0, y0, 3), ((x0 + x1) / 2, (y0 + y1) / 2 - length * 0.5, 2.1), (x1, y1 - length * 0.9, 0.7)),
            Plum
        );
    }

    static void PaintNearThorn(Figure fig, double angle, double length)
    {
        var (x0, y0) = Strand(angle, 1, 1);
        var (x1, y1) = OnEllipse(0, 0, Rx + 8 + length * 0.4, Ry + 5, angle);
        fig.Part(Tube((x0, y0, 2.6), ((x0 + x1) / 2, (y0 + y1) / 2 - 2, 1.7), (x1, y1 - length * 0.4, 0.7)), Plum);
    }

    // ---- around it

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
        for (var ring = 0; ring < 2; ring++)
        {
            var (wide, high) = ring == 0 ? (51.0, 44.0) : (46, 39);
            var thick = 2.6 - ring;
            var dash = ring == 0 ? 30 : 14;
            var way = ring == 0 ? turn : -turn;
            fig.Paint(
                fig.Mask(
                    (x, y) =>
                    {
                        var reach = Hypot(x / wide, y / high);
                        var angle = Mod(Atan2(y / high, x / wide) * 180 / PI + 20 * ring + way, 40);
                        return reach < 1 && reach > 1 - thick / wide && angle < dash;
                    }
                ),
                Berry,
                ring == 0 ? Shine : Light
            );
        }
        return fig.Image().LyingAt(56, 50);
    }
}
