namespace Velmora.Painter.Subjects.Landmarks;

/// <summary>A fallen pillar.</summary>
sealed class FallenPillar : ISubjects
{
    public void AddTo(Album album) => album.Add("fallen_pillar/fallen_pillar", Draw);

    static Picture Draw()
    {
        var fig = Standing(124, 64, 58);
        // three pieces of the shaft
        PaintDrum(fig, -52, -24, -15);
        PaintDrum(fig, -11, 10, -14);
        PaintDrum(fig, 22, 32, -13);
        // the pillar's capital, which has rolled away
        fig.Part(Box(42, -30, 50, -2, 2), Stone, light: 0.2);
        fig.Part(Polygon([(50, -27), (57, -22), (57, -9), (50, -4)], 2), Stone, light: -0.1);
        foreach (var y in new[] { -25, -7 })
            fig.Part(Ellipse(46, y, 5), Stone, glossy: true, contact: 1);
        // pebbles
        foreach (var (x, y, size) in new[] { (-17, -3, 4), (16, -2, 3), (37, -2, 3) })
            fig.Part(Ellipse(x, y, size, size * 0.7, 2.8), Stone);
        fig.Moss((-42, -28, 8), (2, -27, 6), (50, -30, 5), (-30, -1, 7), (26, -1, 6));
        // a flower
        fig.Stamp(-44, -34, [".C.", "CYC", ".C."]);
        return fig.Image();
    }

    /// <summary>Paints a fluted piece of a lying column, whose right end shows.</summary>
    static void PaintDrum(Figure fig, double left, double right, double middle)
    {
        const int half = 13;
        var side = Union(Box(left, middle - half, right, middle + half, 1), Ellipse(left, middle, 5, half));
        fig.Shade(
            fig.Part(side, Stone, flat: Base),
            (_, y) =>
                (y - middle) switch
                {
                    < -8 => Light,
                    > 7 => Shade,
                    var down => Mod(down, 5) < 1 ? Shade : Base,
                }
        );
        // the cut end
        fig.Part(Ellipse(right, middle, 5.4, half), Stone, flat: Light);
        fig.Fill(Ellipse(right, middle, 2, 5), Stone, Shade);
        fig.Crack(Stone, (right - 9, middle - 12), (right - 6, middle - 6), (right - 8, middle - 1));
    }
}
