using System.Diagnostics;
using Velmora.Engine.Drawing.Card;

namespace Velmora.Engine.Drawing;

/// <summary>The window's clock: how much time has passed, and when the next picture is due.</summary>
sealed class Pace
{
    /// <summary>A little faster than the display, so that the display sets the pace wherever it can.</summary>
    const double Lead = 1.002;

    readonly Stopwatch watch = Stopwatch.StartNew();
    readonly EvenSteps steps = new();
    double lastStep;
    double nextPicture;

    /// <summary>Pictures a second.</summary>
    public int Rate { get; set; } = 60;

    /// <summary>Loading takes no game time.</summary>
    public void Start() => lastStep = nextPicture = watch.Elapsed.TotalSeconds;

    /// <summary>Seconds that the game is to go on.</summary>
    public double TakeElapsed()
    {
        var now = watch.Elapsed.TotalSeconds;
        var elapsed = now - lastStep;
        lastStep = now;
        return steps.Take(elapsed, Rate);
    }

    public void Wait()
    {
        nextPicture += 1 / (Rate * Lead);
        var spare = nextPicture - watch.Elapsed.TotalSeconds;
        if (spare > 0)
            Sdl.Delay((uint)(spare * 1000));
        else
            nextPicture -= spare;
    }
}
