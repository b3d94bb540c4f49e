namespace Velmora.Painter.Subjects.Places;

/// <summary>The Forest's still water, with a bank of earth below its upper shore.</summary>
static class Ponds
{
    /// <summary>Colours below the upper shore, row by row: a bank of earth, then its reflection.</summary>
    static readonly Tone[] bank =
    [
        (Soil, Light),
        (Soil, Light),
        (Soil, Base),
        (Soil, Shade),
        (Soil, Shade),
        (Ramp.Water, Line),
        (Ramp.Water, Line),
        (Ramp.Water, Shade),
        (Ramp.Water, Shade),
        (Ramp.Water, Shade),
    ];

    public static Picture Water(Piece piece)
    {
        var fig = Edges.Figure();
        var pond = piece.IsInner ? ~new Area(fig.Width, fig.Height) : fig.Mask(new Edge(piece, 1.6).Holds).Smoothed(1);
        var land = ~pond;
        fig.Paint(pond, Ramp.Water, Base);
        // foam along the shore
        fig.Paint(pond & land.Near((0, -1), (0, -2), (1, 0), (-1, 0)), Ramp.Water, Shine);
        for (var row = bank.Length; row > 0; row--)
        {
            var tone = bank[row - 1];
            var lowest = 20 + row;
            // The bank must end within its piece.
            var below = pond & land.Shifted(0, row) & fig.Mask((_, y) => y < lowest);
            fig.Change(below, _ => tone);
        }
        var line = land & pond.Beside();
        fig.Paint(land & line.Beside() & ~line, Meadow, Light);
        fig.Paint(line, Leaf, Line);
        if (piece.IsInner)
            PaintGlints(fig, piece.Seed);
        return Edges.Cut(fig);
    }

    /// <summary>A glint on the water that comes and goes.</summary>
    public static Picture Ripple(int length)
    {
        var fig = new Figure(14, 2);
        PaintGlint(fig, 6 - length / 2, 0, length);
        return fig.Image();
    }

    static void PaintGlints(Figure fig, int seed)
    {
        var dice = new Dice(seed + 3);
        if (seed % 3 == 0)
            fig.Fill(Ellipse(16 + dice.Whole(-3, 3), 16 + dice.Whole(-5, 5), 12, 2.6), Ramp.Water, Light);
        for (var count = new[] { 2, 1, 0, 1 }[seed % 4]; count > 0; count--)
        {
            var (x, y) = (dice.Whole(3, 18), dice.Whole(4, 27));
            var length = dice.Whole(6, 10);
            PaintGlint(fig, x, y, length);
        }
    }

    static void PaintGlint(Figure fig, double x, double y, int length)
    {
        fig.Fill(Box(x, y, x + length, y + 1), Ramp.Water, Shine);
        fig.Fill(Box(x + 3, y + 1, x + length + 2, y + 2), Ramp.Water, Light);
    }
}
