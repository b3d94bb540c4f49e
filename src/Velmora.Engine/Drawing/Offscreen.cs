using System.Collections.Concurrent;
using System.Numerics;
using Velmora.Engine.Drawing.Card;

namespace Velmora.Engine.Drawing;

/// <summary>
/// Draws frames without a window, for tests and tools. The graphics library belongs to the first thread that touches it,
/// so one thread of ours draws for everybody, one after the other.
/// </summary>
public static class Offscreen
{
    static readonly Lazy<BlockingCollection<Action<Lazy<Renderer>>>> Jobs = new(Start);

    public static Shot Draw(int width, int height, Action<Frame> draw) => Film(width, height, draw)[0];

    /// <summary>What a game wished by <see cref="ScreenState.Shoot"/>.</summary>
    public static Shot Draw(Frame frame) => Run(renderer => renderer.Shoot(frame));

    /// <summary>Draws several frames in a row, as a window does: what one leaves behind, the next finds.</summary>
    public static Shot[] Film(int width, int height, params Action<Frame>[] draws) =>
        Run(renderer =>
        {
            var frame = new Frame();
            var shots = new Shot[draws.Length];
            for (var i = 0; i < draws.Length; i++)
            {
                frame.Begin(new Vector2(width, height));
                draws[i](frame);
                shots[i] = renderer.Shoot(frame);
            }
            return shots;
        });

    /// <summary>Does something on the drawing thread and waits for it.</summary>
    internal static T Run<T>(Func<Renderer, T> work)
    {
        var done = new TaskCompletionSource<T>();
        Jobs.Value.Add(renderer =>
        {
            try
            {
                done.SetResult(work(renderer.Value));
            }
            catch (Exception fault)
            {
                done.SetException(fault);
            }
        });
        return done.Task.GetAwaiter().GetResult();
    }

    static BlockingCollection<Action<Lazy<Renderer>>> Start()
    {
        var jobs = new BlockingCollection<Action<Lazy<Renderer>>>();
        new Thread(Work) { IsBackground = true, Name = "Offscreen drawing" }.Start();
        return jobs;

        void Work()
        {
            // Opened by the first job, so that a machine that can't draw says so to whoever asked.
            var renderer = new Lazy<Renderer>(Open);
            foreach (var job in jobs.GetConsumingEnumerable())
                job(renderer);
        }
    }

    static Renderer Open()
    {
        Sdl.SetHint("SDL_VIDEODRIVER", "offscreen");
        var host = new Host("Offscreen");
        host.RunOneFrame();
        return new Renderer(host.GraphicsDevice);
    }
}
