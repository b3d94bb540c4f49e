using static Velmora.Painter.Subjects.Enemies.Bosses.BoxedLion;
using static Velmora.Painter.Subjects.Enemies.Bosses.WindUpLord;

namespace Velmora.Painter.Subjects.Enemies.Bosses;

/// <summary>
/// Paints the damage to the Wind-up Lord and his box. The box's damage also shows beside the lion when he hangs out.
/// </summary>
static class WindUpLordWounds
{
    public static void PaintOnBox(Figure fig, Look look)
    {
        if (look.IsPatched)
            PaintPatch(fig);
        if (look.HasLooseSpring)
            PaintSpring(fig, 3.4, 8, (0, -20), (7, -15), (9, -8), (17, -4), (26, -4));
        if (look.IsCracked)
            PaintCrack(fig);
    }

    /// <summary>Paints a patch that has been sewn over a hole in a hurry.</summary>
    static void PaintPatch(Figure fig) =>
        fig.StampMiddle(
            14,
            -25 + fig.Dy,
            [
                ".kkkkkkkkkkkkk.",
                "kkllwllwllwllkk",
                "klbbbbbbbbbbblk",
                "kwbbbbbbbbbbbwk",
                "klbbbbbbbbbbblk",
                "klbbbbbbbbbbblk",
                "kwbbbbbbbbbbbwk",
                "klbbbbbbbbbbblk",
                "klbbbbbbbbbbblk",
                "kwbbbbbbbbbbbwk",
                "klbbbbbbbbbbblk",
                "kkllwllwllwllkk",
                ".kkkkkkkkkkkkk.",
            ],
            new()
            {
                ['k'] = (Sky, Line),
                ['b'] = (Sky, Base),
                ['l'] = (Sky, Light),
                ['w'] = (Cream, Shine),
            }
        );

    /// <summary>Paints a crack through which the clockwork's light shines.</summary>
    static void PaintCrack(Figure fig)
    {
        (double X, double Y)[] crack = [(3, -34), (-3, -30), (2, -27), (-5, -20), (1, -14), (-4, -11), (-1, -6)];
        var wall = fig.Surfaces;
        fig.Stroke(crack, Ember, Line, 2.4, wall);
        fig.Stroke(crack, Gold, Light, 1.2, wall);
    }

    /// <summary>Paints two crossed plasters.</summary>
    public static void PaintPlasters(Figure fig, double x, double y)
    {
        fig.Part(Tube((x - 4.4, y - 2.4, 1.7), (x + 4.4, y + 2.4, 1.7)), Cream, contact: 1);
        fig.Part(Tube((x - 4.4, y + 2.4, 1.7), (x + 4.4, y - 2.4, 1.7)), Cream, contact: 1);
    }
}
