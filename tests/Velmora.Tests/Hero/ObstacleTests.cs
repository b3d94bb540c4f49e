using Velmora.Engine;

namespace Velmora.Tests.Hero;

public class ObstacleTests
{
    static string Field(string plan) =>
        $"[legend]\no  SP1-Stone\n1  FTR-DirectionalFloor\n!  BUD-ButtonUnlockDoor\ns  E-RedSlime hp=1\nD  DO-Door order=Next + E-RedSlime hp=1\n[plan]\n{plan}";

    /// <summary>A stone's slide ends at the very moment when the hero pushes it again.</summary>
    [Fact]
    public void Held_pushes_follow_every_0_3_seconds()
    {
        using var game = new TestGame(
            Field(
                """
                ###########
                #@o.......#
                ###########
                """
            )
        );
        var stone = game.Stage.stones[0];
        game.Press(Key.Right);
        game.Step();
        for (var pushes = 1; pushes <= 6; pushes++)
        {
            Assert.Equal((2 + pushes, 1 + pushes), (stone.currentPosIndex.x, game.Hero.currentPosIndex.x));
            game.Wait(0.3);
        }
    }

    [Fact]
    public void Belts_carry_him_on_however_he_got_there()
    {
        using var game = new TestGame(
            Field(
                """
                #########
                #.@.....#
                #.111!..#
                #########
                """
            )
        );
        game.Hero.ReceiveAttack(new(0, -1), "Red Slime");
        game.Wait(1);
        Assert.Equal(new(5, 2), game.Hero.currentPosIndex);
        Assert.Equal(1, game.Stage.qtyButtonsUnlockDoorPressed);
        game.Hold(Key.Right, 0.05);
        game.Wait(0.5);
        Assert.Equal(new(6, 2), game.Hero.currentPosIndex);
    }

    /// <summary>A slime stands in the doorway, and another one keeps the door from opening by itself.</summary>
    [Theory]
    [InlineData(false, 1)]
    [InlineData(true, 0)]
    public void No_kill_carries_him_through_a_shut_door(bool isOpen, int row)
    {
        using var game = new TestGame(
            Field(
                """
                ###D###
                #..@..#
                #s....#
                #######
                """
            )
        );
        if (isOpen)
            game.Stage.doors[0].Open(speed: 1, playParticle: false);
        game.Hold(Key.Up, 0.05);
        game.Wait(0.5);
        Assert.Equal((1, new(3, row)), (game.Stage.currentQtyEnemies, game.Hero.currentPosIndex));
    }
}
