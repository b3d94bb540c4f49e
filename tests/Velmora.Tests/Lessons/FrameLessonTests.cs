using System.Numerics;
using Velmora.Core;
using Velmora.Engine;
using Velmora.Lessons;
using Velmora.Tests.World;
using Velmora.UI;
using Velmora.World.Landscapes;

namespace Velmora.Tests.Lessons;

public sealed class FrameLessonTests
{
    const string Room = """
        name        A Red One
        place       stage
        world       Forest
        set         normal
        number      1
        in          Left
        out         Right
        extras      no-banner second-blow

        [legend]
        r  E-RedSlime hp=2 path=R1L1

        [plan]
        #########
        #.......#
        #.......#
        :I..r..O:
        #.......#
        #.......#
        #########
        """;

    /// <summary>The world stood still until he had struck, or stepped out, a second time. Then he did both.</summary>
    [Theory]
    [InlineData("GoldenFrameHint", "key")]
    [InlineData("GoldenFrameHint", "tap")]
    [InlineData("GoldenFrameHint", "flick")]
    [InlineData("RedFrameHint", "key")]
    [InlineData("RedFrameHint", "tap")]
    [InlineData("RedFrameHint", "flick")]
    public void One_answer_to_a_frame_is_enough(string words, string hand)
    {
        var isRed = words == "RedFrameHint";
        using var game = Strike(knowsSecondBlow: isRed, out var enemy);
        var news = ScreenNotifications.Instance;
        game.WaitUntil(() => news.IsTelling);
        Assert.Equal(game.Game.Texts[words], news.transformNotification.Text.Text);
        Assert.True(game.Game.Time.IsPaused);

        game.Wait(0.3);
        var cell = game.Hero.currentPosIndex;
        var way = isRed ? Direction.Down : cell.DirectionTo(enemy.currentPosIndex);
        if (hand == "tap")
            Game.Current.Tap((cell + way).Centre + Landscape.Lift, seconds: 0.1);
        else if (hand == "flick")
            Flick(way);
        else
        {
            game.Press(way);
            game.Wait(0.1);
            game.Release(way);
        }
        game.Wait(0.1);
        Assert.False(game.Game.Time.IsPaused);
        game.Wait(0.6);
        // A key leads over the beaten enemy, but a tap has only asked for a blow.
        Assert.Equal((hand == "tap" && !isRed ? cell : cell + way, !isRed), (game.Hero.currentPosIndex, enemy.dead));
        game.Wait(1);
        Assert.False(news.IsTelling);
        Assert.True(game.Save.KnowsSecondBlow, "He would be told again.");
    }

    /// <summary>
    /// A quick answer ends the wait, too, as soon as the text could be read. The world stood still for six seconds.
    /// </summary>
    [Fact]
    public void A_quick_answer_counts()
    {
        using var game = new TestCampaign(maps: new() { ["forest-01"] = Room }, stage: "forest-01");
        game.WaitUntil(() => game.Hero.canMove && !game.Places.IsOnTheWay);
        game.Hero.StartRoutine(Hints.Instance.TellNow("RedFrameHint", isTrue: static () => true));
        game.Wait(0.3);
        Game.Current.Tap(game.Hero.Object.Position, seconds: 0.1);
        Assert.True(game.Game.Time.IsPaused);
        game.Wait(1);
        Assert.False(game.Game.Time.IsPaused);
    }

    /// <summary>A thumb moves a little way and goes up again, within a tenth of a second.</summary>
    static void Flick(Direction way)
    {
        var (game, begin, steps) = (Game.Current, new Vector2(300, 900), 12);
        for (var i = 0; i <= steps; i++)
        {
            // The window's y grows downwards.
            var place = begin + 90f * i / steps * way.ToVector2() * new Vector2(1, -1);
            game.Input.PostTouch(
                1,
                place,
                i == 0 ? TouchPhase.Began
                    : i == steps ? TouchPhase.Ended
                    : TouchPhase.Held
            );
            game.Step();
        }
    }

    /// <summary>Returns a game in which the hero has just struck an enemy that needs a second blow.</summary>
    static TestCampaign Strike(bool knowsSecondBlow, out Enemy enemy)
    {
        var game = new TestCampaign(maps: new() { ["forest-01"] = Room }, stage: "forest-01");
        game.Save.KnowsSecondBlow = knowsSecondBlow;
        game.WaitUntil(() => game.Hero.canMove && !game.Places.IsOnTheWay);
        game.Wait(2);
        var foe = enemy = game.Stage.enemies[0];
        game.StandOn(enemy.currentPosIndex + Direction.Left);
        game.Press(Direction.Right);
        game.WaitUntil(() => foe.hp == 1);
        game.Release(Direction.Right);
        return game;
    }
}
