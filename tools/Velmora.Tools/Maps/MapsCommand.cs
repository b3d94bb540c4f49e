using System.Collections.Concurrent;
using Velmora.Races;
using Velmora.Workshop;
using Velmora.World;
using Velmora.World.Maps;
using Velmora.World.Maps.Rules;

namespace Velmora.Tools.Maps;

/// <summary>Checks every map against the rules, and plays it with simulated players.</summary>
sealed class MapsCommand : ICommand
{
    public string Usage =>
        """
            maps [NAME ...]                     checks the maps in content/maps and prints a verdict for each
            maps --quick   plays rooms of the dungeon only where they are hardest
            maps --pictures FOLDER [NAME ...]   draws them as the game does
            maps --words   writes down what maps can name, and the workshop's first stages, for servers; the build does it
            """;

    /// <summary>
    /// The most by which the number of surviving learners may differ from the fights of the stage before.
    /// </summary>
    const int LargestLeap = 15;

    public int Run(string[] words)
    {
        if (words is ["--words"])
        {
            WriteForServers();
            return 0;
        }
        var isQuick = words is ["--quick", ..];
        words = isQuick ? words[1..] : words;
        var pictures = words is ["--pictures", var target, ..] ? target : null;
        words = pictures is null ? words : words[2..];
        var mistakes = new List<string>();
        var maps = MapFolder.Read(mistakes);
        foreach (var name in words)
            if (!File.Exists(Path.Combine(ContentFolder.Of("maps"), $"{name}.txt")))
                throw new FormatException(
                    $"There is no map \"{name}\".{Likely.Name(name, maps.Select(map => map.Name))}"
                );
        var chosen = maps.Where(map => words.Length == 0 || words.Contains(map.Name)).ToList();
        if (pictures is not null)
            Draw(chosen, pictures);

        CheckMaps(chosen, CampaignRules.Check(maps).ToLookup(fault => fault.Map), isQuick, mistakes);
        foreach (var race in Enumerable.Range(1, RaceWeek.Races))
            if (words.Length == 0 || words.Any(word => word.StartsWith($"race-{race}-", StringComparison.Ordinal)))
                CheckRivals(race, mistakes);
        foreach (var mistake in mistakes)
            Console.Error.WriteLine(mistake);
        return mistakes.Count > 0 ? 1 : 0;
    }

    /// <summary>Prints a verdict for each map, and compares its difficulty with that of the stage before.</summary>
    /// <param name="campaign">The faults that each map has as a part of the campaign.</param>
    static void CheckMaps(List<MapFile> maps, ILookup<MapFile, Fault> campaign, bool isQuick, List<string> mistakes)
    {
        // Maps are handed out one by one: several at once would let a single processor work through the slowest at the
        // end.
        var verdicts = Partitioner
            .Create(maps, EnumerablePartitionerOptions.NoBuffering)
            .AsParallel()
            .AsOrdered()
            .WithMergeOptions(ParallelMergeOptions.NotBuffered)
            .Select(map => (Map: map, Verdict: Verdict.Of(map, isQuick)));
        (MapFile Map, int Survivors)? last = null;
        foreach (var (map, verdict) in verdicts)
        {
            List<Fault> faults = [.. campaign[map], .. verdict.Faults];
            // Stages without danger aren't compared: players rest there.
            if (verdict.Survivors is < 100 and var survivors)
            {
                if (last is var (before, others) && IsLeap(map, survivors, before, others))
                    faults.Add(new(map, $"{survivors} of 100 learners survive here, but {others} in {before.Name}."));
                last = (map, survivors);
            }
            mistakes.AddRange(faults.Select(fault => fault.ToString()));
            Console.WriteLine($"{map.Name, -20}{(faults.Count > 0 ? "FAILED" : "ok"), -8}{verdict.Line}".TrimEnd());
        }
    }

    /// <summary>Writes down what maps can name, and the workshop's first stages.</summary>
    static void WriteForServers()
    {
        WriteIfChanged(GameMaps.Vocabulary.ToString(), DataFile("World", "Maps", "vocabulary.txt"));
        WriteIfChanged(
            FirstStages.Write(MapFolder.Read([]).Where(map => map.IsBuilt && !MapRules.Check(map, new(map)).Any())),
            DataFile("Workshop", "first-stages.txt")
        );
    }

    /// <summary>Returns the path of a file in the data project, which servers read instead of the maps.</summary>
    static string DataFile(params ReadOnlySpan<string> file) =>
        Path.Combine([ContentFolder.Of("maps"), "..", "..", "src", "Velmora.Data", .. file]);

    /// <summary>
    /// Writes the file only if its text has changed, so that projects that depend on it aren't rebuilt each time.
    /// </summary>
    static void WriteIfChanged(string text, string file)
    {
        if (File.ReadAllText(file) != text)
            File.WriteAllText(file, text);
    }

    static bool IsLeap(MapFile map, int survivors, MapFile before, int others) =>
        (map.World, map.IsHard) == (before.World, before.IsHard) && Math.Abs(survivors - others) > LargestLeap;

    /// <summary>Checks that the rivals' recorded runs still take the times that are stored with them.</summary>
    static void CheckRivals(int race, List<string> mistakes)
    {
        var runs = RivalRuns.Of(race).ToList();
        var others = runs.AsParallel()
            .Count(run =>
                RaceJudge.Time(RaceWeek.OfSeed(run.Run.Seed)!.Value, run.Run) is not { } time
                || (int)time.TotalMilliseconds != run.Milliseconds
            );
        Console.WriteLine($"race {race}'s rivals    {(others > 0 ? "FAILED" : "ok"), -8}{runs.Count} runs");
        if (others > 0)
            mistakes.Add(
                $"race {race}: {others} of {runs.Count} rivals' runs end otherwise now. Record them anew: tools/run races"
            );
    }

    static void Draw(IEnumerable<MapFile> maps, string folder)
    {
        Directory.CreateDirectory(folder);
        foreach (var map in maps)
            MapPictures.Draw(map).Save(Path.Combine(folder, $"{map.Name}.png"));
    }
}
