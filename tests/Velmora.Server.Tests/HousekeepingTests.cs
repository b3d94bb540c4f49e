using System.Diagnostics;
using Velmora.Server.Storage;

namespace Velmora.Server.Tests;

/// <summary>What the server forgets each day, and what it keeps.</summary>
public sealed class HousekeepingTests : TimeProvider
{
    static readonly DateTimeOffset now = new(2026, 5, 1, 12, 0, 0, TimeSpan.Zero);

    Action cleanUp = () => { };

    public override DateTimeOffset GetUtcNow() => now;

    /// <summary>Captures the server's daily clean-up, so that the test can start it at any time.</summary>
    public override ITimer CreateTimer(TimerCallback callback, object? state, TimeSpan dueTime, TimeSpan period)
    {
        cleanUp = () => callback(state);
        return base.CreateTimer(callback, state, Timeout.InfiniteTimeSpan, Timeout.InfiniteTimeSpan);
    }

    /// <summary>There are more old entries than the server deletes in one statement.</summary>
    [Fact]
    public async Task All_that_is_old_goes_in_one_day_but_no_reward_that_is_still_due()
    {
        var folder = Directory.CreateTempSubdirectory("velmora-").FullName;
        var engine = new SqliteEngine(Path.Combine(folder, "server.db"));
        await using (new GameServer(engine, new ServerSettings { Rivals = false }, this))
        {
            using var sql = new Session(engine.Connect());
            sql.RunAsIs("BEGIN");
            for (var i = 0; i < 1200; i++)
            {
                sql.Run($"INSERT INTO answers VALUES ('old', {$"{i}"}, '', 0, {DaysAgo(31)})");
                AddDuel(i, DaysAgo(4), due: 0);
            }
            sql.Run($"INSERT INTO answers VALUES ('new', '0', '', 0, {DaysAgo(29)})");
            AddDuel(2000, DaysAgo(4), due: 1);
            AddDuel(2001, DaysAgo(2), due: 0);
            sql.RunAsIs("COMMIT");

            cleanUp();
            for (var since = Stopwatch.StartNew(); Left() != (1, 2); await Task.Delay(10))
                Assert.True(since.Elapsed < TimeSpan.FromSeconds(10), $"Answers and duels that are left: {Left()}");

            void AddDuel(int number, long created, int due) =>
                sql.Run(
                    $"""
                    INSERT INTO duels (number, owner, opponent, rounds, owner_moves, result, reward_due, created)
                    VALUES ({number}, 1, 2, '', '', 1, {due}, {created})
                    """
                );

            (long?, long?) Left() =>
                (sql.Number($"SELECT COUNT(*) FROM answers"), sql.Number($"SELECT COUNT(*) FROM duels"));
        }
        Directory.Delete(folder, recursive: true);
    }

    static long DaysAgo(int days) => now.AddDays(-days).ToUnixTimeSeconds();
}
