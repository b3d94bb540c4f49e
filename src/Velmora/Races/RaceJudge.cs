using Velmora.Online;
using Velmora.Play;
using Velmora.Start;

namespace Velmora.Races;

/// <summary>
/// Checks a player's race by running it again, in the real game but without a window. His time counts if the clock
/// shows the same.
/// </summary>
public static class RaceJudge
{
    /// <summary>
    /// Steps that a run may last beyond its time: the clock stands still between two stages, and before the hero's
    /// first step.
    /// </summary>
    const int MostUnclocked = 5 * 60 * GameTime.StepsPerSecond;

    /// <summary>The longest recording, in characters. A minute takes about a thousand.</summary>
    const int LongestRecording = 64 * 1024;

    /// <summary>
    /// Steps beyond the recording: the race begins behind a cover, and after the last key a blow still falls.
    /// </summary>
    const int MoreSteps = 2 * GameTime.StepsPerSecond;

    /// <returns>Why the run doesn't count; null if it does.</returns>
    public static Objection? Objection(SaveTimeAttackScore score)
    {
        var recording = score.run.Length > LongestRecording ? null : Recording.Parse(score.run);
        if (recording is not null && recording.Version != RivalRuns.Rules)
            return new(Refusal.RaceOfAnotherBuild, "of another build");
        return Reason(score, recording) is { } reason ? new(Refusal.RaceUnproven, reason) : null;
    }

    static string? Reason(SaveTimeAttackScore score, Recording? recording)
    {
        if (score.run.Length > LongestRecording)
            return "too long";
        if (recording is not { } run)
            return "cut or edited";
        if (RaceWeek.OfSeed(run.Seed) is not { } week || week.Number != score.timeAttackId)
            return "of another race";
        // A recording that is much longer than the claimed time isn't played at all.
        if (run.Steps - MostUnclocked > (long)score.score * GameTime.StepsPerSecond / 1000)
            return "takes another time";
        return Time(week, run) is not { } time ? "never gets to its end"
            : time.TotalMilliseconds != score.score ? "takes another time"
            : null;
    }

    /// <returns>Null if the recording doesn't reach the end.</returns>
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
