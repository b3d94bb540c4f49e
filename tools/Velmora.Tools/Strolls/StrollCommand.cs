using System.Diagnostics;
using Velmora.Tools.Chance;

namespace Velmora.Tools.Strolls;

/// <summary>Plays strolls in every order, to find faults that only show the second time, or after something else.</summary>
sealed class StrollCommand : ICommand
{
    public string Usage =>
        """
            stroll              does all that there is to do in an evening, each before and after each other
            stroll NAMES        these, one after the other, and tells each press
            """;

    public int Run(string[] words)
    {
        foreach (var word in words)
            if (!Strolls.All.ContainsKey(word))
                throw new FormatException(
                    $"There is no stroll \"{word}\".{Velmora.Words.Likely.Name(word, Strolls.All.Keys)} All: {string.Join(' ', Strolls.All.Keys)}"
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
        foreach (var found in ManyGames.Play(0, names.Count, number => PlayAround(names[(number - 1)..]).ToList()))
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

    static IEnumerable<string> PlayAround(List<string> names)
    {
        var evening = new Evening();
        var last = "";
        foreach (var name in Order(names[0], names.Skip(1)))
        {
            if (evening.Play(name) is { Length: > 0 } fault)
            {
                yield return $"{last} {name}: {fault}";
                evening.Dispose();
                evening = new Evening();
                last = "";
                continue;
            }
            last = name;
        }
        evening.Dispose();
    }

    /// <summary>The order of an evening: A A B A C A, with A as the first stroll.</summary>
    static IEnumerable<string> Order(string first, IEnumerable<string> others)
    {
        yield return first;
        yield return first;
        foreach (var other in others)
        {
            yield return other;
            yield return first;
        }
    }
}
