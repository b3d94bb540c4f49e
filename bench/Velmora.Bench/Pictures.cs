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
        var rest = new double[Loads];
        for (var i = 0; i < Loads; i++)
        {
            var book = PictureBook.Open(Path.Combine(AppContext.BaseDirectory, "content"));
            firstStage[i] = Milliseconds(() => _ = book["edges/path"].Sheet.Pixels);
            rest[i] = Milliseconds(book.LoadRest);
        }
        yield return new("first load of the atlas in a process", firstStage[0], "ms");
        yield return new("load of the atlas, as far as the first stage needs it", firstStage.Middle(), "ms", Most: 30);
        yield return new("load of the rest, in the background", rest.Middle(), "ms");
        yield return new("painting every sheet anew", ProgramRun.Seconds("Velmora.Painter", "check"), "s");
    }

    static double Milliseconds(Action load)
    {
        var watch = Stopwatch.StartNew();
        load();
        return watch.Elapsed.TotalMilliseconds;
    }
}
