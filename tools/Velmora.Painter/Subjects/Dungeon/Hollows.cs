namespace Velmora.Painter.Subjects.Dungeon;

/// <summary>
/// Caves beside the rooms, empty: a floor, the front of the rock above it, and a rim. At the third depth somebody has
/// squared them. They are placed by the middle of their lower edge.
/// </summary>
sealed class Hollows : ISubjects
{
    /// <summary>Around the hollow itself, for its rim.</summary>
    const int Margin = 12;

    static readonly (string Name, int Width, int Height)[] sizes =
    [
        ("tall", 284, 420),
        ("wide", 284, 262),
        ("low", 284, 160),
    ];

    public void AddTo(Album album)
    {
        foreach (var (name, width, height) in sizes)
            album.AddForEachDepth("cavern", (_, depth) => Draw(depth, width, height), $"hollow-{name}");
        album.AddForEachDepth("cavern", (_, depth) => Pool(depth, 130, 58), "pool");
    }

    static Picture Draw(int depth, int width, int height)
    {
        var fig = new Figure(width + 2 * Margin, height + 2 * Margin, origin: (Margin, Margin));
        var (floor, rim, wobble) = (Rock.Floor(depth), Rock.Rim(depth), new Hills(depth * 7 + height, 34));
        var hollow = depth == 2 ? Hall(fig, width, height) : Cave(fig, width, height, wobble);
        PaintFloor(fig, hollow, depth, floor);
        var down = DepthsBelow(hollow);
        var front = new Area(fig.Width, fig.Height, (x, y) => hollow[x, y] && down[x, y] <= Rock.FrontHeight);
        Rock.PaintFront(fig, front, depth, 0, (x, y) => down[(int)Floor(x + fig.Left), (int)Floor(y + fig.Top)]);
        // Its shadow on the floor.
        fig.Shade(hollow & ~front & front.Shifted(0, 5), floor.Step - 1);
        var edge = hollow;
        foreach (var (ramp, step) in rim)
        {
            var ring = edge.Beside() & ~edge;
            fig.Paint(ring, ramp, step);
            edge |= ring;
        }
        var deeper = edge.Beside() & ~edge & fig.Mask((x, y) => wobble.At(x * 3, y * 3) > 0);
        fig.Paint(deeper, rim[^1].Ramp, rim[^1].Step);
        return fig.Image().At(Margin + width / 2.0, Margin + height);
    }

    /// <summary>Water has washed it out: wider below than above.</summary>
    static Area Cave(Figure fig, int width, int height, Hills wobble) =>
        fig.Mask(
                (x, y) =>
                {
                    var (u, v) = (x / width * 2 - 1, y / height * 2 - 1);
                    var wide = 0.86 - 0.22 * Max(0, -v) + 0.1 * wobble.At(0, y);
                    var reach = Pow(Abs(u / wide), 2.6) + Pow(Abs(v / 0.93), 3.2);
                    return reach + wobble.At(x, y) * 0.24 < 0.94;
                }
            )
            .Smoothed(3);

    /// <summary>Hewn, with steps at its corners.</summary>
    static Area Hall(Figure fig, int width, int height) =>
        fig.Mask(
            Union(
                Box(8, 24, width - 8, height - 24),
                Box(26, 8, width - 26, height - 4),
                Box(60, 2, width - 60, height - 4)
            )
        );

    /// <summary>How far below the hollow's upper edge each pixel lies, from 1.</summary>
    static int[,] DepthsBelow(Area hollow)
    {
        var down = new int[hollow.Width, hollow.Height];
        for (var x = 0; x < hollow.Width; x++)
        for (var y = 1; y < hollow.Height; y++)
            down[x, y] = hollow[x, y] ? down[x, y - 1] + 1 : 0;
        return down;
    }

    static void PaintFloor(Figure fig, Area hollow, int depth, Tone floor)
    {
        var patches = new Hills(depth + 30, 46);
        fig.Paint(
            hollow,
            floor.Ramp,
            (x, y) =>
                patches.At(x, y) switch
                {
                    > 0.42 => floor.Step + 1,
                    < -0.45 => floor.Step - 1,
                    _ => floor.Step,
                }
        );
        if (depth != 2)
            return;
        fig.Paint(hollow, floor.Ramp, floor.Step);
        fig.Shade(hollow & fig.Mask((x, y) => Mod(y, 24) < 1 || Mod(x + Floor(y / 24) * 17, 34) < 1), floor.Step - 1);
    }

    /// <summary>Water, water under mushrooms, something black, and lava.</summary>
    static Picture Pool(int depth, double width, double height)
    {
        var (fig, wobble) = (new Figure(176, 88, origin: (88, 44)), new Hills(depth + 5, 22));
        var pool = fig.Mask((x, y) => Hypot(x / width * 2, y / height * 2) + wobble.At(x + 90, y + 50) * 0.3 < 0.95)
            .Smoothed();
        Tone[] tones = depth switch
        {
            0 => [(Water, 0), (Water, 1), (Water, 1), (Water, 3)],
            1 => [(Sky, 0), (Sky, 1), (Sky, 2), (Water, 4)],
            2 => [(Ink, 0), (Ink, 1), (Ink, 0), (Stone, 2)],
            _ => [(Ember, 1), (Ember, 2), (Ember, 2), (Gold, 2)],
        };
        fig.Paint(pool.Beside() & ~pool, Rock.Rim(depth)[^1].Ramp, 0);
        fig.Paint(pool, tones[2].Ramp, tones[2].Step);
        fig.Paint(pool & ~pool.Shifted(0, 6), tones[0].Ramp, tones[0].Step);
        fig.Paint(pool & pool.Shifted(0, 6) & ~pool.Shifted(0, 10), tones[1].Ramp, tones[1].Step);
        if (depth == 3)
            fig.Paint(pool & fig.Mask((x, y) => wobble.At(x * 1.3 + 200, y * 1.6) > 0.4), Gold, 2);
        foreach (var (x, y, length) in new[] { (-40, 2, 12), (-14, 14, 9), (18, -4, 14), (34, 10, 8), (-26, -8, 6) })
            fig.Fill(Box(x, y, x + length, y + 1), tones[3].Ramp, tones[3].Step, pool);
        return fig.Image().At(88, 44);
    }
}
