namespace Velmora.Painter.Subjects.Places.Toy;

/// <summary>
/// The Toy world's walls of painted building blocks. A block consists of a top and a front, both plain rectangles with
/// a light and a dark edge. Its top is its footprint moved up by its height; the front fills the gap. The text of the
/// sheet toy_wall defines how blocks join.
/// </summary>
sealed class ToyWalls : ISubjects
{
    const int Tile = Edges.Tile;

    /// <summary>The back wall's height.</summary>
    const int High = 32;

    /// <summary>Walls inside a stage are low, so that nothing hides behind them.</summary>
    const int Low = 16;

    static readonly Ramp[] paints = [Berry, Gold, Sky, Leaf, Violet, Ember];

    /// <summary>Footprints of low blocks, in tiles.</summary>
    static readonly (int Wide, int Deep)[] blocks = [(2, 1), (1, 1), (3, 1), (1, 2), (1, 3)];

    public void AddTo(Album album)
    {
        foreach (var (paint, ramp) in paints.Index())
        {
            var name = NameOf(ramp);
            var sign = ToyKit.Signs[paint].Rows;
            foreach (var width in new[] { 28, 32, 36 })
                album.Add($"toy_wall/back-{width}-{name}", () => BackBlock(width, ramp, sign));
            // covers the sign on a front of which only a strip is seen
            album.Add($"toy_wall/blank-{name}", () => new Picture(12, 11, (_, _) => Colour(ramp, Shade)));
            foreach (var (shape, (wide, deep)) in blocks.Index())
            {
                // Each colour has a different sign on each shape of block.
                var printed = ToyKit.Signs[(paint + shape) % ToyKit.Signs.Length].Rows;
                album.Add(
                    $"toy_wall/low-{wide}x{deep}-{name}",
                    () => LowBlock(wide * Tile, deep * Tile, ramp, printed)
                );
            }
        }
        foreach (var walls in Enumerable.Range(1, 3))
            album.Add(
                $"toy_wall/shade-{walls}",
                () => ShadeTile(isBelow: (walls & 1) != 0, isBeside: (walls & 2) != 0)
            );
        foreach (var stage in Enumerable.Range(1, 7))
            album.Add($"toy_wall/cast-{stage}", () => Cast((stage & 1) != 0, (stage & 2) != 0, (stage & 4) != 0));
    }

    /// <summary>
    /// The name of a block of the back wall, as wide as a cell. Numbers that follow each other differ in colour.
    /// </summary>
    public static string BackBlock(int number) => $"toy_wall/back-{Tile}-{NameOf(paints[number % paints.Length])}";

    static string NameOf(Ramp ramp) => ramp.ToString().ToLowerInvariant();

    static void Fill(Figure fig, double left, double top, double right, double foot, Ramp ramp, int step) =>
        fig.Fill(Box(left, top, right, foot), ramp, step);

    static Picture BackBlock(int width, Ramp ramp, string[] sign)
    {
        var fig = new Figure(width, Tile + High);
        PaintTop(fig, width, Tile, ramp, Light);
        const int front = Tile;
        // the front, with a bright edge above and to the left, a dark one below and to the right
        Fill(fig, 0, front, width, front + High, ramp, Line);
        Fill(fig, 1, front, width - 1, front + High - 1, ramp, Base);
        Fill(fig, 1, front, width - 1, front + 1, ramp, Shine);
        Fill(fig, 1, front + 1, 2, front + High - 1, ramp, Light);
        Fill(fig, width - 3, front + 1, width - 1, front + High - 1, ramp, Shade);
        Fill(fig, 1, front + High - 4, width - 1, front + High - 1, ramp, Shade);
        // a cream tile with its sign
        var (x, y) = (width / 2, front + High / 2 - 1);
        Fill(fig, x - 8, y - 8, x + 8, y + 9, ramp, Shade);
        Fill(fig, x - 7, y - 7, x + 8, y + 9, ramp, Light);
        Fill(fig, x - 7, y - 7, x + 7, y + 8, Cream, Base);
        fig.Stamp(x - 3, y - 3, sign, new() { ['a'] = (ramp, Base), ['b'] = (ramp, Shade) });
        return fig.Image();
    }

    static void PaintTop(Figure fig, int width, int depth, Ramp ramp, int step)
    {
        Fill(fig, 0, 0, width, depth, ramp, Line);
        Fill(fig, 1, 1, width - 1, depth - 1, ramp, step);
        if (step < Light)
        {
            Fill(fig, 1, 1, width - 1, 2, ramp, step + 1);
            Fill(fig, 1, 1, 2, depth - 1, ramp, step + 1);
        }
        Fill(fig, width - 2, 2, width - 1, depth - 1, ramp, step - 1);
        Fill(fig, 2, depth - 2, width - 1, depth - 1, ramp, step - 1);
        // gloss in the upper left corner
        Fill(fig, 3, 3, 9, 4, ramp, Shine);
        Fill(fig, 3, 3, 4, 6, ramp, Shine);
        foreach (var x in new[] { 0, width - 1 })
        foreach (var y in new[] { 0, depth - 1 })
            fig[x, y] = (Ink, Line);
    }

    /// <summary>
    /// A low block with a sunken panel and a worn sign on each tile of its top, and the same sign on its front.
    /// </summary>
    static Picture LowBlock(int width, int depth, Ramp ramp, string[] sign)
    {
        var fig = new Figure(width, depth + Low);
        PaintTop(fig, width, depth, ramp, Base);
        for (var x = 0; x < width; x += Tile)
        for (var y = 0; y < depth; y += Tile)
        {
            // the panel and its sign
            Fill(fig, x + 5, y + 5, x + Tile - 5, y + Tile - 5, ramp, Shade);
            Fill(fig, x + 6, y + 6, x + Tile - 5, y + Tile - 5, ramp, Light);
            Fill(fig, x + 6, y + 6, x + Tile - 6, y + Tile - 6, ramp, Base);
            fig.Stamp(x + Tile / 2 - 3, y + Tile / 2 - 3, sign, new() { ['a'] = (ramp, Light), ['b'] = (ramp, Light) });
        }
        // the front
        Fill(fig, 0, depth, width, depth + Low, ramp, Line);
        Fill(fig, 1, depth, width - 1, depth + Low - 1, ramp, Shade);
        Fill(fig, 1, depth, width - 1, depth + 1, ramp, Shine);
        Fill(fig, 1, depth + 1, 2, depth + Low - 1, ramp, Base);
        for (var x = 0; x < width; x += Tile)
            fig.Stamp(x + Tile / 2 - 3, depth + 4, sign, new() { ['a'] = (Cream, Base), ['b'] = (Cream, Base) });
        return fig.Image();
    }

    // ---- shadows

    /// <summary>The shadow of walls on a floor cell.</summary>
    /// <param name="isBelow">Whether the back wall is above the cell.</param>
    /// <param name="isBeside">Whether a wall is to the left of the cell.</param>
    static Picture ShadeTile(bool isBelow, bool isBeside) =>
        new(Tile, Tile, (x, y) => (isBelow && y < 4) || (isBeside && x < 3) ? Colour(Ink, Line, 70) : Rgba.Clear);

    /// <summary>
    /// A stage's shadow on the playroom's floor, which lies a little lower. Light comes from the upper left.
    /// </summary>
    static Picture Cast(bool isBelow, bool isBeside, bool isBehindCorner)
    {
        const int length = 7;
        return new(
            Tile,
            Tile,
            (x, y) =>
            {
                // Looks from the pixel towards the light: first through the nearer side, then behind the corner.
                var (first, second) = (Min(x, y), Max(x, y));
                var isHit =
                    (first < length && first < second && (x < y ? isBeside : isBelow))
                    || (second < length && isBehindCorner);
                return isHit ? GroundShadow.Middle : Rgba.Clear;
            }
        );
    }
}
