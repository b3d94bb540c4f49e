namespace Velmora.Painter.Subjects.Dungeon;

/// <summary>
/// Empty caves beside the dungeon's rooms: a floor, the front of the rock above it, and a rim. At the third depth they
/// are hewn as square halls. They are placed by the middle of their lower edge. The light of the things in them is
/// painted on floor and rock in steps: it costs nothing, and never shines through a wall.
/// </summary>
sealed class Hollows : ISubjects
{
    /// <summary>Pixels around the hollow itself, for its rim.</summary>
    const int Margin = 12;

    static readonly (string Name, int Width, int Height)[] hollows =
    [
        ("tall", 284, 420),
        ("tall-2", 284, 420),
        ("tall-3", 284, 420),
        ("wide", 284, 262),
        ("wide-2", 284, 262),
        ("low", 284, 160),
        ("low-2", 284, 160),
    ];

    /// <summary>The floor's colours, by depth and brightness. As in the rooms, light has two steps.</summary>
    static readonly Tone[][] floors =
    [
        [(HallMoss, Line), (HallMoss, Shade), (Pine, Shade)],
        [(HallViolet, Line), (HallViolet, Shade), (HallViolet, Base)],
        [(HallTeal, Line), (HallTeal, Shade), (HallTeal, Base)],
        [(Soil, Line), (Chestnut, Line), (Chestnut, Shade)],
    ];

    public void AddTo(Album album)
    {
        foreach (var (name, width, height) in hollows)
            album.AddForEachDepth("cavern", (_, depth) => Draw(depth, name, width, height), $"hollow-{name}");
        album.AddForEachDepth("cavern", (_, depth) => Pool(depth, 130, 58), "pool");
    }

    static Picture Draw(int depth, string name, int width, int height)
    {
        var fig = new Figure(width + 2 * Margin, height + 2 * Margin, origin: (Margin, Margin));
        var rim = Rock.Rim(depth);
        // Caves of one size differ by the digit at the end of their names.
        var wobble = new Hills(depth * 7 + height + name[^1] % 10, 34);
        var hollow = depth == Depths.Stone ? Hall(fig, width, height) : Cave(fig, width, height, wobble);
        var lights = new CaveLights(name, depth, wobble);
        int LightAt(double x, double y) => lights.At(x - width / 2.0, height - y);
        PaintFloor(fig, hollow, depth, LightAt);
        var down = DepthsBelow(hollow);
        var front = WithoutBulges(new(fig.Width, fig.Height, (x, y) => hollow[x, y] && down[x, y] <= RockFront.Height));
        RockFront.Paint(fig, front, depth, 0, (x, y) => down[(int)Floor(x + fig.Left), (int)Floor(y + fig.Top)]);
        var darkest = depth == Depths.Forest ? 0 : 1;
        fig.Change(front, dot => (dot.Ramp, Min(dot.Step, Max(darkest, dot.Step - 2 + LightAt(dot.X, dot.Y)))));
        // The shadow of the rock's front on the floor.
        fig.Change(hollow & ~front & front.Shifted(0, 5), dot => floors[depth][Max(0, LightAt(dot.X, dot.Y) - 1)]);
        var edge = hollow;
        foreach (var (ramp, step) in rim)
        {
            var ring = edge.Beside() & ~edge;
            fig.Paint(ring, ramp, step);
            edge |= ring;
        }
        var deeper = edge.Beside() & ~edge & fig.Mask((x, y) => wobble.At(x * 3, y * 3) > 0);
        fig.Paint(deeper, rim[^1]);
        return fig.Image().At(Margin + width / 2.0, Margin + height);
    }

    /// <summary>The area of a natural cave: wider below than above, and without ledges.</summary>
    static Area Cave(Figure fig, int width, int height, Hills wobble)
    {
        var washed = fig.Mask(
                (x, y) =>
                {
                    var (u, v) = (x / width * 2 - 1, y / height * 2 - 1);
                    var wide = 0.86 - 0.22 * Max(0, -v) + 0.1 * wobble.At(0, y);
                    var reach = Pow(Abs(u / wide), 2.6) + Pow(Abs(v / 0.93), 3.2);
                    return reach + wobble.At(x, y) * 0.24 < 0.94;
                }
            )
            .Smoothed(3);
        var spans = Enumerable
            .Range(0, washed.Width)
            .Select(x => Enumerable.Range(0, washed.Height).Where(y => washed[x, y]).ToList())
            .Select(rows => rows.Count == 0 ? (Top: 0, Bottom: -1) : (Top: rows[0], Bottom: rows[^1]))
            .ToList();
        return new Area(washed.Width, washed.Height, (x, y) => y >= spans[x].Top && y <= spans[x].Bottom);
    }

    /// <summary>The area of a hewn hall, with steps at its corners.</summary>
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

    /// <summary>
    /// The front below the cave's roof, as far as it goes on from its middle. In a bulge of the cave's side, a scrap of
    /// rock would begin anew with an upright cut.
    /// </summary>
    static Area WithoutBulges(Area front)
    {
        var left = front.Width / 2;
        var right = left;
        while (GoesOn(left, left - 1))
            left--;
        while (GoesOn(right, right + 1))
            right++;
        return new(front.Width, front.Height, (x, y) => x >= left && x <= right && front[x, y]);

        bool GoesOn(int column, int next) =>
            Enumerable.Range(0, front.Height).Any(y => front[column, y] && front[next, y]);
    }

    static void PaintFloor(Figure fig, Area hollow, int depth, Func<double, double, int> lightAt)
    {
        var tones = floors[depth];
        fig.Change(hollow, dot => tones[lightAt(dot.X, dot.Y)]);
        if (depth == Depths.Stone)
            fig.Change(
                hollow & fig.Mask((x, y) => Mod(y, 24) < 1 || Mod(x + Floor(y / 24) * 17, 34) < 1),
                dot => lightAt(dot.X, dot.Y) is > 0 and var light ? tones[light - 1] : (Ink, Shade)
            );
    }

    /// <summary>A pool of the depth's liquid: water or lava.</summary>
    static Picture Pool(int depth, double width, double height)
    {
        var fig = new Figure(176, 88, origin: (88, 44));
        var wobble = new Hills(depth + 5, 22);
        var pool = fig.Mask((x, y) => Hypot(x / width * 2, y / height * 2) + wobble.At(x + 90, y + 50) * 0.3 < 0.95)
            .Smoothed();
        if (depth == Depths.Fire)
        {
            Lava.Paint(fig, pool, isStill: true);
            return fig.Image().At(88, 44);
        }
        Tone[] tones = depth switch
        {
            Depths.Forest => [(HallTeal, Shade), (HallTeal, Base), (HallTeal, Light), (Water, Base)],
            Depths.Mushrooms => [(Sky, Line), (Sky, Shade), (Sky, Base), (Water, Shine)],
            _ => [(Ink, Line), (Sky, Line), (Sky, Shade), (Sky, Light)],
        };
        fig.Paint(pool.Beside() & ~pool, Rock.Rim(depth)[^1].Ramp, Line);
        fig.Paint(pool, tones[2]);
        fig.Paint(pool & ~pool.Shifted(0, 6), tones[0]);
        fig.Paint(pool & pool.Shifted(0, 6) & ~pool.Shifted(0, 10), tones[1]);
        foreach (var (x, y, length) in new[] { (-40, 2, 12), (-14, 14, 9), (18, -4, 14), (34, 10, 8), (-26, -8, 6) })
            fig.Fill(Box(x, y, x + length, y + 1), tones[3], pool);
        return fig.Image().At(88, 44);
    }
}
