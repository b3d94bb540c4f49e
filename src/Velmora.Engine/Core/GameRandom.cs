namespace Velmora.Engine;

/// <summary>A random number generator. The same seed gives the same numbers on every machine.</summary>
public sealed class GameRandom(ulong seed)
{
    ulong state = seed;

    /// <summary>Continues like a new generator with this seed.</summary>
    public void BeginAnew(ulong with) => state = with;

    /// <summary>A whole number from 0 up to, but not including, the limit.</summary>
    public int Below(int limit) => limit <= 1 ? 0 : (int)((UInt128)Next() * (ulong)limit >> 64);

    /// <summary>A whole number between two others, both included.</summary>
    public int Between(int least, int most) => least + Below(most - least + 1);

    /// <summary>A number from 0 up to, but not including, 1.</summary>
    public float Part() => Part(ref state);

    /// <inheritdoc cref="Part()"/>
    internal static float Part(ref ulong state) => (Next(ref state) >> 40) * (1f / (1 << 24));

    public float Between(float least, float most) => least + Part() * (most - least);

    /// <summary>Returns true with this probability in percent.</summary>
    public bool Percent(float chance) => Part() * 100 < chance;

    public T Pick<T>(IReadOnlyList<T> choices) => choices[Below(choices.Count)];

    ulong Next() => Next(ref state);

    /// <summary>Moves a generator's state on, and returns its next 64 random bits, by SplitMix64.</summary>
    internal static ulong Next(ref ulong state)
    {
        state += 0x9E3779B97F4A7C15;
        var mixed = (state ^ (state >> 30)) * 0xBF58476D1CE4E5B9;
        mixed = (mixed ^ (mixed >> 27)) * 0x94D049BB133111EB;
        return mixed ^ (mixed >> 31);
    }
}
