namespace Velmora.Painter.Subjects.House;

/// <summary>A chair of bones, which is found in the dungeon.</summary>
sealed class RibChair : ISubjects
{
    public void AddTo(Album album) => album.AddPiece("rib_chair", Front, Side, Back);

    static void PaintRibs(Figure fig, bool isBehind)
    {
        // the rim of the back, the ribs, the spine
        fig.Part(Without(Ellipse(0, -26, 14, 15), Ellipse(0, -26, 10.4, 11.4)), Cream, light: isBehind ? -0.1 : 0);
        foreach (var y in new[] { -33, -27, -21 })
            fig.Part(Tube((-11, y + 2, 1.6), (0, y, 2), (11, y + 2, 1.6)), Cream);
        fig.Part(Tube((0, -38, 2.4), (0, -14, 2.4)), Cream, contact: 1);
        foreach (var y in new[] { -35, -29, -23, -17 })
            fig.Part(Ellipse(0, y, 3.4, 2), Cream);
    }

    static void PaintLegs(Figure fig, int from, int to)
    {
        foreach (var x in new[] { from, to })
        {
            fig.Part(Tube((x, -11, 2), (x, -3, 1.8)), Cream);
            fig.Part(Union(Ellipse(x - 1.6, -2, 2), Ellipse(x + 1.6, -2, 2)), Cream);
        }
    }

    static void PaintSeat(Figure fig, double left, double right)
    {
        fig.Part(Box(left, -15, right, -10, 2.4), Cream, contact: 1);
        fig.Part(Ellipse((left + right) / 2, -16.4, (right - left) / 2 - 2, 4, 2.4), Violet, light: 0.15);
    }

    static void Front(Figure fig)
    {
        PaintRibs(fig, isBehind: false);
        PaintLegs(fig, -10, 10);
        PaintSeat(fig, -13, 13);
    }

    static void Back(Figure fig)
    {
        PaintLegs(fig, -10, 10);
        PaintSeat(fig, -13, 13);
        PaintRibs(fig, isBehind: true);
    }

    static void Side(Figure fig)
    {
        PaintLegs(fig, -6, 10);
        PaintSeat(fig, -9, 13);
        // ribs, and the spine from the side
        foreach (var y in new[] { -33, -27, -21 })
            fig.Part(Tube((-11, y, 1.8), (-5, y + 2, 1.4)), Cream);
        fig.Part(Tube((-12, -38, 2.4), (-11, -26, 2.6), (-9, -12, 2.4)), Cream, contact: 1);
        foreach (var y in new[] { -35, -29, -23, -17 })
            fig.Part(Ellipse(-11.5 + (y + 35) * 0.06, y, 2.8, 2), Cream);
    }
}
