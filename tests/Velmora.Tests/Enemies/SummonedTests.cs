using Velmora.Engine.Sprites;
using Velmora.Engine.Tweens;
using Velmora.Progression;
using Velmora.Tests.World;

namespace Velmora.Tests.Enemies;

public class SummonedTests
{
    /// <summary>All enemies that a boss calls come from one pool. None may keep anything from its last death.</summary>
    [Theory]
    [InlineData("E-SeedShooter")]
    [InlineData("E-ToyHopperBoss")]
    [InlineData("E-WigSlime")]
    public void Who_was_beaten_comes_again_as_new(string template)
    {
        using var game = new TestCampaign(stage: "forest-17");
        var boss = game.Stage.GetBoss()!;
        var cell = new Vector2Int(3, 8);
        var first = Throw();
        first.hp = 1;
        first.dontDropCoins = true;
        first.dontReceiveXp = true;
        Assert.True(first.ReceiveAttack(default, 1, isCritical: false));
        game.Wait(4);
        Assert.False(first.Object.IsActive);
        // Otherwise a player could learn without end from whatever a boss throws.
        Assert.Equal(0, LevelingSystem.Instance.accumulatedXp);

        var second = Throw();
        Assert.Same(first, second);
        Assert.Equal((false, second.maxHp), (second.dead, second.hp));
        Assert.False(second.dontDropCoins || second.dontReceiveXp);
        Assert.Equal(second.Object, game.Places.Grid.GetAboveFloorTransform(second.currentPosIndex));
        Assert.Equal(1, second.Object.FindBelow<Animator>()!.Get<Sprite>()!.Alpha);

        Enemy Throw()
        {
            var enemy = Summoned.Throw(template, boss, cell, new(1, Ease.Linear, 0.3f, 0.5f, 0.5f), "Test");
            game.Wait(1.1);
            return enemy;
        }
    }

    [Fact]
    public void A_wound_unfolds_the_hearts_in_each_life()
    {
        using var game = new TestCampaign(stage: "forest-17");
        for (var life = 0; life < 2; life++)
        {
            var toss = new Toss(1, Ease.Linear, 0.3f, 0.5f, 0.5f);
            var slime = Summoned.Throw("E-RedSlime", game.Stage.GetBoss()!, new(3, 8), toss, "Test");
            game.Wait(1.1);
            slime.ReceiveAttack(default, 1, isCritical: false);
            game.Wait(0.6);
            Assert.Equal(1, slime.Object.FindBelow<HealthHud>()!.Object.LocalScale.Y, 0.01f);
            slime.Kill();
            game.Wait(4);
        }
    }

    /// <summary>
    /// The first note falls after two of its three hops. The next one may burst only after three of its own.
    /// </summary>
    [Fact]
    public void A_bomb_note_that_comes_again_makes_all_its_hops()
    {
        using var game = new TestCampaign(stage: "forest-17");
        using var safe = game.Hero.InvulnerableHolds.Take();
        var boss = game.Stage.GetBoss()!;
        game.StandOn(new(3, 10));
        var first = Throw();
        game.WaitUntil(() => Hops() == 2);
        first.Kill();
        game.Wait(4);
        game.Sounds.Clear();
        Assert.Same(first, Throw());
        game.WaitUntil(() => game.Sounds.Contains("enemy_musicOtamatone_explosion_alert"));
        Assert.Equal(3, Hops());

        int Hops() => game.Sounds.Count(static sound => sound == "enemy_musicOtamatone_step_jump");

        Enemy Throw() => Summoned.Throw("E-BombNote", boss, new(3, 8), new(1, Ease.Linear, 0.3f, 0.5f, 0.5f), "Test");
    }

    /// <summary>
    /// Whoever wakes just before the end of the throw stood beside the middle of all cells from then on.
    /// </summary>
    [Fact]
    public void Who_was_thrown_hops_from_middle_to_middle()
    {
        using var game = new TestCampaign(stage: "forest-17");
        using var safe = game.Hero.InvulnerableHolds.Take();
        var toss = new Toss(1, Ease.Linear, 0.3f, 0.5f, 0.5f);
        var doll = Summoned.Throw("E-ToyMatryoshkaSmall", game.Stage.GetBoss()!, new(3, 8), toss, "Test");
        game.WaitUntil(() => doll.currentPosIndex != new Vector2Int(3, 8));
        game.Wait(0.3);
        Assert.Equal(doll.currentPosIndex.Centre, doll.Object.LocalPosition);
    }

    /// <summary>
    /// The arrow went on pointing at the empty cell, and at the next enemy that came out of the pool.
    /// </summary>
    [Fact]
    public void Nothing_points_at_an_enemy_that_has_vanished()
    {
        using var game = new TestCampaign(stage: "forest-17");
        var toss = new Toss(1, Ease.Linear, 0.3f, 0.5f, 0.5f);
        var slime = Summoned.Throw("E-RedSlime", game.Stage.GetBoss()!, new(3, 8), toss, "Test");
        game.Wait(1.1);
        EnemyIndicator.Mark(slime);
        slime.Die();
        game.Wait(0.5);
        Assert.Null(slime.Object.FindBelow<EnemyIndicator>());
    }
}
