using System.Diagnostics;
using Velmora.Tools.Maps;

namespace Velmora.Bench;

/// <summary>Checking, solving and playing every map, as makers start it after each change: it has to stay quick.</summary>
sealed class Verdicts : IMeasurement
{
    public IEnumerable<Figure> Measure()
    {
        var tools = typeof(MapsCommand).Assembly.Location;
        var start = new ProcessStartInfo("dotnet", [tools, "maps"])
        {
            RedirectStandardOutput = true,
            RedirectStandardError = true,
        };
        var watch = Stopwatch.StartNew();
        using var maps = Process.Start(start)!;
        maps.ErrorDataReceived += static (_, _) => { };
        maps.BeginErrorReadLine();
        maps.StandardOutput.ReadToEnd();
        maps.WaitForExit();
        yield return new("verdicts of all maps", watch.Elapsed.TotalSeconds, "s", Most: 60);
    }
}
