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
            PaintSpring(fig, 3.4, 8, (0, -23), (7, -17), (9, -9), (19, -4), (30, -4));
        if (look.IsCracked)
            PaintCrack(fig);
    }

    /// <summary>Paints a patch that has been sewn over a hole in a hurry.</summary>
    static void PaintPatch(Figure fig) =>
        fig.StampMiddle(
            17,
            -28,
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
        (double X, double Y)[] crack = [(3, -39), (-3, -34), (2, -30), (-5, -23), (1, -16), (-4, -11), (-1, -6)];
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
