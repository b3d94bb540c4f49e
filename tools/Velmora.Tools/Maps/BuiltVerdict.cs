using Velmora.Tools.Maps.Players;
using Velmora.World;
using Velmora.World.Maps;
using Velmora.World.Maps.Rules;

namespace Velmora.Tools.Maps;

/// <summary>
/// Plays one of the workshop's first stages, and checks that it is as difficult as its header says. The harder of its
/// fights and its stone puzzle decides.
/// </summary>
static class BuiltVerdict
{
    /// <summary>The shortest time that a win may take: a stage that is over sooner is no game.</summary>
    const int ShortestSeconds = 2;

    /// <summary>
    /// The difficulties from easy to hard: the least percentage of learners who win, and the most pushes.
    /// </summary>
    static readonly (string Name, int LeastWins, int MostPushes)[] levels =
    [
        ("easy", 60, 6),
        ("medium", 25, 15),
        ("hard", 10, 25),
    ];

    public static string Of(MapFile map, List<Fault> faults, Witness witness)
    {
        var lines = new List<string>();
        IReadOnlyList<Push> pushes = [];
        if (map.Things.Any(thing => thing.Code == TileCodes.PUZZLE_FLOOR))
        {
            if (PuzzleRules.Solve(map, new(map, new(map)), faults) is not { } puzzle)
                return "";
            pushes = puzzle.Pushes;
            lines.Add($"{pushes.Count} pushes, {puzzle.Steps} steps");
        }

        if (Tries.PlayCarefully(map, pushes, witness, faults) is not { } careful)
            return string.Join("; ", lines);
        lines.Add($"won unhurt in {careful.Average(outcome => outcome.Seconds):0.0} s");
        if (careful.Min(outcome => outcome.Seconds) is var shortest and < ShortestSeconds)
            faults.Add(new(map, $"it is won in {shortest:0.0} s; that is over before one has looked around."));

        var wins = Tries
            .Play(Tries.Learner, seed => new Attempt(map, pushes, seed) { Witness = witness }.AsLearner())
            .Count(outcome => outcome.Won);
        lines.Add($"a learner wins {wins} of {Tries.Learner}");
        var measured = Array.FindIndex(levels, level => wins >= level.LeastWins && pushes.Count <= level.MostPushes);
        if (measured < 0)
            faults.Add(
                new(
                    map,
                    $"it is too hard: let {levels[^1].LeastWins} learners win, with {levels[^1].MostPushes} pushes."
                )
            );
        else if (levels[measured].Name is var name && name != map.Head.Text("difficulty"))
            faults.Add(new(map, $"by play it is {name}, not {map.Head.Text("difficulty")}."));
        return string.Join("; ", lines);
    }
}
