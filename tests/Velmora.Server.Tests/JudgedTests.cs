using System.Diagnostics;
using System.Runtime.CompilerServices;
using Velmora.Races;

namespace Velmora.Server.Tests;

/// <summary>What only the game can judge, judged by the server as everybody runs it.</summary>
public sealed class JudgedTests : IDisposable
{
    const int Racers = 20;

    readonly string folder = Directory.CreateTempSubdirectory("velmora-").FullName;
    readonly Crowd crowd = new();

    public void Dispose()
    {
        crowd.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public async Task A_published_server_judges_races_duels_and_stages()
    {
        // What lies where it is started is none of its business.
        File.WriteAllText(Path.Combine(folder, "appsettings.json"), "{");
        using var server = new Alone(folder, program: Publish());
        var players = await crowd.SignUp(Racers, server.Address);
        var (mia, ben) = (players[0], players[1]);

        var week = new RaceWeek(DateTime.UtcNow);
        var runs = await Task.WhenAll(players.Select((one, i) => Ask(one, TestRun.Of(one.number, week, hands: i + 1))));
        Assert.All(players.Zip(runs), row => Assert.Contains(row.Second.Ranking!, it => it.number == row.First.number));
        var forged = TestRun.Of(ben.number, week, hands: 1);
        forged.score -= 1000;
        Assert.DoesNotContain((await Ask(ben, forged)).Ranking!, racer => racer.milliseconds == forged.score);

        var duel = await Ask(mia, TestDuel.Begun(mia.number, ben.number));
        Assert.Equal(duel, await Ask(ben, TestDuel.Answered(ben.number, duel)));
        Assert.Equal(2, (await Ask(mia, new GetMatchesMinigame1 { userId = mia.number })).matches.Single().result);

        var stage = TestStage.Of(mia.number);
        Assert.Equal("FERN", Base36.Encode(await Ask(mia, stage)));
        stage.qtyEnemies = 2;
        await Assert.ThrowsAsync<FormatException>(() => Ask(mia, stage));

        Task<T> Ask<T>(Crowd.Player player, Request<T> request) => crowd.Ask(server.Address, player, request);
    }

    /// <summary>For a machine that has neither .NET nor a library of languages.</summary>
    string Publish([CallerFilePath] string test = "")
    {
        var target = Path.Combine(folder, "published");
        var project = Path.GetFullPath(Path.Combine(Path.GetDirectoryName(test)!, "..", ".."));
        using var tool = Process.Start(Path.Combine(project, "tools", "publish-server"), target);
        tool.WaitForExit();
        Assert.Equal(0, tool.ExitCode);
        return Path.Combine(target, "Velmora.Host");
    }
}
