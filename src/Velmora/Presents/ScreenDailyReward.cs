using Velmora.Online;
using Velmora.Services;
using Velmora.UI;

namespace Velmora.Presents;

/// <summary>The calendar of seven gifts. The player can take today's, or twice as much for watching a film.</summary>
public sealed class ScreenDailyReward : Screen<ScreenDailyReward>
{
    const float CardWidth = 58;
    const float ArrowWidth = 10;
    const int CardsInFirstRow = 4;
    const float KeysGap = 10;

    readonly List<ContainerDailyReward> containersDailyReward = [];
    readonly List<Image> arrows = [];
    readonly PrizeRow reward2x = new(Lettering.Key);

    public Button buttonClaim = null!;
    public Button buttonClaim2x = null!;
    Widget textMessageAfterClaim = null!;
    Widget timeToNext = null!;
    Label textTimeRemaining = null!;

    /// <summary>The seconds that the countdown shows; null if it must be written anew.</summary>
    int? shownSeconds;

    public override bool ShowsMoney => true;
    protected override bool HidesHud => true;
    protected override bool ComesUnasked => true;
    protected override bool QuietsMusic => true;

    /// <summary>
    /// Keys begin on the simple gift, because the screen may open by itself: a hasty Enter mustn't start a film.
    /// </summary>
    public override Widget? FirstForKeys =>
        buttonClaim.IsActiveItself ? buttonClaim : contentScreen.Find<Button>("Close");

    static DailyRewardManager Calendar => DailyRewardManager.Instance;

    protected override Widget Build()
    {
        var rewards = DailyRewardManager.rewards;
        var rewardsLine1 = new Row(along: Align.Center);
        var rewardsLine2 = new Row(along: Align.Center);
        foreach (var (i, reward) in rewards.Index())
        {
            var line = i < CardsInFirstRow ? rewardsLine1 : rewardsLine2;
            if (i % CardsInFirstRow > 0)
            {
                arrows.Add(new Image("calendar/arrow"));
                line.Add(new Widget { arrows[^1] }.Wide(ArrowWidth));
            }
            // The last card fills the rest of its row.
            var width = i == rewards.Count - 1 ? 2 * CardWidth + ArrowWidth : CardWidth;
            containersDailyReward.Add(new ContainerDailyReward(i + 1, reward).Wide(width));
            line.Add(containersDailyReward[i]);
        }
        return new Panel("GiftOfTheDay", Tone.Ember, close: ButtonClose, gap: KeysGap)
        {
            rewardsLine1.Read(),
            rewardsLine2.Read(),
            new FilmButton("WatchVideo", ButtonClaim2x) { reward2x }.In(out buttonClaim2x),
            new MainButton("TakeIt", ButtonClaim).In(out buttonClaim),
            new Well(gap: 8, padding: (10, 8))
            {
                new Label("SeeYouTomorrow", Lettering.Bold.FromStart()).Growing(),
                new Column(gap: 2, across: Align.End)
                {
                    new Label("NextGiftIn", Lettering.Note),
                    new Label(style: Lettering.Bold).In(out textTimeRemaining),
                }.In(out timeToNext),
            }
                .Read()
                .In(out textMessageAfterClaim),
        };
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        CallEvery(realSeconds: 1, ShowTime);
    }

    public override void Show(float delay)
    {
        Set();
        base.Show(delay);
    }

    /// <summary>
    /// Shows the calendar. At midnight an open screen doesn't change; the next gift appears when it is opened again.
    /// </summary>
    void Set()
    {
        var canGet = Calendar.CanGetReward();
        foreach (var (i, card) in containersDailyReward.Index())
            card.Set(i + 1 < Calendar.currentDay, isToday: i + 1 == Calendar.currentDay && canGet);
        foreach (var arrow in arrows)
            arrow.LocalScale = new Vector2(Game.Texts.Language.IsRightToLeft ? -1 : 1, 1);
        ShowKeys(canGet);
        reward2x.Show(Calendar.CurrentReward.Twice);
        shownSeconds = null;
        ShowTime();
    }

    void ShowKeys(bool canGet)
    {
        buttonClaim2x.IsActiveItself = canGet;
        buttonClaim.IsActiveItself = canGet;
        textMessageAfterClaim.IsActiveItself = !canGet;
    }

    void ShowTime()
    {
        if (!textMessageAfterClaim.IsActive)
            return;
        var seconds = Calendar.remainingSecondsToNextReward;
        if (seconds == shownSeconds)
            return;
        shownSeconds = seconds;
        timeToNext.IsActiveItself = seconds > 0;
        textTimeRemaining.Text = Countdown.Hours(seconds);
    }

    protected override void EndHide()
    {
        AccountManager.Instance.TrySaveGameOnServer();
        ScreenZentropAd.Instance.OpenAfterGift(Calendar.currentDay);
    }

    public void ButtonClaim()
    {
        if (!Screens.Animating)
            OnClaim(doubleReward: false);
    }

    public void ButtonClaim2x()
    {
        if (!Screens.Animating && Calendar.CanGetReward())
            AdsManager.Instance.TryShowRewardedVideo(
                AdsManager.RewardedVideoReward.DailyReward,
                () => OnClaim(doubleReward: true)
            );
    }

    void OnClaim(bool doubleReward)
    {
        // The player may have taken the gift before the film began.
        if (!Calendar.CanGetReward())
            return;
        Game.Mixer.Play("ui_dailyreward_get");
        containersDailyReward[Calendar.currentDay - 1].AnimateClaim();
        Calendar.Take(doubleReward);
        // The message is as high as the buttons that it replaces, so that the window and its close button stay in
        // place.
        textMessageAfterClaim.High(buttonClaim2x.Size.Y + KeysGap + buttonClaim.Size.Y);
        ShowKeys(canGet: false);
        Game.Canvas.Focus.Show(contentScreen.Find<Button>("Close")!);
        ShowTime();
    }
}
