namespace Velmora.Painter.Subjects.Places;

/// <summary>
/// Trimmed hedges, 16 high. Their tops are drawn higher than other pieces by their height, and the fronts fill the gap.
/// </summary>
sealed class Hedges : ISubjects
{
    const int Tile = Edges.Tile;
    const int Rim = Edges.Rim;

    /// <summary>A round tuft of leaves.</summary>
    readonly record struct Tuft(double X, double Y, double Radius);

    public void AddTo(Album album)
    {
        album.Add("edges/hedge", () => Edges.Set(Hedge));
        album.Add("edges/foot", () => Edges.Set(Foot));
    }

    /// <summary>The edge of a hedge, which is straighter than that of a path.</summary>
    static Edge Course(Piece piece, double power = 2.5) => new(piece.Swung(0.5), 0.8, power);

    static Picture Hedge(Piece piece)
    {
        var fig = Edges.Figure();
        var dice = new Dice(piece.Seed * 13 + (int)piece.Corners);
        if (piece.IsInner)
        {
            var everywhere = ~new Area(fig.Width, fig.Height);
            fig.Paint(everywhere, Leaf, Base);
            PaintLeaves(fig, everywhere, dice, 9);
            return Edges.Cut(fig);
        }

        var edge = Course(piece);
        var top = fig.Mask(edge.Holds);
        var (rim, inner) = Tufts(edge, piece.IsStraight, piece.Seed, dice);
        var whole = rim.Aggregate(
            top,
            (area, tuft) => area | fig.Mask(Ellipse(tuft.X, tuft.Y, tuft.Radius, tuft.Radius * 0.8))
        );
        var front = piece.Hangs ? PaintFront(fig, piece.Corners, whole, dice) : new Area(fig.Width, fig.Height);
        var solid = whole | front;
        fig.Paint(solid.Beside() & ~solid, Leaf, Line);
        fig.Paint(top, Leaf, Base);
        PaintLeaves(fig, top, dice, 6);
        foreach (var tuft in inner)
            PaintTuft(fig, tuft, Base, top);
        foreach (var tuft in rim.OrderBy(tuft => tuft.Y))
        {
            var (right, down) = edge.Outward(tuft.X, tuft.Y);
            PaintTuft(fig, tuft, right > 0.5 && down < 0.5 ? Base : Light);
        }
        return Edges.Cut(fig);
    }

    /// <summary>Round tufts of leaves on the edge, and smaller ones behind them.</summary>
    static (List<Tuft> Rim, List<Tuft> Inner) Tufts(Edge edge, bool isStraight, int seed, Dice dice)
    {
        var rim = new List<Tuft>();
        var inner = new List<Tuft>();
        var count = isStraight ? 4 - seed % 2 : 3;
        for (var i = 0; i <= count; i++)
        {
            var (x, y) = edge.At((double)i / count);
            var isEnd = i == 0 || i == count;
            rim.Add(new(x, y, isEnd ? 5.8 : dice.Between(5.2, 7) + (count == 3 ? 0.8 : 0)));
            if (i == count)
                continue;
            (x, y) = edge.At((i + 0.5) / count);
            var (right, down) = edge.Outward(x, y);
            inner.Add(new(x - right * 6.5, y - down * 5.5, dice.Between(3.6, 4.4)));
        }
        return (rim, inner);
    }

    /// <summary>
    /// Paints the hedge's front, two rows of dark tufts between the top and the ground; returns its area.
    /// </summary>
    static Area PaintFront(Figure fig, Corners corners, Area whole, Dice dice)
    {
        var front = new Area(fig.Width, fig.Height);
        for (var x = 0; x < fig.Width; x++)
        for (var (y, isBelow) = (0, false); y < Rim + Tile; y++)
        {
            isBelow |= whole[x, y];
            front[x, y] = isBelow && !whole[x, y];
        }
        if (corners is Corners.UpperLeft or Corners.UpperRight)
            front &= ~RoundFoot(corners, whole | front);

        fig.Paint(front, Leaf, Shade);
        for (var i = -1; i < 5; i++)
        {
            var x = i * 8 + 4 + dice.Between(-1, 1);
            PaintTuft(fig, new(x, 28, 4), Shade, front, dice.Next() < 0.5 ? 1 : 0);
        }
        for (var i = -1; i < 6; i++)
        {
            var isEnd = i is < 1 or > 3;
            var x = isEnd ? i * 8 : i * 8 + dice.Between(-1.5, 1.5);
            var radius = isEnd ? 5.4 : dice.Between(4.6, 6.4);
            PaintTuft(fig, new(x, 22.5, radius), Shade, front, isEnd || dice.Next() < 0.6 ? 1 : 0);
        }
        fig.Paint(front & ~front.Shifted(0, -1), Leaf, Line);
        fig.Paint(front & whole.Near((0, 1), (0, 2)), Leaf, Line);
        return front;
    }

    /// <summary>The pixels that are missing at the foot of a front's free end, which is rounded.</summary>
    static Area RoundFoot(Corners corners, Area solid)
    {
        int[] insets = [5, 3, 2, 1, 1];
        var columns = solid.Places.Select(place => place.X).ToHashSet();
        var (first, last) = (columns.Min(), columns.Max());
        return new(
            solid.Width,
            solid.Height,
            (x, y) =>
            {
                var row = Rim + Tile - 1 - y;
                var away = corners == Corners.UpperLeft ? last - x : x - first;
                return row >= 0 && row < insets.Length && away < insets[row];
            }
        );
    }

    /// <summary>Paints a tuft with a light upper and a dark lower edge.</summary>
    /// <param name="brow">By how many steps the upper edge is lighter.</param>
    static void PaintTuft(Figure fig, Tuft tuft, int step, Area? area = null, int brow = 1)
    {
        double U(double x) => (x - tuft.X) / tuft.Radius;
        double V(double y) => (y - tuft.Y) / (tuft.Radius * 0.8);
        var here = fig.Mask((x, y) => U(x) * U(x) + V(y) * V(y) < 1);
        if (area is not null)
            here &= area;
        fig.Paint(
            here,
            Leaf,
            (x, y) =>
                (V(y) + 0.35 * U(x)) switch
                {
                    > 0.45 => Max(Line, step - 1),
                    < -0.5 => Min(Shine, step + brow),
                    _ => step,
                }
        );
    }

    /// <summary>Paints leaves on the top as short strokes, with a few daisies.</summary>
    static void PaintLeaves(Figure fig, Area area, Dice dice, int count)
    {
        string[][] strokes =
        [
            ["lll.", ".lll"],
            ["dddd"],
            [".ll", "ll."],
            ["ddd.", ".ddd"],
        ];
        for (; count > 0; count--)
        {
            var (x, y) = (dice.Whole(2, 25), dice.Whole(2, 28));
            if (area.Holds(x + Rim - 2, y + Rim - 2, 9, 6))
                fig.Stamp(x, y, dice.Pick(strokes), new() { ['l'] = (Leaf, Light), ['d'] = (Leaf, Shade) });
        }
        if (dice.Next() >= 0.22)
            return;
        var (left, top) = (dice.Whole(5, 22), dice.Whole(5, 22));
        if (area.Holds(left + Rim - 2, top + Rim - 2, 7, 7))
            fig.Stamp(left, top, [".w.", "wyw", ".w."], new() { ['w'] = (Cream, Shine), ['y'] = (Gold, Base) });
    }

    /// <summary>A hedge's shadow on the ground, 4 pixels down and 2 to the right.</summary>
    static Picture Foot(Piece piece)
    {
        var fig = Edges.Figure();
        var edge = piece.IsInner ? null : Course(piece, power: 6);
        var area = fig.Mask(
            (x, y) => edge is null || edge.Holds(x - 3, y - 4) || edge.Holds(x - 3, y) || edge.Holds(x, y)
        );
        fig.Paint(area, Ink, Line);
        var shadow = Edges.Cut(fig);
        return new(Tile, Tile, (x, y) => shadow[x, y].A == 0 ? Rgba.Clear : Colour(Ink, Line, 70));
    }
}
