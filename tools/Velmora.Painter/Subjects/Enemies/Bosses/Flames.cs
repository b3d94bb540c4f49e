namespace Velmora.Painter.Subjects.Enemies.Bosses;

/// <summary>
/// Cold fire that burns behind hard twins. It flares when they attack and sinks when they lie open; each picture stands
/// where its boss stands.
/// </summary>
sealed class Flames : ISubjects
{
    static readonly (string Name, double Size, int Frames)[] Moods =
    [
        ("burn", 1, 3),
        ("flare", 1.35, 3),
        ("low", 0.5, 2),
    ];

    public void AddTo(Album album)
    {
        Add("root_king_fire", Foxfire);

        void Add(string sheet, Func<double, int, Picture> draw)
        {
            foreach (var (name, size, frames) in Moods)
                for (var frame = 0; frame < frames; frame++)
                {
                    var time = frame;
                    album.Add($"{sheet}/{name}-{frame + 1}", () => draw(size, time));
                }
        }
    }

    /// <summary>Tongues around the Root King: dark outside, so that they are seen over grass, and pale within.</summary>
    static Picture Foxfire(double size, int frame)
    {
        var fig = Standing(208, 208, 186);
        // A low fire creeps behind his back.
        var radius = 50 - Max(1 - size, 0) * 20;
        fig.Part(Union([.. Ring(0, 1)]), Pine, flat: 2);
        fig.Fill(Union([.. Ring(1.8, 0.84)]), Pine, 3);
        fig.Fill(Union([.. Ring(3.6, 0.6)]), Meadow, 4);
        fig.Change(fig.Mask(dot => dot.Ramp == Pine && dot.Step == 0), _ => (Pine, 1));
        return Faint(fig);

        IEnumerable<Shape> Ring(double inset, double reach)
        {
            for (var i = 0; i < 15; i++)
            {
                var angle = -205 + i * 16.5;
                var (x, y) = OnEllipse(0, -62, radius - inset, radius + 2 - inset, angle);
                // Short, tall and middling ones change places, and sway.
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
