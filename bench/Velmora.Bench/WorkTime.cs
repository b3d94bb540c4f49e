using System.Runtime.InteropServices;

namespace Velmora.Bench;

/// <summary>What this thread alone has worked, so that a busy machine spoils nothing.</summary>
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
