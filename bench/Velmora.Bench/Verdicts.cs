using System.Diagnostics;
using Velmora.Tools.Maps;
using Velmora.World;

namespace Velmora.Bench;

/// <summary>
/// Measures checking, solving and playing every map. Map makers run this after each change, so it must stay fast.
/// </summary>
sealed class Verdicts : IMeasurement
{
    public IEnumerable<Figure> Measure() =>
        [
            new("verdicts of all maps", SecondsOf("maps", "--quick"), "s", Most: 60),
            new("verdicts of the dungeon at all depths", SecondsOf(["maps", .. Rooms()]), "s", Most: 120),
            new("a million runs through the dungeon", SecondsOf("runs", "--drawn", "1000000"), "s", Most: 20),
        ];

    static IEnumerable<string> Rooms() =>
        MapFolder.Read([]).Where(static map => map.IsDungeon).Select(static map => map.Name);

    static double SecondsOf(params string[] words)
    {
        var tools = typeof(MapsCommand).Assembly.Location;
        var start = new ProcessStartInfo("dotnet", [tools, .. words])
        {
            RedirectStandardOutput = true,
            RedirectStandardError = true,
        };
        var watch = Stopwatch.StartNew();
        using var tool = Process.Start(start)!;
        tool.ErrorDataReceived += static (_, _) => { };
        tool.BeginErrorReadLine();
        tool.StandardOutput.ReadToEnd();
        tool.WaitForExit();
        if (tool.ExitCode != 0)
            throw new InvalidOperationException($"{words[0]} has failed.");
        return watch.Elapsed.TotalSeconds;
    }
}
