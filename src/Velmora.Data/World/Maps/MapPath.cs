using System.Text;

namespace Velmora.World.Maps;

/// <summary>A patrol as maps write it: <c>R3D2N</c> is three steps right, two down and a hop on the spot.</summary>
public static class MapPath
{
    /// <summary>The letters, in the order of the directions.</summary>
    const string Letters = "LRUDN";

    /// <summary>The largest count behind a letter, which has at most two digits.</summary>
    const int LongestRun = 99;

    /// <summary>Reads a path that <see cref="Length"/> has accepted, as one direction for each step.</summary>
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

    /// <summary>Writes a path in the shortest form.</summary>
    public static string Write(params ReadOnlySpan<Direction> steps)
    {
        var text = new StringBuilder();
        for (var i = 0; i < steps.Length; )
        {
            var first = i;
            var letter = steps[i];
            while (i < steps.Length && steps[i] == letter && i - first < LongestRun)
                i++;
            text.Append(Letters[(int)letter]);
            if (i - first > 1)
                text.Append(i - first);
        }
        return text.ToString();
    }

    /// <summary>Returns the number of steps of a path; 0 if the text isn't one.</summary>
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

    /// <summary>Reads the count behind a letter, and moves on to the next letter.</summary>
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
