namespace Velmora.Painter.Subjects.Landmarks;

/// <summary>Batteries, which attract the robots.</summary>
sealed class Batteries : ISubjects
{
    public void AddTo(Album album) => ToyLandmarks.Add(album, "batteries", Draw);

    static Picture Draw()
    {
        var fig = Standing(96, 100, 94);
        foreach (var x in new[] { -20, 20 })
            PaintBattery(fig, x);
        // the holder, and lights that show the charge
        fig.Part(Box(-42, -8, 42, 0, 2), Steel, glossy: true, contact: 2);
        Ramp[] charge = [Leaf, Leaf, Leaf, Gold, Berry];
        for (var i = 0; i < charge.Length; i++)
            fig.Part(Ellipse(-16 + i * 8, -4, 2.4, 2.2), charge[i], glossy: true, seam: Seam.Shade);
        return fig.Image();
    }

    static void PaintBattery(Figure fig, int x)
    {
        const int high = 72;
        // the pole is seen twice: its lower end is hidden by the cell
        fig.Part(Pillow(x - 6, -high - 9, x + 6, -high + 3, 4), Steel, glossy: true);
        var cell = Union(Ellipse(x, -4, 18, 5, 2.3), Ellipse(x, -high, 18, 5, 2.3), Box(x - 18, -high, x + 18, -4, 7));
        fig.Part(cell, Ink, glossy: true, light: 0.1, contact: 1);
        // The golden band follows the battery's round top.
        double Band(double column) => 26 - high + 3 * Sqrt(Clamp(1 - Pow((column - x) / 18, 2), 0, 1));
        fig.Tint(Within(cell, Where((column, y) => y < Band(column))), Gold);
        fig.Part(Ellipse(x, -high, 16, 3.8, 2.3), Gold, flat: Light, seam: Seam.Shade);
        fig.Part(Pillow(x - 6, -high - 8, x + 6, -high + 1, 4), Steel, glossy: true, contact: 1);
        // a bolt and a plus
        (double, double)[] bolt = [(x + 4, -42), (x - 8, -25), (x - 1, -25), (x - 4, -10), (x + 8, -29), (x + 1, -29)];
        fig.Part(Polygon(bolt, 1), Gold, flat: Light, seam: Seam.Shade);
        fig.StampMiddle(x, -high + 15, ["..WW..", "..WW..", "WWWWWW", "WWWWWW", "..WW..", "..WW.."]);
    }
}
