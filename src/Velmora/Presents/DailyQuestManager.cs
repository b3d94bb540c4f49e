using Velmora.Enemies;
using Velmora.Journal;
using Velmora.Online;
using Velmora.UI;
using Velmora.Waiting;
using static Velmora.Presents.DailyQuest;

namespace Velmora.Presents;

/// <summary>
/// The three quests of the day, with the player's progress and the rewards. The next three replace them, fulfilled or
/// not.
/// </summary>
public sealed class DailyQuestManager : Manager<DailyQuestManager>, ILoadsSave
{
    public const int gemReward = 10;

    readonly QuestPool pool = new();

    readonly Cooldown next = new(
        new StoredMoment(nameof(SaveManager.TimeStartedQuest), nameof(SaveManager.ServerTimeStartedQuest)),
        TimeSpan.FromHours(21)
    );

    public readonly List<DailyQuest> currentQuests = [];

    bool haveNewQuest;

    /// <summary>Raised when there are new quests, or when one is fulfilled or paid.</summary>
    public event Action? Changed;

    /// <summary>Whether there are new quests or rewards since the player last looked.</summary>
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

    /// <summary>Whether a reward can be fetched.</summary>
    public bool HasReward =>
        currentQuests.Exists(quest => quest is { completed: true, claimedReward: false })
        || (currentQuestsCompleted && !Save.FinishedAllDailyQuestsAndGotReward);

    public int remainingSecondsToNextQuest => next.SecondsLeft;

    static SaveManager Save => SaveManager.Instance;

    protected override void Start()
    {
        // The player may have been away for a night, so the quests are checked when he returns and when the server's
        // time is known.
        Game.Outside.Screen.FocusChanged += hasFocus =>
        {
            if (hasFocus)
                CheckIfQuestTimeEnded();
        };
        ServerTime.Instance.Told += () => CheckIfQuestTimeEnded();
        var places = LocationManager.Instance;
        places.Entered += place =>
        {
            // The first quests are drawn when the hero enters the town. What he does from now on counts, even if the
            // player hasn't looked at them yet.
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

    /// <summary>Loads the quests. If they can't be read or have no date, new ones are drawn.</summary>
    public void LoadSave(SaveManager save)
    {
        currentQuests.Clear();
        haveNewQuest = false;
        if (save.CurrentQuests == "")
            return;
        var entries = SavedList.Entries(save.CurrentQuests, 3, Game.Outside.Log, '|').ToList();
        var isWhole =
            entries.Count == QuestPool.Sizes
            && entries.Index().All(entry => pool.Find(entry.Index, entry.Item[0]) is not null);
        if (!isWhole)
        {
            SetRandomQuests(isFirstQuest: false);
            return;
        }
        foreach (var (size, entry) in entries.Index())
        {
            var (id, progress, claimed) = (entry[0], entry[1], entry[2]);
            var quest = pool.Find(size, id)!;
            quest.Set(progress, claimed: claimed == 1);
            currentQuests.Add(quest);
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

    /// <summary>Draws the first three quests, if the player has none yet.</summary>
    public void LoadFirstQuests()
    {
        if (currentQuests.Count == 0)
            SetRandomQuests(isFirstQuest: true);
    }

    /// <returns>Whether new quests have come. Rewards of the old ones that weren't fetched are lost.</returns>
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
        currentQuests.AddRange(pool.Draw());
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

    // ---- Progress

    /// <summary>Counts something that the player has done. It may count for several quests.</summary>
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
            // The last step comes too late if the quest's time is over. The new quests have nothing to do with it.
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
    /// Shows a card for a quest that is done. It waits for a calm moment: in a fight it would hide enemies, and an open
    /// screen would hide the card.
    /// </summary>
    static IEnumerator<Wait> Announce(Picture icon, string description)
    {
        yield return Wait.Until(static () =>
            ScreenDailyQuest.Instance.IsShown
            || ScreenNotifications.Instance.IsFree
                && InputManager.Instance.detectionEnabled
                && LocationManager.Instance.currentLocation is null or { IsCalm: true }
        );
        // An open list of quests shows it anyway.
        if (!ScreenDailyQuest.Instance.IsShown)
            ScreenNotifications.Instance.ShowQuestDoneNotification(icon, description);
    }

    // ---- Rewards

    /// <summary>Pays a quest's reward, once.</summary>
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

    /// <summary>Pays the reward for all three quests, even if their own rewards haven't been fetched.</summary>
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
