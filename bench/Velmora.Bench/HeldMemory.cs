namespace Velmora.Bench;

/// <summary>What is still in use, to the byte: the runtime's quick answer counts in pieces of 8 KB.</summary>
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
