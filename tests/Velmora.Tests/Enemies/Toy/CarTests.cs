using Velmora.Engine;
using Velmora.World;

namespace Velmora.Tests.Enemies.Toy;

public class CarTests
{
    /// <summary>
    /// The car sees five cells along its row and column, even through obstacles, but only once it is awake.
    /// </summary>
    [Theory]
    [InlineData("#c....@...#", true, true)]
    [InlineData("#c.#..@...#", true, true)]
    [InlineData("#c.....@..#", true, false)]
    [InlineData("#c....@...#", false, false)]
    public void It_sees_five_cells_far_and_through_walls(string row, bool isAwake, bool seesHim)
    {
        using var game = Play(row);
        var heard = Listen();
        if (isAwake)
            game.Wake();
        game.Hold(Key.Down, 0.02);
        game.Wait(0.4);
        Assert.Equal(seesHim, heard.Contains("enemy_toyCar_attack_pre"));
    }

    /// <summary>The car charges a cell every 0.1 s, breaks through blocks, stops at the hero, and then rests.</summary>
    [Fact]
    public void It_warns_charges_through_blocks_and_needs_a_rest()
    {
        using var game = Play("""#c."..@...#""");
        var heard = Listen();
        var car = game.Wake();
        game.Hold(Key.Down, 0.02);
        game.Wait(0.1);
        Assert.False(car.IsWarning);
        game.Wait(0.05);
        Assert.True(car.IsWarning);
        game.Wait(0.9);
        Assert.Equal(
            (1, 2, "DP"),
            (car.currentPosIndex.x, game.Hero.HP, LocationManager.Instance.Grid.GetAboveFloorId(new(3, 2)))
        );
        game.Wait(0.55);
        Assert.Equal((5, 1), (car.currentPosIndex.x, game.Hero.HP));

        Assert.True(car.ReceiveAttack(new(-1, 0), damage: 1, isCritical: false));
        heard.Clear();
        game.Wait(1.05);
        Assert.DoesNotContain("enemy_toyCar_attack", heard);
        game.Wait(0.1);
        Assert.Contains("enemy_toyCar_attack", heard);
        // Blows have no effect on a charging car.
        Assert.False(car.ReceiveAttack(new(-1, 0), damage: 1, isCritical: false));
    }

    [Fact]
    public void A_blow_ends_whatever_it_was_about_to_do()
    {
        using var game = Play("#c....@...#", "hp=9");
        var heard = Listen();
        var car = game.Wake();
        game.Hold(Key.Down, 0.02);
        foreach (var pause in (double[])[0.1, 0.2, 0.5, 1])
        {
            game.Wait(pause);
            Assert.True(car.ReceiveAttack(new(-1, 0), damage: 1, isCritical: false));
        }
        Assert.DoesNotContain("enemy_toyCar_attack", heard);
        game.Wait(1.3);
        Assert.Single(heard, "enemy_toyCar_attack");
    }

    /// <summary>The hero crosses the lane before the car while it still drives there.</summary>
    [Theory]
    [InlineData(0.05)]
    [InlineData(0.13)]
    [InlineData(0.17)]
    public void It_charges_down_the_lane_in_which_he_is(double moment)
    {
        using var game = new TestGame(
            """
            [legend]
            c  E-ToyCar path=R8
            [plan]
            ###########
            #...@.....#
            #.........#
            #c........#
            ###########
            """
        );
        var car = game.Wake();
        game.Wait(moment);
        game.Hold(Key.Left, 0.05);
        for (var i = 0; !car.IsWarning && i < 100; i++)
            game.Wait(0.01);

        Assert.Equal((3, 3), (game.Hero.currentPosIndex.x, car.currentPosIndex.x));
    }

    /// <summary>Blows have thrown each car to the place where the other one woke.</summary>
    [Fact]
    public void Two_cars_on_each_others_way_home_get_past_each_other()
    {
        using var game = new TestGame(
            """
            [legend]
            c  E-ToyCar hp=9
            [plan]
            ############
            #c......c###
            #........###
            ##########@#
            ############
            """
        );
        game.Wake();
        var (left, right) = (game.Stage.enemies[0], game.Stage.enemies[1]);
        var (leftHome, rightHome) = (left.currentPosIndex, right.currentPosIndex);
        left.ReceiveAttack(new(0, 1), damage: 1, isCritical: false);
        game.Wait(1.5);
        left.ReceiveAttack(new(-1, 0), damage: 1, isCritical: false);
        right.ReceiveAttack(new(1, 0), damage: 1, isCritical: false);
        game.Wait(2);
        left.ReceiveAttack(new(0, -1), damage: 1, isCritical: false);
        right.ReceiveAttack(new(1, 0), damage: 1, isCritical: false);
        game.Wait(1.5);
        Assert.Equal((rightHome, leftHome), (left.currentPosIndex, right.currentPosIndex));

        game.Wait(12);
        Assert.Equal((leftHome, rightHome), (left.currentPosIndex, right.currentPosIndex));
    }

    /// <summary>The hero steps into the car's row from above.</summary>
    static TestGame Play(string row, string words = "") =>
        new(
            $"""
            [legend]
            c  E-ToyCar {words}
            [plan]
            ###########
            {string.Concat(row.Select(cell => cell == '@' ? '@' : '#'))}
            {row.Replace('@', '.')}
            ###########
            """
        );

    static List<string> Listen()
    {
        var heard = new List<string>();
        Game.Current.Mixer.Asked += heard.Add;
        return heard;
    }
}
