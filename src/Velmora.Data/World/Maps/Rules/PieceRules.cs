namespace Velmora.World.Maps.Rules;

/// <summary>Checks whether everything on a stage can do its work there.</summary>
public static class PieceRules
{
    /// <summary>The most coins that a thing drops. Each coin needs a free cell of its own beside the thing.</summary>
    static readonly Dictionary<string, int> mostCoins = new() { ["DP-Pot"] = 3, ["DP-GiftBox"] = 4 };

    public static IEnumerable<Fault> Check(MapFile map, Terrain terrain)
    {
        var stones = map.Things.Where(thing => thing.IsStone).ToList();
        var floors = map.Things.Where(thing => thing.Code == TileCodes.PUZZLE_FLOOR).ToList();
        if (stones.Count != floors.Count)
            yield return new(map, $"{stones.Count} stones need as many pressure floors, not {floors.Count}.");
        foreach (var stone in stones.Where(stone => floors.Any(floor => floor.Covers(stone.X, stone.Row))))
            yield return new(stone, map, "a stone that starts on a pressure floor isn't counted.");

        foreach (var thing in map.Things)
        {
            if (thing.Code == TileCodes.ITEM && thing.Template != "IT-Key")
                yield return new(thing, map, "what can be picked up stays invisible when it is drawn.");
            var isTreat = mostCoins.ContainsKey(thing.Template) || thing.Code == TileCodes.TREASURE_CHEST;
            if (isTreat && stones.Count > 0)
                yield return new(
                    thing,
                    map,
                    "a restart would refill it: a stage with stones has no treats but bushes."
                );
            if (thing.Code == TileCodes.TREASURE_CHEST && !terrain.CanReach(thing.X, thing.Row + 1))
                yield return new(thing, map, "a chest opens only from below, and nobody can stand there.");
            if (thing.Code == TileCodes.BUTTON_UNLOCK_DOOR && !terrain.CanReach(thing.X, thing.Row))
                yield return new(thing, map, "nobody can step on this bell: leave a way to it.");
            if (
                mostCoins.TryGetValue(thing.Template, out var count)
                && FreeAround(map, terrain, thing) is var free
                && free < count
            )
                yield return new(thing, map, $"its {count} coins need as many free cells around it, not {free}.");
        }

        for (var row = 0; row < map.Height; row++)
        for (var x = 0; x < map.Width; x++)
            if (terrain.IsOpen(x, row) && !terrain.CanReach(x, row) && map.MarkAt(x, row) != MapMark.NoDrop)
                yield return new(map, "nobody gets here, but coins do: draw wall or \",\".", x, row);
    }

    static int FreeAround(MapFile map, Terrain terrain, MapThing prop)
    {
        var free = 0;
        for (var row = prop.Row - 1; row <= prop.Row + 1; row++)
        for (var x = prop.X - 1; x <= prop.X + 1; x++)
            if (terrain.CanReach(x, row) && map.MarkAt(x, row) == MapMark.None)
                if (
                    map.ThingsAt(x, row)
                        .All(thing =>
                            thing.Code
                                is TileCodes.ANIMATED_PROP
                                    or TileCodes.FLOOR_TRIGGER
                                    or TileCodes.FLOOR_TRAP
                                    or TileCodes.BUTTON_UNLOCK_DOOR
                                    or TileCodes.PLAYER
                        )
                )
                    free++;
        return free;
    }
}
