using System.Diagnostics;
using Velmora.Engine.Drawing.Card;

namespace Velmora.Engine.Drawing;

/// <summary>The window's clock: measures how much time has passed, and waits until the next picture is due.</summary>
sealed class Pace
{
    /// <summary>
    /// Pictures are made slightly faster than the display shows them, so that the display's own waiting sets the pace
    /// where possible.
    /// </summary>
    const double Haste = 1.002;

    readonly Stopwatch watch = Stopwatch.StartNew();
    readonly EvenSteps steps = new();
    double lastStep;
    double nextPicture;

    /// <summary>The display's refresh rate in hertz.</summary>
    public int Rate { get; set; } = 60;

    /// <summary>Starts the clock after loading, which takes no game time.</summary>
    public void Start()
    {
        lastStep = watch.Elapsed.TotalSeconds;
        nextPicture = lastStep;
    }

    /// <summary>Returns the seconds by which the game is to advance.</summary>
    public double TakeElapsed()
    {
        var now = watch.Elapsed.TotalSeconds;
        var elapsed = now - lastStep;
        lastStep = now;
        return steps.Take(elapsed, Rate);
    }

    /// <summary>Waits until the next picture is due. If it is late, the later ones are due later, too.</summary>
    public void Wait()
    {
        nextPicture += 1 / (Rate * Haste);
        var spare = nextPicture - watch.Elapsed.TotalSeconds;
        if (spare > 0)
            Sdl.Delay((uint)(spare * 1000));
        else
            nextPicture -= spare;
    }
}
