namespace Velmora.Painter.Subjects.Enemies;

/// <summary>The mound from which a mole looks out.</summary>
static class MoleMound
{
    /// <summary>The closed mound, without the mole.</summary>
    public static Picture Closed(string pose)
    {
        var fig = Standing(48, 64, 63);
        var (high, lean) = pose switch
        {
            "mound-high" => (2, 0),
            "mound-left" => (1, -1),
            "mound-right" => (1, 1),
            _ => (0, 0),
        };
        PaintBack(fig);
        fig.Part(Ellipse(lean, -6.5 - high * 0.5, 12.4, 5.6 + high * 0.5, 2.2), Soil);
        fig.Fill(Ellipse(lean, -9 - high, 4.4, 1.4), Soil, Shade);
        PaintFront(fig);
        return fig.Image();
    }

    /// <summary>
    /// A beaten mole: it has been hammered into its hole and puts out a white flag, beside the hero who may stand there
    /// by then. Then the earth settles.
    /// </summary>
    public static Picture Surrender(string pose)
    {
        var fig = Standing(64, 48, 47);
        var (high, up) = pose switch
        {
            "flag-low" => (7.0, 18),
            "flag-last" => (4.0, 8),
            _ => (10.0, 27),
        };
        var wave = pose == "flag-2" ? -1.4 : 1.4;
        fig.Part(Tube((20, -up, 0.9), (19, -3, 1)), Wood);
        fig.Part(
            Polygon(
                [
                    (20.5, -up + 0.5),
                    (25, -up + 1 - wave),
                    (30, -up + wave),
                    (30, -up + 7 + wave),
                    (25, -up + 8 - wave),
                    (20.5, -up + 7.5),
                ],
                0.5
            ),
            Cream,
            light: 0.25,
            clip: Above(-3)
        );
        fig.Part(Ellipse(0, -high / 2, 19, high / 2, 2.2), Soil);
        foreach (var (x, r) in new[] { (-11.0, 4.2), (8.5, 4.4), (-1.5, 4.6), (16.5, 3) })
            fig.Part(Ellipse(x, -high * 0.42, r, high * 0.4), Soil);
        return fig.Image();
    }

    /// <summary>Paints the clods beside the mound.</summary>
    public static void PaintBack(Figure fig)
    {
        foreach (var side in Sides)
            fig.Part(Ellipse(side * 15.4, -4.5, 2.7, 2.2), Soil);
    }

    /// <summary>Paints the clods that lie before whatever comes out of the mound.</summary>
    public static void PaintFront(Figure fig)
    {
        foreach (var (x, y, r) in new[] { (-7.4, -5.8, 4.4), (9.5, -7.1, 4.4), (6.9, -4.2, 2.6), (0.3, -5.1, 4.4) })
            fig.Part(Ellipse(x, y, r, r * 0.85), Soil);
    }
}
