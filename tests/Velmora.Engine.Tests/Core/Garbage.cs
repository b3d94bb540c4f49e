namespace Velmora.Engine.Tests.Core;

static class Garbage
{
    /// <summary>
    /// What a steady play leaves behind each time, in bytes. The runtime itself allocates a little while it compiles what runs
    /// often: that ends, so the least of a few times counts.
    /// </summary>
    public static long Of(Action play) =>
        Enumerable
            .Range(0, 5)
            .Min(_ =>
            {
                var before = GC.GetAllocatedBytesForCurrentThread();
                play();
                return GC.GetAllocatedBytesForCurrentThread() - before;
            });
}
