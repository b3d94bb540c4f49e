using Velmora.Engine;
using Velmora.Engine.Time;

namespace Velmora.Tests.Enemies;

public sealed class AnnouncedTests
{
    const float Fair = 0.55f;

    /// <summary>Seconds for which an enemy's blow waits when a press is about to be recognised.</summary>
    const float Grace = 0.2f;

    /// <summary>
    /// Wherever the hero runs, a frame must have closed around him for long enough before a blow, or since he came to
    /// this cell, and must last until the blow.
    /// </summary>
    [Theory]
    [InlineData("E-ToyHopper")]
    [InlineData("E-ToyCar path=R3L3")]
    [InlineData("E-ToyMatryoshka")]
    [InlineData("E-ToyRobot path=R2L2")]
    [InlineData("E-SleepyMushroom path=R2L2")]
    [InlineData("E-SlimeTower")]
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
            var (stood, framed, gone, pause) = (0, 0, 0, 0);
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
                {
                    cell = hero.currentPosIndex;
                    stood = 0;
                    framed = 0;
                }
                stood++;
                var isFramed = game.Stage.Object.FindAllBelow<Enemy>().Exists(it => it.IsAimingAt(cell));
                gone = isFramed ? 0 : gone + 1;
                if (framed > 0 || isFramed)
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
            var missing = Math.Min((float)gone / GameTime.StepsPerSecond, since);
            Assert.True(missing < Grace, $"Seed {seed}: gone {missing:0.00} s before the blow.");
        }
        Assert.True(hits > 5, "Hardly anybody was struck.");
    }
}
