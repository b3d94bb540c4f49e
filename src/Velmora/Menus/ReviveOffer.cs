using Velmora.Services;
using Velmora.UI;
using static Velmora.Journal.AnalyticsManager;

namespace Velmora.Menus;

/// <summary>
/// He has fallen. For gems or a video he rises on the spot; else it is over, and so it is when the time is up. It runs only for
/// whoever isn't there: not before all can have been read, nor after his first press, or move of the mouse. Each mode says
/// what he sees of his way, and what giving up means.
/// </summary>
public abstract class ReviveOffer<T> : Screen<T>, IUpdated
    where T : ReviveOffer<T>, new()
{
    const float ReadSeconds = 6;
    const float FadeSeconds = 0.2f;
    const float OpenSeconds = 0.35f;
    const float FilmHeight = 44;

    /// <summary>However large he was: the keys below always lie where they lay the last time.</summary>
    const float StrikerHeight = 36;

    public int autoSkipTime = 7;

    bool isPressing;
    Routine? countdown;
    Vector2 pointer;
    bool hasChosen;

    public Label textDiamond = null!;
    public Button buttonReviveWithVideo = null!;
    readonly Bar imageTimeToAutoSkip = new(Tone.Berry);
    public Widget contentProgress = null!;

    /// <summary>When the time runs, it is told in place of what has happened: nothing else moves.</summary>
    public Widget contentTime = null!;
    Widget contentFallen = null!;
    protected Button buttonSkip = null!;
    readonly Image beatenBy = new();
    readonly Label textEnd = new(style: Lettering.Note);

    /// <summary>What he lacks, else the next price: neither comes as a surprise.</summary>
    public readonly Label textPrice = new(style: Lettering.Note);

    /// <summary>Lies where the film was: whoever comes there by habit, by finger or keys, neither pays nor gives up.</summary>
    readonly Pressable noFilm = new() { OnlyTells = true };
    int gems;

    public override bool ShowsMoney => true;
    protected override bool HidesHud => true;
    protected override bool BlursGame => true;
    protected override bool ComesUnasked => true;

    /// <summary>He is down and steers nobody.</summary>
    protected override float UnaskedSeconds => 0;

    /// <summary>Whatever a hasty key presses there costs nothing.</summary>
    public override Widget FirstForKeys => buttonReviveWithVideo.IsActiveItself ? buttonReviveWithVideo : noFilm;

    protected static GameManager Manager => GameManager.Instance;

    /// <summary>By how often he has risen already.</summary>
    protected virtual IReadOnlyList<int> PriceList => Prices.reviveWithDiamond;

    int Price => PriceList.After(Manager.qtyRevivesInSequence);
    int NextPrice => PriceList.After(Manager.qtyRevivesInSequence + 1);

    /// <summary>How he has paid the last time.</summary>
    public bool revivedWithVideo { get; private set; }

    /// <summary>Shows how the time runs out.</summary>
    protected virtual Widget Clock => imageTimeToAutoSkip;

    protected virtual void ShowTime(float secondsLeft) => imageTimeToAutoSkip.Share = secondsLeft / autoSkipTime;

    protected abstract AdsManager.RewardedVideoReward Reward { get; }

    /// <param name="title">Above the buttons.</param>
    /// <param name="way">What lies behind him, and what ahead.</param>
    /// <param name="skip">Gives up.</param>
    protected Panel Offer(Widget title, Widget way, params ReadOnlySpan<Widget> skip)
    {
        noFilm.Add(new Label("ReviveNoFilm", Lettering.Note).Fill());
        noFilm.OnClick(noFilm.Nod);
        var clock = Clock;
        var panel = new Panel("AskRevive", Tone.Berry, width: 312, gap: 8)
        {
            new Widget
            {
                new Row(gap: 8, along: Align.Center) { beatenBy, title }
                    .Fill()
                    .In(out contentFallen),
                new Row(gap: 5, across: Align.Fill, along: Align.Center) { textEnd, clock }
                    .Fill()
                    .In(out var time),
            }.High(StrikerHeight),
            way.In(out contentProgress),
            new MainButton("Revive", ButtonReviveWithDiamond, Tone.Gold)
            {
                new Image("icons/gem"),
                new KeyWords(style: Lettering.Key.Large()).In(out textDiamond),
            }.ForGood(),
            textPrice,
            new Column(along: Align.Center)
            {
                new FilmButton("WatchVideo", ButtonReviveWithVideo).In(out buttonReviveWithVideo),
                noFilm.High(FilmHeight),
            }.High(FilmHeight),
        };
        foreach (var widget in skip)
            panel.Add(widget);
        time.IsColumn = clock is Bar;
        contentTime = time;
        return panel;
    }

    /// <summary>Once he has had time to choose, it runs.</summary>
    protected void Press() => isPressing = true;

    protected override void OnCreated()
    {
        base.OnCreated();
        // He can leave a film that he didn't mean. But seen to its end it was the only one, and haste stays to the end.
        (buttonReviveWithVideo.IsForGood, buttonReviveWithVideo.WantsCalm, buttonSkip.IsForGood) = (false, true, true);
    }

    /// <summary>Whoever is quick finds its keys where they stay: it doesn't grow.</summary>
    protected override IEnumerator<Wait> AnimateOpen()
    {
        using var moving = Screens.Animations.Take();
        (contentScreen.LocalScale, contentScreen.Alpha, imageBlackMask.Alpha) = (Vector2.One, 0, 0);
        imageBlackMask.FadeTo(1, FadeSeconds).InRealTime();
        contentScreen.FadeTo(1, FadeSeconds).InRealTime();
        yield return Wait.RealSeconds(OpenSeconds);
    }

    protected override void EndShow()
    {
        if (isPressing)
            countdown = StartRoutine(Countdown());
    }

    IEnumerator<Wait> Countdown()
    {
        yield return Wait.Seconds(ReadSeconds);
        ShowClock(true);
        var time = Game.Time.Game;
        var end = time.Now + autoSkipTime;
        while (time.Now < end)
        {
            ShowTime((float)(end - time.Now));
            yield return Wait.NextStep;
        }
        ButtonSkip();
    }

    public override void Show(float delay)
    {
        hasChosen = false;
        beatenBy.Picture = Manager.player.beatenBy;
        contentProgress.IsActiveItself = contentTime.IsActiveItself = isPressing;
        ShowTime(autoSkipTime);
        pointer = Game.Input.Pointer;
        buttonReviveWithVideo.IsActiveItself = Manager.canReviveWithVideo;
        noFilm.IsActiveItself = !Manager.canReviveWithVideo;
        (contentTime.Alpha, contentFallen.Alpha) = (0, 1);
        ShowPrice();
        textEnd.Say("ReviveEnds", buttonSkip.Label!.Text);
        base.Show(delay);
    }

    public void Update()
    {
        if (isPressing && (Game.Input.SomethingWasPressed || Game.Input.Pointer != pointer))
            StopPressing();
        // He may come back from the shop with more.
        if (!hasChosen && gems != SaveManager.Instance.Wallet.Gems.Total)
            ShowPrice();
    }

    void ShowPrice()
    {
        gems = SaveManager.Instance.Wallet.Gems.Total;
        textDiamond.Number = Price;
        var missing = Price - gems;
        textPrice.IsActiveItself = missing > 0 || NextPrice > Price;
        if (missing > 0)
            textPrice.Say("LackGems", missing);
        else
            textPrice.Say("ReviveDearer", NextPrice);
    }

    /// <summary>Nothing is paid unseen: only a video that is offered.</summary>
    public override void Confirm()
    {
        if (buttonReviveWithVideo.IsActiveItself)
            ButtonReviveWithVideo();
        else
            base.Confirm();
    }

    /// <summary>No way out by mistake: it only leads to the answer.</summary>
    public override void Back() => Game.Canvas.Focus.Show(buttonSkip);

    public void ButtonReviveWithDiamond()
    {
        if (Screens.Animating || hasChosen)
            return;
        StopPressing();
        var price = Price;
        if (!SaveManager.Instance.TrySpendGems(price))
            return;
        OnConfirmRevive(withVideo: false);
        LogSpendVirtualCurrency(AdsManager.ItemOf(Reward), CurrencyName.Gems, price);
    }

    public void ButtonReviveWithVideo()
    {
        if (Screens.Animating || hasChosen)
            return;
        StopPressing();
        AdsManager.Instance.TryShowRewardedVideo(Reward, () => OnConfirmRevive(withVideo: true));
    }

    void StopPressing()
    {
        isPressing = false;
        countdown?.Stop();
        ShowClock(false);
    }

    void ShowClock(bool isRunning)
    {
        contentTime.FadeTo(isRunning ? 1 : 0, FadeSeconds).InRealTime();
        contentFallen.FadeTo(isRunning ? 0 : 1, FadeSeconds).InRealTime();
    }

    void OnConfirmRevive(bool withVideo)
    {
        if (!Choose())
            return;
        revivedWithVideo = withVideo;
        Manager.ConfirmRevive();
    }

    public void ButtonSkip()
    {
        if (Choose())
            GiveUp();
    }

    protected abstract void GiveUp();

    /// <summary>The first choice counts.</summary>
    bool Choose()
    {
        if (hasChosen)
            return false;
        hasChosen = true;
        isPressing = false;
        countdown?.Stop();
        Screens.Hide(this);
        return true;
    }
}
