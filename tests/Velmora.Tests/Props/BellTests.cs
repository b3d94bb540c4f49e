using Velmora.Engine;

namespace Velmora.Tests.Props;

public class BellTests
{
    /// <summary>The way on opens though somebody still lives here.</summary>
    [Fact]
    public void The_last_bell_opens_the_way_on_whoever_still_lives()
    {
        using var game = new TestGame(
            """
            world  Toy
            out  Up
            [legend]
            b  BUD-ButtonUnlockDoor
            h  E-ToyHopper
            [plan]
            ###:#######
            ###O#######
            #........h#
            #.........#
            #.........#
            #.........#
            #.........#
            #@bb......#
            ###########
            """
        );
        var (stage, door) = (game.Stage, game.Stage.GetExitDoor()!);
        game.Hold(Key.Right, 0.05);
        game.Wait(1);
        Assert.False(door.open);
        game.Hold(Key.Right, 0.05);
        game.Wait(0.4);
        Assert.False(door.open);
        game.Wait(0.2);
        Assert.True(door.open);
        Assert.Equal(1, stage.currentQtyEnemies);
    }
}
