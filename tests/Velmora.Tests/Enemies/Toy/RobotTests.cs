namespace Velmora.Tests.Enemies.Toy;

public class RobotTests
{
    /// <summary>
    /// The robot warns for half a second, jumps for 0.2 s, and strikes all eight marked cells around it. It repeats
    /// this every 1.7 s.
    /// </summary>
    [Theory]
    [InlineData("#.r...#", "#...@.#", 1, 3)]
    [InlineData("#.r...#", "#....@#", 2, 3)]
    [InlineData("#.r@..#", "#.....#", 1, 2)] // On his own cell it doesn't jump.
    public void It_strikes_all_around_its_landing(string upper, string lower, int heartsLeft, int cell)
    {
        using var game = Play(upper, lower);
        var robot = game.Wake();
        game.Wait(0.69);
        Assert.Equal(2, game.Hero.HP);
        Assert.Equal(cell, (int)game.Stage.Object.FindBelow<MarkedCells>()!.Object.Position.X);
        game.Wait(0.03);
        Assert.Equal((heartsLeft, cell), (game.Hero.HP, robot.currentPosIndex.x));
        game.Wait(1.15);
        Assert.True(robot.IsWarning);
    }

    /// <summary>A struck robot stomps one second after the blow, without leaving its cell.</summary>
    [Fact]
    public void Struck_while_it_waits_it_stomps_early()
    {
        using var game = Play("#.r@..#", "#.....#", "delay=5");
        var robot = game.Wake();
        game.Wait(1);
        Assert.True(robot.ReceiveAttack(new(-1, 0), damage: 1, isCritical: false));
        game.Wait(0.98);
        Assert.Equal(2, game.Hero.HP);
        game.Wait(0.04);
        Assert.Equal((1, 2), (game.Hero.HP, robot.currentPosIndex.x));
    }

    static TestGame Play(string upper, string lower, string words = "") =>
        new(
            $"""
            [legend]
            r  E-ToyRobot path=R1 {words}
            [plan]
            #######
            {upper}
            {lower}
            #######
            """
        );
}
