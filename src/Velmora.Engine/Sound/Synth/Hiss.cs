using System.Runtime.CompilerServices;

namespace Velmora.Engine.Sound.Synth;

/// <summary>A noise generator. The same seed gives the same noise.</summary>
struct Hiss(uint seed)
{
    uint state = seed;

    /// <summary>Returns a value from -1 to 1.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public float Next()
    {
        state = state * 1664525 + 1013904223;
        return (int)state * (1 / 2147483648f);
    }
}
