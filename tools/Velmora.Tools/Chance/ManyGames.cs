using System.Collections.Concurrent;

namespace Velmora.Tools.Chance;

/// <summary>Plays games on all processors, and returns each result as soon as its game has ended.</summary>
static class ManyGames
{
    const int GamesPerLine = 100;

    /// <summary>Plays games, and prints the number and the fault of each that fails.</summary>
    /// <param name="what">The word for one game in that line, such as "seed".</param>
    /// <param name="first">The first seed.</param>
    /// <param name="play">Plays the game of a seed, and returns what went wrong; null if nothing did.</param>
    /// <returns>The number of games that failed.</returns>
    public static int CountFailures(string what, int first, int games, Func<int, string?> play)
    {
        var failed = 0;
        foreach (var (seed, fault) in Play(first, games, seed => (seed, play(seed))))
        {
            if (fault is null)
                continue;
            failed++;
            Console.WriteLine($"{what} {seed, -6} {fault}");
        }
        return failed;
    }

    /// <param name="first">The first seed.</param>
    public static IEnumerable<T> Play<T>(int first, int games, Func<int, T> play)
    {
        var results = Partitioner
            .Create(Enumerable.Range(first, games), EnumerablePartitionerOptions.NoBuffering)
            .AsParallel()
            .WithMergeOptions(ParallelMergeOptions.NotBuffered)
            .Select(play);
        var finished = 0;
        foreach (var result in results)
        {
            yield return result;
            ShowProgress(++finished, games);
        }
    }

    /// <summary>
    /// Shows the progress: in a terminal's last line, which the next output overwrites, or elsewhere as a line now and
    /// then.
    /// </summary>
    static void ShowProgress(int finished, int games)
    {
        if (!Console.IsErrorRedirected)
            Console.Error.Write(finished < games ? $"\r{finished} of {games}\r" : "\r\e[K");
        else if (finished % GamesPerLine == 0 && finished < games)
            Console.Error.WriteLine($"{finished} of {games}");
    }
}
