namespace Velmora.World.Maps;

/// <summary>A patrol as maps write it: <c>R3D2N</c> is three steps right, two down and a hop on the spot.</summary>
public static class MapPath
{
    /// <summary>The letters, in the order of the directions.</summary>
    const string Letters = "LRUDN";

    /// <summary>One direction for each step.</summary>
    public static Direction[] Read(string text)
    {
        var steps = new List<Direction>();
        for (var i = 0; i < text.Length; )
        {
            var direction = (Direction)Letters.IndexOf(text[i++]);
            var end = i;
            while (end < text.Length && char.IsDigit(text[end]))
                end++;
            steps.AddRange(Enumerable.Repeat(direction, end == i ? 1 : int.Parse(text.AsSpan(i..end))));
            i = end;
        }
        return [.. steps];
    }
}
