using System.Collections.Concurrent;
using System.Numerics;
using Velmora.Engine.Drawing.Card;

namespace Velmora.Engine.Drawing;

/// <summary>
/// Draws frames without a window, for tests and tools. The graphics library works only on the first thread that uses
/// it, so a single thread draws all frames, one after the other.
/// </summary>
public static class Offscreen
{
    static readonly Lazy<BlockingCollection<Action<Lazy<Renderer>>>> queue = new(Start);

    public static Shot Draw(int width, int height, Action<Frame> draw) => Film(width, height, draw)[0];

    /// <summary>Draws a frame that a game has requested by <see cref="ScreenState.Shoot"/>.</summary>
    public static Shot Draw(Frame frame) => Run(renderer => renderer.Shoot(frame));

    /// <summary>
    /// Draws several frames in a row with the same renderer, as a window does, so that a fault that one frame leaves
    /// behind shows in the next.
    /// </summary>
    public static Shot[] Film(int width, int height, params Action<Frame>[] draws) =>
        Run(renderer =>
        {
            var frame = new Frame();
            // An empty frame lets the renderer forget the backdrop of the last film.
            frame.Begin(new Vector2(width, height));
            renderer.Shoot(frame);
            var shots = new Shot[draws.Length];
            for (var i = 0; i < draws.Length; i++)
            {
                frame.Begin(new Vector2(width, height));
                draws[i](frame);
                shots[i] = renderer.Shoot(frame);
            }
            return shots;
        });

    /// <summary>Runs work on the drawing thread and waits for its result.</summary>
    internal static T Run<T>(Func<Renderer, T> work)
    {
        var done = new TaskCompletionSource<T>();
        queue.Value.Add(renderer =>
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
            // The first job opens the renderer, so that its caller gets the exception on a machine that can't draw.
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
