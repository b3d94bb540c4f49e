namespace Velmora.World.Maps.Rules;

/// <summary>
/// The slimes that come out of the red portal at the beginning of the game. The map's scene gives only their paths.
/// </summary>
public static class Opening
{
    /// <summary>The slimes of the second wave: columns right of the portal, rows below it, delay in seconds.</summary>
    static readonly (string Template, int X, int Row, string Delay)[] secondWave =
    [
        ("E-BlueSlime", 4, 0, "0"),
        ("E-BlueSlime", -2, -3, "1"),
        ("E-RedSlime", 2, -3, "0.5"),
    ];

    public static IReadOnlyList<MapThing> FirstWave(MapFile map) =>
        Wave(map, "first", [.. secondWave.Select(slime => (slime.Template, 0, 0, "0"))]);

    /// <summary>Returns the slimes that the hero really fights.</summary>
    public static IReadOnlyList<MapThing> SecondWave(MapFile map) => Wave(map, "second", secondWave);

    static IReadOnlyList<MapThing> Wave(
        MapFile map,
        string name,
        (string Template, int X, int Row, string Delay)[] slimes
    )
    {
        if (!map.Scene.TryGetValue(name, out var paths))
            return [];
        var portal = map.Things.First(thing => thing.Code == TileCodes.RED_PORTAL);
        return
        [
            .. slimes.Zip(
                paths,
                (slime, path) =>
                    new MapThing(
                        slime.Template,
                        new(new Dictionary<string, string> { ["path"] = path, ["delay"] = slime.Delay }),
                        portal.X + slime.X,
                        portal.Row + slime.Row
                    )
            ),
        ];
    }
}
