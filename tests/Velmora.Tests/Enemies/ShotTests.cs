using Velmora.Engine;
using Velmora.Engine.Drawing;
using Velmora.World;

namespace Velmora.Tests.Enemies;

public class ShotTests
{
    const float Flight = 0.15f;

    /// <summary>
    /// The shooter winds up for 0.4 s. Its shot takes 0.15 s for each cell, and enters the next one after 0.6 of this
    /// time. The next shot follows 4.4 s later.
    /// </summary>
    [Fact]
    public void A_seed_shooter_keeps_its_beat()
    {
        using var game = Alley("s...@...");
        game.Wait(0.4 + 3.55 * Flight);
        Assert.Equal(2, game.Hero.HP);
        game.Wait(0.1 * Flight);
        Assert.Equal(1, game.Hero.HP);
    }

    /// <summary>Bushes break without stopping a shot; a rock stops it. Even slow frames skip no cell.</summary>
    [Theory]
    [InlineData(1 / 60.0)]
    [InlineData(2)]
    public void A_shot_visits_every_cell(double frameSeconds)
    {
        using var game = Alley("""s"."."R"@""");
        for (var seconds = 0.0; seconds < 2; seconds += Math.Min(frameSeconds, 0.25))
            Game.Current.Advance(frameSeconds);
        Assert.Equal("E F F F F F B DP P", string.Join(' ', Enumerable.Range(1, 9).Select(CodeAt)));
    }

    /// <summary>The hero is hit as soon as his step begins.</summary>
    [Fact]
    public void Stepping_into_a_shot_hurts()
    {
        using var game = Alley("s.......", ".....@..");
        game.Wait(0.4 + 4.7 * Flight);
        game.Press(Key.Up);
        game.Step(2);
        Assert.Equal(1, game.Hero.HP);
        Assert.Empty(LocationManager.Instance.Grid.GetProjectilesTileData(new(6, 1)));
    }

    /// <summary>A stone that the hero pushes into a shot protects him, but not from arrows.</summary>
    [Theory]
    [InlineData("PR-Seed", 2)]
    [InlineData("PR-Arrow", 1)]
    public void A_pushed_stone_shields_him(string template, int heartsLeft)
    {
        using var game = Alley("s..@....");
        Projectile.Take(template, game.Stage.enemies[0]).Fly(Direction.Right);
        game.Wait(1.8 * Flight);
        LocationManager.Instance.Grid.PutObjectOnPosition(new(3, 1), TileCodes.PUSHABLE_STONE_PUZZLE, null);
        game.Wait(Flight);
        Assert.Equal((heartsLeft, 0), (game.Hero.HP, CountShots(1)));
    }

    /// <summary>The arrow's tip sticks in the wall's edge, and the arrow has faded after 1.7 s.</summary>
    [Theory]
    [InlineData(Direction.Right, 6.5f - 0.775f, -0.5f)]
    [InlineData(Direction.Up, 1.5f, 0.5f - 0.5f)]
    public void An_arrow_sticks_in_the_wall(Direction way, float x, float y)
    {
        using var game = Alley("s....");
        var arrow = Projectile.Take("PR-Arrow", game.Stage.enemies[0]);
        arrow.Fly(way);
        game.Wait(1.5);
        Assert.Equal((x, y), (arrow.Object.LocalPosition.X, arrow.Object.LocalPosition.Y));
        game.Wait(1);
        Assert.False(arrow.Object.IsActive);
    }

    /// <summary>
    /// Shots come from a pool, so another shooter may already use a shot by the time its first owner dies.
    /// </summary>
    [Fact]
    public void A_dying_shooter_takes_only_its_own_shot_along()
    {
        using var game = Alley("s..R....", "l.......");
        var (first, second) = (game.Stage.enemies[0], game.Stage.enemies[1]);
        game.Wait(1.5);
        Assert.Equal(0, CountShots(1));
        game.Wait(0.3);
        Assert.Equal(1, CountShots(2));
        first.Kill();
        Assert.Equal(1, CountShots(2));
        second.Kill();
        Assert.Equal(0, CountShots(2));
    }

    [Theory]
    [InlineData("E-Singer")]
    [InlineData("E-Moth")]
    [InlineData("E-SkeletonShooter")]
    public void A_shot_along_the_heros_line_ends_with_its_shooter(string shooter)
    {
        using var game = new TestGame($"[legend]\ns  {shooter}\n[plan]\n###########\n#s....@...#\n###########");
        var enemy = game.Wake();
        game.Hold(Key.Left, 0.05);
        for (var i = 0; i < 600 && CountShots(1) == 0; i++)
            game.Step();
        Assert.Equal(1, CountShots(1));
        enemy.Kill();
        game.Step();
        Assert.Equal(0, CountShots(1));
    }

    /// <summary>
    /// The toy shooter fires both ways, and turns after every shot. A blow while it winds up doesn't stop it.
    /// </summary>
    [Fact]
    public void A_toy_shooter_fires_on_whatever_happens()
    {
        using var game = Alley("....t...");
        var turret = game.Stage.enemies[0];
        game.Wait(0.2);
        turret.ReceiveAttack(new(1, 0), damage: 1, isCritical: false);
        game.Wait(0.4);
        Assert.Equal(2, CountShots(1));
        game.Wait(1.85);
        Assert.Equal(Direction.Down, ((EnemyShooter)turret).facingDirection);
        Assert.Equal(0, CountShots(1));
    }

    /// <summary>
    /// A hero who steps into the line of a resting shooter isn't warned at once, but from 1.2 s before the next shot
    /// until it arrives.
    /// </summary>
    [Fact]
    public void A_warning_means_the_next_shot()
    {
        using var game = new TestGame(
            """
            [legend]
            s  E-SeedShooter face=Right
            [plan]
            ######
            #s...#
            #....#
            #.@..#
            ######
            """
        );
        game.Wake();
        game.Wait(1.5);
        game.Hold(Key.Left, seconds: 0.05);
        foreach (
            var (seconds, isWarned) in new[]
            {
                (0.5, false),
                (2, false),
                (2.5, true),
                (3.1, true),
                (3.4, true),
                (5, false),
            }
        )
        {
            game.Wait(1.55 + seconds - Game.Current.Time.Game.Now);
            Assert.Equal(isWarned, IsRedSeen());
        }

        static bool IsRedSeen() =>
            Offscreen
                .Draw(360, 480, Game.Current.Draw)
                .Pixels.Chunk(4)
                .Count(pixel => pixel is [0xfe, 0x7b, 0x62, 0xff]) > 5;
    }

    /// <summary>
    /// The hero steps straight back before the shot leaves. It hits him all the same, so a frame must surround him
    /// until then.
    /// </summary>
    [Theory]
    [InlineData("E-SeedShooter face=Right")]
    [InlineData("E-SkeletonShooter")]
    public void A_frame_closes_when_the_shot_arrives(string shooter)
    {
        using var game = new TestGame($"[legend]\ns  {shooter}\n[plan]\n#########\n#s..@...#\n#########");
        var (enemy, hero) = (game.Wake(), game.Hero);
        for (var steps = 0; steps < 600 && !enemy.IsWarning; steps++)
            game.Step();
        game.Hold(Key.Right, seconds: 0.05);
        var since = 0;
        for (var steps = 0; steps < 200 && hero.IsHpFull; steps++)
        {
            since = enemy.IsAimingAt(hero.currentPosIndex) ? 0 : since + 1;
            game.Step();
        }
        Assert.False(hero.IsHpFull);
        Assert.InRange(since, 0, 2);
        Assert.False(enemy.IsAimingAt(hero.currentPosIndex));
    }

    /// <summary>The shooter was beaten while it still held the disc up.</summary>
    [Fact]
    public void A_disc_that_never_flew_threatens_nobody()
    {
        using var game = Alley("..v.....", "........", "..@.....");
        var shooter = game.Stage.enemies[0];
        for (var i = 0; i < 600 && !shooter.IsWarning; i++)
            game.Step();
        game.Wait(0.1);
        shooter.Kill();
        game.Wait(1);
        game.Hold(Key.Right, 0.1);
        game.Wait(0.5);
        Assert.Equal((new(4, 3), 2), (game.Hero.currentPosIndex, game.Hero.HP));
    }

    static TestGame Alley(params string[] rows)
    {
        var wall = new string('#', rows[0].Length + 2);
        var game = new TestGame(
            $"""
            [legend]
            s  E-SeedShooter face=Right
            l  E-SeedShooter face=Right delay=1.2
            t  E-ToyShooter face=Right hp=2
            v  E-VinylShooter
            [plan]
            {wall}
            {string.Join('\n', rows.Select(row => $"#{row}#"))}
            {wall}
            """
        );
        game.Stage.WakeEnemies();
        return game;
    }

    static string CodeAt(int x) => LocationManager.Instance.Grid.GetAboveFloorId(new(x, 1));

    static int CountShots(int row) =>
        Enumerable.Range(1, 8).Sum(x => LocationManager.Instance.Grid.GetProjectilesTileData(new(x, row)).Count);
}
