using System.Text;

namespace Velmora.World.Maps;

/// <summary>A patrol as maps write it: <c>R3D2N</c> is three steps right, two down and a hop on the spot.</summary>
public static class MapPath
{
    /// <summary>The letters, in the order of the directions.</summary>
    const string Letters = "LRUDN";

    /// <summary>A count has two digits.</summary>
    const int LongestRun = 99;

    /// <summary>One direction for each step.</summary>
    public static Direction[] Read(string text)
    {
        var steps = new List<Direction>();
        for (var i = 0; i < text.Length; )
        {
            var direction = (Direction)Letters.IndexOf(text[i]);
            steps.AddRange(Enumerable.Repeat(direction, Count(text, ref i)));
        }
        return [.. steps];
    }

    /// <summary>As short as it can be.</summary>
    public static string Write(params ReadOnlySpan<Direction> steps)
    {
        var text = new StringBuilder();
        for (var i = 0; i < steps.Length; )
        {
            var (first, letter) = (i, steps[i]);
            while (i < steps.Length && steps[i] == letter && i - first < LongestRun)
                i++;
            text.Append(Letters[(int)letter]);
            if (i - first > 1)
                text.Append(i - first);
        }
        return text.ToString();
    }

    /// <summary>How many steps it has, or 0 when it isn't one.</summary>
    public static int Length(string text)
    {
        var length = 0;
        for (var i = 0; i < text.Length; )
        {
            if (!Letters.Contains(text[i]) || Count(text, ref i) is not (> 0 and <= LongestRun and var steps))
                return 0;
            length += steps;
        }
        return length;
    }

    /// <summary>From a letter to the next one.</summary>
    static int Count(string text, ref int letter)
    {
        var first = ++letter;
        while (letter < text.Length && char.IsAsciiDigit(text[letter]))
            letter++;
        return letter == first ? 1
            : int.TryParse(text.AsSpan(first..letter), CultureInfo.InvariantCulture, out var count) ? count
            : 0;
    }
}
