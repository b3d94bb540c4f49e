namespace Velmora.World.Maps.Rules;

/// <summary>
/// Checks a map's conveyor belts: every ride ends, none takes a stone off its plate, and a way leads on from wherever a
/// ride ends.
/// </summary>
public static class BeltRules
{
    public static IEnumerable<Fault> Check(MapFile map, Terrain terrain)
    {
        foreach (var belt in map.Things.Where(thing => thing.Code == TileCodes.FLOOR_TRIGGER))
            if (!belt.Parameters.Has("face"))
                yield return new(belt, map, "this belt needs its way: add \"face=Left\", Right, Up or Down.");

        var belts = new Belts(map);
        var rings = belts.Cells.Where(cell => IsInRing(belts, cell)).ToHashSet();
        while (rings.Count > 0)
        {
            var first = rings.MinBy(cell => (cell.y, cell.x));
            yield return new(map, "these belts go round for ever: leave a cell of the ring plain.", first.x, first.y);
            rings.ExceptWith(belts.Ride(first, _ => true));
        }

        foreach (var belt in belts.Cells)
        {
            // A belt may carry a stone onto a plate. The hero, who rides after it, would push it on if he could.
            var way = belts.WayAt(belt)!.Value;
            var next = belt + way;
            var isPlate = map.ThingsAt(next.x, next.y).Any(thing => thing.Code == TileCodes.PUZZLE_FLOOR);
            var behind = next + way;
            if (isPlate && terrain.IsOpen(behind.x, behind.y))
                yield return new(
                    map,
                    "whoever rides after his stone pushes it off this plate: put a wall behind it.",
                    next.x,
                    next.y
                );
        }

        if (belts.Cells.Any() && map.Things.FirstOrDefault(IsWayOn) is { } door)
        {
            var beforeDoor = door.Cell - door.Parameters.One("side", Direction.Up);
            var deadEnds = terrain.DeadEnds(beforeDoor).ToList();
            var others = deadEnds.Count > 1 ? $", or on {deadEnds.Count - 1} more cells," : "";
            if (deadEnds.Count > 0)
                yield return new(
                    map,
                    $"who comes to rest here{others} can't get to the way on: leave a belt plain.",
                    deadEnds[0].x,
                    deadEnds[0].y
                );
        }
    }

    static bool IsInRing(Belts belts, Vector2Int cell)
    {
        var path = belts.Ride(cell, _ => true);
        return path.Count > 1 && path[^1] == cell;
    }

    static bool IsWayOn(MapThing thing) => thing.Code == TileCodes.DOOR && thing.Parameters.Text("order") == "Next";
}
