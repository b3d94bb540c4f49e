namespace Velmora.Painter.Subjects.Landmarks;

/// <summary>A snow globe with a frozen pond.</summary>
sealed class SnowGlobe : ISubjects
{
    public void AddTo(Album album) =>
        ToyLandmarks.Add(album, "snow_globe", () => Draw(0), ("snow-1", () => Draw(3)), ("snow-2", () => Draw(6)));

    /// <param name="fallen">How far the snow has come down.</param>
    static Picture Draw(int fallen)
    {
        var fig = Standing(80, 96, 90);
        var glass = Ellipse(0, -49, 33);
        fig.Part(glass, Sky, flat: Light);
        // snow on the ground, and the frozen pond with traces of skates
        fig.Fill(Within(glass, Ellipse(0, -26, 40, 18)), Cream, Shine);
        fig.Fill(Ellipse(2, -27, 21, 7), Water, Shine);
        fig.Fill(Ellipse(2, -27, 19, 5.4), Sky, Shine);
        fig.Stroke([(-8, -27), (4, -25), (13, -28)], White, Line, 0.6);
        PaintFirs(fig);
        // a house
        fig.Part(Box(-5, -48, 9, -36, 1), Ember);
        fig.Part(Polygon([(-8, -47), (2, -57), (12, -47)], 1), Berry);
        fig.Fill(Box(0, -43, 4, -36), Gold, Light);
        (int, int)[] flakes = [(-20, -66), (-7, -73), (8, -67), (22, -58), (-25, -52), (17, -72), (-1, -63)];
        foreach (var (x, y) in flakes)
            fig.Fill(Box(x, y + fallen, x + 2, y + 2 + fallen), White);
        // the rim of the glass, and a glint
        fig.Fill(Within(glass, Without(glass, Ellipse(2.4, -46.6, 32))), Sky, Shine);
        fig.Fill(Without(Within(glass, Ellipse(0, -49, 31)), Ellipse(-3.4, -52.4, 31)), Sky, Base);
        fig.Stroke([(-22, -61), (-18, -68), (-12, -73)], White, Line, 1.4);

        PaintFoot(fig);
        return fig.Image();
    }

    /// <summary>Paints firs of three tiers, with snow on their tips.</summary>
    static void PaintFirs(Figure fig)
    {
        foreach (var (x, foot, size) in new[] { (-18, -34, 1.0), (17, -36, 0.8) })
        {
            for (var i = 0; i < 3; i++)
            {
                var width = 9 - i * 2;
                var top = foot - 5 - i * 6 * size;
                fig.Part(Polygon([(x, top - 9 * size), (x + width * size, top), (x - width * size, top)], 2), Leaf);
            }
            fig.Fill(Ellipse(x, foot - 26 * size, 2), White);
        }
    }

    /// <summary>Paints the foot with its plate.</summary>
    static void PaintFoot(Figure fig)
    {
        fig.Part(Polygon([(-27, -20), (27, -20), (32, 0), (-32, 0)], 3), Wood, contact: 2);
        fig.Part(Box(-29, -22, 29, -17, 2), Gold, glossy: true, contact: 1);
        fig.Part(Pillow(-13, -13, 13, -3), Gold, flat: Light, seam: Seam.Shade);
        fig.StampMiddle(0, -8, ["G.GGG.GG.G"]);
    }
}
