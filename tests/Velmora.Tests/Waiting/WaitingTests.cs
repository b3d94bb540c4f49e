using System.Globalization;
using Velmora.Core;
using Velmora.Dungeon;
using Velmora.Energy;
using Velmora.Engine;
using Velmora.Online;
using Velmora.Start;
using Velmora.Waiting;

namespace Velmora.Tests.Waiting;

/// <summary>
/// Tests changed clocks and late servers: no player gets anything twice, and none has to wait for months.
/// </summary>
public sealed class WaitingTests : IDisposable
{
    readonly SetClock clock = new();
    readonly Game game;

    public WaitingTests() => game = GameScene.Create(new Outside { Clock = clock });

    public void Dispose() => game.Dispose();

    static DateTime At(string moment) => DateTime.Parse(moment, CultureInfo.InvariantCulture);

    [Theory]
    [InlineData("10:00", "12:59:59", 1)]
    [InlineData("10:00", "13:00", 0)]
    [InlineData("2026-07-01 10:00", "10:00", 3 * 3600)]
    public void A_wait_is_never_longer_than_the_whole(string taken, string now, int secondsLeft)
    {
        var chest = new Cooldown(new StoredMoment("Local", "Server"), TimeSpan.FromHours(3));
        Assert.True(chest.IsDue);
        clock.Now = At(taken.Contains(' ') ? taken : $"2026-05-01 {taken}");
        chest.Begin();
        clock.Now = At($"2026-05-01 {now}");
        Assert.Equal(secondsLeft, chest.SecondsLeft);

        clock.Now += TimeSpan.FromSeconds(secondsLeft / 2);
        Assert.Equal(secondsLeft - secondsLeft / 2, chest.SecondsLeft);
        Assert.Equal(clock.Now.AddSeconds(chest.SecondsLeft), chest.DueAt);
    }

    /// <summary>The save comes from another device, whose clock is unknown.</summary>
    [Fact]
    public void What_was_taken_elsewhere_is_worked_out_by_this_clock_once()
    {
        game.Outside.Preferences.Set("Server", "05/01/2026 05:00:00");
        var chest = new Cooldown(new StoredMoment("Local", "Server"), TimeSpan.FromHours(3));
        clock.Now = At("2026-05-01 20:00");
        game.ServerClock.Set(At("2026-05-01 06:00"));
        Assert.Equal(2 * 3600, chest.SecondsLeft);

        // The next start has no connection to the server.
        using var later = GameScene.Create(game.Outside);
        clock.Now += TimeSpan.FromHours(1);
        Assert.Equal(3600, chest.SecondsLeft);
    }

    /// <summary>
    /// The player was last on this computer a week ago, and on another one today. The next start has no connection to
    /// the server.
    /// </summary>
    [Fact]
    public void What_belongs_to_a_day_or_week_that_began_elsewhere_doesnt_end_with_an_older_one_here()
    {
        clock.Now = At("2026-05-08 12:00");
        game.ServerClock.Set(clock.Now);
        var save = SaveManager.Instance;
        save.MinigameTickets = 0;
        save.QtyCollectibleDungeonRelic = 3;
        save.ServerTimeRefilledMinigameTicket = save.ServerTimeStartedWeeklyRelic = "05/08/2026 00:00:00";
        var elsewhere = save.GetLocalSaveUserData();
        save.LocalTimeRefilledMinigameTicket = save.LocalTimeStartedWeeklyRelic = "05/01/2026 00:00:00";
        save.LoadGameFromServer(elsewhere, state: "1");
        save.LoadGame();

        using var later = GameScene.Create(game.Outside);
        save = SaveManager.Instance;
        save.LoadGame();
        using var look = DungeonTicketSystem.Instance.StartCountdown(GameManager.Instance.player);
        Assert.Equal((0, 3), (save.MinigameTickets, save.QtyCollectibleDungeonRelic));
    }

    [Fact]
    public void The_servers_clock_counts_also_for_what_was_taken_before_it_was_known()
    {
        var chest = new Cooldown(new StoredMoment("Local", "Server"), TimeSpan.FromHours(3));
        game.ServerClock.Set(At("2026-05-01 06:00"));
        chest.Begin();
        using var later = GameScene.Create(game.Outside);
        clock.Now += TimeSpan.FromHours(4);
        Assert.True(chest.IsDue);
        chest.Begin();

        clock.Now += TimeSpan.FromHours(1);
        later.ServerClock.Set(At("2026-05-01 11:00"));
        Assert.Equal(2 * 3600, chest.SecondsLeft);

        // The device's clock is changed, but the server's isn't.
        clock.Now += TimeSpan.FromDays(1);
        later.ServerClock.Set(At("2026-05-01 12:00"));
        Assert.Equal(3600, chest.SecondsLeft);
    }

    [Theory]
    [InlineData("05-01 23:59", "05-02 00:00", 0)]
    [InlineData("05-01 00:30", "05-01 01:00", 23)]
    [InlineData("05-01 00:30", "05-01 23:00", 1)]
    [InlineData("09-01 12:00", "05-01 20:00", 4)]
    public void A_daily_gift_comes_with_the_players_own_midnight(string taken, string now, int hoursLeft)
    {
        var gift = new Cooldown(new StoredMoment("Local", "Server", dayBegins: 3), TimeSpan.FromHours(21));
        clock.Now = At($"2026-{taken}");
        gift.Begin();
        clock.Now = At($"2026-{now}");
        Assert.Equal(hoursLeft, gift.Left.TotalHours);

        // The server is in another time zone, but midnight stays the same.
        game.ServerClock.Set(clock.Now.AddHours(-7));
        Assert.Equal(hoursLeft, gift.Left.TotalHours);
    }

    /// <summary>
    /// The cities are New York, Berlin, Los Angeles and Tokyo. A player who flies back must not get a second gift for
    /// the same date.
    /// </summary>
    [Theory]
    [InlineData(-5, "03-01 12:00", +1, "03-01 23:59", false)]
    [InlineData(-5, "03-01 12:00", +1, "03-02 00:00", true)]
    [InlineData(-8, "03-01 20:00", +9, "03-03 01:00", true)]
    [InlineData(+9, "03-02 10:00", -8, "03-01 23:00", false)]
    [InlineData(+9, "03-02 10:00", -8, "03-02 23:00", false)]
    [InlineData(+9, "03-02 10:00", -8, "03-03 00:00", true)]
    [InlineData(+13, "03-02 10:00", +13, "03-03 00:00", true)]
    public void A_traveller_gets_his_gift_at_midnight_where_he_is(
        int from,
        string taken,
        int to,
        string now,
        bool isDue
    )
    {
        SetOut(from, taken);
        var gift = new Cooldown(new StoredMoment("Local", "Server", dayBegins: 3), TimeSpan.FromHours(21));
        gift.Begin();
        SetOut(to, now);
        Assert.Equal(isDue, gift.IsDue);

        void SetOut(int zone, string moment)
        {
            clock.Zone = TimeSpan.FromHours(zone);
            clock.Now = At($"2026-{moment}");
            game.ServerClock.Set(clock.UtcNow);
        }
    }

    [Fact]
    public void Tickets_of_the_day_come_back_at_once()
    {
        var left = 10;
        var day = new StoredMoment("Local", "Server", dayBegins: 0);
        var tickets = new Stock(10, TimeSpan.FromDays(1), day, () => left, count => left = count);
        day.SetNow();
        for (var i = 0; i < 12; i++)
            Assert.Equal(i < 10, tickets.TrySpend());
        Assert.Equal((12 * 3600, clock.Now.Date.AddDays(1)), (tickets.SecondsToNext, tickets.FullAt));

        clock.Now += TimeSpan.FromDays(5);
        Assert.True(tickets.Refill());
        Assert.Equal((10, clock.Now), (left, tickets.FullAt));

        // The first ticket of a day is back at once, however many were left from the day before.
        foreach (var after in (int[])[10, 9])
        {
            Assert.True(tickets.TrySpend());
            Assert.Equal(after, left);
        }
    }

    /// <summary>
    /// The server tells only whole seconds, which differ after each start. A new day must neither begin before the
    /// player's midnight nor twice.
    /// </summary>
    [Theory]
    [InlineData(-1.5)]
    [InlineData(1.5)]
    public void A_week_has_seven_days_whatever_the_servers_seconds(double serverAhead)
    {
        clock.Now = At("2026-05-04 12:00");
        game.ServerClock.Set(clock.Now);
        var week = new Cooldown(new StoredMoment("Local", "Server", dayBegins: 0), TimeSpan.FromDays(7));
        week.Begin();

        using var later = GameScene.Create(game.Outside);
        clock.Now = At("2026-05-10 23:59:59");
        later.ServerClock.Set(clock.Now.AddSeconds(serverAhead));
        Assert.False(week.IsDue);
        clock.Now = At("2026-05-11 00:00:02");
        Assert.True(week.IsDue);
        week.Begin();
        Assert.Equal(7 * 24 * 3600 - 2, week.SecondsLeft);

        // The player's clock was fast and is set right, so it is Sunday again.
        clock.Now -= TimeSpan.FromSeconds(10);
        clock.Skipped -= TimeSpan.FromSeconds(10);
        Assert.Equal(7 * 24 * 3600 + 8, week.SecondsLeft);
    }

    /// <summary>Even the last second of the calendar has to pass.</summary>
    [Theory]
    [InlineData("9999-12-31 23:59:59")]
    [InlineData("0001-01-01 00:00:00")]
    public void Any_date_plays(string date)
    {
        clock.Now = At(date);
        game.ServerClock.Set(clock.Now);
        SaveManager.Instance.LoadGame();
        EnergySystem.Instance.SpendEnergy();
        clock.Now = At("2026-05-01");
        EnergySystem.Instance.CheckEnergy();
        Assert.InRange(EnergySystem.Instance.remainingSecondsToNextRefill, 0, EnergySystem.secondsToNextRefill);
    }
}
