using Velmora.Enemies;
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
        (first.hp, first.dontDropCoins, first.dontReceiveXp) = (1, true, true);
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
}
