namespace Velmora.Painter.Subjects.Places;

/// <summary>
/// Cliffs of boulders with turf on top, 40 high. They stand at a stage's upper end, where they can't hide the hero or
/// enemies.
/// </summary>
sealed class Cliffs : ISubjects
{
    const int Tile = Edges.Tile;
    const int Rim = Edges.Rim;

    /// <summary>What lies at the left or right side of a cliff's front.</summary>
    enum Side
    {
        Joint,
        Boulder,

        /// <summary>The cliff ends at this side.</summary>
        Nothing,
    }

    public void AddTo(Album album)
    {
        album.Add("edges/ledge", () => Edges.Set(Ledge));
        foreach (var left in Enum.GetValues<Side>())
        foreach (var right in Enum.GetValues<Side>())
        foreach (var variant in Enumerable.Range(0, 3))
            album.Add($"cliff/{(int)left}{(int)right}-{variant}", () => Front(left, right, variant));
    }

    /// <summary>
    /// The front of one cell of cliff. The first 4 rows lie under the ledge, the last 4 are the cliff's foot.
    /// </summary>
    static Picture Front(Side left, Side right, int variant)
    {
        var fig = new Figure(Tile + 2 * Rim, 48, origin: (Rim, 4));
        var dice = new Dice(variant * 9 + (int)left * 3 + (int)right);
        fig.Fill(Box(-Rim, -4, Tile + Rim, 40), Stone, Line);
        foreach (var (start, end, joint) in Columns(left, right, dice).ToList())
        {
            PaintBoulder(fig, start, -4, end, joint, dice);
            PaintBoulder(fig, start, joint, end, 39, dice);
        }
        fig.Fill(Box(-Rim, 39, Tile + Rim, 41), Leaf, Line);
        fig.Fill(Box(-Rim, 41, Tile + Rim, 44), Meadow, Shade);
        if (left == Side.Nothing)
            fig.Erase(fig.Mask(IsBeyondEnd));
        if (right == Side.Nothing)
            fig.Erase(fig.Mask((x, y) => IsBeyondEnd(Tile - x, y)));
        return fig.Image().Crop(Rim, 0, Rim + Tile, 48);

        static bool IsBeyondEnd(double away, double y) =>
            (away < 1 && y < 41) || (away < 3 && y > 38) || (away < 2 && y > 36);
    }

    /// <summary>
    /// The columns of boulders: where each pair begins and ends, and the joint between the upper and the lower boulder.
    /// </summary>
    static IEnumerable<(int Start, int End, int Joint)> Columns(Side left, Side right, Dice dice)
    {
        var (start, end) = (left == Side.Boulder ? 10 : 0, right == Side.Boulder ? 22 : Tile);
        if (left == Side.Boulder)
            yield return (-10, 10, 22);
        if (right == Side.Boulder)
            yield return (22, 42, 22);
        if (end - start <= 24)
        {
            yield return (start, end, dice.Pick([13, 16, 27]));
            yield break;
        }
        // The joints have different heights; otherwise the cliff looks like brickwork.
        var middle = dice.Pick([13, 16, 19]);
        var (first, second) = (dice.Pick([14, 18, 26]), dice.Pick([16, 20, 27]));
        yield return (start, middle, first);
        yield return (middle, end, second);
    }

    static void PaintBoulder(Figure fig, double x0, double y0, double x1, double y1, Dice dice)
    {
        var (cx, cy, rx, ry) = ((x0 + x1) / 2, (y0 + y1) / 2, (x1 - x0) / 2, (y1 - y0) / 2);
        fig.Paint(
            fig.Mask(Ellipse(cx, cy, rx - 0.4, ry - 0.4, 4.6)),
            Stone,
            (x, y) =>
            {
                var (u, v) = ((x - cx) / rx, (y - cy) / ry);
                var isBevel = v < -0.66 || u < -0.72;
                var step =
                    u > 0.7 || v > 0.66 ? Shade
                    : isBevel && -0.46 * u - 0.62 * v > 0.25 ? Light
                    : Base;
                return y > 25 && step > Shade ? step - 1 : step;
            }
        );
        if (dice.Next() < 0.3 && x0 >= 0 && x1 <= Tile && y1 - y0 > 14)
            fig.Stamp(x0 + 6, y0 + 8, ["k..", ".kk"], new() { ['k'] = (Stone, Line) });
    }

    /// <summary>The grassy top, which lies 40 pixels above the ground and hangs over the front.</summary>
    static Picture Ledge(Piece piece)
    {
        var fig = Edges.Figure();
        var dice = new Dice(piece.Seed);
        var top = piece.IsInner ? ~new Area(fig.Width, fig.Height) : fig.Mask(new Edge(piece.Swung(0), 0.7, 5).Holds);
        fig.Paint(top, Meadow, Shade);
        string[][] tufts =
        [
            ["g.g", "gg."],
            ["..g", "g.g", "gg."],
        ];
        for (var i = 0; i < 2; i++)
        {
            var (x, y) = (dice.Whole(3, 25), dice.Whole(3, 26));
            if (top.Holds(x + Rim, y + Rim, 3, 3))
                fig.Stamp(x, y, dice.Pick(tufts), new() { ['g'] = (Leaf, Base) });
        }
        if (piece.IsInner)
            return Edges.Cut(fig);

        PaintLitRim(fig, top, piece.Seed);
        if (piece.Hangs)
            PaintTurf(fig, top, dice);
        fig.Paint(top.Beside() & ~fig.Drawn, Leaf, Line);
        return Edges.Cut(fig);
    }

    /// <summary>Paints six to eight pixels of sunny grass along the edge, with a brighter line in it.</summary>
    static void PaintLitRim(Figure fig, Area top, int seed)
    {
        var rim = ~top;
        var widths = Dice.Plain(seed).Row(6, 9, fig.Width);
        for (var row = 1; row < 9; row++)
        {
            var ring = rim.Beside() & ~rim;
            fig.Paint(
                ring & new Area(fig.Width, fig.Height, (x, _) => row <= widths[x]),
                Meadow,
                row == 4 ? Shine : Light
            );
            rim |= ring;
        }
    }

    /// <summary>Paints cushions of grass that hang over the edge.</summary>
    static void PaintTurf(Figure fig, Area top, Dice dice)
    {
        foreach (var (start, end) in new[] { (-11, 0), (0, 11), (11, 21), (21, 32), (32, 43) })
        {
            var hang = dice.Between(5, 9);
            for (var x = Max(-Rim, start); x < Min(Tile + Rim, end); x++)
            {
                var across = (x + 0.5 - (start + end) / 2.0) / ((end - start) / 2.0);
                var length = (int)(1.5 + hang * Sqrt(Max(0, 1 - across * across)));
                var edges = LowestRows(top, x + Rim).ToList();
                for (var row = 1; row <= length; row++)
                {
                    var step =
                        row >= length - 1 ? Line
                        : row >= length - 3 ? Shade
                        : Base;
                    foreach (var y in edges.Select(edge => edge + row).Where(y => y < fig.Height && !top[x + Rim, y]))
                        fig[x + Rim, y] = (Leaf, step);
                }
            }
        }
    }

    static IEnumerable<int> LowestRows(Area top, int column) =>
        Enumerable.Range(0, top.Height).Where(y => top[column, y] && !top[column, y + 1]);
}
