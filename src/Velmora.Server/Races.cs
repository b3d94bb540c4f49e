using Velmora.Races;

namespace Velmora.Server;

/// <summary>
/// Tells a player what concerns him in the weekly races: the present one, his group's ranking, and the result and prize
/// of his last one.
/// </summary>
sealed class Races(RaceGroups groups)
{
    /// <summary>The player has heard of his place in the group.</summary>
    const int ToldResult = 1;

    /// <summary>The player has also heard that he fell a league because he has stayed away.</summary>
    const int ToldAll = 2;

    public void Open(Desks desks)
    {
        desks.Read<GetTimeAttackInfo, GetTimeAttackInfo.Info>((_, visit) => GetInfo(visit));
        desks.Read<GetTimeAttackTimeInfo, GetTimeAttackTimeInfo.Times>(
            (_, visit) => new() { now = visit.Now, start = new RaceWeek(visit.Now).Start }
        );
        desks.Read<GetTimeAttackScores, RankingRequest<RankingRow>.Ranking>(
            (_, visit) => new() { rows = groups.RankingOf(visit, groups.PlaceOf(visit)) }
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
            ranking = groups.RankingOf(visit, place),
            race = new() { number = week.Number, start = week.Start },
            prizes = RacePrizes.All,
        };
    }

    RaceResult? Result(Visit visit, RaceGroups.Run last)
    {
        var (position, zone) = groups.ZoneOf(visit, last);
        // In the lowest league nobody can fall, so there is nothing to tell.
        var hasFallen = RaceGroups.HasStayedAway(visit, last) && League.After(last.League, zone) > League.Lowest;
        if (last.Told == 0)
            return new(last.League, position, last.Milliseconds, zone, HasStayedAway: hasFallen);
        return hasFallen && last.Told < ToldAll ? RaceResult.OnlyAbsence : null;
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
