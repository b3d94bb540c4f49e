using Velmora.Engine;
using Velmora.Engine.Time;
using Velmora.Races;
using Velmora.Start;
using Velmora.World;
using Velmora.World.Maps;

namespace Velmora.Tools.Maps.Players;

/// <summary>Somebody who runs a race, or one of its stages alone, by the game's keys.</summary>
/// <param name="Absence">Percent of his time in which his mind wanders.</param>
/// <param name="Hesitation">Percent of all moments in which his hands do nothing.</param>
sealed record Racer(float Absence, float Hesitation)
{
    public static readonly Racer Careful = new(Absence: 0, Hesitation: 0);
    public static readonly Racer Learner = new(Absence: 20, Hesitation: 0);

    const int Patience = 180;
    const int StepsALook = GameTime.StepsPerSecond / Sight.Rate;

    /// <param name="pushes">For each stage: how its stones are brought onto their floors.</param>
    /// <param name="chance">Of the race itself.</param>
    /// <param name="mood">His own.</param>
    /// <returns>His time, and his run as the game has written it down. Null if he doesn't get to its end.</returns>
    public (TimeSpan Time, string Run)? Run(
        IReadOnlyList<MapFile> maps,
        IReadOnlyList<IReadOnlyList<Push>> pushes,
        ulong chance,
        int mood,
        Witness? witness = null
    )
    {
        using var game = GameScene.Create(new Outside { Seed = (ulong)mood });
        var (places, race) = (LocationManager.Instance, TimeAttackManager.Instance);
        var run = new TimeAttackRun([.. maps.Select(map => new StageTemplate(map.Name, new(map)))], chance);
        run.Begin();
        var moods = new GameRandom((ulong)mood);
        Stage? stage = null;
        Person? me = null;
        for (var look = 0; !run.IsOver && look < maps.Count * Patience * Sight.Rate; look++)
        {
            if (places.currentStage is { } present && present != stage)
            {
                stage = present;
                var sight = new Sight(stage.Object, Absence, moods) { IsInHurry = true, Witness = witness };
                me = new Person(game, sight, pushes[race.currentStageId]);
            }
            if (moods.Percent(Hesitation))
                me?.LetGo();
            else
                me?.Play();
            // Nobody looks by the clock.
            for (var i = moods.Below(3); i <= StepsALook; i++)
                game.Step();
        }
        return run.IsOver ? (race.currentTime, race.Recording!.ToString()) : null;
    }
}
