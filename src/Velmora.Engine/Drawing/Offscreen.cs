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
    static readonly Lazy<BlockingCollection<Job>> Jobs = new(Start);

    public static Shot Draw(int width, int height, Action<Frame> draw) => Film(width, height, draw)[0];

    /// <summary>Draws several frames in a row, as a window does: what one leaves behind, the next finds.</summary>
    public static Shot[] Film(int width, int height, params Action<Frame>[] draws)
    {
        var job = new Job(width, height, draws, new TaskCompletionSource<Shot[]>());
        Jobs.Value.Add(job);
        return job.Result.Task.GetAwaiter().GetResult();
    }

    static BlockingCollection<Job> Start()
    {
        var jobs = new BlockingCollection<Job>();
        new Thread(() => Run(jobs)) { IsBackground = true, Name = "Offscreen drawing" }.Start();
        return jobs;
    }

    static void Run(BlockingCollection<Job> jobs)
    {
        // Opened with the first job, so that a machine that can't draw says so to whoever asked.
        var renderer = new Lazy<Renderer>(Open);
        foreach (var job in jobs.GetConsumingEnumerable())
        {
            try
            {
                job.Result.SetResult(job.Run(renderer.Value));
            }
            catch (Exception fault)
            {
                job.Result.SetException(fault);
            }
        }
    }

    static Renderer Open()
    {
        Sdl.SetHint("SDL_VIDEODRIVER", "offscreen");
        var host = new Host("Offscreen");
        host.RunOneFrame();
        return new Renderer(host.GraphicsDevice);
    }

    sealed record Job(int Width, int Height, Action<Frame>[] Draws, TaskCompletionSource<Shot[]> Result)
    {
        public Shot[] Run(Renderer renderer)
        {
            var frame = new Frame();
            return
            [
                .. Draws.Select(draw =>
                {
                    frame.Begin(new Vector2(Width, Height));
                    draw(frame);
                    return renderer.Shoot(frame);
                }),
            ];
        }
    }
}
