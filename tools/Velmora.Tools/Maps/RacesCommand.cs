using Velmora.Races;
using Velmora.Tools.Maps.Players;

namespace Velmora.Tools.Maps;

/// <summary>Lets simulated players run all races, and stores their runs as the rivals' runs.</summary>
sealed class RacesCommand : ICommand
{
    public string Usage =>
        """
            races      records the rivals' runs anew, after a change of the rules or of a race
            """;

    static string FileOf(int race) => Path.Combine(ContentFolder.Of("runs"), $"race-{race}.txt");

    public int Run(string[] words)
    {
        for (var race = 1; race <= RaceWeek.Races; race++)
        {
            var course = RaceCourse.Of(race);
            var runs = Enumerable
                .Range(1, RivalRuns.Count)
                .AsParallel()
                .Select(number => course.Run(slowness: number, behaviourSeed: number))
                .Select(run => (run.Milliseconds, Text: WithoutRules($"{run.Run}")))
                .OrderBy(run => run)
                .ToList();
            File.WriteAllLines(FileOf(race), runs.Select(run => $"{run.Milliseconds} {run.Text}"));
            Console.WriteLine($"race {race}: {runs[0].Milliseconds} to {runs[^1].Milliseconds} ms");
        }
        return 0;
    }

    /// <summary>Leaves out the number of the rules: the recorded runs are a part of the rules themselves.</summary>
    static string WithoutRules(string run)
    {
        var parts = run.Split(';');
        parts[1] = "0";
        return string.Join(';', parts);
    }
}
