using Velmora.Races;

namespace Velmora.Data.Tests.Races;

public sealed class LeagueTests
{
    [Theory]
    [InlineData(4, 20, 2, League.Zone.Rise)]
    [InlineData(5, 20, 2, League.Zone.Stay)]
    [InlineData(16, 20, 2, League.Zone.Stay)]
    [InlineData(17, 20, 2, League.Zone.Fall)]
    [InlineData(20, 20, 1, League.Zone.Stay)]
    [InlineData(3, 8, 2, League.Zone.Rise)]
    [InlineData(3, 3, 4, League.Zone.Rise)]
    public void The_first_fifth_rises_and_the_last_falls(int position, int racers, int league, League.Zone zone) =>
        Assert.Equal(zone, League.ZoneOf(position, racers, League.Rate / 100f, league));
}
