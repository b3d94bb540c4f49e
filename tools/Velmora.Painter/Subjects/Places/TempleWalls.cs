namespace Velmora.Painter.Subjects.Places;

/// <summary>
/// The old temple's walls. They stay within their cells: a wall cell above open floor shows its front, 40 high, so the
/// top behind it begins 8 pixels further up.
/// </summary>
static class TempleWalls
{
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

    /// <summary>A wall's front: a ledge, two courses of hewn stones, a base, and their shadow on the floor.</summary>
    public static Picture Front(int variant, bool endsLeft = false, bool endsRight = false)
    {
        const int high = 40;
        const int shadow = 5;
        var fig = new Figure(Edges.Tile, high + shadow);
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
                fig.Paint(band & Where((column, _) => column == (joint + Edges.Tile - 1) % Edges.Tile), Stone, Shade);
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
            fig.Paint(Where((column, row) => row < high && column == Edges.Tile - 1), Stone, Line);
        var front = fig.Image();
        return new(Edges.Tile, high + shadow, (x, y) => y < high ? front[x, y] : GroundShadow.Middle);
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
        foreach (var step in new[] { Line, Light, Light, Base, Shade })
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
                (x, y) =>
                    condition((x + Edges.Tile - Edges.Rim) % Edges.Tile, (y + Edges.Tile - Edges.Rim) % Edges.Tile)
            );

        fig.Paint(Where((x, y) => y is 1 or 17 || x == (y < 17 ? 9 : 25)), ramp, Base);
        fig.Paint(Where((x, y) => y is 0 or 16 || x == (y is > 0 and < 16 ? 8 : 24)), ramp, Line);
    }

    /// <summary>A post that marks the way back.</summary>
    public static Picture Post()
    {
        var fig = new Figure(24, 32, origin: (12, 26));
        fig.Part(Box(-7, -14, 7, 0, 2.4), Stone);
        fig.Part(Ellipse(0, -15, 8, 4, 2.6), Stone, light: 0.2);
        fig.Part(Ellipse(0, -18.4, 3.2, 3.2), Gold, glossy: true, contact: 1);
        return fig.Image();
    }

    /// <summary>Ivy that hangs over the edge of a wall.</summary>
    public static Picture Ivy(int leaves)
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
