using Velmora.Engine;
using Velmora.Engine.Time;
using Velmora.World.Maps;

namespace Velmora.Tools.Maps.Players;

/// <summary>How somebody fared on a stage: when it ended, and on which cell.</summary>
/// <param name="CauseOfDeath">"Red Slime"; empty for who lives.</param>
/// <param name="SawDanger">Something there could have hurt him.</param>
/// <param name="Hearts">What he has left.</param>
readonly record struct Outcome(
    bool Won,
    double Seconds,
    Vector2Int Cell,
    string CauseOfDeath,
    bool SawDanger,
    int Hearts
);

/// <summary>One stage played to its end. The same seed again is the same try.</summary>
/// <param name="pushes">How its stones are brought onto their floors.</param>
sealed class Try(MapFile map, IReadOnlyList<Push> pushes, int seed)
{
    const int Patience = 180;
    const int PatienceWithBoss = 600;
    const int StepsALook = GameTime.StepsPerSecond / Sight.Rate;

    public Witness? Witness { get; init; }

    /// <summary>Whatever else this game shall know.</summary>
    public Action<Game>? Prepare { get; init; }

    /// <summary>He sees every warning, and has just one heart; against a boss two.</summary>
    public Outcome Carefully() => Play(hearts: map.IsArena ? 2 : 1, absence: 0);

    /// <summary>His mind wanders now and then.</summary>
    /// <param name="hearts">Without accessories he has two.</param>
    public Outcome AsLearner(int hearts = 2) => Play(map.IsArena ? 5 : hearts, absence: 20);

    Outcome Play(int hearts, float absence)
    {
        using var visit = new Visit(map, seed, Prepare);
        var hero = visit.Hero;
        (hero.MaxHP, hero.HP) = (hearts, hearts);
        var sight = new Sight(visit.Stage.Object, absence, new GameRandom((ulong)seed)) { Witness = Witness };
        var person = new Person(visit.Game, sight, pushes);
        var exit = visit.Stage.GetExitDoor()?.currentPosIndex;
        while (!hero.dead && !HasWon() && visit.Seconds < (map.IsArena ? PatienceWithBoss : Patience))
        {
            person.Play();
            for (var i = 0; i < StepsALook; i++)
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

        // Without a door, its last deed ends a stage.
        bool HasWon() => exit is { } door ? hero.currentPosIndex == door : visit.Stage.completed;
    }
}
