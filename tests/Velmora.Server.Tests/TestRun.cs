using Velmora.Races;

namespace Velmora.Server.Tests;

/// <summary>What somebody has really run, as a player sends it.</summary>
static class TestRun
{
    /// <param name="place">From 0, the fastest.</param>
    public static SaveTimeAttackScore Of(int player, RaceWeek week, int place)
    {
        var (milliseconds, run) = RivalRuns.Of(week.Number).ElementAt(place);
        var parts = run.ToString().Split(';');
        (parts[0], parts[1]) = ($"{week.Seed:x}", $"{RivalRuns.Rules}");
        return new()
        {
            userId = player,
            timeAttackId = week.Number,
            score = milliseconds,
            run = string.Join(';', parts),
        };
    }
}
