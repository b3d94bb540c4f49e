using System.Numerics;
using Velmora.Enemies.Toy;
using Velmora.Engine;
using Velmora.Engine.Sprites;

namespace Velmora.Tests.Enemies.Toy;

public class NestingDollTests
{
    const string Playroom = """
        [legend]
        d  E-ToyMatryoshka
        [plan]
        ###########
        #.........#
        #.........#
        #....d....#
        #.........#
        #.........#
        ##########.
        #@.........
        ###########
        """;

    [Fact]
    public void Small_ones_land_one_after_another_until_four_live_and_outlive_her()
    {
        using var game = new TestGame(Playroom);
        var doll = game.Wake();
        var woke = Game.Current.Time.Game.Now;
        foreach (
            var (moment, living) in ((double, int)[])[(1.28, 0), (1.32, 1), (4.58, 1), (4.62, 2), (11.3, 4), (30, 4)]
        )
        {
            game.Wait(moment - Game.Current.Time.Game.Now + woke);
            Assert.Equal(living, Small(game).Count);
            Assert.Equal(1 + living, game.Stage.currentQtyEnemies);
        }

        Small(game)[0].Kill();
        game.Wait(3.3);
        Assert.Equal(4, Small(game).Count);
        doll.Kill();
        game.Wait(5);
        Assert.Equal(4, Small(game).Count);
        Small(game).ForEach(small => small.Kill());
        Assert.True(game.Stage.completed);
    }

    /// <summary>
    /// A doll that lands on the hero strikes him and disappears. It doesn't count among the enemies that have to be
    /// beaten.
    /// </summary>
    [Fact]
    public void One_that_lands_on_him_hurts_and_vanishes()
    {
        using var game = new TestGame(
            """
            [legend]
            d  E-ToyMatryoshka
            [plan]
            ####
            #d@#
            ####
            """
        );
        game.Wake();
        game.Wait(1.25);
        Assert.Equal(2, game.Hero.HP);
        game.Wait(0.1);
        Assert.Equal(1, game.Hero.HP);
        Assert.Equal(1, game.Stage.currentQtyEnemies);
        Assert.Empty(Small(game));
    }

    /// <summary>Dolls that are gone are used again, in perfect health.</summary>
    [Fact]
    public void Hundreds_of_them_need_no_more_room_than_a_few()
    {
        using var game = new TestGame(Playroom);
        game.Hero.InvulnerableHolds.Take();
        game.Wake();
        var beaten = 0;
        for (; beaten < 200; beaten++)
        {
            game.WaitUntil(() => Small(game).Count != 0);
            var small = Small(game)[0];
            Assert.Equal(
                (1, Vector2.One, 1f),
                (small.hp, small.Object.LocalScale, small.Object.FindBelow<Sprite>()!.Alpha)
            );
            small.Kill();
        }
        Assert.InRange(Game.Current.Root.FindAllBelow<EnemyToyMatryoshkaSmall>().Count, 1, 4);
        Assert.InRange(game.Stage.enemies.Count, 1, 3);
    }

    static List<Enemy> Small(TestGame game) =>
        [.. game.Stage.enemies.Where(enemy => enemy is EnemyToyMatryoshkaSmall && !enemy.dead)];
}
