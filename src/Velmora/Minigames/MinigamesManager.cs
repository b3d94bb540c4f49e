using Velmora.Online;
using Velmora.UI;
using Velmora.Waiting;

namespace Velmora.Minigames;

/// <summary>The player's duels, as the server has told them last, and the coins that they bring.</summary>
public sealed class MinigamesManager : Manager<MinigamesManager>
{
    public const int daysToExpireMatch = 3;
    public const int rewardWinMinigame1 = 20;
    public const int rewardDefeatMinigame1 = 10;

    const int MatchesAStep = 50;

    readonly ListAge age = new(secondsToRefresh: 4);

    /// <summary>Those that wait for him come first, then the latest.</summary>
    public List<MatchInfo> matchesMinigame1 { get; private set; } = [];

    /// <summary>Coins of duels that others have answered. They are in his purse already, and wait to be seen.</summary>
    public int pendingReward { get; private set; }

    public bool IsLoading { get; private set; }

    /// <summary>Something has happened since the list was asked for.</summary>
    bool isOutdated;

    /// <summary>The server has told the list, if only an empty one.</summary>
    public bool IsKnown => age.IsKnown;

    /// <summary>Another list, or another duel in it.</summary>
    public event Action? Changed;

    static int Me => AccountManager.Instance.UserId;
    static Promises Promises => Promises.Instance;

    static Purse Coins => SaveManager.Instance.Wallet.Coins;

    protected override void OnCreated() =>
        Promises.Expect<GetMatchesMinigame1, GetMatchesMinigame1.Matches>(static (_, _) => { });

    // ---- The list

    /// <summary>Asks for it anew.</summary>
    /// <param name="showPopup">He waits for it.</param>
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

    /// <summary>Nobody has to wait for the end of a very long one.</summary>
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
        // What the server hasn't heard yet is fought all the same: nobody has to fight it again.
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

    /// <summary>One that he has just been given, maybe once more.</summary>
    public void AddMatch(MatchInfo match)
    {
        matchesMinigame1.RemoveAll(known => known.matchId == match.matchId);
        matchesMinigame1.Insert(0, match);
        isOutdated = IsLoading;
        Changed?.Invoke();
    }

    // ---- What they bring

    public static int RewardOf(bool isWon) => isWon ? rewardWinMinigame1 : rewardDefeatMinigame1;

    /// <summary>The server owes each until it hears that the save has it.</summary>
    void Pay(List<DuelRecord> due)
    {
        var told = Promises.Open<GetMatchesMinigame1>().SelectMany(static list => list.paid!.Split(',')).ToHashSet();
        due.RemoveAll(match => told.Contains($"{match.matchId}"));
        if (due.Count == 0)
            return;
        using var together = SaveManager.Instance.Together();
        var reward = due.Sum(static match => RewardOf(match.IsWonBy(Me)));
        // He can spend them at once, wherever he is. At the machine he sees them come.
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

    /// <summary>He sees them count in.</summary>
    public void CollectRewards() => CollectRewards(pendingReward);

    /// <param name="some">What he has just read of.</param>
    internal void CollectRewards(int some)
    {
        some = Math.Min(some, pendingReward);
        pendingReward -= some;
        // What he has spent meanwhile comes no more.
        some = Math.Min(some, Coins.Amount);
        Coins.Spill(some);
        ScreenInfoAboveUI.Instance.CountInCoins(some, 0);
        Changed?.Invoke();
    }
}
