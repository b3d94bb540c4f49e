using Velmora.Prizes;
using Velmora.TownLife;
using Velmora.Waiting;

namespace Velmora.Presents;

/// <summary>A chest to open every three hours. Its possible prizes follow the season.</summary>
public sealed class TimedChestManager : Manager<TimedChestManager>
{
    public const int hoursToNextReward = 3;

    /// <summary>The name of the table outside all seasons.</summary>
    const string Plain = nameof(Plain);

    public static ContentTable Table { get; } = new("rewards/chests.txt", Prize.Words("chance"));

    /// <summary>The possible prizes by season. A row may belong to several.</summary>
    public static readonly ILookup<string, Reward> tables = Table
        .Read((_, row) => (Seasons: row.Name.Split('+'), Reward: new Reward(row.Words)))
        .SelectMany(row => row.Seasons, (row, season) => (Season: season, row.Reward))
        .ToLookup(row => row.Season, row => row.Reward);

    readonly Cooldown next = new(
        new StoredMoment(nameof(SaveManager.LocalTimeGotTimedChest), nameof(SaveManager.ServerTimeGotTimedChest)),
        TimeSpan.FromHours(hoursToNextReward)
    );

    /// <summary>The current season. Its name also chooses the pictures.</summary>
    public static string Season
    {
        get
        {
            var season = SpecialEventsManager.Instance.currentEvent.eventName;
            return season == SpecialEventsManager.SpecialEventName.None ? Plain : $"{season}";
        }
    }

    public static IReadOnlyList<Reward> rewards => [.. tables[Season]];

    public int remainingSecondsToNextReward => next.SecondsLeft;

    /// <summary>Tells whether a chest can be opened. One that a film has paid for can be opened at once.</summary>
    public bool CanGetReward() => next.IsDue || SaveManager.Instance.HasPaidTimedChest;

    /// <summary>Begins the wait for the next chest. A chest that a film has paid for doesn't call this.</summary>
    public void SetGetReward()
    {
        next.Begin();
        NotificationManager.Instance.Schedule(NotificationManager.NotificationType.TimedChest, next.DueAt);
    }

    public static Reward GetRandomReward() => Reward.Draw(rewards);
}
