using Velmora.Engine;
using Velmora.UI;

namespace Velmora.Tests.UI;

public class IngameUITests
{
    [Fact]
    public void A_critical_blow_stops_the_game_for_0_15_seconds_and_ends_nobody_elses_pause()
    {
        using var game = new TestGame("#@#");
        var time = Game.Current.Time;
        var (start, text) = (time.Game.Now, IngameUI.Instance.textCritical);
        IngameUI.Instance.AnimateCritical(new(0, 0));
        game.Wait(0.3);
        Assert.Equal(0.15, time.Game.Now - start, 0.01);
        Assert.True(game.Hero.invulnerable);
        game.Wait(0.12);
        Assert.False(game.Hero.invulnerable);
        game.Wait(0.5);
        Assert.False(text.Object.IsActive);

        using var revival = game.Hero.InvulnerableHolds.Take();
        using var menu = time.Pauses.Take();
        IngameUI.Instance.AnimateCritical(new(0, 0));
        game.Wait(1);
        Assert.True(time.IsPaused && game.Hero.invulnerable);
    }

    [Theory]
    [InlineData(Key.Up, false)]
    [InlineData(Key.Down, true)]
    public void Words_go_when_he_walks_on_beneath_them(Key way, bool goesOn)
    {
        using var game = new TestGame(
            """
            #####
            #...#
            #...#
            #.@.#
            #...#
            #####
            """
        );
        var above = game.Hero.Object.Position + new System.Numerics.Vector2(0, 1);
        IngameUI.Instance.Say("Asleep", above);
        game.Wait(0.3);
        Assert.True(IngameUI.Instance.IsSpeaking);

        game.Hold(way, seconds: 0.05);
        game.Wait(0.6);

        Assert.Equal(goesOn, IngameUI.Instance.IsSpeaking);
    }

    /// <summary>The same altar stands in every temple. Players once read its two jokes again and again.</summary>
    [Fact]
    public void A_joke_is_told_again_only_when_it_may_be_forgotten()
    {
        using var game = new TestGame("###\n#@#\n###");
        bool[] Tell() => [.. Enumerable.Range(0, 3).Select(_ => IngameUI.Instance.Joke("SaysMossAltar", new(1, 1)))];
        Assert.Equal([true, true, false], Tell());
        game.Wait(300);
        Assert.Equal([false, false, false], Tell());
        game.Wait(620);
        Assert.Equal([true, true, false], Tell());
    }
}
