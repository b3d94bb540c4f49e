namespace Velmora.Words;

/// <summary>Guesses which known name somebody meant, so that a typing mistake is found in seconds.</summary>
public static class Likely
{
    /// <summary>The most names that a message lists completely.</summary>
    const int MostListed = 8;

    /// <summary>Returns " Did you mean "x"?"; "" if no name is similar.</summary>
    public static string Name(string written, IEnumerable<string> known)
    {
        string? best = null;
        var nearest = Math.Max(2, written.Length / 3) + 1;
        foreach (var name in known)
            if (Distance(written.ToLowerInvariant(), name.ToLowerInvariant()) is var distance && distance < nearest)
            {
                best = name;
                nearest = distance;
            }
        return best is null ? "" : $" Did you mean \"{best}\"?";
    }

    /// <summary>
    /// Suggests a similar name. If there is none and few names are known, lists them all: " It can be Left, Right, Up,
    /// Down."
    /// </summary>
    public static string Choice(string written, IReadOnlyCollection<string> known) =>
        Name(written, known) is { Length: > 0 } near ? near
        : known.Count <= MostListed ? $" It can be {string.Join(", ", known)}."
        : "";

    /// <summary>
    /// Returns how many letters must be changed, added or left out. Two swapped neighbours count as one.
    /// </summary>
    static int Distance(string a, string b)
    {
        var costs = new int[a.Length + 1, b.Length + 1];
        for (var i = 0; i <= a.Length; i++)
        for (var j = 0; j <= b.Length; j++)
        {
            if (i == 0 || j == 0)
            {
                costs[i, j] = i + j;
                continue;
            }
            var change = a[i - 1] == b[j - 1] ? 0 : 1;
            costs[i, j] = Math.Min(Math.Min(costs[i - 1, j], costs[i, j - 1]) + 1, costs[i - 1, j - 1] + change);
            if (i > 1 && j > 1 && a[i - 1] == b[j - 2] && a[i - 2] == b[j - 1])
                costs[i, j] = Math.Min(costs[i, j], costs[i - 2, j - 2] + 1);
        }
        return costs[a.Length, b.Length];
    }
}
