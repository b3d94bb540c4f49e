namespace Velmora.World.Maps.Rules;

/// <summary>
/// The slimes that come out of the red portal in the game's first scene. There are two waves of the same kinds: the
/// first only frightens the hero, and the second one fights. The map gives their paths.
/// </summary>
public static class Opening
{
    /// <param name="FromPortal">
    /// Where the second wave's slime begins: columns right of the portal, and rows below it.
    /// </param>
    /// <param name="Delay">Seconds until the second wave's slime sets off.</param>
    public readonly record struct Slime(string Template, Vector2Int FromPortal, float Delay);

    public static readonly Slime[] Slimes =
    [
        new("E-BlueSlime", new(4, 0), 0),
        new("E-BlueSlime", new(-2, -3), 1),
        new("E-RedSlime", new(2, -3), 0.5f),
    ];

    /// <summary>Finds the portal out of which the slimes come; null if nobody has drawn it.</summary>
    public static MapThing? PortalOf(MapFile map) =>
        map.Things.FirstOrDefault(static thing => thing.Code == TileCodes.RED_PORTAL);

    /// <summary>Returns all slimes of both waves as things of the map, so that their paths can be checked.</summary>
    public static IEnumerable<MapThing> ThingsOf(MapFile map) =>
        Wave(map, "first", static _ => default).Concat(Wave(map, "second", static slime => slime.FromPortal));

    static IEnumerable<MapThing> Wave(MapFile map, string name, Func<Slime, Vector2Int> fromPortal)
    {
        if (!map.Scene.TryGetValue(name, out var paths) || PortalOf(map) is not { } portal)
            return [];
        return Slimes.Zip(
            paths,
            (slime, path) =>
                new MapThing(
                    slime.Template,
                    new(new Dictionary<string, string> { ["path"] = path }),
                    portal.X + fromPortal(slime).x,
                    portal.Row + fromPortal(slime).y
                )
        );
    }
}
