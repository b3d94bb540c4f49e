using Velmora.Painter.Subjects.Enemies.Music;
using Velmora.Painter.Subjects.Places;

namespace Velmora.Painter.Subjects.Props.Music;

/// <summary>
/// Plants of the Music world: trees with a cello as their trunk and bells in their crown, and bushes with notes as
/// cherries.
/// </summary>
sealed class Plants : ISubjects
{
    readonly record struct Puff(double X, double Y, double Radius);

    /// <summary>How far the crown and its bells swing to the right in each picture.</summary>
    static readonly (string Name, double Swing)[] swings =
    [
        ("music_tree", 0),
        ("right", 1),
        ("left", -0.8),
        ("right-half", 0.5),
        ("left-half", -0.3),
    ];

    public void AddTo(Album album)
    {
        foreach (var (name, swing) in swings)
            album.Add($"music_tree/{name}", () => Tree(swing));
        album.Add("music_tree/leaf", () => Air.Bits([".443.", "43332", ".3221"], Violet));
        album.Add("music_tree/leaf-small", () => Air.Bits(["43.", "321"], Violet));
        album.Add("music_tree/note", () => Quaver.Tiny(Gold));

        album.Add("music_bush/music_bush", Bush);
        album.Add("music_bush/leaf", () => Air.Bits([".443.", "43332", ".3221"], Pine));
        album.Add("music_bush/leaf-small", () => Air.Bits(["43.", "321"], Pine));
        album.Add("music_bush/note", () => Quaver.Draw(Berry));
        album.Add("music_bush/note-small", () => Quaver.Tiny(Gold));
    }

    /// <summary>
    /// Paints a tree crown. Each tuft of leaves has a light upper and a dark lower edge; the upper left tufts are
    /// lightest.
    /// </summary>
    /// <param name="light">How much lighter the whole crown is.</param>
    static void PaintCrown(Figure fig, Puff[] puffs, Ramp ramp, double light = 0)
    {
        double Middle(Func<Puff, double> of) => (puffs.Min(of) + puffs.Max(of)) / 2;
        double Half(Func<Puff, double> of) => Max(1, (puffs.Max(of) - puffs.Min(of)) / 2);
        var (cx, cy) = (Middle(puff => puff.X), Middle(puff => puff.Y));
        var (wide, high) = (Half(puff => puff.X), Half(puff => puff.Y));
        fig.Part(
            Union([.. puffs.Select(puff => Ellipse(puff.X, puff.Y, puff.Radius, puff.Radius * 0.9))]),
            ramp,
            flat: Shade
        );
        foreach (var (x, y, r) in puffs.OrderBy(puff => puff.Y))
        {
            var facing = -0.46 * (x - cx) / wide - 0.7 * (y - cy) / high + light;
            var step =
                facing > 0.32 ? Light
                : facing > -0.42 ? Base
                : Shade;
            fig.Fill(Ellipse(x, y, r, r * 0.9), ramp, step - 1, fig.Drawn);
            fig.Fill(Ellipse(x, y - 0.8, r - 0.6, r * 0.9 - 1.1), ramp, step);
            fig.Fill(Ellipse(x - 0.8, y - r * 0.42, r * 0.56, r * 0.3), ramp, step + 1);
        }
    }

    public static Picture Tree(double swing)
    {
        var fig = Standing(80, 88, 79);
        fig.Part(
            Polygon(
                [(-5, -32), (5, -32), (5.6, -8), (9, -1.4), (3, -2.6), (0, -0.6), (-4, -2.6), (-9, -1.4), (-5.6, -8)],
                3.4
            ),
            Chestnut
        );
        foreach (var x in new[] { -2, 0, 2 })
            fig.Fill(Tube((x * 0.8, -30, 0.4), (x, -8, 0.4)), Straw, Light);
        fig.Part(Ellipse(0, -8.6, 4.4, 1.8), Straw);

        var aside = swing * 2;
        // The upper tufts follow the swing, and the lowest stay in place.
        Puff[] crown =
        [
            new(-16 + aside, -58, 8),
            new(-5 + aside, -65, 8.6),
            new(7 + aside, -64, 8.4),
            new(17 + aside, -57, 8),
            new(-23 + aside, -47, 7.6),
            new(-11 + aside, -51, 8.6),
            new(1 + aside, -54, 9),
            new(13 + aside, -50, 8.6),
            new(23 + aside * 0.6, -46, 7.4),
            new(-17 + aside * 0.4, -39, 7.4),
            new(-5, -42, 8.4),
            new(7, -42, 8.4),
            new(17, -39, 7.4),
        ];
        PaintCrown(fig, crown, Violet);
        foreach (var (x, length, lightness) in new[] { (-18, 4, 1.4), (-9, 8, 1), (10, 7, 1.4), (19, 3, 1) })
            PaintBell(fig, x, -33, length, swing * 4 * lightness);
        return fig.Image();
    }

    static void PaintBell(Figure fig, double x, double y, double length, double away)
    {
        fig.Fill(Tube((x, y - 2, 0.4), (x + away * 0.5, y + length, 0.4)), Gold, Shade);
        (x, y) = (x + away, y + length + 3);
        fig.Part(
            Polygon(
                [
                    (x - 1.4, y - 4),
                    (x + 1.4, y - 4),
                    (x + 2.4, y + 1),
                    (x + 4, y + 3),
                    (x - 4, y + 3),
                    (x - 2.4, y + 1),
                ],
                1.6
            ),
            Gold,
            glossy: true
        );
        fig.Part(Ellipse(x + away * 0.3, y + 4, 1.2), Gold);
    }

    static Picture Bush()
    {
        var fig = Standing(64, 56, 47);
        Puff[] leaves =
        [
            new(-9, -15, 6),
            new(0, -18, 6.6),
            new(9, -15, 6),
            new(-13, -9, 6),
            new(-4.5, -11, 6.6),
            new(5, -11, 6.6),
            new(13, -9, 6),
            new(-9, -5, 5.6),
            new(0, -5.4, 6.2),
            new(9, -5, 5.6),
        ];
        PaintCrown(fig, leaves, Pine, 0.4);
        PaintCherries(fig, -7, -8);
        PaintCherries(fig, 8, -11);
        return fig.Image();
    }

    /// <summary>Paints a pair of cherries that looks like a pair of notes.</summary>
    static void PaintCherries(Figure fig, double x, double y)
    {
        fig.Part(
            Union(
                Tube((x - 3.4, y - 7, 0.9), (x - 3.4, y, 0.9)),
                Tube((x + 3.6, y - 8.4, 0.9), (x + 3.6, y - 1, 0.9)),
                Polygon([(x - 4.3, y - 9), (x + 4.5, y - 10.6), (x + 4.5, y - 7.4), (x - 4.3, y - 5.8)], 1)
            ),
            Gold,
            contact: 1
        );
        foreach (var (dx, dy) in new[] { (-4.6, 1), (2.4, -0.4) })
        {
            fig.Part(Ellipse(x + dx, y + dy, 2.9, 2.5, turn: -18), Berry, glossy: true, contact: 1);
            fig.Fill(Ellipse(x + dx - 1, y + dy - 0.8, 0.8, 0.6), White);
        }
    }
}
