using Velmora.Tools.Maps.Fights;
using Velmora.World.Maps;

namespace Velmora.Tools.Maps;

/// <summary>Fair enemies: the same hearts everywhere, free ways, and a first second that belongs to the player.</summary>
static class EnemyRules
{
    const int PatrolTime = 240_000;
    const int QuietSteps = 3;
    const int QuietCells = 7;

    public static IEnumerable<Fault> Check(MapFile map, Terrain terrain)
    {
        var foes = map.Things.Where(thing => thing.Code == "E").ToList();
        if (foes.Count == 0 && map.Scene.Count == 0 && !map.Things.Any(thing => thing.Code is "PZF" or "BUD" or "BO"))
            yield return new(map, "nothing ends this stage: it has no enemies, floors, bells or scene.");

        foreach (var foe in foes)
        {
            if (!Behaviour.Hearts.TryGetValue(foe.Template, out var hearts))
            {
                yield return new(foe, map, $"the simulated players don't know the rules of {foe.Template} yet.");
                yield break;
            }
            if (foe.Parameters.Number("hp", hearts) != hearts)
                yield return new(foe, map, $"{foe.Template} has {hearts} hp on every stage.");
            if (terrain.StepsTo(foe.X, foe.Row) < 0)
                yield return new(foe, map, "nobody can get to this enemy.");
            if (foe.Template == "E-SeedShooter" && ShotAt(map, foe) is { } distance and < QuietCells)
                yield return new(
                    foe,
                    map,
                    $"it shoots at the entrance from {distance} cells; give the player cover or {QuietCells}."
                );
        }
        foreach (var fault in Patrols(map, terrain, foes))
            yield return fault;
    }

    /// <summary>Lets everybody walk for four minutes with nobody there.</summary>
    static IEnumerable<Fault> Patrols(MapFile map, Terrain terrain, List<MapThing> foes)
    {
        var fight = new Fight(new(map), hearts: 1, withHero: false);
        var tooNear = new HashSet<int>();
        for (var time = 0; time < PatrolTime; time += 100)
        {
            fight.AdvanceTo(time);
            if (fight.Bump is { } bump)
            {
                var (x, row) = fight.Board.PlaceOf(bump.Cell);
                yield return new(foes[bump.Foe], map, $"after {time / 1000} s its way is blocked at {x},{row}.");
                yield break;
            }
            foreach (var foe in fight.Foes)
            {
                var (x, row) = fight.Board.PlaceOf(foe.Cell);
                if (terrain.StepsTo(x, row) is >= 0 and < QuietSteps && tooNear.Add(foe.Number))
                    yield return new(foes[foe.Number], map, $"it comes within {QuietSteps} steps of the entrance.");
            }
        }
    }

    /// <summary>The distance from which a shooter has a clear shot at the hero's first cell.</summary>
    static int? ShotAt(MapFile map, MapThing shooter)
    {
        var board = new Board(map);
        var (from, to) = (board.CellOf(shooter.X, shooter.Row), board.Start);
        var direction = board.DirectionTo(from, to);
        if (direction == Board.None)
            return null;
        var distance = 1;
        for (var cell = from + board.Steps[direction]; cell != to; cell += board.Steps[direction], distance++)
            if (Stands.StopsShots(board.Grid[cell]))
                return null;
        return distance;
    }
}
