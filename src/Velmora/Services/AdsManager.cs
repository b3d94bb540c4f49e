namespace Velmora.Services;

/// <summary>
/// Videos that pay the player. Nobody delivers any yet, so the game offers none; developers can pretend one that is ready
/// some seconds after it was asked for.
/// </summary>
public sealed class AdsManager : Manager<AdsManager>
{
    double readyAt = double.PositiveInfinity;
    string rewardItem = "";
    Action? reward;

    /// <summary>Null: there are no videos.</summary>
    public float? SecondsToPretendedVideo { get; set; }

    /// <summary>Whether screens may offer one.</summary>
    public bool OffersVideos => SecondsToPretendedVideo is not null;

    public bool HasRewardedVideo => Game.Time.Real.Now >= readyAt;

    public void RequestRewardedVideo()
    {
        if (SecondsToPretendedVideo is { } seconds && double.IsPositiveInfinity(readyAt))
            readyAt = Game.Time.Real.Now + seconds;
    }

    /// <param name="item">What it pays for, in the log.</param>
    /// <param name="watched">Gives it to him.</param>
    public void TryShowRewardedVideo(string item, Action watched)
    {
        (rewardItem, reward) = (item, watched);
        if (HasRewardedVideo)
            ShowRewardedVideo();
        else
        {
            RequestRewardedVideo();
            ScreenManager.Instance.Open<ScreenVideoWait>();
        }
    }

    public void ShowRewardedVideo()
    {
        readyAt = double.PositiveInfinity;
        if (reward is not { } pay)
            return;
        reward = null;
        pay();
        AnalyticsManager.LogSpendVirtualCurrency("Others", rewardItem, "RewardedVideo", 1);
    }
}
