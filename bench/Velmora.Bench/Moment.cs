using System.ComponentModel;
using System.Diagnostics;

namespace Velmora.Bench;

/// <summary>
/// Starts each measurement for a moment and then stops it. This yields no figures, but shows whether the game still
/// lets the measurement begin. Whether it also ends is seen only when it runs as a whole.
/// </summary>
static class Moment
{
    const int AtOnce = 4;

    /// <summary>
    /// Seconds of processor time after which a measurement counts as working. By then most have begun to measure,
    /// however busy the machine is.
    /// </summary>
    const double WorkSeconds = 3;

    /// <summary>
    /// Seconds after which a measurement that has hardly worked has failed, because it waits in vain.
    /// </summary>
    const double MostSeconds = 120;
    const int LookMilliseconds = 500;

    /// <returns>The number of measurements that failed.</returns>
    public static int Start(IReadOnlyList<Type> measurements)
    {
        var failed = 0;
        Parallel.ForEach(
            measurements,
            new ParallelOptions { MaxDegreeOfParallelism = AtOnce },
            measurement =>
            {
                if (Works(measurement))
                    return;
                Interlocked.Increment(ref failed);
                Console.WriteLine($"{measurement.Name} has failed");
            }
        );
        Console.WriteLine($"measurements that begin\t{measurements.Count - failed}\tof {measurements.Count}\t");
        return failed;
    }

    static bool Works(Type measurement)
    {
        using var folder = new TemporaryFolder();
        using var process = Begin(measurement, folder.Path);
        var since = Stopwatch.StartNew();
        while (!process.WaitForExit(LookMilliseconds))
        {
            var hasWorked = WorkIn(folder.Path) > WorkSeconds;
            if (!hasWorked && since.Elapsed.TotalSeconds < MostSeconds)
                continue;
            process.Kill(entireProcessTree: true);
            process.WaitForExit();
            return hasWorked;
        }
        return process.ExitCode == 0;
    }

    /// <param name="folder">
    /// Receives the measurement's temporary files, which it can't delete when it is stopped.
    /// </param>
    static Process Begin(Type measurement, string folder)
    {
        var start = Attempt.Start(measurement);
        start.RedirectStandardOutput = true;
        start.Environment["TMPDIR"] = folder;
        start.Environment["ALSOFT_DRIVERS"] = "null";
        var process = Process.Start(start)!;
        process.OutputDataReceived += static (_, _) => { };
        process.BeginOutputReadLine();
        return process;
    }

    /// <summary>
    /// Seconds of processor time of all programs that have their temporary files in this folder: the measurement, and
    /// whatever it has started, such as a server.
    /// </summary>
    static double WorkIn(string folder)
    {
        var seconds = 0.0;
        foreach (var process in Process.GetProcesses())
            using (process)
                try
                {
                    if (File.ReadAllText($"/proc/{process.Id}/environ").Contains($"TMPDIR={folder}"))
                        seconds += process.TotalProcessorTime.TotalSeconds;
                }
                catch (Exception gone)
                    when (gone
                            is IOException
                                or UnauthorizedAccessException
                                or InvalidOperationException
                                or Win32Exception
                    )
                {
                    // The program has just ended, or belongs to somebody else.
                }
        return seconds;
    }
}
