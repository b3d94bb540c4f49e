namespace Velmora.Painter.Subjects.Landmarks;

/// <summary>A fountain with a mask that spouts water.</summary>
sealed class MaskFountain : ISubjects
{
    /// <summary>Number of pictures of the running water.</summary>
    const int Frames = 3;

    public void AddTo(Album album)
    {
        foreach (var frame in Enumerable.Range(0, Frames))
            album.Add($"mask_fountain/{frame + 1}", () => Draw(frame));
    }

    static Picture Draw(int frame)
    {
        var fig = Standing(92, 100, 94);
        // the wall with its niche
        fig.Part(Union(Ellipse(0, -56, 33, 30, 2.6), Box(-33, -56, 33, -14)), Stone, light: -0.05);
        fig.Fill(Union(Ellipse(0, -56, 28, 25, 2.6), Box(-28, -56, 28, -14)), Stone, Shade, fig.Last);
        PaintMask(fig);
        PaintWater(fig, frame);
        fig.Part(
            Without(Union(Ellipse(0, -10, 40, 9, 2.4), Box(-40, -20, 40, -10)), Ellipse(0, -21, 38, 8, 2.4)),
            Stone,
            glossy: true
        );
        // a pattern of waves on the basin
        for (var x = -28; x < 36; x += 14)
            fig.Fill(Arc(x, -9, 4, 3, 200, 340, 0.7), Stone, Shade, fig.Last);
        fig.Ivy(-30, -72, 2, 22);
        fig.Moss((-30, -3, 8), (26, -2, 8), (20, -78, 7));
        return fig.Image();
    }

    /// <summary>Paints a lion's face with a mane of leaves.</summary>
    static void PaintMask(Figure fig)
    {
        for (var angle = 0; angle < 360; angle += 30)
        {
            var (x, y) = OnEllipse(0, -58, 17.5, 16.5, angle);
            fig.Part(Ellipse(x, y, 6, 4, turn: angle), Stone, light: 0.1);
        }
        fig.Part(Ellipse(0, -58, 15, 14, 2.3), Stone, glossy: true, contact: 1);
        // eyes, brows, nose, mouth
        foreach (var side in Sides)
        {
            fig.Part(Ellipse(side * 6, -61, 3), Gold, glossy: true);
            fig.Stamp(side * 6 - 1, -62, ["KK", "KK"]);
            fig.Part(Tube((side * 2.6, -66, 1.3), (side * 9, -67.4, 1.3)), Stone, light: 0.2);
        }
        fig.Part(Ellipse(0, -54, 4, 2.6), Stone, light: 0.3);
        fig.Part(Ellipse(0, -48, 5, 3.4), Ink, flat: Shade);
    }

    /// <summary>Paints the basin's far rim, the water in it with its rings, and the jet.</summary>
    static void PaintWater(Figure fig, int frame)
    {
        fig.Part(Ellipse(0, -20, 40, 9, 2.4), Stone, light: 0.2);
        fig.Fill(Ellipse(0, -20, 35, 6.4, 2.4), Water, Base);
        fig.Fill(Ellipse(0, -18.6, 14 + frame * 4, 2.6 + frame * 0.8), Water, Light);
        fig.Fill(Ellipse(0, -18.6, 9 + frame * 4, 1.6 + frame * 0.8), Water, Base);
        var stream = fig.Part(Tube((0, -47, 3), (0, -38, 2.8), (0, -20, 3.6)), Water, flat: Light, outline: Water);
        fig.Shade(stream & fig.Mask((x, y) => Mod(y - frame * 4 + (x > 0 ? 6 : 0), 12) < 4), Shine);
        fig.Part(Ellipse(0, -19, 8, 2.8), Water, flat: Shine, outline: Water);
    }
}
