namespace Velmora.Play;

/// <summary>The FNV-1a hash, which is the same on every machine, unlike .NET's own.</summary>
public static class Fnv
{
    public const uint Start = 2166136261;

    const uint Prime = 16777619;

    /// <summary>Returns the hash of everything so far, and of one more number.</summary>
    public static uint Add(uint hash, int number) => (hash ^ (uint)number) * Prime;
}
