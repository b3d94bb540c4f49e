using System.Diagnostics;
using Velmora.Tools.Maps;
using Velmora.World;
using Velmora.World.Maps;

namespace Velmora.Tools.Runs;

/// <summary>Checks that every run through the dungeon can be finished, whichever rooms are drawn.</summary>
sealed class RunsCommand : ICommand
{
    const int UsualCount = 1_000_000;

    /// <summary>Faults that are printed at most.</summary>
    const int MostLines = 20;

    public string Usage =>
        """
            runs [COUNT]         draws a million runs through the dungeon, then plays some as a learner
            runs --seed N        tells the runs of one start of the game, room by room
            runs --drawn COUNT   only draws them
            """;

    public int Run(string[] words)
    {
        var mistakes = new List<string>();
        var rooms = MapFolder.Read(mistakes).Where(map => map.IsDungeon).ToList();
        if (mistakes.Count > 0)
            throw new FormatException(string.Join('\n', mistakes));
        using var draw = new DrawnRuns(rooms);
        if (words is ["--seed", var seed])
        {
            foreach (var line in draw.DescribeRooms(ICommand.Number(seed)))
                Console.WriteLine(line);
            return 0;
        }
        var isOnlyDrawn = words is ["--drawn", ..];
        var count = words is [.., var last] && last != "--drawn" ? ICommand.Number(last) : UsualCount;
        var faults = Draw(draw, count);
        return faults + (isOnlyDrawn ? 0 : Play(rooms)) > 0 ? 1 : 0;
    }

    static int Draw(DrawnRuns draw, int count)
    {
        var watch = Stopwatch.StartNew();
        var faults = Enumerable
            .Range(1, (count + DrawnRuns.RunsPerStart - 1) / DrawnRuns.RunsPerStart)
            .AsParallel()
            .Select(seed => (Seed: seed, Fault: draw.FaultOf(seed)))
            .Where(start => start.Fault is not null)
            .OrderBy(start => start.Seed)
            .ToList();
        foreach (var (seed, fault) in faults.Take(MostLines))
            Console.WriteLine($"seed {seed, -8}{fault}");
        Console.WriteLine(
            $"{count:N0} runs in {watch.Elapsed.TotalSeconds:0.0} s: {faults.Count} starts with a run that can't be finished or shows a room twice."
        );
        return faults.Count;
    }

    static int Play(IReadOnlyList<MapFile> rooms)
    {
        var faults = 0;
        foreach (var (line, isFair) in new LearnersRuns(rooms).Play())
        {
            Console.WriteLine(isFair ? line : $"{line}   FAILED");
            faults += isFair ? 0 : 1;
        }
        return faults;
    }
}
