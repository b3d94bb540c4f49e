using System.Collections.Concurrent;
using System.Diagnostics;
using Velmora.UI;

namespace Velmora.Tools.Chance;

/// <summary>Plays many games with random input, to find faults at moments that nobody has thought of.</summary>
sealed class ChanceCommand : ICommand
{
    const int DefaultGames = 10_000;

    public string Usage =>
        """
            chance [GAMES] [WORDS FOR ./play]   plays 10,000 new games by chance, or always the same, and tells each seed that fails
            chance --seed N [WORDS FOR ./play]   plays that one again, and tells each press
            """;

    public int Run(string[] words)
    {
        if (words is ["--seed", var seed, .. var others])
            return PlayAloud(ICommand.Number(seed), others);
        // Whoever says how many games always gets the same ones. Otherwise each call plays new ones.
        return words is [var number, .. var options] && !number.StartsWith('-')
            ? PlayMany(firstSeed: 1, ICommand.Number(number), options)
            : PlayMany(Random.Shared.Next(1, int.MaxValue / DefaultGames) * DefaultGames, DefaultGames, words);
    }

    static int PlayMany(int firstSeed, int games, string[] words)
    {
        ChanceGame.CheckOptions(words);
        var watch = Stopwatch.StartNew();
        var seen = new ConcurrentBag<IEnumerable<string>>();
        var failed = ManyGames.CountFailures(
            "seed",
            firstSeed,
            games,
            seed =>
            {
                var game = new ChanceGame(seed, words);
                var fault = game.Play();
                seen.Add(game.Seen);
                return fault;
            }
        );
        var missed = ScreenManager
            .All.Select(screen => screen.Name)
            .Except(seen.SelectMany(screens => screens))
            .Order()
            .ToList();
        if (missed.Count > 0)
            Console.WriteLine($"Nobody came to {string.Join(", ", missed)}.");
        Console.WriteLine($"{games - failed} of {games} games went well, in {watch.Elapsed.TotalSeconds:0} s.");
        return failed > 0 ? 1 : 0;
    }

    /// <summary>Plays one game, and prints each press.</summary>
    static int PlayAloud(int seed, string[] words)
    {
        var fault = new ChanceGame(seed, words) { Told = Console.WriteLine }.Play();
        Console.WriteLine(fault ?? "It went well.");
        return fault is null ? 0 : 1;
    }
}
