using System.Diagnostics;
using Velmora.Races;
using Velmora.Server.Tests;

namespace Velmora.Bench;

/// <summary>Others make the server work as hard as they can. Whoever saves his game meanwhile must not notice.</summary>
sealed class HeavyQuestions : IMeasurement
{
    const int Players = 90;
    const int Askers = 10;
    const int TimesEach = 10;
    const int Racers = 20;
    const int PauseMilliseconds = 20;

    /// <summary>As long as the server takes them.</summary>
    static readonly string house = $"0-0|1;1;{string.Concat(Enumerable.Repeat("0,1,6,3,2/", 990))}&";

    public IEnumerable<Figure> Measure()
    {
        using var folder = new ServerFolder();
        using var server = new Alone(folder.Path);
        using var crowd = new Crowd();
        var everybody = crowd.SignUp(Players + 1, server.Address).GetAwaiter().GetResult();
        var (saver, players) = (everybody[0], everybody[1..]);
        // Its code is compiled for good by the second time.
        SlowestSave(AskForHouses()).GetAwaiter().GetResult();
        var houses = SlowestSave(AskForHouses()).GetAwaiter().GetResult();
        yield return new($"slowest save while {Askers} ask for {Players} full houses", houses, "ms", Most: 50);
        SlowestSave(SendRuns(players.Take(Racers))).GetAwaiter().GetResult();
        var runs = SlowestSave(SendRuns(players.Skip(Racers).Take(Racers))).GetAwaiter().GetResult();
        yield return new($"slowest save while {Racers} runs are judged", runs, "ms", Most: 50);

        async Task<double> SlowestSave(Task others)
        {
            var slowest = 0.0;
            while (!others.IsCompleted)
            {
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
            var numbers = string.Join(',', players.Select(owner => owner.number));
            var question = new GetUsersInfoById { userIds = numbers };
            if ((await crowd.Ask(server.Address, players[0], question)).Count != Players)
                throw new InvalidOperationException("Somebody is missing.");
            await Task.WhenAll(players.Take(Askers).Select(asker => Task.Run(() => KeepAsking(asker, question))));
        }

        // They keep nothing of the answers: all of this machine is the server's.
        async Task KeepAsking(Crowd.Player asker, GetUsersInfoById question)
        {
            for (var i = 0; i < TimesEach; i++)
            {
                using var reply = await crowd.Send(server.Address, asker, question);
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
    }
}
