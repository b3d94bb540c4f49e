using Velmora.Core;
using Velmora.Dungeon;
using Velmora.Engine;
using Velmora.Presents;
using Velmora.Prizes;
using Velmora.Progression;
using Velmora.Start;

namespace Velmora.Tools.Content;

/// <summary>Checks that all prizes exist, and that the chances of each draw add up to 100 %.</summary>
static class GiftCheck
{
    const float AllPercent = 100;

    public static ContentTable[] Tables =>
        [
            DailyRewardManager.Table,
            TimedChestManager.Table,
            BoostPresents.Table,
            QuestPool.Table,
            DungeonContent.Table,
            LevelReward.Table,
        ];

    public static IEnumerable<string> Mistakes()
    {
        using var game = GameScene.Create(new Outside());
        return
        [
            .. Tables.SelectMany(MistakesIn),
            .. TimedChestManager.tables.SelectMany(season =>
                MistakesInChances(TimedChestManager.Table, season, season.Key)
            ),
            .. DungeonContent.tables.SelectMany(chest => MistakesInChances(DungeonContent.Table, chest, chest.Key)),
            .. MistakesInChances(BoostPresents.Table, BoostPresents.rewards, "the gift"),
            .. from chest in DungeonContent.All
            where chest.IsChest && !chest.Rewards.Any()
            select $"{DungeonContent.Table.File}: nothing is in {chest.chestType}-{chest.contentLevel}.",
            .. from level in Enumerable.Range(2, LevelingSystem.Instance.maxLevel - 1)
            where LevelReward.All.ElementAtOrDefault(level - 2)?.level != level
            select $"{LevelReward.Table.File}: row {level - 1} should be level {level}.",
        ];
    }

    static IEnumerable<string> MistakesIn(ContentTable table) =>
        from row in table.Rows()
        from prize in Prize.In(row.Words)
        let mistake = prize is SkillPrize skill && table != LevelReward.Table
            ? $"only levels can give {skill.Attribute}"
            : prize.Mistake
        where mistake is not null
        select $"{table.File}, row {row.Row}: {mistake}.";

    static IEnumerable<string> MistakesInChances(ContentTable table, IEnumerable<Reward> rewards, string of)
    {
        var sum = rewards.Sum(static reward => reward.probability);
        if (MathF.Abs(sum - AllPercent) > 0.01f)
            yield return $"{table.File}: the chances of {of} make {sum}, not {AllPercent}.";
    }
}
