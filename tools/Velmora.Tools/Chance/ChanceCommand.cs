using System.Diagnostics;

namespace Velmora.Tools.Chance;

/// <summary>Finds the moments of which nobody has thought: many games, each played by chance.</summary>
sealed class ChanceCommand : ICommand
{
    public string Usage =>
        """
            chance [GAMES] [WORDS FOR ./play]   plays 10,000 games by chance, and tells the seed of each that fails
            chance --seed N [WORDS FOR ./play]  plays that one again, and tells each press
            """;

    public int Run(string[] words)
    {
        if (words is ["--seed", var one, .. var others])
            return Tell(Number(one), others);
        var games = 10_000;
        if (words is [var first, ..] && !first.StartsWith('-'))
            (games, words) = (Number(first), words[1..]);
        ChanceGame.Prove(words);
        var failed = 0;
        var watch = Stopwatch.StartNew();
        var ends = Enumerable
            .Range(1, games)
            .AsParallel()
            .AsOrdered()
            .WithMergeOptions(ParallelMergeOptions.NotBuffered)
            .Select(seed => (Seed: seed, Fault: new ChanceGame(seed, words).Play()));
        foreach (var (seed, fault) in ends)
            if (fault != "")
            {
                failed++;
                Console.WriteLine($"seed {seed, -6} {fault}");
            }
        Console.WriteLine($"{games - failed} of {games} games went well, in {watch.Elapsed.TotalSeconds:0} s.");
        return failed > 0 ? 1 : 0;
    }

    static int Tell(int seed, string[] words)
    {
        var fault = new ChanceGame(seed, words) { Told = Console.WriteLine }.Play();
        Console.WriteLine(fault == "" ? "It went well." : fault);
        return fault == "" ? 0 : 1;
    }

    static int Number(string word) =>
        int.TryParse(word, CultureInfo.InvariantCulture, out var number)
            ? number
            : throw new FormatException($"\"{word}\" is no number.");
}
