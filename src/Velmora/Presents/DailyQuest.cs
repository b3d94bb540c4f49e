using Velmora.Enemies;
using Velmora.Prizes;

namespace Velmora.Presents;

/// <summary>A quest: a row of <c>content/rewards/quests.txt</c>, and the player's progress.</summary>
/// <param name="index">The quest's index among those of its size, by which it is saved.</param>
public sealed class DailyQuest(int index, Parameters words)
{
    public enum DailyQuestType
    {
        DefeatEnemies,
        CompleteCampaignStages,
        PlayTimeAttack,
        PlayDungeon,
        CompleteWorkshopStages,
        ChangeHouseDecoration,
    }

    public int index { get; } = index;
    public DailyQuestType type { get; } = words.One<DailyQuestType>("goal");
    public Enemy.EnemyName enemyName { get; } = words.One<Enemy.EnemyName>("enemy");
    public LocationManager.World stageOrEnemyWorld { get; } = words.One<LocationManager.World>("world");
    public int qtyEnemiesOrStages { get; } = words.Number("count", 1);
    public Reward Reward { get; } = new(words);
    public int rewardCoins => Reward.qtyCoins;
    public int rewardGems => Reward.qtyGems;
    public Picture SpriteIcon => Game.Current.Pictures[words.Text("icon")];

    public int progress { get; private set; }
    public bool claimedReward;

    public bool completed => progress >= qtyEnemiesOrStages;

    public string Description => Game.Current.Texts.Format($"DailyQuest{(int)type + 1}", qtyEnemiesOrStages, Subject);

    /// <summary>Whom or where the quest is about; empty if its goal says it all.</summary>
    string Subject =>
        type switch
        {
            DailyQuestType.DefeatEnemies => Game.Current.Texts[$"QuestEnemy{enemyName}"],
            DailyQuestType.CompleteCampaignStages => Game.Current.Texts[$"WorldName{stageOrEnemyWorld.Index}"],
            _ => "",
        };

    /// <summary>Tells whether two quests are so similar that a day should have only one of them.</summary>
    public bool IsLike(DailyQuest other) =>
        type == other.type
        && type switch
        {
            DailyQuestType.DefeatEnemies => enemyName == other.enemyName,
            DailyQuestType.CompleteCampaignStages => stageOrEnemyWorld == other.stageOrEnemyWorld,
            _ => true,
        };

    public bool IsAbout(DailyQuestType goal, Enemy.EnemyName enemy, LocationManager.World world) =>
        goal == type
        && type switch
        {
            DailyQuestType.DefeatEnemies => enemy == enemyName,
            DailyQuestType.CompleteCampaignStages => world == stageOrEnemyWorld,
            _ => true,
        };

    public void Set(int done, bool claimed = false)
    {
        progress = Math.Clamp(done, 0, qtyEnemiesOrStages);
        claimedReward = claimed;
    }

    public void Advance() => Set(progress + 1, claimedReward);
}
