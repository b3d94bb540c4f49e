namespace Velmora.Painter.Subjects.House;

/// <summary>A slab on stone paws.</summary>
sealed class PawTable : ISubjects
{
    public void AddTo(Album album) => album.AddPiece("paw_table", Draw, DrawFromSide);

    static void Draw(Figure fig)
    {
        PaintStonePaw(fig, -21);
        PaintStonePaw(fig, 21);
        PaintSlab(fig, 30, -37);
        PaintDrop(fig, -12, -29);
    }

    static void DrawFromSide(Figure fig)
    {
        PaintStonePaw(fig, 0);
        PaintSlab(fig, 15, -67);
        PaintDrop(fig, -5, -44);
    }

    static void PaintStonePaw(Figure fig, double x)
    {
        fig.Part(Box(x - 6, -22, x + 6, -4, 2), Stone);
        fig.Part(Ellipse(x, -4.6, 8.4, 4.8, 2.4), Stone, light: 0.1);
        foreach (var toe in new[] { -5, 0, 5 })
            fig.Part(Ellipse(x + toe, -2.4, 2.6, 2.4), Stone, light: 0.2);
    }

    static void PaintSlab(Figure fig, double half, double top)
    {
        fig.Part(Box(-half, top, half, -18, 2), Stone, light: 0.15, contact: 3);
        fig.Shade(fig.Last & fig.Mask((_, y) => y > -23), Shade);
        // a crack
        fig.Stroke([(4, top + 1), (7, top + 6), (4, top + 9), (6, -19)], Stone, Line, 0.6, fig.Last);
    }

    static void PaintDrop(Figure fig, double x, double y)
    {
        fig.Part(Union(Ellipse(x, y, 3.4, 3), Tube((x, y - 1, 2.4), (x, y - 8, 0.6))), Sky, glossy: true);
    }
}
