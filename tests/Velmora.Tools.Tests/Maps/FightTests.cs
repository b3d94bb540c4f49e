using Velmora.Tools.Maps.Fights;
using Velmora.World.Maps;

namespace Velmora.Tools.Tests.Maps;

public class FightTests
{
    /// <summary>Steps: L, R, U, D; a dot waits for 0.15 s. The hero has five hearts.</summary>
    [Theory]
    [InlineData("E-RedSlime path=L4", "#..@..m..#", "......................", 4)] // attacked where he stands
    [InlineData("E-RedSlime path=L4", "#..@..m..#", ".............D........", 5)] // steps aside in time
    [InlineData("E-RedSlime", "#....@m..#", "R......R", 5)] // strikes again before the answer
    [InlineData("E-RedSlime", "#....@m..#", "R............", 4)] // waits for the answer
    [InlineData("E-Mole", "#...@.m..#", "R........", 4)] // stays beside it
    [InlineData("E-Mole", "#...@.m..#", "R.....L...RR", 5)] // wakes it, steps back, strikes
    [InlineData("E-SeedShooter face=Left", "#..@..m..#", "..........", 4)]
    [InlineData("E-SeedShooter face=Left", "#..@R.m..#", "..........", 5)] // behind cover
    [InlineData("E-SeedShooter face=Left", "#..@.om..#", "..........", 5)]
    public void The_hero_keeps_as_many_hearts_as_he_would_in_the_game(string foe, string row, string moves, int hearts)
    {
        var map = MapFile.Parse(
            "test",
            $"[legend]\nm  {foe}\n[plan]\n##########\n#........#\n{row}\n#........#\n##########"
        );
        var fight = new Fight(new(map), hearts: 5);

        foreach (var move in moves)
            fight.Act("LRUD.".IndexOf(move));

        Assert.Equal(hearts, fight.Hearts);
    }
}
