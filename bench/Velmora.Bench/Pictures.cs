using System.Diagnostics;
using Velmora.Engine.Art;

namespace Velmora.Bench;

/// <summary>
/// Measures how soon all pictures are loaded, for players and for artists who change a brush that all sheets share.
/// </summary>
sealed class Pictures : IMeasurement
{
    const int Loads = 9;

    public IEnumerable<Figure> Measure()
    {
        var firstStage = new double[Loads];
        var all = new double[Loads];
        for (var i = 0; i < Loads; i++)
        {
            var book = PictureBook.Open(Path.Combine(AppContext.BaseDirectory, "content"));
            firstStage[i] = Milliseconds(() => _ = book["edges/path"].Sheet.Pixels);
            all[i] = firstStage[i] + Milliseconds(book.LoadRest);
        }
        yield return new("first load of the atlas in a process", firstStage[0], "ms");
        Array.Sort(firstStage);
        yield return new(
            "load of the atlas, as far as the first stage needs it",
            firstStage[Loads / 2],
            "ms",
            Most: 30
        );
        Array.Sort(all);
        yield return new("load of the whole atlas, in the background", all[Loads / 2], "ms");

        var painter = Path.Combine(AppContext.BaseDirectory, "Velmora.Painter.dll");
        var watch = Stopwatch.StartNew();
        using var check = Process.Start(
            new ProcessStartInfo("dotnet", [painter, "check"]) { RedirectStandardOutput = true }
        )!;
        check.StandardOutput.ReadToEnd();
        check.WaitForExit();
        if (check.ExitCode != 0)
            throw new InvalidOperationException("The painter has failed.");
        yield return new("painting every sheet anew", watch.Elapsed.TotalSeconds, "s");
    }

    static double Milliseconds(Action load)
    {
        var watch = Stopwatch.StartNew();
        load();
        return watch.Elapsed.TotalMilliseconds;
    }
}
