using Velmora.Core;
using Velmora.Engine;
using Velmora.Engine.Sprites;

namespace Velmora.Tests.Hero;

public class WalkingTests
{
    const string Meadow = """
        ###############
        #@............#
        #.............#
        #.............#
        ###############
        """;

    [Fact]
    public void The_shortest_tap_is_one_step()
    {
        using var game = new TestGame(Meadow);
        game.Hold(Key.Right, 1 / 60.0);
        game.Wait(1);
        Assert.Equal(new Extensions.Vector2Int(2, 1), game.Hero.currentPosIndex);
    }

    [Fact]
    public void Ten_cells_take_2_9_seconds()
    {
        using var game = new TestGame(Meadow);
        game.Press(Key.Right);
        game.Wait(2.9);
        Assert.Equal(new Extensions.Vector2Int(11, 1), game.Hero.currentPosIndex);
        Assert.Equal(11.5f, game.Hero.PositionTransform.X, 0.01f);
        game.Step();
        Assert.False(game.Hero.isMoving);
    }

    [Fact]
    public void Each_step_and_each_bump_sounds()
    {
        using var game = new TestGame(Meadow);
        var heard = new List<string>();
        Game.Current.Mixer.Asked += heard.Add;
        game.Hold(Key.Right, 0.1);
        game.Wait(0.5);
        Assert.Equal(["player_step_jump", "player_step"], heard);
        game.Hold(Key.Up, 0.1);
        Assert.Contains("player_hitWall", heard);
    }

    [Fact]
    public void A_wall_gives_off_dust_when_he_runs_into_it()
    {
        using var game = new TestGame(Meadow);
        game.Hold(Key.Left, 0.1);
        Assert.True(FliesAnything());
        game.Wait(1);
        Assert.False(FliesAnything());

        bool FliesAnything() => game.Hero.Game.Root.FindAllBelow<Particles>().Exists(dust => dust.AreSeen);
    }
}
