using Velmora.Tools.Maps.Players;
using Velmora.World.Maps;
using Velmora.World.Maps.Rules;

namespace Velmora.Tools.Maps;

/// <summary>Checks a map against every rule and, if it keeps them, plays it with simulated players.</summary>
sealed class Verdict
{
    const int CarefulAttempts = 8;
    const int LearnersAttempts = 100;
    const int ShortestStageSeconds = 8;
    const int LongestStageSeconds = 15;

    readonly MapFile map;
    readonly List<Fault> faults;

    /// <summary>Collects the dangers that the simulated players met in all tries.</summary>
    readonly Witness witness = new();

    /// <param name="isQuick">Whether dungeon rooms are played only at the depth where they are hardest.</param>
    public Verdict(MapFile map, bool isQuick = false)
    {
        this.map = map;
        var terrain = new Terrain(map);
        faults = [.. Rules(map, terrain)];
        // The game can load only a map without faults.
        if (faults.Count == 0)
            faults.AddRange(SightRules.Check(map, terrain));
        var leadsOn = map.IsDungeon && map.Head.Has("out");
        var canBeWon = map.IsStage || map.IsRace || map.IsBuilt || leadsOn;
        if (faults.Count > 0 || !canBeWon)
            return;
        Line =
            map.IsDungeon ? DungeonVerdict.Of(map, faults, witness, isQuick)
            : map.IsBuilt ? BuiltVerdict.Of(map, faults, witness)
            : map.IsRace ? Race()
            : map.IsArena ? Fight()
            : Play();
        faults.AddRange(WarningRules.Check(map, terrain, witness));
    }

    public IReadOnlyList<Fault> Faults => faults;

    /// <summary>A summary of how the simulated players fared.</summary>
    public string Line { get; } = "";

    /// <summary>
    /// The percentage of learners who survived the stage's fights; null for stages with a stone puzzle or without
    /// danger.
    /// </summary>
    public int? Survivors { get; private set; }

    static IEnumerable<Fault> Rules(MapFile map, Terrain terrain)
    {
        var faults = MapRules.Check(map, terrain);
        if (map.IsDungeon && !DungeonRules.IsQuiet(map))
            return faults.Concat(EnemyRules.Check(map, terrain));
        if (map.IsRace || map.IsBuilt)
            return faults.Concat(FirstMoment.Check(map));
        if (!map.IsStage)
            return faults;
        faults = faults.Concat(ArenaRules.Check(map, terrain));
        return map.IsArena ? faults : faults.Concat(EnemyRules.Check(map, terrain));
    }

    /// <summary>
    /// Plays an arena. Both players have more hearts here, and the bosses of hard stages may beat even the careful
    /// player.
    /// </summary>
    string Fight()
    {
        var careful = PlayAll(CarefulAttempts, seed => new Attempt(map, [], seed) { Witness = witness }.Carefully());
        if (!map.IsHard && careful.Where(outcome => !outcome.Won).ToList() is { Count: > 0 } lost)
            faults.Add(Explain(map, lost, CarefulAttempts));
        var learner = PlayAll(LearnersAttempts, seed => new Attempt(map, [], seed) { Witness = witness }.AsLearner());
        return $"careful {Wins(careful)}; learner {Wins(learner)}";

        static string Wins(Outcome[] tries) =>
            tries.Where(outcome => outcome.Won).Select(outcome => outcome.Seconds).ToList() is { Count: > 0 } won
                ? $"wins {won.Count} of {tries.Length}, in {won.Average():0} s"
                : "never wins";
    }

    string Play()
    {
        var lines = new List<string>();
        IReadOnlyList<Push> pushes = [];
        if (map.Things.Any(thing => thing.IsStone))
        {
            if (CheckPuzzle(map, faults) is not { } puzzle)
                return "";
            lines.Add($"{puzzle.Pushes.Count} pushes, {puzzle.Steps} steps");
            lines.Add($"{100 * puzzle.Lost / puzzle.Positions} % of {puzzle.Positions} positions lost");
            pushes = puzzle.Pushes;
        }

        if (PlayCarefully(map, pushes, witness, faults) is not { } careful)
            return string.Join("; ", lines);
        lines.Add($"won unhurt in {careful.Average(outcome => outcome.Seconds):0} s");
        if (careful.Any(outcome => outcome.SawDanger))
        {
            var learner = PlayAll(
                LearnersAttempts,
                seed => new Attempt(map, pushes, seed) { Witness = witness }.AsLearner()
            );
            var survived = learner.Count(outcome => outcome.Won);
            lines.Add($"a learner survives {survived} of {LearnersAttempts}");
            if (pushes.Count == 0)
                Survivors = 100 * survived / LearnersAttempts;
            if (survived < FairSurvivors)
                faults.Add(
                    new(map, $"a learner survives {survived} of {LearnersAttempts} tries; {FairSurvivors} are fair.")
                );
        }
        return string.Join("; ", lines);
    }

    /// <summary>
    /// Plays a stage of a race. Hits cost time there instead of hearts, so only the players' times are judged.
    /// </summary>
    string Race()
    {
        var pushes = map.Things.Any(thing => thing.IsStone) ? CheckPuzzle(map, faults)?.Pushes : [];
        if (pushes is null)
            return "";
        var careful = Seconds(CarefulAttempts, Racer.Careful);
        var learner = Seconds(LearnersAttempts, Racer.Learner);
        if (careful.Concat(learner).Count(double.IsNaN) is var lost and > 0)
        {
            faults.Add(new(map, $"{lost} of {CarefulAttempts + LearnersAttempts} runs never end."));
            return "";
        }
        var quick = careful.Average();
        var slow = learner.Average();
        if (quick is < ShortestStageSeconds or > LongestStageSeconds)
            faults.Add(
                new(
                    map,
                    $"a careful player takes {quick:0.0} s; make it {ShortestStageSeconds} to {LongestStageSeconds}."
                )
            );
        if (slow > 2 * quick)
            faults.Add(new(map, $"a learner takes {slow:0.0} s, more than twice the careful player's {quick:0.0}."));
        return $"{(pushes.Count > 0 ? $"{pushes.Count} pushes; " : "")}careful {quick:0.0} s, learner {slow:0.0} s";

        double[] Seconds(int tries, Racer racer)
        {
            var seconds = new double[tries];
            Parallel.For(
                0,
                tries,
                number =>
                    seconds[number] =
                        racer.Run([map], [pushes], 1, number + 1, witness)?.Time.TotalSeconds ?? double.NaN
            );
            return seconds;
        }
    }

    /// <returns>The outcomes of all tries; null if a careful player can lose.</returns>
    internal static Outcome[]? PlayCarefully(
        MapFile map,
        IReadOnlyList<Push> pushes,
        Witness witness,
        List<Fault> faults
    )
    {
        var outcomes = PlayAll(
            CarefulAttempts,
            seed => new Attempt(map, pushes, seed) { Witness = witness }.Carefully()
        );
        if (outcomes.Where(outcome => !outcome.Won).ToList() is not { Count: > 0 } lost)
            return outcomes;
        faults.Add(Explain(map, lost, CarefulAttempts));
        return null;
    }

    /// <summary>Plays all tries in parallel, each with its own game.</summary>
    internal static Outcome[] PlayAll(int tries, Func<int, Outcome> play)
    {
        var outcomes = new Outcome[tries];
        Parallel.For(0, tries, number => outcomes[number] = play(number + 1));
        return outcomes;
    }

    internal static Fault Explain(MapFile map, List<Outcome> lost, int tries)
    {
        var first = lost[0];
        var often = lost.Count == 1 ? "once" : $"{lost.Count} times";
        return new(
            map,
            first.CauseOfDeath == ""
                ? $"a careful player can't win: here he still is after {first.Seconds:0} s, {often} in {tries}."
                : $"a careful player is hurt here by {first.CauseOfDeath}, after {first.Seconds:0} s, {often} in {tries}.",
            first.Cell.x,
            first.Cell.y
        );
    }

    int FairSurvivors =>
        map.IsHard ? 15
        : map is { World: "Forest", Number: <= 8 } ? 50
        : 30;

    internal static StoneVerdict? CheckPuzzle(MapFile map, List<Fault> faults)
    {
        var solver = new StoneSolver(map, new(map));
        foreach (var stone in map.Things.Where(thing => thing.IsStone))
            if (solver.IsDead(stone.X, stone.Row))
                faults.Add(new(stone, map, "no push brings this stone from here onto a pressure floor."));
        if (faults.Count > 0 || Solve(map, solver, faults) is not { } puzzle)
            return null;
        if (puzzle.Pushes.Count > MostPushes(map))
            faults.Add(new(map, $"{puzzle.Pushes.Count} pushes are too many here; {MostPushes(map)} are enough."));
        return puzzle;
    }

    /// <summary>
    /// Solves the stone puzzle, and reports a fault if it has no solution or if a first push can make it unsolvable.
    /// </summary>
    internal static StoneVerdict? Solve(MapFile map, StoneSolver solver, List<Fault> faults)
    {
        if (solver.Solve() is not { } puzzle)
        {
            faults.Add(new(map, "the stones can't be brought onto their floors."));
            return null;
        }
        foreach (var push in puzzle.FatalPushes)
            faults.Add(
                new(
                    map,
                    $"a first push to the {Terrain.Sides[push.Side].Name} from here loses the puzzle.",
                    push.X,
                    push.Row
                )
            );
        return puzzle;
    }

    static int MostPushes(MapFile map) =>
        map.IsHard ? 35
        : map.World == "Forest" ? 15
        : 25;
}
