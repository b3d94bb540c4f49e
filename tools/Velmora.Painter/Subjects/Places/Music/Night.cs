namespace Velmora.Painter.Subjects.Places.Music;

/// <summary>
/// Darkens the scenery around the Music stages. It is drawn as if by day, and keeps its shapes, but gets darker and
/// calmer than every stage.
/// </summary>
static class Night
{
    /// <summary>The darkened tones of each ramp, from its line to its shine.</summary>
    static readonly Dictionary<Ramp, Tone[]> darkened = new()
    {
        [Ink] = [(Ink, Line), (Ink, Line), (Plum, Line), (Ink, Shade), (Ink, Base)],
        [Plum] = [(Ink, Line), (Plum, Line), (Ink, Shade), (Plum, Shade), (Plum, Shade)],
        [Cream] = [(Ink, Line), (Ink, Shade), (Ink, Base), (Ink, Base), (Ink, Light)],
        [Stone] = [(Ink, Line), (Ink, Shade), (Ink, Base), (Ink, Base), (Ink, Light)],
        [Steel] = [(Ink, Line), (Ink, Shade), (Steel, Line), (Ink, Base), (Ink, Light)],
        [Berry] = [(Ink, Line), (Berry, Line), (Ember, Line), (Ember, Line), (SkinFair, Line)],
        [Ember] = [(Ink, Line), (Wood, Line), (Chestnut, Shade), (Wood, Shade), (Soil, Base)],
        [Gold] = [(Wood, Line), (Chestnut, Shade), (Wood, Shade), (Soil, Base), (Wood, Base)],
        [Chestnut] = [(Ink, Line), (Chestnut, Line), (Wood, Line), (Chestnut, Shade), (Wood, Shade)],
        [Violet] = [(Ink, Line), (Violet, Line), (Plum, Shade), (Petal, Line), (Plum, Base)],
        [Petal] = [(Ink, Line), (Plum, Shade), (Petal, Line), (Petal, Line), (Plum, Base)],
        [Sky] = [(Ink, Line), (Violet, Line), (Sky, Line), (Sky, Line), (Water, Line)],
        [Water] = [(Ink, Line), (Steel, Line), (Sky, Line), (Water, Line), (Water, Line)],
        [Leaf] = [(Ink, Line), (Pine, Line), (Leaf, Line), (Pine, Shade), (Pine, Shade)],
    };

    /// <summary>A ramp that looks the same by night, for those that have no darkened tones of their own.</summary>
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
    public static Picture Darken(Picture day, int deeper = 0) =>
        new(
            day.Width,
            day.Height,
            (x, y) =>
            {
                if (day[x, y].A == 0 || ToneOf(day[x, y]) is not var (ramp, step))
                    return Rgba.Clear;
                var (dark, darkStep) = darkened[Alike(ramp)][Max(0, step - deeper)];
                return Colour(dark, darkStep);
            }
        )
        {
            Pivot = day.Pivot,
        };
}
