using System.Diagnostics;
using Velmora.Engine.Drawing;
using Velmora.Engine.Time;

namespace Velmora.Bench;

/// <summary>Measures steady play: garbage, time, and memory in the long run.</summary>
sealed class Walking : IMeasurement
{
    const int WarmUpSeconds = 60;
    const int Seconds = 60;
    const int HourSeconds = 3600;

    public bool IsQuick => true;

    public IEnumerable<Figure> Measure()
    {
        // The widest view has the most to draw.
        using var walk = new ForestWalk(3440, 1440);
        var frame = new Frame();
        Play(WarmUpSeconds);
        var before = GC.GetAllocatedBytesForCurrentThread();
        Play(Seconds);
        var garbage = GC.GetAllocatedBytesForCurrentThread() - before;
        yield return new("garbage while walking", (double)garbage / Seconds / 60, "bytes a frame", Most: 0);

        var memory = GC.GetTotalMemory(forceFullCollection: true);
        var watch = Stopwatch.StartNew();
        walk.Walk(HourSeconds);
        yield return new("simulated time", HourSeconds / watch.Elapsed.TotalSeconds, "seconds a second");
        var grown = GC.GetTotalMemory(forceFullCollection: true) - memory;
        yield return new("memory grown in an hour", grown / 1024.0, "KB", Most: 20);

        void Play(int seconds)
        {
            for (var i = 0; i < seconds * 60; i++)
            {
                walk.Walk(2.0 / GameTime.StepsPerSecond);
                frame.Begin(walk.Game.Outside.Screen.Size);
                walk.Game.Draw(frame);
            }
        }
    }
}
