using System.Diagnostics;
using Velmora.Tools.Chance;

namespace Velmora.Tools.Strolls;

/// <summary>
/// Plays strolls in every order, to find faults that only show the second time, or after something else.
/// </summary>
sealed class StrollCommand : ICommand
{
    public string Usage =>
        """
            stroll              does all that there is to do in an evening, each before and after each other
            stroll NAMES        these, one after the other, and tells each press
            """;

    public int Run(string[] words)
    {
        var names = Strolls.All.Keys;
        foreach (var word in words)
            if (!names.Contains(word))
                throw new FormatException(
                    $"There is no stroll \"{word}\".{Velmora.Words.Likely.Name(word, names)} All: {string.Join(' ', names)}"
                );
        return words.Length > 0 ? PlayAloud(words) : PlayPairs();
    }

    static int PlayAloud(string[] names)
    {
        using var evening = new Evening { Told = Console.WriteLine };
        foreach (var name in names)
            if (evening.Play(name) is { Length: > 0 } fault)
            {
                Console.WriteLine(fault);
                return 1;
            }
        Console.WriteLine("All went well.");
        return 0;
    }

    /// <summary>
    /// Plays an evening for each stroll, in which the player repeats it after each stroll that follows in the list. So
    /// each pair is played in both orders.
    /// </summary>
    static int PlayPairs()
    {
        var names = Strolls.All.Keys.ToList();
        var watch = Stopwatch.StartNew();
        var faults = 0;
        foreach (var found in ManyGames.Play(first: 0, names.Count, index => PlayAround(names[index..])))
        foreach (var fault in found)
        {
            Console.WriteLine(fault);
            faults++;
        }
        Console.WriteLine(
            $"{names.Count} strolls, each before and after each other: {faults} faults, in {watch.Elapsed.TotalSeconds:0} s."
        );
        return faults > 0 ? 1 : 0;
    }

    /// <summary>Plays the first stroll before and after each other one, and returns all faults.</summary>
    static List<string> PlayAround(List<string> names)
    {
        var faults = new List<string>();
        // The first stroll is among them, because the player may also repeat it at once.
        var left = new Queue<string>(names);
        while (left.Count > 0)
            if (PlayUntilFault(names[0], left) is { } fault)
                faults.Add(fault);
        return faults;
    }

    /// <summary>Plays strolls in a new game until one fails. Returns its fault, or null.</summary>
    static string? PlayUntilFault(string first, Queue<string> left)
    {
        using var evening = new Evening();
        var last = "";
        foreach (var name in Order(first, left))
        {
            if (evening.Play(name) is { Length: > 0 } fault)
            {
                // A stroll that fails in a new game can't be played before or after any other.
                if (last == "")
                    left.Clear();
                return $"{last} {name}: {fault}";
            }
            last = name;
        }
        return null;
    }

    /// <summary>
    /// The order of an evening: A B A C A, with A as the first stroll. The others leave the queue when it is their
    /// turn, so that a new game goes on with the next one, and again after A.
    /// </summary>
    internal static IEnumerable<string> Order(string first, Queue<string> left)
    {
        yield return first;
        while (left.TryDequeue(out var other))
        {
            yield return other;
            yield return first;
        }
    }
}
