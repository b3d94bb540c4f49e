using System.Diagnostics;
using System.Globalization;
using Velmora.Engine.Storage;

namespace Velmora.Bench;

/// <summary>
/// Measures the cost of storing a value, and checks that stored values survive when the game is killed.
/// </summary>
sealed class Storing : IMeasurement
{
    const int Kills = 200;
    const int Players = 4;
    const int Writes = 20_000;

    public IEnumerable<Figure> Measure()
    {
        using var folder = new TemporaryFolder();
        yield return new("stored value", MicrosecondsAWrite(folder.File("write")), "µs");

        var lost = new int[Players];
        Parallel.For(0, Players, player => lost[player] = LostInKills(folder.File($"player-{player}")));
        yield return new($"writes lost in {Kills} kills", lost.Sum(), "writes", Most: 0);
    }

    static double MicrosecondsAWrite(string file)
    {
        using var preferences = Preferences.Open(file);
        preferences.Set("warm", 1);
        var watch = Stopwatch.StartNew();
        for (var i = 0; i < Writes; i++)
            preferences.Set("Energy", i);
        return watch.Elapsed.TotalMicroseconds / Writes;
    }

    static int LostInKills(string file)
    {
        var lost = 0;
        for (var kill = 0; kill < Kills / Players; kill++)
        {
            using var game = Process.Start(
                new ProcessStartInfo(Environment.ProcessPath!)
                {
                    RedirectStandardOutput = true,
                    Environment = { [Victim.File] = file },
                }
            )!;
            var told = 0;
            for (var line = 0; line < 1 + kill * 61 % 997; line++)
                told = Read(game) ?? told;
            game.Kill();
            while (Read(game) is { } last)
                told = last;
            game.WaitForExit();

            using var after = Preferences.Open(file);
            lost += Math.Max(0, told - after.Int("count"));
        }
        return lost;
    }

    static int? Read(Process game) =>
        int.TryParse(game.StandardOutput.ReadLine(), CultureInfo.InvariantCulture, out var count) ? count : null;
}
