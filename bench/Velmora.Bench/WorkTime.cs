using System.Runtime.InteropServices;

namespace Velmora.Bench;

/// <summary>
/// Measures the processor time of the current thread, so that other work on the machine doesn't count.
/// </summary>
static partial class WorkTime
{
    const int ThreadTime = 3;

    public static double Milliseconds
    {
        get
        {
            _ = clock_gettime(ThreadTime, out var now);
            return now.Seconds * 1e3 + now.Nanoseconds / 1e6;
        }
    }

    [LibraryImport("libc")]
    private static partial int clock_gettime(int clock, out Moment now);

    struct Moment
    {
        public long Seconds;
        public long Nanoseconds;
    }
}
