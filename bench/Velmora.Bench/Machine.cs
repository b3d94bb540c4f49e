namespace Velmora.Bench;

/// <summary>The computer on which this program measures.</summary>
static class Machine
{
    /// <summary>
    /// Whether other programs run at the same time, as in <c>./check</c>. Then figures that depend on time aren't
    /// judged.
    /// </summary>
    public static bool IsShared { get; set; }
}
