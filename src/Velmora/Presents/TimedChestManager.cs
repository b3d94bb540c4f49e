using Velmora.Prizes;
using Velmora.TownLife;
using Velmora.Waiting;

namespace Velmora.Presents;

/// <summary>A chest every three hours. What it may hold follows the season.</summary>
public sealed class TimedChestManager : Manager<TimedChestManager>
{
    public const int hoursToNextReward = 3;

    /// <summary>Outside all seasons.</summary>
    const string Plain = nameof(Plain);

    public static ContentTable Table { get; } = new("rewards/chests.txt", Prize.Words("chance"));

    /// <summary>By season. One row may serve several.</summary>
    public static readonly ILookup<string, Reward> tables = Table
        .Read((_, row) => (Seasons: row.Name.Split('+'), Reward: new Reward(row.Words)))
        .SelectMany(row => row.Seasons, (row, season) => (Season: season, row.Reward))
        .ToLookup(row => row.Season, row => row.Reward);

    readonly Cooldown next = new(
        new StoredMoment(nameof(SaveManager.LocalTimeGotTimedChest), nameof(SaveManager.ServerTimeGotTimedChest)),
        TimeSpan.FromHours(hoursToNextReward)
    );

    /// <summary>Names its pictures, too.</summary>
    public static string Season =>
        SpecialEventsManager.Instance.currentEvent.eventName
            is var name
                and not SpecialEventsManager.SpecialEventName.None
            ? $"{name}"
            : Plain;

    public static IReadOnlyList<Reward> rewards => [.. tables[Season]];

    public int remainingSecondsToNextReward => next.SecondsLeft;

    /// <summary>One that a film has paid for waits for him, too.</summary>
    public bool CanGetReward() => next.IsDue || SaveManager.Instance.HasPaidTimedChest;

    /// <summary>He has opened one. A film opens another, but moves nothing.</summary>
    public void SetGetReward()
    {
        next.Begin();
        NotificationManager.Instance.Schedule(NotificationManager.NotificationType.TimedChest, next.DueAt);
    }

    public static Reward GetRandomReward() => Reward.Draw(rewards);
}
