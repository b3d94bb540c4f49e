using Velmora.Play;
using Velmora.Races;

namespace Velmora.Server;

/// <summary>
/// The weekly races, in groups of four leagues. The results of a week are computed from its times whenever somebody asks,
/// so no job has to close the week.
/// </summary>
/// <param name="hasRivals">Made-up racers fill the groups.</param>
sealed class Races(Judges judges, TimeProvider clock, bool hasRivals)
{
    const int WorldSize = 100;
    const int MostFriends = 1000;

    /// <summary>The largest difference in milliseconds between a run and a copy of it.</summary>
    const int Closely = 100;
    const int MostCompared = 1000;

    /// <summary>The objection to a run that somebody else has run.</summary>
    static readonly Objection somebodyElses = new(Refusal.RaceUnproven, "of somebody else");

    /// <summary>The winner's trophy in each league, a decoration for the house.</summary>
    static readonly string[] watches = ["5/7", "5/8", "5/10", "5/11"];

    /// <summary>
    /// The prizes of each league as coins and gems: for the first, second and third place, for all up to the 10th, and for
    /// all up to the last.
    /// </summary>
    static readonly (int Coins, int Gems)[][] amounts =
    [
        [(300, 10), (200, 6), (150, 4), (80, 1), (40, 0)],
        [(450, 15), (300, 9), (220, 6), (120, 2), (60, 0)],
        [(600, 20), (400, 12), (300, 8), (160, 3), (80, 0)],
        [(900, 30), (600, 18), (450, 12), (240, 5), (120, 0)],
    ];

    static readonly int[] lastPlaces = [1, 2, 3, 10, League.GroupSize];

    /// <summary>The prizes are the same for all races, because a prize is paid when the next race is already on.</summary>
    static readonly List<RacePrize> prizes =
    [
        .. from league in Enumerable.Range(League.Lowest, League.Highest)
        from tier in Enumerable.Range(0, lastPlaces.Length)
        select new RacePrize
        {
            league = league,
            maxPosition = lastPlaces[tier],
            qtyCoins = amounts[league - 1][tier].Coins,
            qtyGems = amounts[league - 1][tier].Gems,
            decoration = tier == 0 ? watches[league - 1] : "",
        },
    ];

    /// <summary>
    /// Limits how many runs are played again at once. Each takes a processor for a moment; the other half of them goes on
    /// answering requests.
    /// </summary>
    readonly SemaphoreSlim running = new(Math.Max(1, Environment.ProcessorCount / 2));

    public void Open(Desks desks)
    {
        desks.Read<GetTimeAttackInfo, GetTimeAttackInfo.Info>((_, visit) => Tell(visit));
        desks.Read<GetTimeAttackTimeInfo, GetTimeAttackTimeInfo.Times>(
            (_, visit) => new() { now = visit.Now, start = new RaceWeek(visit.Now).Start }
        );
        desks.Write<SaveTimeAttackScore, SaveTimeAttackScore.Standing>(Save, Check);
        desks.Read<GetTimeAttackScores, RankingRequest<RankingRow>.Ranking>(
            (_, visit) => new() { rows = [.. Group(visit, PlaceOf(visit)).Select(Row)] }
        );
        desks.Read<GetTimeAttackScoresGlobal, RankingRequest<WorldRankingRow>.Ranking>((_, visit) => World(visit));
        desks.Read<GetTimeAttackScoresFriends, RankingRequest<WorldRankingRow>.Ranking>(
            (request, visit) => Friends(request, visit)
        );
        desks.Write<GetTimeAttackReward, bool>(Take);
    }

    GetTimeAttackInfo.Info Tell(Visit visit)
    {
        var week = new RaceWeek(visit.Now);
        var place = PlaceOf(visit);
        var last = LastRun(visit);
        return new()
        {
            place = new() { league = place.League, group = place.Group },
            result = last is null ? null : Result(visit, last),
            ranking = [.. Group(visit, place).Select(Row)],
            race = new() { number = week.Number, start = week.Start },
            prizes = prizes,
        };
    }

    // ---- Leagues and groups

    /// <param name="Group">The number of the group; 0 if nobody has begun it yet.</param>
    readonly record struct Place(int League, int Group, bool IsIn);

    /// <summary>A player's result in one week.</summary>
    /// <param name="Told">How much of the result the player has already been told.</param>
    sealed record Run(RaceWeek Week, int League, int Group, int Milliseconds, int Told);

    static Run? RunOf(Visit visit, FormattableString which) =>
        visit.Sql.First(
            which,
            row => new Run(
                new(Visit.MomentOf(row.Long("week"))),
                row.Int("league"),
                row.Int("group_number"),
                row.Int("milliseconds"),
                row.Int("told")
            )
        );

    static Run? Present(Visit visit) =>
        RunOf(
            visit,
            $"SELECT * FROM race_times WHERE account = {visit.Me.Number} AND week = {new RaceWeek(visit.Now).Seconds}"
        );

    /// <summary>Returns the player's last week before the present one.</summary>
    static Run? LastRun(Visit visit) =>
        RunOf(
            visit,
            $"""
            SELECT * FROM race_times WHERE account = {visit.Me.Number} AND week < {new RaceWeek(visit.Now).Seconds}
            ORDER BY week DESC LIMIT 1
            """
        );

    /// <summary>
    /// Returns the player's league and group. Before his first run of the week, it is the group that has room for him.
    /// </summary>
    Place PlaceOf(Visit visit)
    {
        if (Present(visit) is { } run)
            return new(run.League, run.Group, true);
        var league = LeagueNow(visit);
        return new(league, GroupWithRoom(visit, league) ?? 0, false);
    }

    static int? GroupWithRoom(Visit visit, int league) =>
        (int?)
            visit.Sql.Number(
                $"""
                SELECT number FROM race_groups
                WHERE week = {new RaceWeek(visit.Now).Seconds} AND league = {league} AND players < {League.GroupSize}
                ORDER BY number LIMIT 1
                """
            );

    int LeagueNow(Visit visit)
    {
        if (LastRun(visit) is not { } last)
            return visit.Me.League;
        var league = League.After(last.League, ZoneOf(visit, last).Zone);
        return HasStayedAway(visit, last) ? League.After(league, League.Zone.Fall) : league;
    }

    /// <summary>
    /// Whether the player has missed a week since his last race. This costs him one league, until he races again.
    /// </summary>
    static bool HasStayedAway(Visit visit, Run last) => last.Week.WeeksTo(new(visit.Now)) > 1;

    (int Position, League.Zone Zone) ZoneOf(Visit visit, Run run)
    {
        var group = Group(visit, run.Week, new(run.League, run.Group, true), TimeSpan.FromHours(RaceWeek.Hours));
        var position = group.FindIndex(racer => racer.Number == visit.Me.Number) + 1;
        return (position, League.ZoneOf(position, group.Count, League.Rate / 100f, run.League));
    }

    List<Racer> Group(Visit visit, Place place)
    {
        var week = new RaceWeek(visit.Now);
        return Group(visit, week, place, visit.Now - week.Start);
    }

    /// <summary>
    /// Returns the racers of a group, filled up with rivals. Each player has taken the place of one of them. A player who
    /// isn't in the group yet sees the place that is free for him.
    /// </summary>
    List<Racer> Group(Visit visit, RaceWeek week, Place place, TimeSpan sinceStart)
    {
        var players =
            place.Group == 0
                ? []
                : visit.Sql.All(
                    $"""
                    SELECT race_times.*, accounts.name FROM race_times JOIN accounts ON number = account
                    WHERE group_number = {place.Group}
                    """,
                    Racer.Read
                );
        var free = League.GroupSize - players.Count - (place.IsIn ? 0 : 1);
        var rivals = hasRivals ? RivalRaces.After(sinceStart, week, place.League, free) : [];
        return Racer.Ranked([.. players, .. rivals]);
    }

    static RankingRow Row(Racer racer) =>
        new()
        {
            number = racer.Number,
            username = racer.Name,
            milliseconds = racer.Milliseconds,
        };

    // ---- A run

    /// <summary>Plays the run again and takes the result from that, instead of believing the game.</summary>
    async Task Check(SaveTimeAttackScore request, Database database)
    {
        // This objection stays if the method returns early. Otherwise an unchecked run could count when a new week
        // begins at this very moment.
        request.Objection = new(Refusal.RaceOver, "of another week");
        var week = new RaceWeek(clock.GetUtcNow().UtcDateTime);
        if (IsOver(request, week))
            return;
        request.Objection = new(null, "no better than his best");
        if (await database.Read(sql => BestOf(request.userId, week, sql)) <= request.score)
            return;
        await running.WaitAsync();
        try
        {
            // The run has a thread of its own, because there are only few for answering requests.
            request.Objection = await Task.Factory.StartNew(
                () => judges.Race(request),
                CancellationToken.None,
                TaskCreationOptions.LongRunning,
                TaskScheduler.Default
            );
        }
        finally
        {
            running.Release();
        }
        if (request.Objection is null && Recording.Parse(request.run) is { } run)
        {
            request.Rhythm = Rhythm.Of(run);
            if (RivalRuns.Has(week.Number, request.Rhythm))
                request.Objection = somebodyElses;
        }
    }

    static long? BestOf(int player, RaceWeek week, Session sql) =>
        sql.Number($"SELECT milliseconds FROM race_times WHERE account = {player} AND week = {week.Seconds}");

    /// <summary>Whether the run belongs to another week's race.</summary>
    static bool IsOver(SaveTimeAttackScore request, RaceWeek week) =>
        Recording.Parse(request.run) is { } run && RaceWeek.OfSeed(run.Seed) is { } ran && ran != week;

    /// <summary>
    /// Stores a time. A run that proves nothing isn't an error, because the game would send it again for ever. It is
    /// answered with the present ranking.
    /// </summary>
    SaveTimeAttackScore.Standing Save(SaveTimeAttackScore request, Visit visit)
    {
        var week = new RaceWeek(visit.Now);
        if (IsOver(request, week))
        {
            visit.Refusal = Refusal.RaceOver;
            return SaveTimeAttackScore.Standing.OfYesterday;
        }
        if (request.Objection is null && HasBeenRun(request, week, visit))
            request.Objection = somebodyElses;
        if (request.Objection is { } objection)
        {
            visit.Refusal = objection.Refusal;
            visit.Remark = $"run {objection.Reason}";
        }
        else if (Present(visit) is not { } best)
            Join(visit, week, request);
        else if (request.score < best.Milliseconds)
            visit.Sql.Run(
                $"""
                UPDATE race_times
                SET milliseconds = {request.score}, moment = {visit.Seconds}, rhythm = {request.Rhythm}
                WHERE account = {visit.Me.Number} AND week = {week.Seconds}
                """
            );
        var place = PlaceOf(visit);
        return new(place.Group, [.. Group(visit, place).Select(Row)]);
    }

    /// <summary>
    /// Whether another player of this week has already sent the same run. A copy takes about as long as the original, so
    /// only similar times are compared.
    /// </summary>
    static bool HasBeenRun(SaveTimeAttackScore request, RaceWeek week, Visit visit) =>
        visit
            .Sql.All(
                $"""
                SELECT rhythm FROM race_times
                WHERE week = {week.Seconds} AND account <> {visit.Me.Number}
                    AND milliseconds BETWEEN {request.score - Closely} AND {request.score + Closely}
                LIMIT {MostCompared}
                """,
                static row => row.GetString(0)
            )
            .Exists(other => Rhythm.IsSame(request.Rhythm, other));

    void Join(Visit visit, RaceWeek week, SaveTimeAttackScore run)
    {
        var league = LeagueNow(visit);
        if (GroupWithRoom(visit, league) is not { } group || !Enter(group))
        {
            group = visit.Next("race groups");
            visit.Sql.Run($"INSERT INTO race_groups VALUES ({group}, {week.Seconds}, {league}, 1)");
        }
        visit.Sql.Run(
            $"""
            INSERT INTO race_times (account, week, league, group_number, milliseconds, moment, rhythm)
            VALUES ({visit.Me.Number}, {week.Seconds}, {league}, {group}, {run.score}, {visit.Seconds}, {run.Rhythm})
            """
        );
        SetLeague(visit, league);

        // Returns false if somebody else has taken the last place at the same moment.
        bool Enter(int group) =>
            visit.Sql.Run(
                $"UPDATE race_groups SET players = players + 1 WHERE number = {group} AND players < {League.GroupSize}"
            ) > 0;
    }

    static void SetLeague(Visit visit, int league) =>
        visit.Sql.Run($"UPDATE accounts SET league = {league} WHERE number = {visit.Me.Number}");

    // ---- The world, and friends

    RankingRequest<WorldRankingRow>.Ranking World(Visit visit)
    {
        var week = new RaceWeek(visit.Now);
        var players = visit.Sql.All(
            $"""
            SELECT race_times.*, accounts.name FROM race_times JOIN accounts ON number = account
            WHERE week = {week.Seconds} ORDER BY milliseconds, moment LIMIT {WorldSize}
            """,
            Racer.Read
        );
        var rivals = RivalsNow(visit, week);
        var rows = Racer.Ranked(players.Concat(rivals)).Take(WorldSize).ToList();
        return new() { rows = [.. rows.Select(WorldRow)], own = OwnRow() };

        List<WorldRankingRow> OwnRow()
        {
            if (Present(visit) is not { } mine || rows.Exists(racer => racer.Number == visit.Me.Number))
                return [];
            var faster = visit.Sql.Number(
                $"SELECT COUNT(*) FROM race_times WHERE week = {week.Seconds} AND milliseconds < {mine.Milliseconds}"
            );
            return
            [
                new()
                {
                    number = (int)faster! + rivals.Count(rival => rival.Milliseconds < mine.Milliseconds) + 1,
                    username = visit.Me.Name,
                    milliseconds = mine.Milliseconds,
                    league = mine.League,
                },
            ];
        }
    }

    RankingRequest<WorldRankingRow>.Ranking Friends(GetTimeAttackScoresFriends request, Visit visit)
    {
        var week = new RaceWeek(visit.Now);
        var numbers = SavedList
            .Split(request.friendsIds, ',')
            .Take(MostFriends)
            .Select(SavedList.Number)
            .OfType<int>()
            .Append(visit.Me.Number)
            .ToHashSet();
        var players = numbers.SelectMany(number =>
            visit.Sql.All(
                $"""
                SELECT race_times.*, accounts.name FROM race_times JOIN accounts ON number = account
                WHERE account = {number} AND week = {week.Seconds}
                """,
                Racer.Read
            )
        );
        var rivals = RivalsNow(visit, week).Where(rival => numbers.Contains(rival.Number));
        return new() { rows = [.. Racer.Ranked(players.Concat(rivals)).Select(WorldRow)] };
    }

    List<Racer> RivalsNow(Visit visit, RaceWeek week) =>
        !hasRivals
            ? []
            :
            [
                .. from league in Enumerable.Range(League.Lowest, League.Highest)
                from rival in RivalRaces.After(visit.Now - week.Start, week, league, League.GroupSize)
                select rival,
            ];

    static WorldRankingRow WorldRow(Racer racer) =>
        new()
        {
            number = racer.Number,
            username = racer.Name,
            milliseconds = racer.Milliseconds,
            league = racer.League,
        };

    // ---- After the week

    const int ToldResult = 1;
    const int ToldAll = 2;

    RaceResult? Result(Visit visit, Run last)
    {
        var (position, zone) = ZoneOf(visit, last);
        // In the lowest league nobody can fall, so there is nothing to tell.
        var hasFallen = HasStayedAway(visit, last) && League.After(last.League, zone) > League.Lowest;
        if (last.Told == 0)
            return new(last.League, position, last.Milliseconds, zone, hasFallen);
        return hasFallen && last.Told < ToldAll ? new(0, 0, 0, League.Zone.Stay, true) : null;
    }

    /// <summary>Notes that the player has taken his prize. The game may repeat the request without harm.</summary>
    bool Take(GetTimeAttackReward request, Visit visit)
    {
        if (LastRun(visit) is not { } last)
            throw new RefusedException(Refusal.PrizeGone, "no race to be paid for");
        var told = HasStayedAway(visit, last) ? ToldAll : ToldResult;
        if (last.Told >= told)
            return true;
        visit.Sql.Run(
            $"UPDATE race_times SET told = {told} WHERE account = {visit.Me.Number} AND week = {last.Week.Seconds}"
        );
        SetLeague(visit, LeagueNow(visit));
        return true;
    }
}
