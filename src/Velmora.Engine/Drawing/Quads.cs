using System.Numerics;
using System.Runtime.InteropServices;

namespace Velmora.Engine.Drawing;

/// <summary>The data of one corner of a quad, in the graphics card's format.</summary>
[StructLayout(LayoutKind.Sequential)]
readonly struct Corner(in Vector4 point, in Paint paint)
{
    /// <summary>The place in drawn pixels (X and Y), and the place on the sheet from 0 to 1 (Z and W).</summary>
    public readonly Vector4 Point = point;
    public readonly Paint Paint = paint;
}

/// <summary>Neighbouring quads on one sheet that are drawn in a single call.</summary>
/// <param name="IsGround">
/// The quads hide what lies behind them, so the card needn't blend them, which is much less work.
/// </param>
readonly record struct Run(Sheet? Sheet, bool IsPlain, bool IsGround, int First, int Count);

/// <summary>
/// All quads of a list. Sorting keeps the sequence of quads with equal order, and allocates no memory.
/// </summary>
sealed class Quads
{
    const int DigitBits = 11;

    /// <summary>
    /// The fewest opaque quads in a row that get a run of their own. For fewer, the extra draw call would cost more
    /// than it saves.
    /// </summary>
    const int FewestOpaqueQuads = 24;

    readonly int[] places = new int[1 << DigitBits];
    Corner[] corners = new Corner[1024];
    Corner[] sorted = new Corner[1024];
    Sheet?[] sheets = new Sheet?[256];
    int[] orders = new int[256];
    int[] sequence = new int[256];
    int[] earlier = new int[256];

    public int Count { get; private set; }
    public List<Run> Runs { get; } = [];
    public Corner[] Sorted => sorted;

    public void Clear()
    {
        // Otherwise a sheet that was drawn once would stay in memory.
        Array.Clear(sheets, 0, Count);
        Count = 0;
        Runs.Clear();
    }

    public void Add(Sheet? sheet, int order, in Vector4 a, in Vector4 b, in Vector4 c, in Vector4 d, in Paint paint)
    {
        if (Count == orders.Length)
            Grow();
        var quad = corners.AsSpan(Count * 4, 4);
        quad[0] = new Corner(a, paint);
        quad[1] = new Corner(b, paint);
        quad[2] = new Corner(c, paint);
        quad[3] = new Corner(d, paint);
        sheets[Count] = sheet;
        orders[Count++] = order;
    }

    public void Sort()
    {
        SortSequence();
        Runs.Clear();
        var opaqueEnd = 0;
        for (var i = 0; i < Count; i++)
        {
            var quad = sequence[i];
            corners.AsSpan(quad * 4, 4).CopyTo(sorted.AsSpan(i * 4, 4));
            if (i >= opaqueEnd)
            {
                var end = EndOfOpaque(i);
                if (i == 0 || end - i >= FewestOpaqueQuads)
                    opaqueEnd = end;
            }
            AddToRun(sheets[quad], corners[quad * 4].Paint.IsPlain, i < opaqueEnd, i);
        }
    }

    /// <summary>Returns the index of the next quad that isn't opaque.</summary>
    int EndOfOpaque(int place)
    {
        while (place < Count && corners[sequence[place] * 4].Paint.IsOpaque)
            place++;
        return place;
    }

    void AddToRun(Sheet? sheet, bool isPlain, bool isGround, int place)
    {
        if (Runs.Count > 0 && GoesOn(Runs[^1]))
            Runs[^1] = Runs[^1] with { Sheet = Runs[^1].Sheet ?? sheet, Count = Runs[^1].Count + 1 };
        else
            Runs.Add(new Run(sheet, isPlain, isGround, place, 1));

        bool GoesOn(in Run last)
        {
            // Quads of one colour need no sheet, so they go with any.
            var sharesSheet = sheet is null || last.Sheet is null || sheet == last.Sheet;
            return sharesSheet && last.IsPlain == isPlain && last.IsGround == isGround;
        }
    }

    /// <summary>
    /// A counting sort, digit by digit: usual orders need two rounds, and quads that were added in order need none.
    /// </summary>
    void SortSequence()
    {
        var least = int.MaxValue;
        var most = int.MinValue;
        var isSorted = true;
        for (var i = 0; i < Count; i++)
        {
            sequence[i] = i;
            isSorted &= orders[i] >= most;
            least = Math.Min(least, orders[i]);
            most = Math.Max(most, orders[i]);
        }
        if (isSorted)
            return;

        var span = (uint)(most - least);
        for (var shift = 0; shift < 32 && span >> shift > 0; shift += DigitBits)
        {
            Array.Clear(places);
            for (var i = 0; i < Count; i++)
                places[Digit(orders[i], least, shift)]++;
            var next = 0;
            for (var i = 0; i < places.Length; i++)
                (places[i], next) = (next, next + places[i]);
            (sequence, earlier) = (earlier, sequence);
            for (var i = 0; i < Count; i++)
                sequence[places[Digit(orders[earlier[i]], least, shift)]++] = earlier[i];
        }
    }

    static int Digit(int order, int least, int shift) => (int)((uint)(order - least) >> shift) & ((1 << DigitBits) - 1);

    void Grow()
    {
        var size = Count * 2;
        Array.Resize(ref corners, size * 4);
        Array.Resize(ref sorted, size * 4);
        Array.Resize(ref sheets, size);
        Array.Resize(ref orders, size);
        Array.Resize(ref sequence, size);
        Array.Resize(ref earlier, size);
    }
}
