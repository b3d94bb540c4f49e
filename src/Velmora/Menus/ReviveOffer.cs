using Velmora.Characters;
using Velmora.Services;
using Velmora.UI;
using static Velmora.Journal.AnalyticsManager;

namespace Velmora.Menus;

/// <summary>
/// Offers to revive the hero on the spot, for gems or a film. The time to choose is limited, but only for players who
/// aren't there: it starts after everything can have been read, and stops for good at the first press or move of the
/// mouse. Each mode adds what it shows of the way, and what happens if the player gives up.
/// </summary>
public abstract class ReviveOffer<T> : Screen<T>, IUpdated
    where T : ReviveOffer<T>, new()
{
    const float ReadSeconds = 6;
    const float FadeSeconds = 0.2f;
    const float OpenSeconds = 0.35f;
    const float FilmHeight = 44;

    /// <summary>
    /// The height of the row with the enemy that has beaten the hero. It is the same for all enemies, so that the
    /// buttons below always stand in the same place.
    /// </summary>
    const float StrikerHeight = 36;

    /// <summary>Seconds in which the player can choose, once the time runs.</summary>
    public int autoSkipTime = 7;

    /// <summary>The hero sleeps by the fire: his defeat is over, whatever is chosen below.</summary>
    readonly RestingPlace campfire = new();
    readonly Image beatenBy = new();
    readonly Bar imageTimeToAutoSkip = new(Tone.Berry);

    /// <summary>Says what happens when the time is over.</summary>
    readonly Label textEnd = new(style: Lettering.Note);

    /// <summary>
    /// A note in place of the film's button. A player who presses there by habit neither pays nor gives up.
    /// </summary>
    readonly Pressable noFilm = new() { OnlyTells = true };

    /// <summary>Says how many gems are missing, or what the next revival will cost.</summary>
    public readonly Label textPrice = new(style: Lettering.Note);
    public Label textDiamond = null!;
    public Button buttonReviveWithVideo = null!;
    public Widget contentProgress = null!;

    /// <summary>Shows the time that is left, in place of the row with the enemy, so that nothing else moves.</summary>
    public Widget contentTime = null!;

    /// <summary>The row with the enemy that has beaten the hero.</summary>
    Widget contentFallen = null!;
    protected Button buttonSkip = null!;

    bool isTimeLimited;
    Routine? countdown;

    /// <summary>Where the mouse was when the screen opened.</summary>
    Vector2 pointer;

    /// <summary>The player's gems when the price was last shown.</summary>
    int gems;
    bool hasChosen;

    public override bool ShowsMoney => true;
    protected override bool HidesHud => true;
    protected override bool BlursGame => true;
    protected override bool ComesUnasked => true;

    /// <summary>The hero is down, so no key can be meant for him.</summary>
    protected override float UnaskedSeconds => 0;

    /// <summary>Keys begin where a hasty press costs nothing.</summary>
    public override Widget FirstForKeys => buttonReviveWithVideo.IsActiveItself ? buttonReviveWithVideo : noFilm;

    protected static GameManager Manager => GameManager.Instance;

    /// <summary>The prices, by the number of revivals so far.</summary>
    protected virtual IReadOnlyList<int> PriceList => Prices.reviveWithDiamond;

    int Price => PriceList.After(Manager.qtyRevivesInSequence);
    int NextPrice => PriceList.After(Manager.qtyRevivesInSequence + 1);

    /// <summary>Whether the last revival was paid for with a film.</summary>
    public bool revivedWithVideo { get; private set; }

    /// <summary>The widget that shows the time that is left.</summary>
    protected virtual Widget Clock => imageTimeToAutoSkip;

    protected virtual void ShowTime(float secondsLeft) => imageTimeToAutoSkip.Share = secondsLeft / autoSkipTime;

    protected abstract AdsManager.RewardedVideoReward Reward { get; }

    /// <param name="title">Stands above the buttons.</param>
    /// <param name="way">Shows what lies behind the hero, and what is ahead.</param>
    /// <param name="skip">The buttons that give up.</param>
    protected Panel Offer(Widget title, Widget way, params ReadOnlySpan<Widget> skip)
    {
        noFilm.Add(new Label("ReviveNoFilm", Lettering.Note).Fill());
        noFilm.OnClick(noFilm.Nod);
        var clock = Clock;
        var story = new Column(gap: 8)
        {
            campfire.Growing(),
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
        };
        var offers = new Column(gap: 8, along: Align.Center)
        {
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
            offers.Add(widget);
        time.IsColumn = clock is Bar;
        contentTime = time;
        return new Panel("AskRevive", Tone.Berry, width: 312, widest: RestingPlace.WidestPanel)
        {
            new Halves { story.Growing(), offers }.Growing(),
        };
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        // A film that was started by mistake can be left again. But the player only gets one, so a press in haste
        // doesn't start it.
        buttonReviveWithVideo.IsForGood = false;
        buttonReviveWithVideo.WantsCalm = true;
        buttonSkip.IsForGood = true;
    }

    public override void Show(float delay)
    {
        hasChosen = false;
        campfire.Show(sleeps: true);
        beatenBy.Picture = Manager.player.beatenBy;
        contentTime.IsActiveItself = isTimeLimited;
        contentProgress.IsActiveItself = isTimeLimited;
        ShowTime(autoSkipTime);
        pointer = Game.Input.Pointer;
        buttonReviveWithVideo.IsActiveItself = Manager.canReviveWithVideo;
        noFilm.IsActiveItself = !Manager.canReviveWithVideo;
        contentTime.Alpha = 0;
        contentFallen.Alpha = 1;
        ShowPrice();
        textEnd.Say("ReviveEnds", buttonSkip.Label!.Text);
        base.Show(delay);
    }

    /// <summary>
    /// Only fades the panel in. It doesn't grow, so that quick players find the buttons in their final place.
    /// </summary>
    protected override IEnumerator<Wait> AnimateOpen()
    {
        using var moving = Screens.Animations.Take();
        contentScreen.LocalScale = Vector2.One;
        contentScreen.Alpha = 0;
        imageBlackMask.Alpha = 0;
        imageBlackMask.FadeTo(1, FadeSeconds).InRealTime();
        contentScreen.FadeTo(1, FadeSeconds).InRealTime();
        yield return Wait.RealSeconds(OpenSeconds);
    }

    public void Update()
    {
        if (isTimeLimited && (Game.Input.SomethingWasPressed || Game.Input.Pointer != pointer))
            EndTimeLimit();
        // The player may come back from the shop with more gems.
        if (!hasChosen && gems != SaveManager.Instance.Wallet.Gems.Total)
            ShowPrice();
    }

    void ShowPrice()
    {
        gems = SaveManager.Instance.Wallet.Gems.Total;
        textDiamond.Number = Price;
        var missing = Price - SaveManager.Instance.Wallet.SpendableGems;
        textPrice.IsActiveItself = missing > 0 || NextPrice > Price;
        if (missing > 0)
            textPrice.Say("LackGems", missing);
        else
            textPrice.Say("ReviveDearer", NextPrice);
    }

    // ---- The time to choose

    /// <summary>Lets the time run after the player has had time to read.</summary>
    protected void LimitTime() => isTimeLimited = true;

    protected override void EndShow()
    {
        if (isTimeLimited)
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

    void EndTimeLimit()
    {
        isTimeLimited = false;
        countdown?.Stop();
        ShowClock(false);
    }

    void ShowClock(bool isRunning)
    {
        contentTime.FadeTo(isRunning ? 1 : 0, FadeSeconds).InRealTime();
        contentFallen.FadeTo(isRunning ? 0 : 1, FadeSeconds).InRealTime();
    }

    // ---- Choosing

    /// <summary>Enter never pays with gems: it only starts a film, if one is offered.</summary>
    public override void Confirm()
    {
        if (buttonReviveWithVideo.IsActiveItself)
            ButtonReviveWithVideo();
        else
            base.Confirm();
    }

    /// <summary>Escape doesn't give up: it only moves the keys' frame to that button.</summary>
    public override void Back() => Game.Canvas.Focus.Show(buttonSkip);

    public void ButtonReviveWithDiamond()
    {
        if (Screens.Animating || hasChosen)
            return;
        EndTimeLimit();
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
        EndTimeLimit();
        AdsManager.Instance.TryShowRewardedVideo(Reward, () => OnConfirmRevive(withVideo: true));
    }

    void OnConfirmRevive(bool withVideo)
    {
        if (!TryChoose())
            return;
        revivedWithVideo = withVideo;
        Manager.ConfirmRevive();
    }

    public void ButtonSkip()
    {
        if (TryChoose())
            GiveUp();
    }

    protected abstract void GiveUp();

    /// <summary>Returns true for the first choice, the only one that counts.</summary>
    bool TryChoose()
    {
        if (hasChosen)
            return false;
        hasChosen = true;
        isTimeLimited = false;
        countdown?.Stop();
        Screens.Hide(this);
        return true;
    }
}
