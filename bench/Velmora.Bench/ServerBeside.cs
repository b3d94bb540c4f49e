using Velmora.Core;
using Velmora.Engine.Storage;
using Velmora.Engine.Time;
using Velmora.Services;
using Velmora.Start;

namespace Velmora.Bench;

/// <summary>Measures whether the player notices that the built-in server starts, or that it stores a save.</summary>
sealed class ServerBeside : IMeasurement
{
    public IEnumerable<Figure> Measure()
    {
        var folder = Directory.CreateTempSubdirectory("velmora-").FullName;
        var key = Addresses.Installed()[nameof(Addresses.SigningKey)];
        using var server = new ServerWithin(Path.Combine(folder, "server.db"), new DeviceClock(), key, static _ => { });
        Rehearsal.Begin().Join();
        using var walk = new ForestWalk(web: Web.Online(() => server));
        walk.Walk(seconds: 5);
        var usual = Slowest(walk, seconds: 10);

        // A game sends its first request in its first step, behind the loading screen.
        ServerTime.Instance.Begin();
        walk.Walk(2 * GameTime.StepSeconds);
        var starting = Slowest(walk, seconds: 2);
        var saving = 0.0;
        for (var save = 0; save < 3; save++)
        {
            AccountManager.Instance.lastTimeSavedGame = -AccountManager.minimumSaveInterval;
            SaveManager.Instance.Coins++;
            saving = Math.Max(saving, Slowest(walk, seconds: 1, first: AccountManager.Instance.TrySaveGameOnServer));
        }
        yield return new(
            "slowest step while the server within begins, more than usual",
            starting - usual,
            "ms",
            Most: 2
        );
        yield return new("slowest step while it saves, more than usual", saving - usual, "ms", Most: 2);
        yield return new("accounts made meanwhile", AccountManager.Instance.AlreadySignup ? 1 : 0, "");
        server.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>
    /// Walks at the pace of real play, because the server needs time of its own, and returns the slowest step.
    /// </summary>
    static double Slowest(ForestWalk walk, double seconds, Action? first = null)
    {
        var slowest = 0.0;
        for (var step = 0; step < seconds * GameTime.StepsPerSecond; step++)
        {
            var begin = WorkTime.Milliseconds;
            if (step == 0)
                first?.Invoke();
            walk.Walk(GameTime.StepSeconds);
            slowest = Math.Max(slowest, WorkTime.Milliseconds - begin);
            Thread.Sleep(TimeSpan.FromSeconds(GameTime.StepSeconds));
        }
        return slowest;
    }
}
