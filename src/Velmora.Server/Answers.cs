namespace Velmora.Server;

/// <summary>No answer is longer than a game can use, whatever players have stored.</summary>
static class Answers
{
    const int MostSigns = 1_000_000;

    /// <summary>The first ones, as many as one answer carries.</summary>
    /// <param name="longest">The only text in each that can be long.</param>
    public static List<T> ThatFit<T>(this IEnumerable<T> rows, Func<T, string> longest)
    {
        var left = MostSigns;
        return [.. rows.TakeWhile(row => (left -= longest(row).Length) >= 0)];
    }
}
