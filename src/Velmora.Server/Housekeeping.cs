namespace Velmora.Server;

/// <summary>Throws away, once a day, what nobody can ask for any more.</summary>
static class Housekeeping
{
    static readonly TimeSpan often = TimeSpan.FromDays(1);
    static readonly TimeSpan answersLast = TimeSpan.FromDays(30);

    /// <summary>From now on, until the result is disposed of.</summary>
    public static ITimer Begin(Database database, TimeProvider clock) =>
        clock.CreateTimer(_ => CleanUp(database, clock), null, TimeSpan.FromMinutes(1), often);

    static async void CleanUp(Database database, TimeProvider clock)
    {
        var now = clock.GetUtcNow();
        try
        {
            await database
                .Write(
                    0,
                    sql =>
                        sql.Run($"DELETE FROM answers WHERE moment < {(now - answersLast).ToUnixTimeSeconds()}")
                        + Duels.Forget(sql, now.ToUnixTimeSeconds())
                )
                .ConfigureAwait(false);
        }
        catch (Exception)
        {
            // The database is away, or the server ends: tomorrow is early enough.
        }
    }
}
