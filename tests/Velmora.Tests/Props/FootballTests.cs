using Velmora.Engine;
using Velmora.Props;
using Velmora.World;

namespace Velmora.Tests.Props;

public class FootballTests
{
    /// <summary>The cells of the ball and the hero after one step to the right.</summary>
    [Theory]
    [InlineData("#@.B....#", "3", "4 5")]
    [InlineData("#@.B#...#", "3", "2")]
    [InlineData("#@.B\"#..#", "3", "4")]
    public void A_kick_sends_it_on_and_a_wall_sends_it_back(string row, string hero, string ball)
    {
        var places = new HashSet<string>();
        for (var kick = 0; kick < 20; kick++)
        {
            using var game = new TestGame($"[legend]\nB  PUO-BallFootball\n[plan]\n#########\n{row}\n#########");
            for (var i = 0; i < kick; i++)
                Game.Current.Random.Below(3);
            game.Hold(Key.Right, 0.35);
            game.Wait(1);
            var football = game.Stage.Object.FindBelow<BallFootball>()!;
            Assert.Equal(hero, $"{game.Hero.currentPosIndex.x}");
            Assert.Equal(
                football.Object,
                LocationManager.Instance.Grid.GetAboveFloorTransform(football.currentPosIndex)
            );
            places.Add($"{football.currentPosIndex.x}");
        }
        Assert.Equal(ball, string.Join(' ', places.Order()));
    }

    /// <summary>
    /// Whoever kicks the ball into a corner of the town finds it on its old cell when he comes again.
    /// </summary>
    [Fact]
    public void When_its_place_is_seen_again_it_lies_where_it_belongs()
    {
        using var game = new TestGame("[legend]\nB  PUO-BallFootball\n[plan]\n#######\n#@B...#\n#.....#\n#######");
        game.Hold(Key.Right, 0.05);
        game.Wait(1);
        game.Hold(Key.Down, 0.05);
        game.Wait(1);
        var ball = game.Stage.Object.FindBelow<BallFootball>()!;
        Assert.NotEqual(new(2, 1), ball.currentPosIndex);
        game.Stage.Object.IsActiveItself = false;
        game.Stage.Object.IsActiveItself = true;
        game.Step(2);
        Assert.Equal(new(2, 1), ball.currentPosIndex);
    }

    [Fact]
    public void When_its_place_is_seen_again_it_lies_beside_it_lies_beside_whoever_stands_on_its_cell()
    {
        using var game = new TestGame("[legend]\nB  PUO-BallFootball\n[plan]\n#######\n#@B...#\n#.....#\n#######");
        game.Hold(Key.Right, 0.05);
        game.Wait(1);
        Assert.Equal(2, game.Hero.currentPosIndex.x);

        game.Stage.Object.IsActiveItself = false;
        game.Stage.Object.IsActiveItself = true;
        game.Step(2);
        var ball = game.Stage.Object.FindBelow<BallFootball>()!;
        Assert.NotEqual(game.Hero.currentPosIndex, ball.currentPosIndex);
        Assert.Equal(game.Hero.Object, LocationManager.Instance.Grid.GetAboveFloorTransform(game.Hero.currentPosIndex));
    }
}
