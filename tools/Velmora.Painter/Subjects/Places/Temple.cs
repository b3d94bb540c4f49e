namespace Velmora.Painter.Subjects.Places;

/// <summary>
/// The rooms of the old temple: the slabs of their floors with moss in the joints, and all that stands in every season.
/// </summary>
sealed class Temple : ISubjects
{
    const int Tile = Edges.Tile;

    /// <summary>How a tile is split into slabs: x, y, width, height.</summary>
    static readonly (int X, int Y, int Width, int Height)[][] plans =
    [
        [(0, 0, 32, 32)],
        [(0, 0, 32, 32)],
        [(0, 0, 32, 32)],
        [(0, 0, 32, 15), (0, 15, 32, 17)],
        [(0, 0, 17, 32), (17, 0, 15, 32)],
        [(0, 0, 17, 32), (17, 0, 15, 14), (17, 14, 15, 18)],
        [(0, 0, 32, 16), (0, 16, 13, 16), (13, 16, 19, 16)],
        [(0, 0, 32, 32)], // this one has a crack
    ];

    /// <summary>The number of different floor tiles.</summary>
    public static int Floors => plans.Length;

    public void AddTo(Album album)
    {
        foreach (var variant in Enumerable.Range(0, Floors))
            album.Add($"temple/floor-{variant}", () => Floor(variant));
        album.Add("temple/way", () => Floor(0, isWay: true));
        foreach (var variant in Enumerable.Range(0, 5))
            album.Add($"temple/creeper-{variant}", () => Creeper(variant));
        foreach (var variant in Enumerable.Range(0, 4))
        {
            album.Add($"temple/front-{variant}", () => TempleWalls.Front(variant));
            album.Add($"temple/front-{variant}-left", () => TempleWalls.Front(variant, endsLeft: true));
            album.Add($"temple/front-{variant}-right", () => TempleWalls.Front(variant, endsRight: true));
            album.Add(
                $"temple/front-{variant}-both",
                () => TempleWalls.Front(variant, endsLeft: true, endsRight: true)
            );
        }
        TempleWalls.AddTops(album, "temple", Stone);
        album.Add("temple/steps", Steps);
        album.Add("temple/post", TempleWalls.Post);
        album.Add("temple/ivy-3", () => TempleWalls.Ivy(3));
        album.Add("temple/ivy-4", () => TempleWalls.Ivy(4));
        album.Add("temple/glow-door", () => Glow(50, 84));
        album.Add("temple/glow-torch", () => Glow(68, 34));
    }

    /// <summary>A tile of sandstone; the way from door to door is paler.</summary>
    static Picture Floor(int variant, bool isWay = false)
    {
        var (ramp, plain, joint, lit) = isWay ? (Cream, Base, Shade, Light) : (Path, Light, Base, Shine);
        var fig = new Figure(Tile, Tile);
        var dice = new Dice(variant + (isWay ? 8 : 0));
        Block(0, 0, Tile, Tile, plain);
        foreach (var (x, y, width, height) in plans[variant])
        {
            Block(x, y + height - 1, width, 1, joint);
            Block(x + width - 1, y, 1, height, joint);
            foreach (var left in new[] { x, x + width - 2 })
            foreach (var top in new[] { y, y + height - 2 })
                Block(left, top, 1, 1, joint);
            if (dice.Next() < 0.5)
                Block(x + 2, y + 1, dice.Whole(5, 12), 1, lit);
        }
        if (variant == Floors - 1)
            for (var i = 0; i < 7; i++)
                Block(14 + i - i / 2, 6 + i, 1, 1, joint);
        return fig.Image();

        void Block(int x, int y, int width, int height, int step) =>
            fig.Fill(Box(x, y, x + width, y + height), ramp, step);
    }

    /// <summary>
    /// Moss in the joints around a corner of four slabs: a thin line that turns there, with a few cushions on it.
    /// </summary>
    static Picture Creeper(int variant)
    {
        const int thickness = 3;
        var fig = new Figure(56, 44, origin: (28, 22));
        var dice = new Dice(variant + 2);
        var (side, down) = (variant % 2 * 2 - 1, variant / 2 % 2 * 2 - 1);
        var (wide, high) = (dice.Between(14, 22), dice.Between(9, 15));
        var swelling = new Hills(variant + 11, 5);
        var middle = -0.5;
        var moss = fig.Mask(
            (x, y) =>
                IsOn(x, y - middle, wide * side, thickness)
                || IsOn(y, x - middle, high * down, thickness)
                || IsOn(x, y - middle, -7 * side, 2)
        );
        (double X, double Y, double Wide, double High)[] cushions =
        [
            (2 * side, down, dice.Between(4, 6.5), 3),
            (wide * dice.Between(0.5, 0.7) * side, -0.5 * down, dice.Between(3, 5), 2.3),
            (0.6 * side, high * 0.5 * down, 2.3, dice.Between(2.5, 4)),
            (0, (high + 4) * down, 1.2, 1.6),
        ];
        foreach (var (x, y, cushionWide, cushionHigh) in cushions)
            moss |= fig.Mask(Ellipse(x + middle, y + middle, cushionWide, cushionHigh));
        fig.Paint(moss.Shifted(1, 1) & ~moss, Path, Base);
        fig.Paint(moss, Meadow, Base);
        fig.Paint(moss & ~moss.Shifted(-1, -1), Meadow, Shade);
        fig.Paint(moss & ~moss.Shifted(1, 1) & moss.Shifted(-2, -1), Meadow, Light);
        return fig.Image();

        // Whether a point lies on a strip that begins at the corner and becomes thinner towards its end.
        bool IsOn(double along, double across, double length, double thick)
        {
            var share = along / length;
            return share is >= 0 and < 1
                && Abs(across) * 2 < thick * (1 - 0.6 * share) + 1.4 * swelling.At(along, length);
        }
    }

    /// <summary>A pool of warm light on the floor.</summary>
    static Picture Glow(int width, int height) => Picture.Glow(width, height, (1, Colour(Gold, Shine, 160)));

    /// <summary>
    /// Steps down into the woods, on the way back: two steps, each with a bright edge above a dark front.
    /// </summary>
    static Picture Steps()
    {
        const int high = 16;
        const int front = 5;
        var fig = new Figure(Tile, Tile);
        for (var y = 0; y < Tile; y += high)
        {
            var edge = y + high - front - 1;
            fig.Fill(Box(0, y, Tile, edge), Cream, Base);
            fig.Fill(Box(0, edge - 1, Tile, edge + 1), Cream, Light);
            fig.Fill(Box(0, edge + 1, Tile, y + high), Path, Base);
            fig.Fill(Box(0, y + high - 1, Tile, y + high), Path, Shade);
            var joint = y == 0 ? 11 : 21;
            fig.Fill(Box(joint, y, joint + 1, edge - 1), Cream, Shade);
            fig.Fill(Box(joint, edge + 1, joint + 1, y + high), Path, Shade);
            // Each step lies in the shadow of the one above.
            fig.Fill(Box(0, y, Tile, y + 2), Cream, Shade);
        }
        // The wall on the left casts a shadow on the steps.
        fig.Fill(Box(0, 0, 2, Tile), Path, Shade);
        fig.Stamp(0, 7, ["mm.", "mmm", "mm."]);
        fig.Stamp(28, 23, [".mmm", "mmmm"]);
        return fig.Image();
    }
}
