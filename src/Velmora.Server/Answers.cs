namespace Velmora.Server;

/// <summary>Keeps answers as short as the requests have paid for, however much players have stored.</summary>
static class Answers
{
    /// <summary>The characters of a row besides its long text: names, numbers, dates.</summary>
    const int OtherCharacters = 200;

    /// <summary>Returns the first rows, as many as fit into the answer.</summary>
    /// <param name="longest">Returns the only text of a row that can be long.</param>
    public static List<T> ThatFit<T>(this IEnumerable<T> rows, Visit visit, Func<T, string> longest)
    {
        var left = visit.MostCharacters;
        return [.. rows.TakeWhile(row => (left -= longest(row).Length + OtherCharacters) >= 0)];
    }
}
