namespace Velmora.World.Maps.Rules;

/// <summary>
/// Checks the town and its stores: wherever the game sets the hero down, he must be able to stand and to walk on.
/// </summary>
public static class TownRules
{
    /// <summary>The distance in cells at which the town's portal lights up for the hero.</summary>
    const int PortalReach = 4;

    /// <summary>The characters before whom short cuts through the town end.</summary>
    static readonly string[] hosts = ["NPC-Dungeon", "NPC-Workshop", "NPC-TimeAttack"];

    /// <summary>The cells on which the gifts of the first visit land.</summary>
    static readonly (string Map, int X, int Row)[] gifts = [("store-clothes", 5, 6), ("store-accessories", 3, 6)];

    public static IEnumerable<Fault> Check(MapFile map, Terrain terrain)
    {
        foreach (var thing in map.Things)
        {
            if (thing.Code is TileCodes.ENEMY or TileCodes.PLAYER)
                yield return new(thing, map, "nobody fights here, and doors set him down.");
            if (Arrival(thing) is { } cell && !terrain.CanReach(cell.x, cell.y))
                yield return new(map, $"he is set down here by {thing.Template}, and can't walk on.", cell.x, cell.y);
            if (thing.Template == "NPC-Raccoon")
                for (var row = thing.Row - 1; row <= thing.Row + 1; row++)
                for (var x = thing.X - 1; x <= thing.X + 1; x++)
                    if ((x, row) != (thing.X, thing.Row) && !terrain.CanReach(x, row))
                        yield return new(map, "coins that the raccoon knocks out land here.", x, row);
        }
        if (map.Things.FirstOrDefault(thing => thing.Code == TileCodes.TOWN_PORTAL) is { } portal)
            foreach (var door in map.Things.Where(thing => thing.Code == TileCodes.BUILDING_ENTRANCE))
                if (Math.Max(Math.Abs(door.X - portal.X), Math.Abs(door.Row - portal.Row)) <= PortalReach)
                    yield return new(door, map, "so near the portal it would light up for whoever goes in here.");
        foreach (var (_, x, row) in gifts.Where(gift => gift.Map == map.Name))
            if (!terrain.CanReach(x, row))
                yield return new(map, "a gift of the first visit lands here.", x, row);
    }

    static Vector2Int? Arrival(MapThing thing) =>
        thing.Code == TileCodes.BUILDING_ENTRANCE || hosts.Contains(thing.Template) ? thing.Cell + Direction.Down
        : thing.Code == TileCodes.BUILDING_EXIT ? thing.Cell + Direction.Up
        : null;
}
