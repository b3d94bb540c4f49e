namespace Velmora.Painter.Subjects.Places.Music;

/// <summary>Draws a fallen chandelier with a few burning candles.</summary>
static class FallenChandelier
{
    public static Picture Draw()
    {
        var fig = Standing(120, 96, 87);
        // the end of its chain
        fig.Part(Tube((34, -58, 1.6), (42, -66, 1.6), (50, -62, 1.6), (52, -54, 1.6)), Steel);
        foreach (var (x, y) in new[] { (40, -65), (48, -64) })
            fig.Part(Without(Ellipse(x, y, 4, 3), Ellipse(x, y, 1.6, 1)), Steel, glossy: true);
        // the far candles, the ring, then the arms that hold it
        foreach (var (angle, burns) in new[] { (226, true), (248, false), (270, true), (292, false), (314, true) })
            PaintCandle(fig, OnEllipse(0, -26, 44, 20, angle), burns);
        fig.Part(Without(Ellipse(0, -26, 47, 23), Ellipse(0, -28, 39, 16)), Gold, glossy: true);
        foreach (var angle in new[] { 205, 270, 335, 90 })
        {
            var (x, y) = OnEllipse(0, -26, 42, 19, angle);
            fig.Part(Tube((2, -32, 2), (x, y, 2)), Gold, glossy: true);
        }
        // the stem, with a ball at each end
        fig.Part(Tube((2, -30, 5), (14, -46, 4), (26, -56, 2.6)), Gold, glossy: true);
        fig.Part(Ellipse(2, -29, 9.4, 8.4), Gold, glossy: true, contact: 2);
        fig.Part(Ellipse(15, -46, 6, 4, turn: -40), Berry, glossy: true);
        fig.Part(Ellipse(29, -58, 4.4), Gold, glossy: true);
        // the near candles
        foreach (var (angle, burns) in new[] { (20, false), (55, true), (125, false), (160, true) })
            PaintCandle(fig, OnEllipse(0, -28, 44, 20, angle), burns);
        // crystals on the ring, and some that have fallen off
        foreach (var angle in new[] { 38, 72, 90, 108, 142 })
        {
            var (x, y) = OnEllipse(0, -26, 43, 20, angle);
            PaintCrystal(fig, x, y + 3);
        }
        foreach (var (x, y, size) in new[] { (-50, -3, 0.8), (36, -2, 0.9), (52, -12, 0.7) })
            PaintCrystal(fig, x, y - 3, size);
        return fig.Image();
    }

    static void PaintCandle(Figure fig, (double X, double Y) foot, bool burns)
    {
        var (x, y) = foot;
        // the saucer and the candle
        fig.Part(Ellipse(x, y, 4.4, 2), Gold, glossy: true);
        fig.Part(Box(x - 2, y - 9, x + 2, y - 0.6, 1), Cream);
        if (!burns)
            return;
        // the flame
        fig.Part(Tube((x, y - 12, 2.4), (x + 0.6, y - 17, 0.8)), Ember, flat: Light, seam: Seam.Shade);
        fig.Fill(Ellipse(x, y - 12, 1.2, 1.8), Gold, Shine);
    }

    static void PaintCrystal(Figure fig, double x, double y, double size = 1) =>
        fig.Part(
            Polygon([(x, y - 3 * size), (x + 2.6 * size, y), (x, y + 5 * size), (x - 2.6 * size, y)], 1.4),
            Water,
            glossy: true,
            light: 0.2
        );
}
