using Velmora.Engine;
using Velmora.Engine.Drawing;
using Velmora.UI;
using Velmora.World;

namespace Velmora.Bench;

/// <summary>Runs a game and draws it 60 times a second, as a window does.</summary>
sealed class Viewer(Game game)
{
    readonly Frame frame = new();

    /// <summary>Lets the game go on until its next frame, and draws that.</summary>
    public void Show()
    {
        game.Step();
        game.Step();
        frame.Begin(game.Outside.Screen.Size);
        game.Draw(frame);
    }

    /// <summary>Waits until the player sees the first place.</summary>
    public void UntilLoaded()
    {
        while (LocationManager.Instance.currentLocation is null || ScreenLoading.Instance.IsLoading())
            Slowest(1);
    }

    /// <param name="play">What the player does before each frame; it receives the frame's number.</param>
    public void Watch(int seconds, Action<int>? play = null) => Slowest(seconds * 60, play);

    /// <summary>Milliseconds of work in the slowest frame, together with what the player does before it.</summary>
    public double Slowest(int frames, Action<int>? play = null)
    {
        var slowest = 0.0;
        for (var number = 0; number < frames; number++)
        {
            var begin = WorkTime.Milliseconds;
            play?.Invoke(number);
            Show();
            slowest = Math.Max(slowest, WorkTime.Milliseconds - begin);
        }
        return slowest;
    }

    /// <param name="first">What the player does before the first frame.</param>
    public double Slowest(int frames, Action first) =>
        Slowest(
            frames,
            number =>
            {
                if (number == 0)
                    first();
            }
        );

    /// <summary>Bytes that each frame allocates.</summary>
    public double Garbage(int seconds, Action<int>? play = null)
    {
        var before = GC.GetAllocatedBytesForCurrentThread();
        Watch(seconds, play);
        return (GC.GetAllocatedBytesForCurrentThread() - before) / (seconds * 60.0);
    }

    /// <summary>
    /// Bytes that a typical frame allocates. Two frames of a hundred may allocate more, because the game updates its clocks
    /// or creates something now and then.
    /// </summary>
    public long TypicalGarbage(int seconds, Action<int>? play = null)
    {
        var frames = new List<long>(seconds * 60);
        for (var number = 0; number < seconds * 60; number++)
        {
            play?.Invoke(number);
            var before = GC.GetAllocatedBytesForCurrentThread();
            Show();
            frames.Add(GC.GetAllocatedBytesForCurrentThread() - before);
        }
        frames.Sort();
        return frames[frames.Count * 98 / 100];
    }
}
