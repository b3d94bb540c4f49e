using Velmora.Engine;
using Velmora.World;
using Velmora.World.Maps;
using Velmora.World.Maps.Rules;

namespace Velmora.Tools.Maps;

/// <summary>
/// Checks that enemies are fair: they have their usual hit points, their paths are free, and they leave the player in
/// peace when he arrives.
/// </summary>
static class EnemyRules
{
    /// <summary>The usual hit points of each enemy template, from the mark on its class.</summary>
    static readonly Dictionary<string, int> hearts = Templates
        .Marked(typeof(Enemy).Assembly)
        .ToDictionary(
            template => template.Mark.Name,
            template => Parameters.Parse(template.Mark.Parameters).Number("hp", 1)
        );

    public static IEnumerable<Fault> Check(MapFile map, Terrain terrain)
    {
        var foes = map.Things.Where(thing => thing.Code == TileCodes.ENEMY).ToList();
        if (
            foes.Count == 0
            && map.Scene.Count == 0
            && !map.Things.Any(thing =>
                thing.Code is TileCodes.PUZZLE_FLOOR or TileCodes.BUTTON_UNLOCK_DOOR or TileCodes.BOSS
            )
        )
            yield return new(map, "nothing ends this stage: it has no enemies, floors, bells or scene.");

        foreach (var foe in foes)
        {
            if (hearts[foe.Template] is var usual && foe.Parameters.Number("hp", usual) != usual)
                yield return new(foe, map, $"{foe.Template} has {usual} hp on every stage.");
            if (!terrain.CanReach(foe.X, foe.Row))
                yield return new(foe, map, "nobody can get to this enemy.");
            if (foe.Template == "E-ToyMatryoshka" && !HasRoomBeside(foe, map, terrain))
                yield return new(foe, map, "she lets nobody out here: leave a free cell beside her.");
        }
        using var watch = new EnemyWatch(map, terrain);
        foreach (var fault in watch.Faults())
            yield return fault;
    }

    static bool HasRoomBeside(MapThing foe, MapFile map, Terrain terrain)
    {
        for (var row = foe.Row - 1; row <= foe.Row + 1; row++)
        for (var x = foe.X - 1; x <= foe.X + 1; x++)
            if (
                terrain.IsOpen(x, row)
                && map.ThingsAt(x, row)
                    .All(thing =>
                        thing.Code is TileCodes.ANIMATED_PROP or TileCodes.PUZZLE_FLOOR or TileCodes.BUTTON_UNLOCK_DOOR
                    )
            )
                return true;
        return false;
    }
}
