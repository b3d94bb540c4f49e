using Velmora.Services;

namespace Velmora.Minigames;

/// <summary>Leads the player into the arena, whoever he meets there, and tells the server what he has done.</summary>
public sealed class Matchmaker : Manager<Matchmaker>
{
    /// <summary>Until then the winner is seen.</summary>
    const float FinaleSeconds = 3.5f;

    /// <summary>Before the server is asked.</summary>
    const float RestSeconds = 0.5f;

    /// <summary>The duel that is being played, or was last.</summary>
    public MatchInfo? currentLoadedMatchMinigame1 { get; private set; }

    static MinigamesManager Duels => MinigamesManager.Instance;
    static MinigameTicketSystem Tickets => MinigameTicketSystem.Instance;
    static ScreenManager Screens => ScreenManager.Instance;
    static int Me => AccountManager.Instance.UserId;

    /// <summary>The first press counts.</summary>
    static bool IsFree => !LocationManager.Instance.IsOnTheWay && !Screens.Animating;

    // ---- Ways into the arena

    /// <summary>The other one needn't be there: he answers later.</summary>
    public void Challenge(UserInfo friend)
    {
        if (IsFree && IsReachable() && Tickets.TrySpendTicket())
            Begin(MatchInfo.Challenge(friend, Game.Random));
    }

    /// <summary>Against the one who has waited longest. Where nobody does, he will wait himself.</summary>
    public void FindRandomMatch()
    {
        if (IsFree && Tickets.CanSpendTicket())
            InternetChecker.Instance.CheckInternetAndExecuteOnServer(
                new GetRandomMatchMinigame1 { userId = Me },
                Meet,
                showPopup: true
            );
    }

    void Meet(List<DuelRecord> found)
    {
        var match = MatchInfo.ParseMatches(found, Me, Game.Outside.Log).FirstOrDefault();
        if (match is not null)
            Duels.AddMatch(match);
        if (Tickets.TrySpendTicket())
            Begin(match ?? MatchInfo.Challenge(null, Game.Random));
    }

    public void Answer(MatchInfo match)
    {
        if (IsFree && IsReachable() && Tickets.TrySpendTicket())
            Begin(match);
    }

    /// <summary>Against the last one.</summary>
    public void PlayAgain()
    {
        if (IsFree && Tickets.TrySpendTicket())
            Begin(currentLoadedMatchMinigame1!.Again(Game.Random));
    }

    /// <summary>One that is decided is shown again.</summary>
    public void Watch(MatchInfo match)
    {
        if (IsFree)
            Begin(match, isReplay: true);
    }

    internal static bool IsReachable()
    {
        var isReachable = InternetChecker.Instance.Reachable;
        if (!isReachable)
            ScreenPopup.Instance.ShowPopupOk("Message", "NoInternetConnection");
        return isReachable;
    }

    /// <summary>Nobody has challenged him, and no machine has led him here.</summary>
    internal void TryOut() => Begin(MatchInfo.Challenge(null, Game.Random));

    void Begin(MatchInfo match, bool isReplay = false)
    {
        currentLoadedMatchMinigame1 = match;
        Screens.LetPlayerGo();
        LocationManager.Instance.LoadMinigame1(match, isReplay);
    }

    /// <summary>Back to the machine, if he isn't there already.</summary>
    public static void LeaveArena()
    {
        if (LocationManager.Instance is { currentLocation: Minigame1 } places)
            places.ExitMinigame1();
    }

    // ---- What has come out

    /// <summary>The last lantern has just been lit.</summary>
    internal void SaveMatch(DuelOutcome outcome) =>
        StartRoutine(Saving(outcome, Game.Time.Real.Now + FinaleSeconds, showPopup: false));

    IEnumerator<Wait> Saving(DuelOutcome outcome, double finaleEnds, bool showPopup)
    {
        var match = currentLoadedMatchMinigame1!;
        if (showPopup)
            ScreenPopup.Instance.ShowPopupLoading("PleaseWait", "Loading");
        yield return Wait.RealSeconds(RestSeconds);
        yield return Wait.Until(AccountManager.Instance.TrySignupUser());
        var save = new SaveMatchMinigame1
        {
            matchId = match.matchId,
            userId = Me,
            opponentId = match.opponentId,
            matchInfo = match.stringRoundsInfo,
            userMoves = outcome.Moves,
            result = (int)outcome.Result,
        };
        var number = 0;
        yield return Wait.Until(ServerManager.Instance.Asking(save, sent => number = sent.Answer, showPopup));
        if (number > 0)
            Keep(match, outcome, number);
        yield return Wait.Until(() => Game.Time.Real.Now >= finaleEnds);
        if (number > 0)
        {
            Show(match);
            AdsManager.Instance.ShowInterstitial();
        }
        else
            ScreenPopup.Instance.ShowPopupYesNo(
                "Message",
                "CantSaveMatch",
                () => StartRoutine(Saving(outcome, finaleEnds, showPopup: true)),
                Screens.Open<ScreenMinigame>
            );
    }

    /// <summary>The server has it. From now on his coins are owed to him, whenever he sees them.</summary>
    void Keep(MatchInfo match, DuelOutcome outcome, int number)
    {
        var isNew = match.matchId == 0;
        (match.matchId, match.userMoves, match.result) = (number, outcome.Moves, outcome.Result);
        if (isNew)
        {
            match.dateCreated = Game.ServerClock.GetUpdatedServerTime();
            Duels.AddMatch(match);
        }
        else
            SaveManager.Instance.Wallet.Coins.Owe(MinigamesManager.RewardOf(match));
    }

    static void Show(MatchInfo match)
    {
        ScreenMinigame.Instance.Find(match);
        if (match.IsOpen)
        {
            Screens.Open<ScreenMinigame>();
            return;
        }
        ScreenMinigameEnd.Instance.Set(match);
        Screens.Open<ScreenMinigameEnd>();
    }
}
