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
        var files = new Dictionary<string, IEnumerable<string>>();
        for (var race = 1; race <= RaceWeek.Races; race++)
        {
            var course = RaceCourse.Of(race);
            var runs = Enumerable
                .Range(1, RivalRuns.Count)
                .AsParallel()
                .Select(rival => RunOf(course, rival))
                .OrderBy(run => run)
                .ToList();
            files[FileOf(race)] = runs.Select(run => $"{run.Milliseconds} {run.Text}");
            Console.WriteLine($"race {race}: {runs[0].Milliseconds} to {runs[^1].Milliseconds} ms");
        }
        // The files are written together, so that an interruption doesn't leave old rivals beside new ones.
        foreach (var (file, lines) in files)
            File.WriteAllLines(file, lines);
        return 0;
    }

    /// <summary>
    /// Lets a rival run. His recording has 0 for the version of the rules: that version is a checksum over these very
    /// files, so it would change whenever they are written.
    /// </summary>
    static (int Milliseconds, string Text) RunOf(RaceCourse course, int rival)
    {
        var (milliseconds, run) = course.Run(slowness: rival, behaviourSeed: rival);
        run.Version = 0;
        return (milliseconds, $"{run}");
    }
}
