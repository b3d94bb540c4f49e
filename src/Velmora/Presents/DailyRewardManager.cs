using Velmora.Prizes;
using Velmora.UI;
using Velmora.Waiting;

namespace Velmora.Presents;

/// <summary>
/// A gift a day, from a calendar of seven. The next comes at the player's own midnight; whoever misses a whole day begins
/// with the first again.
/// </summary>
public sealed class DailyRewardManager : Manager<DailyRewardManager>
{
    /// <summary>The day of a gift begins here, so a night owl's streak outlasts midnight.</summary>
    const int DayBegins = 3;
    const int HoursToNoon = 12;

    /// <summary>After the beginning of the day on which he took the last one.</summary>
    static readonly TimeSpan untilMissed = TimeSpan.FromDays(2);

    public static readonly TimeSpan toNextReward = TimeSpan.FromHours(21);

    public static ContentTable Table { get; } = new("rewards/calendar.txt", Prize.Words());

    /// <summary>The calendar, from the first day on.</summary>
    public static readonly IReadOnlyList<Reward> rewards = Table.Read(static (_, row) => new Reward(row.Words));

    readonly StoredMoment taken = new(
        nameof(SaveManager.LocalTimeGotDailyReward),
        nameof(SaveManager.ServerTimeGotDailyReward),
        DayBegins
    );

    readonly Cooldown next;

    public DailyRewardManager() => next = new Cooldown(taken, toNextReward);

    /// <summary>Which gift comes next, from 1 on.</summary>
    public int currentDay
    {
        get => Math.Clamp(Save.CurrentDailyRewardDay, 1, rewards.Count);
        private set => Save.CurrentDailyRewardDay = value;
    }

    public Reward CurrentReward => rewards[currentDay - 1];

    public int remainingSecondsToNextReward => next.SecondsLeft;

    static SaveManager Save => SaveManager.Instance;

    /// <summary>Whoever has been away too long finds the first one.</summary>
    public bool CanGetReward()
    {
        if (!next.IsDue)
            return false;
        if (taken.Age >= untilMissed && currentDay != 1)
            currentDay = 1;
        return true;
    }

    /// <summary>Today's gift is his, and the next one waits.</summary>
    /// <param name="doubleReward">He has seen a film for it.</param>
    public void Take(bool doubleReward)
    {
        using var together = Save.Together();
        var reward = doubleReward ? CurrentReward.Twice : CurrentReward;
        reward.Own();
        reward.Celebrate(delay: 1.5f);
        AdvanceDay();
    }

    void AdvanceDay()
    {
        currentDay = currentDay % rewards.Count + 1;
        next.Begin();
        NotificationManager.Instance.Schedule(
            NotificationManager.NotificationType.DailyReward,
            next.DueAt.Shifted(TimeSpan.FromHours(HoursToNoon))
        );
    }
}
