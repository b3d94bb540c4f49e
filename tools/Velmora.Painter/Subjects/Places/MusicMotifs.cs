namespace Velmora.Painter.Subjects.Places;

/// <summary>Paints the motifs of the mosaics in the concert house's temples.</summary>
static class MusicMotifs
{
    public static void Notes(Figure fig)
    {
        // heads and stems of two notes, and the beam between them
        foreach (var side in Sides)
        {
            fig.Inlay(Ellipse(17 * side - 6, 20 - side * 3, 11, 8, turn: -20), Gold, Light);
            fig.Fill(Box(17 * side + 1, -23 - side * 3, 17 * side + 5, 20 - side * 3), Gold, Light);
        }
        fig.Inlay(Polygon([(-16, -22), (22, -29), (22, -18), (-16, -11)]), Gold, Light);
    }

    public static void Bell(Figure fig)
    {
        // clapper, bell, band, knob
        fig.Inlay(Ellipse(0, 25, 7, 7), Gold, Base);
        fig.Inlay(Union(Ellipse(0, -10, 17, 20), Polygon([(-17, -10), (17, -10), (29, 22), (-29, 22)])), Gold, Light);
        fig.Fill(Polygon([(-24, 9), (24, 9), (26, 14), (-26, 14)]), Gold, Base);
        fig.Inlay(Ellipse(0, -32, 5, 5), Gold, Base);
    }

    public static void Disc(Figure fig)
    {
        fig.Inlay(Ellipse(0, 0, 40, 35), Ink, Shade);
        foreach (var size in new[] { 34, 27, 20 })
            // grooves
            fig.Fill(
                Without(Ellipse(0, 0, size, size * 0.87), Ellipse(0, 0, size - 1.4, size * 0.87 - 1.4)),
                Ink,
                Light
            );
        // label and hole
        fig.Inlay(Ellipse(0, 0, 13, 11.4), Gold, Light);
        fig.Fill(Ellipse(0, 0, 3, 2.6), Ink, Line);
    }
}
