using Velmora.UI;
using Velmora.Waiting;

namespace Velmora.Dungeon;

/// <summary>
/// Resets the dungeon: a new day begins with the first depth, a new week with another relic. This is only checked while
/// a screen shows the countdowns, so a run that lasts beyond midnight isn't changed. Entering the dungeon costs
/// nothing.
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

    /// <summary>Held by each screen that shows a countdown.</summary>
    readonly Holds countdownHolds = new();

    /// <summary>Raised when a new day or week begins while a screen shows the countdown.</summary>
    public event Action? PeriodBegan;

    protected override void OnCreated() => countdownHolds.Changed += Watch;

    /// <summary>Runs the countdowns as long as the watcher exists.</summary>
    public Hold StartCountdown(Component watcher) => countdownHolds.Take(watcher);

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

    /// <summary>
    /// Begins a new period if the last one is over. However long ago that was, there is only one new period, which
    /// began at the last midnight.
    /// </summary>
    static bool CheckReset(StoredMoment began, int days, Action reset, out int secondsLeft)
    {
        var period = new Cooldown(began, TimeSpan.FromDays(days));
        // On the first visit there is nothing to reset.
        var isOver = began.Age is not null && period.IsDue;
        if (isOver)
            reset();
        if (period.IsDue)
            began.SetNow();
        secondsLeft = period.SecondsLeft;
        return isOver;
    }
}
