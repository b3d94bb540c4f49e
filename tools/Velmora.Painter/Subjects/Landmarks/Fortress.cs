namespace Velmora.Painter.Subjects.Landmarks;

/// <summary>The barracks of the toy army.</summary>
sealed class Fortress : ISubjects
{
    public void AddTo(Album album) => ToyLandmarks.Add(album, "fortress", Draw);

    static Picture Draw()
    {
        var fig = Standing(144, 120, 114);
        var wall = fig.Part(Box(-38, -48, 38, 0, 1.5), Ember, smooth: 0);
        fig.Bricks(wall, 0, 0, 24, 12);
        // battlements
        foreach (var x in new[] { -18, 0, 18 })
            fig.Part(Box(x - 6, -58, x + 6, -46, 1.5), Ember, light: 0.1, contact: 1);
        PaintGate(fig);
        foreach (var side in Sides)
            PaintTower(fig, side);
        fig.Part(ToyKit.StarShape(0, -50, 9), Gold, glossy: true, contact: 1);
        return fig.Image();
    }

    /// <summary>Paints the gate with its portcullis.</summary>
    static void PaintGate(Figure fig)
    {
        var gate = Union(Ellipse(0, -24, 15), Box(-15, -24, 15, 0));
        fig.Part(gate, Ink, flat: Line);
        // the portcullis
        foreach (var x in new[] { -10, -3, 4, 11 })
            fig.Fill(Within(gate, Box(x - 1, -40, x + 1, -6)), Gold, Base);
        foreach (var y in new[] { -28, -16 })
            fig.Fill(Within(gate, Box(-15, y, 15, y + 2)), Gold, Shade);
    }

    static void PaintTower(Figure fig, int side)
    {
        var (paint, roof, pennant) = side < 0 ? (Sky, Berry, Berry) : (Leaf, Violet, Gold);
        var x = side * 42;
        // the flag, the tower with two bands and a window, and its roof
        PaintFlag(fig, x, -92, pennant, side);
        fig.Part(Union(Ellipse(x, -4, 16, 4, 2.3), Box(x - 16, -66, x + 16, -3, 6)), paint, glossy: true);
        // seams between its boards, each with a lit edge
        foreach (var seam in new[] { -8, 7 })
        {
            fig.Mark(Box(x + seam, -62, x + seam + 1, -4), paint, Shade);
            fig.Mark(Box(x + seam + 1, -62, x + seam + 2, -4), paint, Light);
        }
        foreach (var y in new[] { -20, -46 })
            fig.Mark(Box(x - 16, y, x + 16, y + 2), Gold, Base);
        fig.Part(Union(Ellipse(x, -33, 4), Box(x - 4, -33, x + 4, -25)), Ink, flat: Line);
        fig.Part(Polygon([(x - 20, -65), (x, -96), (x + 20, -65)], 5), roof, glossy: true, contact: 3);
        foreach (var row in new[] { -73, -81 })
            fig.Mark(Box(x - 20, row, x + 20, row + 1), roof, Shade);
        fig.Part(Pillow(x - 21, -69, x + 21, -62, 5), Gold, glossy: true, contact: 1);
    }

    static void PaintFlag(Figure fig, double x, double foot, Ramp ramp, int side)
    {
        var top = foot - 18;
        fig.Part(Tube((x, foot, 1.2), (x, top, 1.2)), Wood);
        fig.Part(Polygon([(x + side, top), (x + side * 14, top + 5), (x + side, top + 10)], 1), ramp);
        fig.Part(Ellipse(x, top - 1, 2.2), Gold, glossy: true);
    }
}
