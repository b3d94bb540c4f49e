using Velmora.Engine;
using Velmora.Races;
using Velmora.Start;
using Velmora.World;
using Velmora.World.Maps;

namespace Velmora.Tools.Maps.Players;

/// <summary>A simulated player who runs a race, or a single stage of it, by the game's keys.</summary>
/// <param name="Absence">Percentage of the time in which the player is inattentive.</param>
/// <param name="Hesitation">Percentage of looks at which the player presses no key.</param>
sealed record Racer(float Absence, float Hesitation)
{
    public static readonly Racer Careful = new(Absence: 0, Hesitation: 0);
    public static readonly Racer Learner = new(Absence: 20, Hesitation: 0);

    const int LongestStageSeconds = 180;

    /// <param name="pushes">For each stage, the pushes that solve its stone puzzle.</param>
    /// <param name="raceSeed">The random seed of the race.</param>
    /// <param name="behaviourSeed">The random seed of the player's behaviour.</param>
    /// <returns>The player's time and the recording of his run; null if he doesn't reach the finish.</returns>
    public (TimeSpan Time, string Run)? Run(
        IReadOnlyList<MapFile> maps,
        IReadOnlyList<IReadOnlyList<Push>> pushes,
        ulong raceSeed,
        int behaviourSeed,
        Witness? witness = null
    )
    {
        using var game = GameScene.Create(new Outside { Seed = (ulong)behaviourSeed });
        var places = LocationManager.Instance;
        var race = TimeAttackManager.Instance;
        var run = new TimeAttackRun([.. maps.Select(map => new StageTemplate(map.Name, new(map)))], raceSeed);
        run.Begin();
        var behaviour = new GameRandom((ulong)behaviourSeed);
        Stage? stage = null;
        Person? me = null;
        for (var look = 0; !run.IsOver && look < maps.Count * LongestStageSeconds * Sight.LooksPerSecond; look++)
        {
            if (places.currentStage is { } present && present != stage)
            {
                stage = present;
                var sight = new Sight(stage.Object, Absence, behaviour) { IsInHurry = true, Witness = witness };
                me = new Person(game, sight, pushes[race.currentStageId]);
            }
            if (behaviour.Percent(Hesitation))
                me?.LetGo();
            else
                me?.Play();
            // The time between two looks varies a little, as with real players.
            for (var i = behaviour.Below(3); i <= Sight.StepsPerLook; i++)
                game.Step();
        }
        return run.IsOver ? (race.currentTime, race.Recording!.ToString()) : null;
    }
}
