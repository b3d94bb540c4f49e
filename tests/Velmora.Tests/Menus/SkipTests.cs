using Velmora.Engine.Storage;
using Velmora.Menus;
using Velmora.Tests.World;
using Velmora.TownLife;
using Velmora.UI;

namespace Velmora.Tests.Menus;

public sealed class SkipTests
{
    readonly Preferences stored = new();

    TestCampaign BeginPuzzle(string stage = "forest-04")
    {
        var game = new TestCampaign(stored);
        game.WaitUntil(() => game.Place != "" && !game.Places.IsOnTheWay);
        if (stage.Contains("hard"))
        {
            game.Places.SetOut(world: 0, stage: 1, hard: true);
            game.WaitUntil(() => game.Places is { playingHardStage: true, IsOnTheWay: false });
        }
        game.GoOnTo(stage);
        // The buttons for puzzles are introduced first.
        game.Wait(6);
        return game;
    }

    /// <summary>Each world has easy and hard stages of the same numbers, and each is paid for alone.</summary>
    [Theory]
    [InlineData("forest-04", 40)]
    [InlineData("forest-hard-01", 50)]
    public void A_puzzle_is_paid_for_once_and_free_ever_after(string stage, int worth)
    {
        stored.Set("Gems", 0);
        using (var game = BeginPuzzle(stage))
        {
            game.Save.Gems = 5;
            ScreenIngame.Instance.ButtonSkip();
            game.Wait(0.5);
            ScreenSkip.Instance.ButtonConfirmSkip();
            // The game is killed at this moment.
        }

        using var next = BeginPuzzle(stage);
        Assert.Equal(0, next.Save.Gems);
        next.Places.playingHardStage ^= true;
        ScreenIngame.Instance.ButtonSkip();
        Assert.True(ScreenManager.Instance.IsScreenOpen<ScreenSkip>(), "Its namesake isn't paid for.");
        next.Wait(0.5);
        ScreenManager.Instance.Hide(ScreenSkip.Instance);
        next.Wait(0.5);
        next.Places.playingHardStage ^= true;

        var (hero, cell, experience) = (next.Hero, next.Hero.currentPosIndex, next.Save.PlayerXp);
        ScreenIngame.Instance.ButtonSkip();
        Assert.False(ScreenManager.Instance.IsScreenOpen<ScreenSkip>());
        next.Press(Direction.Right);
        next.Wait(1.4);
        Assert.Equal(cell, hero.currentPosIndex);
        Assert.True(next.Stage.GetExitDoor()!.open);
        Assert.All(next.Stage.stones, stone => Assert.False(stone.Object.IsActive));

        next.Wait(0.5);
        Assert.NotEqual(cell, hero.currentPosIndex);
        next.Wait(1);
        Assert.Equal(experience + worth, next.Save.PlayerXp);
        var bar = ScreenIngame.Instance.contentGroup.Find<TopBar>()!;
        Assert.False(bar.buttonSkip.IsActive || bar.buttonRestart.IsActive, "There is nothing left to skip.");
    }

    [Fact]
    public void Who_lacks_gems_keeps_the_offer_and_pays_nothing()
    {
        using var game = BeginPuzzle();
        game.Save.Gems = 4;
        ScreenIngame.Instance.ButtonSkip();
        game.Wait(0.5);
        ScreenSkip.Instance.ButtonConfirmSkip();

        Assert.Equal((4, ""), (game.Save.Gems, game.Save.SkippedStages));
        Assert.True(ScreenManager.Instance.IsScreenOpen<ScreenSkip>());
        Assert.False(game.Stage.completed);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Gems_open_a_puzzle_for_ever_and_a_film_for_once(bool hasPaidGems)
    {
        using var game = BeginPuzzle();
        var stage = game.Places.currentPlayingStageId;
        ScreenManager.Instance.Open<ScreenSkip>();
        game.WaitUntil(() => !ScreenManager.Instance.Animating);
        ScreenSkip.Instance.ConfirmSkip(hasPaidGems);
        Assert.Equal(hasPaidGems, game.Save.StageAlreadySkipped(0, stage, hard: false));
    }
}
