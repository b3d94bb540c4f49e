namespace Velmora.Painter.Subjects.Places;

/// <summary>Paints single leaves that have fallen from trees.</summary>
static class FallenLeaves
{
    static readonly string[][] leaves =
    [
        ["22.", "122"],
        [".33", "32."],
        ["34", "23"],
        [".32.", "2221"],
    ];

    public static void Strew(Figure fig, Dice dice, Area where, int count, Ramp[] ramps)
    {
        var places = where.Places.ToArray();
        for (; count > 0; count--)
        {
            var ((x, y), ramp) = (dice.Pick(places), dice.Pick(ramps));
            fig.Stamp(
                x - fig.Left - 1,
                y - fig.Top - 1,
                dice.Pick(leaves),
                new()
                {
                    ['1'] = (ramp, Shade),
                    ['2'] = (ramp, Base),
                    ['3'] = (ramp, Light),
                    ['4'] = (ramp, Shine),
                }
            );
        }
    }
}
