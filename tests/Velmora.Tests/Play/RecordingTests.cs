using System.Numerics;
using System.Text;
using Velmora.Core;
using Velmora.Engine;
using Velmora.Play;
using Velmora.Start;
using Velmora.Tests.World;

namespace Velmora.Tests.Play;

public class RecordingTests
{
    const int Steps = 10_000;

    /// <summary>
    /// The play is recorded in a game that has run for a while, and repeated in a new game beside it.
    /// </summary>
    [Theory]
    [InlineData("forest-hard-03")]
    [InlineData("toy-hard-06")]
    [InlineData("music-07")]
    [InlineData("music-11")]
    public void A_play_played_again_is_the_same_in_every_step(string stage)
    {
        using var first = new TestCampaign(stage: stage);
        first.Hero.ToggleInvencible();
        first.Wait(37.3);
        var recording = new Recording { Seed = 11, Map = stage };
        var states = Run(first, stage, () => InputManager.Instance.Record(recording), Press);

        using var second = new TestCampaign(stage: stage);
        second.Hero.ToggleInvencible();
        var sent = Recording.Parse(recording.ToString())!;
        Assert.Equal(Steps, sent.Steps);
        var again = Run(second, stage, () => InputManager.Instance.Play(sent), (_, _) => { });
        for (var step = 0; step < Steps; step++)
            Assert.True(states[step] == again[step], $"Step {step}:\n{states[step]}\n{again[step]}");
        Assert.Contains(states, state => state.Split('/')[1] != states[0].Split('/')[1]);
    }

    static List<string> Run(TestCampaign game, string stage, Action begin, Action<Game, int> steer)
    {
        game.Places.Run = new SingleStage(game.Places.Campaign.FindStage(stage));
        begin();
        game.Places.LoadCurrentStage();
        var states = new List<string>();
        while (states.Count < Steps)
        {
            steer(game.Game, states.Count);
            game.Game.Step();
            states.Add(State(game));
        }
        return states;
    }

    /// <summary>
    /// Presses random keys, some of them for long, and later moves or rests a finger. The step decides what is pressed.
    /// </summary>
    static void Press(Game game, int step)
    {
        if (step % 17 != 0)
            return;
        var chance = new GameRandom((ulong)step);
        foreach (var key in (Key[])[Key.Left, Key.Right, Key.Up, Key.Down])
            game.Input.PostKey(key, isDown: step < Steps / 2 && chance.Percent(30));
        if (step < Steps / 2)
            return;
        var middle = new Vector2(game.Outside.Screen.Width, game.Outside.Screen.Height) / 2;
        var phase = (step / 17 % 3) switch
        {
            0 => TouchPhase.Began,
            1 => TouchPhase.Held,
            _ => TouchPhase.Ended,
        };
        var way = phase == TouchPhase.Began ? Vector2.Zero : ((Direction)chance.Between(0, 4)).ToVector2();
        game.Input.PostTouch(1, middle + 60 * way, phase);
    }

    static string State(TestCampaign game)
    {
        var state = new StringBuilder();
        state.Append($"{game.Hero.HP}/{game.Hero.currentPosIndex} {game.Hero.PositionTransform:F3}/");
        foreach (var enemy in game.Stage.enemies)
            state.Append($"{enemy.hp} {enemy.currentPosIndex} {enemy.Object.LocalPosition:F3} {enemy.dead};");
        foreach (var tile in game.Stage.Grid.tilesInfo)
            state.Append(tile.aboveFloorTile.id).Append(tile.collectible.id).Append(tile.projectiles.Count);
        return state.ToString();
    }
}
