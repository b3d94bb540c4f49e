using System.Runtime.InteropServices;

namespace Velmora.Bench;

/// <summary>Measures processor time in milliseconds, so that other work on the machine doesn't count.</summary>
static partial class WorkTime
{
    const int ProcessTime = 2;
    const int ThreadTime = 3;

    /// <summary>The work of the current thread.</summary>
    public static double Milliseconds => Read(ThreadTime);

    /// <summary>The work of the current thread on one thing.</summary>
    public static double Of(Action work)
    {
        var begin = Milliseconds;
        work();
        return Milliseconds - begin;
    }

    /// <summary>
    /// The work of all threads of this program. The runtime's own answer is rounded to 10 ms, about as much as a small
    /// picture takes.
    /// </summary>
    public static double OfAllThreads => Read(ProcessTime);

    static double Read(int clock)
    {
        _ = clock_gettime(clock, out var now);
        return now.Seconds * 1e3 + now.Nanoseconds / 1e6;
    }

    [LibraryImport("libc")]
    private static partial int clock_gettime(int clock, out Moment now);

    struct Moment
    {
        public long Seconds;
        public long Nanoseconds;
    }
}
