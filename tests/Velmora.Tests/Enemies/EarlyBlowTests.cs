using System.Numerics;
using Velmora.Bosses;
using Velmora.Engine;

namespace Velmora.Tests.Enemies;

public sealed class EarlyBlowTests
{
    public static TheoryData<string> Kinds =>
        [
            .. Templates
                .Marked(typeof(Enemy).Assembly)
                .Where(one => one.Type.IsSubclassOf(typeof(Enemy)) && one.Type.Namespace != typeof(Boss).Namespace)
                .Where(one => Parameters.Parse(one.Mark.Parameters).Number("hp", 1) > 1)
                .Select(one => one.Mark.Name),
        ];

    [Theory]
    [MemberData(nameof(Kinds))]
    public void Struck_before_it_wakes_it_lives_as_always(string kind)
    {
        using var game = new TestGame(
            $"""
            [plan]
            #########
            #@......#
            #.......#
            #....e..#
            #.......#
            #########

            [legend]
            e  {kind}
            """
        );
        game.Stage.SpawnEnemies(dontWake: true, instantSpawn: true);
        var enemy = game.Stage.enemies[0];
        enemy.ReceiveAttack(-Vector2.UnitX, damage: 1, isCritical: false);
        game.Wait(0.3);
        game.Stage.WakeEnemies();

        var canBeBeaten = false;
        for (var steps = 0; steps < 1200 && !enemy.dead; steps++)
        {
            game.Step();
            canBeBeaten |= enemy is { invulnerable: false, isHidden: false } && steps > 600;
            Assert.InRange(Vector2.Distance(enemy.Object.LocalPosition, enemy.currentPosIndex.Centre), 0, 1.5f);
        }
        Assert.True(canBeBeaten || enemy.dead || enemy.isHidden);
    }
}
