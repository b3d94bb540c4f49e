using Velmora.Tools.Maps.Players;
using Velmora.World.Maps;
using Velmora.World.Maps.Rules;

namespace Velmora.Tools.Maps;

/// <summary>
/// Plays a stage of a race. Hits cost time there instead of hearts, so only the players' times are judged.
/// </summary>
static class RaceVerdict
{
    const int ShortestSeconds = 8;
    const int LongestSeconds = 15;

    public static string Of(MapFile map, List<Fault> faults, Witness witness)
    {
        var pushes = map.Things.Any(thing => thing.IsStone) ? PuzzleRules.Check(map, faults)?.Pushes : [];
        if (pushes is null)
            return "";
        var careful = Seconds(Tries.Careful, Racer.Careful);
        var learner = Seconds(Tries.Learner, Racer.Learner);
        if (careful.Concat(learner).Count(time => time is null) is var lost and > 0)
        {
            faults.Add(new(map, $"{lost} of {Tries.Careful + Tries.Learner} runs never end."));
            return "";
        }
        var quick = careful.Average()!.Value;
        var slow = learner.Average()!.Value;
        if (quick is < ShortestSeconds or > LongestSeconds)
            faults.Add(
                new(map, $"a careful player takes {quick:0.0} s; make it {ShortestSeconds} to {LongestSeconds}.")
            );
        if (slow > 2 * quick)
            faults.Add(new(map, $"a learner takes {slow:0.0} s, more than twice the careful player's {quick:0.0}."));
        return $"{(pushes.Count > 0 ? $"{pushes.Count} pushes; " : "")}careful {quick:0.0} s, learner {slow:0.0} s";

        // The time of each run; null if it never ends.
        double?[] Seconds(int tries, Racer racer)
        {
            var seconds = new double?[tries];
            Parallel.For(
                0,
                tries,
                number => seconds[number] = racer.Run([map], [pushes], 1, number + 1, witness)?.Time.TotalSeconds
            );
            return seconds;
        }
    }
}
