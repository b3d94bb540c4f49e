using Velmora.Engine.Storage;
using Velmora.Presents;
using Velmora.Progression;
using Velmora.Tests.World;
using Velmora.UI;
using Velmora.World;

namespace Velmora.Tests.Progression;

public sealed class LevelingTests
{
    readonly Preferences stored = new();

    /// <summary>
    /// The experience from a won stage may bring several levels at once. Beyond the last level it doesn't count.
    /// </summary>
    [Theory]
    [InlineData(1, 0, 99, 1, 99)]
    [InlineData(1, 0, 100, 2, 0)]
    [InlineData(1, 0, 300, 3, 25)]
    [InlineData(3, 300, 600, 4, 486)]
    [InlineData(49, 10_700, 500, 50, 0)]
    [InlineData(50, 0, 500, 50, 0)]
    public void Experience_is_won_with_the_stage(int level, int xp, int gathered, int newLevel, int rest)
    {
        stored.Set("PlayerLevel", level);
        stored.Set("PlayerXp", xp);
        using var game = new TestCampaign(stored);
        var levels = LevelingSystem.Instance;
        levels.AddXp(gathered, isHard: false);
        Assert.Equal((level, xp), (game.Save.PlayerLevel, game.Save.PlayerXp));

        levels.ReceiveXpAfterCompleteLevel();
        Assert.Equal((newLevel, rest), (game.Save.PlayerLevel, game.Save.PlayerXp));
    }

    /// <summary>The player gets what the window with his new level shows.</summary>
    [Fact]
    public void Of_several_levels_gained_at_once_the_last_one_pays()
    {
        using var game = new TestCampaign(stored);
        LevelingSystem.Instance.AddXp(300, isHard: false);
        LevelingSystem.Instance.ReceiveXpAfterCompleteLevel();
        game.Wait(0.2);
        var wallet = game.Save.Wallet;
        Assert.Equal((150, 2), (wallet.Coins.Total, wallet.Gems.Total));
    }

    /// <summary>A skill counts from the moment at which its level is reached, and at each later start.</summary>
    [Fact]
    public void A_skill_is_learned_with_its_level_and_kept()
    {
        var lesson = LevelReward.All.First(reward => reward.haveAttribute);
        stored.Set("PlayerLevel", lesson.level - 1);
        using (var game = new TestCampaign(stored))
        {
            Assert.Equal(0, game.Hero.ChanceOf(lesson.attribute));
            LevelingSystem.Instance.AddXp(LevelingSystem.xpToNextLevel[lesson.level - 2], isHard: false);
            LevelingSystem.Instance.ReceiveXpAfterCompleteLevel();
            Assert.Equal(lesson.qtyAttribute, game.Hero.ChanceOf(lesson.attribute));
        }
        using var next = new TestCampaign(stored);
        Assert.Equal(lesson.qtyAttribute, next.Hero.ChanceOf(lesson.attribute));
    }

    [Fact]
    public void Only_what_is_new_teaches()
    {
        using var game = new TestCampaign(stored);
        var levels = LevelingSystem.Instance;
        levels.AddXp(14, isHard: true);
        Assert.Equal(18, levels.accumulatedXp);
        HeartLoan.Instance.IsLent = true;
        levels.AddXp(10, isHard: false);
        Assert.Equal(18 + 2 * 10, levels.accumulatedXp);

        levels.ClearAccumulatedXp();
        levels.restartedCompletedPuzzleStage = true;
        levels.AddXp(10, isHard: false);
        levels.ReceiveXpAfterCompleteLevel();
        Assert.Equal((0, 0), (levels.accumulatedXp, game.Save.PlayerXp));
    }

    [Fact]
    public void A_puzzle_teaches_once_however_often_he_solves_it()
    {
        using var game = new TestCampaign(stored);
        game.GoOnTo("forest-04");
        Assert.True(game.Stage.isPuzzle);
        var before = Learned();
        var after = Solve();
        Assert.NotEqual(before, after);
        ScreenIngame.Instance.ButtonRestart();
        game.WaitUntil(() => game.Stage is { completed: false } && !game.Places.IsOnTheWay);
        Assert.Equal(after, Solve());

        (int, int) Learned() => (game.Save.PlayerLevel, game.Save.PlayerXp);
        (int, int) Solve()
        {
            game.Places.EndStage(dontReceivePuzzleXp: false);
            game.Wait(0.2);
            return Learned();
        }
    }

    /// <summary>Whoever plays the first stage once more has still practised the later ones.</summary>
    [Fact]
    public void Practice_is_never_forgotten()
    {
        stored.Set("StagesPractised", 3);
        using var game = new TestCampaign(stored);
        game.GoOnTo("forest-01");
        Assert.Equal(3, game.Save.StagesPractised);
    }

    /// <summary>Otherwise a player could beat the first enemies of a puzzle again and again.</summary>
    [Fact]
    public void Whoever_begins_a_stage_anew_learns_anew()
    {
        using var game = new TestCampaign(stored);
        game.GoOnTo("forest-04");
        game.WaitUntil(() => game.Stage.CanRestart);
        LevelingSystem.Instance.AddXp(5, isHard: false);
        ScreenIngame.Instance.ButtonRestart();
        game.Wait(0.5);
        Assert.Equal(0, LevelingSystem.Instance.accumulatedXp);
    }

    /// <summary>
    /// The player gets the reward once, whether he takes it, presses twice, or closes the game before he has seen it.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_level_pays_once(bool takesIt)
    {
        using (var game = new TestCampaign(stored))
        {
            LevelingSystem.Instance.AddXp(100, isHard: false);
            game.Stage.enemies.ForEach(static enemy => enemy.dontDropCoins = true);
            game.Places.EndStage(dontReceivePuzzleXp: false);
            game.Wait(0.2);
            if (takesIt)
            {
                // The badge shows the new level only once the player has been told of it.
                game.WaitUntil(() => ScreenIngame.Instance.Top.ring.textCurrentLevel.Text != "1");
                Assert.IsType<ScreenLevelUp>(ScreenManager.Instance.currentScreen);
                game.Wait(0.5);
                ScreenLevelUp.Instance.ButtonClaim();
                ScreenLevelUp.Instance.ButtonClaim();
                game.Wait(6);
                Assert.Equal((100, 5), (game.Save.Coins, game.Save.Gems));
            }
        }
        using var next = new TestCampaign(stored);
        Assert.Equal((100, 5, 2), (next.Save.Coins, next.Save.Gems, LevelingSystem.Instance.currentLevel));
    }

    [Fact]
    public void Levels_are_told_in_their_order()
    {
        using var game = new TestCampaign(stored);
        var lesson = Rests.Instance.LessonHolds.Take(game.Stage);
        for (var level = 2; level <= 3; level++)
        {
            while (LevelingSystem.Instance.currentLevel < level)
            {
                LevelingSystem.Instance.AddXp(10, isHard: false);
                LevelingSystem.Instance.ReceiveXpAfterCompleteLevel();
            }
            game.Wait(3);
        }
        // A player who looks at his money in a shop doesn't see any that he couldn't explain.
        game.Save.Wallet.Settle();
        Assert.Equal((0, 0), (game.Save.Coins, game.Save.Gems));
        game.Places.EndStage(dontReceivePuzzleXp: true);
        lesson.Dispose();
        game.WaitUntil(static () => ScreenManager.Instance.currentScreen is ScreenLevelUp, atMost: 20);
        Assert.Equal("2", ScreenLevelUp.Instance.textCurrentLevel.Text);
    }

    [Fact]
    public void Whoever_runs_out_as_soon_as_the_door_opens_has_his_new_level_first()
    {
        using var game = new TestCampaign(stored);
        game.GoOnTo("forest-05");
        game.GoOnUntil(() => game.Stage.stageTransition == Stage.StageTransitionInfo.NextLocationIsCheckpoint);
        game.WaitUntil(() => InputManager.Instance.detectionEnabled);
        var (stage, door, level) = (game.Stage, game.Stage.GetExitDoor()!, game.Save.PlayerLevel);
        LevelingSystem.Instance.AddXp(5000, isHard: false);
        game.StandBefore(door);
        game.Places.EndStage(dontReceivePuzzleXp: false);
        game.Press(door.direction);
        game.WaitUntil(() => game.Save.PlayerLevel > level);
        Assert.Equal(stage, game.Places.currentStage);
    }
}
