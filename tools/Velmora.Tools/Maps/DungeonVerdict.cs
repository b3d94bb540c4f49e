using Velmora.Core;
using Velmora.Dungeon;
using Velmora.Tools.Maps.Players;
using Velmora.World;
using Velmora.World.Maps;
using Velmora.World.Maps.Rules;

namespace Velmora.Tools.Maps;

/// <summary>Plays a dungeon room at each depth at which it can appear. Its enemies are faster the deeper it lies.</summary>
static class DungeonVerdict
{
    const int CarefulTries = 4;
    const int LearnersTries = 40;

    /// <summary>More hearts than a learner loses in a room, so that every hit is counted.</summary>
    public const int ManyHearts = 5;

    public static string Of(MapFile map, List<Fault> faults, Witness witness, bool isQuick)
    {
        var lines = new List<string>();
        IReadOnlyList<Push> pushes = [];
        if (map.Things.Any(thing => thing.Code == TileCodes.PUSHABLE_STONE_PUZZLE))
        {
            if (PuzzleRules.Check(map, faults) is not { } puzzle)
                return "";
            if (puzzle.Lost > 0)
                faults.Add(
                    new(
                        map.Things.First(thing => thing.Code == TileCodes.PUSHABLE_STONE_PUZZLE),
                        map,
                        "this stone can get stuck, and nobody can begin the room anew: let it run in a groove."
                    )
                );
            pushes = puzzle.Pushes;
        }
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
            lines.Add(
                string.Create(
                    CultureInfo.InvariantCulture,
                    $"depth {depth + 1}: {careful.Average(outcome => outcome.Seconds):0} s, {learner.Average(outcome => ManyHearts - outcome.Hearts):0.00} hearts"
                )
            );
        }
        return string.Join("; ", lines);
    }
}
