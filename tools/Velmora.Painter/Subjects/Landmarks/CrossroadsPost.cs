namespace Velmora.Painter.Subjects.Landmarks;

/// <summary>A signpost where four lanes meet.</summary>
sealed class CrossroadsPost : ISubjects
{
    public void AddTo(Album album) => album.Add("crossroads_post/crossroads_post", Draw);

    static Picture Draw()
    {
        var fig = Standing(92, 100, 94);
        // stones around the foot
        foreach (var (x, y, size) in new[] { (-9, -4, 8), (9, -4, 8), (0, -6, 9) })
            fig.Part(Ellipse(x, y, size, size * 0.62, 2.8), Stone);
        var post = fig.Part(Box(-4, -82, 4, -6, 2), Wood);
        fig.Planks(post, -4, 4);
        // the boards point in all four directions: right, left, away and towards the player
        PaintBoard(fig, [(-9, -77), (26, -77), (34, -71), (26, -65), (-9, -65)], -71, Berry);
        PaintBoard(fig, [(9, -61), (-26, -61), (-34, -55), (-26, -49), (9, -49)], -55, Sky);
        PaintBoard(fig, [(-12, -45), (0, -51), (12, -45), (12, -34), (-12, -34)], -40, Gold);
        PaintBoard(fig, [(-12, -30), (12, -30), (12, -19), (0, -13), (-12, -19)], -24, Leaf);
        fig.Part(Ellipse(0, -84, 4.4, 3.4), Steel, glossy: true);
        fig.Moss((-14, -2, 7), (12, -1, 6));
        return fig.Image();
    }

    /// <param name="y">Where the board's writing is: a spot of colour between two short lines.</param>
    static void PaintBoard(Figure fig, (double X, double Y)[] rim, double y, Ramp trim)
    {
        var board = fig.Part(Polygon(rim, 1.5), Wood, light: 0.15, contact: 2);
        fig.Shade(board & board.Shifted(0, -1) & ~board.Shifted(0, 1), Shine);
        var x = (rim.Min(point => point.X) + rim.Max(point => point.X)) / 2;
        fig.Fill(Ellipse(x, y, 3.6, 3), trim, Base, board);
        fig.Fill(Ellipse(x - 0.6, y - 0.8, 2, 1.4), trim, Light, board);
        foreach (var side in Sides)
            fig.Fill(Box(x + side * 8 - 2, y - 0.5, x + side * 8 + 2, y + 0.5), Wood, Shade, board);
    }
}
