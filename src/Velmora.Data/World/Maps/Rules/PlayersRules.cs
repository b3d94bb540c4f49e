namespace Velmora.World.Maps.Rules;

/// <summary>Checks a stage that a player has built. Players can send anything, and others have to play it.</summary>
public static class PlayersRules
{
    public static IEnumerable<Fault> Check(MapFile map)
    {
        for (var row = 0; row < map.Height; row++)
        for (var x = 0; x < map.Width; x++)
        {
            var isEdge = x == 0 || row == 0 || x == map.Width - 1 || row == map.Height - 1;
            if (isEdge && map.MarkAt(x, row) != MapMark.Wall)
                yield return new(map, "wall closes every edge, but not here.", x, row);
        }

        if (map.Things.Count(thing => thing.Code == TileCodes.PLAYER) is var starts && starts != 1)
            yield return new(map, $"a stage has one start, not {starts}.");
        if (!map.Things.Any(thing => thing.Code is TileCodes.ENEMY or TileCodes.PUZZLE_FLOOR))
            yield return new(map, "nothing ends this stage: it has no enemies and no plates.");
        foreach (var fault in RailRules.Check(map))
            yield return fault;
    }
}
