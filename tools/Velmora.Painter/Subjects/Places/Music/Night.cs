namespace Velmora.Painter.Subjects.Places.Music;

/// <summary>
/// Darkens the scenery around the Music stages. It is drawn as if by day, and keeps its shapes, but gets darker and
/// calmer than every stage.
/// </summary>
static class Night
{
    /// <summary>The darkened tones of each ramp, from its line to its shine.</summary>
    static readonly Dictionary<Ramp, Tone[]> Dark = new()
    {
        [Ink] = [(Ink, 0), (Ink, 0), (Plum, 0), (Ink, 1), (Ink, 2)],
        [Plum] = [(Ink, 0), (Plum, 0), (Ink, 1), (Plum, 1), (Plum, 1)],
        [Cream] = [(Ink, 0), (Ink, 1), (Ink, 2), (Ink, 2), (Ink, 3)],
        [Stone] = [(Ink, 0), (Ink, 1), (Ink, 2), (Ink, 2), (Ink, 3)],
        [Steel] = [(Ink, 0), (Ink, 1), (Steel, 0), (Ink, 2), (Ink, 3)],
        [Berry] = [(Ink, 0), (Berry, 0), (Ember, 0), (Ember, 0), (SkinFair, 0)],
        [Ember] = [(Ink, 0), (Wood, 0), (Chestnut, 1), (Wood, 1), (Soil, 2)],
        [Gold] = [(Wood, 0), (Chestnut, 1), (Wood, 1), (Soil, 2), (Wood, 2)],
        [Chestnut] = [(Ink, 0), (Chestnut, 0), (Wood, 0), (Chestnut, 1), (Wood, 1)],
        [Violet] = [(Ink, 0), (Violet, 0), (Plum, 1), (Petal, 0), (Plum, 2)],
        [Petal] = [(Ink, 0), (Plum, 1), (Petal, 0), (Petal, 0), (Plum, 2)],
        [Sky] = [(Ink, 0), (Violet, 0), (Sky, 0), (Sky, 0), (Water, 0)],
        [Water] = [(Ink, 0), (Steel, 0), (Sky, 0), (Water, 0), (Water, 0)],
        [Leaf] = [(Ink, 0), (Pine, 0), (Leaf, 0), (Pine, 1), (Pine, 1)],
    };

    static Ramp Alike(Ramp ramp) =>
        ramp switch
        {
            White => Cream,
            Straw => Gold,
            Meadow or Pine => Leaf,
            Wood => Chestnut,
            _ => ramp,
        };

    /// <param name="deeper">Number of additional steps into the dark.</param>
    public static Picture Falls(Picture day, int deeper = 0) =>
        new(
            day.Width,
            day.Height,
            (x, y) =>
            {
                if (day[x, y].A == 0 || ToneOf(day[x, y]) is not var (ramp, step))
                    return Rgba.Clear;
                var (dark, darkStep) = Dark[Alike(ramp)][Max(0, step - deeper)];
                return Colour(dark, darkStep);
            }
        )
        {
            Pivot = day.Pivot,
        };
}
