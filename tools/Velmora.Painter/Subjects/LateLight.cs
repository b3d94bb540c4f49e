namespace Velmora.Painter.Subjects;

/// <summary>
/// Darkens the scenery around the Toy stages. It is drawn in its own colours, and then every ramp changes to a darker,
/// calmer one, so that the bright stages stand out.
/// </summary>
static class LateLight
{
    static readonly (Ramp, Ramp, int)[] dim =
    [
        (Berry, Chestnut, -1),
        (Ember, Chestnut, -1),
        (Gold, Soil, -1),
        (Straw, SkinUmber, -1),
        (Wood, Chestnut, -1),
        (Leaf, Pine, -1),
        (Meadow, Pine, -1),
        (Sky, Ramp.Stage, 0),
        (Water, Ramp.Stage, 0),
        (Violet, Plum, 0),
        (Petal, Plum, 0),
        (Cream, Plum, 0),
        (Steel, Stone, -1),
        (White, Plum, 4),
        (SkinAmber, SkinUmber, 0),
    ];

    public static Picture On(Picture picture) => picture.Swapped(dim);
}
