using Velmora.Engine.Storage;
using Velmora.Menus;
using Velmora.Tests.World;
using Velmora.UI;

namespace Velmora.Tests.Menus;

public sealed class SkipTests
{
    readonly Preferences stored = new();

    TestCampaign BeginPuzzle()
    {
        var game = new TestCampaign(stored);
        game.WaitUntil(() => game.Place != "");
        game.GoOnTo("forest-04");
        // The buttons for puzzles are introduced first.
        game.Wait(6);
        return game;
    }

    [Fact]
    public void A_puzzle_is_paid_for_once_and_free_ever_after()
    {
        stored.Set("Gems", 0);
        using (var game = BeginPuzzle())
        {
            game.Save.Gems = 5;
            ScreenIngame.Instance.ButtonSkip();
            game.Wait(0.5);
            ScreenSkip.Instance.ButtonConfirmSkip();
            // The game is killed at this moment.
        }

        using var next = BeginPuzzle();
        Assert.Equal(0, next.Save.Gems);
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
        Assert.Equal(experience + 40, next.Save.PlayerXp);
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
