namespace Velmora.Painter.Subjects.Enemies.Bosses;

/// <summary>
/// Cold fire behind the bosses of hard stages. It flares when they attack and sinks when they can be hurt. Each picture
/// has the same place as its boss.
/// </summary>
sealed class Flames : ISubjects
{
    static readonly (string Name, double Size, int Frames)[] moods =
    [
        ("burn", 1, 3),
        ("flare", 1.35, 3),
        ("low", 0.5, 2),
    ];

    public void AddTo(Album album)
    {
        Add("root_king_fire", Foxfire);
        Add("wind_up_lord_fire", BoxFire);
        Add("maestro_fire", ManeFire);

        void Add(string sheet, Func<double, int, Picture> draw)
        {
            foreach (var (name, size, frames) in moods)
            foreach (var time in Enumerable.Range(0, frames))
                album.Add($"{sheet}/{name}-{time + 1}", () => draw(size, time));
        }
    }

    /// <summary>
    /// Flames around the Root King: dark outside, so that they stand out from grass, and pale within.
    /// </summary>
    static Picture Foxfire(double size, int frame)
    {
        var fig = Standing(208, 208, 186);
        // A low fire stays behind the Root King's back.
        var radius = 50 - Max(1 - size, 0) * 20;
        fig.Part(Union([.. Ring(0, 1)]), Pine, flat: Base);
        fig.Fill(Union([.. Ring(1.8, 0.84)]), Pine, Light);
        fig.Fill(Union([.. Ring(3.6, 0.6)]), Meadow, Shine);
        fig.Change(fig.Mask(dot => dot.Ramp == Pine && dot.Step == Line), _ => (Pine, Shade));
        return Faint(fig);

        IEnumerable<Shape> Ring(double inset, double reach)
        {
            for (var i = 0; i < 15; i++)
            {
                var angle = -205 + i * 16.5;
                var (x, y) = OnEllipse(0, -62, radius - inset, radius + 2 - inset, angle);
                // Short, tall and medium flames change places, and sway.
                var high =
                    ((i + frame) % 3) switch
                    {
                        0 => 20,
                        1 => 31,
                        _ => 25,
                    }
                    * size
                    * reach;
                var across = Cos(Radians(angle));
                var (dx, dy) = (across * 0.5 * high, (Abs(across) * 0.25 - 1) * high);
                var sway = (i + frame) % 2 == 0 ? -3 : 3;
                yield return Tube(
                    (x, y, 10 - inset),
                    (x + dx * 0.5 - sway * 0.4, y + dy * 0.5, 6.5 - inset),
                    (x + dx + sway, y + dy, 1)
                );
            }
        }
    }

    /// <summary>Flames around the Wind-up Lord's box and out of its lid.</summary>
    static Picture BoxFire(double size, int frame)
    {
        var fig = Standing(144, 152, 134);
        (double X, double Y, double Radius, double High)[] tongues =
        [
            (-28, -10, 9, 34),
            (-33, -5, 6, 17),
            (-19, -30, 9, 30),
            (-8, -36, 10, 36),
            (5, -36, 10, 31),
            (17, -30, 9, 33),
            (28, -10, 9, 30),
            (34, -5, 6, 18),
        ];
        foreach (var (inset, step, reach) in new[] { (0, Base, 1), (2.6, Light, 0.84), (5, Shine, 0.62) })
        {
            for (var i = 0; i < tongues.Length; i++)
            {
                var (x, y, radius, high) = tongues[i];
                var r = radius - inset;
                if (r < 1)
                    continue;
                var sway = (i + frame) % 2 == 0 ? -4 : 4;
                high = (high * size + (i * 2 + frame) % 3 * 4) * reach;
                fig.Fill(
                    Tube(
                        (x, y, r),
                        (x + sway * 0.5, y - high * 0.38, r * 0.78),
                        (x + sway * 0.2, y - high * 0.7, r * 0.42),
                        (x - sway * 0.7, y - high, 0.8)
                    ),
                    Violet,
                    step
                );
            }
            fig.Fill(Ellipse(0, -24, 30 - inset * 1.4, 26 - inset), Violet, step);
        }
        return fig.Image();
    }

    /// <summary>Flames around the Maestro's mane.</summary>
    static Picture ManeFire(double size, int frame)
    {
        var fig = Standing(192, 200, 188);
        fig.Part(Union([.. Ring(62, 8)]), Sky, flat: Base);
        fig.Fill(Union([.. Ring(54, 6.4)]), Sky, Light);
        fig.Fill(Union([.. Ring(47, 5)]), Sky, Shine);
        return fig.Image();

        IEnumerable<Shape> Ring(double reach, double thick)
        {
            for (var i = 0; i < 12; i++)
            {
                var angle = Radians(-90 + (i - 5.5) * 236 / 11);
                var (across, down) = (Cos(angle), Sin(angle));
                var far = reach * (0.5 + size * 0.5) * (1 + 0.11 * ((i * 5 + frame) % 3 - 1));
                var tip = angle - 0.16 * Sign(across) + (frame - 1) * 0.04;
                yield return Tube(
                    (30 * across, -62 + 28 * down, thick + 5),
                    (far * 0.74 * across, -62 + far * 0.72 * down, thick),
                    (far * 0.9 * across + 1.5, -65 + far * 0.9 * down, thick * 0.55),
                    (far * Cos(tip), -70 + far * Sin(tip), 0.9)
                );
            }
        }
    }

    static Picture Faint(Figure fig)
    {
        var flames = fig.Image();
        return new(
            fig.Width,
            fig.Height,
            (x, y) => flames[x, y] is { A: > 0 } pixel ? pixel with { A = 215 } : Rgba.Clear
        )
        {
            Pivot = flames.Pivot,
        };
    }
}
