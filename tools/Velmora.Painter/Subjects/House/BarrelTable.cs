namespace Velmora.Painter.Subjects.House;

/// <summary>A board on a barrel, with two mugs.</summary>
sealed class BarrelTable : ISubjects
{
    public void AddTo(Album album) => album.AddPiece("barrel_table", Draw, DrawFromSide);

    static void Draw(Figure fig)
    {
        PaintStaves(fig);
        PaintBoard(fig, 31, -36);
        PaintMug(fig, -10, -27, Sky);
        PaintMug(fig, 14, -25, Berry);
        // moss
        fig.Part(Ellipse(-27, -21, 6, 3.4, turn: -15), Leaf, contact: 1);
    }

    static void DrawFromSide(Figure fig)
    {
        PaintStaves(fig);
        PaintBoard(fig, 15, -67);
        PaintMug(fig, -4, -48, Sky);
        PaintMug(fig, 5, -34, Berry);
        // moss
        fig.Part(Ellipse(-11, -22, 6, 3.4, turn: -15), Leaf, contact: 1);
    }

    static void PaintMug(Figure fig, double x, double y, Ramp ramp)
    {
        // handle, mug, froth
        fig.Part(Without(Ellipse(x + 5, y - 3, 3.4), Ellipse(x + 5, y - 3, 1.4)), ramp);
        fig.Part(Box(x - 4, y - 7, x + 4, y + 1, 1.4), ramp, glossy: true, contact: 1);
        fig.Part(Union(Ellipse(x - 2, y - 7, 2.6, 2), Ellipse(x + 2, y - 7.4, 2.6, 2)), Cream);
    }

    static void PaintStaves(Figure fig)
    {
        // the barrel with its hoops
        fig.Part(Union(Ellipse(0, -10, 14, 10, 3.4), Box(-12, -18, 12, -1)), Wood, smooth: 0);
        fig.Planks(fig.Last, -14, 5, right: 8);
        foreach (var y in new[] { -15, -5 })
            fig.Part(Box(-13.4, y - 1.6, 13.4, y + 1.6, 0.8), Steel, seam: Seam.Shade);
    }

    static void PaintBoard(Figure fig, double half, double top)
    {
        fig.Part(Box(-half, top, half, -19, 1.5), Wood, light: 0.25, contact: 3);
        fig.Shade(fig.Last & fig.Mask((_, y) => Mod(y - top, 7) < 1 || y > -22), Shade);
    }
}
