using System.Text;
using Velmora.Core;
using Velmora.Engine;
using Velmora.Play;
using Velmora.Races;
using Velmora.Start;
using Velmora.World;

namespace Velmora.Tests.Races;

public sealed class RunTests
{
    /// <summary>The server repeats each run like this, and only its own result counts.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(4)]
    [InlineData(5)]
    [InlineData(6)]
    public void A_run_played_again_is_the_same_in_every_step(int number)
    {
        var week = new RaceWeek(new DateTime(2026, 1, 5).AddDays(7 * (number - 1)));
        Recording recording;
        List<string> first;
        using (var game = GameScene.Create(new Outside { Seed = 5 }))
        {
            for (var i = 0; i < 700; i++)
                game.Step();
            first = Run(game, new TimeAttackRun(week), Press);
            recording = Recording.Parse(TimeAttackManager.Instance.Recording!.ToString())!;
        }
        using var other = GameScene.Create(new Outside { Seed = 6 });
        var again = Run(other, new TimeAttackRun(week) { Replay = recording }, (_, _) => { });
        for (var step = 0; step < first.Count; step++)
            Assert.True(first[step] == again[step], $"Step {step}:\n{first[step]}\n{again[step]}");
    }

    /// <summary>Plays the race and returns its state after each step, from the hero's first step on.</summary>
    static List<string> Run(Game game, TimeAttackRun run, Action<Game, int> steer)
    {
        run.Begin();
        var states = new List<string>();
        for (var step = 0; states.Count < 6000 && step < 20000; step++)
        {
            steer(game, step);
            game.Step();
            if (TimeAttackManager.Instance.playing)
                states.Add(State());
        }
        return states;
    }

    static void Press(Game game, int step)
    {
        if (step < 150 || step % 17 != 0)
            return;
        var chance = new GameRandom((ulong)step);
        foreach (var key in (Key[])[Key.Left, Key.Right, Key.Up, Key.Down])
            game.Input.PostKey(key, isDown: chance.Percent(30));
    }

    static string State()
    {
        var (hero, stage) = (GameManager.Instance.player, LocationManager.Instance.currentStage!);
        var state = new StringBuilder();
        state.Append(
            $"{TimeAttackManager.Instance.currentTime} {stage.map.Name} {hero.currentPosIndex} {hero.PositionTransform:F3}/"
        );
        foreach (var enemy in stage.enemies)
            state.Append($"{enemy.hp} {enemy.currentPosIndex} {enemy.Object.LocalPosition:F3} {enemy.dead};");
        return state.ToString();
    }
}
