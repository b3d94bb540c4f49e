using Velmora.Play;
using Velmora.Races;
using Velmora.Tools.Maps.Players;

namespace Velmora.Server.Tests;

/// <summary>Real runs by simulated players, as the game would send them.</summary>
static class TestRun
{
    /// <param name="slowness">From the quickest to the slowest.</param>
    public static SaveTimeAttackScore Of(int player, RaceWeek week, int slowness) =>
        Of(player, week, RaceCourse.Of(week.Number).Fresh(slowness));

    /// <summary>Made-up racers' runs lie in every copy of the game.</summary>
    public static SaveTimeAttackScore OfRival(int player, RaceWeek week, int place) =>
        Of(player, week, RivalRuns.Of(week.Number).ElementAt(place));

    static SaveTimeAttackScore Of(int player, RaceWeek week, (int Milliseconds, Recording Run) best)
    {
        var parts = best.Run.ToString().Split(';');
        parts[0] = $"{week.Seed:x}";
        parts[1] = $"{RivalRuns.Rules}";
        return new()
        {
            userId = player,
            timeAttackId = week.Number,
            score = best.Milliseconds,
            run = string.Join(';', parts),
        };
    }
}
