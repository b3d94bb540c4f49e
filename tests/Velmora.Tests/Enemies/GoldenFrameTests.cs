using Velmora.Engine;
using Velmora.World.Landscapes;

namespace Velmora.Tests.Enemies;

public sealed class GoldenFrameTests
{
    /// <summary>
    /// A golden frame says "strike now". A player who strikes within 0.3 s must not be hurt before the enemy falls.
    /// </summary>
    [Theory]
    [InlineData(
        """
            [legend]
            r  E-RedSlime path=R2L2 hp=2
            s  E-RedSlime path=U1D1 hp=1
            f  E-SeedShooter face=Left
            m  E-Mole
            a T-TrapArrowShooter face=Right
            [plan]
            ############
            #f...r....f#
            #....@.s...#
            #..#....m..#
            #a.........#
            #f....r...f#
            ############
            """
    )]
    [InlineData(
        """
            [legend]
            f  E-ToyHopper
            [plan]
            ########
            #......#
            #.f.@..#
            #......#
            ########
            """
    )]
    [InlineData(
        """
            [legend]
            n  E-SleepyMushroom path=R1L1
            [plan]
            ########
            #......#
            #...@n.#
            #......#
            ########
            """
    )]
    public void Who_strikes_at_gold_loses_no_heart(string plan)
    {
        var (chances, hurt) = (0, new List<string>());
        for (var seed = 0; seed < 120; seed++)
        {
            var chance = new Random(seed);
            using var game = new TestGame(plan);
            game.Wake();
            for (var turn = 0; turn < 150; turn++)
            {
                game.Hero.HP = game.Hero.MaxHP;
                if (Golden() is not { } enemy)
                {
                    game.Hold((Key)((int)Key.Left + chance.Next(4)), 0.05);
                    for (var steps = chance.Next(60); steps > 0 && Golden() is null; steps--)
                        game.Step();
                    continue;
                }
                var (seconds, hp, cell) = (0.3 * chance.NextDouble(), game.Hero.HP, game.Hero.currentPosIndex);
                game.Wait(seconds);
                // An earlier press has led the hero away.
                if (game.Hero.currentPosIndex != cell)
                    continue;
                chances++;
                // An enemy with two hit points must let the hero strike twice.
                for (var blows = enemy.hp; blows > 0; blows--)
                {
                    var left = enemy.hp;
                    if (seed % 2 == 0)
                        game.Hold(KeyTo(enemy), 0.05);
                    else
                        Game.Current.Tap(enemy.Object.Position + Landscape.Lift, seconds: 0.12);
                    for (var steps = 0; steps < 120 && enemy.hp == left && !enemy.dead; steps++)
                        game.Step();
                }
                if (game.Hero.HP < hp || game.Hero.sleeping || !enemy.dead)
                    hurt.Add(
                        $"seed {seed}, turn {turn}: {enemy.GetType().Name} after {seconds:0.00} s, hearts {game.Hero.HP - hp}, {(enemy.dead ? "beaten" : "alive")}"
                    );
            }

            Enemy? Golden() => game.Stage.enemies.Find(enemy => enemy is { dead: false, ShowsChance: true });

            Key KeyTo(Enemy enemy)
            {
                var way = game.Hero.currentPosIndex.DirectionTo(enemy.currentPosIndex);
                return Enum.Parse<Key>($"{way}");
            }
        }
        Assert.True(chances > 30, $"Only {chances} chances.");
        Assert.True(hurt.Count == 0, $"{hurt.Count} of {chances}\n{string.Join('\n', hurt.Take(12))}");
    }
}
