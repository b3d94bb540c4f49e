using Velmora.Play;

namespace Velmora.Races;

/// <summary>
/// The recorded runs of simulated players, from which the rivals have their times. They depend on the rules of the
/// game: when those change, so do these runs.
/// </summary>
public static class RivalRuns
{
    /// <summary>
    /// The number of runs for each race. The leagues share forty of them; the slowest are first tries.
    /// </summary>
    public const int Count = 46;

    /// <summary>The runs of each race, a line each: its time in milliseconds, and its recording.</summary>
    static readonly string[][] races = [.. Enumerable.Range(1, RaceWeek.Races).Select(Read)];
    static readonly int[][] times = [.. races.Select(runs => Array.ConvertAll(runs, TimeOf))];

    static readonly Lazy<List<string>>[] rhythms =
    [
        .. Enumerable
            .Range(1, RaceWeek.Races)
            .Select(race => new Lazy<List<string>>(() => [.. Of(race).Select(run => Rhythm.Of(run.Run))])),
    ];

    /// <summary>
    /// A number that stands for the rules of this game. A run that was made by other rules proves nothing here.
    /// </summary>
    public static int Rules { get; } =
        (int)(
            races
                .SelectMany(runs => runs)
                .SelectMany(run => run)
                .Aggregate(Fnv.Start, static (hash, sign) => Fnv.Add(hash, sign)) & int.MaxValue
        );

    /// <summary>The runs of a race, the fastest first.</summary>
    public static IEnumerable<(int Milliseconds, Recording Run)> Of(int race) =>
        races[race - 1].Select(line => (TimeOf(line), Recording.Parse(line[(line.IndexOf(' ') + 1)..])!));

    /// <summary>
    /// Whether a run is one of these. Every player has them on his computer, so whoever sends one has only copied it.
    /// </summary>
    public static bool Has(int race, string rhythm) =>
        rhythms[race - 1].Value.Exists(known => Rhythm.IsSame(rhythm, known));

    /// <summary>Returns the times of a race's runs in milliseconds, the fastest first.</summary>
    public static IReadOnlyList<int> TimesOf(int race) => times[race - 1];

    static int TimeOf(string line) => SavedList.Number(line[..line.IndexOf(' ')]) ?? 0;

    /// <summary>Reads the runs of a race. There are none while a tool is still recording them.</summary>
    static string[] Read(int race) =>
        Embedded.Find($"runs/race-{race}.txt")?.Split('\n', StringSplitOptions.RemoveEmptyEntries) ?? [];
}
