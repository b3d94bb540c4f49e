using System.Diagnostics;
using Velmora.Tools.Maps;

namespace Velmora.Bench;

/// <summary>Checking, solving and playing every map. Makers do it after each change, so it has to stay quick.</summary>
sealed class Verdicts : IMeasurement
{
    public IEnumerable<Figure> Measure()
    {
        var output = Console.Out;
        Console.SetOut(TextWriter.Null);
        var watch = Stopwatch.StartNew();
        new MapsCommand().Run([]);
        watch.Stop();
        Console.SetOut(output);
        yield return new("verdicts of all maps", watch.Elapsed.TotalSeconds, "s", Most: 60);
    }
}
