using Velmora.Bosses;
using Velmora.Tools.Maps.Players;
using Velmora.World;
using Velmora.World.Maps;
using Velmora.World.Maps.Rules;

namespace Velmora.Tools.Maps;

/// <summary>
/// Checks that an arena has one boss with a valid number of hits, and that what appears after the fight has a free
/// cell.
/// </summary>
static class ArenaRules
{
    /// <summary>The fewest hits that a boss's health bar may show.</summary>
    const int FewestHits = 3;

    public static IEnumerable<Fault> Check(MapFile map, Terrain terrain)
    {
        var bosses = map.Things.Where(thing => thing.Code == TileCodes.BOSS).ToList();
        if (!map.IsArena)
            return bosses.Select(boss => new Fault(boss, map, "a boss needs a treasure room behind him."));
        return bosses is [var only]
            ? Check(map, terrain, only)
            : [new(map, $"an arena has one boss, not {bosses.Count}.")];
    }

    static IEnumerable<Fault> Check(MapFile map, Terrain terrain, MapThing thing)
    {
        using var visit = new Visit(map, seed: 1);
        var boss = (Boss)visit.Stage.GetBoss()!;
        if (boss.hp < FewestHits || boss.hp > boss.MostHits)
            yield return new(
                thing,
                map,
                $"{thing.Template} can take {FewestHits} to {boss.MostHits} hits, not {boss.hp}."
            );

        var letter = boss.LetterCell(visit.Stage.GetExitDoor()!.currentPosIndex);
        foreach (
            var (cell, what) in new[]
            {
                (boss.VictorCell, "the victor"),
                (boss.TrophyCell, "the trophy"),
                (letter, "the letter"),
            }
        )
            if (cell is { } place && !thing.Covers(place.x, place.y) && !terrain.CanReach(place.x, place.y))
                yield return new(map, $"{what} needs this cell when the boss has fallen.", place.x, place.y);
    }
}
