namespace Velmora.Painter.Subjects.Enemies.Bosses;

/// <summary>
/// A beaten boss who spins so fast that only his colours show, smeared into rings, before he turns into a trophy.
/// </summary>
static class Whirl
{
    const int Turns = 4;

    /// <summary>How many ridges wind around the whirl from its foot to its top.</summary>
    const int Ridges = 6;

    /// <summary>How far a ridge sticks out at its lower edge, in pixels.</summary>
    const double Overhang = 5;

    /// <summary>How much further down the rings lie on the right side, as a share of the whirl's height.</summary>
    const double Slant = 0.06;

    /// <summary>Streaks that have come loose, by their height as a share, and their side.</summary>
    static readonly (double Up, int Side)[] streaks = [(0.24, 1), (0.48, -1), (0.64, 1), (0.86, -1)];

    /// <param name="half">Half the whirl's greatest width.</param>
    /// <param name="rings">The boss's colours from his foot to his head, each with the height at which it ends.</param>
    public static void Add(Album album, string sheet, double half, double high, params (Ramp Ramp, double Top)[] rings)
    {
        for (var turn = 0; turn < Turns; turn++)
        {
            var phase = (double)turn / Turns;
            album.Add($"{sheet}/whirl-{turn + 1}", () => Draw(half, high, rings, phase));
        }
    }

    static Picture Draw(double half, double high, (Ramp Ramp, double Top)[] rings, double phase)
    {
        var fig = Standing((int)(half * 2) + 48, (int)high + 16, (int)high + 8);
        foreach (var (up, side) in streaks)
            PaintStreak(
                fig,
                side * half * Outline(up),
                -high * up,
                side,
                rings.First(ring => up < ring.Top).Ramp,
                phase
            );
        PaintBody(fig, half, high, rings, phase);
        PaintDust(fig, half, phase);
        return fig.Image();
    }

    /// <summary>The whirl's half width as a share: a pointed foot, a broad middle, and a narrow top.</summary>
    static double Outline(double up) => Sin(PI * (0.02 + 0.9 * Pow(Clamp(up, 0, 1), 1.1)));

    static void PaintBody(Figure fig, double half, double high, (Ramp Ramp, double Top)[] rings, double phase)
    {
        double Up(double x, double y) => -y / high + Slant * x / half;
        // The share of a ridge that lies below a point. Ridges climb as the whirl turns.
        double Ridge(double x, double y) => Mod(Up(x, y) * Ridges - phase, 1);
        double Half(double x, double y) =>
            half * Outline(-y / high) + Overhang * (0.5 - Ridge(x, y)) * Min(1, -y / high * 4);

        var body = fig.Part(Where((x, y) => y < 0 && y > -high && Abs(x) < Half(x, y)), rings[0].Ramp, flat: Base);
        fig.Change(
            body,
            dot =>
            {
                var ridge = Ridge(dot.X, dot.Y);
                // The light is smeared, too: it reaches further round at the upper edge of each ridge.
                var step = (dot.X / Half(dot.X, dot.Y) - 0.7 * (ridge - 0.5)) switch
                {
                    < -0.35 => Light,
                    < 0.4 => Base,
                    _ => Shade,
                };
                var up = Up(dot.X, dot.Y);
                var ring = Array.FindIndex(rings, ring => up < ring.Top);
                // Each ridge throws a shadow on the next one below.
                return (rings[ring < 0 ? ^1 : ring].Ramp, ridge > 0.84 ? Max(Line, step - 1) : step);
            }
        );
    }

    /// <summary>A streak of colour that the whirl draws after it.</summary>
    static void PaintStreak(Figure fig, double x, double y, int side, Ramp ramp, double phase)
    {
        var length = 9 + 4 * Sin(phase * 2 * PI + y);
        fig.Part(
            Tube((x - side * 8, y, 2), (x + side * length / 2, y + side * 2, 1.6), (x + side * length, y + side, 0.7)),
            ramp,
            flat: side < 0 ? Light : Base
        );
    }

    static void PaintDust(Figure fig, double half, double phase)
    {
        foreach (var (place, size) in new[] { (-0.55, 4.5), (0.5, 5), (-0.25, 5.5), (0.2, 4) })
            fig.Part(Ellipse(half * place * (0.9 + 0.3 * phase), -size * 0.6, size, size * 0.7), Path, flat: Light);
    }
}
