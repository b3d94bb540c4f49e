namespace Velmora.Bench;

/// <summary>The exact number of bytes in use. The runtime's quick answer is rounded to pieces of 8 KB.</summary>
static class HeldMemory
{
    public static long Bytes
    {
        get
        {
            GC.Collect();
            GC.WaitForPendingFinalizers();
            GC.Collect();
            return GC.GetGCMemoryInfo(GCKind.FullBlocking).PromotedBytes;
        }
    }
}
