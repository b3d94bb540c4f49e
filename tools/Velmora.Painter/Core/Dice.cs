namespace Velmora.Painter.Core;

/// <summary>
/// A random number generator (Mersenne Twister) that repeats its sequence for the same seed. The seed of each picture
/// was chosen by eye, so the sequence must never change.
/// </summary>
public sealed class Dice
{
    const int Size = 624;
    const int Middle = 397;

    readonly uint[] state = new uint[Size];
    int next = Size;

    public Dice(int seed)
    {
        Fill(19650218);
        // mix the seed into every word, then the words into each other
        for (var (i, round) = (1, 0); round < Size; round++)
        {
            state[i] = (state[i] ^ (Mixed(i) * 1664525)) + (uint)Abs(seed);
            i = Next(i);
        }
        for (var (i, round) = (2, 0); round < Size - 1; round++)
        {
            state[i] = (state[i] ^ (Mixed(i) * 1566083941)) - (uint)i;
            i = Next(i);
        }
        state[0] = 0x80000000;

        int Next(int i)
        {
            if (i + 1 < Size)
                return i + 1;
            state[0] = state[Size - 1];
            return 1;
        }
    }

    Dice(uint seed) => Fill(seed);

    /// <summary>
    /// Creates dice with a simpler seeding. Ground, blades and boards were chosen with these dice, all other pictures
    /// with ordinary ones.
    /// </summary>
    public static Dice Plain(int seed) => new((uint)seed);

    void Fill(uint seed)
    {
        state[0] = seed;
        for (var i = 1; i < Size; i++)
            state[i] = 1812433253 * (state[i - 1] ^ (state[i - 1] >> 30)) + (uint)i;
    }

    uint Mixed(int i) => state[i - 1] ^ (state[i - 1] >> 30);

    uint Bits()
    {
        if (next == Size)
            Stir();
        var y = state[next++];
        y ^= y >> 11;
        y ^= (y << 7) & 0x9d2c5680;
        y ^= (y << 15) & 0xefc60000;
        return y ^ (y >> 18);
    }

    void Stir()
    {
        for (var i = 0; i < Size; i++)
        {
            var y = (state[i] & 0x80000000) | (state[(i + 1) % Size] & 0x7fffffff);
            state[i] = state[(i + Middle) % Size] ^ (y >> 1) ^ ((y & 1) == 0 ? 0 : 0x9908b0df);
        }
        next = 0;
    }

    /// <summary>A random number from 0 to below 1.</summary>
    public double Next() => ((Bits() >> 5) * 67108864.0 + (Bits() >> 6)) / 9007199254740992;

    public double Between(double first, double last) => first + (last - first) * Next();

    /// <summary>A random whole number; both ends are included.</summary>
    public int Whole(int first, int last) => first + Below(last - first + 1);

    public T Pick<T>(IReadOnlyList<T> things) => things[Below(things.Count)];

    /// <summary>A random whole number from 0 to below the limit.</summary>
    public int Below(int limit)
    {
        var length = 32 - int.LeadingZeroCount(limit);
        uint number;
        do number = Bits() >> (32 - length);
        while (number >= limit);
        return (int)number;
    }

    /// <summary>
    /// Several random whole numbers from the first to below the end. <see cref="Plain"/> dice throw them so, instead of
    /// by <see cref="Below"/>.
    /// </summary>
    public int[] Row(int first, int end, int count)
    {
        var largest = (uint)(end - first - 1);
        var mask = uint.MaxValue >> int.LeadingZeroCount((int)largest);
        var row = new int[count];
        for (var i = 0; i < count; i++)
        {
            uint number;
            do number = Bits() & mask;
            while (number > largest);
            row[i] = first + (int)number;
        }
        return row;
    }
}
