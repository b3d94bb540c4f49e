using System.Diagnostics;
using Velmora.Engine;
using Velmora.Races;
using Velmora.Start;
using Velmora.World;

namespace Velmora.Bench;

/// <summary>
/// Measures how fast race runs are judged while the game goes on, and checks that the judge accepts only real runs.
/// </summary>
sealed class RaceRuns : IMeasurement
{
    const int Forgeries = 1000;
    const int Judgements = 30;
    const int MinuteMilliseconds = 60_000;
    const int WarmUpSeconds = 60;
    const int Seconds = 20;

    readonly Random random = new(1);

    public IEnumerable<Figure> Measure()
    {
        var minute = AllRuns().MinBy(run => Math.Abs(run.score - MinuteMilliseconds))!;
        var first = Time(minute);
        var times = Enumerable.Range(0, Judgements).Select(_ => Time(minute)).ToList();
        yield return new("to judge a run of a minute", times.Middle(), "ms", Most: 200);
        yield return new("the first one", first, "ms");

        using (var walk = new ForestWalk())
        {
            walk.Walk(seconds: 5);
            using var ended = new CancellationTokenSource();
            var judge = Task.Run(() =>
            {
                while (!ended.IsCancellationRequested)
                    RaceJudge.Objection(minute);
            });
            yield return new("slowest step while runs are judged beside it", walk.SlowestStep(Seconds), "ms", Most: 16);
            ended.Cancel();
            judge.Wait();
        }
        yield return new("garbage in a race", Garbage(), "bytes a frame", Most: 0);
        yield return new($"forged results accepted of {Forgeries}", Forge(), "results", Most: 0);
    }

    static List<SaveTimeAttackScore> AllRuns() =>
        [
            .. from race in Enumerable.Range(1, RaceWeek.Races)
            from run in RivalRuns.Of(race)
            let parts = run.Run.ToString().Split(';')
            select new SaveTimeAttackScore
            {
                timeAttackId = race,
                score = run.Milliseconds,
                run = string.Join(';', [parts[0], $"{RivalRuns.Rules}", .. parts[2..]]),
            },
        ];

    static double Time(SaveTimeAttackScore run)
    {
        var watch = Stopwatch.StartNew();
        if (RaceJudge.Objection(run)?.Reason is { } objection)
            throw new InvalidOperationException($"A real run {objection}.");
        return watch.Elapsed.TotalMilliseconds;
    }

    /// <summary>Bytes a frame while the hero runs to and fro with the clock and the recorder on.</summary>
    static double Garbage()
    {
        using var game = GameScene.Create(new Outside());
        new TimeAttackRun([LocationManager.Instance.Campaign.FindStage("race-6-1")], seed: 1).Begin();
        var viewer = new Viewer(game);
        Action<int> run = new WalkingKeys(game, duration: 30, Key.Down, Key.Up).Press;
        viewer.Watch(WarmUpSeconds, run);
        return viewer.Garbage(Seconds, run);
    }

    /// <summary>
    /// Alters the keys, times or races of real runs, always claims a faster result, and counts the forgeries that the
    /// judge accepts.
    /// </summary>
    int Forge()
    {
        var runs = AllRuns();
        var forged = Enumerable.Range(0, Forgeries).Select(_ => Forge(runs[random.Next(runs.Count)])).ToList();
        return forged.AsParallel().Count(run => RaceJudge.Objection(run) is null);
    }

    SaveTimeAttackScore Forge(SaveTimeAttackScore real)
    {
        var signs = real.run.ToCharArray();
        for (var changes = random.Next(4); changes > 0; changes--)
        {
            var place = random.Next(real.run.LastIndexOf(';') + 1, signs.Length);
            signs[place] = char.IsAsciiDigit(signs[place])
                ? (char)('0' + random.Next(10))
                : real.run[random.Next(real.run.LastIndexOf(';') + 1, signs.Length)];
        }
        return new()
        {
            timeAttackId = random.Next(10) == 0 ? random.Next(1, RaceWeek.Races + 1) : real.timeAttackId,
            score = real.score - random.Next(1, 10_000),
            run = new(signs),
        };
    }
}
