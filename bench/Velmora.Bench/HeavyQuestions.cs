using System.Diagnostics;
using Velmora.Races;
using Velmora.Server.Tests;

namespace Velmora.Bench;

/// <summary>Measures how long saving takes while other players send the server its most expensive requests.</summary>
sealed class HeavyQuestions : IMeasurement
{
    const int Players = 90;
    const int Askers = 10;
    const int TimesEach = 10;
    const int Racers = 20;
    const int Savers = 10;
    const int PauseMilliseconds = 20;

    /// <summary>Clients that share one address and send requests without a pause.</summary>
    const int Stormers = 32;
    const double StormSeconds = 5;

    /// <summary>The longest house text that the server accepts.</summary>
    static readonly string house = $"0-0|1;1;{string.Concat(Enumerable.Repeat("0,1,6,3,2/", 990))}&";

    public IEnumerable<Figure> Measure()
    {
        // The server has its usual limits on requests.
        using var folder = new ServerFolder(requestsOfAddress: 1200);
        using var server = new Alone(folder.Path);
        using var crowd = new Crowd();
        var everybody = crowd.SignUp(Savers + Players, server.Address).GetAwaiter().GetResult();
        var savers = everybody[..Savers];
        var players = everybody[Savers..];
        var numbers = string.Join(',', players.Select(owner => owner.number));
        var friends = new GetUsersInfoById { userIds = numbers };
        // The first round only warms up: by the second, the server's code is fully compiled.
        SlowestSave(AskForHouses()).GetAwaiter().GetResult();
        var houses = SlowestSave(AskForHouses()).GetAwaiter().GetResult();
        yield return new($"slowest save while {Askers} ask for {Players} full houses", houses, "ms", Most: 50);
        SlowestSave(SendRuns(players.Take(Racers))).GetAwaiter().GetResult();
        var runs = SlowestSave(SendRuns(players.Skip(Racers).Take(Racers))).GetAwaiter().GetResult();
        yield return new($"slowest save while {Racers} runs are judged", runs, "ms", Most: 50);
        var storm = SlowestSave(Task.WhenAll(AskForHouses(), Storm())).GetAwaiter().GetResult();
        yield return new("slowest save while one address does its worst beside them", storm, "ms", Most: 50);

        async Task<double> SlowestSave(Task others)
        {
            var slowest = 0.0;
            for (var turn = 0; !others.IsCompleted; turn++)
            {
                var saver = savers[turn % Savers];
                var save = new SaveUserData { userId = saver.number, userData = UserData.NoChanges };
                var begin = Stopwatch.GetTimestamp();
                await crowd.Ask(server.Address, saver, save);
                slowest = Math.Max(slowest, Stopwatch.GetElapsedTime(begin).TotalMilliseconds);
                await Task.Delay(PauseMilliseconds);
            }
            await others;
            return slowest;
        }

        async Task AskForHouses()
        {
            foreach (var owner in players)
                await crowd.Ask(server.Address, owner, new SaveHouse { userId = owner.number, placed = house });
            if ((await crowd.Ask(server.Address, players[0], friends)).Count != Players)
                throw new InvalidOperationException("Somebody is missing.");
            await Task.WhenAll(players.Take(Askers).Select(asker => Task.Run(() => KeepAsking(asker))));
        }

        // Answers are thrown away, so that the machine's power is left to the server.
        async Task KeepAsking(Crowd.Player asker)
        {
            for (var i = 0; i < TimesEach; i++)
            {
                using var reply = await crowd.Send(server.Address, asker, friends);
                await reply.Content.CopyToAsync(Stream.Null);
            }
        }

        Task SendRuns(IEnumerable<Crowd.Player> racers) =>
            Task.WhenAll(
                racers.Select(
                    (racer, place) =>
                        crowd.Ask(server.Address, racer, TestRun.Of(racer.number, new RaceWeek(DateTime.UtcNow), place))
                )
            );

        async Task Storm()
        {
            var stormers = await crowd.SignUp(Stormers, server.Address);
            foreach (var stormer in stormers)
                stormer.address = stormers[0].address;
            var since = Stopwatch.StartNew();
            await Task.WhenAll(stormers.Select(stormer => Task.Run(() => KeepStorming(stormer, since))));
        }

        async Task KeepStorming(Crowd.Player stormer, Stopwatch since)
        {
            var week = new RaceWeek(DateTime.UtcNow);
            for (var turn = 0; since.Elapsed.TotalSeconds < StormSeconds; turn++)
                try
                {
                    using var reply = (turn % 4) switch
                    {
                        0 => await crowd.Send(server.Address, stormer, friends),
                        1 => await crowd.Send(server.Address, stormer, TestRun.Of(stormer.number, week, turn % Racers)),
                        2 => await crowd.Send(server.Address, stormer, new GetNewestStages()),
                        _ => await crowd.Send(
                            server.Address,
                            stormer,
                            new GetMatchesMinigame1 { userId = stormer.number }
                        ),
                    };
                    await reply.Content.CopyToAsync(Stream.Null);
                }
                catch (HttpRequestException)
                {
                    // The server has refused this client for sending too much, but the client goes on. A real
                    // connection would take longer than this delay.
                    await Task.Delay(1);
                }
        }
    }
}
