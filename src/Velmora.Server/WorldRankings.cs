using Velmora.Races;

namespace Velmora.Server;

/// <summary>
/// The rankings of a week's race in which players of all leagues meet: the fastest of all, or friends.
/// </summary>
/// <param name="hasRivals">Made-up racers take part.</param>
sealed class WorldRankings(bool hasRivals)
{
    const int Size = 100;
    const int MostFriends = 1000;

    public void Open(Desks desks)
    {
        desks.Read<GetTimeAttackScoresGlobal, RankingRequest<WorldRankingRow>.Ranking>((_, visit) => World(visit));
        desks.Read<GetTimeAttackScoresFriends, RankingRequest<WorldRankingRow>.Ranking>(Friends);
    }

    RankingRequest<WorldRankingRow>.Ranking World(Visit visit)
    {
        var week = new RaceWeek(visit.Now);
        var players = visit.Sql.All(
            $"""
            SELECT race_times.*, accounts.name FROM race_times JOIN accounts ON number = account
            WHERE week = {week.Seconds} ORDER BY milliseconds, moment LIMIT {Size}
            """,
            Racer.Read
        );
        var rivals = RivalsNow(visit, week);
        var rows = Racer.Ranked(players.Concat(rivals)).Take(Size).ToList();
        return new() { rows = [.. rows.Select(Row)], own = OwnRow() };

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
        return new() { rows = [.. Racer.Ranked(players.Concat(rivals)).Select(Row)] };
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

    static WorldRankingRow Row(Racer racer) =>
        new()
        {
            number = racer.Number,
            username = racer.Name,
            milliseconds = racer.Milliseconds,
            league = racer.League,
        };
}
