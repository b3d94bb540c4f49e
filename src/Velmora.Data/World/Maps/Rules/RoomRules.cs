namespace Velmora.World.Maps.Rules;

/// <summary>Checks the sixteen rooms between the runs of stages.</summary>
public static class RoomRules
{
    /// <summary>The column and the row of a room's middle.</summary>
    const int Middle = 6;

    /// <summary>
    /// The sides by which the hero enters and leaves each room. The first room of a world has no way back.
    /// </summary>
    static readonly (string? In, string Out)[] doors =
    [
        ("Down", "Left"),
        ("Down", "Up"),
        ("Down", "Right"),
        ("Left", "Up"),
        ("Left", "Right"),
        ("Left", "Down"),
        ("Up", "Right"),
        ("Up", "Down"),
        ("Up", "Left"),
        ("Right", "Down"),
        ("Right", "Left"),
        ("Right", "Up"),
        (null, "Up"),
        (null, "Right"),
        (null, "Down"),
        (null, "Left"),
    ];

    public static IEnumerable<Fault> Check(MapFile map)
    {
        if (map.Number >= doors.Length)
        {
            yield return new(map, $"there are only rooms 0 to {doors.Length - 1}.");
            yield break;
        }
        var (wayIn, wayOut) = doors[map.Number];
        if (map.Head.Text("in", "nowhere") != (wayIn ?? "nowhere") || map.Head.Text("out") != wayOut)
            yield return new(map, $"room {map.Number} leads from {wayIn ?? "nowhere"} to {wayOut}.");

        foreach (
            var thing in map.Things.Where(thing =>
                thing.Code
                    is not (TileCodes.BLOCK or TileCodes.ANIMATED_PROP or TileCodes.TOWN_PORTAL or TileCodes.DOOR)
            )
        )
            yield return new(
                thing,
                map,
                $"rooms hold only blocks, living props, the portal and doors, no {thing.Template}."
            );
        if (map.Things.Count(thing => thing.Template == "B-Torch") is var torches and not 4)
            yield return new(map, $"a room has four torches, not {torches}.");

        if (map.Things.Where(thing => thing.Code == TileCodes.TOWN_PORTAL).ToList() is not [var portal])
            yield return new(map, "a room has one town portal.");
        else if (wayIn is null && (portal.X, portal.Row) != (Middle, Middle))
            yield return new(portal, map, "in a world's first room the portal stands in the middle.");
        else if (wayIn is not null && WayThrough(wayIn, wayOut).Contains((portal.X, portal.Row)))
            yield return new(portal, map, "who just walks through steps into the portal.");

        var (x, row) = wayIn is null ? WayThrough(wayOut).ElementAt(2) : (Middle, Middle);
        if (map.MarkAt(x, row) != MapMark.None || map.ThingsAt(x, row).Any())
            yield return new(map, "a heart may lie here: keep the cell free.", x, row);
    }

    /// <summary>Returns the cells from the middle of the room to each of the sides.</summary>
    static IEnumerable<(int X, int Row)> WayThrough(params string[] sides) =>
        from name in sides
        let side = Terrain.Sides.First(side => side.Name == name)
        from steps in Enumerable.Range(0, Middle)
        select (Middle + side.X * steps, Middle + side.Row * steps);
}
