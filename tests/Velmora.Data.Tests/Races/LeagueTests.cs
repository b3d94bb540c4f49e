using System.Globalization;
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

    [Theory]
    [InlineData(League.Zone.Rise, 2, 3, 4, 4)]
    [InlineData(League.Zone.Stay, 1, 2, 3, 4)]
    [InlineData(League.Zone.Fall, 1, 1, 2, 3)]
    public void Nobody_leaves_the_lowest_or_the_highest_league(League.Zone zone, params int[] after) =>
        Assert.Equal(after, Enumerable.Range(1, 4).Select(league => League.After(league, zone)));

    /// <summary>The weeks begin on Mondays, and after six races the first one comes again.</summary>
    [Theory]
    [InlineData("2026-01-04T23:59:59", 6, "2025-12-29")]
    [InlineData("2026-01-05T00:00:00", 1, "2026-01-05")]
    [InlineData("2026-02-15T23:59:59", 6, "2026-02-09")]
    [InlineData("2026-02-16T00:00:00", 1, "2026-02-16")]
    public void Each_week_has_its_race(string moment, int race, string start)
    {
        var week = new RaceWeek(DateTime.Parse(moment, CultureInfo.InvariantCulture));
        Assert.Equal((race, DateTime.Parse(start, CultureInfo.InvariantCulture)), (week.Number, week.Start));
        Assert.Equal(week, RaceWeek.OfSeed(week.Seed));
        Assert.Null(RaceWeek.OfSeed(week.Seed + 1));
    }
}
