using System.Diagnostics;

namespace Velmora.Bench;

/// <summary>
/// Runs a measurement in a process of its own, so that none warms up or disturbs another, and each may open its own
/// window.
/// </summary>
static class Attempt
{
    /// <summary>The program's first word in such a process. The measurement's class follows.</summary>
    public const string Alone = "--alone";

    /// <summary>The word for a machine on which other programs run at the same time.</summary>
    public const string Quick = "--quick";

    // What such a process returns when a figure is too large.
    const int SlowMoment = 1;
    const int RealMiss = 2;

    /// <summary>
    /// A slow moment that the game causes comes again; one that doesn't was the computer's. On a shared one the same
    /// bare loop can take half as long again a minute later.
    /// </summary>
    const int MostAttempts = 3;
    const int MostMinutes = 5;

    public static bool Passes(Type measurement)
    {
        for (var attempt = 1; ; attempt++)
        {
            using var process = Process.Start(Start(measurement))!;
            if (!process.WaitForExit(TimeSpan.FromMinutes(MostMinutes)))
            {
                process.Kill(entireProcessTree: true);
                Console.WriteLine($"{measurement.Name} hasn't ended after {MostMinutes} minutes");
                return false;
            }
            if (process.ExitCode != SlowMoment || attempt == MostAttempts)
                return process.ExitCode == 0;
            Console.WriteLine($"{measurement.Name} once more:");
        }
    }

    /// <summary>How to start the measurement's process.</summary>
    public static ProcessStartInfo Start(Type measurement)
    {
        var name = measurement.FullName!;
        return new(Environment.ProcessPath!, Machine.IsShared ? [Alone, name, Quick] : [Alone, name]);
    }

    /// <summary>Writes the measurement's figures, in its own process.</summary>
    /// <returns>The exit code.</returns>
    public static int Measure(Type measurement)
    {
        var result = 0;
        foreach (var figure in ((IMeasurement)Activator.CreateInstance(measurement)!).Measure())
        {
            Console.WriteLine(figure.Misses ? $"{figure}\tMISSED" : $"{figure}");
            if (figure.Misses)
                result = Math.Max(result, figure.IsSteady ? RealMiss : SlowMoment);
        }
        return result;
    }
}
