namespace Velmora.Painter.Subjects.House;

/// <summary>A writing desk with letters and a feather.</summary>
sealed class WritingDesk : ISubjects
{
    public void AddTo(Album album) => album.AddPiece("writing_desk", Desk, DeskFromSide);

    static void Desk(Figure fig)
    {
        // two drawers on each side
        foreach (var side in Sides)
        {
            fig.Part(Box(side * 21 - 9, -22, side * 21 + 9, -1, 1.5), Wood);
            foreach (var y in new[] { -20, -11 })
            {
                fig.Part(Box(side * 21 - 7, y, side * 21 + 7, y + 7.4, 1), Wood, light: 0.25, seam: Seam.Shade);
                fig.Part(Ellipse(side * 21, y + 3.6, 1.6, 1.4), Gold, glossy: true);
            }
        }
        // the top with a green blotter
        fig.Part(Box(-31, -37, 31, -21, 2), Wood, light: 0.25, contact: 2);
        fig.Fill(Box(-17, -35, 17, -24), Leaf, Base);
        fig.Fill(Box(-17, -35, 17, -34), Leaf, Shade);
        PaintLetters(fig, -4, -29);
        PaintFeather(fig, 23, -28);
    }

    static void DeskFromSide(Figure fig)
    {
        // the side of the drawers
        fig.Part(Box(-13, -22, 13, -1, 1.5), Wood);
        fig.Planks(fig.Last, -13, 9);
        // the top with a green blotter
        fig.Part(Box(-15, -68, 15, -20, 2), Wood, light: 0.25, contact: 2);
        fig.Fill(Box(-9, -58, 12, -30), Leaf, Base);
        fig.Fill(Box(-9, -58, -8, -30), Leaf, Shade);
        PaintLetters(fig, 2, -42);
        PaintFeather(fig, -2, -61);
    }

    static void PaintFeather(Figure fig, double x, double y)
    {
        // the inkwell and the feather in it
        fig.Part(Box(x - 3.4, y - 4, x + 3.4, y + 1, 1.5), Sky, glossy: true, contact: 1);
        fig.Part(Tube((x, y - 5, 0.9), (x + 3, y - 11, 2.4), (x + 7, y - 18, 1)), Cream);
    }

    static void PaintLetters(Figure fig, double x, double y)
    {
        fig.Part(Polygon([(x - 8, y - 3), (x + 6, y - 4), (x + 8, y + 3), (x - 7, y + 4)], 1), Cream, flat: Light);
        // two lines and a seal
        foreach (var row in new[] { -1, 1 })
            fig.Stroke([(x - 4, y + row), (x + 3, y + row - 0.5)], Ink, Base);
        fig.Part(Ellipse(x + 5, y + 2, 1.6), Berry, seam: Seam.Shade);
    }
}
