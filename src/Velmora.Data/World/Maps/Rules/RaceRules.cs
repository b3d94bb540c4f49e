namespace Velmora.World.Maps.Rules;

/// <summary>
/// Checks the small stages of a race: each is seen as a whole, and nothing happens before the racer's first step.
/// </summary>
public static class RaceRules
{
    const int Columns = 11;
    const int Rows = 12;

    /// <summary>The end of the name of each race's last stage.</summary>
    const string LastStage = "-3";

    public static IEnumerable<Fault> Check(MapFile map)
    {
        if ((map.Width, map.Height) != (Columns, Rows))
            yield return new(map, $"a race is drawn on {Columns} x {Rows} cells, not on {map.Width} x {map.Height}.");
        if (map.Things.FirstOrDefault(thing => thing.Code == TileCodes.DOOR) is { } door)
            yield return new(door, map, "a whirl carries him on: a race has no doors.");
        if (map.Things.Where(thing => thing.Code == TileCodes.TIME_ATTACK_SPAWN).ToList() is not [var start])
        {
            yield return new(map, "a race has one start \"$\".");
            yield break;
        }
        // The clock starts with the first step, so nothing may be struck or pushed before.
        foreach (var side in Terrain.Sides)
            if (
                map.MarkAt(start.X + side.X, start.Row + side.Row) != MapMark.None
                || map.ThingsAt(start.X + side.X, start.Row + side.Row).Any()
            )
                yield return new(map, "the cells around the start stay free.", start.X + side.X, start.Row + side.Row);
        if (
            map.Name.EndsWith(LastStage, StringComparison.Ordinal)
            && map.Things.FirstOrDefault(thing => thing.Code == TileCodes.PUZZLE_FLOOR) is { } floor
        )
            yield return new(floor, map, "a race ends with a blow: its last stage has no pressure floors.");
    }
}
