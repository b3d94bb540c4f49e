namespace Velmora.Painter.Subjects.House;

/// <summary>Seats built of toy blocks, for one or two.</summary>
sealed class BlockSeats : ISubjects
{
    /// <summary>The colours of the blocks, from the left or from the front.</summary>
    static readonly Ramp[] ramps = [Sky, Gold, Berry, Leaf];

    public void AddTo(Album album) => album.AddSeats("block", Front, Side, Back, Arm);

    /// <summary>Paints a block of painted wood with a pale spot.</summary>
    public static void Block(Figure fig, double x0, double y0, double x1, double y1, Ramp ramp, double corner = 2.2)
    {
        fig.Part(Box(x0, y0, x1, y1, corner), ramp);
        var spot = Min(x1 - x0, y1 - y0) * 0.28;
        fig.Fill(Ellipse((x0 + x1) / 2, (y0 + y1) / 2, spot), Cream, Light);
    }

    static void PaintTop(Figure fig, int places)
    {
        var half = Seats.HalfWidth(places) - 3;
        // boards behind, and a row of blocks in front of them
        fig.Part(Box(-half, -32, half, -12, 2.2), Sky);
        for (var i = 0; i < places * 2; i++)
            Block(fig, -half + i * half / places, -34, -half + (i + 1) * half / places, -20, ramps[i]);
    }

    static void PaintArms(Figure fig, double half)
    {
        foreach (var x in new[] { 4 - half, half - 4 })
        {
            fig.Part(Box(x - 4, -20, x + 4, -2, 2.2), Berry);
            fig.Part(Ellipse(x, -21, 4, 2.6), Berry);
        }
    }

    static void Front(Figure fig, int places)
    {
        var half = Seats.HalfWidth(places);
        PaintTop(fig, places);
        // the cushion and the board below it
        fig.Part(Box(4 - half, -15, half - 4, -7, 1.5), Gold);
        fig.Part(Box(4 - half, -8, half - 4, -2, 1.5), Ember);
        PaintArms(fig, half);
    }

    static void Back(Figure fig, int places)
    {
        var half = Seats.HalfWidth(places);
        PaintArms(fig, half);
        // boards below the back
        fig.Part(Box(3 - half, -20, half - 3, -2, 2.2), Ember);
        fig.Part(Box(3 - half, -24, half - 3, -12, 2.2), Sky);
        PaintTop(fig, places);
    }

    static void Side(Figure fig, int places)
    {
        var deep = Seats.Deeper(places);
        // the far arm, the cushion, then the back from its edge
        fig.Part(Box(-8, -24 - deep, 13, -8 - deep, 2.2), Berry, light: -0.1);
        fig.Part(Box(-6, -18 - deep, 13, -7, 1.5), Gold);
        for (var i = 2 * places - 2; i >= 0; i--)
            Block(fig, -14, -34 - i * 16, -4, -18 - i * 16, ramps[i], 1.6);
        // boards below the back and the cushion
        fig.Part(Box(-14, -22, -4, -2, 2), Sky);
        fig.Part(Box(-6, -8, 13, -2, 1.5), Ember);
    }

    static void Arm(Figure fig)
    {
        fig.Part(Box(-9, -18, 14, -2, 2.2), Berry);
        fig.Fill(Ellipse(2.5, -10, 3.4), Cream, Light);
    }
}
