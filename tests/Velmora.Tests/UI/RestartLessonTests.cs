using Velmora.Engine;
using Velmora.Tests.World;
using Velmora.UI;

namespace Velmora.Tests.UI;

public sealed class RestartLessonTests
{
    /// <summary>
    /// The help once appeared while the player looked at his first puzzle, and swallowed his first swipe.
    /// </summary>
    [Fact]
    public void Help_about_a_puzzle_waits_until_he_seems_stuck_and_takes_no_press()
    {
        using var game = new TestCampaign();
        game.Game.Outside.Screen.Resize(450, 900);
        game.GoOnTo("forest-04");
        game.WaitUntil(() => !game.Places.IsOnTheWay && game.Hero.canMove);
        game.Wait(5);
        Assert.False(game.Game.Time.IsPaused, "He still looks.");

        game.WaitUntil(() => game.Game.Time.IsPaused);
        game.Wait(0.3);
        var cell = game.Hero.currentPosIndex;
        game.Game.Input.PostTouch(1, new(200, 650), TouchPhase.Began);
        game.Wait(0.05);
        game.Game.Input.PostTouch(1, new(280, 650), TouchPhase.Held);
        game.Wait(0.05);
        game.Game.Input.PostTouch(1, new(280, 650), TouchPhase.Ended);
        game.Wait(0.5);
        Assert.Equal((false, cell + Direction.Right), (game.Game.Time.IsPaused, game.Hero.currentPosIndex));
        game.Wait(20);
        Assert.Equal((false, true), (game.Game.Time.IsPaused, game.Save.KnowsRestart));
    }

    /// <summary>The help has already begun to wait for him when he finds one of the buttons.</summary>
    [Fact]
    public void Who_finds_the_buttons_himself_needs_no_help()
    {
        using var game = new TestCampaign();
        game.Game.Outside.Screen.Resize(450, 900);
        game.GoOnTo("forest-04");
        game.WaitUntil(() => !game.Places.IsOnTheWay && game.Hero.canMove);
        game.Wait(5);
        ScreenIngame.Instance.ButtonSkip();
        game.Wait(1);
        ScreenManager.Instance.currentScreen!.Back();
        for (var second = 0; second < 15; second++)
        {
            game.Wait(1);
            Assert.False(game.Game.Time.IsPaused, $"It comes after {second} s.");
        }
    }
}
