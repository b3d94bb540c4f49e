using Velmora.Painter.Subjects.Enemies.Music;

namespace Velmora.Painter.Subjects.Places.Music;

/// <summary>
/// The floor of the Music stages: dark, calm lacquer, from which all characters stand out, with pools of light and
/// staff lines.
/// </summary>
sealed class Lacquer : ISubjects
{
    const int Tile = Edges.Tile;

    /// <summary>Pixels after which the wave of the staff lines repeats.</summary>
    const int Wave = 7 * Tile;

    /// <summary>The pools of light, each of one or more ovals.</summary>
    static readonly (double X, double Y, double Rx, double Ry)[][] pools =
    [
        [(52, 20, 52, 18), (80, 28, 44, 14)],
        [(70, 38, 70, 38)],
        [(40, 15, 40, 15)],
        [(60, 16, 48, 15), (28, 24, 28, 10), (100, 25, 30, 10)],
    ];

    public void AddTo(Album album)
    {
        album.Add("lacquer/floor", () => new(Tile, Tile, (_, _) => Colour(Stage, Base)));
        foreach (var (number, pool) in pools.Index())
            album.Add(
                $"lacquer/pool-{number}",
                () => LightBelow(140, 76, Union([.. pool.Select(oval => Ellipse(oval.X, oval.Y, oval.Rx, oval.Ry))]))
            );
        album.Add("lacquer/moonlight", () => LightBelow(110, 100, Moonlight));
        album.Add("lacquer/spotlight", Spotlight);
        album.Add("lacquer/inlay", Inlay);
        album.Add("lacquer/staff", () => Staff(0, Wave));
        album.Add("lacquer/staff-start", () => Staff(-Tile, 0));
        album.Add("lacquer/staff-end", () => Staff(Wave, Wave + Tile));
        album.Add("lacquer/note", () => Faded(Quaver.Draw()));
        album.Add("lacquer/note-pair", () => Faded(Quaver.Pair()));
        album.Add("lacquer_glint", reach => Glint(reach == "star" ? 2 : 1), "dot", "star");
        album.Add("lacquer/carpet-across", () => Carpet(Berry, Shade, lies: true));
        album.Add("lacquer/carpet-down", () => Carpet(Berry, Shade, lies: false));
    }

    /// <summary>Moonlight on a floor, through a window of three by three panes.</summary>
    public static Shape Moonlight =>
        Where((x, y) => Mod(x - y * 0.5 + 2, 19) < 16 && x - y * 0.5 is > -2 and < 55 && Mod(y, 32) < 28 && y < 96);

    /// <summary>A piece of carpet at the beginning of a way out.</summary>
    public static Picture Carpet(Ramp ramp, int step, bool lies, Ramp trim = Gold, int trimStep = Shade) =>
        new(
            Tile,
            Tile,
            (x, y) =>
            {
                var edge = lies ? Min(y, Tile - 1 - y) : Min(x, Tile - 1 - x);
                return edge == 0 ? Colour(Ink, Line)
                    : edge is 3 or 4 ? Colour(trim, trimStep)
                    : Colour(ramp, step);
            }
        );

    static Picture LightBelow(int width, int height, Shape shape)
    {
        var fig = new Figure(width, height);
        fig.Fill(shape, Stage, Light);
        return fig.Image().Trimmed();
    }

    /// <summary>A pool of light from an unseen lamp, in two steps. Details in the lacquer shine through.</summary>
    static Picture Spotlight() => Picture.Glow(136, 84, (0.72, Colour(Gold, Shine, 58)), (1, Colour(Gold, Shine, 28)));

    /// <summary>The floor of the Maestro's hall: an endless tune, written in a ring.</summary>
    static Picture Inlay()
    {
        const int size = 9 * Tile;
        const double flat = 0.72;
        const double lines = 92;
        const double apart = 7;
        var fig = new Figure(size, size, origin: (size / 2.0, size / 2.0));
        void Ring(double radius, double wide, int step) =>
            fig.Paint(fig.Mask((x, y) => Abs(Hypot(x, y / flat) - radius) < wide), Stage, step);
        Ring(126, 10, Shade);
        Ring(126, 7, Light);
        Ring(126, 3.4, Base);
        for (var line = -2; line <= 2; line++)
        {
            Ring(lines + line * apart + 1, 0.9, Shade);
            Ring(lines + line * apart, 0.7, Shine);
        }
        Ring(62, 3, Shade);
        Ring(62, 1.4, Light);
        // quavers and crotchets all around
        int[] tune = [-1, 1, 0, 2, 1, -1, -2, 0, 1, 2, 0, -1];
        foreach (var (i, step) in tune.Index())
        {
            var turn = 360.0 * i / tune.Length + 12;
            var (x, y) = OnEllipse(0, 0, lines + step * apart, (lines + step * apart) * flat, turn);
            fig.Fill(Ellipse(x, y, 5, 4), Stage, Shine);
            fig.Fill(Box(x + 3.4, y - 17, x + 5, y), Stage, Shine);
            if (i % 3 == 0)
                fig.Fill(Polygon([(x + 4, y - 17), (x + 11, y - 10), (x + 4, y - 12)]), Stage, Shine);
        }
        PaintClef(fig);
        return fig.Image();
    }

    static void PaintClef(Figure fig)
    {
        Region[] clef =
        [
            Arc(0, 8, 15, 14, 150, 450, 2.2),
            Arc(2, 8, 8, 8, 180, 420, 2),
            Tube(
                (-14, 2, 1.4),
                (-2, -16, 2),
                (8, -28, 2.4),
                (9, -38, 1.8),
                (4, -42, 1.4),
                (0, -34, 1.4),
                (3, 0, 1.4),
                (6, 30, 1.4)
            ),
            Arc(0, 30, 6.4, 6, 0, 170, 1.6),
            Ellipse(-5, 29, 3.4),
        ];
        foreach (var stroke in clef)
            fig.Fill(stroke, Stage, Shine);
    }

    /// <summary>A glint on the polish, with rays of a given length.</summary>
    static Picture Glint(int reach) =>
        new(
            5,
            5,
            (x, y) =>
                (x, y) == (2, 2) ? Colour(Cream, Shine)
                : (x == 2 || y == 2) && Abs(x - 2) + Abs(y - 2) <= reach ? Colour(Stage, Shine)
                : Rgba.Clear
        );

    /// <summary>Five staff lines that wave across the cells and draw together towards their ends.</summary>
    static Picture Staff(int from, int to)
    {
        // how far the wave swings up and down, and how far the lines are apart
        const int swing = 12;
        const int apart = 6;
        var staff = new Picture(to - from, 2 * swing + 4 * apart + 2);
        for (var x = from; x < to; x++)
        for (var line = -2; line <= 2; line++)
        {
            var spread = Clamp(Min(x + Tile, Wave + Tile - x) / 20.0, 0.35, 1);
            var y = (int)Round(swing + 2 * apart + swing * Sin(2 * PI * x / Wave) + line * apart * spread);
            staff[x - from, y] = Colour(Stage, Shine);
            staff[x - from, y + 1] = Colour(Stage, Shade);
        }
        return staff;
    }

    /// <summary>A note that is inlaid in the lacquer, in fainter colours.</summary>
    static Picture Faded(Picture note) =>
        new(
            note.Width,
            note.Height,
            (x, y) => ToneOf(note[x, y]) is { Step: > Line } && note[x, y].A > 0 ? Colour(Stage, Light) : Rgba.Clear
        );
}
