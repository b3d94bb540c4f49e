using System.Collections.Concurrent;
using Velmora.Play;
using Velmora.Races;
using Velmora.World.Maps;

namespace Velmora.Tools.Maps.Players;

/// <summary>A race, for simulated players: they know how its stones are pushed.</summary>
sealed class RaceCourse
{
    /// <summary>No rival has ever been in such a mood.</summary>
    const int FreshMood = 1_000_000;

    /// <summary>Whoever gets a stone stuck needs another one.</summary>
    const int MoodsOfEach = 1000;

    static readonly Lazy<RaceCourse>[] all =
    [
        .. Enumerable.Range(1, RaceWeek.Races).Select(race => new Lazy<RaceCourse>(() => new(race))),
    ];

    readonly List<MapFile> stages;
    readonly List<IReadOnlyList<Push>> pushes;
    readonly ulong seed;
    readonly ConcurrentDictionary<(int Hands, int Player), Task<(int Milliseconds, Recording Run)>> fresh = [];

    RaceCourse(int race)
    {
        var maps = MapFolder.Read([]).ToDictionary(map => map.Name);
        stages = [.. Enumerable.Range(1, 3).Select(stage => maps[$"race-{race}-{stage}"])];
        pushes = stages.ConvertAll(StoneSolver.PushesOf);
        seed = new RaceWeek(new DateTime(2026, 1, 5).AddDays(7 * (race - 1))).Seed;
    }

    /// <param name="race">From 1.</param>
    public static RaceCourse Of(int race) => all[race - 1].Value;

    /// <param name="hands">From the quickest to the slowest.</param>
    /// <param name="mood">Another one makes another run.</param>
    public (int Milliseconds, Recording Run) Run(int hands, int mood)
    {
        var racer = new Racer(Absence: hands * 0.7f, Hesitation: 15 + hands * 1.2f);
        // Now and then somebody gets a stone stuck: he tries again.
        for (; ; mood += RivalRuns.Count)
            if (racer.Run(stages, pushes, seed, mood) is { } run)
                return ((int)run.Time.TotalMilliseconds, Recording.Parse(run.Run)!);
    }

    /// <summary>What somebody has just run, and nobody before him: the same run for the same hands.</summary>
    /// <param name="player">Two on one server need two runs: it ranks nobody for keys that were another's.</param>
    public (int Milliseconds, Recording Run) Fresh(int hands, int player = 0) =>
        // On a thread of its own: whoever asks may be in the middle of another game.
        fresh
            .GetOrAdd(
                (hands, player),
                one =>
                    Task.Factory.StartNew(
                        () => Run(one.Hands, FreshMood + one.Player * MoodsOfEach + one.Hands),
                        TaskCreationOptions.LongRunning
                    )
            )
            .GetAwaiter()
            .GetResult();
}
