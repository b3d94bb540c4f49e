using Velmora.Play;
using Velmora.Races;

namespace Velmora.Server;

/// <summary>Takes players' runs, checks them and stores their times.</summary>
sealed class RaceRuns(Judges judges, TimeProvider clock, RaceGroups groups)
{
    /// <summary>The largest difference in milliseconds between a run and a copy of it.</summary>
    const int CopyMilliseconds = 100;
    const int MostRunsCompared = 1000;

    /// <summary>The objection to a run that somebody else has run.</summary>
    static readonly Objection somebodyElses = new(Refusal.RaceUnproven, "of somebody else");

    /// <summary>
    /// Limits how many runs are played again at once. Each takes a processor for a moment; the other half of them goes
    /// on answering requests.
    /// </summary>
    readonly SemaphoreSlim judgeSlots = new(Math.Max(1, Environment.ProcessorCount / 2));

    public void Open(Desks desks) => desks.Write<SaveTimeAttackScore, SaveTimeAttackScore.Standing>(Save, Check);

    async Task Check(SaveTimeAttackScore request, Database database) =>
        request.Objection = await FindObjection(request, database);

    /// <summary>Plays the run again, and objects if it takes another time than the game claims.</summary>
    async Task<Objection?> FindObjection(SaveTimeAttackScore request, Database database)
    {
        var week = new RaceWeek(clock.GetUtcNow().UtcDateTime);
        var run = Recording.Parse(request.run);
        // Saving asks for the week again, but a new one may begin in between. An unchecked run mustn't count then.
        if (IsOfOtherWeek(run, week))
            return new(Refusal.RaceOver, "of another week");
        if (await database.Read(sql => BestOf(request.userId, week, sql)) <= request.score)
            return new(null, "no better than his best");
        if (await PlayAgain(request) is { } objection)
            return objection;
        if (run is null)
            return null;
        request.Rhythm = Rhythm.Of(run);
        return RivalRuns.Has(week.Number, request.Rhythm) ? somebodyElses : null;
    }

    async Task<Objection?> PlayAgain(SaveTimeAttackScore request)
    {
        await judgeSlots.WaitAsync();
        try
        {
            // The run has a thread of its own, because there are only few for answering requests.
            return await Task.Factory.StartNew(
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
    }

    static long? BestOf(int player, RaceWeek week, Session sql) =>
        sql.Number($"SELECT milliseconds FROM race_times WHERE account = {player} AND week = {week.Seconds}");

    /// <summary>Whether the run belongs to another week's race.</summary>
    static bool IsOfOtherWeek(Recording? run, RaceWeek week) =>
        run is not null && RaceWeek.OfSeed(run.Seed) is { } ran && ran != week;

    /// <summary>
    /// Stores a time. A run that proves nothing isn't an error, because the game would send it again for ever. It is
    /// answered with the present ranking.
    /// </summary>
    SaveTimeAttackScore.Standing Save(SaveTimeAttackScore request, Visit visit)
    {
        var week = new RaceWeek(visit.Now);
        if (IsOfOtherWeek(Recording.Parse(request.run), week))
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
        return new(place.Group, groups.RankingOf(visit, place));
    }

    /// <summary>
    /// Whether another player of this week has already sent the same run. A copy takes about as long as the original,
    /// so only similar times are compared.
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
}
