using System.Diagnostics;

namespace Velmora.Tools.Chance;

/// <summary>
/// Plays many games on two computers over a bad connection, and finds what gets lost between them and the server.
/// </summary>
sealed class LineCommand : ICommand
{
    const int DefaultGames = 2000;

    public string Usage =>
        """
            line [GAMES]                        plays 2,000 games on two computers over a bad line, and tells what got lost
            line --seed N                       plays that one again, and tells all that happens
            """;

    public int Run(string[] words)
    {
        if (words is ["--seed", var seed])
            return PlayAloud(ICommand.Number(seed));
        var games = words is [var number] ? ICommand.Number(number) : DefaultGames;
        var watch = Stopwatch.StartNew();
        var failed = ManyGames.CountFailures("seed", first: 1, games, static game => Play(game));
        Console.WriteLine(
            $"{games - failed} of {games} games agree with the server, in {watch.Elapsed.TotalSeconds:0} s."
        );
        return failed > 0 ? 1 : 0;
    }

    /// <summary>Plays one game, and prints all that happens.</summary>
    static int PlayAloud(int seed)
    {
        var fault = Play(seed, Console.WriteLine);
        Console.WriteLine(fault ?? "Nothing got lost.");
        return fault is null ? 0 : 1;
    }

    static string? Play(int seed, Action<string>? told = null)
    {
        using var player = new TwoComputers(seed, told);
        return player.Play();
    }
}
