using System.Diagnostics;
using Velmora.Engine.Art;

namespace Velmora.Bench;

/// <summary>How soon all pictures are there: for players, and for painters who change a brush that all sheets share.</summary>
sealed class Pictures : IMeasurement
{
    const int Loads = 9;

    public IEnumerable<Figure> Measure()
    {
        var times = new double[Loads];
        for (var i = 0; i < Loads; i++)
            times[i] = MillisecondsToLoad();
        yield return new("first load of the atlas in a process", times[0], "ms");
        Array.Sort(times);
        yield return new("load of the atlas", times[Loads / 2], "ms", Most: 30);

        var painter = Path.Combine(AppContext.BaseDirectory, "Velmora.Painter.dll");
        var watch = Stopwatch.StartNew();
        using var check = Process.Start(
            new ProcessStartInfo("dotnet", [painter, "check"]) { RedirectStandardOutput = true }
        )!;
        check.StandardOutput.ReadToEnd();
        check.WaitForExit();
        yield return new("painting every sheet anew", watch.Elapsed.TotalSeconds, "s");
    }

    static double MillisecondsToLoad()
    {
        var book = PictureBook.Open(Path.Combine(AppContext.BaseDirectory, "content"));
        var sheets = (
            from subject in book.Subjects
            from picture in book.Subject(subject).Pictures.Values
            select picture.Sheet
        )
            .Distinct()
            .ToList();
        var watch = Stopwatch.StartNew();
        foreach (var sheet in sheets)
            _ = sheet.Pixels;
        return watch.Elapsed.TotalMilliseconds;
    }
}
