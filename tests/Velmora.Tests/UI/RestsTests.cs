using Velmora.Core;
using Velmora.Engine;
using Velmora.Engine.Interface;
using Velmora.Menus;
using Velmora.Presents;
using Velmora.Progression;
using Velmora.Tests.World;
using Velmora.UI;
using Velmora.World.Landscapes;

namespace Velmora.Tests.UI;

public sealed class RestsTests
{
    static IScreen Shown => ScreenManager.Instance.currentScreen!;

    /// <summary>
    /// A new level and a question are waiting for the player. Neither may stop him while he looks round, runs into the
    /// next room, and walks about there.
    /// </summary>
    [Fact]
    public void Whoever_moves_isnt_stopped_and_each_rest_brings_one_thing()
    {
        using var game = new TestCampaign();
        game.GoOnTo("forest-04");
        game.Save.AlreadyRateGame = false;
        LevelingSystem.Instance.AddXp(1000, isHard: false);
        var exit = game.Stage.GetExitDoor()!;
        game.StandBefore(exit);
        game.Places.EndStage(dontReceivePuzzleXp: false);
        // The player is on his way when his ring is full, and looks round before he leaves.
        game.Wait(1);
        Hold(Direction.Left, 0.6);
        game.StandBefore(exit);
        game.WaitUntil(() => exit.open);
        game.Wait(2);
        Assert.IsType<ScreenIngame>(Shown);
        game.Press(exit.direction);
        game.WaitUntil(() => game.Room is not null && InputManager.Instance.detectionEnabled);
        game.Release(exit.direction);
        // A new level comes at once in a temple, before he begins anything there.
        game.WaitUntil(() => Shown is ScreenLevelUp, atMost: 1);
        game.Wait(1);
        ScreenLevelUp.Instance.ButtonClaim();
        game.WaitUntil(() => Shown is ScreenIngame);
        for (var turn = 0; turn < 20; turn++)
            Hold(turn % 2 == 0 ? Direction.Left : Direction.Right, 0.3);
        for (var tap = 0; tap < 10; tap++)
        {
            game.Game.Input.PostKey(Key.Enter, isDown: tap % 2 == 0);
            game.Wait(0.2);
        }
        // The mouse is moving towards something.
        for (var move = 0; move < 10; move++)
        {
            game.Game.Input.PostTouch(InputState.MouseFinger, new(100 + move, 100), TouchPhase.Held);
            game.Wait(0.2);
        }
        Assert.IsType<ScreenIngame>(Shown);

        game.WaitUntil(() => Shown is ScreenRateGame);

        void Hold(Direction way, double seconds)
        {
            game.Press(way);
            game.Wait(seconds);
            game.Release(way);
            game.Wait(0.1);
        }
    }

    /// <summary>Both levels have come before the temple. The second one is told after the hero has gone on.</summary>
    [Fact]
    public void Of_two_new_levels_a_temple_tells_both()
    {
        using var game = new TestCampaign();
        game.GoOnTo("forest-04");
        var levels = LevelingSystem.Instance;
        for (var level = 0; level < 2; level++)
        {
            levels.AddXp(LevelingSystem.xpToNextLevel[levels.currentLevel - 1], isHard: false);
            levels.ReceiveXpAfterCompleteLevel();
        }
        game.Places.EndStage(dontReceivePuzzleXp: false);
        game.WalkThrough(game.Stage.GetExitDoor()!);
        for (var told = 0; told < 2; told++)
        {
            game.WaitUntil(static () => ScreenManager.Instance is { currentScreen: ScreenLevelUp, Animating: false });
            ScreenLevelUp.Instance.ButtonClaim();
            game.WaitUntil(static () => Shown is ScreenIngame);
            game.Press(Direction.Right);
            game.Wait(0.3);
            game.Release(Direction.Right);
        }
    }

    /// <summary>
    /// A new level waits until the hero rests, because a player whose stage is won is on his way. Whoever sets off at
    /// that very moment makes his step afterwards, and goes on as long as he holds the key.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_new_level_comes_at_a_rest_and_costs_no_step(bool isHeld)
    {
        using var game = new TestCampaign();
        game.GoOnTo("forest-04");
        game.Wait(1);
        LevelingSystem.Instance.AddXp(100, isHard: false);
        game.Places.EndStage(dontReceivePuzzleXp: false);
        game.Wait(1.5);
        Assert.IsType<ScreenIngame>(Shown);
        game.WaitUntil(() => Shown is ScreenLevelUp, atMost: 3);

        var cell = game.Hero.currentPosIndex;
        game.Press(Direction.Right);
        game.Wait(0.1);
        if (!isHeld)
            game.Release(Direction.Right);
        game.Wait(2);
        Assert.Equal(cell, game.Hero.currentPosIndex);
        ScreenLevelUp.Instance.ButtonClaim();
        game.Wait(1.2);
        var steps = game.Hero.currentPosIndex.x - cell.x;
        Assert.True(isHeld ? steps > 1 : steps == 1, $"{steps} steps");
    }

    /// <summary>
    /// The player taps a moment after the screen has begun to open. The hero once stood there afterwards.
    /// </summary>
    [Fact]
    public void A_tap_that_comes_together_with_a_new_level_still_leads_the_hero()
    {
        using var game = new TestCampaign();
        game.GoOnTo("forest-04");
        game.Wait(1);
        LevelingSystem.Instance.AddXp(100, isHard: false);
        game.Places.EndStage(dontReceivePuzzleXp: false);
        game.WaitUntil(() => Shown is ScreenLevelUp, atMost: 5);
        game.Wait(0.1);
        var goal = game.Hero.currentPosIndex + new Extensions.Vector2Int(3, 0);
        game.Game.Tap(game.Stage.Object.Position + goal.Centre + Landscape.Lift);
        game.Wait(2);
        Assert.IsType<ScreenLevelUp>(Shown);
        ScreenLevelUp.Instance.ButtonClaim();
        game.Wait(3);
        Assert.Equal(goal, game.Hero.currentPosIndex);
    }

    /// <summary>
    /// The disk may be full at any moment. The hero must not be struck while the player reads about it, and no race may
    /// be lost.
    /// </summary>
    [Fact]
    public void Bad_news_wait_until_nothing_threatens_him_and_come_one_by_one()
    {
        using var game = new TestCampaign(stage: "forest-03");
        game.WaitUntil(() => InputManager.Instance.detectionEnabled);
        LateNews.Instance.Tell("SaveFull");
        LateNews.Instance.Tell("SignInFailed");
        game.Wait(3);
        Assert.IsType<ScreenIngame>(Shown);

        game.Places.EndStage(dontReceivePuzzleXp: false);
        foreach (var news in (string[])["SaveFull", "SignInFailed"])
        {
            game.WaitUntil(() => Shown is ScreenPopup);
            Assert.Equal(game.Game.Texts[news], ScreenPopup.Instance.contentScreen.Find<Label>("Message")!.Text);
            ScreenPopup.Instance.ButtonOk();
        }
    }

    /// <summary>
    /// A player who is stuck before his first puzzle is shown the buttons at the edge, without losing a step.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Whoever_has_found_a_key_himself_is_taught_nothing_about_it(bool hasFoundIt)
    {
        using var game = new TestCampaign();
        game.GoOnTo("forest-04");
        if (hasFoundIt)
        {
            game.Game.Wait(0.2);
            ScreenIngame.Instance.ButtonRestart();
        }
        Assert.False(IsTaught());
        game.Wait(9);
        Assert.Equal(!hasFoundIt, IsTaught());

        var cell = game.Hero.currentPosIndex;
        game.Press(Direction.Right);
        game.Wait(0.1);
        game.Release(Direction.Right);
        game.Wait(0.3);
        Assert.NotEqual(cell, game.Hero.currentPosIndex);
        game.Wait(1.5);
        Assert.False(IsTaught());

        static bool IsTaught() => ScreenIngame.Instance.Top.buttonRestart.Alpha == 0;
    }
}
