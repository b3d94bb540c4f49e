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

    public static Shot Draw(int width, int height, Action<Frame> draw)
    {
        var frame = new Frame();
        frame.Begin(new Vector2(width, height));
        draw(frame);
        return Draw(frame);
    }

    public static Shot Draw(Frame frame)
    {
        var job = new Job(frame, new TaskCompletionSource<Shot>());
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
                job.Result.SetResult(renderer.Value.Shoot(job.Frame));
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

    sealed record Job(Frame Frame, TaskCompletionSource<Shot> Result);
}
