/*
 * Asks how the game goes on after a fall, and hands the manager one answer, `ConfirmRevive` or
 * `CancelRevive`. `Set` lays out the way and starts the countdown; `Show` displays both only while
 * that countdown runs, so `Set` has to come first where they are wanted. Gems, video, the way back
 * and the end of the time all meet in `Choose`, which lets only the first through until `Show`
 * opens the question anew.
 */
using Velmora.Services;

namespace Velmora.UI;

/// <summary>
/// He has fallen. For gems or a video he rises on the spot; else he goes back to the last room, and so he does when the
/// time is up.
/// </summary>
public sealed class ScreenRevive : Screen<ScreenRevive>
{
    const int MostStages = 3;
    const float ProgressWidth = 222;
    const float OutOfUse = 0.35f;

    public int autoSkipTime = 7;

    /// <summary>
    /// Made once, as many as can ever be shown; `Set` switches off those that a shorter way doesn't
    /// need.
    /// </summary>
    readonly StageMark[] marks = [.. Enumerable.Range(0, MostStages).Select(_ => new StageMark())];
    readonly AvatarIcon hero = new();

    Routine? countdown;
    bool hasChosen;

    public Label textDiamond = null!;
    public Button buttonReviveWithVideo = null!;
    public Bar sliderProgress = null!;
    public Bar imageTimeToAutoSkip = null!;
    public Widget contentProgress = null!;
    public Widget contentTime = null!;
    public Widget contentEnergy = null!;
    Button buttonSkip = null!;
    Label costOfWayBack = null!;

    public override bool ShowsMoney => true;
    protected override bool HidesHud => true;
    protected override bool BlursGame => true;
    protected override bool ComesUnasked => true;
    public override Widget FirstForKeys => buttonSkip;

    static LocationManager Places => LocationManager.Instance;
    static GameManager Manager => GameManager.Instance;
    static int Price => Prices.reviveWithDiamond.After(Manager.qtyRevivesInSequence);

    protected override Widget Build()
    {
        var way = new Widget
        {
            new Image("icons/flag").At(Anchor.BottomLeft),
            new Image("icons/town_door").At(Anchor.BottomRight),
            new Bar().Sized(ProgressWidth, 11).At(Anchor.Bottom, 0, 7).In(out sliderProgress),
        }.High(56);
        foreach (var mark in marks)
            way.Add(mark);
        way.Add(hero);

        return new Panel("AskRevive", Tone.Berry, width: 312, gap: 8)
        {
            new Label("OutOfHearts", Lettering.Bold),
            new Column(gap: 4) { new Label("ReviveWay", Lettering.Note), way }.In(out contentProgress),
            new MainButton("Revive", ButtonReviveWithDiamond, Tone.Gold)
            {
                new Image("icons/gem"),
                new Label(style: Lettering.On(Tone.Gold).Large()).In(out textDiamond),
            },
            new Button("WatchVideo", ButtonReviveWithVideo, Tone.Sky, "icons/tv").In(out buttonReviveWithVideo),
            new Column(gap: 4)
            {
                new Label("ReviveEnds", Lettering.Note),
                new Bar(Tone.Berry).In(out imageTimeToAutoSkip),
            }.In(out contentTime),
            new Label("BackCosts", Lettering.Note).In(out costOfWayBack),
            new Button("BackToLastRoom", ButtonSkip, Tone.Cream)
            {
                new Row(gap: 4, padding: (8, 0), along: Align.Center)
                {
                    new Label(style: Lettering.Bold with { Color = Tone.Berry.Line() }) { Text = "-1" },
                    new Image("icons/energy"),
                }.In(out contentEnergy),
            }.In(out buttonSkip),
        };
    }

    /// <summary>The way so far, and from now on the time runs.</summary>
    public void Set()
    {
        var (stages, behind) = Places.GetQtyStagesBetweenCheckpoints();
        stages = Math.Min(stages, MostStages);
        // The stage under the first mark. With `behind` 1 and the current stage 7 of a way of
        // three, the marks stand for 6, 7 and 8, and `CompareTo` gives them -1, 0 and 1.
        var first = Places.currentPlayingStageId - behind;
        for (var i = 0; i < MostStages; i++)
        {
            marks[i].IsActiveItself = i < stages;
            marks[i].Show(Places.Route.NumberOf(first + i), i.CompareTo(behind));
            marks[i].At(Anchor.Bottom, PlaceOf(i), 0);
        }
        hero.At(Anchor.Bottom, PlaceOf(behind), 24);
        // The same fraction as in `PlaceOf`, so the bar ends right below the hero. With three
        // stages and one behind him it is 3 / 6, half the bar.
        sliderProgress.Share = (2 * behind + 1) / (2f * stages);
        // An earlier countdown left running would press `ButtonSkip` at its own end, in the middle
        // of the new question.
        countdown?.Stop();
        countdown = Screens.StartRoutine(Countdown());

        // The middle of a stage's equal share of the bar, measured from the bar's centre: three
        // stages lie at -74, 0 and 74.
        float PlaceOf(int stage) => ProgressWidth * ((2 * stage + 1) / (2f * stages) - 0.5f);
    }

    IEnumerator<Wait> Countdown()
    {
        var time = Game.Time.Game;
        // A fixed end rather than a count of steps, so the frame rate doesn't change how long he
        // has. The bar's share falls from 1 towards 0.
        var end = time.Now + autoSkipTime;
        while (time.Now < end)
        {
            imageTimeToAutoSkip.Share = (float)(end - time.Now) / autoSkipTime;
            yield return Wait.NextStep;
        }
        ButtonSkip();
    }

    public override void Show(float delay)
    {
        // The same screen serves every fall; without this, the last answer would block all
        // buttons.
        hasChosen = false;
        // Without a running countdown, the screen waits as long as he likes and shows neither way
        // nor time.
        contentProgress.IsActiveItself = contentTime.IsActiveItself = countdown is { IsRunning: true };
        buttonReviveWithVideo.IsActiveItself = Manager.canReviveWithVideo;
        // Undoes the fading that `StopPressing` may have left from last time.
        contentTime.Alpha = 1;
        textDiamond.Number = Price;
        // The note on the cost and the energy sign appear only where there is a room to go back
        // to; else the button speaks of a restart.
        contentEnergy.IsActiveItself = costOfWayBack.IsActiveItself = Manager.HasRoomToWakeIn;
        buttonSkip.Label!.Say(Manager.HasRoomToWakeIn ? "BackToLastRoom" : "RestartHint");
        base.Show(delay);
    }

    /// <summary>Nothing is paid unseen: only a video that is offered.</summary>
    public override void Confirm()
    {
        if (buttonReviveWithVideo.IsActiveItself)
            ButtonReviveWithVideo();
    }

    /// <summary>No way out by mistake: it only leads to the answer.</summary>
    public override void Back() => Game.Canvas.Focus.Show(buttonSkip);

    public void ButtonReviveWithDiamond()
    {
        if (Screens.Animating || hasChosen)
            return;
        StopPressing();
        // `Price` is worked out from the manager's count of revives at each reading. Kept here,
        // the sum spent and the sum logged are the same, whatever `ConfirmRevive` does to that
        // count.
        var price = Price;
        // When the gems aren't spent, nothing is chosen yet: the screen stays, the other buttons
        // still work, and the countdown remains stopped.
        if (!SaveManager.Instance.TrySpendGems(price))
            return;
        OnConfirmRevive();
        AnalyticsManager.LogSpendVirtualCurrency("Others", "ReviveCampaign", "Gems", price);
    }

    public void ButtonReviveWithVideo()
    {
        if (Screens.Animating || hasChosen)
            return;
        StopPressing();
        AdsManager.Instance.TryShowRewardedVideo(AdsManager.RewardedVideoReward.ReviveCampaign, OnConfirmRevive);
    }

    /// <summary>Whoever has begun to pay may take his time, also when it comes to nothing.</summary>
    void StopPressing()
    {
        countdown?.Stop();
        contentTime.FadeTo(OutOfUse, 0.2f).InRealTime();
    }

    /// <summary>
    /// Runs once the price is paid or the video has earned it. Should he have taken the way back in
    /// the meantime, `Choose` refuses and he isn't revived as well.
    /// </summary>
    void OnConfirmRevive()
    {
        if (Choose())
            Manager.ConfirmRevive();
    }

    /// <summary>
    /// Also called by the countdown, and only once. So unlike the paying buttons it doesn't turn
    /// back while screens are animating: the end of the time would be lost.
    /// </summary>
    public void ButtonSkip()
    {
        if (Choose())
            Manager.CancelRevive();
    }

    /// <summary>The first choice counts.</summary>
    bool Choose()
    {
        if (hasChosen)
            return false;
        // Set before the screen is hidden, so any further answer is refused from here on.
        hasChosen = true;
        countdown?.Stop();
        Screens.Hide(this);
        return true;
    }

    /// <summary>A stage of the way: behind him, where he fell, or still ahead.</summary>
    sealed class StageMark : Image
    {
        readonly Label number = new Label(style: Lettering.Plate).Fill(new Insets(0, 0, 0, 2));

        public StageMark() => Add(number);

        /// <summary>
        /// Only the sign of `ahead` matters: negative is behind him, 0 is where he fell, positive
        /// is still to come. A `value` of 0 or less leaves the mark without a number.
        /// </summary>
        public void Show(int value, int ahead)
        {
            Picture = Game.Pictures[
                ahead < 0 ? "hud/stage"
                : ahead == 0 ? "hud/stage-here"
                : "hud/stage-ahead"
            ];
            number.Text = value > 0 ? value.ToString(CultureInfo.InvariantCulture) : "";
        }
    }
}
