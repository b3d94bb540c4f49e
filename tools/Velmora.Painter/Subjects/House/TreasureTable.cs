namespace Velmora.Painter.Subjects.House;

/// <summary>A glass top over a box full of coins.</summary>
sealed class TreasureTable : ISubjects
{
    public void AddTo(Album album) => album.AddPiece("treasure_table", Draw, DrawFromSide);

    static void Draw(Figure fig)
    {
        PaintHoard(fig, 18);
        PaintGlass(fig, 31, -37);
    }

    static void DrawFromSide(Figure fig)
    {
        PaintHoard(fig, 10);
        PaintGlass(fig, 15.5, -67);
    }

    static void PaintHoard(Figure fig, double half)
    {
        fig.Part(Box(-half, -17, half, -1, 1.5), Berry);
        fig.Planks(fig.Last, -half, 5, horizontal: true);
        // golden corners, then the coins that lie in the box
        foreach (var x in new[] { 2 - half, half - 2 })
            fig.Part(Box(x - 2, -18, x + 2, 0, 1), Gold, glossy: true);
        for (var x = 5 - half; x < half - 3; x += 5.5)
            fig.Part(Ellipse(x, -18 - Abs(Mod(x, 2)), 3.4, 3), Gold, glossy: true);
    }

    static void PaintGlass(Figure fig, double half, double top)
    {
        // the posts and the pane that they carry
        foreach (var x in new[] { 2 - half, half - 2 })
            fig.Part(Box(x - 1.8, -22, x + 1.8, 0, 1), Gold, glossy: true);
        fig.Part(Box(-half, top, half, -21, 1.5), FeltMint, flat: Base, contact: 1);
        fig.Shade(fig.Last & fig.Mask((x, y) => Mod(x + y * 1.4 + 200, 34) is < 7 or > 9 and < 11), Light);
        fig.Part(Box(-half, -24, half, -20, 1), Gold, glossy: true);
    }
}
