namespace Velmora.Painter.Subjects.Places;

/// <summary>
/// A brook that runs down through the woods. Its pieces are 54 high, like three rows of tree crowns. It enters and
/// leaves each piece to the left or right of the middle, so it meanders: below "left-right", any piece whose name
/// begins with right fits.
/// </summary>
sealed class Brook : ISubjects
{
    const int Width = 128;
    const int Height = 54;

    public void AddTo(Album album)
    {
        foreach (var from in new[] { "left", "right" })
        foreach (var to in new[] { "left", "right" })
            album.Add($"brook/{from}-{to}", () => Woods.Dim(Draw(from, to).Image()));
        album.Add("brook/spring-left", Spring);
        album.Add("brook/left-left-bridge", Bridge);
        album.Add("brook/right-right-stones", SteppingStones);
        album.Add("brook/right-left-falls", Falls);
    }

    /// <summary>The column at which the brook crosses a piece's upper or lower side.</summary>
    static double At(string side) => side == "left" ? 52 : 76;

    /// <param name="begins">The row at which the brook comes out of the ground.</param>
    static Figure Draw(string from, string to, double begins = 0)
    {
        var fig = new Figure(Width, Height);
        // a piece that ends on the side where it began bends in between
        var bend = from == to ? (from == "left" ? -9 : 9) : 0;
        double Middle(double y)
        {
            var along = y / Height;
            return At(from)
                + (At(to) - At(from)) * (1 - Cos(along * PI)) / 2
                + bend * Sin(along * PI) * Sin(along * PI);
        }
        Area Within(double half) =>
            fig.Mask((x, y) => Abs(x - Middle(y)) < half + Sin(y * PI * 4 / Height) && y > begins);

        // grass in the shade, sunny grass, the banks, and the water between them
        fig.Paint(Within(46), Meadow, Shade);
        fig.Paint(Within(23), Meadow, Base);
        var water = Within(11);
        fig.Paint(Within(13) & ~water, Soil, Base);
        fig.Paint(Within(14) & ~Within(13), Leaf, Line);
        fig.Paint(water, Water, Base);
        fig.Paint(water & ~Within(9.6), Water, Shade);
        foreach (var (right, y, length) in new[] { (-6, 7, 7), (0, 17, 6), (-7, 27, 5), (-2, 36, 8), (-5, 46, 6) })
        {
            var x = Round(Middle(y)) + right;
            fig.Fill(Box(x, y, x + length, y + 1), Water, Shine, water);
            fig.Fill(Box(x + 2, y + 1, x + length + 1, y + 2), Water, Light, water);
        }
        return fig;
    }

    /// <summary>The brook's spring between boulders.</summary>
    static Picture Spring()
    {
        var fig = Draw("left", "left", begins: 24);
        foreach (var (x, y, size) in new[] { (32, 22, 11), (60, 20, 12), (46, 13, 13), (29, 31, 7), (64, 30, 7) })
            fig.Part(Ellipse(x, y, size, size * 0.8, 2.7), Stone);
        fig.Part(Ellipse(45, 25, 6, 3.6), Ink, flat: Shade);
        foreach (var (x, y) in new[] { (40, 5), (58, 12) })
            fig.Part(Ellipse(x, y, 7, 3), Leaf, flat: Base);
        return Woods.Dim(fig.Image());
    }

    static Picture Bridge()
    {
        var fig = Draw("left", "left");
        foreach (var y in new[] { 18, 35 })
            fig.Part(Box(20, y, 66, y + 2.6, 1), Wood, light: -0.2);
        fig.Planks(fig.Part(Box(22, 20, 64, 35, 1), Wood, smooth: 0), 22, 6);
        foreach (var x in new[] { 23, 63 })
        foreach (var y in new[] { 18, 36 })
            fig.Part(Box(x - 2, y - 8, x + 2, y + 2, 1), Wood, light: 0.2);
        return Woods.Dim(fig.Image());
    }

    static Picture SteppingStones()
    {
        var fig = Draw("right", "right");
        foreach (var (x, y) in new[] { (73, 30), (82, 26), (91, 29) })
            fig.Part(Ellipse(x, y, 4.6, 3.2, 2.6), Stone, glossy: true);
        return Woods.Dim(fig.Image());
    }

    /// <summary>A waterfall over a step of rock.</summary>
    static Picture Falls()
    {
        var fig = Draw("right", "left");
        foreach (var (x, y, size) in new[] { (46, 24, 9), (85, 27, 10), (50, 33, 6), (80, 35, 6) })
            fig.Part(Ellipse(x, y, size, size * 0.8, 2.7), Stone);
        var water = fig.Mask(dot => dot.Ramp == Water);
        var fall = fig.Fill(Box(0, 21, Width, 35), Water, Light, water);
        fig.Shade(fall & fig.Mask((x, _) => Mod(x, 5) < 2), Shine);
        fig.Shade(fall & fig.Mask((_, y) => y < 22), Shine);
        fig.Fill(Union(Ellipse(59, 36, 5, 3), Ellipse(66, 37, 6, 3), Ellipse(72, 36, 4, 2.6)), Water, Shine);
        return Woods.Dim(fig.Image());
    }
}
