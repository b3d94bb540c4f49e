namespace Velmora.Server;

/// <summary>Deletes once a day what nobody can ask for any more.</summary>
static class Housekeeping
{
    /// <summary>The time after the server's start in which nothing disturbs its first players.</summary>
    static readonly TimeSpan firstDelay = TimeSpan.FromMinutes(1);
    static readonly TimeSpan interval = TimeSpan.FromDays(1);

    /// <summary>The time for which a request that comes again gets its first answer.</summary>
    static readonly TimeSpan answerLife = TimeSpan.FromDays(30);

    /// <summary>The most rows that are deleted at once, because players' saves have to wait meanwhile.</summary>
    const int MostRowsAtOnce = 500;

    /// <summary>Starts the housekeeping, which goes on until the result is disposed.</summary>
    public static ITimer Begin(Database database, TimeProvider clock) =>
        clock.CreateTimer(_ => CleanUp(database, clock), null, firstDelay, interval);

    static async void CleanUp(Database database, TimeProvider clock)
    {
        var now = clock.GetUtcNow();
        try
        {
            while (await database.Write(0, sql => DeleteAnswers(sql, now - answerLife)).ConfigureAwait(false)) { }
            for (long? created = 0; created is { } reached; )
                created = await database
                    .Write(0, sql => DuelTable.DeleteOld(sql, reached, now.ToUnixTimeSeconds(), MostRowsAtOnce))
                    .ConfigureAwait(false);
        }
        catch (Exception)
        {
            // The database is unavailable, or the server is ending. The next try is tomorrow.
        }
    }

    /// <returns>Whether there may be more to delete.</returns>
    static bool DeleteAnswers(Session sql, DateTimeOffset before) =>
        sql.Run(
            $"""
            DELETE FROM answers WHERE (digest, request) IN
                (SELECT digest, request FROM answers WHERE moment < {before.ToUnixTimeSeconds()} LIMIT {MostRowsAtOnce})
            """
        ) == MostRowsAtOnce;
}
