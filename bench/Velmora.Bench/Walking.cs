using System.Diagnostics;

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
        var viewer = new Viewer(walk.Game);
        Action<int> steer = walk.Steer;
        viewer.Watch(WarmUpSeconds, steer);
        yield return new("garbage while walking", viewer.Garbage(Seconds, steer), "bytes a frame", Most: 0);

        var memory = HeldMemory.Bytes;
        var watch = Stopwatch.StartNew();
        walk.Walk(HourSeconds);
        yield return new("simulated time", HourSeconds / watch.Elapsed.TotalSeconds, "seconds a second");
        yield return new("memory grown in an hour", (HeldMemory.Bytes - memory) / 1024.0, "KB", Most: 20);
    }
}
