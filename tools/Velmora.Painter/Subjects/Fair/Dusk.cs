namespace Velmora.Painter.Subjects.Fair;

/// <summary>
/// Darkens the fair around the arena, so that the arena stands out. Things are drawn as if by day; their lights are
/// painted on them afterwards.
/// </summary>
static class Dusk
{
    /// <summary>The darkened tones of each ramp, from its line to its shine.</summary>
    static readonly Dictionary<Ramp, Tone[]> dim = new()
    {
        [Cream] = [(Plum, Line), (Plum, Base), (Ink, Light), (Steel, Shade), (Steel, Shade)],
        [Berry] = [(Plum, Line), (Berry, Line), (Petal, Line), (Plum, Base), (Petal, Shade)],
        [Sky] = [(Stage, Line), (Sky, Line), (Stage, Base), (Stage, Light), (Steel, Shade)],
        [Water] = [(Stage, Line), (Water, Line), (Steel, Shade), (Water, Shade), (Water, Base)],
        [Gold] = [(Soil, Line), (Chestnut, Shade), (Path, Line), (FeltButter, Line), (SkinAmber, Base)],
        [Ember] = [(Plum, Line), (Ember, Line), (Soil, Shade), (SkinUmber, Shade), (SkinAmber, Shade)],
        [Wood] = [(Plum, Line), (Chestnut, Line), (Soil, Shade), (SkinUmber, Shade), (Path, Line)],
        [Violet] = [(Stage, Line), (Violet, Line), (Plum, Base), (Violet, Shade), (Violet, Base)],
        [Petal] = [(Plum, Line), (Plum, Base), (Petal, Shade), (Plum, Light), (Plum, Shine)],
        [Stone] = [(Stage, Line), (Stage, Shade), (Ink, Base), (Ink, Light), (Ink, Shine)],
        [Ink] = [(Ink, Line), (Stage, Line), (Stage, Shade), (Ink, Base), (Ink, Light)],
        // Lit leaves differ from the meadow's grass, or half a fir would be missing.
        [Leaf] = [(Pine, Line), (Pine, Line), (Leaf, Line), (Leaf, Shade), (Pine, Base)],
        [Meadow] = [(Pine, Line), (Leaf, Line), (Pine, Shade), (Leaf, Shade), (Pine, Base)],
        [Path] = [(Plum, Line), (Plum, Shade), (Plum, Shade), (Plum, Base), (Plum, Light)],
    };

    /// <summary>The ramp whose darkened tones also suit this one.</summary>
    static Ramp Alike(Ramp ramp) =>
        ramp switch
        {
            White => Cream,
            Straw or SkinFair => Gold,
            Pine => Leaf,
            Steel => Stone,
            Chestnut or Soil or SkinAmber or SkinUmber => Wood,
            FeltButter or FeltMint => Cream,
            _ => dim.ContainsKey(ramp) ? ramp : Ink,
        };

    /// <summary>The picture of a thing by day, changed to how it looks at dusk.</summary>
    public static Picture Falls(Picture day) =>
        new(
            day.Width,
            day.Height,
            (x, y) =>
            {
                // Shadows aren't changed.
                if (day[x, y].A < 255 || ToneOf(day[x, y]) is not var (ramp, step))
                    return day[x, y];
                var (dark, darkStep) = dim[Alike(ramp)][step];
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
            var tone = (number + beat) % 2 == 0 ? (ramp, Shine) : (Gold, Base);
            fig.Stamp(Round(x) - 1, Round(y) - 1, [".*.", "***", ".*."], new() { ['*'] = tone });
        }
    }

    /// <summary>Two empty canvases of the same size: one for a thing, one for its lights.</summary>
    public static (Figure Thing, Figure Lights) Pair(int width, int height) =>
        (Standing(width, height, height - 8), Standing(width, height, height - 8));

    /// <summary>The darkened thing with its lights on top.</summary>
    public static Picture Lit(Figure thing, Figure lights)
    {
        var dark = Falls(thing.Image());
        var bright = lights.Image();
        return new(dark.Width, dark.Height, (x, y) => bright[x, y].A > 0 ? bright[x, y] : dark[x, y])
        {
            Pivot = dark.Pivot,
        };
    }
}
