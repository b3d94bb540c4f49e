namespace Velmora.Painter.Subjects.Dungeon;

/// <summary>A waterfall that runs from basin to basin between roots. It fills a whole cave.</summary>
sealed class RootFalls : ISubjects
{
    public void AddTo(Album album)
    {
        album.Add("root_falls/first", () => Gloom.Darken(Draw(0), [Water]));
        album.Add("root_falls/second", () => Gloom.Darken(Draw(1), [Water]));
    }

    /// <param name="beat">0 or 1: the water has run on in the second picture.</param>
    static Picture Draw(int beat)
    {
        var fig = Standing(220, 300, 292);
        foreach (var side in Sides)
        {
            // hanging roots
            fig.PaintLimb(
                (side * 62, -284, 11),
                (side * 74, -238, 9),
                (side * 68, -200, 7),
                (side * 79, -166, 4),
                (side * 77, -144, 2)
            );
            fig.PaintLimb((side * 44, -284, 7), (side * 48, -250, 5), (side * 42, -224, 4), (side * 46, -206, 2));
        }
        PaintPond(fig, 0, -26, 92, 26, beat);
        FallingWater.Paint(fig, 20, -116, -30, 15, beat);
        PaintBasin(fig, 12, -112, 48, beat);
        FallingWater.Paint(fig, -12, -198, -116, 12, beat + 1);
        PaintBasin(fig, -10, -194, 34, beat);
        FallingWater.Paint(fig, 2, -284, -198, 9, beat);
        // stones and moss
        foreach (var (x, y, wide) in new[] { (-72, -8, 14.0), (-50, -2, 10), (66, -4, 15), (86, -12, 10) })
            fig.Part(Ellipse(x, y - 6, wide, wide * 0.7, 2.4), Stone, contact: 1);
        fig.PaintLeaves([(-56, -278, 38, 9), (56, -278, 38, 9), (0, -284, 30, 6)], seed: 2);
        foreach (var (x, y) in new[] { (-74, -18), (68, -16), (-42, -190), (44, -106), (-30, -106) })
            fig.PaintLeaves([(x, y, 15, 6)], seed: x + 80);
        return fig.Image();
    }

    static void PaintPond(Figure fig, double x, double y, double wide, double high, int beat)
    {
        fig.Part(Ellipse(x, y + 3, wide + 4, high + 3), Stone, flat: Shade);
        var pond = fig.Fill(Ellipse(x, y, wide, high), Water, Shade);
        fig.Paint(pond & ~pond.Shifted(0, 6), Water, Line);
        for (var ring = 0; ring < 3; ring++)
            fig.Fill(
                Arc(x + 10, y, 24 + ring * 20 + beat * 8, 7 + ring * 5 + beat * 2, 0, 360, 0.7),
                Water,
                Light - ring / 2,
                pond
            );
    }

    /// <summary>Paints a basin: a shelf of stone, hollowed out by the water.</summary>
    static void PaintBasin(Figure fig, double x, double y, double half, int beat)
    {
        var shelf = fig.Part(Ellipse(x, y + 9, half, 15, 2.4), Stone, contact: 3);
        fig.Blocks(shelf, (i, j) => Floor((j - y) / 9) * 20 + Floor((i + Mod(Floor((j - y) / 9), 2) * 9) / 18));
        var water = fig.Fill(Ellipse(x, y, half - 6, 6), Water, Base);
        fig.Fill(Box(x - half * 0.5 + beat * 6, y - 1, x - half * 0.1 + beat * 6, y), Water, Shine, water);
        foreach (var side in Sides)
            fig.PaintLeaves([(x + side * (half - 6), y + 3, 11, 6)], seed: 12 + side);
    }
}
