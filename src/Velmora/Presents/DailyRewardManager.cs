using Velmora.Prizes;
using Velmora.UI;
using Velmora.Waiting;

namespace Velmora.Presents;

/// <summary>
/// Gives a gift a day, from a calendar of seven. The next one comes at the player's own midnight. After a whole missed
/// day the calendar begins again.
/// </summary>
public sealed class DailyRewardManager : Manager<DailyRewardManager>
{
    /// <summary>
    /// The hour of the day at which a gift counts as taken, whenever the player took it. The next gift is there at
    /// midnight, but a day is only missed from this hour of the following night on: many play past midnight.
    /// </summary>
    const int DayBegins = 3;

    /// <summary>The hours from the next gift to the message about it, which mustn't come at midnight.</summary>
    const int HoursToNoon = 12;

    /// <summary>The time after a gift at which a whole day has been missed.</summary>
    static readonly TimeSpan untilMissed = TimeSpan.FromDays(2);

    /// <summary>The time from <see cref="DayBegins"/> to the next midnight.</summary>
    public static readonly TimeSpan toNextReward = TimeSpan.FromHours(24 - DayBegins);

    public static ContentTable Table { get; } = new("rewards/calendar.txt", Prize.Words());

    /// <summary>The gifts of the calendar, from the first day on.</summary>
    public static readonly IReadOnlyList<Reward> rewards = Table.Read(static (_, row) => new Reward(row.Words));

    readonly StoredMoment taken = new(
        nameof(SaveManager.LocalTimeGotDailyReward),
        nameof(SaveManager.ServerTimeGotDailyReward),
        DayBegins
    );

    readonly Cooldown next;

    public DailyRewardManager() => next = new Cooldown(taken, toNextReward);

    /// <summary>The day of the next gift, from 1 on.</summary>
    public int currentDay
    {
        get => Math.Clamp(Save.CurrentDailyRewardDay, 1, rewards.Count);
        private set => Save.CurrentDailyRewardDay = value;
    }

    public Reward CurrentReward => rewards[currentDay - 1];

    public int remainingSecondsToNextReward => next.SecondsLeft;

    static SaveManager Save => SaveManager.Instance;

    /// <summary>
    /// Tells whether today's gift can be taken. If so, <see cref="CurrentReward"/> is up to date: after a missed day it
    /// is the first one again.
    /// </summary>
    public bool CanGetReward()
    {
        if (!next.IsDue)
            return false;
        RestartAfterMissedDay();
        return true;
    }

    void RestartAfterMissedDay()
    {
        if (taken.Age >= untilMissed && currentDay != 1)
            currentDay = 1;
    }

    /// <summary>Gives the player today's gift, and begins the wait for the next one.</summary>
    /// <param name="doubleReward">Whether the gift counts twice, because the player has watched a film.</param>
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
