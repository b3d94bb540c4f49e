namespace Velmora.Painter.Subjects.Places;

/// <summary>
/// The rooms of the old temple. Its walls stay within their cells: a wall cell above open floor shows its front, 40
/// high, so the top behind it begins 8 pixels further up.
/// </summary>
sealed class Temple : ISubjects
{
    const int Tile = Edges.Tile;

    public void AddTo(Album album)
    {
        foreach (var variant in Enumerable.Range(0, plans.Length))
            album.Add($"temple/floor-{variant}", () => Floor(variant));
        album.Add("temple/way", () => Floor(0, isWay: true));
        foreach (var variant in Enumerable.Range(0, 5))
            album.Add($"temple/creeper-{variant}", () => Creeper(variant));
        foreach (var variant in Enumerable.Range(0, 4))
        {
            album.Add($"temple/front-{variant}", () => Front(variant));
            album.Add($"temple/front-{variant}-left", () => Front(variant, endsLeft: true));
            album.Add($"temple/front-{variant}-right", () => Front(variant, endsRight: true));
            album.Add($"temple/front-{variant}-both", () => Front(variant, endsLeft: true, endsRight: true));
        }
        AddTops(album, "temple", Stone);
        album.Add("temple/steps", Steps);
        album.Add("temple/post", Post);
        album.Add("temple/ivy-3", () => Ivy(3));
        album.Add("temple/ivy-4", () => Ivy(4));
        album.Add("temple/glow-door", () => Glow(50, 84));
        album.Add("temple/glow-torch", () => Glow(68, 34));
    }

    /// <summary>Adds the tops of walls, also for other halls: all pieces that lie between four cells.</summary>
    public static void AddTops(Album album, string sheet, Ramp ramp)
    {
        for (var corners = Corners.UpperLeft; corners <= Corners.All; corners++)
        {
            var shape = corners;
            // Two areas that touch only at a corner are drawn as two pieces.
            if (shape is not (Corners.UpperLeft | Corners.LowerRight) and not (Corners.UpperRight | Corners.LowerLeft))
                album.Add($"{sheet}/top-{(int)shape:00}", () => Top(shape, ramp));
        }
    }

    // ---- floor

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
        [(0, 0, 32, 32)],
    ];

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
        const int cracked = 7;
        for (var i = 0; i < 7 && variant == cracked; i++)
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
    static Picture Glow(int width, int height) =>
        new(
            width,
            height,
            (x, y) =>
                Hypot((x + 0.5) / width * 2 - 1, (y + 0.5) / height * 2 - 1) < 1 ? Colour(Gold, Shine, 160) : Rgba.Clear
        );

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

    // ---- walls

    /// <summary>A wall's front: a ledge, two courses of hewn stones, a base, and their shadow on the floor.</summary>
    static Picture Front(int variant, bool endsLeft = false, bool endsRight = false)
    {
        const int high = 40;
        var fig = new Figure(Tile, high + 5);
        var dice = new Dice(variant);
        Area Where(Func<int, int, bool> condition) => new(fig.Width, fig.Height, condition);

        fig.Paint(Where((_, row) => row < high), Stone, Base);
        foreach (var (upper, lower, first, second) in new[] { (7, 20, 0, 15), (20, 33, 7, 23) })
        {
            var band = Where((_, row) => row >= upper && row < lower);
            if (dice.Next() < 0.4)
                fig.Paint(band & Where((column, _) => column > first && column < second), Stone, Shade);
            fig.Paint(Where((_, row) => row == upper), Stone, Light);
            fig.Paint(Where((_, row) => row == lower - 2), Stone, Shade);
            foreach (var joint in new[] { first, second })
            {
                fig.Paint(band & Where((column, _) => column == joint + 1), Stone, Light);
                fig.Paint(band & Where((column, _) => column == (joint + Tile - 1) % Tile), Stone, Shade);
                fig.Paint(band & Where((column, _) => column == joint), Stone, Line);
            }
            fig.Paint(Where((_, row) => row == lower - 1), Stone, Line);
        }
        foreach (var (upper, steps) in new[] { (0, "4333310"), (33, "2111110") })
            for (var i = 0; i < steps.Length; i++)
                fig.Paint(Where((_, row) => row == upper + i), Stone, steps[i] - '0');
        // carved notches
        fig.Paint(Where((column, row) => row is >= 2 and < 5 && column % 8 < 4), Stone, Base);
        if (endsLeft)
            fig.Paint(Where((column, row) => row < high && column == 0), Stone, Line);
        if (endsRight)
            fig.Paint(Where((column, row) => row < high && column == Tile - 1), Stone, Line);
        var front = fig.Image();
        return new(Tile, high + 5, (x, y) => y < high ? front[x, y] : Colour(Ink, Line, 110));
    }

    /// <summary>The top of a wall: calm and dark, with a rim that is lit towards the room.</summary>
    static Picture Top(Corners corners, Ramp ramp)
    {
        var fig = Edges.Figure();
        var top =
            corners == Corners.All
                ? ~new Area(fig.Width, fig.Height)
                : fig.Mask(new Edge(new(corners, Start: 0, End: 0, Seed: 0), size: 0, power: 60).Holds);
        fig.Paint(top, ramp, Shade);
        Pave(fig, top, ramp);
        var outside = ~top;
        foreach (var step in new[] { 0, 3, 3, 2, 1 })
        {
            var ring = outside.Beside() & ~outside;
            fig.Paint(ring, ramp, step);
            outside |= ring;
        }
        return Edges.Cut(fig);
    }

    /// <summary>Draws the joints of broad stones in two courses. They continue from piece to piece.</summary>
    static void Pave(Figure fig, Area top, Ramp ramp)
    {
        Area Where(Func<int, int, bool> condition) =>
            top
            & new Area(
                fig.Width,
                fig.Height,
                (x, y) => condition((x + Tile - Edges.Rim) % Tile, (y + Tile - Edges.Rim) % Tile)
            );

        fig.Paint(Where((x, y) => y is 1 or 17 || x == (y < 17 ? 9 : 25)), ramp, Base);
        fig.Paint(Where((x, y) => y is 0 or 16 || x == (y is > 0 and < 16 ? 8 : 24)), ramp, Line);
    }

    /// <summary>A post that marks the way back.</summary>
    static Picture Post()
    {
        var fig = new Figure(24, 32, origin: (12, 26));
        fig.Part(Box(-7, -14, 7, 0, 2.4), Stone);
        fig.Part(Ellipse(0, -15, 8, 4, 2.6), Stone, light: 0.2);
        fig.Part(Ellipse(0, -18.4, 3.2, 3.2), Gold, glossy: true, contact: 1);
        return fig.Image();
    }

    /// <summary>Ivy that hangs over the edge of a wall.</summary>
    static Picture Ivy(int leaves)
    {
        var fig = new Figure(48, 48, origin: (24, 14));
        for (var i = 0; i < leaves; i++)
        {
            var x = (i - leaves / 2.0) * 6;
            var strand = Union(Ellipse(x, i * 5 % 4, 5, 4), Tube((x, 2, 2.6), (x + 1, 8 + i * 7 % 10, 1.8)));
            fig.Part(strand, Leaf, seam: Seam.Shade, contact: i > 0 ? 1 : 0);
        }
        return fig.Image();
    }
}
