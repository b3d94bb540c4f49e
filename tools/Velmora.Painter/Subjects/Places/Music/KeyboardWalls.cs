namespace Velmora.Painter.Subjects.Places.Music;

/// <summary>
/// The Music world's walls, which are pianos: lacquer with a golden rail on top, and keys in front. They stay inside
/// their cells, so they never hide a creature behind them. A wall above open floor shows its front, 28 high, and the
/// edge of its top; all others show only their tops.
/// </summary>
sealed class KeyboardWalls : ISubjects
{
    const int Tile = Edges.Tile;

    /// <summary>
    /// Number of cells after which the pattern of black keys repeats, because a white key is 16 pixels wide.
    /// </summary>
    const int PatternCells = 7;

    /// <summary>How many pixels a wall that is only one cell deep rises over the cell behind it.</summary>
    const int WallRise = 12;

    /// <summary>
    /// Pixels around each top that are painted, too, so that its pixels know how neighbouring tops continue.
    /// </summary>
    const int Rim = Tile;

    /// <summary>The neighbouring cells, in the order of their bits in a mask.</summary>
    static readonly (int X, int Y)[] around = [(0, -1), (1, 0), (0, 1), (-1, 0), (1, -1), (1, 1), (-1, 1), (-1, -1)];

    /// <summary>The rail's colours, from the outside to the lacquer.</summary>
    static readonly Tone[] rail =
    [
        (Gold, Line),
        (Gold, Light),
        (Gold, Base),
        (Gold, Shade),
        (Gold, Line),
        (Plum, Shade),
    ];

    static readonly (string Name, bool Left, bool Right)[] ends =
    [
        ("", false, false),
        ("-left", true, false),
        ("-right", false, true),
        ("-both", true, true),
    ];

    public void AddTo(Album album)
    {
        for (var mask = 0; mask < 256; mask++)
            if (IsShape(mask))
            {
                var walls = mask;
                album.Add($"keyboard/top-{walls:000}", () => Top(walls));
            }
        for (var column = 0; column < PatternCells; column++)
            foreach (var (name, left, right) in ends)
            {
                var octave = column;
                album.Add(
                    $"keyboard/keys-{octave}{name}",
                    () => KeyboardFronts.Front(left, right, (x, row) => KeyboardFronts.Key(octave * Tile + x, row))
                );
            }
        foreach (var (name, left, right) in ends)
            album.Add($"keyboard/podium{name}", () => KeyboardFronts.Front(left, right, KeyboardFronts.Panel));
        album.Add("keyboard/gloss", () => Gloss(20));
    }

    /// <summary>
    /// Whether a mask is needed: a diagonal neighbour matters only where both cells between are walls.
    /// </summary>
    static bool IsShape(int mask)
    {
        for (var side = 0; side < 4; side++)
            if ((mask & 16 << side) != 0 && ((mask & 1 << side) == 0 || (mask & 1 << (side + 1) % 4) == 0))
                return false;
        return true;
    }

    static Picture Top(int mask)
    {
        bool IsWall(int x, int y)
        {
            var bit = Array.IndexOf(around, (x, y));
            // Beyond the known cells, walls continue.
            return (x, y) == (0, 0) || (bit < 0 ? IsWall(Clamp(x, -1, 1), Clamp(y, -1, 1)) : (mask & 1 << bit) != 0);
        }

        var whole = Rounded(Tops(IsWall));
        // The edge above a front is completely visible; the wall behind it loses its last two rows.
        var rise = (IsWall(0, -1), IsWall(0, 1)) switch
        {
            (true, true) => 0,
            (true, false) => 2,
            (false, true) => 1,
            (false, false) => WallRise + 1,
        };
        var (first, last) = (Rim - rise, Rim + (IsWall(0, 1) ? Tile : Tile - KeyboardFronts.High));
        var (from, to) = (Rim - (IsWall(-1, 0) ? 0 : 1), Rim + Tile + (IsWall(1, 0) ? 0 : 1));
        var steps = Depths(whole);
        var line = whole.Beside() & ~whole;
        return new Picture(
            3 * Tile,
            3 * Tile,
            (x, y) =>
                x < from || x >= to || y < first || y >= last ? Rgba.Clear
                : line[x, y] ? Colour(Ink, Line)
                : !whole[x, y] ? Rgba.Clear
                : steps[x, y] is var depth && depth < rail.Length ? Colour(rail[depth])
                : Colour(Plum, Base)
        ).At(Rim + Tile / 2, Rim + Tile / 2);
    }

    /// <summary>The tops of the walls in a cell and in the eight around it.</summary>
    static Area Tops(Func<int, int, bool> isWall)
    {
        var whole = new Area(3 * Tile, 3 * Tile);
        for (var y = -1; y <= 1; y++)
        for (var x = -1; x <= 1; x++)
        {
            if (!isWall(x, y))
                continue;
            var isBack = !isWall(x, y - 1) && y > -1;
            var isFront = !isWall(x, y + 1);
            var top = (y + 1) * Tile - (isBack && isFront ? WallRise : 0);
            var bottom = (y + 1) * Tile + (isFront ? Tile - KeyboardFronts.High : Tile);
            var left = (x + 1) * Tile;
            whole |= new Area(3 * Tile, 3 * Tile, (i, j) => i >= left && i < left + Tile && j >= top && j < bottom);
        }
        return whole;
    }

    /// <summary>Cuts off outward corners.</summary>
    static Area Rounded(Area whole)
    {
        const int radius = 6;
        var cut = new Area(whole.Width, whole.Height);
        foreach (var (x, y) in whole.Places)
        foreach (var (right, down) in new[] { (1, 1), (1, -1), (-1, 1), (-1, -1) })
        {
            if (!IsFree(whole, x - right, y) || !IsFree(whole, x, y - down))
                continue;
            for (var j = 0; j < radius; j++)
            for (var i = 0; i < radius; i++)
                if (Hypot(radius - i - 0.5, radius - j - 0.5) > radius)
                    cut[x + i * right, y + j * down] = true;
        }
        return whole & ~cut;
    }

    /// <summary>Whether a pixel is outside the walls. Beyond the known cells everything continues.</summary>
    static bool IsFree(Area whole, int x, int y) =>
        x >= 0 && x < whole.Width && y >= 0 && y < whole.Height && !whole[x, y];

    /// <summary>Distance of each pixel from the edge, as far as the rail reaches.</summary>
    static int[,] Depths(Area whole)
    {
        var depths = new int[whole.Width, whole.Height];
        for (var y = 0; y < whole.Height; y++)
        for (var x = 0; x < whole.Width; x++)
        {
            var nearest = (double)rail.Length;
            for (var j = -rail.Length; j <= rail.Length; j++)
            for (var i = -rail.Length; i <= rail.Length; i++)
                if (IsFree(whole, x + i, y + j))
                    nearest = Min(nearest, Hypot(i, j) - 1);
            depths[x, y] = (int)Round(nearest);
        }
        return depths;
    }

    /// <summary>Diagonal light on the lacquer, within one cell's rails.</summary>
    static Picture Gloss(int size) =>
        new(
            size,
            size,
            (x, y) => x + y - size / 2 is >= 0 and < 9 or >= 12 and < 14 ? Colour(Plum, Light) : Rgba.Clear
        );
}
