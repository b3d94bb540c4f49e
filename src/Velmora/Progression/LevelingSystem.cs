using Velmora.Services;
using static Velmora.Hero.Player.Attribute;

namespace Velmora.Progression;

/// <summary>
/// The player's level and experience. What a stage gives is gathered first, and won for good only with the stage.
/// </summary>
public sealed class LevelingSystem : Manager<LevelingSystem>, ILoadsSave
{
    /// <summary>What reaching a level gives. Attributes are never stored: they follow from the level.</summary>
    public readonly record struct LevelReward(
        int level,
        int qtyCoins,
        int qtyGems,
        Player.Attribute attribute = default,
        int qtyAttribute = 0,
        bool energy = false
    )
    {
        public bool haveAttribute => qtyAttribute > 0;
    }

    public const float hardStagesMultiplier = 1.25f;

    // How much of the ring an empty and a full level show.
    const float fillGap = 0.07f;
    const float fillMaxVal = 0.86f;

    const float RingDelay = 1;
    const float NumberDelay = 0.3f;
    const float ScreenDelay = 0.5f;
    const float RestDelay = 1.1f;

    // csharpier-ignore-start
    /// <summary>From each level to the next, beginning with the first.</summary>
    public static readonly IReadOnlyList<int> xpToNextLevel =
    [
        100, 175, 414, 612, 684, 720, 738, 756, 792, 828,
        864, 900, 936, 972, 1044, 1116, 1188, 1260, 1332, 1422,
        1512, 1602, 1692, 1782, 1890, 1998, 2106, 2214, 2322, 2430,
        2538, 2646, 2754, 2862, 3042, 3222, 3402, 3582, 3762, 4032,
        4302, 4572, 4842, 5112, 6012, 6912, 7812, 8712, 10800,
    ];

    public IReadOnlyList<LevelReward> rewards { get; } =
    [
        new(2, 100, 5),
        new(3, 150, 2),
        new(4, 50, 0, Critical, 1),
        new(5, 0, 2, energy: true),
        new(6, 0, 0, Evasion, 1, energy: true),
        new(7, 50, 0, Luck, 1),
        new(8, 50, 2),
        new(9, 50, 0, Luck, 1),
        new(10, 0, 0, Evasion, 1, energy: true),
        new(11, 50, 2),
        new(12, 75, 0, Critical, 1),
        new(13, 75, 0, energy: true),
        new(14, 75, 0, Evasion, 1),
        new(15, 75, 5),
        new(16, 100, 0, Evasion, 1),
        new(17, 100, 0, energy: true),
        new(18, 100, 0, Critical, 1),
        new(19, 100, 5),
        new(20, 100, 0, Luck, 1),
        new(21, 100, 0, energy: true),
        new(22, 120, 0, Critical, 1),
        new(23, 120, 5),
        new(24, 120, 0, Evasion, 1),
        new(25, 120, 5),
        new(26, 120, 0, Critical, 1),
        new(27, 120, 0, energy: true),
        new(28, 120, 0, Luck, 1),
        new(29, 120, 5),
        new(30, 150, 0, Luck, 1),
        new(31, 150, 5),
        new(32, 150, 0, Evasion, 1),
        new(33, 150, 0, energy: true),
        new(34, 150, 0, Luck, 1),
        new(35, 150, 5),
        new(36, 150, 0, Evasion, 1),
        new(37, 150, 5),
        new(38, 200, 0, Critical, 1),
        new(39, 200, 0, energy: true),
        new(40, 200, 0, Evasion, 1),
        new(41, 200, 5),
        new(42, 200, 0, Luck, 1),
        new(43, 200, 5),
        new(44, 200, 0, Luck, 1),
        new(45, 200, 0, energy: true),
        new(46, 200, 0, Critical, 1),
        new(47, 200, 5),
        new(48, 200, 5),
        new(49, 250, 0, Critical, 1),
        new(50, 250, 5),
    ];
    // csharpier-ignore-end

    public int maxLevel => xpToNextLevel.Count + 1;

    public int currentLevel = 1;

    /// <summary>Won, towards the next level.</summary>
    public int currentXp;

    /// <summary>Gathered in this stage, and not yet won.</summary>
    public int accumulatedXp;

    /// <summary>He solves a puzzle once more: that teaches nothing.</summary>
    public bool restartedCompletedPuzzleStage;

    static LevelRing Ring => ScreenIngame.Instance.Top.ring;

    bool Learns =>
        currentLevel < maxLevel
        && !restartedCompletedPuzzleStage
        && LocationManager.Instance.currentLocation is { Teaches: true };

    public void LoadSave(SaveManager save) => Load(save.PlayerLevel, save.PlayerXp);

    public void Load(int level, int xp)
    {
        (currentLevel, currentXp) = (Math.Clamp(level, 1, maxLevel), Math.Max(0, xp));
        UpdateLevelUI(dontPlaySound: true);
        ForceRefreshXp();
    }

    /// <summary>Gathers experience: an enemy, a solved puzzle, a boss.</summary>
    public void AddXp(int amountXp, bool isHard)
    {
        if (amountXp == 0 || !Learns)
            return;
        if (isHard)
            amountXp = (int)MathF.Round(amountXp * hardStagesMultiplier);
        if (HealthBoostManager.Instance.HaveBoost())
            amountXp *= 2;
        accumulatedXp += amountXp;
        Ring.AnimateAddAcumulatedXp(FillAt(currentXp + accumulatedXp));
    }

    /// <summary>The stage is left without being won.</summary>
    public void ClearAccumulatedXp()
    {
        accumulatedXp = 0;
        Ring.ResetAcumulatedXp();
    }

    /// <summary>
    /// The stage is won, and with it what was gathered. All that follows is stored at once; the rest only shows it.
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
        currentLevel = level;
        var save = SaveManager.Instance;
        using var together = save.Together();
        (save.PlayerLevel, save.PlayerXp) = (currentLevel, currentXp);
        if (isHigher)
        {
            OweReward(rewards[level - 2]);
            GameManager.Instance.player.LoadBaseAttributes();
        }
        StartRoutine(ShowProgress(fullRing, isHigher));
    }

    /// <summary>He gets it even if he closes the game before he has seen it.</summary>
    static void OweReward(LevelReward reward)
    {
        var wallet = SaveManager.Instance.Wallet;
        wallet.Coins.Owe(reward.qtyCoins);
        wallet.Gems.Owe(reward.qtyGems);
        if (reward.energy)
            EnergySystem.Instance.AddEnergy(1);
    }

    IEnumerator<Wait> ShowProgress(float fill, bool isHigher)
    {
        yield return Wait.Seconds(RingDelay);
        Ring.AnimateAddXp(fill);
        if (!isHigher)
            yield break;

        yield return Wait.Seconds(NumberDelay);
        UpdateLevelUI(dontPlaySound: false);
        yield return Wait.Seconds(ScreenDelay - NumberDelay);
        Ring.SetXpFillAmount(fillGap);
        StartRoutine(Celebrate(currentLevel));
        if (currentXp == 0)
            yield break;
        yield return Wait.Seconds(RestDelay - ScreenDelay);
        Ring.AnimateAddXp(FillAt(currentXp));
    }

    /// <summary>He may have run on: it waits for him.</summary>
    static IEnumerator<Wait> Celebrate(int level)
    {
        AnalyticsManager.SetUserProperty("player_level", level.ToString(CultureInfo.InvariantCulture));
        yield return Rests.Instance.Next;
        ScreenLevelUp.Instance.Set(level);
        ScreenManager.Instance.Open<ScreenLevelUp>();
    }

    public void UpdateLevelUI(bool dontPlaySound)
    {
        if (!dontPlaySound)
            Game.Mixer.Play("ui_levelUp");
        ScreenIngame.Instance.UpdateLevelUI(currentLevel);
    }

    /// <summary>Shows at once how things stand.</summary>
    public void ForceRefreshXp() => Ring.SetXpFillAmount(FillAt(currentXp));

    float FillAt(int xp) =>
        currentLevel >= maxLevel
            ? fillGap
            : fillGap + Math.Clamp((float)xp / xpToNextLevel[currentLevel - 1], 0, 1) * fillMaxVal;
}
