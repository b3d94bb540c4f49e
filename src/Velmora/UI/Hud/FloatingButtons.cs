namespace Velmora.UI;

/// <summary>
/// Rewards, chests, news, quests and the extra heart wait in a column: at the right in a tall window, below the hero's
/// hearts in a wide one, where the right edge has keys. A new one is a field, and a line in the list below.
/// </summary>
public sealed class FloatingButtons : Column
{
    const float BounceSeconds = 3;
    const float FirstBounceSeconds = 1;
    const float GlowSeconds = 1;

    /// <summary>Above the bar of a tall window. From here the column grows, so a single key covers no way.</summary>
    const float LowestButton = 78;

    const float TipSeconds = 5;

    readonly ScreenIngame hud;

    /// <summary>He hops again and again.</summary>
    readonly Action animateTimedChest;

    /// <summary>Over the other keys, and below whatever screen opens.</summary>
    public readonly Balloon boostTipBalloon = new();

    public readonly FloatingButton buttonDailyReward = new("calendar/icon");
    public readonly FloatingButton buttonTimedChest = new("gift_chest_plain/icon");
    public readonly FloatingButton buttonNews = new("icons/news");
    public readonly FloatingButton buttonDailyQuestFloating = new("icons/quest");
    public readonly FloatingButton buttonBoost = new("icons/boost", Tone.Gold);
    readonly Image imageAdditiveButtonBoost = new Image("hud/glow").At(Anchor.Top, 0, 7).Faded(0);

    public FloatingButtons(ScreenIngame hud)
        : base(gap: 0)
    {
        this.hud = hud;
        animateTimedChest = AnimateTimedChest;
        buttonBoost.Add(imageAdditiveButtonBoost);
        foreach (
            var (button, click) in new (FloatingButton, Action)[]
            {
                (buttonDailyReward, hud.ButtonDailyReward),
                (buttonTimedChest, hud.ButtonTimedChest),
                (buttonNews, hud.ButtonNews),
                (buttonDailyQuestFloating, hud.ButtonDailyQuest),
                (buttonBoost, hud.ButtonHealthBoost),
            }
        )
        {
            Add(button.Hidden());
            button.Clicked += click;
        }
        boostTipBalloon.Text.Say("BoostHint");
        boostTipBalloon.Clicked += boostTipBalloon.Close;
        hud.CallEvery(realSeconds: 1, ShowClocks);
        HealthBoostManager.Instance.Changed += ShowBoost;
        DailyQuestManager.Instance.Changed += ShowQuestNews;
    }

    /// <summary>At home all of them are there, ready or not.</summary>
    public void ShowAll()
    {
        ShowDailyRewardButton(DailyRewardManager.Instance.CanGetReward());
        ShowTimedChestButton(TimedChestManager.Instance.CanGetReward());
        if (WorldBadge.IsWon(0))
            ShowNewsButton();
        ShowDailyQuestButton();
        SetEnableButtonBoost(true);
        ShowClocks();
    }

    /// <summary>When a gift or a chest comes, its key wakes up by itself.</summary>
    void ShowClocks()
    {
        if (buttonDailyReward is { IsActive: true, IsPale: true } && DailyRewardManager.Instance.CanGetReward())
            ShowDailyRewardButton(rewardAvailable: true);
        if (buttonTimedChest is { IsActive: true, IsPale: true } && TimedChestManager.Instance.CanGetReward())
            ShowTimedChestButton(rewardAvailable: true);
        if (buttonTimedChest is { IsActive: true, IsPale: true })
            buttonTimedChest.Clock = SharedCounters.TimeCountdown(
                TimedChestManager.Instance.remainingSecondsToNextReward
            );
        if (buttonBoost.IsActive)
            buttonBoost.Clock = SharedCounters.MinutesAndSeconds(HealthBoostManager.Instance.remainingSeconds);
    }

    public void Fit(bool isWide)
    {
        AnchorMin = AnchorMax = isWide ? Anchor.TopLeft : Anchor.BottomRight;
        Pivot = isWide ? Anchor.TopLeft : Anchor.BottomRight;
        AnchoredPosition = isWide ? new Vector2(6, -62) : new Vector2(-6, LowestButton);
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
        buttonTimedChest.Icon = $"gift_chest_{TimedChestManager.Season.ToLowerInvariant()}/icon";
        buttonTimedChest.IsActiveItself = true;
        buttonTimedChest.ShowReward(rewardAvailable);
        if (rewardAvailable)
            hud.Call(animateTimedChest, FirstBounceSeconds);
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
        hud.Call(animateTimedChest, BounceSeconds);
    }

    void StandStill()
    {
        hud.CancelCall(animateTimedChest);
        buttonTimedChest.KillTweens();
        buttonTimedChest.LocalScale = Vector2.One;
    }

    public void ShowNewsButton() => buttonNews.Pop();

    public void HideNewsButton() => buttonNews.IsActiveItself = false;

    public void ShowDailyQuestButton()
    {
        buttonDailyQuestFloating.Pop();
        ShowQuestNews();
    }

    /// <summary>New ones, or something to fetch.</summary>
    void ShowQuestNews() => buttonDailyQuestFloating.notification.IsActiveItself = DailyQuestManager.Instance.HasNews;

    public void HideDailyQuestButton() => buttonDailyQuestFloating.IsActiveItself = false;

    /// <summary>Only a boost can be had everywhere, once he knows the town.</summary>
    public void HideAllFloatingButtons()
    {
        SetEnableButtonBoost(SaveManager.Instance.VisitedTown);
        HideDailyRewardButton();
        HideTimedChestButton();
        HideNewsButton();
        HideDailyQuestButton();
    }

    /// <summary>When a boost is over its key says so.</summary>
    void ShowBoost()
    {
        buttonBoost.notification.IsActiveItself = !HealthBoostManager.Instance.HaveBoost();
        SetEnableButtonBoost(buttonBoost.IsActiveItself);
        ShowClocks();
    }

    /// <summary>Points at a key that he can see.</summary>
    public void ShowBoostTipBalloon()
    {
        if (!buttonBoost.IsActive)
            return;
        // In a wide window his hearts and energy are above it, and he has just lost some.
        if (Game.Outside.Screen.IsLandscape)
            boostTipBalloon.StandBelow(buttonBoost);
        else
            boostTipBalloon.StandAbove(buttonBoost);
        boostTipBalloon.Open();
        hud.CallInRealTime(boostTipBalloon.Close, TipSeconds);
    }

    /// <summary>A heart can be had: the key glows until one beats.</summary>
    public void SetEnableButtonBoost(bool enabled)
    {
        buttonBoost.IsActiveItself = enabled;
        imageAdditiveButtonBoost.KillTweens();
        imageAdditiveButtonBoost.Alpha = 0;
        buttonBoost.IsBeating = HealthBoostManager.Instance.HaveBoost();
        if (enabled && !HealthBoostManager.Instance.HaveBoost())
            imageAdditiveButtonBoost.FadeTo(0.25f, GlowSeconds).Repeat(Loop.Yoyo);
    }
}
