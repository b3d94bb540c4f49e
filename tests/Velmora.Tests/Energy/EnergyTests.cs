using Velmora.Core;
using Velmora.Energy;
using Velmora.Engine;
using Velmora.Engine.Storage;
using Velmora.Engine.Time;
using Velmora.Progression;
using Velmora.Start;
using Velmora.Tests.World;
using Velmora.UI;
using Velmora.Waiting;
using NotificationType = Velmora.Waiting.NotificationManager.NotificationType;

namespace Velmora.Tests.Energy;

public sealed class EnergyTests : IDisposable
{
    readonly Preferences stored = new();
    readonly SetClock clock = new() { Now = new DateTime(2026, 5, 1, 10, 0, 0) };
    Game? game;

    static EnergySystem Energy => EnergySystem.Instance;
    static int Stock => SaveManager.Instance.Energy;

    public void Dispose() => game?.Dispose();

    void Start()
    {
        game?.Dispose();
        game = GameScene.Create(new Outside { Preferences = stored, Clock = clock });
        SaveManager.Instance.LoadGame();
    }

    void Wait(double seconds)
    {
        for (var steps = Math.Round(seconds * GameTime.StepsPerSecond); steps > 0; steps--)
        {
            clock.Now += TimeSpan.FromSeconds(GameTime.StepSeconds);
            game!.Step();
        }
    }

    [Fact]
    public void A_second_loss_doesnt_put_off_the_next_energy()
    {
        Start();
        Energy.SpendEnergy();
        clock.Now += TimeSpan.FromMinutes(20);
        Energy.SpendEnergy();
        Assert.Equal(600, Energy.remainingSecondsToNextRefill);
    }

    /// <summary>
    /// The player gets one energy every half hour, even while the game is closed, but never beyond the limit, and none
    /// for changing the clock.
    /// </summary>
    [Theory]
    [InlineData(2, 75, 4, 15 * 60)]
    [InlineData(3, 6 * 60, 5, 0)]
    [InlineData(0, 29, 0, 60)]
    [InlineData(4, -600, 4, 30 * 60)]
    [InlineData(9, 60, 9, 0)]
    public void Energy_comes_back(int before, int minutesAway, int after, int secondsToNext)
    {
        Start();
        SaveManager.Instance.Energy = before;
        Energy.CheckEnergy();
        clock.Now += TimeSpan.FromMinutes(minutesAway);
        Start();
        Assert.Equal((after, secondsToNext), (Stock, Energy.remainingSecondsToNextRefill));
    }

    /// <summary>
    /// The fifth level gives energy. The player plays on before he is told, and would wonder about a higher number.
    /// </summary>
    [Fact]
    public void What_a_level_has_brought_is_counted_when_he_hears_of_it()
    {
        Start();
        LevelingSystem.Instance.Reach(5);
        Wait(1.5);
        Assert.Equal((6, "5/5"), (Stock, SharedCounters.Instance.Energy.Text));
        LevelingSystem.Instance.Announce(5);
        Wait(1.5);
        Assert.Equal("6/5", SharedCounters.Instance.Energy.Text);
    }

    /// <summary>
    /// The player gives up until nothing is left, before he is told of a level that has brought energy.
    /// </summary>
    [Fact]
    public void He_never_reads_of_less_than_none()
    {
        Start();
        LevelingSystem.Instance.Reach(5);
        for (var i = 0; i < 6; i++)
            Energy.SpendEnergy();
        Assert.Equal((0, "0/5"), (Stock, SharedCounters.Instance.Energy.Text));
    }

    [Fact]
    public void The_first_one_spent_starts_the_clock_and_nothing_falls_below_none()
    {
        Start();
        clock.Now += TimeSpan.FromHours(3);
        Energy.SpendEnergy();
        Assert.Equal((4, 1800), (Stock, Energy.remainingSecondsToNextRefill));
        Wait(2.1);
        Assert.Equal("29:58", SharedCounters.Instance.EnergyRefill.Text);

        for (var i = 0; i < 6; i++)
            Energy.SpendEnergy();
        Assert.Equal(0, Stock);
        Energy.AddEnergy(5);
        Assert.Equal((5, ""), (Stock, SharedCounters.Instance.EnergyRefill.Text));
    }

    [Fact]
    public void Whoever_has_little_left_hears_when_all_is_back_unless_he_doesnt_want_to()
    {
        Start();
        for (var left = 4; left >= 0; left--)
        {
            Energy.SpendEnergy();
            ShouldBeTold(left > 1 ? null : clock.Now.AddSeconds(1800 * (5 - left)));
        }

        // Energy that the player buys or spends changes the time of the message.
        Energy.AddEnergy(3);
        ShouldBeTold(clock.Now.AddSeconds(1800 * 2));
        Energy.SpendEnergy();
        ShouldBeTold(clock.Now.AddSeconds(1800 * 3));
        Energy.AddEnergy(5);
        ShouldBeTold(null);

        NotificationManager.Instance.SetNotificationEnabled(NotificationType.Energy, enabled: false);
        for (var i = 0; i < 7; i++)
            Energy.SpendEnergy();
        ShouldBeTold(null);

        void ShouldBeTold(DateTime? moment) =>
            Assert.Equal(moment?.ToDateText() ?? "", stored.Text("EnergyNotificationId"));
    }

    /// <summary>The explanation comes in the first temple, and never again.</summary>
    [Fact]
    public void He_is_told_what_energy_is_for_before_he_loses_any()
    {
        using var campaign = new TestCampaign();
        var told = new List<string>();
        var balloon = ScreenIngame.Instance.Floating.tip;
        for (var place = 0; place < 8; place++)
        {
            campaign.GoOn();
            campaign.Wait(5);
            if (balloon.IsActive && balloon.Text.Text == campaign.Game.Texts["EnergyMeaning"])
                told.Add(campaign.Place);
        }
        Assert.Single(told);
    }

    /// <summary>In a narrow window the place's name and the hint about energy share one position.</summary>
    [Fact]
    public void He_reads_where_he_is_before_he_is_told_of_energy()
    {
        stored.Set("CurrentStage", 3);
        using var campaign = new TestCampaign(stored);
        var hud = ScreenIngame.Instance;
        campaign.WaitUntil(() => hud.transformCurrentLocation.IsActive);
        campaign.WaitUntil(() => hud.Floating.tip.IsActive);
        Assert.False(hud.transformCurrentLocation.IsActive);
    }
}
