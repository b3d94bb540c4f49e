namespace Velmora.Painter.Subjects.Fair;

/// <summary>
/// Darkens the fair around the arena, so that the arena stands out. Things are drawn as if by day; their lights are
/// painted on them afterwards.
/// </summary>
static class Dusk
{
    /// <summary>The darkened tones of each ramp, from its line to its shine.</summary>
    static readonly Dictionary<Ramp, Tone[]> Dim = new()
    {
        [Cream] = [(Plum, 0), (Plum, 2), (Ink, 3), (Steel, 1), (Steel, 1)],
        [Berry] = [(Plum, 0), (Berry, 0), (Petal, 0), (Plum, 2), (Petal, 1)],
        [Sky] = [(Stage, 0), (Sky, 0), (Stage, 2), (Stage, 3), (Steel, 1)],
        [Water] = [(Stage, 0), (Water, 0), (Steel, 1), (Water, 1), (Water, 2)],
        [Gold] = [(Soil, 0), (Chestnut, 1), (Path, 0), (FeltButter, 0), (SkinAmber, 2)],
        [Ember] = [(Plum, 0), (Ember, 0), (Soil, 1), (SkinUmber, 1), (SkinAmber, 1)],
        [Wood] = [(Plum, 0), (Chestnut, 0), (Soil, 1), (SkinUmber, 1), (Path, 0)],
        [Violet] = [(Stage, 0), (Violet, 0), (Plum, 2), (Violet, 1), (Violet, 2)],
        [Petal] = [(Plum, 0), (Plum, 2), (Petal, 1), (Plum, 3), (Plum, 4)],
        [Stone] = [(Stage, 0), (Stage, 1), (Ink, 2), (Ink, 3), (Ink, 4)],
        [Ink] = [(Ink, 0), (Stage, 0), (Stage, 1), (Ink, 2), (Ink, 3)],
        [Leaf] = [(Pine, 0), (Pine, 0), (Leaf, 0), (Pine, 1), (Leaf, 1)],
        [Meadow] = [(Pine, 0), (Leaf, 0), (Pine, 1), (Leaf, 1), (Pine, 2)],
        [Path] = [(Plum, 0), (Plum, 1), (Plum, 1), (Plum, 2), (Plum, 3)],
    };

    static Ramp Alike(Ramp ramp) =>
        ramp switch
        {
            White => Cream,
            Straw or SkinFair => Gold,
            Pine => Leaf,
            Steel => Stone,
            Chestnut or Soil or SkinAmber or SkinUmber => Wood,
            FeltButter or FeltMint => Cream,
            _ => Dim.ContainsKey(ramp) ? ramp : Ink,
        };

    public static Picture Falls(Picture day) =>
        new(
            day.Width,
            day.Height,
            (x, y) =>
            {
                // Shadows aren't changed.
                if (day[x, y].A < 255 || ToneOf(day[x, y]) is not var (ramp, step))
                    return day[x, y];
                var (dark, darkStep) = Dim[Alike(ramp)][step];
                return Colour(dark, darkStep);
            }
        )
        {
            Pivot = day.Pivot,
        };

    /// <summary>
    /// Paints a row of small lamps. Every second lamp is a little weaker; which ones changes from picture to picture.
    /// </summary>
    public static void Lamps(this Figure fig, IEnumerable<(double X, double Y)> places, int beat, Ramp ramp = Gold)
    {
        foreach (var (number, (x, y)) in places.Index())
        {
            var tone = (number + beat) % 2 == 0 ? (ramp, 4) : (Gold, 2);
            fig.Stamp(Round(x) - 1, Round(y) - 1, [".*.", "***", ".*."], new() { ['*'] = tone });
        }
    }

    /// <summary>The darkened thing with its lights on top.</summary>
    public static Picture Lit(Figure thing, Figure lights)
    {
        var (dark, bright) = (Falls(thing.Image()), lights.Image());
        return new(dark.Width, dark.Height, (x, y) => bright[x, y].A > 0 ? bright[x, y] : dark[x, y])
        {
            Pivot = dark.Pivot,
        };
    }
}
