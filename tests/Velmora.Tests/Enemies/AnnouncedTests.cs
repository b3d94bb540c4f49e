using Velmora.Enemies;
using Velmora.Engine;
using Velmora.Engine.Time;

namespace Velmora.Tests.Enemies;

public sealed class AnnouncedTests
{
    const float Fair = 0.55f;

    /// <summary>Wherever he runs: a frame has closed around him for long enough, or since he came there.</summary>
    [Theory]
    [InlineData("E-ToyHopper")]
    [InlineData("E-ToyCar path=R3L3")]
    [InlineData("E-ToyMatryoshka")]
    [InlineData("E-ToyRobot path=R2L2")]
    [InlineData("E-SleepyMushroom path=R2L2")]
    public void Nobody_is_struck_without_a_frame_around_him(string enemy)
    {
        Key[] keys = [Key.Up, Key.Down, Key.Left, Key.Right];
        var hits = 0;
        for (var seed = 0; seed < 25; seed++)
        {
            using var game = new TestGame(
                $"[legend]\ne  {enemy}\n[plan]\n##########\n#........#\n#........#\n#...e....#\n#........#\n#.....@..#\n#........#\n##########"
            );
            game.Wake();
            var (chance, hero, cell) = (new Random(seed), game.Hero, game.Hero.currentPosIndex);
            var (stood, framed, pause) = (0, 0, 0);
            Key? held = null;
            for (
                var steps = 0;
                steps < 20 * GameTime.StepsPerSecond && hero is { IsHpFull: true, sleeping: false };
                steps++
            )
            {
                if (--pause < 0)
                {
                    if (held is { } last)
                        game.Release(last);
                    held = chance.Next(3) > 0 ? keys[chance.Next(4)] : null;
                    if (held is { } next)
                        game.Press(next);
                    pause = chance.Next(12, 110);
                }
                if (hero.currentPosIndex != cell)
                    (cell, stood, framed) = (hero.currentPosIndex, 0, 0);
                stood++;
                if (framed > 0 || game.Stage.Object.FindAllBelow<Enemy>().Exists(it => it.IsAimingAt(cell)))
                    framed++;
                game.Step();
            }
            if (hero is { IsHpFull: true, sleeping: false })
                continue;
            hits++;
            var (seen, since) = ((float)framed / GameTime.StepsPerSecond, (float)stood / GameTime.StepsPerSecond);
            Assert.True(
                seen >= Math.Min(Fair, since - 0.05f),
                $"Seed {seed}: seen for {seen:0.00} s, there for {since:0.00} s."
            );
        }
        Assert.True(hits > 5, "Hardly anybody was struck.");
    }
}
