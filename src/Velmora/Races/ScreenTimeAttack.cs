using Velmora.Services;
using Velmora.UI;

namespace Velmora.Races;

/// <summary>
/// The screen over a race, with its clock, the hint that the first step starts it, and the way out. After the last blow
/// it shows the player's time.
/// </summary>
public sealed class ScreenTimeAttack : Screen<ScreenTimeAttack>
{
    /// <summary>The player's time appears so long after the last blow, which is seen meanwhile.</summary>
    const float BlowSeconds = 1.2f;
    const float PopSeconds = 0.4f;
    const float ShutSeconds = 0.25f;
    const string NotBegun = "0' 00''00";

    readonly Badge[] stages = [new("1"), new("2"), new("3")];
    Widget canvasContent = null!;
    HudButton giveUp = null!;
    Widget stageMarks = null!;
    GoldFigures textTimeElapsed = null!;
    RaceHint hint = null!;
    RaceEndPanel popupCompleted = null!;
    Routine? finish;

    /// <summary>Whether the race is over and the player sees his time.</summary>
    public bool showingLevelComplete { get; private set; }

    public override string Host => "hare_portrait";

    /// <summary>
    /// Before the end panel is there, keys still belong to the hero: a key held since the last blow must choose
    /// nothing.
    /// </summary>
    public override bool LetsPlayerWalk => popupCompleted is not { View.IsActiveItself: true };

    protected override bool HidesHud => !LetsPlayerWalk;

    /// <summary>The button for Escape. It asks first, so that one key doesn't end a race.</summary>
    protected override Button? WayOut => LetsPlayerWalk && !showingLevelComplete ? giveUp : null;

    /// <summary>Keys reach the whole canvas, because the restart button is in the HUD.</summary>
    public override Widget KeysReach => Game.Canvas;

    static TimeAttackManager Race => TimeAttackManager.Instance;
    static LocationManager Places => LocationManager.Instance;

    protected override Widget Build()
    {
        popupCompleted = new(ButtonRestart, ButtonBackToTown);
        var moveToBegin = new Plate(gap: 16, padding: (14, 0)).High(RaceHint.Height).At(Anchor.Center);
        hint = moveToBegin.Add(new RaceHint());
        return new Widget
        {
            new Widget("Race")
            {
                new HudButton("icons/way_out", ButtonGiveUp)
                    .Named("GiveUp")
                    .ForGood(costsNothing: true)
                    .Sized(40, 35)
                    .At(Anchor.TopLeft, 6, -6)
                    .In(out giveUp),
                new Column(gap: 1, along: Align.Center)
                {
                    new Plate(padding: new Insets(20, 5, 14, 5))
                    {
                        new GoldFigures().In(out textTimeElapsed),
                        new Image("prizes/watch-gold").At(Anchor.Left, -8, 4).Floating(),
                    }.Wide(136),
                    new Plate(gap: 3, padding: (5, 3)) { stages[0], stages[1], stages[2] }.In(out stageMarks),
                }.At(Anchor.Top, 0, -4),
                moveToBegin,
            }
                .Fill()
                .In(out canvasContent),
            new Side(isSecond: false, popupCompleted.View),
        }.Fill();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        Game.Outside.Screen.Resized += popupCompleted.Fit;
    }

    protected override void OnDestroyed() => Game.Outside.Screen.Resized -= popupCompleted.Fit;

    // ---- The race

    /// <summary>Shows the screen for a hero who stands at the start.</summary>
    public void Begin()
    {
        if (Screens.currentScreen != this)
            Screens.ShowUpon(this, logScreen: false);
        Reset();
    }

    public new void Reset()
    {
        finish?.Stop();
        showingLevelComplete = false;
        SetContentVisible(true);
        hint.ShowStart();
        EventManager.StopListening(EventManager.PlayerChangePosition, OnPlayerMove);
        EventManager.StartListening(EventManager.PlayerChangePosition, OnPlayerMove);
        imageBlackMask.IsActiveItself = false;
        popupCompleted.View.IsActiveItself = false;
        textTimeElapsed.Show(NotBegun);
    }

    /// <summary>Marks the stages that are won, and the one that the hero runs. Each tells what ends it.</summary>
    internal void ShowStage(int current, int count)
    {
        if (current > 0)
            hint.ShowNextStage();
        stageMarks.IsActiveItself = count == stages.Length;
        for (var i = 0; i < stages.Length; i++)
        {
            var tone =
                i < current ? Tone.Meadow
                : i == current ? Tone.Gold
                : Tone.Ink;
            stages[i].Picture = Game.Pictures[tone.Of("panels/badge")];
        }
    }

    public void OnPlayerMove()
    {
        EventManager.StopListening(EventManager.PlayerChangePosition, OnPlayerMove);
        hint.Hide();
    }

    /// <summary>Shows the time on the clock, without creating garbage.</summary>
    public void UpdateLabelTimeElapsed(TimeSpan time) => ShowTime(time, textTimeElapsed);

    /// <summary>Writes a time in golden figures.</summary>
    internal static void ShowTime(TimeSpan time, GoldFigures figures)
    {
        Span<char> text = stackalloc char[TimeAttackManager.TimeLength];
        time.TryFormat(text, out _, TimeAttackManager.TimeFormat, CultureInfo.InvariantCulture);
        figures.Show(text);
    }

    // ---- The end of a race

    public void FinishAnimation(TimeSpan time, TimeSpan bestTime, bool newRecord)
    {
        showingLevelComplete = true;
        finish = StartRoutine(Finish(time, bestTime, newRecord));
    }

    IEnumerator<Wait> Finish(TimeSpan time, TimeSpan bestTime, bool newRecord)
    {
        yield return Wait.Seconds(BlowSeconds);
        SetContentVisible(false);
        Game.Mixer.Music.Volume.FadeTo(0.4f, 0.5f);
        popupCompleted.Show(time, bestTime, newRecord);
        imageBlackMask.IsActiveItself = true;
        imageBlackMask.Alpha = 0;
        imageBlackMask.FadeTo(1, 0.3f).InRealTime();
        using (Screens.Animations.Take())
        {
            var panel = popupCompleted.View;
            panel.IsActiveItself = true;
            Game.Canvas.Surprise(panel, SightSeconds);
            panel.LocalScale = Vector2.Zero;
            panel.ScaleTo(1, PopSeconds).Ease(Ease.OutBack).InRealTime();
            yield return Wait.RealSeconds(PopSeconds);
        }
        // The message that the race is over may be open already. It would lie beneath the ranking.
        yield return Wait.Until(static () => Screens.currentScreen is not ScreenPopup);
        // If the server has answered already, the ranking shows that answer now.
        ScreenRankingTimeAttack.Instance.ShowLeague();
    }

    public void SetContentVisible(bool visible) => SetVisible(canvasContent, visible);

    public void SetPopupCompletedVisible(bool visible) => SetVisible(popupCompleted.View, visible);

    internal static void SetVisible(Widget content, bool visible)
    {
        content.KillTweens();
        content.LetsTouchesPass = !visible;
        content.FadeTo(visible ? 1 : 0, visible ? 0.2f : 0.1f).InRealTime();
    }

    // ---- Ways from here

    /// <summary>Begins the race anew. At the start, or on the way there, there is nothing to begin anew.</summary>
    public void ButtonRestart()
    {
        if (Race.playing && !GameManager.Instance.player.dead)
            Places.WhenFree(Restart);
    }

    void Restart()
    {
        if (Race.IsOver)
            ScreenPopup.Instance.ShowPopupOk("Message", "TimeAttackEnded", Race.OnTimeAttackEventEnd);
        else if (Race.playing)
        {
            // The end panel may still be on its way, and must not open during the next run.
            finish?.Stop();
            HideRanking();
            Places.MoveToTimeAttack();
            AdsManager.Instance.ShowInterstitial();
        }
    }

    static void HideRanking()
    {
        if (ScreenRankingTimeAttack.Instance.IsShown)
            Screens.Hide(ScreenRankingTimeAttack.Instance);
    }

    public void ButtonGiveUp() => GoHome(delayFade: 0);

    /// <summary>Ends the screen, because this race is over and another one has begun.</summary>
    internal void Leave()
    {
        if (showingLevelComplete)
            ButtonBackToTown();
        else
            ButtonGiveUp();
    }

    public void ButtonBackToTown() => GoHome(delayFade: 0.25f);

    void GoHome(float delayFade) =>
        Places.WhenFree(() =>
        {
            Places.MoveToTown(delayFade: delayFade);
            Race.Reset();
            HideRanking();
            Screens.Hide(this);
        });

    public override void Back()
    {
        if (LetsPlayerWalk)
            base.Back();
        else if (!Screens.Animating)
            ButtonBackToTown();
    }

    public override void Confirm()
    {
        if (LetsPlayerWalk)
            base.Confirm();
        else if (!TryPutOff(ButtonRestart))
            ButtonRestart();
    }

    protected override IEnumerator<Wait> AnimateOpen()
    {
        yield break;
    }

    protected override IEnumerator<Wait> AnimateHide()
    {
        yield break;
    }
}
