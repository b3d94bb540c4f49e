using Velmora.Engine;
using Velmora.UI;

namespace Velmora.Tests.Props;

public class BellTests
{
    static TestGame Ring() =>
        new(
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

    /// <summary>The exit opens although an enemy is still alive.</summary>
    [Fact]
    public void The_last_bell_opens_the_way_on_whoever_still_lives()
    {
        using var game = Ring();
        var (stage, door) = (game.Stage, game.Stage.GetExitDoor()!);
        game.Hold(Key.Right, 0.05);
        game.Wait(1);
        Assert.False(door.open);
        Assert.True(Voices.Instance.IsSpeaking);
        game.Hold(Key.Right, 0.05);
        game.Wait(0.4);
        Assert.False(door.open);
        game.Wait(0.2);
        Assert.True(door.open);
        Assert.Equal(1, stage.currentQtyEnemies);
    }

    [Fact]
    public void A_bell_counts_once_however_often_he_steps_on_it()
    {
        using var game = Ring();
        foreach (var key in (Key[])[Key.Right, Key.Left, Key.Right])
        {
            game.Hold(key, 0.05);
            game.Wait(1);
        }
        Assert.Equal(1, game.Stage.qtyButtonsUnlockDoorPressed);
        Assert.False(game.Stage.GetExitDoor()!.open);
    }

    /// <summary>
    /// The bells themselves open the exit, so that none is left without any use. No message counts them.
    /// </summary>
    [Fact]
    public void Where_nobody_lives_any_more_the_bells_ring_by_themselves()
    {
        using var game = Ring();
        game.Stage.enemies[0].Die();
        game.Wait(0.5);
        Assert.False(Voices.Instance.IsSpeaking);
        game.Wait(0.5);
        Assert.True(game.Stage.GetExitDoor()!.open);
        Assert.All(game.Stage.buttonsUnlockDoor, bell => Assert.True(bell.pressed));
    }
}
