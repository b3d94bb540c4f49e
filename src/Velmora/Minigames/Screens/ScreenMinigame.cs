using Velmora.Online;
using Velmora.UI;

namespace Velmora.Minigames;

/// <summary>
/// The player's duels and possible opponents. A wide window shows both side by side; in a tall one the player turns
/// from one to the other.
/// </summary>
public sealed class ScreenMinigame : Screen<ScreenMinigame>, IUpdated
{
    const float TurnSeconds = 0.2f;
    const float OpenSeconds = 0.35f;

    Panel panel = null!;
    DuelList duels = null!;
    OpponentList opponents = null!;
    Widget buttonPlay = null!;
    Widget buttonBack = null!;
    bool isWide;

    /// <summary>Whether the next opening loads the list again.</summary>
    public bool forceRefresh = true;

    /// <summary>Whether the player is choosing an opponent.</summary>
    public bool selectingOpponent;

    /// <summary>
    /// Keys begin on the duel by chance, which most players want. After a duel they begin on the list instead, so that
    /// nobody pays for another one by pressing on.
    /// </summary>
    public override Widget FirstForKeys =>
        isWide && LocationManager.Instance.currentLocation is Minigame1 ? duels
        : isWide || selectingOpponent ? opponents.Find<Button>("ByChance")!
        : buttonPlay;

    public override string Host => "chameleon_portrait";
    protected override bool HidesHud => true;

    static MinigamesManager Duels => MinigamesManager.Instance;

    protected override Widget Build() =>
        panel = new Panel("Duels", Tone.Violet, close: ButtonClose, width: 304, widest: 660)
        {
            new Halves
            {
                new DuelList
                {
                    new MainButton("Play", ButtonPlay, icon: "icons/ticket").In(out buttonPlay),
                    new Row(gap: 6)
                    {
                        new Button("Rules", Screens.Open<ScreenDuelRules>, Tone.Plum, "icons/info").Growing(),
                        new Button("Refresh", Duels.Refresh, Tone.Plum, "icons/sign-restart-small").Growing(),
                    },
                }
                    .Growing()
                    .In(out duels),
                new OpponentList { new Button("BackToDuels", ButtonBack, Tone.Cream).In(out buttonBack) }
                    .Growing()
                    .In(out opponents),
            }.Growing(),
        };

    public override void Show(float delay)
    {
        isWide = HasTwoColumns;
        Fit();
        duels.SetMatches();
        opponents.Load();
        base.Show(delay);
        ScreenInfoAboveUI.Instance.ShowMinigameTickets();
        if (forceRefresh)
            GetMatches();
    }

    void GetMatches()
    {
        forceRefresh = !InternetChecker.Instance.Reachable;
        Duels.GetMatches();
    }

    public override void Hide()
    {
        base.Hide();
        ScreenInfoAboveUI.Instance.minigameTickets.Hide();
    }

    /// <summary>Lets the next opening show the duel that the player has just fought.</summary>
    internal void Find(MatchInfo match)
    {
        selectingOpponent = false;
        duels.Find(match);
    }

    // ---- Between duels and opponents

    static bool HasTwoColumns => Screens.Place.Width >= ScreenManager.TwoColumnsWidth;

    public void Update()
    {
        if (isWide == HasTwoColumns)
            return;
        isWide = !isWide;
        Fit();
    }

    void Fit()
    {
        buttonBack.IsActiveItself = !isWide;
        buttonPlay.IsActiveItself = !isWide;
        duels.IsActiveItself = isWide || !selectingOpponent;
        opponents.IsActiveItself = isWide || selectingOpponent;
        panel.Ribbon!.Label.Say(isWide || !selectingOpponent ? "Duels" : "Challenge");
    }

    void ButtonPlay() => StartRoutine(Turn(toOpponents: true));

    void ButtonBack() => StartRoutine(Turn(toOpponents: false));

    IEnumerator<Wait> Turn(bool toOpponents)
    {
        if (Screens.Animating)
            yield break;
        using var moving = Screens.Animations.Take();
        panel.ScaleTo(0, TurnSeconds).Ease(Ease.InOutQuad).InRealTime();
        yield return Wait.RealSeconds(TurnSeconds);

        selectingOpponent = toOpponents;
        Fit();
        if (Game.Canvas.Focus.Current is not null)
            Game.Canvas.Focus.Show(FirstForKeys);
        panel.ScaleTo(1, OpenSeconds).Ease(Ease.OutBack).InRealTime();
        yield return Wait.RealSeconds(OpenSeconds);
    }

    // ---- Closing the screen

    /// <summary>In a tall window, goes back from the opponents to the duels first.</summary>
    public override void Back()
    {
        if (selectingOpponent && !isWide)
            ButtonBack();
        else
            ButtonClose();
    }

    /// <summary>Closes the screen. After a duel the hero comes back to the machine.</summary>
    public override void ButtonClose()
    {
        if (Screens.Animating)
            return;
        base.ButtonClose();
        Matchmaker.LeaveArena();
    }
}
