namespace Velmora.Painter.Subjects.Landmarks;

/// <summary>A lamp shaped like a sleeping moon.</summary>
sealed class MoonLamp : ISubjects
{
    public void AddTo(Album album) =>
        ToyLandmarks.Add(album, "moon_lamp", () => Draw(0), ("left", () => Draw(-2)), ("right", () => Draw(2)));

    /// <param name="sway">How far the lamp's hanging star swings.</param>
    static Picture Draw(double sway)
    {
        var fig = Standing(96, 128, 122);
        // the foot and the stem
        fig.Part(Ellipse(0, -5, 25, 7.4, 2.3), Ramp.Stage, glossy: true);
        fig.Part(Ellipse(0, -9, 18, 5, 2.3), Ramp.Stage, light: 0.2, glossy: true, contact: 1);
        fig.Part(Tube((0, -10, 3.4), (0, -32, 3.4)), Gold, glossy: true);
        // the moon with its closed eye, cheek and smile
        fig.Part(Without(Ellipse(-2, -66, 36), Ellipse(17, -73, 28, 29)), Gold, light: 0.22, glossy: true, contact: 2);
        fig.Stroke([(-30, -69), (-26, -65), (-21, -66), (-18, -70)], Gold, Line, 1);
        fig.Fill(Ellipse(-24, -57, 4, 2.6), Ember, Light);
        fig.Stroke([(-17, -54), (-13, -50), (-8, -50)], Gold, Line, 0.9);
        PaintCap(fig);
        // a star on a string
        fig.Stroke([(17, -93), (17 + sway, -62)], Gold, Shade, 0.7);
        fig.Part(ToyKit.StarShape(17 + sway, -54, 11), Gold, light: 0.3, glossy: true);
        return fig.Image();
    }

    /// <summary>Paints a nightcap with dots, a fur rim and a bobble.</summary>
    static void PaintCap(Figure fig)
    {
        (double, double)[] cap =
        [
            (-37, -81),
            (-20, -103),
            (4, -110),
            (24, -101),
            (33, -84),
            (20, -92),
            (2, -96),
            (-6, -99),
            (-14, -87),
        ];
        fig.Part(Polygon(cap, 5), Sky, contact: 2);
        foreach (var (x, y) in new[] { (-21, -96), (-3, -104), (14, -101) })
            fig.Mark(Ellipse(x, y, 2.6), Cream, Light);
        fig.Part(Tube((-37, -80, 4), (-24, -86, 4.4), (-13, -87, 4)), Cream, contact: 1);
        fig.Part(Ellipse(33, -81, 6), Cream);
    }
}
