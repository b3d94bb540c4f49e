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
        if (score.run.Length > LongestRecording)
            return Unproven("too long");
        if (Recording.Parse(score.run) is not { } run)
            return Unproven("cut or edited");
        if (run.Version != RivalRuns.Rules)
            return new(Refusal.RaceOfAnotherBuild, "of another build");
        if (RaceWeek.OfSeed(run.Seed) is not { } week || week.Number != score.timeAttackId)
            return Unproven("of another race");
        // A recording that is much longer than the claimed time isn't played at all.
        if (run.Steps - MostUnclocked > (long)score.score * GameTime.StepsPerSecond / 1000)
            return Unproven("takes another time");
        return Time(week, run) is not { } time ? Unproven("never gets to its end")
            : time.TotalMilliseconds != score.score ? Unproven("takes another time")
            : null;
    }

    static Objection Unproven(string reason) => new(Refusal.RaceUnproven, reason);

    /// <summary>Runs a recorded race, and returns its time.</summary>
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
