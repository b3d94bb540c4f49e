using Velmora.Races;

namespace Velmora.Server;

/// <summary>
/// The leagues and groups in which players race. Who rises or falls after a week is computed from its times whenever
/// somebody asks, so no job has to close the week.
/// </summary>
/// <param name="hasRivals">Made-up racers fill the groups.</param>
sealed class RaceGroups(bool hasRivals)
{
    /// <summary>The league and the group in which a player races this week.</summary>
    /// <param name="Group">The number of the group; 0 if nobody has begun it yet.</param>
    /// <param name="IsIn">Whether the player has a time there already.</param>
    public readonly record struct Place(int League, int Group, bool IsIn);

    /// <summary>A player's result in one week.</summary>
    /// <param name="Told">How much of the result the player has already been told.</param>
    public sealed record Run(RaceWeek Week, int League, int Group, int Milliseconds, int Told);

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

    /// <summary>Returns the player's result of this week; null before his first run.</summary>
    public static Run? ThisWeek(Visit visit) =>
        RunOf(
            visit,
            $"SELECT * FROM race_times WHERE account = {visit.Me.Number} AND week = {new RaceWeek(visit.Now).Seconds}"
        );

    /// <summary>Returns the player's last week before the present one.</summary>
    public static Run? LastRun(Visit visit) =>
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
    public Place PlaceOf(Visit visit)
    {
        if (ThisWeek(visit) is { } run)
            return new(run.League, run.Group, IsIn: true);
        var league = CurrentLeague(visit);
        return new(league, GroupWithRoom(visit, league) ?? 0, IsIn: false);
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

    /// <summary>Returns the league in which the player races this week.</summary>
    public int CurrentLeague(Visit visit)
    {
        if (LastRun(visit) is not { } last)
            return visit.Me.League;
        var league = League.After(last.League, ZoneOf(visit, last).Zone);
        return HasStayedAway(visit, last) ? League.After(league, League.Zone.Fall) : league;
    }

    /// <summary>
    /// Whether the player has missed a week since his last race. This costs him one league, until he races again.
    /// </summary>
    public static bool HasStayedAway(Visit visit, Run last) => last.Week.WeeksTo(new(visit.Now)) > 1;

    /// <summary>Returns the player's place in his group at the end of that week, and what it means for him.</summary>
    public (int Position, League.Zone Zone) ZoneOf(Visit visit, Run run)
    {
        var group = Group(visit, run.Week, new(run.League, run.Group, IsIn: true), TimeSpan.FromHours(RaceWeek.Hours));
        var position = group.FindIndex(racer => racer.Number == visit.Me.Number) + 1;
        return (position, League.ZoneOf(position, group.Count, League.Rate / 100f, run.League));
    }

    /// <summary>Returns the present ranking of a group.</summary>
    public List<RankingRow> RankingOf(Visit visit, Place place)
    {
        var week = new RaceWeek(visit.Now);
        return Group(visit, week, place, visit.Now - week.Start)
            .ConvertAll(static racer => new RankingRow
            {
                number = racer.Number,
                username = racer.Name,
                milliseconds = racer.Milliseconds,
            });
    }

    /// <summary>
    /// Returns the racers of a group, filled up with rivals. Each player has taken the place of one of them. A player
    /// who isn't in the group yet sees the place that is free for him.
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

    /// <summary>Stores the player's first time of the week, and gives him a place in a group.</summary>
    public void Join(Visit visit, RaceWeek week, SaveTimeAttackScore run)
    {
        var league = CurrentLeague(visit);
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

    public static void SetLeague(Visit visit, int league) =>
        visit.Sql.Run($"UPDATE accounts SET league = {league} WHERE number = {visit.Me.Number}");
}
