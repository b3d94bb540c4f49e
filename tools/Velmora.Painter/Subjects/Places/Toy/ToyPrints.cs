namespace Velmora.Painter.Subjects.Places.Toy;

/// <summary>What stages are known by, as a faint print on their floors. Each is called like the thing on the maps.</summary>
sealed class ToyPrints : ISubjects
{
    const int Percent = 15;

    static readonly string[] things =
    [
        "toy_chest",
        "batteries",
        "crash_wall",
        "locomotive",
        "bell_tower",
        "alarm_clock",
        "bowling_pins",
        "nesting_family",
        "marching_pins",
        "garage",
        "moon_lamp",
        "doll_house",
        "fortress",
        "full_house",
        "traffic_light",
        "snow_globe",
        "frozen_clock",
        "broken_buffer",
        "duck_parade",
        "spring_cleaning",
    ];

    public void AddTo(Album album)
    {
        foreach (var thing in things)
            album.Add($"toy_prints/{NameOnMaps(thing)}", () => Print(album[$"{thing}/{thing}"]));
    }

    /// <summary>toy_chest is B-ToyChest.</summary>
    static string NameOnMaps(string sheet) =>
        "B-" + string.Concat(sheet.Split('_').Select(word => char.ToUpperInvariant(word[0]) + word[1..]));

    /// <summary>Its lines, two pixels wide.</summary>
    static Picture Print(Picture thing)
    {
        thing = thing.Trimmed();
        bool IsLine(int x, int y) =>
            x >= 0
            && x < thing.Width
            && y >= 0
            && y < thing.Height
            && thing[x, y].A == 255
            && ToneOf(thing[x, y]) is { Step: 0, Ramp: not White };
        return new(
            thing.Width + 1,
            thing.Height,
            (x, y) => IsLine(x, y) || IsLine(x - 1, y) ? Faint(Ink, 0, Percent) : Rgba.Clear
        );
    }
}
