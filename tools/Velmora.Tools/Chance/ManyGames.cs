using System.Collections.Concurrent;

namespace Velmora.Tools.Chance;

/// <summary>Plays games on all processors, and returns each result as soon as its game has ended.</summary>
static class ManyGames
{
    const int ToldEvery = 100;

    /// <param name="before">The number before the first seed.</param>
    public static IEnumerable<T> Play<T>(int before, int games, Func<int, T> play)
    {
        var ends = Partitioner
            .Create(Enumerable.Range(before + 1, games), EnumerablePartitionerOptions.NoBuffering)
            .AsParallel()
            .WithMergeOptions(ParallelMergeOptions.NotBuffered)
            .Select(play);
        var ended = 0;
        foreach (var end in ends)
        {
            yield return end;
            TellHowFar(++ended, games);
        }
    }

    /// <summary>
    /// Shows the progress: in a terminal's last line, which the next output overwrites, or elsewhere as a line now and
    /// then.
    /// </summary>
    static void TellHowFar(int ended, int games)
    {
        if (!Console.IsErrorRedirected)
            Console.Error.Write(ended < games ? $"\r{ended} of {games}\r" : "\r\e[K");
        else if (ended % ToldEvery == 0 && ended < games)
            Console.Error.WriteLine($"{ended} of {games}");
    }
}
