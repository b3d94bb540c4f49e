using System.Collections.Concurrent;
using Velmora.Play;
using Velmora.Races;
using Velmora.World.Maps;

namespace Velmora.Tools.Maps.Players;

/// <summary>A race with the solutions of its stone puzzles, for simulated players.</summary>
sealed class RaceCourse
{
    /// <summary>The first random seed for fresh runs. It lies beyond the seeds of all recorded rivals.</summary>
    const int FirstFreshSeed = 1_000_000;

    /// <summary>
    /// Seeds reserved for each player, because a run in which a stone gets stuck is repeated with another seed.
    /// </summary>
    const int SeedsPerPlayer = 1000;

    const int StagesPerRace = 3;

    static readonly Lazy<RaceCourse>[] all =
    [
        .. Enumerable.Range(1, RaceWeek.Races).Select(race => new Lazy<RaceCourse>(() => new(race))),
    ];

    readonly List<MapFile> stages;
    readonly List<IReadOnlyList<Push>> pushes;
    readonly ulong seed;
    readonly ConcurrentDictionary<(int Slowness, int Player), Task<(int Milliseconds, Recording Run)>> freshRuns = [];

    RaceCourse(int race)
    {
        var maps = MapFolder.Read([]).ToDictionary(map => map.Name);
        stages = [.. Enumerable.Range(1, StagesPerRace).Select(stage => maps[$"race-{race}-{stage}"])];
        pushes = stages.ConvertAll(StoneSolver.PushesOf);
        seed = new RaceWeek(RaceWeek.First.AddHours(RaceWeek.Hours * (race - 1))).Seed;
    }

    /// <param name="race">The number of the race, from 1.</param>
    public static RaceCourse Of(int race) => all[race - 1].Value;

    /// <param name="slowness">How inattentive and hesitant the player is; 0 is the quickest.</param>
    /// <param name="behaviourSeed">Each random seed of the player's behaviour gives another run.</param>
    public (int Milliseconds, Recording Run) Run(int slowness, int behaviourSeed)
    {
        var racer = new Racer(Absence: slowness * 0.7f, Hesitation: 15 + slowness * 1.2f);
        // A run in which a stone gets stuck never ends, so the player tries again with another seed. The rivals use the
        // seeds from 1 to their number, so that a step of this length leads to a seed that none of them has.
        for (; ; behaviourSeed += RivalRuns.Count)
            if (racer.Run(stages, pushes, seed, behaviourSeed) is { } run)
                return ((int)run.Time.TotalMilliseconds, Recording.Parse(run.Run)!);
    }

    /// <summary>
    /// Returns a run that differs from every recorded rival's. The same slowness and player always give the same run.
    /// </summary>
    /// <param name="player">
    /// Two players on one server need different numbers, because the server doesn't rank a copy of another player's
    /// run.
    /// </param>
    public (int Milliseconds, Recording Run) Fresh(int slowness, int player = 0) =>
        // The run needs its own thread, because the caller may be in the middle of another game.
        freshRuns
            .GetOrAdd(
                (slowness, player),
                asked =>
                    Task.Factory.StartNew(
                        () => Run(asked.Slowness, FirstFreshSeed + asked.Player * SeedsPerPlayer + asked.Slowness),
                        TaskCreationOptions.LongRunning
                    )
            )
            .GetAwaiter()
            .GetResult();
}
