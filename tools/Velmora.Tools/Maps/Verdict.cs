using Velmora.Tools.Maps.Fights;
using Velmora.World.Maps;

namespace Velmora.Tools.Maps;

/// <summary>Holds a map against every rule and, if it keeps them, plays it.</summary>
static class Verdict
{
    const int Tries = 200;
    const int LearnersHearts = 2;

    /// <returns>The faults, and in one line how playing went.</returns>
    public static (IReadOnlyList<Fault> Faults, string Line) Of(MapFile map)
    {
        List<Fault> faults = [.. Rules(map)];
        return (faults, faults.Count > 0 || map.IsRoom || map.IsPractice ? "" : Play(map, faults));
    }

    static IEnumerable<Fault> Rules(MapFile map)
    {
        var terrain = new Terrain(map);
        var faults = FileRules.Check(map);
        if (map.IsPractice)
            return faults;
        faults = [.. faults, .. FrameRules.Check(map), .. PieceRules.Check(map, terrain)];
        return faults.Concat(map.IsRoom ? RoomRules.Check(map) : EnemyRules.Check(map, terrain));
    }

    static string Play(MapFile map, List<Fault> faults)
    {
        IReadOnlyList<MapThing> foes = [.. map.Things.Where(thing => thing.Code == "E"), .. Opening.SecondWave(map)];
        var board = new Board(map, foes);
        var lines = new List<string>();
        IAim aim = new BeatEverybody();
        if (map.Things.Any(thing => thing.Code == "SP1"))
        {
            if (Puzzle(map, faults) is not { } puzzle)
                return "";
            lines.Add($"{puzzle.Pushes.Count} pushes, {puzzle.Steps} steps");
            lines.Add($"{100 * puzzle.Lost / puzzle.Positions} % of {puzzle.Positions} positions lost");
            aim = new PushStones(board, puzzle.Pushes);
        }
        if (foes.Count > 0)
            lines.Add(Fight(map, board, aim, faults));
        return string.Join("; ", lines);
    }

    static StoneVerdict? Puzzle(MapFile map, List<Fault> faults)
    {
        var solver = new StoneSolver(map, new(map));
        foreach (var stone in map.Things.Where(thing => thing.Code == "SP1"))
            if (solver.IsDead(stone.X, stone.Row))
                faults.Add(new(stone, map, "no push brings this stone from here onto a pressure floor."));
        if (faults.Count > 0)
            return null;

        if (solver.Solve() is not { } puzzle)
        {
            faults.Add(new(map, "the stones can't be brought onto their floors."));
            return null;
        }
        if (puzzle.Pushes.Count > MostPushes(map))
            faults.Add(new(map, $"{puzzle.Pushes.Count} pushes are too many here; {MostPushes(map)} are enough."));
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

    static string Fight(MapFile map, Board board, IAim aim, List<Fault> faults)
    {
        var careful = Players.Careful(board, aim);
        if (!careful.Won)
            faults.Add(new(map, "a careful player can't win here."));
        else if (careful.Lost > 0)
            faults.Add(new(map, $"a careful player loses {careful.Lost} hearts here."));

        var survived = Players.Learner(board, aim, Tries, LearnersHearts);
        var wanted =
            Tries
            / (
                map.IsHard ? 5
                : map is { World: "Forest", Number: <= 8 } ? 2
                : 3
            );
        if (survived < wanted)
            faults.Add(new(map, $"a learner survives {survived} of {Tries} tries; {wanted} are fair."));
        return $"won unhurt in {careful.Time / 1000} s; learner survives {survived} of {Tries}";
    }
}
