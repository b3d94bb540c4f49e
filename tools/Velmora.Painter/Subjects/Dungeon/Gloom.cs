namespace Velmora.Painter.Subjects.Dungeon;

/// <summary>
/// No lamp of the game shines on what stands in the caves, so it is painted as it is seen there: a step darker than by day,
/// but for what lies near a light, and for lights themselves.
/// </summary>
static class Gloom
{
    /// <param name="shining">Keep their colours.</param>
    /// <param name="lights">Where they are, from the picture's pivot, and how far they reach.</param>
    public static Picture Falls(Picture day, Ramp[] shining, params (double X, double Y, double Reach)[] lights)
    {
        var (left, top) = day.Pivot ?? (0, 0);
        return new(
            day.Width,
            day.Height,
            (x, y) =>
                day[x, y].A == 0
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

    /// <summary>Only what shines, to lie over the whole picture where the game makes that dark.</summary>
    public static Picture LightsOf(Picture day, Ramp shining) =>
        new(
            day.Width,
            day.Height,
            (x, y) => day[x, y].A > 0 && ToneOf(day[x, y])?.Ramp == shining ? day[x, y] : Rgba.Clear
        )
        {
            Pivot = day.Pivot,
        };

    /// <summary>Where a whole step would be too much, another ramp lies between.</summary>
    static Rgba Darker(Ramp ramp, int step) =>
        ramp switch
        {
            Wood => Colour(Soil, step),
            Cream => Colour(FeltButter, Max(0, step - 1)),
            _ => Colour(ramp, Max(0, step - 1)),
        };
}
