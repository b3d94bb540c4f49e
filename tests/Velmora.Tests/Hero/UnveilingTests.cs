using Velmora.Engine;
using Velmora.Engine.Sprites;
using Velmora.Props;

namespace Velmora.Tests.Hero;

public class UnveilingTests
{
    [Theory]
    [InlineData("AB-MusicTree")]
    [InlineData("AB-ForestTree")]
    public void A_tree_lets_him_shine_through_as_long_as_he_is_behind_it(string kind)
    {
        using var game = new TestGame(
            $"""
            [legend]
            t  {kind}
            [plan]
            #######
            #@....#
            #..t..#
            #######
            """
        );
        var tree = game.Stage.Object.FindBelow<AnimatedBlock>()!.Object.Child("Picture")!.Get<Sprite>()!;
        Assert.Equal(1, tree.Alpha);
        game.Hold(Key.Right, 0.5);
        game.Wait(0.5);
        Assert.Equal((new(3, 1), 0.4f), (game.Hero.currentPosIndex, tree.Alpha));
        game.Hold(Key.Right, 0.05);
        game.Wait(0.5);
        Assert.Equal(1, tree.Alpha);
    }

    /// <summary>
    /// He rises again in a temple, where a globe leaves half of him visible. That isn't enough there, either.
    /// </summary>
    [Fact]
    public void A_globe_that_hides_half_of_him_turns_transparent_in_peace_too()
    {
        using var game = new TestGame(
            """
            [legend]
            g  B-StarGlobe
            [plan]
            ######
            #....#
            #..@.#
            #.g&.#
            ######
            """
        );
        game.Wait(0.5);
        Assert.True(game.Stage.IsCalm);
        Assert.Equal(0.4f, game.Stage.Object.FindBelow<Landmark>()!.Object.Child("Picture")!.Get<Sprite>()!.Alpha);
    }

    /// <summary>A transparent loudspeaker would look as if it were used up.</summary>
    [Fact]
    public void A_loudspeaker_that_he_pushes_down_stays_solid()
    {
        using var game = new TestGame(
            """
            world Music
            [plan]
            ###
            #@#
            #o#
            #.#
            #.#
            ###
            """
        );
        var stone = game.Stage.stones[0].Object.Child("Body")!.Get<Sprite>()!;
        game.Hold(Key.Down, 0.05);
        for (var i = 0; i < 60; i++)
        {
            game.Step();
            Assert.Equal(1, stone.Alpha);
        }
        Assert.Equal(new(1, 2), game.Hero.currentPosIndex);
    }

    /// <summary>The hero himself stands beside the tree.</summary>
    [Fact]
    public void A_tree_hides_nobody_who_is_about_to_strike()
    {
        using var game = new TestGame(
            """
            [legend]
            m  E-Mole
            t  AB-MusicTree
            [plan]
            #######
            #@..m.#
            #...t.#
            #######
            """
        );
        var tree = game.Stage.Object.FindBelow<AnimatedBlock>()!.Object.Child("Picture")!.Get<Sprite>()!;
        var mole = game.Wake();
        game.Hold(Key.Right, 0.3);
        Assert.Equal(1, tree.Alpha);
        game.WaitUntil(() => mole.IsWarning);
        game.Wait(0.2);
        Assert.Equal((true, 0.4f), (mole.IsWarning, tree.Alpha));
    }
}
