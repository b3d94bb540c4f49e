namespace Velmora.Painter.Subjects.House;

/// <summary>A throne made of a cat's skull, which is found in the dungeon. One sits between its ears.</summary>
sealed class SkullThrone : ISubjects
{
    public void AddTo(Album album) => album.AddPiece("skull_throne", Front, Side, Back);

    static void PaintEars(Figure fig, Ramp inner)
    {
        foreach (var side in Sides)
        {
            fig.Part(Polygon([(side * 16, -24), (side * 14, -45), (side * 3, -30)], 2.4), Cream);
            fig.Fill(Polygon([(side * 13.4, -28), (side * 12.6, -39), (side * 7, -30)]), inner, Shade);
        }
    }

    static void PaintSkull(Figure fig) => fig.Part(Union(Ellipse(0, -19, 17, 13, 2.3), Box(-9, -14, 9, -3, 3)), Cream);

    static void Front(Figure fig)
    {
        PaintEars(fig, Petal);
        PaintSkull(fig);
        // eye sockets, in which something still glows
        foreach (var x in new[] { -9, 9 })
        {
            fig.Part(Ellipse(x, -13, 4.2, 4.6), Ink, flat: Shade, seam: Seam.Shade);
            fig.Fill(Ellipse(x, -13, 1.4), Gold, Light);
        }
        // nose and upper teeth
        fig.Stamp(-2, -9, ["kkk", ".k."]);
        for (var x = -8; x < 8; x += 4)
            fig.Part(Box(x + 0.6, -5, x + 3.4, 0, 1.2), Cream, light: 0.2);
        fig.Part(Ellipse(0, -24, 13, 6, 2.4), Berry, light: 0.15, contact: 1);
    }

    static void Back(Figure fig)
    {
        fig.Part(Ellipse(0, -26, 12, 5), Berry);
        PaintSkull(fig);
        PaintEars(fig, Cream);
        // a crack
        fig.Stroke([(-3, -28), (-1, -22), (-4, -17)], Cream, Shade);
    }

    static void Side(Figure fig)
    {
        // the far ear, the skull, its eye and nose
        fig.Part(Polygon([(-13, -26), (-10, -46), (-1, -29)], 2.4), Cream, light: -0.1);
        fig.Part(Union(Ellipse(-2, -18, 15, 13, 2.3), Tube((4, -10, 6), (13, -8, 5))), Cream);
        fig.Part(Ellipse(8, -14, 3.4, 4.4), Ink, flat: Shade, seam: Seam.Shade);
        fig.Fill(Ellipse(9, -14, 1.4), Gold, Light);
        fig.Fill(Ellipse(17, -10, 1.2), Ink, Shade);
        // upper teeth
        for (var x = 3; x < 15; x += 4)
            fig.Part(Box(x + 0.6, -5, x + 3.4, 0, 1.2), Cream, light: 0.2);
        // the cushion, and the near ear in front of it
        fig.Part(Ellipse(2, -25, 11, 5.4, 2.4), Berry, light: 0.15, contact: 1);
        fig.Part(Polygon([(-15, -22), (-13, -42), (-4, -27)], 2.4), Cream, contact: 1);
    }
}
