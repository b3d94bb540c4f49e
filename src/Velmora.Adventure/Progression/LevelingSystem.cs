using Velmora.Journal;
using Velmora.Prizes;
using Velmora.UI;

namespace Velmora.Progression;

/// <summary>
/// The player's level and experience. Experience is first gathered in a stage, and won for good only when the stage is
/// won.
/// </summary>
public sealed class LevelingSystem : Manager<LevelingSystem>, ILoadsSave
{
    /// <summary>Hard stages give so many times the usual experience.</summary>
    public const float hardStagesMultiplier = 1.25f;

    /// <summary>A hero with a lent heart gets so many times the usual experience.</summary>
    const int LentHeartMultiplier = 2;

    /// <summary>The share of the ring that is filled at the beginning of a level.</summary>
    const float fillGap = 0.07f;

    /// <summary>The share of the ring that a whole level adds.</summary>
    const float fillMaxVal = 0.86f;

    /// <summary>Time from winning a stage until the ring shows what the hero has learnt there.</summary>
    const float RingDelay = 1;

    /// <summary>How long the ring stands full before it shows the new level.</summary>
    const float FullDelay = 0.3f;

    // csharpier-ignore-start
    /// <summary>The experience needed from each level to the next, beginning with the first.</summary>
    public static readonly IReadOnlyList<int> xpToNextLevel =
    [
        100, 175, 414, 612, 684, 720, 738, 756, 792, 828,
        864, 900, 936, 972, 1044, 1116, 1188, 1260, 1332, 1422,
        1512, 1602, 1692, 1782, 1890, 1998, 2106, 2214, 2322, 2430,
        2538, 2646, 2754, 2862, 3042, 3222, 3402, 3582, 3762, 4032,
        4302, 4572, 4842, 5112, 6012, 6912, 7812, 8712, 10800,
    ];
    // csharpier-ignore-end

    /// <summary>The rewards of all levels, beginning with the second: the first one brings nothing.</summary>
    public IReadOnlyList<LevelReward> rewards => LevelReward.All;

    /// <summary>
    /// The ring is full, because the player has reached a new level. He owns what the level brings already; whoever
    /// tells him so calls <see cref="Announce"/>.
    /// </summary>
    public event Action<int>? Risen;

    public int maxLevel => xpToNextLevel.Count + 1;

    public int currentLevel = 1;

    /// <summary>
    /// The last level of which the player knows. Until he is told of the next one, his ring stays full.
    /// </summary>
    int announcedLevel = 1;

    /// <summary>The rewards of new levels of which the player hasn't been told yet.</summary>
    readonly List<LevelReward> untold = [];

    /// <summary>
    /// What new levels have brought. The player owns it already, though he hasn't been told. Counters ask every second,
    /// so nothing to tell must leave no garbage.
    /// </summary>
    public IEnumerable<Prize> Surprises => untold.Count > 0 ? untold.SelectMany(static reward => reward.Prizes) : [];

    /// <summary>The experience that the player has won towards the next level.</summary>
    public int currentXp;

    /// <summary>The experience gathered in this stage, and not yet won.</summary>
    public int accumulatedXp;

    /// <summary>Whether the hero solves a puzzle once more, which gives no experience.</summary>
    public bool restartedCompletedPuzzleStage;

    static LevelRing Ring => ScreenIngame.Instance.Top.ring;

    bool Learns =>
        currentLevel < maxLevel
        && !restartedCompletedPuzzleStage
        && LocationManager.Instance.currentLocation is { Teaches: true };

    public void LoadSave(SaveManager save) => Load(save.PlayerLevel, save.PlayerXp);

    public void Load(int level, int xp)
    {
        currentLevel = Math.Clamp(level, 1, maxLevel);
        currentXp = Math.Max(0, xp);
        Announce(currentLevel);
    }

    /// <summary>Shows a level of which the player is told now.</summary>
    public void Announce(int level)
    {
        announcedLevel = level;
        untold.RemoveAll(reward => reward.level <= level);
        UpdateLevelUI(dontPlaySound: true);
        ForceRefreshXp();
        if (accumulatedXp > 0)
            Ring.AnimateAddAcumulatedXp(FillAt(currentXp + accumulatedXp));
    }

    /// <summary>Gathers experience for an enemy, a solved puzzle or a boss.</summary>
    public void AddXp(int amountXp, bool isHard)
    {
        if (amountXp == 0 || !Learns)
            return;
        if (isHard)
            amountXp = (int)MathF.Round(amountXp * hardStagesMultiplier);
        if (HeartLoan.Instance.IsLent)
            amountXp *= LentHeartMultiplier;
        accumulatedXp += amountXp;
        Ring.AnimateAddAcumulatedXp(FillAt(currentXp + accumulatedXp));
    }

    /// <summary>Drops the gathered experience, because the stage is left without being won.</summary>
    public void ClearAccumulatedXp()
    {
        accumulatedXp = 0;
        Ring.ResetAcumulatedXp();
    }

    /// <summary>
    /// Wins the gathered experience together with the stage. Everything that follows from it is saved at once; the ring
    /// only shows it afterwards.
    /// </summary>
    public void ReceiveXpAfterCompleteLevel()
    {
        if (!Learns)
            return;
        var won = currentXp + accumulatedXp;
        var fullRing = FillAt(won);
        var level = currentLevel;
        accumulatedXp = 0;
        while (level < maxLevel && won >= xpToNextLevel[level - 1])
            won -= xpToNextLevel[level++ - 1];
        currentXp = level == maxLevel ? 0 : won;

        var isHigher = level > currentLevel;
        var save = SaveManager.Instance;
        using var together = save.Together();
        save.PlayerLevel = level;
        save.PlayerXp = currentXp;
        if (isHigher)
        {
            Reach(level);
            GameManager.Instance.player.LoadBaseAttributes();
        }
        StartRoutine(ShowProgress(fullRing, isHigher));
    }

    /// <summary>
    /// Gives the player a new level and its reward. A boss can be worth several levels at once: the player is told of
    /// the last one, and only that one pays.
    /// </summary>
    public void Reach(int level)
    {
        currentLevel = level;
        var reward = rewards[level - 2];
        untold.Add(reward);
        reward.Own();
    }

    IEnumerator<Wait> ShowProgress(float fill, bool isHigher)
    {
        yield return Wait.Seconds(RingDelay);
        Ring.AnimateAddXp(fill);
        if (!isHigher)
            yield break;

        yield return Wait.Seconds(FullDelay);
        UpdateLevelUI(dontPlaySound: false);
        AnalyticsManager.SetUserProperty("player_level", currentLevel.ToString(CultureInfo.InvariantCulture));
        Risen?.Invoke(currentLevel);
    }

    public void UpdateLevelUI(bool dontPlaySound)
    {
        if (!dontPlaySound)
            Game.Mixer.Play("ui_levelUp");
        // The last level has a word instead of a number.
        if (announcedLevel == maxLevel)
            Ring.textCurrentLevel.Say("Max");
        else
            Ring.textCurrentLevel.Number = announcedLevel;
    }

    /// <summary>Shows the player's experience at once, without an animation.</summary>
    public void ForceRefreshXp() => Ring.SetXpFillAmount(FillAt(currentXp));

    float FillAt(int xp) =>
        announcedLevel < currentLevel ? fillGap + fillMaxVal
        : currentLevel >= maxLevel ? fillGap
        : fillGap + Math.Clamp((float)xp / xpToNextLevel[currentLevel - 1], 0, 1) * fillMaxVal;
}
