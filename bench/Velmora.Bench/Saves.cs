using Velmora.Server.Tests;

namespace Velmora.Bench;

/// <summary>
/// Measures how many saves a server handles, and checks that it never loses a save that it has confirmed.
/// </summary>
sealed class Saves : IMeasurement
{
    const double Seconds = 5;
    const int Kills = 200;
    const int Servers = 4;

    public IEnumerable<Figure> Measure()
    {
        foreach (var figure in MeasureSpeed("SQLite", null))
            yield return figure;
        var lost = new int[Servers];
        Parallel.For(0, Servers, server => lost[server] = LostInKills().GetAwaiter().GetResult());
        yield return new($"answered saves lost in {Kills} kills of the server", lost.Sum(), "saves", Most: 0);

        // PostgreSQL comes last, because its server keeps running if the measurement is stopped.
        using var postgres = new Postgres();
        if (Postgres.IsInstalled)
            foreach (var figure in MeasureSpeed("PostgreSQL", postgres.NewDatabase()))
                yield return figure;
    }

    static IEnumerable<Figure> MeasureSpeed(string name, string? database)
    {
        using var folder = new ServerFolder();
        using var server = new Alone(folder.Path, database);
        using var crowd = new Crowd();
        var players = crowd.SignUp(Crowd.AtOnce, server.Address).GetAwaiter().GetResult();
        // The first round only warms up: afterwards the server's code is fully compiled.
        crowd.Save(players, server.Address, Seconds).GetAwaiter().GetResult();
        var durations = crowd.Save(players, server.Address, Seconds).GetAwaiter().GetResult();
        Array.Sort(durations);
        yield return new($"saves on {name}", durations.Length / Seconds, "a second");
        yield return new($"time a save on {name}", Seconds * 1e6 / durations.Length, "µs", Most: 250);
        yield return new($"99 of 100 saves on {name}", durations[(int)(durations.Length * 0.99)], "ms", Most: 25);
    }

    static async Task<int> LostInKills()
    {
        using var folder = new ServerFolder();
        using var crowd = new Crowd();
        Crowd.Player[] players = [];
        var lost = 0;
        for (var kill = 0; kill < Kills / Servers; kill++)
        {
            using var server = new Alone(folder.Path);
            if (players.Length == 0)
                players = await crowd.SignUp(Crowd.AtOnce / Servers, server.Address);
            lost += await crowd.CountLost(players, server.Address);
            var saving = crowd.Save(players, server.Address, seconds: 10);
            await Task.Delay(50 + kill * 61 % 197);
            server.Dispose();
            await saving;
        }
        using var last = new Alone(folder.Path);
        return lost + await crowd.CountLost(players, last.Address);
    }
}
