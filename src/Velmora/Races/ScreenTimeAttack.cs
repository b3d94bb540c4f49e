using Velmora.Services;
using Velmora.UI;

namespace Velmora.Races;

/// <summary>
/// The screen over a race, with its clock, the hint that the first step starts it, and the way out. After the last blow
/// it shows the player's time.
/// </summary>
public sealed class ScreenTimeAttack : Screen<ScreenTimeAttack>
{
    const float HintSeconds = 0.4f;

    /// <summary>Seconds for which a later stage tells what ends it, from the hero's arrival on.</summary>
    const float AimSeconds = 3.5f;

    const float BlowSeconds = 1.2f;
    const float PopSeconds = 0.4f;
    const float ShutSeconds = 0.25f;
    const string NotBegun = "0' 00''00";

    /// <summary>The height of the hint: that of a hedge, so that it hides neither an enemy nor the crowd.</summary>
    const float HintHeight = 32;

    /// <summary>The middle of the seen hedge above that of its cell, in cells.</summary>
    static readonly Vector2 hedgeTop = new(0, 0.35f);

    readonly Badge[] stages = [new("1"), new("2"), new("3")];
    Widget canvasContent = null!;
    HudButton giveUp = null!;
    Widget stageMarks = null!;
    GoldFigures textTimeElapsed = null!;
    Label aim = null!;
    Widget moveToBegin = null!;
    Label firstStep = null!;
    RaceEndPanel popupCompleted = null!;
    Routine? hint;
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
                new Plate(gap: 16, padding: (14, 0))
                {
                    new Label("MoveToBegin", Lettering.Plate.Large()).In(out firstStep),
                    new Label(style: Lettering.Plate).In(out aim),
                }
                    .High(HintHeight)
                    .At(Anchor.Center)
                    .In(out moveToBegin),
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
        ShowHint();
        firstStep.IsActiveItself = true;
        firstStep.KillTweens();
        firstStep.LocalScale = Vector2.One;
        firstStep.ScaleTo(1.1f, HintSeconds).Ease(Ease.InOutQuad).Repeat(Loop.Yoyo);
        EventManager.StopListening(EventManager.PlayerChangePosition, OnPlayerMove);
        EventManager.StartListening(EventManager.PlayerChangePosition, OnPlayerMove);
        imageBlackMask.IsActiveItself = false;
        popupCompleted.View.IsActiveItself = false;
        textTimeElapsed.Show(NotBegun);
    }

    void ShowHint()
    {
        ShowAim();
        CancelCall(HideHint);
        moveToBegin.KillTweens();
        moveToBegin.IsActiveItself = true;
        moveToBegin.Alpha = 1;
        hint?.Stop();
        hint = StartRoutine(KeepHintOnHedge());
    }

    void HideHint()
    {
        moveToBegin.KillTweens();
        moveToBegin.FadeTo(0, 0.1f).OnDone(() => moveToBegin.IsActiveItself = false);
    }

    /// <summary>Keeps the hint on the stage's lower hedge, whatever shape the window has.</summary>
    IEnumerator<Wait> KeepHintOnHedge()
    {
        while (moveToBegin.IsActiveItself)
        {
            if (Places.currentStage is { } stage)
            {
                var hedge = new Vector2Int(stage.Grid.Width / 2, stage.Grid.Height - 1).Centre + hedgeTop;
                moveToBegin.AnchoredPosition = Game.Canvas.FromWorld(stage.Object.Position + hedge);
            }
            yield return Wait.NextStep;
        }
    }

    /// <summary>Says what ends the stage.</summary>
    void ShowAim()
    {
        var stage = Places.currentStage!;
        if (stage.qtyPuzzleFloors > 0)
            aim.Say("TaskPlates", stage.qtyPuzzleFloors);
        else
            aim.Say("TaskEnemies", stage.enemies.Count);
    }

    /// <summary>Marks the stages that are won, and the one that the hero runs. Each tells what ends it.</summary>
    internal void ShowStage(int current, int count)
    {
        if (current > 0)
        {
            firstStep.IsActiveItself = false;
            ShowHint();
            Call(HideHint, AimSeconds);
        }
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
        HideHint();
    }

    /// <summary>Shows the time on the clock, without creating garbage.</summary>
    public void UpdateLabelTimeElapsed(TimeSpan time) => ShowTime(time, textTimeElapsed);

    internal static void ShowTime(TimeSpan time, GoldFigures figures)
    {
        Span<char> text = stackalloc char[9];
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
