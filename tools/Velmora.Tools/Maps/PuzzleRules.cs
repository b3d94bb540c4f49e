using Velmora.World;
using Velmora.World.Maps;
using Velmora.World.Maps.Rules;

namespace Velmora.Tools.Maps;

/// <summary>Checks that a stone puzzle can be solved, in a number of pushes that suits its world.</summary>
static class PuzzleRules
{
    /// <returns>What the solver found out; null if the puzzle has a fault that keeps it from being played.</returns>
    public static StoneVerdict? Check(MapFile map, List<Fault> faults)
    {
        var solver = new StoneSolver(map, new(map));
        foreach (var stone in map.Things.Where(thing => thing.IsStone))
            if (solver.IsDead(stone.X, stone.Row))
                faults.Add(new(stone, map, "no push brings this stone from here onto a pressure floor."));
        if (faults.Count > 0 || Solve(map, solver, faults) is not { } puzzle)
            return null;
        if (puzzle.Pushes.Count > MostPushes(map))
            faults.Add(new(map, $"{puzzle.Pushes.Count} pushes are too many here; {MostPushes(map)} are enough."));
        return puzzle;
    }

    /// <summary>
    /// Solves the stone puzzle, and reports a fault if it has no solution or if a first push can make it unsolvable.
    /// </summary>
    public static StoneVerdict? Solve(MapFile map, StoneSolver solver, List<Fault> faults)
    {
        if (solver.Solve() is not { } puzzle)
        {
            faults.Add(new(map, "the stones can't be brought onto their floors."));
            return null;
        }
        foreach (var push in puzzle.FatalPushes)
            faults.Add(
                new(
                    map,
                    $"a first push to the {Terrain.Sides[push.Side].Name} from here loses the puzzle.",
                    push.X,
                    push.Row
                )
            );
        return puzzle;
    }

    static int MostPushes(MapFile map) =>
        map.IsHard ? 35
        : map.World == "Forest" ? 15
        : 25;
}
