using Velmora.Races;

namespace Velmora.Server.Tests;

/// <summary>Weeks of races on the server within the game, whose clock can be set, with the game's own judge.</summary>
public sealed class RaceTests : Party
{
    static readonly DateTime monday = new(2026, 1, 5);

    readonly Caller mia;

    public RaceTests()
    {
        server.Clock.Set(monday.AddHours(1));
        mia = Arrive().SignUp("Mia");
    }

    GetTimeAttackInfo.Info Info => mia.Ask(new GetTimeAttackInfo { userId = mia.Number });

    static RaceWeek Week(int race) => new(monday.AddDays(7 * (race - 1)));

    SaveTimeAttackScore Run(int race, int slowness) => TestRun.Of(mia.Number, Week(race), slowness);

    [Fact]
    public void A_real_run_joins_a_group_and_a_week_later_it_is_paid_for_once()
    {
        Assert.Equal((1, 0, 5), (Info.place.league, Info.place.group, Info.ranking.Count));
        var standing = mia.Ask(Run(race: 1, slowness: 20));
        Assert.Equal((1, 6), (standing.Group, standing.Ranking!.Count));
        // A slower run doesn't change the player's time; a faster one does.
        mia.Ask(Run(race: 1, slowness: 30));
        var best = mia.Ask(Run(race: 1, slowness: 2)).Ranking![0];
        Assert.Equal((mia.Number, Run(race: 1, slowness: 2).score), (best.number, best.milliseconds));
        server.Clock.Set(monday.AddDays(3));
        Assert.Equal(20, Info.ranking.Count);

        server.Clock.Set(monday.AddDays(7));
        Assert.Equal($"1,1,{best.milliseconds},WIN", Info.result!.ToString());
        Assert.Equal((2, 2), (Info.place.league, Info.race.number));
        Assert.Null(mia.Ask(Run(race: 1, slowness: 1)).Ranking);
        var take = new GetTimeAttackReward { userId = mia.Number };
        Assert.True(mia.Ask(take));
        Assert.True(mia.Ask(take));
        Assert.Null(Info.result);
        Assert.Equal(2, mia.Ask(new GetUserInfoById { userId = $"{mia.Number}" }).Single().timeAttackLeague);

        // Mia misses several races, but falls only one league until she races again.
        server.Clock.Set(monday.AddDays(14));
        Assert.Equal((1, "-"), (Info.place.league, Info.result!.ToString()));
        server.Clock.Set(monday.AddDays(35));
        Assert.Equal((1, "-"), (Info.place.league, Info.result!.ToString()));
        Assert.True(mia.Ask(take));
        Assert.Null(Info.result);

        // A player who turns the clock back doesn't get the prize again.
        server.Clock.Set(monday.AddDays(7));
        Assert.Null(Info.result);
    }

    [Fact]
    public void In_the_lowest_league_staying_away_costs_nothing_and_nothing_is_said_of_it()
    {
        var slow = Run(race: 1, slowness: 70);
        mia.Ask(slow);
        server.Clock.Set(monday.AddDays(14));
        Assert.Equal($"1,20,{slow.score},STA", Info.result!.ToString());
        Assert.True(mia.Ask(new GetTimeAttackReward { userId = mia.Number }));
        Assert.Null(Info.result);
    }

    [Fact]
    public void Nobodys_time_vanishes_when_another_player_joins_while_rivals_still_have_to_run()
    {
        for (var race = 1; race <= 4; race++)
        {
            // Newcomers join on Wednesday at noon.
            server.Clock.Set(monday.AddDays(7 * race - 5).AddHours(12));
            var before = RankingOf(Arrive().SignUp(), slowness: 20);
            Assert.Empty(before.Except(RankingOf(Arrive().SignUp(), slowness: 25)));

            IEnumerable<int> RankingOf(Caller one, int slowness) =>
                one.Ask(TestRun.Of(one.Number, new(server.Clock.GetUtcNow().UtcDateTime), slowness))
                    .Ranking!.Select(row => row.number);
        }
    }

    [Fact]
    public void What_proves_nothing_hears_the_ranking_and_only_the_log_knows_why()
    {
        var real = Run(race: 1, slowness: 5);
        var (run, score) = (real.run, real.score);
        (Action Forge, string Reason)[] forgeries =
        [
            (() => real.score = score - 1, "takes another time"),
            (() => real.run = run[..^1], "cut or edited"),
            (() => real.run = run.Replace($";{RivalRuns.Rules};", ";7;"), "of another build"),
            (() => real.timeAttackId = 2, "of another race"),
            (() => real.run = run[..(run.LastIndexOf(';') + 1)], "never gets to its end"),
            (() => real.run = run + new string('1', 70_000), "too long"),
        ];
        foreach (var (forge, reason) in forgeries)
        {
            real.run = run;
            real.score = score;
            real.timeAttackId = 1;
            forge();
            Assert.Equal(5, mia.Ask(real).Ranking!.Count);
            Assert.EndsWith($"run {reason}", log[^1]);
        }
        real.run = run;
        real.score = score;
        real.timeAttackId = 1;
        Assert.Equal(6, mia.Ask(real).Ranking!.Count);
    }

    [Fact]
    public void Only_ones_own_run_counts()
    {
        var run = Run(race: 1, slowness: 10);
        var ben = Arrive().SignUp();
        Assert.Contains(mia.Ask(run).Ranking!, racer => racer.number == mia.Number);
        run.userId = ben.Number;
        Refuse(run);
        Refuse(TestRun.OfRival(ben.Number, Week(race: 1), place: 0));
        Assert.Contains(
            ben.Ask(TestRun.Of(ben.Number, Week(race: 1), slowness: 11)).Ranking!,
            racer => racer.number == ben.Number
        );

        void Refuse(SaveTimeAttackScore copy)
        {
            Assert.DoesNotContain(ben.Ask(copy).Ranking!, racer => racer.number == ben.Number);
            Assert.EndsWith("run of somebody else", log[^1]);
        }
    }

    /// <summary>The computer racers of all leagues and 26 players are more than the list can show.</summary>
    [Fact]
    public void Whoever_is_slower_than_the_hundred_in_the_list_reads_his_own_place_below_it()
    {
        server.Clock.Set(monday.AddDays(6).AddHours(12));
        mia.Ask(Run(race: 1, slowness: 70));
        for (var slowness = 1; slowness <= 25; slowness++)
        {
            var racer = Arrive().SignUp();
            racer.Ask(TestRun.Of(racer.Number, Week(1), slowness));
        }
        var world = mia.Ask(new GetTimeAttackScoresGlobal { userId = mia.Number });
        Assert.Equal((100, 102), (world.rows.Count, world.own.Single().number));
    }

    /// <summary>On any date the ranking shows full groups, and a race is running.</summary>
    [Theory]
    [InlineData("0001-01-03", 1)]
    [InlineData("2025-12-31", 6)]
    [InlineData("2026-02-16", 1)]
    [InlineData("9999-12-30", 5)]
    public void Any_date_has_a_race(string date, int number)
    {
        var day = DateTime.Parse(date);
        var week = new RaceWeek(day);
        Assert.Equal((number, DayOfWeek.Monday), (week.Number, week.Start.DayOfWeek));
        Assert.True(week.Start <= day && (day - week.Start).TotalHours < RaceWeek.Hours);
        Assert.Equal(week, RaceWeek.OfSeed(week.Seed));
        server.Clock.Set(day.AddHours(23));
        Assert.Equal(number, Info.race.number);
    }
}
