using Velmora.Characters;
using Velmora.Prizes;

namespace Velmora.Presents;

/// <summary>
/// The presents that a long boost brings: coins, gems, and a gift that chance draws. Each is paid once in a boost.
/// </summary>
public static class BoostPresents
{
    /// <summary>The presents, in the order in which they are paid.</summary>
    public enum Step
    {
        Coins,
        Gems,
        Gift,
    }

    static readonly Step[] steps = Enum.GetValues<Step>();

    public static ContentTable Table { get; } = new("rewards/prizes.txt", Prize.Words("chance", "first"));

    static readonly IReadOnlyList<(string Family, Reward Reward, bool IsFirst)> rows = Table.Read(
        (_, row) => (row.Name, new Reward(row.Words), row.Words.Has("first"))
    );

    /// <summary>All that the gift may hold.</summary>
    public static readonly IReadOnlyList<Reward> rewards = [.. rows.Select(row => row.Reward)];

    /// <summary>The clothes that the gift may hold, grouped by family.</summary>
    public static readonly IReadOnlyList<IReadOnlyList<Reward>> families =
    [
        .. rows.Where(row => row.Reward.Prizes is [WearPrize])
            .GroupBy(row => row.Family, row => row.Reward)
            .Select(family => family.ToList()),
    ];

    static SaveManager Save => SaveManager.Instance;

    /// <summary>A present that has just been paid.</summary>
    public sealed record Present(Step Step, Reward Reward);

    /// <summary>Tells whether a present has been paid since the boost began.</summary>
    public static bool IsPaid(Step step) =>
        Save.RewardsReceived.Split(',').ElementAtOrDefault((int)step) == bool.TrueString;

    /// <summary>Gives the player the presents that are due.</summary>
    /// <param name="left">The time that is left of the boost.</param>
    internal static IEnumerable<Present> Pay(TimeSpan left)
    {
        foreach (var step in steps)
        {
            if (left.TotalSeconds <= PaidAbove(step) || IsPaid(step))
                continue;
            Save.RewardsReceived = string.Join(',', steps.Select(other => other == step || IsPaid(other)));
            var reward = step switch
            {
                Step.Coins => new Reward(new CoinPrize(HealthBoostManager.qtyCoinsReward)),
                Step.Gems => new Reward(new GemPrize(HealthBoostManager.qtyGemsReward)),
                _ => GetRandomReward(),
            };
            reward.Own();
            yield return new Present(step, reward);
        }
    }

    /// <summary>Returns the seconds of boost above which a present is paid.</summary>
    static int PaidAbove(Step step) => HealthBoostManager.PortionSeconds * ((int)step + 1);

    /// <summary>Draws the gift. A player's very first one is something to wear.</summary>
    static Reward GetRandomReward()
    {
        if (Save.AlreadyGaveFirstBoostReward)
            return Reward.Draw(rewards);
        Save.AlreadyGaveFirstBoostReward = true;
        var first = Game.Current.Random.Pick([.. rows.Where(row => row.IsFirst).Select(row => row.Reward)]);
        return first.IsOwned ? Reward.Draw(rewards) : first;
    }
}
