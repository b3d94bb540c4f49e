namespace Velmora.Painter.Subjects.House;

/// <summary>A wooden horse on runners, on which somebody can sit.</summary>
sealed class RockingHorse : ISubjects
{
    public void AddTo(Album album) => album.AddPiece("rocking_horse", Front, Side, Back, frontOver: Head);

    static void PaintRunners(Figure fig)
    {
        foreach (var x in new[] { -8, 8 })
            fig.Part(Tube((x, -7, 2), (x, -1.6, 2.2)), Sky, glossy: true);
    }

    static void PaintSaddle(Figure fig, double x, double width)
    {
        fig.Part(Union(Ellipse(x, -21, width, 4.4, 2.4), Box(x - width, -21, x + width, -15, 2)), Berry, contact: 1);
        fig.Fill(Box(x - width + 1, -16.6, x + width - 1, -15.4), Gold, Base);
    }

    static void Side(Figure fig)
    {
        // the runners, of which one hides the other
        fig.Part(Arc(0, -18, 17, 17, 26, 154, 1.8, 13), Sky, glossy: true);
        // legs, tail, body
        foreach (var x in new[] { -9, 8 })
            fig.Part(Tube((x, -14, 3), (x * 1.25, -4, 2.2)), Path);
        fig.Part(Tube((-13, -20, 2.6), (-15, -12, 1.6)), Cream);
        fig.Part(Ellipse(-1, -16, 13, 6.6, 2.3), Path);
        // neck and head, ear, mane
        fig.Part(Tube((8, -19, 5.4), (12, -30, 4.2)), Path);
        fig.Part(Tube((11, -32, 4.6), (15, -28, 3.2)), Path, contact: 1);
        fig.Part(Polygon([(8, -36), (12, -41), (13, -35)], 1), Path);
        fig.Part(Tube((7, -36, 2.6), (5, -29, 3), (4, -23, 2.4)), Cream, contact: 1);
        // eye and nostril
        fig.Fill(Ellipse(12, -33, 1.2, 1.5), Ink, Line);
        fig.Fill(Ellipse(16.6, -28, 0.8), Ink, Shade);
        PaintSaddle(fig, -3, 6);
        // the bridle
        fig.Part(Tube((8, -29, 1.4), (13, -29, 1.2)), Berry, seam: Seam.Shade);
    }

    static void Front(Figure fig)
    {
        PaintRunners(fig);
        foreach (var x in new[] { -6, 6 })
            fig.Part(Tube((x, -14, 3), (x * 1.2, -5, 2.2)), Path);
        fig.Part(Ellipse(0, -17, 9, 8), Path);
        PaintSaddle(fig, 0, 8);
    }

    /// <summary>Paints the head, low enough to cover the rider's scarf but never his eyes.</summary>
    static void Head(Figure fig)
    {
        // ears, head, forelock, muzzle
        foreach (var x in new[] { -4.6, 4.6 })
            fig.Part(Polygon([(x - 2.2, -24), (x, -30), (x + 2.2, -24)], 1), Path);
        fig.Part(Tube((0, -21, 5.6), (0, -13, 4.6)), Path, contact: 2);
        fig.Part(Ellipse(0, -25, 4, 2.8), Cream);
        fig.Part(Ellipse(0, -11.5, 5, 3.6), Path, light: 0.2, seam: Seam.Shade);
        // eyes, nostrils, bridle
        foreach (var x in new[] { -4, 4 })
            fig.Fill(Box(x - 1, -21, x + 1, -19), Ink, Line);
        foreach (var x in new[] { -2, 2 })
            fig.Fill(Ellipse(x, -11.5, 0.8), Ink, Shade);
        fig.Part(Tube((-5, -16, 1.2), (5, -16, 1.2)), Berry, seam: Seam.Shade);
    }

    static void Back(Figure fig)
    {
        // ears and neck, with the mane over it
        foreach (var x in new[] { -4, 4 })
            fig.Part(Polygon([(x - 2.2, -38), (x, -44), (x + 2.2, -38)], 1), Path);
        fig.Part(Tube((0, -36, 5.4), (0, -22, 5)), Path);
        fig.Part(Tube((0, -40, 2.8), (0, -25, 3.4)), Cream);
        PaintRunners(fig);
        foreach (var x in new[] { -6, 6 })
            fig.Part(Tube((x, -14, 3), (x * 1.2, -5, 2.2)), Path);
        fig.Part(Ellipse(0, -15, 9.4, 8), Path);
        PaintSaddle(fig, 0, 8);
        // the tail
        fig.Part(Tube((0, -15, 2.6), (1, -6, 1.6)), Cream);
    }
}
