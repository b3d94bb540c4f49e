namespace Velmora.Painter.Subjects.Places.Music;

/// <summary>The concert house's lamps, dark but for their flames and the gold around them.</summary>
static class ConcertLamps
{
    /// <summary>
    /// The places of the chandelier's candles. All stand on the near half of their ring: behind them, others would look
    /// like second flames.
    /// </summary>
    static readonly (double X, double Y)[] rings =
    [
        .. Evenly(0, 180, 5).Select(angle => OnEllipse(0, -58, 22, 5, angle)),
        .. Evenly(0, 180, 7).Select(angle => OnEllipse(0, -34, 42, 10, angle)),
    ];

    /// <summary>A chandelier with two rings of candles. Its pivot is the point where the chain holds it.</summary>
    public static Picture Chandelier() => Lit(ChandelierByDay(), rings, 1);

    public static Picture Candelabrum() => Lit(CandelabrumByDay(), [(-14, -62), (0, -62), (14, -62)], 1.15);

    static Picture ChandelierByDay()
    {
        var fig = Standing(112, 112, 100);
        fig.Part(Tube((0, -98, 1.2), (0, -60, 1.2)), Steel);
        foreach (var (y, rx, ry, first, count) in new[] { (-58, 24, 7, 0, 5), (-34, 44, 12, 5, 7) })
        {
            // the ring, what it hangs from, and its candles with a crystal below each
            fig.Part(Without(Ellipse(0, y, rx, ry), Ellipse(0, y - 1, rx - 4, ry - 3.4)), Gold, glossy: true);
            foreach (var side in Sides)
                fig.Part(Tube((0, y - 18, 1.4), (side * (rx - 2), y, 1.4)), Gold);
            foreach (var (x, foot) in rings.Skip(first).Take(count))
            {
                fig.Part(Box(x - 1.6, foot - 9, x + 1.6, foot, 1), Cream);
                fig.Part(Polygon([(x, foot + 2), (x + 2, foot + 5), (x, foot + 9), (x - 2, foot + 5)], 1), Water);
            }
        }
        // the stem with a crystal at its end
        fig.Part(Tube((0, -62, 3), (0, -20, 4)), Gold, glossy: true);
        fig.Part(Ellipse(0, -18, 7, 6), Gold, glossy: true);
        fig.Part(Ellipse(0, -9, 3, 4), Water, glossy: true);
        return fig.Image();
    }

    static Picture CandelabrumByDay()
    {
        var fig = Standing(48, 88, 83);
        // foot and stem
        fig.Part(Polygon([(-9, -4), (9, -4), (12, -0.6), (-12, -0.6)], 1.4), Gold);
        fig.Part(Tube((0, -4, 2.4), (0, -60, 1.8)), Gold, glossy: true);
        fig.Part(Ellipse(0, -30, 4, 3), Gold, glossy: true);
        // arms with three candles
        fig.Part(Arc(0, -60, 14, 12, 0, 180, 1.8), Gold, glossy: true);
        foreach (var x in new[] { -14, 0, 14 })
        {
            fig.Part(Box(x - 2, -71, x + 2, -61, 1), Cream);
            fig.Part(Ellipse(x, -60, 4, 2), Gold, glossy: true);
        }
        return fig.Image();
    }

    /// <summary>A darkened lamp with bright flames on its candles.</summary>
    /// <param name="candles">The feet of the candles, from the lamp's pivot.</param>
    /// <param name="size">How large the flames are; 1 is normal.</param>
    static Picture Lit(Picture lamp, (double X, double Y)[] candles, double size)
    {
        var (x, y) = lamp.Pivot!.Value;
        var fig = new Figure(lamp.Width, lamp.Height, origin: (x, y));
        foreach (var (left, foot) in candles)
        {
            fig.Fill(Tube((left, foot - 12, 1.8 * size), (left + 0.4, foot - 16 * size, 0.7)), Ember, Base);
            fig.Fill(Ellipse(left, foot - 12, 1, 1.6 * size), Gold, Light);
        }
        return Picture.Layered(Night.Darken(lamp), Gilded(lamp, candles), fig.Image()).At(x, y);
    }

    /// <summary>What the flames light of a lamp's gold. Without it, by night the lamp would look like wood.</summary>
    static Picture Gilded(Picture lamp, (double X, double Y)[] candles)
    {
        const double reach = 13;
        var (x, y) = lamp.Pivot!.Value;
        return new(
            lamp.Width,
            lamp.Height,
            (column, row) =>
                ToneOf(lamp[column, row]) is (Gold, > Shade and var step)
                && candles.Any(candle => Hypot(column - x - candle.X, row - y - candle.Y) < reach)
                    ? Colour(Gold, step == Base ? Line : Shade)
                    : Rgba.Clear
        );
    }
}
