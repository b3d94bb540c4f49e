namespace Velmora.Engine.Tests.Core;

static class Garbage
{
    /// <summary>
    /// Measures the bytes that an action allocates once the program has warmed up. The runtime itself allocates a
    /// little while it compiles frequently used code, so the lowest of several measurements counts.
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
