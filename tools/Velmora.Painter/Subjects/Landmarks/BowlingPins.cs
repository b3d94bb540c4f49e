/*
 * Draws six pins in three rows with a ball before them. Draw works from the back row to the front,
 * so that nearer pins cover those behind, and adds a face and a star to each plain pin from
 * PaintPin.
 */
namespace Velmora.Painter.Subjects.Landmarks;

/// <summary>Six standing bowling pins and a ball.</summary>
sealed class BowlingPins : ISubjects
{
    public void AddTo(Album album) => ToyLandmarks.Add(album, "bowling_pins", Draw);

    static Picture Draw()
    {
        var fig = Standing(112, 92, 86);
        foreach (var (row, places) in new[] { (0, new[] { -30, 0, 30 }), (1, [-15, 15]), (2, [0]) })
        foreach (var x in places)
        {
            // The feet of the rows are at -18, -9 and 0: the lower on the picture, the nearer.
            var y = -18 + row * 9;
            PaintPin(fig, x, y, Berry);
            fig.StampMiddle(x, y - 52, ["KK...KK", "KK...KK"]);
            fig.StampMiddle(x, y - 20, ToyKit.Sign("star"), new() { ['a'] = (Gold, Base), ['b'] = (Gold, Shade) });
        }
        // the ball with its three holes
        fig.Part(Ellipse(39, -15, 15), Violet, glossy: true, contact: 2);
        foreach (var (x, y) in new[] { (34, -20), (40, -22), (37, -15) })
            fig.Fill(Ellipse(x, y, 1.8), Violet, Line);
        return fig.Image();
    }

    /// <summary>
    /// The point (x, y) is the middle of the pin's foot, and the top is 57 above it. The tube ends
    /// in a curve at y - 2, so the box gives the pin a flat base.
    /// </summary>
    public static void PaintPin(Figure fig, double x, double y, Ramp bands)
    {
        var pin = Union(
            Tube((x, y - 12, 10), (x, y - 22, 10.4), (x, y - 38, 5.4), (x, y - 50, 7)),
            Box(x - 7, y - 10, x + 7, y, 2)
        );
        fig.Part(pin, Cream, light: 0.1, contact: 2);
        // two rings around the neck
        foreach (var band in new[] { -39, -35 })
            fig.Mark(Within(pin, Box(x - 12, y + band, x + 12, y + band + 2)), bands, Base);
    }
}
