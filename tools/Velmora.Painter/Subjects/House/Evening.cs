using Velmora.Painter.Subjects.Town;

namespace Velmora.Painter.Subjects.House;

/// <summary>Shows the pictures of the day as they look in the evening, and in winter.</summary>
static class Evening
{
    /// <summary>
    /// Changes a picture's colours to evening light: only its brightest parts are still lit, and everything else is in
    /// the shade. Shadows stay as they are.
    /// </summary>
    public static Picture Low(Picture day) =>
        new(
            day.Width,
            day.Height,
            (x, y) =>
                day[x, y].A == 255 && ToneOf(day[x, y]) is var (ramp, step)
                    ? Colour(ramp, step > Base ? Light : Max(Line, step - 1))
                    : day[x, y]
        )
        {
            Pivot = day.Pivot,
        };

    /// <summary>Adds the long shadow of the evening to a thing.</summary>
    public static Picture InEvening(Picture thing)
    {
        const int longer = 20;
        var foot = thing.Pivot!.Value;
        var half = Clamp(thing.Width / 3, 7, 22);
        return new(
            thing.Width + longer,
            thing.Height + 5,
            (x, y) =>
                x < thing.Width && y < thing.Height && thing[x, y].A > 0 ? thing[x, y]
                : Hypot((x - foot.X - half * 0.5) / (half * 1.5), (y - foot.Y) / 5.0) < 1 ? Colour(Ink, Line, 84)
                : Rgba.Clear
        )
        {
            Pivot = foot,
        };
    }

    /// <summary>Lays snow on a thing.</summary>
    public static Picture Snowy(Picture thing)
    {
        var snowy = new Picture(thing.Width, thing.Height, (x, y) => thing[x, y]) { Pivot = thing.Pivot };
        snowy.Add(SnowCover.Cap(thing), 0, 0);
        return snowy;
    }
}
