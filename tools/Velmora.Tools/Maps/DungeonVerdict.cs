using Velmora.Core;
using Velmora.Dungeon;
using Velmora.Tools.Maps.Players;
using Velmora.World.Maps;
using Velmora.World.Maps.Rules;

namespace Velmora.Tools.Maps;

/// <summary>
/// Plays a dungeon room at each depth at which it can appear. Its enemies are faster the deeper it lies.
/// </summary>
static class DungeonVerdict
{
    const int CarefulTries = 4;
    const int LearnersTries = 40;

    /// <summary>More hearts than a learner loses in a room, so that every hit is counted.</summary>
    public const int ManyHearts = 5;

    /// <summary>Plays the room, and adds to the faults what is wrong with it.</summary>
    /// <returns>
    /// The time and the lost hearts at each depth that can be won, such as "depth 1: 20 s, 0.50 hearts"; "" if the room
    /// can't be played.
    /// </returns>
    public static string Of(MapFile map, List<Fault> faults, Witness witness, bool isQuick)
    {
        if (PushesFor(map, faults) is not { } pushes)
            return "";
        var lines = new List<string>();
        foreach (var depth in Descent.DepthsOf(map.Head.Text("pool")).TakeLast(isQuick ? 1 : int.MaxValue))
        {
            Attempt Play(int seed) =>
                new(map, pushes, seed)
                {
                    Witness = witness,
                    Prepare = _ => SaveManager.Instance.DungeonDifficulty = depth,
                };
            var careful = Tries.Play(CarefulTries, seed => Play(seed).Carefully());
            if (Tries.ExplainLoss(map, careful) is { } fault)
            {
                faults.Add(fault with { Rule = $"at depth {depth + 1} {fault.Rule}" });
                continue;
            }
            var learner = Tries.Play(LearnersTries, seed => Play(seed).AsLearner(ManyHearts));
            var seconds = careful.Average(outcome => outcome.Seconds);
            var lostHearts = learner.Average(outcome => ManyHearts - outcome.Hearts);
            lines.Add($"depth {depth + 1}: {seconds:0} s, {lostHearts:0.00} hearts");
        }
        return string.Join("; ", lines);
    }

    /// <summary>
    /// Returns the pushes that solve the room's puzzle, and adds to the faults what is wrong with that; null if a fault
    /// keeps the room from being played.
    /// </summary>
    static IReadOnlyList<Push>? PushesFor(MapFile map, List<Fault> faults)
    {
        if (map.Things.FirstOrDefault(thing => thing.IsStone) is not { } stone)
            return [];
        if (PuzzleRules.Check(map, faults) is not { } puzzle)
            return null;
        if (puzzle.Lost > 0)
            faults.Add(
                new(stone, map, "this stone can get stuck, and nobody can begin the room anew: let it run in a groove.")
            );
        return puzzle.Pushes;
    }
}
