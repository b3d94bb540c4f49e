using System.Numerics;
using Velmora.Engine;
using Velmora.Tests.Shops;
using Velmora.Tests.World;
using Velmora.UI;
using Velmora.World;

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

    /// <summary>A word that was placed once more after it had begun to rise stayed invisible for ever.</summary>
    [Fact]
    public void A_word_over_the_fight_is_seen_as_a_whole_and_goes()
    {
        using var game = new TestGame("#@#");
        var (words, text) = (IngameUI.Instance, IngameUI.Instance.textEvasion);
        foreach (
            var tell in (Action<Vector2>[])
                [
                    words.AnimateEvasion,
                    words.AnimateBlocked,
                    words.AnimateTooEarly,
                    words.AnimateQuestion,
                    words.AnimateAwake,
                ]
        )
        {
            tell(new(1.5f, 100));
            game.Wait(0.3);
            Assert.Equal((true, 1), (text.Object.IsActive, text.Tint.A));
            Assert.True(CameraController.Instance.Shows(text.Object.Position));
            game.Wait(0.5);
            Assert.False(text.Object.IsActive);
        }
    }

    /// <summary>Below the whole bar, a word lay across the back of a hero in a stage's upper rows.</summary>
    [Fact]
    public void A_word_rises_higher_where_no_part_of_the_bar_hangs()
    {
        using var game = new TestCampaign(stage: "forest-03");
        game.Wait(3);
        Game.Current.Canvas.ArrangeNow();
        var camera = CameraController.Instance;
        Assert.True(HighestAt(0) > HighestAt(-0.5f));
        Assert.True(HighestAt(0) > HighestAt(0.5f));

        float HighestAt(float share) =>
            WorldText.OverHead(camera.Goal + camera.ViewSize * new Vector2(share, 0.5f), new Vector2(1, 0.5f)).Y;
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
        var above = game.Hero.Object.Position + new Vector2(0, 1);
        Voices.Instance.Say("Asleep", above);
        game.Wait(0.3);
        Assert.True(Voices.Instance.IsSpeaking);

        game.Hold(way, seconds: 0.05);
        game.Wait(0.6);

        Assert.Equal(goesOn, Voices.Instance.IsSpeaking);
    }

    /// <summary>
    /// Players once read the same jokes again within ten minutes, because the game had been closed meanwhile.
    /// </summary>
    [Fact]
    public void No_joke_comes_again_before_all_others_have_been_read()
    {
        using var he = new Customer();
        var read = new List<string>();
        for (var evening = 0; evening < 4; evening++)
        {
            he.Restart();
            for (var meeting = 0; meeting < 2; meeting++)
            {
                Assert.True(Voices.Instance.SayNext("SignWayOn", new(1, 1)));
                read.Add(he.Save.ReadLines.Split(',')[^1]);
            }
            Assert.Equal(evening == 0, Voices.Instance.Joke("SaysMossAltar", new(1, 1)));
            Assert.Equal(evening == 0, Voices.Instance.Joke("SaysMossAltar", new(1, 1)));
        }
        Assert.Equal(8, read.Distinct().Count());
    }

    /// <summary>Players ran into signs that stayed silent, because the words would have hidden a fight.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void What_a_fight_keeps_from_being_said_comes_after_it_if_he_still_stands_there(bool stays)
    {
        using var game = new TestGame(
            "[legend]\ns  E-BlueSlime hp=3\n[plan]\n#######\n#..s..#\n#@....#\n#.....#\n#######"
        );
        var slime = game.Stage.enemies[0];
        Assert.False(Voices.Instance.SayNext("SignWayOn", game.Hero.Object.Position));
        game.Wait(1);
        Assert.False(Voices.Instance.IsSpeaking);

        if (!stays)
            game.Hold(Key.Down, seconds: 0.05);
        game.Wait(0.5);
        slime.Die();
        game.Wait(1);
        Assert.Equal(stays, Voices.Instance.IsSpeaking);
    }
}
