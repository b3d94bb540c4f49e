using System.ComponentModel;
using System.Diagnostics;

namespace Velmora.Bench;

/// <summary>
/// Starts each measurement for a moment and then stops it. This yields no figures, but shows whether the measurement
/// still works with the game.
/// </summary>
static class Moment
{
    const int AtOnce = 4;

    /// <summary>
    /// Seconds of processor time after which a measurement counts as working. By then most have begun to measure,
    /// however busy the machine is.
    /// </summary>
    const double Seconds = 3;
    const double MostSeconds = 20;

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
        // The measurement's temporary files are deleted with this folder.
        var folder = Directory.CreateTempSubdirectory("velmora-");
        var start = new ProcessStartInfo(Environment.ProcessPath!, ["--alone", measurement.FullName!, "--quick"])
        {
            RedirectStandardOutput = true,
        };
        start.Environment["TMPDIR"] = folder.FullName;
        start.Environment["ALSOFT_DRIVERS"] = "null";
        using var process = Process.Start(start)!;
        process.OutputDataReceived += static (_, _) => { };
        process.BeginOutputReadLine();
        var since = Stopwatch.StartNew();
        while (!process.WaitForExit(100))
            if (IsLongEnough())
            {
                process.Kill(entireProcessTree: true);
                process.WaitForExit();
                folder.Delete(recursive: true);
                return true;
            }
        folder.Delete(recursive: true);
        return process.ExitCode == 0;

        // The process may end at this very moment; the next round of the loop notices that.
        bool IsLongEnough()
        {
            try
            {
                return process.TotalProcessorTime.TotalSeconds > Seconds || since.Elapsed.TotalSeconds > MostSeconds;
            }
            catch (Exception gone) when (gone is InvalidOperationException or Win32Exception)
            {
                return false;
            }
        }
    }
}
