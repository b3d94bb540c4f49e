using Velmora.Lessons;
using Velmora.Tests.World;
using Velmora.UI;
using Velmora.World.Landscapes;

namespace Velmora.Tests.Lessons;

public sealed class HintsTests
{
    /// <summary>The reason for a hint lasts longer than the hint, but a player who has read it once knows.</summary>
    [Theory]
    [InlineData("forest-05", "bells")]
    [InlineData("forest-05", "hearts")]
    [InlineData("forest-04", "pushes")]
    [InlineData("forest-05", "moles")]
    public void Each_rule_is_told_once(string stage, string rule)
    {
        using var game = new TestCampaign();
        game.GoOnTo(stage);
        game.Hero.InvincibleHolds.Take(game.Stage);
        game.Save.KnowsBells = false;
        game.Save.KnowsTempleHearts = false;
        game.Save.KnowsPushes = false;
        game.Save.KnowsMoles = rule != "moles";
        if (rule == "bells")
            game.Stage.qtyButtonsUnlockDoorPressed = 1;
        else if (rule == "hearts")
        {
            game.Hero.HP = 1;
            game.Places.EndStage(dontReceivePuzzleXp: true);
        }
        else if (rule == "moles")
            game.StandOn(game.Stage.enemies[0].currentPosIndex + Direction.Left + Direction.Left);
        else
        {
            // The first tap only leads up to the stone, and a single push may have been a slip.
            PushByTap(game);
            PushByTap(game);
            game.Wait(3);
            Assert.False(ScreenNotifications.Instance.IsTelling);
            PushByTap(game);
        }
        game.WaitUntil(static () => ScreenNotifications.Instance.IsTelling, atMost: 20);
        game.WaitUntil(static () => !ScreenNotifications.Instance.IsTelling);
        for (var second = 0; second < 10; second++)
        {
            Assert.False(ScreenNotifications.Instance.IsTelling, $"It comes again after {second} s.");
            game.Wait(1);
        }
    }

    /// <summary>
    /// "Hold the stone" once came when the puzzle was solved, and "hold the button on an enemy" went along into the
    /// next room.
    /// </summary>
    [Fact]
    public void A_hint_goes_with_what_it_is_about_and_comes_again_until_it_has_been_read()
    {
        using var game = new TestCampaign();
        game.GoOnTo("forest-05");
        game.Places.EndStage(dontReceivePuzzleXp: true);
        var (isThere, isKnown) = (true, false);
        Hints.Instance.Teach("PushHint", () => isThere && !isKnown, () => isKnown = true);

        See(seconds: 1);
        isThere = false;
        game.Wait(0.4);
        Assert.False(ScreenNotifications.Instance.IsTelling);
        Assert.False(isKnown);

        isThere = true;
        See(seconds: 3);
        game.GoOnTo("forest-06");
        Assert.False(ScreenNotifications.Instance.IsTelling);
        Assert.True(isKnown);

        void See(double seconds)
        {
            game.WaitUntil(static () => ScreenNotifications.Instance.IsTelling, atMost: 20);
            game.Wait(seconds);
            Assert.True(ScreenNotifications.Instance.IsTelling);
        }
    }

    /// <summary>He has already pushed cell by cell, and the hint would come with the next push.</summary>
    [Fact]
    public void Who_holds_a_stone_by_himself_isnt_told_to()
    {
        using var game = new TestCampaign();
        game.GoOnTo("forest-04");
        PushByTap(game);
        PushByTap(game);
        PushByTap(game, seconds: 0.6);
        PushByTap(game);
        for (var second = 0; second < 12; second++)
        {
            Assert.False(ScreenNotifications.Instance.IsTelling, $"He is told after {second} s.");
            game.Wait(1);
        }
    }

    /// <summary>Sends the hero to the nearest stone by a tap on it, as somebody does who doesn't know better.</summary>
    static void PushByTap(TestCampaign game, double seconds = 0.05)
    {
        var stone = game.Stage.stones[0];
        game.Game.Tap(stone.Object.Position + Landscape.Lift, seconds);
        game.Wait(2);
    }

    /// <summary>Players forgot rules that came three at a time in the middle of a fight.</summary>
    [Fact]
    public void Rules_come_one_by_one_and_never_in_a_fight()
    {
        using var game = new TestCampaign();
        game.GoOnTo("forest-05");
        var enemy = game.Stage.enemies[0];
        game.StandOn(enemy.currentPosIndex + Direction.Left);
        var (told, read) = (new List<string>(), new List<string>());
        foreach (var rule in (string[])["TapHint", "PushHint"])
            Hints.Instance.Teach(() => !told.Contains(rule), () => Tell(rule));
        game.Hero.InvincibleHolds.Take(game.Stage);
        game.Wait(3);
        Assert.Empty(told);

        game.Places.EndStage(dontReceivePuzzleXp: true);
        game.WaitUntil(() => told.Count == 2, atMost: 30);
        Assert.Equal(["", "TapHint"], read);

        void Tell(string rule)
        {
            // Notes which rule had been read by the time the next one came.
            read.Add(ScreenNotifications.Instance.IsTelling ? "too early" : told.LastOrDefault(""));
            told.Add(rule);
            ScreenNotifications.Instance.ShowDefaultNotification(rule);
        }
    }
}
