using Velmora.Tools.Maps.Players;
using Velmora.World.Maps;
using Velmora.World.Maps.Rules;

namespace Velmora.Tools.Maps;

/// <summary>Lets simulated players try a map many times, each time in a game of its own.</summary>
static class Tries
{
    /// <summary>How often the careful player tries a stage. He must win every time.</summary>
    public const int Careful = 8;

    /// <summary>How often a learner tries a stage, so that his wins are a percentage.</summary>
    public const int Learner = 100;

    /// <param name="play">Plays the map with the seed that it is given.</param>
    public static Outcome[] Play(int tries, Func<int, Outcome> play)
    {
        var outcomes = new Outcome[tries];
        Parallel.For(0, tries, number => outcomes[number] = play(number + 1));
        return outcomes;
    }

    /// <returns>The outcomes of all tries; null if a careful player can lose.</returns>
    public static Outcome[]? PlayCarefully(MapFile map, IReadOnlyList<Push> pushes, Witness witness, List<Fault> faults)
    {
        var outcomes = Play(Careful, seed => new Attempt(map, pushes, seed) { Witness = witness }.Carefully());
        if (ExplainLoss(map, outcomes) is not { } fault)
            return outcomes;
        faults.Add(fault);
        return null;
    }

    /// <returns>What beat the careful player first, and where; null if he won every time.</returns>
    public static Fault? ExplainLoss(MapFile map, Outcome[] careful)
    {
        var lost = careful.Where(outcome => !outcome.Won).ToList();
        if (lost.Count == 0)
            return null;
        var first = lost[0];
        var often = lost.Count == 1 ? "once" : $"{lost.Count} times";
        return new(
            map,
            first.CauseOfDeath == ""
                ? $"a careful player can't win: here he still is after {first.Seconds:0} s, {often} in {careful.Length}."
                : $"a careful player is hurt here by {first.CauseOfDeath}, after {first.Seconds:0} s, {often} in {careful.Length}.",
            first.Cell.x,
            first.Cell.y
        );
    }
}
