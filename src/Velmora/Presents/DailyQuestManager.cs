using Velmora.Enemies;
using Velmora.Journal;
using Velmora.Online;
using Velmora.Prizes;
using Velmora.UI;
using Velmora.Waiting;
using static Velmora.Presents.DailyQuest;

namespace Velmora.Presents;

/// <summary>
/// Three quests a day: a small one, a middle one and a large one, drawn so that he can fulfil them where he is. The next
/// three take their place, whatever became of them.
/// </summary>
public sealed class DailyQuestManager : Manager<DailyQuestManager>, ILoadsSave
{
    public const int gemReward = 10;

    static readonly string[] sizes = ["Small", "Middle", "Large"];

    public static ContentTable Table { get; } =
        new(
            "rewards/quests.txt",
            new Dictionary<string, ContentKind?>(Prize.Words("goal", "enemy", "world", "count"))
            {
                ["icon"] = ContentKind.Picture,
            }
        );

    /// <summary>By size.</summary>
    readonly List<DailyQuest>[] tiers =
    [
        [],
        [],
        [],
    ];

    readonly Cooldown next = new(
        new StoredMoment(nameof(SaveManager.TimeStartedQuest), nameof(SaveManager.ServerTimeStartedQuest)),
        TimeSpan.FromHours(21)
    );

    public readonly List<DailyQuest> currentQuests = [];

    bool haveNewQuest;

    public DailyQuestManager() =>
        Table.Read(
            (_, row) =>
            {
                var size = Array.IndexOf(sizes, row.Name);
                if (size < 0)
                    throw new FormatException($"no quest is \"{row.Name}\".{Likely.Name(row.Name, sizes)}");
                tiers[size].Add(new DailyQuest(tiers[size].Count, row.Words));
                return size;
            }
        );

    /// <summary>Others have taken their place, or one is fulfilled or paid.</summary>
    public event Action? Changed;

    /// <summary>Since he last looked there are new ones, or something can be fetched.</summary>
    public bool HasNews
    {
        get => haveNewQuest || currentQuests.Count == 0;
        set
        {
            haveNewQuest = value;
            Changed?.Invoke();
        }
    }

    public bool currentQuestsCompleted => currentQuests.Count > 0 && currentQuests.TrueForAll(quest => quest.completed);

    /// <summary>Something can be fetched.</summary>
    public bool HasReward =>
        currentQuests.Exists(quest => quest is { completed: true, claimedReward: false })
        || (currentQuestsCompleted && !Save.FinishedAllDailyQuestsAndGotReward);

    public int remainingSecondsToNextQuest => next.SecondsLeft;

    static SaveManager Save => SaveManager.Instance;

    protected override void Start()
    {
        // He has left the game alone, perhaps for a night: once it is known how long that was.
        Game.Outside.Screen.FocusChanged += hasFocus =>
        {
            if (hasFocus)
                CheckIfQuestTimeEnded();
        };
        ServerTime.Instance.Told += () => CheckIfQuestTimeEnded();
        var places = LocationManager.Instance;
        places.Entered += place =>
        {
            // They wait for him there. What he does from now on counts, though he hasn't looked yet.
            if (place is TownLife.Town && currentQuests.Count == 0)
                SetRandomQuests(isFirstQuest: false);
        };
        places.EnemyBeaten += enemy =>
        {
            if (places.currentLocation is { HelpsQuests: true })
                LogQuestProgress(DailyQuestType.DefeatEnemies, enemy.enemyName);
        };
        places.Won += stage =>
        {
            if (stage is CampaignStage { bossStage: false })
                LogQuestProgress(DailyQuestType.CompleteCampaignStages, world: places.PlayedWorld.World);
        };
    }

    // ---- Loading and saving

    /// <summary>What can't be read, or has no date, makes room for new ones.</summary>
    public void LoadSave(SaveManager save)
    {
        currentQuests.Clear();
        if (save.CurrentQuests == "")
            return;
        var entries = SavedList.Entries(save.CurrentQuests, 3, Game.Outside.Log, '|').ToList();
        var isWhole =
            entries.Count == tiers.Length
            && entries.Index().All(entry => entry.Item[0] >= 0 && entry.Item[0] < tiers[entry.Index].Count);
        if (!isWhole)
        {
            SetRandomQuests(isFirstQuest: false);
            return;
        }
        foreach (var (tier, entry) in entries.Index())
        {
            currentQuests.Add(tiers[tier][entry[0]]);
            currentQuests[tier].Set(entry[1], claimed: entry[2] == 1);
        }
        if (!CheckIfQuestTimeEnded())
            HasNews = HasReward;
    }

    void SaveCurrentQuests() =>
        Save.CurrentQuests = string.Join(
            '|',
            currentQuests.Select(quest => $"{quest.index},{quest.progress},{(quest.claimedReward ? 1 : 0)}")
        );

    // ---- Drawing

    /// <summary>The first three come when he first looks.</summary>
    public void LoadFirstQuests()
    {
        if (currentQuests.Count == 0)
            SetRandomQuests(isFirstQuest: true);
    }

    /// <returns>Whether new ones have come. What the old ones would have paid is lost.</returns>
    public bool CheckIfQuestTimeEnded()
    {
        if (currentQuests.Count == 0 || !next.IsDue)
            return false;
        SetRandomQuests(isFirstQuest: false);
        return true;
    }

    void SetRandomQuests(bool isFirstQuest)
    {
        currentQuests.Clear();
        while (currentQuests.Count < tiers.Length)
            if (
                Draw(tiers[currentQuests.Count]) is { Reward.IsOwned: false } quest
                && !currentQuests.Exists(quest.IsLike)
            )
                currentQuests.Add(quest);
        currentQuests.ForEach(static quest => quest.Set(0));
        using (Save.Together())
        {
            SaveCurrentQuests();
            next.Begin();
            Save.FinishedAllDailyQuestsAndGotReward = false;
        }
        AnalyticsManager.LogEvent("dailyquest_begin");
        HasNews = !isFirstQuest;
    }

    /// <summary>
    /// One of his present world, if it belongs to a world at all. Null for one that he couldn't fulfil. A race in which they
    /// come keeps its own chance.
    /// </summary>
    DailyQuest? Draw(IReadOnlyList<DailyQuest> tier)
    {
        var quest = Game.Whims.Pick(tier);
        if (quest.stageOrEnemyWorld == LocationManager.World.None || Save.currentWorldId >= Worlds.All.Count)
            return CanFulfil(quest.type) ? quest : null;
        var here = Worlds.At(Save.currentWorldId).World;
        var likely = tier.Where(other => other.type == quest.type && other.stageOrEnemyWorld == here).ToList();
        return likely.Count > 0 ? Game.Whims.Pick(likely) : null;
    }

    bool CanFulfil(DailyQuestType type) =>
        type switch
        {
            DailyQuestType.PlayTimeAttack or DailyQuestType.CompleteWorkshopStages => WorldBadge.IsWon(0),
            DailyQuestType.PlayDungeon => Save is { currentWorldId: >= 1, DungeonTickets: >= 1 },
            // Whoever has furnished his house is asked less often.
            DailyQuestType.ChangeHouseDecoration => Save.HousePlacedItems == "" || Game.Whims.Percent(50),
            _ => true,
        };

    // ---- Progress

    /// <summary>He has done something of that kind. One deed may count for several quests.</summary>
    public void LogQuestProgress(
        DailyQuestType progressType,
        Enemy.EnemyName enemyName = Enemy.EnemyName.None,
        LocationManager.World world = LocationManager.World.None
    )
    {
        foreach (var quest in currentQuests)
        {
            if (quest.completed || !quest.IsAbout(progressType, enemyName, world))
                continue;
            // The last step of an old one: it is too late, and the new ones have nothing to do with it.
            if (quest.progress + 1 == quest.qtyEnemiesOrStages && CheckIfQuestTimeEnded())
                return;
            quest.Advance();
            SaveCurrentQuests();
            if (!quest.completed)
                continue;
            StartRoutine(Announce(quest.SpriteIcon, quest.Description));
            HasNews = true;
        }
    }

    /// <summary>
    /// Its card would hide whoever still fights him, or falls at that moment as a king does, and a screen would hide the card.
    /// </summary>
    static IEnumerator<Wait> Announce(Picture icon, string description)
    {
        yield return Wait.Until(static () =>
            ScreenDailyQuest.Instance.IsShown
            || ScreenNotifications.Instance.IsFree
                && InputManager.Instance.detectionEnabled
                && LocationManager.Instance.currentLocation is null or { IsCalm: true }
        );
        // The list says so itself.
        if (!ScreenDailyQuest.Instance.IsShown)
            ScreenNotifications.Instance.ShowQuestDoneNotification(icon, description);
    }

    // ---- What they pay

    /// <summary>Once.</summary>
    public void Claim(DailyQuest quest, float delay)
    {
        if (quest is not { completed: true, claimedReward: false } || !currentQuests.Contains(quest))
            return;
        using (Save.Together())
        {
            quest.claimedReward = true;
            SaveCurrentQuests();
            quest.Reward.Own();
        }
        quest.Reward.Celebrate(delay);
        Changed?.Invoke();
    }

    /// <summary>For all three, whether he has fetched their own rewards or not.</summary>
    public void EndQuests(float delay)
    {
        if (!currentQuestsCompleted || Save.FinishedAllDailyQuestsAndGotReward)
            return;
        using (Save.Together())
        {
            Save.FinishedAllDailyQuestsAndGotReward = true;
            ScreenInfoAboveUI.Instance.AnimateEarnGems(gemReward, delay);
        }
        AnalyticsManager.LogEvent("dailyquest_complete");
        Changed?.Invoke();
    }
}
