using Velmora.Online;
using Velmora.UI;

namespace Velmora.Minigames;

/// <summary>
/// The screen over the arena. Before a duel it counts down, and offers no way out. While a duel is shown again, it has
/// a red dot and a button to leave.
/// </summary>
public sealed class ScreenMinigamePlaying : Screen<ScreenMinigamePlaying>
{
    const float HideSeconds = 0.4f;

    /// <summary>Seconds from one figure of the countdown to the next.</summary>
    const float CountSeconds = 1;
    const float GrowSeconds = 0.5f;
    const float SoundDelay = 0.25f;

    /// <summary>The opponent's name is seen for so long.</summary>
    const float NameSeconds = 3.5f;

    static readonly Vector2 aboveHead = new(0, 2.4f);
    static readonly string[] figures = ["countdown/3", "countdown/2", "countdown/1"];

    Minigame1? arena;
    Image figure = null!;
    Label go = null!;
    Widget contentReplay = null!;
    Widget plate = null!;
    readonly PlayerLabel name = new(Lettering.Plate);

    public override bool LetsPlayerWalk => true;
    protected override bool HidesHud => true;

    protected override Widget Build() =>
        new Widget
        {
            new Image().At(Anchor.Center).In(out figure),
            new Label("Go", Lettering.On(Tone.Gold) with { Scale = 5 }).At(Anchor.Center).In(out go),
            new Plate { name }
                .At(Anchor.Center)
                .In(out plate),
            new Widget
            {
                new Plate { Dot(), new Label("Replay", Lettering.Plate) }.At(Anchor.Top, 0, -10),
                new Button("BackToDuels", ButtonExitReplay, Tone.Plum, "icons/sign-left").At(Anchor.Bottom, 0, 24),
            }
                .Fill()
                .In(out contentReplay),
        }.Fill();

    /// <summary>Makes the blinking red dot.</summary>
    static Image Dot()
    {
        var dot = new Image("duels/replay");
        dot.Add(new Animator("duels")).Play("Replay");
        return dot;
    }

    /// <summary>Prepares the screen for this arena.</summary>
    internal void Set(Minigame1 arena)
    {
        this.arena = arena;
        go.LocalScale = default;
        figure.LocalScale = default;
        contentReplay.IsActiveItself = arena.executingReplay;
    }

    public override void Show(float delay)
    {
        base.Show(delay);
        StartRoutine(AnimatePlayerName());
    }

    /// <summary>
    /// Shows the opponent's name over his head until the first targets rise, or says that he will play later.
    /// </summary>
    IEnumerator<Wait> AnimatePlayerName()
    {
        if (arena is null)
            yield break;
        var duel = arena.currentMatchInfo;
        if (arena.IsPlayerOnly)
            name.Show(0, Game.Texts["RivalComesLater"]);
        else
            name.Show(duel.opponentId, duel.opponentUsername);
        var place = arena.RivalsPlace + (arena.IsPlayerOnly ? default : aboveHead);
        plate.KillTweens();
        plate.LocalScale = Vector2.One;
        for (var end = Game.Time.Game.Now + NameSeconds; !Game.Time.Game.HasReached(end); )
        {
            plate.AnchoredPosition = Game.Canvas.FromWorld(place);
            yield return Wait.NextStep;
        }
        plate.ScaleTo(0, 0.4f);
    }

    /// <summary>Clears the screen after the last blow, so that nothing covers the winner.</summary>
    internal void Clear() => contentReplay.IsActiveItself = false;

    protected override IEnumerator<Wait> AnimateOpen()
    {
        contentScreen.Alpha = 1;
        yield break;
    }

    protected override IEnumerator<Wait> AnimateHide()
    {
        contentScreen.FadeTo(0, HideSeconds).InRealTime();
        yield return Wait.RealSeconds(HideSeconds);
    }

    // ---- Before a duel

    /// <summary>Counts down. Nobody can strike before "Go" has been seen.</summary>
    public IEnumerator<Wait> StartCountdown()
    {
        using (InputManager.Instance.StopPlayerMovement())
        {
            foreach (var picture in figures)
            {
                figure.Picture = Game.Pictures[picture];
                yield return Wait.Until(Grow(figure, pitch: 1));
                figure.LocalScale = default;
            }
            yield return Wait.Until(Grow(go, pitch: 1.2f));
        }
        go.ScaleTo(0, 0.2f).Ease(Ease.InQuad);
    }

    IEnumerator<Wait> Grow(Widget word, float pitch)
    {
        word.LocalScale = default;
        // The figures appear between the two duellists, so that they cover nobody's face.
        word.AnchoredPosition = Game.Canvas.FromWorld(GameManager.Instance.player.Object.Position + aboveHead);
        word.ScaleTo(1, GrowSeconds).Ease(Ease.InQuad);
        Game.Mixer.Play("ui_button_clothesStore_curtainSound", delay: SoundDelay, pitch: pitch);
        yield return Wait.Seconds(CountSeconds);
    }

    // ---- While a duel is shown again

    /// <summary>Stops the duel that is shown. Only the first press counts.</summary>
    public void ButtonExitReplay()
    {
        if (!Screens.IsScreenOpen<ScreenMinigame>())
            arena?.StopReplay();
    }

    public override void Back()
    {
        if (arena is { executingReplay: true })
            ButtonExitReplay();
    }
}
