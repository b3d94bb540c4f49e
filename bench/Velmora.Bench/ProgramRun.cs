using System.Diagnostics;

namespace Velmora.Bench;

/// <summary>Runs another program of the project, as its makers do.</summary>
static class ProgramRun
{
    /// <summary>The seconds that the program takes. If it fails, so does the measurement.</summary>
    /// <param name="program">The name of its file, without the ending.</param>
    public static double Seconds(string program, params IEnumerable<string> words)
    {
        var start = new ProcessStartInfo("dotnet", [Path.Combine(AppContext.BaseDirectory, $"{program}.dll"), .. words])
        {
            RedirectStandardOutput = true,
            RedirectStandardError = true,
        };
        var watch = Stopwatch.StartNew();
        using var process = Process.Start(start)!;
        var complaints = process.StandardError.ReadToEndAsync();
        process.StandardOutput.ReadToEnd();
        process.WaitForExit();
        return process.ExitCode == 0
            ? watch.Elapsed.TotalSeconds
            : throw new InvalidOperationException($"{program} has failed: {complaints.Result}");
    }
}
