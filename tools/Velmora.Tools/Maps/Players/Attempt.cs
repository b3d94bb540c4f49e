using Velmora.Engine;
using Velmora.World;
using Velmora.World.Maps;

namespace Velmora.Tools.Maps.Players;

/// <summary>How a simulated player fared on a stage: when his attempt ended, and on which cell.</summary>
/// <param name="CauseOfDeath">The name of what killed the hero, such as "Red Slime"; empty if he lives.</param>
/// <param name="SawDanger">Whether anything on the stage could have hurt the hero.</param>
/// <param name="Hearts">The hearts that the hero has left.</param>
readonly record struct Outcome(
    bool Won,
    double Seconds,
    Vector2Int Cell,
    string CauseOfDeath,
    bool SawDanger,
    int Hearts
);

/// <summary>One simulated player's attempt at a stage. The same seed gives the same attempt.</summary>
/// <param name="pushes">The pushes that solve the stage's stone puzzle.</param>
sealed class Attempt(MapFile map, IReadOnlyList<Push> pushes, int seed)
{
    /// <summary>Seconds after which an attempt counts as lost.</summary>
    const int LongestSeconds = 180;
    const int LongestBossSeconds = 600;

    public Witness? Witness { get; init; }

    /// <summary>Changes the game before the stage is loaded.</summary>
    public Action<Game>? Prepare { get; init; }

    /// <summary>Plays as a careful player, who sees every warning. He has only one heart; against a boss two.</summary>
    public Outcome Carefully() => Play(hearts: map.IsArena ? 2 : 1, absence: 0);

    /// <summary>Plays as a learner, who is inattentive now and then.</summary>
    /// <param name="hearts">The hero's hearts, except against a boss. Without accessories he has two.</param>
    public Outcome AsLearner(int hearts = 2) => Play(map.IsArena ? 5 : hearts, absence: 20);

    Outcome Play(int hearts, float absence)
    {
        using var visit = new Visit(map, seed, Prepare);
        var hero = visit.Hero;
        hero.MaxHP = hearts;
        hero.HP = hearts;
        var sight = new Sight(visit.Stage.Object, absence, new GameRandom((ulong)seed)) { Witness = Witness };
        var person = new Person(visit.Game, sight, pushes);
        var exit = visit.Stage.GetExitDoor()?.currentPosIndex;
        while (!hero.dead && !HasWon() && visit.Seconds < (map.IsArena ? LongestBossSeconds : LongestSeconds))
        {
            person.Play();
            for (var i = 0; i < Sight.StepsPerLook; i++)
                visit.Game.Step();
        }
        return new(
            HasWon(),
            visit.Seconds,
            hero.currentPosIndex,
            hero.dead ? hero.causeOfDeath : "",
            sight.SawDanger,
            hero.HP
        );

        // A stage without a door is won as soon as it is completed.
        bool HasWon() => exit is { } door ? hero.currentPosIndex == door : visit.Stage.completed;
    }
}
