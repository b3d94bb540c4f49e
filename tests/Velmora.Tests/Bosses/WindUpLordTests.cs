using Velmora.Bosses;
using Velmora.Engine.Time;
using Velmora.Tests.World;
using Velmora.World;

namespace Velmora.Tests.Bosses;

public class WindUpLordTests
{
    /// <summary>
    /// The Lord lands on the hero and pushes him on, or to the next free side. If the hero can't be pushed, the Lord
    /// moves aside.
    /// </summary>
    [Theory]
    [InlineData(5, 12, false, 5, 13)]
    [InlineData(5, 15, false, 4, 15)]
    [InlineData(1, 15, false, 2, 15)]
    [InlineData(1, 15, true, 1, 15)]
    public void Nobody_stays_below_him(int x, int row, bool isSafe, int pushedX, int pushedRow)
    {
        using var game = new TestCampaign(stage: "toy-13");
        var lord = (BossToy)game.Stage.GetBoss()!;
        game.WaitUntil(() => game.Sounds.Contains("enemy_toyBoss_jump_pre_1000ms"));
        game.StandOn(new(x, row));
        using var safe = isSafe ? game.Hero.InvulnerableHolds.Take() : null;
        game.WaitUntil(() => game.Sounds.Contains("enemy_toyBoss_step"));
        game.Wait(1);
        Assert.Equal(new(pushedX, pushedRow), game.Hero.currentPosIndex);
        Assert.Equal(isSafe ? 2 : 1, game.Hero.HP);
        Assert.Same(lord.Object, game.Places.Grid.GetAboveFloorTransform(lord.currentPosIndex));
        Assert.Equal(isSafe, lord.currentPosIndex != new Vector2Int(x, row));
    }

    /// <summary>The hero takes two quick steps across the marked cell, just before the Lord lands there.</summary>
    [Fact]
    public void Nobody_runs_below_him_for_good()
    {
        using var game = new TestCampaign(stage: "toy-13");
        var lord = (BossToy)game.Stage.GetBoss()!;
        game.WaitUntil(() => game.Sounds.Contains("enemy_toyBoss_jump_pre_1000ms"));
        game.StandOn(new(5, 12));
        game.WaitUntil(() => game.Sounds.Contains("enemy_toyBoss_jump"));
        game.Wait(0.1);
        game.StandOn(new(6, 12));
        game.Wait(lord.jumpTime - 0.1 - 0.17);
        for (var presses = 0; presses < 2; presses++)
        {
            game.Press(Direction.Left);
            game.Wait(0.05);
            game.Release(Direction.Left);
            game.Wait(0.05);
        }
        game.Wait(3);
        Assert.NotEqual(lord.currentPosIndex, game.Hero.currentPosIndex);
    }

    /// <summary>The great blow must not throw the hero against the Lord, who would strike him again.</summary>
    [Theory]
    [InlineData(0, -1, Direction.Up)]
    [InlineData(0, 2, Direction.Down)]
    [InlineData(-1, 1, Direction.Left)]
    [InlineData(2, -1, Direction.Right)]
    public void His_great_blow_throws_everybody_away_from_him(int x, int row, Direction away)
    {
        using var game = new TestCampaign(stage: "toy-13");
        var lord = (BossToy)game.Stage.GetBoss()!;
        game.StandOn(new(5, 10));
        using (game.Hero.InvulnerableHolds.Take())
            game.WaitUntil(() => game.Sounds.Contains("enemy_toyBoss_attack_alert"), atMost: 30);
        var cell = lord.currentPosIndex + new Vector2Int(x, row);
        game.StandOn(cell);
        game.Wait(2);
        Assert.Equal(cell + away, game.Hero.currentPosIndex);
    }

    /// <summary>
    /// A blow at the very end of the Lord's weak moment still counts. Afterwards he must not jump twice at a time.
    /// </summary>
    [Fact]
    public void However_late_he_is_hit_he_fights_on_as_one()
    {
        using var game = new TestCampaign(stage: "toy-13");
        using var safe = game.Hero.InvulnerableHolds.Take();
        var lord = (BossToy)game.Stage.GetBoss()!;
        game.WaitUntil(() => lord.IsOpen, atMost: 30);
        game.Wait(3 - 1.0 / GameTime.StepsPerSecond);
        Assert.True(lord.ReceiveAttack(default, 1, isCritical: false));
        game.Sounds.Clear();
        game.Wait(0.5 + 3 * (0.5 + 0.8 + lord.jumpTime + 0.88));
        Assert.Equal(3, game.Sounds.Count(sound => sound == "enemy_toyBoss_jump_pre_800ms"));
        Assert.Equal(3, lord.hp);
    }

    /// <summary>Nobody is beaten for a minute, but the arena must not fill up.</summary>
    [Fact]
    public void At_most_four_of_his_guests_are_there_at_a_time()
    {
        using var game = new TestCampaign(stage: "toy-13");
        using var safe = game.Hero.InvulnerableHolds.Take();
        var lord = game.Stage.GetBoss()!;
        var most = 0;
        for (var second = 0; second < 60; second++)
        {
            game.Wait(1);
            most = Math.Max(most, Summoned.CountOf(lord));
        }
        Assert.Equal(4, most);
    }

    /// <summary>The Lord has landed where the hero died, so the hero revives beside him.</summary>
    [Fact]
    public void A_hero_who_revives_below_him_hurts_nobody()
    {
        using var game = new TestCampaign(stage: "toy-13");
        var lord = (BossToy)game.Stage.GetBoss()!;
        game.WaitUntil(() => game.Sounds.Contains("enemy_toyBoss_jump"));
        game.Hero.HP = 1;
        game.Hero.ReceiveAttack(default, "Test");
        game.Wait(2);
        Assert.Equal(game.Hero.currentPosIndex, lord.currentPosIndex);

        game.Hero.Revive();
        game.Wait(2);
        Assert.Equal((lord.maxHp, false), (lord.hp, lord.dead));
        Assert.Equal(TileCodes.BOSS, game.Places.Grid.GetAboveFloorId(lord.currentPosIndex));
        Assert.Equal(TileCodes.PLAYER, game.Places.Grid.GetAboveFloorId(game.Hero.currentPosIndex));
    }
}
