using Velmora.Tools.Maps.Players;
using Velmora.World;
using Velmora.World.Maps;
using Velmora.World.Maps.Rules;

namespace Velmora.Tools.Maps;

/// <summary>Checks a map against every rule and, if it keeps them, plays it with simulated players.</summary>
sealed class Verdict
{
    readonly MapFile map;
    readonly List<Fault> faults = [];

    /// <summary>Collects the dangers that the simulated players met in all tries.</summary>
    readonly Witness witness = new();

    Verdict(MapFile map) => this.map = map;

    public IReadOnlyList<Fault> Faults => faults;

    /// <summary>A summary of how the simulated players fared.</summary>
    public string Line { get; private set; } = "";

    /// <summary>
    /// The percentage of learners who survived the stage's fights; null for stages with a stone puzzle or without
    /// danger.
    /// </summary>
    public int? Survivors { get; private set; }

    /// <summary>Judges a map. Its simulated players can take a minute.</summary>
    /// <param name="isQuick">Whether dungeon rooms are played only at the depth where they are hardest.</param>
    public static Verdict Of(MapFile map, bool isQuick = false)
    {
        var verdict = new Verdict(map);
        verdict.Judge(isQuick);
        return verdict;
    }

    void Judge(bool isQuick)
    {
        var terrain = new Terrain(map);
        faults.AddRange(Rules(map, terrain));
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
            : map.IsRace ? RaceVerdict.Of(map, faults, witness)
            : map.IsArena ? Fight()
            : Play();
        faults.AddRange(WarningRules.Check(map, terrain, witness));
    }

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
        var careful = Tries.Play(Tries.Careful, seed => Try([], seed).Carefully());
        if (!map.IsHard && Tries.ExplainLoss(map, careful) is { } fault)
            faults.Add(fault);
        var learner = Tries.Play(Tries.Learner, seed => Try([], seed).AsLearner());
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
            if (PuzzleRules.Check(map, faults) is not { } puzzle)
                return "";
            lines.Add($"{puzzle.Pushes.Count} pushes, {puzzle.Steps} steps");
            lines.Add($"{100 * puzzle.Lost / puzzle.Positions} % of {puzzle.Positions} positions lost");
            pushes = puzzle.Pushes;
        }

        if (Tries.PlayCarefully(map, pushes, witness, faults) is { } careful)
        {
            lines.Add($"won unhurt in {careful.Average(outcome => outcome.Seconds):0} s");
            if (careful.Any(outcome => outcome.SawDanger))
                lines.Add($"a learner survives {PlayAsLearner(pushes)} of {Tries.Learner}");
        }
        return string.Join("; ", lines);
    }

    /// <returns>How many learners survived the stage.</returns>
    int PlayAsLearner(IReadOnlyList<Push> pushes)
    {
        var survived = Tries.Play(Tries.Learner, seed => Try(pushes, seed).AsLearner()).Count(outcome => outcome.Won);
        if (pushes.Count == 0)
            Survivors = 100 * survived / Tries.Learner;
        if (survived < FairSurvivors)
            faults.Add(new(map, $"a learner survives {survived} of {Tries.Learner} tries; {FairSurvivors} are fair."));
        return survived;
    }

    Attempt Try(IReadOnlyList<Push> pushes, int seed) => new(map, pushes, seed) { Witness = witness };

    int FairSurvivors =>
        map.IsHard ? 15
        : map is { World: "Forest", Number: <= 8 } ? 50
        : 30;
}
