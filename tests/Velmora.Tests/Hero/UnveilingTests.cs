using Velmora.Engine;
using Velmora.Engine.Sprites;

namespace Velmora.Tests.Hero;

public class UnveilingTests
{
    [Fact]
    public void A_tree_lets_him_shine_through_as_long_as_he_is_behind_it()
    {
        using var game = new TestGame(
            """
            [legend]
            t  AB-MusicTree
            [plan]
            #######
            #@....#
            #..t..#
            #######
            """
        );
        var tree = game
            .Stage.Object.FindAllBelow<Sprite>()
            .Find(sprite => sprite.Picture?.Name == "music_tree/music_tree")!;
        Assert.Equal(1, tree.Alpha);
        game.Hold(Key.Right, 0.5);
        game.Wait(0.5);
        Assert.Equal((new(3, 1), 0.4f), (game.Hero.currentPosIndex, tree.Alpha));
        game.Hold(Key.Right, 0.05);
        game.Wait(0.5);
        Assert.Equal(1, tree.Alpha);
    }
}
