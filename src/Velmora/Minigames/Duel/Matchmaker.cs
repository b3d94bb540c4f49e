using Velmora.Online;
using Velmora.Services;
using Velmora.UI;

namespace Velmora.Minigames;

/// <summary>Leads the player into a duel, finds his opponent, and tells the server the result.</summary>
public sealed class Matchmaker : Manager<Matchmaker>
{
    /// <summary>Seconds before the result is sent.</summary>
    const float RestSeconds = 0.5f;

    /// <summary>The current duel, or the last one.</summary>
    public MatchInfo? currentLoadedMatchMinigame1 { get; private set; }

    static MinigamesManager Duels => MinigamesManager.Instance;
    static MinigameTicketSystem Tickets => MinigameTicketSystem.Instance;
    static ScreenManager Screens => ScreenManager.Instance;
    static int Me => AccountManager.Instance.UserId;

    /// <summary>Whether a press counts: only the first one does.</summary>
    static bool IsFree => !LocationManager.Instance.IsOnTheWay && !Screens.Animating;

    /// <summary>
    /// When the server has taken a result, the list is loaded again: it has the new duel and its coins.
    /// </summary>
    protected override void OnCreated() =>
        Promises.Instance.Expect<SaveMatchMinigame1, int>(static (_, _) => Duels.GetMatches());

    // ---- Ways into the arena

    /// <summary>Challenges a friend, who needn't be there: he answers later.</summary>
    public void Challenge(UserInfo friend)
    {
        if (IsFree && IsReachable() && Tickets.TrySpendTicket())
            Begin(MatchInfo.Challenge(friend, Game.Random));
    }

    /// <summary>
    /// Answers the duel that has waited longest. If there is none, the player begins one that waits for anybody.
    /// </summary>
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
        // The player may be in another duel by now. Then this one waits in his list.
        if (IsFree && Tickets.TrySpendTicket())
            Begin(match ?? MatchInfo.Challenge(null, Game.Random));
    }

    public void Answer(MatchInfo match)
    {
        if (!IsFree || !IsReachable())
            return;
        // The duel may have expired while the player looked at his list.
        if (match.TimeLeft(Game.ServerClock) <= TimeSpan.Zero)
            ScreenPopup.Instance.ShowPopupOk("Message", "DuelIsGone", () => Duels.GetMatches());
        else if (Tickets.TrySpendTicket())
            Begin(match);
    }

    /// <summary>Challenges the last opponent again.</summary>
    public void PlayAgain()
    {
        if (IsFree && Tickets.TrySpendTicket())
            Begin(currentLoadedMatchMinigame1!.Rematch(Game.Random));
    }

    /// <summary>Shows a decided duel again.</summary>
    public void Watch(MatchInfo match)
    {
        if (IsFree)
            Begin(match, isReplay: true);
    }

    /// <summary>Tells whether the server can be reached. If it can't, the player is told so.</summary>
    internal static bool IsReachable()
    {
        var isReachable = InternetChecker.Instance.Reachable;
        if (!isReachable)
            ScreenPopup.Instance.ShowPopupOk("Message", "NoInternetConnection");
        return isReachable;
    }

    /// <summary>Starts a duel without an opponent, for trying out the arena.</summary>
    internal void TryOut() => Begin(MatchInfo.Challenge(null, Game.Random));

    void Begin(MatchInfo match, bool isReplay = false)
    {
        currentLoadedMatchMinigame1 = match;
        Screens.LetPlayerGo();
        LocationManager.Instance.LoadMinigame1(match, isReplay);
    }

    /// <summary>Brings the hero back to the machine, if he is in the arena.</summary>
    public static void LeaveArena()
    {
        if (LocationManager.Instance is { currentLocation: Minigame1 } places)
            places.ExitMinigame1();
    }

    // ---- The result

    /// <summary>
    /// Stores the result when the last lantern has just been lit. From now on the duel counts, however late the server
    /// hears of it.
    /// </summary>
    internal void SaveMatch(DuelOutcome outcome)
    {
        var match = currentLoadedMatchMinigame1!;
        var duel = Promises.Instance.Make(
            new SaveMatchMinigame1
            {
                matchId = match.matchId,
                opponentId = match.opponentId,
                matchInfo = match.stringRoundsInfo,
                userMoves = outcome.Moves,
                result = (int)outcome.Result,
            }
        );
        match.Decide((SaveMatchMinigame1)duel.Request);
        StartRoutine(Saving(match, duel, Game.Time.Real.Now + Finale.Seconds, showPopup: false));
    }

    static IEnumerator<Wait> Saving(MatchInfo match, Promise duel, double finaleEnds, bool showPopup)
    {
        yield return Wait.RealSeconds(RestSeconds);
        yield return Wait.Until(Promises.Instance.Keep(duel, showPopup));
        yield return Wait.Until(() => Game.Current.Time.Real.Now >= finaleEnds && !Duels.IsLoading);
        if (duel.IsKept)
        {
            Show(match);
            // A player who had to try again has waited long enough.
            if (!showPopup)
                AdsManager.Instance.ShowInterstitial();
        }
        else if (duel.IsRefused)
            ShowList();
        else
            ScreenPopup.Instance.ShowPopupYesNo(
                "Message",
                "CantSaveMatch",
                () => Instance.StartRoutine(Saving(match, duel, finaleEnds, showPopup: true)),
                ShowList
            );
    }

    static void ShowList()
    {
        ScreenMinigame.Instance.forceRefresh = true;
        Screens.Open<ScreenMinigame>();
    }

    static void Show(MatchInfo match)
    {
        // A made-up opponent has answered a challenge by now, so the duel is among the decided ones.
        var known = Duels.matchesMinigame1.Find(duel => duel.stringRoundsInfo == match.stringRoundsInfo);
        ScreenMinigame.Instance.Find(known ?? match);
        if (match.IsOpen)
        {
            Screens.Open<ScreenMinigame>();
            return;
        }
        ScreenMinigameEnd.Instance.Set(match);
        Screens.Open<ScreenMinigameEnd>();
    }
}
