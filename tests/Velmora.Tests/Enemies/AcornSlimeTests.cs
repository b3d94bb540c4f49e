using Velmora.Engine;
using Velmora.Engine.Sprites;

namespace Velmora.Tests.Enemies;

public class AcornSlimeTests
{
    /// <summary>The blow that takes the slime's helmet makes it strike back, before a third blow can kill it.</summary>
    [Theory]
    [InlineData(false, 1)]
    [InlineData(true, 2)]
    public void Hammering_costs_a_heart_and_stepping_aside_does_not(bool stepsAside, int heartsLeft)
    {
        using var game = new TestGame(
            """
            [legend]
            a  E-AcornSlime
            [plan]
            #######
            #..@a.#
            #.....#
            #######
            """
        );
        var slime = game.Wake();
        game.Wait(1);
        Assert.Equal("acorn_slime", Looks());
        game.Hold(Key.Right, stepsAside ? 0.05 : 4);
        Assert.Equal("red_slime", Looks());
        if (stepsAside)
        {
            game.Wait(0.6);
            Assert.True(slime.IsWarning);
            game.Hold(Key.Down, 0.05);
            game.Wait(1);
            game.Hold(Key.Up, 0.05);
            game.Wait(0.3);
            game.Hold(Key.Right, 1.5);
        }
        Assert.Equal((true, heartsLeft), (slime.dead, game.Hero.HP));

        string Looks() => slime.Object.FindAllBelow<Animator>().First().Subject!.Name;
    }
}
