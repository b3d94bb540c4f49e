using Velmora.Online;
using Velmora.UI;

namespace Velmora.Minigames;

/// <summary>The player's duels, as the server has told them last, and the coins that they bring.</summary>
public sealed class MinigamesManager : Manager<MinigamesManager>
{
    public const int daysToExpireMatch = 3;
    public const int rewardWinMinigame1 = 20;
    public const int rewardDefeatMinigame1 = 10;

    /// <summary>The number of duels that are read in one step of the game.</summary>
    const int MatchesAStep = 50;

    readonly ListAge age = new(secondsToRefresh: 4);

    /// <summary>Whether something has changed since the list was asked for.</summary>
    bool isOutdated;

    /// <summary>Duels that wait for the player's answer come first, then the latest.</summary>
    public List<MatchInfo> matchesMinigame1 { get; private set; } = [];

    /// <summary>
    /// Coins from duels that others have answered. They are in the player's purse already, but he hasn't seen them
    /// come.
    /// </summary>
    public int pendingReward { get; private set; }

    public bool IsLoading { get; private set; }

    /// <summary>Whether the server has sent the list, even if it is empty.</summary>
    public bool IsKnown => age.IsKnown;

    /// <summary>Raised when the list or a duel in it has changed.</summary>
    public event Action? Changed;

    static int Me => AccountManager.Instance.UserId;
    static Promises Promises => Promises.Instance;

    static Purse Coins => SaveManager.Instance.Wallet.Coins;

    protected override void OnCreated() =>
        Promises.Expect<GetMatchesMinigame1, GetMatchesMinigame1.Matches>(static (_, _) => { });

    // ---- The list

    /// <summary>Asks the server for the list.</summary>
    /// <param name="showPopup">Whether the player waits for it.</param>
    public void GetMatches(bool showPopup = false)
    {
        isOutdated = IsLoading;
        if (IsLoading)
            return;
        IsLoading = true;
        Changed?.Invoke();
        StartRoutine(
            Promises.AskAfterwards(
                new GetMatchesMinigame1 { paid = "" },
                answer =>
                {
                    ServerTime.Instance.SetServerTime(answer.now);
                    Pay(answer.matches.FindAll(static match => match.rewardPending == 1));
                    StartRoutine(SetMatches(answer.matches));
                },
                showPopup,
                _ => EndLoading()
            )
        );
    }

    public void Refresh()
    {
        if (age.MayRefresh())
            GetMatches(showPopup: true);
    }

    /// <summary>
    /// Takes over the server's list. A very long one is read in parts, so that the game doesn't stop for it.
    /// </summary>
    IEnumerator<Wait> SetMatches(List<DuelRecord> records)
    {
        age.Begin();
        var matches = new List<MatchInfo>();
        foreach (var some in records.OrderByDescending(static match => match.matchId).Chunk(MatchesAStep))
        {
            matches.AddRange(MatchInfo.ParseMatches(some, Me, Game.Outside.Log));
            if (some.Length == MatchesAStep)
                yield return Wait.NextStep;
        }
        // A duel that has been fought but not yet sent is decided, too: the player mustn't fight it again.
        foreach (var answer in Promises.Open<SaveMatchMinigame1>())
            matches.Find(match => match.matchId == answer.matchId)?.Decide(answer);
        matchesMinigame1 =
        [
            .. matches.Where(static match => match.IsPendingMatch),
            .. matches.Where(static match => !match.IsPendingMatch),
        ];
        EndLoading();
    }

    void EndLoading()
    {
        IsLoading = false;
        Changed?.Invoke();
        if (isOutdated)
            GetMatches();
    }

    /// <summary>Adds a duel that the player has just been given, even if it is in the list already.</summary>
    public void AddMatch(MatchInfo match)
    {
        matchesMinigame1.RemoveAll(known => known.matchId == match.matchId);
        matchesMinigame1.Insert(0, match);
        isOutdated = IsLoading;
        Changed?.Invoke();
    }

    // ---- What duels bring

    public static int RewardOf(bool isWon) => isWon ? rewardWinMinigame1 : rewardDefeatMinigame1;

    /// <summary>
    /// Pays for duels that others have answered. The server sends each as unpaid until it hears that the save has the
    /// coins.
    /// </summary>
    void Pay(List<DuelRecord> due)
    {
        var told = Promises.Open<GetMatchesMinigame1>().SelectMany(static list => list.paid!.Split(',')).ToHashSet();
        due.RemoveAll(match => told.Contains($"{match.matchId}"));
        if (due.Count == 0)
            return;
        using var together = SaveManager.Instance.Together();
        var reward = due.Sum(static match => RewardOf(match.IsWonBy(Me)));
        // The player can spend the coins at once, wherever he is. At the machine he sees them come.
        Coins.Owe(reward);
        Coins.CountIn(reward);
        pendingReward += reward;
        StartRoutine(
            Promises.Keep(
                Promises.Make(
                    new GetMatchesMinigame1 { paid = string.Join(',', due.Select(static match => match.matchId)) }
                )
            )
        );
    }

    /// <summary>Shows the player all coins that he hasn't seen yet.</summary>
    public void CollectRewards() => CollectRewards(pendingReward);

    /// <param name="coins">The number of coins that the player has just read about.</param>
    internal void CollectRewards(int coins)
    {
        coins = Math.Min(coins, pendingReward);
        pendingReward -= coins;
        // Coins that the player has spent meanwhile can't be shown any more.
        coins = Math.Min(coins, Coins.Amount);
        Coins.Spill(coins);
        ScreenInfoAboveUI.Instance.CountInCoins(coins, 0);
        Changed?.Invoke();
    }
}
