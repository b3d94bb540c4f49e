using System.Collections.Concurrent;
using Velmora.Play;
using Velmora.Races;
using Velmora.World.Maps;

namespace Velmora.Tools.Maps.Players;

/// <summary>A race with the solutions of its stone puzzles, for simulated players.</summary>
sealed class RaceCourse
{
    /// <summary>The first random seed for fresh runs. It lies beyond the seeds of all recorded rivals.</summary>
    const int FirstFreshMood = 1_000_000;

    /// <summary>
    /// Seeds reserved for each player, because a run in which a stone gets stuck is repeated with another seed.
    /// </summary>
    const int MoodsPerPlayer = 1000;

    const int StagesPerRace = 3;

    static readonly Lazy<RaceCourse>[] all =
    [
        .. Enumerable.Range(1, RaceWeek.Races).Select(race => new Lazy<RaceCourse>(() => new(race))),
    ];

    readonly List<MapFile> stages;
    readonly List<IReadOnlyList<Push>> pushes;
    readonly ulong seed;
    readonly ConcurrentDictionary<(int Hands, int Player), Task<(int Milliseconds, Recording Run)>> freshRuns = [];

    RaceCourse(int race)
    {
        var maps = MapFolder.Read([]).ToDictionary(map => map.Name);
        stages = [.. Enumerable.Range(1, StagesPerRace).Select(stage => maps[$"race-{race}-{stage}"])];
        pushes = stages.ConvertAll(StoneSolver.PushesOf);
        seed = new RaceWeek(RaceWeek.First.AddHours(RaceWeek.Hours * (race - 1))).Seed;
    }

    /// <param name="race">The number of the race, from 1.</param>
    public static RaceCourse Of(int race) => all[race - 1].Value;

    /// <param name="hands">The player's skill: the lowest number is the quickest player.</param>
    /// <param name="mood">The random seed of the player's behaviour: each seed gives another run.</param>
    public (int Milliseconds, Recording Run) Run(int hands, int mood)
    {
        var racer = new Racer(Absence: hands * 0.7f, Hesitation: 15 + hands * 1.2f);
        // A run in which a stone gets stuck never ends, so the player tries again with another seed.
        for (; ; mood += RivalRuns.Count)
            if (racer.Run(stages, pushes, seed, mood) is { } run)
                return ((int)run.Time.TotalMilliseconds, Recording.Parse(run.Run)!);
    }

    /// <summary>
    /// Returns a run that differs from every recorded rival's. The same skill and player always give the same run.
    /// </summary>
    /// <param name="player">
    /// Two players on one server need different numbers, because the server doesn't rank a copy of another player's
    /// run.
    /// </param>
    public (int Milliseconds, Recording Run) Fresh(int hands, int player = 0) =>
        // The run needs its own thread, because the caller may be in the middle of another game.
        freshRuns
            .GetOrAdd(
                (hands, player),
                asked =>
                    Task.Factory.StartNew(
                        () => Run(asked.Hands, FirstFreshMood + asked.Player * MoodsPerPlayer + asked.Hands),
                        TaskCreationOptions.LongRunning
                    )
            )
            .GetAwaiter()
            .GetResult();
}
