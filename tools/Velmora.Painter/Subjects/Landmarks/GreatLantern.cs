namespace Velmora.Painter.Subjects.Landmarks;

/// <summary>A great lantern, as high as two torches.</summary>
sealed class GreatLantern : ISubjects
{
    /// <summary>Number of pictures of the flame.</summary>
    const int Frames = 3;

    public void AddTo(Album album)
    {
        foreach (var frame in Enumerable.Range(0, Frames))
            album.Add($"great_lantern/{frame + 1}", () => Draw(frame));
    }

    static Picture Draw(int frame)
    {
        var fig = Standing(72, 108, 102);
        fig.Plinth(24, 12);
        // the foot, and a bowl that carries the lamp house
        fig.Part(Box(-8, -40, 8, -11, 2.4), Stone, light: -0.05);
        fig.Part(Polygon([(-20, -50), (20, -50), (12, -39), (-12, -39)], 2), Stone, light: 0.1, contact: 2);
        // the lamp house and its window
        var house = fig.Part(Box(-16, -74, 16, -49, 2), Stone);
        var pane = fig.Fill(Union(Ellipse(0, -64, 10, 7), Box(-10, -64, 10, -52)), Gold, Light, house);
        fig.Shade(pane & ~(pane.Shifted(1, 0) & pane.Shifted(0, 1)), Shade);
        PaintFlame(fig, pane, frame);
        // bars before the window
        foreach (var x in new[] { -4, 4 })
            fig.Fill(Box(x - 0.5, -74, x + 0.5, -49), Stone, Line, pane);
        var roof = Polygon(
            [(-30, -72), (-22, -78), (-9, -88), (9, -88), (22, -78), (30, -72), (26, -69), (-26, -69)],
            3
        );
        fig.Part(roof, Stone, glossy: true, contact: 3);
        fig.Part(Ellipse(0, -91, 6, 5, 2.3), Stone, light: 0.2);
        fig.Moss((-24, -73, 7), (8, -88, 5), (-16, -2, 7), (20, -10, 6));
        return fig.Image();
    }

    static void PaintFlame(Figure fig, Area pane, int frame)
    {
        var (tip, high) = frame switch
        {
            0 => (0, 11.0),
            1 => (-1, 9),
            _ => (1, 10),
        };
        fig.Fill(Union(Ellipse(0, -56, 5.4, 4), Polygon([(-5, -57), (tip, -57 - high), (5, -57)])), Ember, Base, pane);
        var core = Union(Ellipse(0, -55, 3, 2.6), Polygon([(-2.6, -56), (tip, -56 - high * 0.5), (2.6, -56)]));
        fig.Fill(core, Gold, Shine, pane);
    }
}
