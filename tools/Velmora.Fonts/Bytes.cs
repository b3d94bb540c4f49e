using System.Text;

namespace Velmora.Fonts;

/// <summary>Builds a font table from numbers, highest byte first, as font files store them.</summary>
sealed class Bytes
{
    readonly List<byte> all = [];

    public int Length => all.Count;

    public byte[] ToArray() => [.. all];

    /// <summary>Adds numbers of two bytes.</summary>
    public Bytes Short(params ReadOnlySpan<int> numbers)
    {
        foreach (var number in numbers)
            all.AddRange([(byte)(number >> 8), (byte)number]);
        return this;
    }

    /// <summary>Adds numbers of four bytes.</summary>
    public Bytes Long(params ReadOnlySpan<uint> numbers)
    {
        foreach (var number in numbers)
            Short((int)(number >> 16), (int)number);
        return this;
    }

    /// <summary>Adds the three numbers that font readers need for a binary search in a table.</summary>
    /// <param name="count">The number of the table's rows.</param>
    /// <param name="size">The bytes of a row.</param>
    public Bytes SearchNumbers(int count, int size)
    {
        var halvings = int.Log2(count);
        return Short((1 << halvings) * size, halvings, (count - (1 << halvings)) * size);
    }

    public Bytes Text(string text, Encoding? encoding = null)
    {
        all.AddRange((encoding ?? Encoding.ASCII).GetBytes(text));
        return this;
    }

    public Bytes Add(Bytes other)
    {
        all.AddRange(other.all);
        return this;
    }

    /// <summary>Pads with zeros to a multiple of four bytes, where the next table or outline must begin.</summary>
    public Bytes PadToFour()
    {
        while (all.Count % 4 != 0)
            all.Add(0);
        return this;
    }

    /// <summary>The sum of all groups of four bytes, by which readers notice damage.</summary>
    public uint Checksum()
    {
        uint sum = 0;
        for (var i = 0; i < all.Count; i++)
            sum += (uint)all[i] << (24 - i % 4 * 8);
        return sum;
    }
}
