using System.Diagnostics;
using Velmora.Engine.Desktop;

namespace Velmora.Bench;

/// <summary>Measures the background process that shows pending notifications after the game has closed.</summary>
sealed class Messages : IMeasurement
{
    const int Closings = 5;
    const int SettledMilliseconds = 3000;

    public IEnumerable<Figure> Measure()
    {
        var file = Path.GetTempFileName();
        var longest = 0.0;
        for (var closing = 0; closing < Closings; closing++)
        {
            var begin = Stopwatch.GetTimestamp();
            LateMessages.Leave(
                file,
                "Velmora",
                [new LateMessage(DateTime.Now.AddHours(3), "Chest ready", "A new chest is waiting for you!")],
                shown: [],
                TimeSpan.Zero
            );
            longest = Math.Max(longest, Stopwatch.GetElapsedTime(begin).TotalMilliseconds);
        }
        yield return new("time that pending messages add to closing", longest, "ms", Most: 100);

        Thread.Sleep(SettledMilliseconds);
        // Only the last process still owns the file; the others end when they next look at it.
        var memory = 0L;
        foreach (var waiting in Process.GetProcessesByName(Process.GetCurrentProcess().ProcessName))
            using (waiting)
                if (CommandOf(waiting.Id).Contains(file))
                {
                    memory = Math.Max(memory, waiting.WorkingSet64);
                    waiting.Kill();
                }
        File.Delete(file);
        if (memory == 0)
            throw new InvalidOperationException("Nobody waits with the messages.");
        yield return new("memory of whoever waits with messages", memory / 1e6, "MB", Most: 40);
    }

    /// <summary>The command line of a process; empty if the process has just ended.</summary>
    static string CommandOf(int process)
    {
        try
        {
            return File.ReadAllText($"/proc/{process}/cmdline");
        }
        catch (IOException)
        {
            return "";
        }
    }
}
