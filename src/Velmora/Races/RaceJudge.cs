using Velmora.Online;
using Velmora.Play;
using Velmora.Start;

namespace Velmora.Races;

/// <summary>Runs a player's race again, in the real game without a window: his time counts if that clock shows it.</summary>
public static class RaceJudge
{
    /// <summary>The clock stands still between two stages, and as long as he only strikes the air at the start.</summary>
    const int MostUnclocked = 5 * 60 * GameTime.StepsPerSecond;

    /// <summary>Signs. A minute takes about a thousand.</summary>
    const int Longest = 64 * 1024;

    /// <summary>Behind its cover a race takes so long to begin, and after its last key a blow still falls.</summary>
    const int MoreSteps = 2 * GameTime.StepsPerSecond;

    /// <returns>Why it is no such run, or null.</returns>
    public static Objection? Objection(SaveTimeAttackScore score)
    {
        var recording = score.run.Length > Longest ? null : Recording.Parse(score.run);
        if (recording is not null && recording.Version != RivalRuns.Rules)
            return new(Refusal.RaceOfAnotherBuild, "of another build");
        return Reason(score, recording) is { } reason ? new(Refusal.RaceUnproven, reason) : null;
    }

    static string? Reason(SaveTimeAttackScore score, Recording? recording)
    {
        if (score.run.Length > Longest)
            return "too long";
        if (recording is not { } run)
            return "cut or edited";
        if (RaceWeek.OfSeed(run.Seed) is not { } week || week.Number != score.timeAttackId)
            return "of another race";
        // Whoever claims a minute isn't watched for half an hour.
        if (run.Steps - MostUnclocked > (long)score.score * GameTime.StepsPerSecond / 1000)
            return "takes another time";
        return Time(week, run) is not { } time ? "never gets to its end"
            : time.TotalMilliseconds != score.score ? "takes another time"
            : null;
    }

    /// <returns>Null if it doesn't get to the end.</returns>
    public static TimeSpan? Time(RaceWeek week, Recording recording)
    {
        using var game = GameScene.Create(new Outside());
        var run = new TimeAttackRun(week) { Replay = recording };
        run.Begin();
        for (var steps = recording.Steps + MoreSteps; steps > 0 && !run.IsOver; steps--)
            game.Step();
        return run.IsOver ? TimeAttackManager.Instance.currentTime : null;
    }
}
