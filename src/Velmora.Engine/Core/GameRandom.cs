namespace Velmora.Engine;

/// <summary>All chance of a running game. The same seed gives the same game, on every machine.</summary>
public sealed class GameRandom(ulong seed)
{
    ulong state = seed;

    /// <summary>From now on as a game that begins with it.</summary>
    public void BeginAnew(ulong with) => state = with;

    /// <summary>0 or more, below the limit.</summary>
    public int Below(int limit) => limit <= 1 ? 0 : (int)((UInt128)Next() * (ulong)limit >> 64);

    /// <summary>Both ends included.</summary>
    public int Between(int least, int most) => least + Below(most - least + 1);

    /// <summary>From 0 up to, but never, 1.</summary>
    public float Part() => (Next() >> 40) * (1f / (1 << 24));

    public float Between(float least, float most) => least + Part() * (most - least);

    /// <summary>True in that many of 100 cases.</summary>
    public bool Percent(float chance) => Part() * 100 < chance;

    public T Pick<T>(IReadOnlyList<T> choices) => choices[Below(choices.Count)];

    ulong Next()
    {
        state += 0x9E3779B97F4A7C15;
        var mixed = (state ^ (state >> 30)) * 0xBF58476D1CE4E5B9;
        mixed = (mixed ^ (mixed >> 27)) * 0x94D049BB133111EB;
        return mixed ^ (mixed >> 31);
    }
}
