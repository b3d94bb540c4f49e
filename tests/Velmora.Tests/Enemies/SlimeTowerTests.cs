using Velmora.Engine;
using Velmora.World;

namespace Velmora.Tests.Enemies;

public class SlimeTowerTests
{
    const string Meadow = """
        [legend]
        t  E-SlimeTower
        [plan]
        ########
        #t..@..#
        #......#
        ########
        """;

    /// <summary>A tower of four slimes reaches three cells, because the lowest slime stays where it is.</summary>
    [Theory]
    [InlineData(null, 1)]
    [InlineData(Key.Right, 2)]
    [InlineData(Key.Down, 2)]
    public void It_falls_on_the_cells_that_it_has_marked(Key? escape, int heartsLeft)
    {
        using var game = new TestGame(Meadow);
        var tower = game.Wake();
        game.Wait(0.5);
        Assert.Equal([new(2, 1), new(3, 1), new(4, 1)], tower.Threatened);
        if (escape is { } key)
            game.Hold(key, 0.05);
        game.Wait(1.2);
        Assert.Equal((heartsLeft, 0), (game.Hero.HP, tower.Threatened.Count()));
    }

    /// <summary>The hero has run round the fallen slimes to the lowest one.</summary>
    [Fact]
    public void A_tap_on_one_that_lies_beside_him_strikes_that_one()
    {
        using var game = new TestGame(Meadow);
        var tower = game.Wake();
        game.Wait(0.5);
        game.Hold(Key.Down, 0.05);
        game.Wait(1.5);
        game.Tap(new(4, 1));
        game.Wait(0.3);
        Assert.Equal((3, new(4, 2)), (tower.hp, game.Hero.currentPosIndex));
    }

    /// <summary>
    /// The hero stands on the last marked cell. A blow from elsewhere removes the slime that would fall there, before
    /// the fall or in the middle of it.
    /// </summary>
    [Theory]
    [InlineData(0.5)]
    [InlineData(1.2)]
    public void One_slime_fewer_falls_one_cell_shorter(double blowAt)
    {
        using var game = new TestGame(Meadow);
        var tower = game.Wake();
        game.Wait(blowAt);
        tower.ReceiveAttack(new(0, 1), damage: 1, isCritical: false);
        Assert.Equal([new(2, 1), new(3, 1)], tower.Threatened);
        game.Wait(1.2);
        Assert.Equal(2, game.Hero.HP);
    }

    /// <summary>A stone or a cart beats the whole tower at once, even while it lies across the way.</summary>
    [Fact]
    public void A_tower_that_is_beaten_lying_leaves_the_way_free()
    {
        using var game = new TestGame(Meadow);
        using var safe = game.Hero.InvulnerableHolds.Take();
        var tower = game.Wake();
        game.Wait(2);
        Assert.Equal(TileCodes.ENEMY, game.Stage.Grid.GetAboveFloorId(new(3, 1)));
        tower.ForceKill(new(1, 0), Slayer.Trap);
        game.Wait(0.1);
        Assert.Equal(TileCodes.EMPTY_FLOOR, game.Stage.Grid.GetAboveFloorId(new(3, 1)));
    }

    /// <summary>
    /// Whether the slimes are struck standing or lying, none may get lost or stay behind on the grid.
    /// </summary>
    [Fact]
    public void Each_blow_takes_one_slime_and_the_last_one_opens_the_way_on()
    {
        using var game = new TestGame(Meadow);
        var beaten = 0;
        LocationManager.Instance.EnemyBeaten += _ => beaten++;
        var tower = game.Wake();
        using var safe = game.Hero.InvulnerableHolds.Take();
        for (var blows = 1; blows <= 4; blows++)
        {
            Assert.False(game.Stage.IsSolved);
            game.Wait(1.7);
            tower.ReceiveAttack(new(1, 0), damage: 1, isCritical: false);
            game.Wait(1.5);
            Assert.Equal((blows, 4 - blows), (beaten, tower.hp));
        }
        Assert.True(game.Stage.IsSolved);
        for (var x = 1; x < 7; x++)
        for (var row = 1; row < 3; row++)
            Assert.NotEqual(TileCodes.ENEMY, game.Stage.Grid.GetAboveFloorId(new(x, row)));
    }

    /// <summary>The slime flew to the corner of the map, through all walls.</summary>
    [Fact]
    public void A_slime_without_room_bursts_where_it_stood()
    {
        using var game = new TestGame(
            """
            [legend]
            t  E-SlimeTower
            [plan]
            ########
            #t@#####
            ########
            """
        );
        var tower = game.Wake();
        tower.ReceiveAttack(new(-1, 0), damage: 1, isCritical: false);
        var slime = tower.Object.Parent!.FindAllBelow<Enemy>().Single(enemy => enemy != tower);
        Assert.Equal(tower.currentPosIndex, slime.currentPosIndex);
    }
}
