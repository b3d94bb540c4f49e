using Velmora.Engine;
using Velmora.Engine.Sprites;
using Velmora.World;

namespace Velmora.Tests.Props;

public class BellTests
{
    /// <summary>The way on opens though somebody still lives here; as long as it is out of sight, an arrow points to it.</summary>
    [Fact]
    public void The_last_bell_opens_the_way_on_and_shows_it()
    {
        using var game = new TestGame(
            $"""
            world  Toy
            out  Up
            [legend]
            b  BUD-ButtonUnlockDoor
            h  E-ToyHopper
            [plan]
            ###:#######
            ###O#######
            #........h#
            {string.Join('\n', Enumerable.Repeat("#.........#", 24))}
            #@bb......#
            ###########
            """
        );
        var (stage, door) = (game.Stage, game.Stage.GetExitDoor()!);
        CameraController.Instance.SetCameraLimits(stage.minCameraPosition, stage.maxCameraPosition, fixOnTop: false);
        game.Hold(Key.Right, 0.05);
        game.Wait(1);
        Assert.False(door.open);
        game.Hold(Key.Right, 0.05);
        game.Wait(0.4);
        Assert.False(door.open);
        game.Wait(0.2);
        Assert.True(door.open);
        Assert.Equal(1, stage.currentQtyEnemies);

        var sign = stage.Object.Children.First(child => child.Name == "Way Sign");
        game.Wait(1);
        Assert.Equal(1, sign.FindBelow<Sprite>()!.Alpha);
        Assert.True(sign.Position.Y < door.Object.Position.Y);
        game.Hold(Key.Up, 6);
        game.Wait(2);
        Assert.Equal(0, sign.FindBelow<Sprite>()!.Alpha);
    }
}
