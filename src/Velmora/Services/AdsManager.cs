using static Velmora.Services.AnalyticsManager;

namespace Velmora.Services;

/// <summary>Films that pay the player. They are the game's own, so one is ready whenever he asks.</summary>
public sealed class AdsManager : Manager<AdsManager>
{
    /// <summary>What he watches it for.</summary>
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

    /// <summary>Nobody has asked for the next one yet.</summary>
    double readyAt = double.PositiveInfinity;
    Action? pay;

    /// <summary>Developers try out what players see who have to wait for one.</summary>
    public float SecondsToLoad { get; set; }

    public bool HasRewardedVideo => SecondsToLoad == 0 || Game.Time.Real.Now >= readyAt;

    public RewardedVideoReward currentRewardedVideoReward { get; private set; }

    /// <summary>Screens that offer one ask early, so that it is there when he wants it.</summary>
    public void RequestRewardedVideo()
    {
        if (double.IsPositiveInfinity(readyAt))
            readyAt = Game.Time.Real.Now + SecondsToLoad;
    }

    /// <param name="watched">Gives him what he has earned. Who leaves the film early gets nothing.</param>
    public void TryShowRewardedVideo(RewardedVideoReward reward, Action watched)
    {
        (currentRewardedVideoReward, pay) = (reward, watched);
        if (HasRewardedVideo)
            ShowRewardedVideo();
        else
        {
            RequestRewardedVideo();
            ScreenManager.Instance.Open<ScreenVideoWait>();
        }
    }

    /// <summary>It is there, and nobody has turned away meanwhile.</summary>
    public void ShowRewardedVideo()
    {
        readyAt = double.PositiveInfinity;
        ScreenFilm.Instance.Play(End);
    }

    void End(bool wasSeen)
    {
        var reward = currentRewardedVideoReward;
        if (wasSeen)
        {
            pay?.Invoke();
            LogSpendVirtualCurrency(ItemOf(reward), CurrencyName.RewardedVideo, 1);
        }
        pay = null;
        LogEvent("ad_rewarded_custom", ("reward", reward));
    }

    /// <summary>As the journal calls it.</summary>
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
}
