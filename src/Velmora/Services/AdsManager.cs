using Velmora.UI;
using static Velmora.Journal.AnalyticsManager;

namespace Velmora.Services;

/// <summary>
/// Films that pay the player for watching. They are part of the game, so one is always ready. Films that come unasked,
/// between two places, exist only for developers who wish them.
/// </summary>
public sealed class AdsManager : Manager<AdsManager>, IHearsNews
{
    /// <summary>The rewards for which players watch films.</summary>
    public enum RewardedVideoReward
    {
        Gems,
        OpenAnotherTimedChest,
        WorkshopTickets,
        ReviveWorkshop,
        ReviveCampaign,
        ReviveDungeon,
        DailyReward,
        SkipStage,
        Energy,
        MinigameTickets,
        HealthBoost,
        DungeonBoost,
    }

    /// <summary>The real time at which the next film is ready; infinite as long as nobody has asked for it.</summary>
    double readyAt = double.PositiveInfinity;

    /// <summary>
    /// The game time in seconds at which the last film of either kind ended. Before the first one it lies so far back
    /// that the usual interval has passed when the game begins.
    /// </summary>
    double timeShowedAd = -999;

    /// <summary>Gives the player what he earns by the present film; null if none is wanted.</summary>
    Action? pay;

    /// <summary>
    /// Seconds that a film takes to load. Players never wait; developers can try out what waiting is like.
    /// </summary>
    public float SecondsToLoad { get; set; }

    public bool HasRewardedVideo => SecondsToLoad == 0 || Game.Time.Real.Now >= readyAt;

    /// <summary>Held while a film is on. What runs out by the clock, such as a boost, stands still meanwhile.</summary>
    public Holds Standstill { get; } = new();

    public RewardedVideoReward currentRewardedVideoReward { get; private set; }

    protected override void OnCreated() =>
        LocationManager.Instance.Rested += (_, _) =>
        {
            if (SaveManager.Instance.VisitedTown)
                ShowInterstitial();
        };

    public void Hear(News news)
    {
        forceDisableAds = news.Flag("ads_disabled");
        intervalToShowInterstitial = news.Number("ads_interval", UsualInterval);
    }

    /// <summary>
    /// Asks for the next film. Screens that offer one do so early, so that it is ready when the player wants it.
    /// </summary>
    public void RequestRewardedVideo()
    {
        if (double.IsPositiveInfinity(readyAt))
            readyAt = Game.Time.Real.Now + SecondsToLoad;
    }

    /// <param name="watched">Gives the player what he has earned. If he leaves the film early, he gets nothing.</param>
    public void TryShowRewardedVideo(RewardedVideoReward reward, Action watched)
    {
        currentRewardedVideoReward = reward;
        pay = watched;
        if (HasRewardedVideo)
            ShowRewardedVideo();
        else
        {
            RequestRewardedVideo();
            ScreenManager.Instance.Open<ScreenVideoWait>();
        }
    }

    /// <summary>Plays a film that is ready.</summary>
    public void ShowRewardedVideo()
    {
        readyAt = double.PositiveInfinity;
        ScreenFilm.Instance.Play(End);
    }

    void End(bool wasSeen)
    {
        timeShowedAd = Game.Time.Game.Now;
        var reward = currentRewardedVideoReward;
        if (wasSeen)
        {
            pay?.Invoke();
            LogSpendVirtualCurrency(ItemOf(reward), CurrencyName.RewardedVideo, 1);
        }
        pay = null;
        LogEvent("ad_rewarded_custom", ("reward", reward));
    }

    /// <summary>Returns the reward's name in the journal.</summary>
    public static SpendCurrencyItemName ItemOf(RewardedVideoReward reward) =>
        reward switch
        {
            RewardedVideoReward.Gems => SpendCurrencyItemName.FreeGem,
            RewardedVideoReward.OpenAnotherTimedChest => SpendCurrencyItemName.OpenChest,
            RewardedVideoReward.WorkshopTickets => SpendCurrencyItemName.WorkshopTicket,
            RewardedVideoReward.SkipStage => SpendCurrencyItemName.Skip,
            RewardedVideoReward.Energy => SpendCurrencyItemName.OneEnergy,
            RewardedVideoReward.MinigameTickets => SpendCurrencyItemName.MinigameToken,
            _ => Enum.Parse<SpendCurrencyItemName>($"{reward}"),
        };

    // ---- Films that come unasked

    /// <summary>Seconds of play between two films.</summary>
    public const int UsualInterval = 60;

    /// <summary>
    /// The real time at which the next unasked film is ready; infinite as long as nobody has asked for it.
    /// </summary>
    double interstitialAt = double.PositiveInfinity;

    /// <summary>While held, as in the town's first lessons, no film comes unasked.</summary>
    public Holds InterstitialHolds { get; } = new();

    public bool forceDisableAds;
    public int intervalToShowInterstitial = UsualInterval;

    /// <summary>
    /// Whether the next unasked film is left out. The first lesson in the town ends with something else to see.
    /// </summary>
    public bool dontShowNextInterstitial;

    /// <summary>Seconds that an unasked film takes to load; null for players, who never see one.</summary>
    public float? SecondsToLoadInterstitial
    {
        get;
        set
        {
            field = value;
            RequestInterstitial();
        }
    }

    public bool HasInterstitial => Game.Time.Real.Now >= interstitialAt;

    public bool IsTimeToShowInterstitial => Game.Time.Game.Now > timeShowedAd + intervalToShowInterstitial;

    public void RequestInterstitial()
    {
        if (!forceDisableAds && double.IsPositiveInfinity(interstitialAt) && SecondsToLoadInterstitial is { } seconds)
            interstitialAt = Game.Time.Real.Now + seconds;
    }

    /// <summary>Plays an unasked film, if one is ready and the last one is long enough ago.</summary>
    public void ShowInterstitial()
    {
        if (forceDisableAds || !InterstitialHolds.AreFree)
            return;
        if (!HasInterstitial)
            RequestInterstitial();
        else if (!dontShowNextInterstitial && IsTimeToShowInterstitial)
            ScreenFilm.Instance.Play(_ => EndInterstitial());
        dontShowNextInterstitial = false;
    }

    void EndInterstitial()
    {
        SaveManager.Instance.QtyInterstitial++;
        timeShowedAd = Game.Time.Game.Now;
        interstitialAt = double.PositiveInfinity;
        RequestInterstitial();
        LogEvent("ad_interstitial_custom");
    }
}
