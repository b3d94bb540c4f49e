using Velmora.Races;
using Velmora.Tools.Maps.Players;
using Velmora.World.Maps;

namespace Velmora.Tools.Maps;

/// <summary>Lets simulated players run all races: their times are the rivals'.</summary>
sealed class RacesCommand : ICommand
{
    public string Usage =>
        """
            races      records the rivals' runs anew, after a change of the rules or of a race
            """;

    static string FileOf(int race) => Path.Combine(ContentFolder.Of("runs"), $"race-{race}.txt");

    public int Run(string[] words)
    {
        var maps = MapFolder.Read([]).Where(map => map.IsRace).ToDictionary(map => map.Name);
        for (var race = 1; race <= RaceWeek.Races; race++)
        {
            var stages = Enumerable.Range(1, 3).Select(stage => maps[$"race-{race}-{stage}"]).ToList();
            var runs = Record(stages, FirstWeekOf(race));
            File.WriteAllLines(FileOf(race), runs.Select(run => $"{run.Milliseconds} {run.Text}"));
            Console.WriteLine($"race {race}: {runs[0].Milliseconds} to {runs[^1].Milliseconds} ms");
        }
        return 0;
    }

    static RaceWeek FirstWeekOf(int race) => new(new DateTime(2026, 1, 5).AddDays(7 * (race - 1)));

    static List<(int Milliseconds, string Text)> Record(List<MapFile> stages, RaceWeek week)
    {
        var pushes = stages.ConvertAll(StoneSolver.PushesOf);
        return
        [
            .. Enumerable
                .Range(1, RivalRuns.Count)
                .AsParallel()
                .Select(Run)
                .Select(run => ((int)run.Time.TotalMilliseconds, WithoutRules(run.Run)))
                .OrderBy(run => run),
        ];

        // Now and then somebody gets a stone stuck: he tries again.
        (TimeSpan Time, string Run) Run(int number)
        {
            for (var mood = number; ; mood += RivalRuns.Count)
                if (RacerOf(number).Run(stages, pushes, week.Seed, mood) is { } run)
                    return run;
        }
    }

    /// <summary>From the quickest hands to the slowest.</summary>
    static Racer RacerOf(int number) => new(Absence: number * 0.7f, Hesitation: 15 + number * 1.2f);

    /// <summary>They are a part of them.</summary>
    static string WithoutRules(string run)
    {
        var parts = run.Split(';');
        parts[1] = "0";
        return string.Join(';', parts);
    }
}
