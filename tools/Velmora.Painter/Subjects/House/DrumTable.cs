namespace Velmora.Painter.Subjects.House;

/// <summary>A drum as a table, with toys on its skin.</summary>
sealed class DrumTable : ISubjects
{
    public void AddTo(Album album) => album.AddPiece("drum_table", Drum, DrumFromSide);

    static void Drum(Figure fig)
    {
        PaintDrumBody(fig, 25, -24);
        // the hoop and the skin
        fig.Part(Ellipse(0, -24, 26, 9), Gold, flat: Base, contact: 2);
        fig.Part(Ellipse(0, -25, 23, 7), Cream, flat: Light);
        PaintToyBlocks(fig, (-12, -29, Leaf), (-2, -27, Sky), (-7, -38, Ember));
        PaintBall(fig, 12, -28);
    }

    static void DrumFromSide(Figure fig)
    {
        PaintDrumBody(fig, 14, -40);
        fig.Part(Ellipse(0, -40, 15.5, 25), Gold, flat: Base, contact: 2);
        fig.Part(Ellipse(0, -41, 12.5, 22), Cream, flat: Light);
        PaintToyBlocks(fig, (-4, -52, Ember), (4, -44, Sky), (-3, -39, Leaf));
        PaintBall(fig, 2, -27);
    }

    static void PaintDrumBody(Figure fig, double half, double top)
    {
        var area = fig.Part(Union(Ellipse(0, -6, half, 6), Box(-half, top, half, -6)), Berry);
        double Zigzag(double x) => Abs(Mod(x, 12.5) - 6.25) * 2.4 - 22;
        fig.Paint(area & fig.Mask((x, y) => Abs(y - Zigzag(x) - 2) < 1.2), Gold, Light);
    }

    static void PaintToyBlocks(Figure fig, params (double X, double Y, Ramp Ramp)[] blocks)
    {
        foreach (var (x, y, ramp) in blocks)
            BlockSeats.Block(fig, x - 5, y - 5, x + 5, y + 5, ramp);
    }

    static void PaintBall(Figure fig, double x, double y)
    {
        fig.Part(Ellipse(x, y, 5), Berry, glossy: true, contact: 1);
        fig.Part(Tube((x - 4, y - 1, 0.9), (x + 4, y - 1, 0.9)), Cream, seam: Seam.Shade);
    }
}
