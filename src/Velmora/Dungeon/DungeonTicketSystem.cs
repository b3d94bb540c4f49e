using Velmora.UI;
using Velmora.Waiting;

namespace Velmora.Dungeon;

/// <summary>
/// The dungeon's two clocks: each day begins at its first depth, each week with another relic. They are asked only while
/// somebody looks, so a run that goes on past midnight stays as it is. Entering costs nothing.
/// </summary>
public sealed class DungeonTicketSystem : Manager<DungeonTicketSystem>
{
    const int SecondsADay = 24 * 60 * 60;

    readonly StoredMoment difficultyReset = new(
        nameof(SaveManager.LocalTimeDifficultyReset),
        nameof(SaveManager.ServerTimeDifficultyReset),
        dayBegins: 0
    );

    readonly StoredMoment startedWeeklyRelic = new(
        nameof(SaveManager.LocalTimeStartedWeeklyRelic),
        nameof(SaveManager.ServerTimeStartedWeeklyRelic),
        dayBegins: 0
    );

    /// <summary>Each screen that shows a countdown.</summary>
    readonly Holds watchers = new();

    /// <summary>A new day or a new week has begun before his eyes.</summary>
    public event Action? PeriodBegan;

    protected override void OnCreated() => watchers.Changed += Watch;

    /// <summary>The countdowns run as long as the watcher is there.</summary>
    public Hold StartCountdown(Component watcher) => watchers.Take(watcher);

    void Watch(bool isWatched)
    {
        CancelCall(Tick);
        if (!isWatched)
            return;
        Tick();
        CallEvery(realSeconds: 1, Tick);
    }

    void Tick()
    {
        var isNewDay = CheckReset(difficultyReset, days: 1, DungeonManager.Instance.ResetDifficulty, out var day);
        var isNewWeek = CheckReset(startedWeeklyRelic, days: 7, DungeonManager.Instance.Relic.ResetRelic, out var week);
        SharedCounters.Instance.UpdateTimeToResetDungeonDifficulty(day);
        SharedCounters.Instance.UpdateTimeToResetDungeonWeeklyRelic(week, showDays: week >= SecondsADay);
        if (isNewDay || isNewWeek)
            PeriodBegan?.Invoke();
    }

    /// <summary>However long ago a period has ended, only one follows it. It begins at the last midnight.</summary>
    static bool CheckReset(StoredMoment began, int days, Action reset, out int secondsLeft)
    {
        var period = new Cooldown(began, TimeSpan.FromDays(days));
        // Whoever comes for the first time has nothing to lose.
        var isOver = began.Age is not null && period.IsDue;
        if (isOver)
            reset();
        if (period.IsDue)
            began.SetNow();
        secondsLeft = period.SecondsLeft;
        return isOver;
    }
}
