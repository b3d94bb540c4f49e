namespace Velmora.Painter.Subjects.Dungeon;

/// <summary>
/// Paints cave scenery as it looks in the dark, because the game's lamps don't shine on it: everything is a step darker
/// than by day, except lights and things near a light.
/// </summary>
static class Gloom
{
    /// <summary>The picture of a thing by day, changed to how it looks in a cave.</summary>
    /// <param name="shining">The ramps that shine by themselves and keep their colours.</param>
    /// <param name="lights">The lights, measured from the picture's pivot, and how far they reach.</param>
    public static Picture Darken(Picture day, Ramp[] shining, params (double X, double Y, double Reach)[] lights)
    {
        var (left, top) = day.Pivot ?? (0, 0);
        return new(
            day.Width,
            day.Height,
            (x, y) =>
                // See-through shadows lie on floors that are dark already.
                day[x, y].A < 255
                || ToneOf(day[x, y]) is not var (ramp, step)
                || ramp == White
                || shining.Contains(ramp)
                || lights.Any(light => Hypot(x - left - light.X, y - top - light.Y) < light.Reach)
                    ? day[x, y]
                    : Darker(ramp, step)
        )
        {
            Pivot = day.Pivot,
        };
    }

    /// <summary>Keeps only the shining pixels, to be laid over the whole picture where the game darkens it.</summary>
    public static Picture LightsOf(Picture day, Ramp shining) =>
        new(
            day.Width,
            day.Height,
            (x, y) => day[x, y].A > 0 && ToneOf(day[x, y])?.Ramp == shining ? day[x, y] : Rgba.Clear
        )
        {
            Pivot = day.Pivot,
        };

    /// <summary>
    /// Darkens a colour by one step; where a whole step would be too much, by changing to a ramp in between.
    /// </summary>
    static Rgba Darker(Ramp ramp, int step) =>
        ramp switch
        {
            Wood => Colour(Soil, step),
            Cream => Colour(FeltButter, Max(Line, step - 1)),
            _ => Colour(ramp, Max(Line, step - 1)),
        };
}
