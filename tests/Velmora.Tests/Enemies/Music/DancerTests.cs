using Velmora.Engine;

namespace Velmora.Tests.Enemies.Music;

public sealed class DancerTests
{
    /// <summary>A wig slime sees the hero three cells away, a ballerina two. Both go back to where they woke.</summary>
    [Theory]
    [InlineData("E-WigSlime", 3)]
    [InlineData("E-Ballerina", 2)]
    public void It_comes_for_who_is_near_and_goes_home_when_he_has_got_away(string kind, int sight)
    {
        using var game = new TestGame(
            $"""
            [legend]
            d  {kind}
            [plan]
            ###############
            #d...@........#
            ###############
            """
        );
        game.Wake();
        var dancer = game.Stage.enemies[0];
        for (var steps = 4; steps > sight; steps--)
        {
            game.Wait(1);
            Assert.Equal(1, dancer.currentPosIndex.x);
            game.Hold(Key.Left, 0.05);
        }
        game.Wait(1);
        Assert.Equal(2, dancer.currentPosIndex.x);

        game.Hold(Key.Right, 3);
        game.Wait(5);
        Assert.Equal(1, dancer.currentPosIndex.x);
    }
}
