using System.Runtime.CompilerServices;
using Velmora.Engine;
using Velmora.Engine.Drawing;
using Velmora.Engine.Time;
using Velmora.UI;
using Velmora.World;

namespace Velmora.Bench;

/// <summary>Runs a game and draws it, as a window does.</summary>
sealed class Viewer
{
    public const int FramesPerSecond = 60;
    public const int StepsAFrame = GameTime.StepsPerSecond / FramesPerSecond;

    readonly Game game;

    public Viewer(Game game)
    {
        this.game = game;
        // A window does this in the background.
        game.Pictures.LoadRest();
    }

    /// <summary>What was drawn last.</summary>
    public Frame Frame { get; } = new();

    /// <summary>Lets the game go on until its next frame, and draws that.</summary>
    public void Show()
    {
        for (var step = 0; step < StepsAFrame; step++)
            game.Step();
        Frame.Begin(game.Outside.Screen.Size);
        game.Draw(Frame);
    }

    /// <summary>Waits until the player sees the first place.</summary>
    public void UntilLoaded() =>
        SlowestUntil(() => LocationManager.Instance.currentLocation is not null && !ScreenLoading.Instance.IsLoading());

    /// <param name="play">What the player does before each frame; it receives the frame's number.</param>
    public void Watch(int seconds, Action<int>? play = null) => Slowest(seconds * FramesPerSecond, play);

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

    /// <summary>Milliseconds of work in the slowest frame until something has come.</summary>
    public double SlowestUntil(Func<bool> hasCome, [CallerArgumentExpression(nameof(hasCome))] string what = "") =>
        Waiting.LongestUntil(hasCome, () => WorkTime.Of(Show), what);

    /// <summary>Bytes that each frame allocates.</summary>
    public double Garbage(int seconds, Action<int>? play = null)
    {
        var before = GC.GetAllocatedBytesForCurrentThread();
        Watch(seconds, play);
        return (GC.GetAllocatedBytesForCurrentThread() - before) / (double)(seconds * FramesPerSecond);
    }

    /// <summary>
    /// Bytes that a typical frame allocates. Two frames of a hundred may allocate more, because the game updates its
    /// clocks or creates something now and then.
    /// </summary>
    public long TypicalGarbage(int seconds, Action<int>? play = null)
    {
        var frames = new List<long>(seconds * FramesPerSecond);
        for (var number = 0; number < seconds * FramesPerSecond; number++)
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
