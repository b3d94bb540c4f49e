using System.Diagnostics;
using Velmora.Server.Tests;

namespace Velmora.Bench;

/// <summary>Ten ask for the fullest houses without a pause. Whoever saves his game meanwhile must not notice.</summary>
sealed class LargeHouses : IMeasurement
{
    const int Houses = 90;
    const int Askers = 10;
    const int Saves = 50;
    const int PauseMilliseconds = 20;

    /// <summary>As long as the server takes them.</summary>
    static readonly string house = $"0-0|1;1;{string.Concat(Enumerable.Repeat("0,1,6,3,2/", 990))}&";

    public IEnumerable<Figure> Measure()
    {
        var folder = Directory.CreateTempSubdirectory("velmora-").FullName;
        File.WriteAllText(Path.Combine(folder, "server.json"), """{ "Balancers": "127.0.0.1,::1" }""");
        using (var server = new Alone(folder))
        using (var crowd = new Crowd())
            yield return new(
                $"slowest of {Saves} saves while {Askers} ask for {Houses} full houses",
                Slowest(server.Address, crowd).GetAwaiter().GetResult(),
                "ms",
                Most: 50
            );
        Directory.Delete(folder, recursive: true);
    }

    static async Task<double> Slowest(string server, Crowd crowd)
    {
        var players = await crowd.SignUp(Houses, server);
        foreach (var owner in players)
            await crowd.Ask(server, owner, new SaveHouse { userId = owner.number, placed = house });
        var question = new GetUsersInfoById { userIds = string.Join(',', players.Select(owner => owner.number)) };
        if ((await crowd.Ask(server, players[0], question)).Count != Houses)
            throw new InvalidOperationException("Somebody is missing.");
        var isOver = false;
        var asking = players.Take(Askers).Select(asker => Task.Run(() => KeepAsking(asker))).ToList();

        var (player, slowest) = (players[^1], 0.0);
        for (var save = 0; save < Saves; save++)
        {
            await Task.Delay(PauseMilliseconds);
            var request = new SaveUserData { userId = player.number, userData = UserData.NoChanges };
            var begin = Stopwatch.GetTimestamp();
            await crowd.Ask(server, player, request);
            // The first one finds code that has never run.
            if (save > 0)
                slowest = Math.Max(slowest, Stopwatch.GetElapsedTime(begin).TotalMilliseconds);
        }
        isOver = true;
        await Task.WhenAll(asking);
        return slowest;

        // They keep nothing of the answers: all of this machine is the server's.
        async Task KeepAsking(Crowd.Player asker)
        {
            asker.address = "20.0.0.1";
            while (!Volatile.Read(ref isOver))
            {
                using var reply = await crowd.Send(server, asker, question);
                await reply.Content.CopyToAsync(Stream.Null);
            }
        }
    }
}
