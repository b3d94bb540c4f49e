namespace Velmora.Painter.Subjects.House;

/// <summary>A table made of a tree's slice, laid for tea.</summary>
sealed class TreeSliceTable : ISubjects
{
    public void AddTo(Album album) => album.AddPiece("round_table", TreeSlice, TreeSliceFromSide);

    static void TreeSlice(Figure fig)
    {
        PaintTrunk(fig);
        // the slice's bark, and its rings on top
        fig.Part(Union(Ellipse(0, -20, 28, 10), Ellipse(0, -23, 28, 10)), Wood, contact: 3);
        PaintSlice(fig, -24, 27, 9);
        PaintTea(fig, -7, -29);
        PaintCup(fig, 6, -30);
        PaintCake(fig, 19, -23);
    }

    static void TreeSliceFromSide(Figure fig)
    {
        PaintTrunk(fig);
        fig.Part(Union(Ellipse(0, -36, 15.5, 25), Ellipse(0, -39, 15.5, 25)), Wood, contact: 3);
        PaintSlice(fig, -40, 14.5, 24);
        PaintTea(fig, 0, -52);
        PaintCup(fig, -9, -38);
        PaintCake(fig, 4, -27);
    }

    static void PaintTea(Figure fig, double x, double y)
    {
        // the pot, its spout and its lid
        fig.Part(Ellipse(x, y, 6.4, 5.4), Sky, glossy: true, contact: 1);
        fig.Part(Tube((x - 6, y, 1.4), (x - 9, y - 3, 1.2)), Sky);
        fig.Part(Ellipse(x, y - 5, 2, 1.6), Gold);
    }

    static void PaintCup(Figure fig, double x, double y) => fig.Part(Box(x, y, x + 7, y + 6, 1.5), Cream, contact: 1);

    static void PaintCake(Figure fig, double x, double y)
    {
        // a plate and the piece of cake on it
        fig.Part(Ellipse(x, y, 5, 2.6), Cream, flat: Light);
        fig.Part(Ellipse(x, y - 2, 3, 2.2), Berry);
    }

    static void PaintTrunk(Figure fig)
    {
        fig.Part(Polygon([(-9, -18), (9, -18), (13, 0), (-13, 0)], 3), Wood);
        fig.Planks(fig.Last, -13, 6);
    }

    static void PaintSlice(Figure fig, double y, double rx, double ry)
    {
        var area = fig.Part(Ellipse(0, y, rx, ry), Path, flat: Light);
        double Ring(double i, double j) => Hypot(i / rx, (j - y) / ry);
        fig.Shade(area & fig.Mask((i, j) => Ring(i, j) is > 0.62 and < 0.69 or > 0.3 and < 0.38), Base);
    }
}
