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
        using var folder = new TemporaryFolder();
        var key = Addresses.Installed()[nameof(Addresses.SigningKey)];
        using var server = new ServerWithin(folder.File("server.db"), new DeviceClock(), key, static _ => { });
        Rehearsal.Begin().Join();
        using var walk = new ForestWalk(web: Web.Online(() => server));
        walk.Walk(seconds: 5);
        var usual = walk.SlowestStep(seconds: 10);

        // A game sends its first request in its first step, behind the loading screen.
        ServerTime.Instance.Begin();
        walk.Step();
        walk.Step();
        var starting = walk.SlowestStep(seconds: 2);
        var saving = 0.0;
        for (var save = 0; save < 3; save++)
        {
            AccountManager.Instance.lastTimeSavedGame = -AccountManager.minimumSaveInterval;
            SaveManager.Instance.Coins++;
            saving = Math.Max(saving, walk.SlowestStep(seconds: 1, first: AccountManager.Instance.TrySaveGameOnServer));
        }
        yield return new(
            "slowest step while the server within begins, more than usual",
            starting - usual,
            "ms",
            Most: 2
        );
        yield return new("slowest step while it saves, more than usual", saving - usual, "ms", Most: 2);
        yield return new("accounts made meanwhile", AccountManager.Instance.AlreadySignup ? 1 : 0, "");
    }
}
