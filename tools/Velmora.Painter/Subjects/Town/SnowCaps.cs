namespace Velmora.Painter.Subjects.Town;

/// <summary>
/// What lies on the roofs at Christmas. A cap has the name and the place of its house, and is drawn before it.
/// </summary>
sealed class SnowCaps : ISubjects
{
    static readonly (string House, string Picture)[] Houses =
    [
        ("clothes_store", "clothes_store"),
        ("accessories_store", "accessories_store"),
        ("rides_store", "rides_store"),
        ("arcade", "arcade"),
        ("house", "house"),
        ("workshop", "workshop"),
        ("time_attack_arch", "tick-1"),
        ("dungeon_gate", "dungeon_gate"),
        ("world_portal", "arch"),
        ("market_stall", "fruit"),
        ("town_gate", "open"),
        ("lantern", "lantern"),
        ("bench", "bench"),
    ];

    public void AddTo(Album album)
    {
        foreach (var (house, picture) in Houses)
            album.Add($"snow_cap/{house}", () => Cap(album[$"{house}/{picture}"]));
    }

    /// <summary>Follows the upper outline; it is thinner where that is steep.</summary>
    static Picture Cap(Picture house)
    {
        var foot = house.Pivot!.Value.Y;
        var tops = Enumerable
            .Range(0, house.Width)
            .Select(x => Enumerable.Range(0, house.Height).FirstOrDefault(y => house[x, y].A > 0, house.Height))
            .ToArray();
        int Top(int x) => tops[Clamp(x, 0, tops.Length - 1)];

        var snow = new Area(
            house.Width,
            house.Height,
            (x, y) =>
            {
                var steep = Min(Abs(Top(x - 2) - Top(x + 2)), 8);
                var deep = (house.Width > 100 ? 6.6 : 4.6) + 1.4 * Sin(x * 0.5) + Sin(x * 0.23) - steep * 0.4;
                return Top(x) < foot - 16 && y >= Top(x) - 1 && y < Top(x) + deep;
            }
        );
        snow = snow.Smoothed(1);
        var soft = snow & ~snow.Shifted(0, -1);
        var line = snow & ~snow.Shifted(0, 1);
        return new(
            house.Width,
            house.Height,
            (x, y) =>
                !snow[x, y] ? Rgba.Clear
                : line[x, y] ? Colour(Steel, 2)
                : soft[x, y] ? Colour(Steel, 3)
                : Colour(Steel, 4)
        )
        {
            Pivot = house.Pivot,
        };
    }
}
