namespace Velmora.Server;

/// <summary>No answer is longer than what was paid for it, whatever players have stored.</summary>
static class Answers
{
    /// <summary>Signs of a row besides its long text: names, numbers, moments.</summary>
    const int OtherSigns = 200;

    /// <summary>The first ones, as many as the answer carries.</summary>
    /// <param name="longest">The only text in each that can be long.</param>
    public static List<T> ThatFit<T>(this IEnumerable<T> rows, Visit visit, Func<T, string> longest)
    {
        var left = visit.MostSigns;
        return [.. rows.TakeWhile(row => (left -= longest(row).Length + OtherSigns) >= 0)];
    }
}
