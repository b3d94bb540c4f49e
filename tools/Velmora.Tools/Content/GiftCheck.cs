using Velmora.Core;
using Velmora.Engine;
using Velmora.Presents;

namespace Velmora.Tools.Content;

/// <summary>What lies in chests and gifts must exist, and its chances must make a whole.</summary>
static class GiftCheck
{
    const float Whole = 100;

    public static ContentTable[] Tables =>
        [DailyRewardManager.Table, TimedChestManager.Table, HealthBoostManager.Table, DailyQuestManager.Table];

    public static IEnumerable<string> Mistakes()
    {
        using var game = GameScene.Create(new Outside());
        var mistakes = new List<string>();
        foreach (var season in TimedChestManager.tables)
            Check(TimedChestManager.Table, $" for {season.Key}", [.. season]);
        Check(HealthBoostManager.Table, "", HealthBoostManager.rewards);
        return mistakes;

        void Check(ContentTable table, string what, IReadOnlyList<Reward> rewards)
        {
            if (MathF.Abs(rewards.Sum(reward => reward.probability) - Whole) > 0.01f)
                mistakes.Add(
                    $"{table.File}: the chances{what} make {rewards.Sum(reward => reward.probability)}, not {Whole}."
                );
            foreach (var lost in rewards.Where(reward => reward is { type: Reward.RewardType.Equipment, Piece: null }))
                mistakes.Add($"{table.File}: no {lost.equipmentCategory} has the number {lost.equipmentId}.");
        }
    }
}
