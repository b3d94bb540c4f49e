using Velmora.Prizes;
using static Velmora.Presents.DailyQuest;

namespace Velmora.Presents;

/// <summary>
/// All quests that there are, in three sizes. Each day has one of each size, and the player can fulfil them all on that
/// day.
/// </summary>
public sealed class QuestPool
{
    static readonly string[] sizes = ["Small", "Middle", "Large"];

    public static ContentTable Table { get; } =
        new(
            "rewards/quests.txt",
            new Dictionary<string, ContentKind?>(Prize.Words("goal", "enemy", "world", "count"))
            {
                ["icon"] = ContentKind.Picture,
            }
        );

    readonly List<DailyQuest>[] bySize = Array.ConvertAll(sizes, static _ => new List<DailyQuest>());

    public QuestPool() =>
        Table.Read(
            (_, row) =>
            {
                var size = Array.IndexOf(sizes, row.Name);
                if (size < 0)
                    throw new FormatException($"no quest is \"{row.Name}\".{Likely.Name(row.Name, sizes)}");
                bySize[size].Add(new DailyQuest(bySize[size].Count, row.Words));
                return size;
            }
        );

    /// <summary>The number of sizes, and so of quests a day.</summary>
    public static int Sizes => sizes.Length;

    static SaveManager Save => SaveManager.Instance;

    /// <summary>Chance of its own, so that a race isn't influenced by a quest that is drawn meanwhile.</summary>
    static GameRandom Whims => Game.Current.Whims;

    /// <param name="size">The quest's size, from 0 for the small ones.</param>
    /// <param name="index">The quest's index among those of its size; null is returned if there is none.</param>
    public DailyQuest? Find(int size, int index) => bySize[size].ElementAtOrDefault(index);

    /// <summary>Draws the quests of a day, the small one first. No two are alike.</summary>
    public List<DailyQuest> Draw()
    {
        List<DailyQuest> drawn = [];
        while (drawn.Count < Sizes)
            if (DrawFrom(bySize[drawn.Count]) is { Reward.IsOwned: false } quest && !drawn.Exists(quest.IsLike))
                drawn.Add(quest);
        return drawn;
    }

    /// <summary>
    /// Draws a quest; null if the player couldn't fulfil it. A quest of some world is replaced by one of the player's
    /// present world.
    /// </summary>
    static DailyQuest? DrawFrom(IReadOnlyList<DailyQuest> quests)
    {
        var quest = Whims.Pick(quests);
        if (quest.stageOrEnemyWorld == LocationManager.World.None || Save.currentWorldId >= Worlds.All.Count)
            return CanFulfil(quest.type) ? quest : null;
        var here = Worlds.At(Save.currentWorldId).World;
        var likely = quests.Where(other => other.type == quest.type && other.stageOrEnemyWorld == here).ToList();
        return likely.Count > 0 ? Whims.Pick(likely) : null;
    }

    static bool CanFulfil(DailyQuestType type) =>
        type switch
        {
            DailyQuestType.PlayTimeAttack or DailyQuestType.CompleteWorkshopStages => WorldBadge.IsWon(0),
            DailyQuestType.PlayDungeon => Save is { currentWorldId: >= 1, DungeonTickets: >= 1 },
            // A player who has furnished his house gets this quest less often.
            DailyQuestType.ChangeHouseDecoration => Save.HousePlacedItems == "" || Whims.Percent(50),
            _ => true,
        };
}
