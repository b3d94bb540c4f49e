namespace Velmora.Services;

/// <summary>
/// Videos that pay the player. Nobody delivers any yet, so the game offers none; developers can pretend one that is ready
/// some seconds after it was asked for.
/// </summary>
public sealed class AdsManager : Manager<AdsManager>
{
    double readyAt = double.PositiveInfinity;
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

    /// <param name="watched">What he gets for it.</param>
    public void TryShowRewardedVideo(Action watched)
    {
        reward = watched;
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
        var pay = reward;
        reward = null;
        pay?.Invoke();
    }
}
