namespace Velmora.UI;

/// <summary>
/// Rewards, chests, news, quests and the extra heart wait in a column: at the right in a tall window, below the hero's
/// hearts in a wide one, where the right edge has keys. Their systems call them.
/// </summary>
public sealed class FloatingButtons : Column
{
    const float BounceSeconds = 3;
    const float FirstBounceSeconds = 1;
    const float GlowSeconds = 1;

    /// <summary>Its upper edge, from the lower one of a tall window.</summary>
    const float HighestButton = 358;

    readonly ScreenIngame hud;

    public readonly FloatingButton buttonDailyReward = new("icons/gift");
    public readonly FloatingButton buttonTimedChest = new("icons/chest_small");
    public readonly FloatingButton buttonNews = new("icons/news");
    public readonly FloatingButton buttonDailyQuestFloating = new("icons/quest");
    public readonly FloatingButton buttonBoost = new("icons/boost", Tone.Gold);
    readonly Image imageAdditiveButtonBoost = new Image("hud/glow").At(Anchor.Top, 0, 7).Faded(0);

    public FloatingButtons(ScreenIngame hud)
        : base(gap: 0)
    {
        this.hud = hud;
        buttonNews.Clicked += hud.ButtonNews;
        buttonBoost.Add(imageAdditiveButtonBoost);
        foreach (
            var button in (FloatingButton[])
                [buttonDailyReward, buttonTimedChest, buttonNews, buttonDailyQuestFloating, buttonBoost]
        )
            Add(button.Hidden());
    }

    public void Fit(bool isWide)
    {
        AnchorMin = AnchorMax = isWide ? Anchor.TopLeft : Anchor.BottomRight;
        Pivot = isWide ? Anchor.TopLeft : Anchor.TopRight;
        AnchoredPosition = isWide ? new Vector2(6, -62) : new Vector2(-6, HighestButton);
    }

    /// <summary>The column is too high to slide out below the edge with the bar.</summary>
    public void SetVisible(bool visible)
    {
        this.KillTweens();
        LetsTouchesPass = !visible;
        this.FadeTo(visible ? 1 : 0, 0.2f).InRealTime();
    }

    public void ShowDailyRewardButton(bool rewardAvailable)
    {
        buttonDailyReward.Pop();
        buttonDailyReward.ShowReward(rewardAvailable);
    }

    public void HideDailyRewardButton() => buttonDailyReward.IsActiveItself = false;

    /// <summary>A chest that can be opened hops every few seconds.</summary>
    public void ShowTimedChestButton(bool rewardAvailable)
    {
        StandStill();
        buttonTimedChest.Clock = "";
        buttonTimedChest.IsActiveItself = true;
        buttonTimedChest.ShowReward(rewardAvailable);
        if (rewardAvailable)
            hud.Call(AnimateTimedChest, FirstBounceSeconds);
    }

    public void HideTimedChestButton()
    {
        StandStill();
        buttonTimedChest.IsActiveItself = false;
    }

    public void AnimateTimedChest()
    {
        buttonTimedChest.LocalScale = Vector2.One;
        buttonTimedChest.ScaleTo(1.3f, 0.22f).Ease(Ease.OutQuad).Repeat(Loop.Yoyo, 4);
        hud.Call(AnimateTimedChest, BounceSeconds);
    }

    void StandStill()
    {
        hud.CancelCall(AnimateTimedChest);
        buttonTimedChest.KillTweens();
        buttonTimedChest.LocalScale = Vector2.One;
    }

    /// <summary>Hours, minutes and seconds.</summary>
    public void UpdateTimeToNextTimedChest(int seconds) =>
        buttonTimedChest.Clock = SharedCounters.TimeCountdown(seconds);

    public void ShowNewsButton() => buttonNews.Pop();

    public void HideNewsButton() => buttonNews.IsActiveItself = false;

    public void HideDailyQuestButton() => buttonDailyQuestFloating.IsActiveItself = false;

    public void HideAllFloatingButtons()
    {
        HideDailyRewardButton();
        HideTimedChestButton();
        HideNewsButton();
        HideDailyQuestButton();
    }

    /// <summary>An extra heart is offered: it glows until one beats.</summary>
    public void SetEnableButtonBoost(bool enabled)
    {
        buttonBoost.IsActiveItself = enabled;
        imageAdditiveButtonBoost.KillTweens();
        imageAdditiveButtonBoost.Alpha = 0;
        if (enabled && !HealthBoostManager.Instance.HaveBoost())
            imageAdditiveButtonBoost.FadeTo(0.25f, GlowSeconds).Repeat(Loop.Yoyo);
    }

    public void UpdateTimeHealthBoost(string timeString) => buttonBoost.Clock = timeString;
}
