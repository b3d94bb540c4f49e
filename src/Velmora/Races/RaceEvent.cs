using Velmora.House;
using Velmora.Online;
using Velmora.Prizes;

namespace Velmora.Races;

/// <summary>
/// The week's race as the server tells it: when it ends, the player's league and rankings, and what there is to win.
/// </summary>
public abstract class RaceEvent : Manager<TimeAttackManager>
{
    public static int qtyLeagues => League.Highest;

    // The delegate is kept, so that the countdown creates no garbage each second.
    readonly Func<string> countdown;

    protected RaceEvent() => countdown = Countdown;

    // ---- Which race, and until when

    /// <summary>The race's number; 0 until the server has told it.</summary>
    public int currentTimeAttack { get; private set; }

    public DateTime dateStartTimeAttack { get; private set; }
    public int eventDurationInHours { get; private set; }
    public bool timeAttackTimeRetrieved { get; private set; }

    /// <summary>Seconds until the race ends, by the server's clock; 0 or less once it is over.</summary>
    public int remainingSecondsToNextTimeAttack =>
        timeAttackTimeRetrieved
            ? (int)
                (
                    dateStartTimeAttack.Shifted(TimeSpan.FromHours(eventDurationInHours))
                    - Game.ServerClock.GetUpdatedServerTime()
                ).TotalSeconds
            : 0;

    public bool IsOver => timeAttackTimeRetrieved && remainingSecondsToNextTimeAttack < 1;

    /// <summary>The time that is left, for all labels that show it.</summary>
    public SharedText TimeRemaining { get; } = new();

    public RaceWeek Week => new(dateStartTimeAttack);

    protected void SetTimeAttackTime(DateTime start, int hours)
    {
        dateStartTimeAttack = start;
        eventDurationInHours = hours;
        timeAttackTimeRetrieved = true;
        ShowTimeRemaining();
    }

    /// <summary>Updates <see cref="TimeRemaining"/> and with it all labels.</summary>
    protected void ShowTimeRemaining()
    {
        if (timeAttackTimeRetrieved)
            TimeRemaining.Show(countdown);
    }

    /// <summary>Returns the time that is left in hours, even for several days; "" once the race is over.</summary>
    string Countdown()
    {
        var left = TimeSpan.FromSeconds(remainingSecondsToNextTimeAttack);
        return left < TimeSpan.FromSeconds(1)
            ? ""
            : Game.Texts.Format("TimeCountdown", (int)left.TotalHours, left.Minutes, left.Seconds);
    }

    // ---- The player's place

    /// <summary>The player's league; 0 until the server has told it.</summary>
    public int currentLeague { get; private set; }

    /// <summary>
    /// The league whose pictures and prizes are shown: the lowest until the server has told the player's.
    /// </summary>
    public int CurrentLeague => Math.Clamp(currentLeague, League.Lowest, qtyLeagues);

    /// <summary>The player's group within the league; 0 until somebody has run in it.</summary>
    public int currentGroup { get; protected set; }

    /// <summary>The share of a group that rises to the next league. As many fall.</summary>
    public float relegationRate { get; private set; }

    /// <summary>The ranking of the player's group, fastest first.</summary>
    public List<TARankingPosition> rankingLeague { get; private set; } = [];

    /// <summary>The ranking of all players, fastest first.</summary>
    public List<TARankingPosition> rankingGlobal { get; private set; } = [];

    /// <summary>The ranking of the player and his friends, fastest first.</summary>
    public List<TARankingPosition> rankingFriends { get; private set; } = [];

    public TARankingPosition playerPositionInLeague { get; private set; } = new();
    public TARankingPosition playerPositionGlobal { get; private set; } = new();
    public TARankingPosition playerPositionFriends { get; private set; } = new();

    /// <summary>The player's best time of the week; zero if he has none.</summary>
    public TimeSpan bestTime { get; protected set; }

    // ---- What there is to win

    /// <summary>The prizes of each league, beginning with the lowest.</summary>
    public IReadOnlyList<List<TimeAttackReward>> timeAttackRewards { get; private set; } = [];

    /// <summary>How the player's last race has ended; null once he has been told.</summary>
    public RaceResult? timeAttackResult { get; private set; }

    /// <summary>The prize for the player's last race; null if it brings none.</summary>
    public TimeAttackReward? Prize =>
        timeAttackResult is { Position: > 0 } result ? GetRewardByPosition(result.League, result.Position) : null;

    public TimeAttackReward GetRewardByPosition(int league, int position)
    {
        var tiers = TiersOf(league);
        return tiers.Find(tier => tier.maxPosition >= position) ?? tiers[^1];
    }

    /// <summary>
    /// Returns the prizes of a league. There is at least one entry, even if the server has sent none.
    /// </summary>
    public List<TimeAttackReward> TiersOf(int league) =>
        timeAttackRewards.ElementAtOrDefault(league - 1) is { Count: > 0 } tiers
            ? tiers
            : [new(league, League.GroupSize)];

    /// <summary>Forgets how the last race has ended, because the player has been told.</summary>
    public void EndResult() => timeAttackResult = null;

    // ---- News from the server

    protected void SetTimeAttackInfo(GetTimeAttackInfo.Info info)
    {
        var isAnother = Week != new RaceWeek(info.race.start);
        timeAttackResult = info.result;
        bestTime = TimeSpan.Zero;
        playerPositionInLeague = new();
        if (isAnother)
        {
            rankingGlobal = [];
            rankingFriends = [];
            playerPositionGlobal = new();
            playerPositionFriends = new();
            ScreenRankingTimeAttack.Instance.ForgetLists();
        }
        currentTimeAttack = info.race.number;
        currentLeague = info.place.league;
        currentGroup = info.place.group;
        relegationRate = info.place.rate / 100;
        SaveManager.Instance.TimeAttackLeague = currentLeague;
        timeAttackRewards =
        [
            .. Enumerable
                .Range(League.Lowest, qtyLeagues)
                .Select(league => info.prizes.Where(prize => prize.league == league).Select(Read).ToList()),
        ];
        SetTimeAttackTime(info.race.start, info.race.hours);
        SetRankingLeague(info.ranking);
    }

    /// <summary>Reads a place's prizes. A decoration that the house's catalogue doesn't know is left out.</summary>
    static TimeAttackReward Read(RacePrize prize) =>
        new(
            prize.league,
            prize.maxPosition,
            new CoinPrize(prize.qtyCoins),
            new GemPrize(prize.qtyGems),
            Array.ConvertAll(prize.decoration.Split('/'), SavedList.Number) is [int category, int id]
            && new DecorationPrize((DecorationItem.Category)category, id) is { Item: not null } known
                ? known
                : null
        );

    public void SetRankingLeague(IReadOnlyList<RankingRow> ranking, RankingRow? own = null)
    {
        (rankingLeague, playerPositionInLeague) = Read(ranking, own);
        if (playerPositionInLeague.userId > 0)
            bestTime = playerPositionInLeague.time;
    }

    public void SetRankingGlobal(IReadOnlyList<WorldRankingRow> ranking, WorldRankingRow? own) =>
        (rankingGlobal, playerPositionGlobal) = Read(ranking, own);

    public void SetRankingFriends(IReadOnlyList<WorldRankingRow> ranking, WorldRankingRow? own) =>
        (rankingFriends, playerPositionFriends) = Read(ranking, own);

    static (List<TARankingPosition>, TARankingPosition) Read(IEnumerable<RankingRow> ranking, RankingRow? own)
    {
        var me = AccountManager.Instance.UserId;
        var all = ranking.Select((row, index) => Read(row, row.number, index + 1)).ToList();
        return (all, all.Find(row => row.userId == me) ?? (own is null ? new() : Read(own, me, own.number)));
    }

    static TARankingPosition Read(RankingRow row, int userId, int position) =>
        new()
        {
            position = position,
            userId = userId,
            username = row.username,
            league = (row as WorldRankingRow)?.league ?? League.Lowest,
            time = TimeSpan.FromMilliseconds(row.milliseconds),
        };

    /// <summary>Enters a new best time of the player, before the server knows it.</summary>
    protected void Improve(TimeSpan time)
    {
        playerPositionInLeague.time = time;
        bestTime = time;
        if (rankingLeague.Find(row => row.userId == AccountManager.Instance.UserId) is not { } mine)
            return;
        mine.time = time;
        rankingLeague = [.. rankingLeague.OrderBy(row => row.time)];
        foreach (var (index, row) in rankingLeague.Index())
            row.position = index + 1;
    }
}
