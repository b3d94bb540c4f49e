using Velmora.Play;
using Velmora.Races;

namespace Velmora.Server;

/// <summary>
/// Answers all requests about the weekly races: it checks and stores times, and tells rankings and results.
/// </summary>
/// <param name="hasRivals">Made-up racers fill the groups.</param>
sealed class Races(Judges judges, TimeProvider clock, bool hasRivals)
{
    const int WorldRankingSize = 100;
    const int MostFriends = 1000;

    /// <summary>The largest difference in milliseconds between a run and a copy of it.</summary>
    const int CopyMilliseconds = 100;
    const int MostRunsCompared = 1000;

    /// <summary>The player has heard of his place in the group.</summary>
    const int ToldResult = 1;

    /// <summary>The player has also heard that he fell a league because he has stayed away.</summary>
    const int ToldAll = 2;

    /// <summary>The objection to a run that somebody else has run.</summary>
    static readonly Objection somebodyElses = new(Refusal.RaceUnproven, "of somebody else");

    readonly RaceGroups groups = new(hasRivals);

    /// <summary>
    /// Limits how many runs are played again at once. Each takes a processor for a moment; the other half of them goes on
    /// answering requests.
    /// </summary>
    readonly SemaphoreSlim judgeSlots = new(Math.Max(1, Environment.ProcessorCount / 2));

    public void Open(Desks desks)
    {
        desks.Read<GetTimeAttackInfo, GetTimeAttackInfo.Info>((_, visit) => GetInfo(visit));
        desks.Read<GetTimeAttackTimeInfo, GetTimeAttackTimeInfo.Times>(
            (_, visit) => new() { now = visit.Now, start = new RaceWeek(visit.Now).Start }
        );
        desks.Write<SaveTimeAttackScore, SaveTimeAttackScore.Standing>(Save, Check);
        desks.Read<GetTimeAttackScores, RankingRequest<RankingRow>.Ranking>(
            (_, visit) => new() { rows = [.. groups.Group(visit, groups.PlaceOf(visit)).Select(Row)] }
        );
        desks.Read<GetTimeAttackScoresGlobal, RankingRequest<WorldRankingRow>.Ranking>((_, visit) => World(visit));
        desks.Read<GetTimeAttackScoresFriends, RankingRequest<WorldRankingRow>.Ranking>(
            (request, visit) => Friends(request, visit)
        );
        desks.Write<GetTimeAttackReward, bool>(TakePrize);
    }

    GetTimeAttackInfo.Info GetInfo(Visit visit)
    {
        var week = new RaceWeek(visit.Now);
        var place = groups.PlaceOf(visit);
        var last = RaceGroups.LastRun(visit);
        return new()
        {
            place = new() { league = place.League, group = place.Group },
            result = last is null ? null : Result(visit, last),
            ranking = [.. groups.Group(visit, place).Select(Row)],
            race = new() { number = week.Number, start = week.Start },
            prizes = RacePrizes.All,
        };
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
        if (IsOfOtherWeek(request, week))
            return;
        request.Objection = new(null, "no better than his best");
        if (await database.Read(sql => BestOf(request.userId, week, sql)) <= request.score)
            return;
        await judgeSlots.WaitAsync();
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
            judgeSlots.Release();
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
    static bool IsOfOtherWeek(SaveTimeAttackScore request, RaceWeek week) =>
        Recording.Parse(request.run) is { } run && RaceWeek.OfSeed(run.Seed) is { } ran && ran != week;

    /// <summary>
    /// Stores a time. A run that proves nothing isn't an error, because the game would send it again for ever. It is
    /// answered with the present ranking.
    /// </summary>
    SaveTimeAttackScore.Standing Save(SaveTimeAttackScore request, Visit visit)
    {
        var week = new RaceWeek(visit.Now);
        if (IsOfOtherWeek(request, week))
        {
            visit.Refusal = Refusal.RaceOver;
            return SaveTimeAttackScore.Standing.OfYesterday;
        }
        if (request.Objection is null && IsCopy(request, week, visit))
            request.Objection = somebodyElses;
        if (request.Objection is { } objection)
        {
            visit.Refusal = objection.Refusal;
            visit.Remark = $"run {objection.Reason}";
        }
        else if (RaceGroups.ThisWeek(visit) is not { } best)
            groups.Join(visit, week, request);
        else if (request.score < best.Milliseconds)
            visit.Sql.Run(
                $"""
                UPDATE race_times
                SET milliseconds = {request.score}, moment = {visit.Seconds}, rhythm = {request.Rhythm}
                WHERE account = {visit.Me.Number} AND week = {week.Seconds}
                """
            );
        var place = groups.PlaceOf(visit);
        return new(place.Group, [.. groups.Group(visit, place).Select(Row)]);
    }

    /// <summary>
    /// Whether another player of this week has already sent the same run. A copy takes about as long as the original, so
    /// only similar times are compared.
    /// </summary>
    static bool IsCopy(SaveTimeAttackScore request, RaceWeek week, Visit visit) =>
        visit
            .Sql.All(
                $"""
                SELECT rhythm FROM race_times
                WHERE week = {week.Seconds} AND account <> {visit.Me.Number}
                    AND milliseconds BETWEEN {request.score - CopyMilliseconds} AND {request.score + CopyMilliseconds}
                LIMIT {MostRunsCompared}
                """,
                static row => row.GetString(0)
            )
            .Exists(other => Rhythm.IsSame(request.Rhythm, other));

    // ---- The world, and friends

    RankingRequest<WorldRankingRow>.Ranking World(Visit visit)
    {
        var week = new RaceWeek(visit.Now);
        var players = visit.Sql.All(
            $"""
            SELECT race_times.*, accounts.name FROM race_times JOIN accounts ON number = account
            WHERE week = {week.Seconds} ORDER BY milliseconds, moment LIMIT {WorldRankingSize}
            """,
            Racer.Read
        );
        var rivals = RivalsNow(visit, week);
        var rows = Racer.Ranked(players.Concat(rivals)).Take(WorldRankingSize).ToList();
        return new() { rows = [.. rows.Select(WorldRow)], own = OwnRow() };

        List<WorldRankingRow> OwnRow()
        {
            if (RaceGroups.ThisWeek(visit) is not { } mine || rows.Exists(racer => racer.Number == visit.Me.Number))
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

    RaceResult? Result(Visit visit, RaceGroups.Run last)
    {
        var (position, zone) = groups.ZoneOf(visit, last);
        // In the lowest league nobody can fall, so there is nothing to tell.
        var hasFallen = RaceGroups.HasStayedAway(visit, last) && League.After(last.League, zone) > League.Lowest;
        if (last.Told == 0)
            return new(last.League, position, last.Milliseconds, zone, hasFallen);
        return hasFallen && last.Told < ToldAll ? new(0, 0, 0, League.Zone.Stay, true) : null;
    }

    /// <summary>Notes that the player has taken his prize. The game may repeat the request without harm.</summary>
    bool TakePrize(GetTimeAttackReward request, Visit visit)
    {
        if (RaceGroups.LastRun(visit) is not { } last)
            throw new RefusedException(Refusal.PrizeGone, "no race to be paid for");
        var told = RaceGroups.HasStayedAway(visit, last) ? ToldAll : ToldResult;
        if (last.Told >= told)
            return true;
        visit.Sql.Run(
            $"UPDATE race_times SET told = {told} WHERE account = {visit.Me.Number} AND week = {last.Week.Seconds}"
        );
        RaceGroups.SetLeague(visit, groups.CurrentLeague(visit));
        return true;
    }
}
