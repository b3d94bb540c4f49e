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

    /// <summary>Coins of duels that others have answered. They are owed to him already, and wait to be seen.</summary>
    public int pendingReward { get; private set; }

    public bool IsLoading { get; private set; }

    /// <summary>The server has told the list, if only an empty one.</summary>
    public bool IsKnown => age.IsKnown;

    /// <summary>Another list, or another duel in it.</summary>
    public event Action? Changed;

    static int Me => AccountManager.Instance.UserId;

    static Purse Coins => SaveManager.Instance.Wallet.Coins;

    protected override void Start() => Coins.Settled += ForgetReward;

    protected override void OnDestroyed() => Coins.Settled -= ForgetReward;

    // ---- The list

    /// <summary>Asks for it anew.</summary>
    /// <param name="showPopup">He waits for it.</param>
    public void GetMatches(bool showPopup = false)
    {
        if (IsLoading)
            return;
        IsLoading = true;
        Changed?.Invoke();
        InternetChecker.Instance.CheckInternetAndExecuteOnServer(
            new GetMatchesMinigame1 { userId = Me },
            answer => StartRoutine(SetMatches(answer)),
            showPopup,
            _ => EndLoading()
        );
    }

    public void Refresh()
    {
        if (age.MayRefresh())
            GetMatches(showPopup: true);
    }

    /// <summary>Nobody has to wait for the end of a very long one.</summary>
    IEnumerator<Wait> SetMatches(GetMatchesMinigame1.Matches answer)
    {
        ServerTime.Instance.SetServerTime(answer.now);
        age.Begin();
        var matches = new List<MatchInfo>();
        foreach (var some in answer.matches.OrderByDescending(static match => match.matchId).Chunk(MatchesAStep))
        {
            matches.AddRange(MatchInfo.ParseMatches(some, Me, Game.Outside.Log));
            if (some.Length == MatchesAStep)
                yield return Wait.NextStep;
        }
        matchesMinigame1 =
        [
            .. matches.Where(static match => match.IsPendingMatch),
            .. matches.Where(static match => !match.IsPendingMatch),
        ];
        var reward = matches.Where(static match => match.rewardPending).Sum(RewardOf);
        if (reward > 0)
            Coins.Owe(reward);
        pendingReward += reward;
        EndLoading();
    }

    void EndLoading()
    {
        IsLoading = false;
        Changed?.Invoke();
    }

    public static int RewardOf(MatchInfo match) => match.IsWon ? rewardWinMinigame1 : rewardDefeatMinigame1;

    /// <summary>He sees them count in.</summary>
    public void CollectRewards()
    {
        ScreenInfoAboveUI.Instance.CountInCoins(pendingReward, 0);
        ForgetReward();
    }

    void ForgetReward()
    {
        pendingReward = 0;
        Changed?.Invoke();
    }

    /// <summary>A new one, or one that he has just been given.</summary>
    public void AddMatch(MatchInfo match)
    {
        matchesMinigame1.Insert(0, match);
        Changed?.Invoke();
    }
}
