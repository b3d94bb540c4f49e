using Velmora.Core;
using Velmora.Engine;
using Velmora.Engine.Interface;
using Velmora.Engine.Storage;
using Velmora.Engine.Time;
using Velmora.Presents;
using Velmora.Services;
using Velmora.Start;
using Velmora.UI;
using Velmora.Waiting;
using Velmora.Workshop;
using Velmora.World;

namespace Velmora.Tests.Waiting;

/// <summary>
/// The player goes on after the computer has slept, or past midnight. The server answers only one request: the time.
/// </summary>
public sealed class NightTests : IDisposable
{
    readonly Preferences stored = new();
    readonly SetClock clock = new() { Now = new DateTime(2026, 3, 1, 20, 0, 0) };
    Game game = null!;

    public void Dispose() => game.Dispose();

    /// <summary>Starts the game in the town.</summary>
    void Start()
    {
        stored.Set("AcceptedPrivacyPolicy", 1);
        stored.Set("CurrentWorld", 1);
        stored.Set("VisitedTown", 1);
        stored.Set("AlreadyRateGame", 1);
        stored.Set("LocalTimeGotDailyReward", clock.Now.ToDateText());
        game = LoadingManager.Begin(
            new Outside
            {
                Preferences = stored,
                Clock = clock,
                Web = Web.Answering(request =>
                    request.Address.Contains("GetServerTime") ? clock.Now.ToDateText() : null
                ),
            }
        );
        Wait(10);
        Assert.NotNull(LocationManager.Instance.currentLocation);
    }

    void Wait(double seconds)
    {
        for (var steps = Math.Round(seconds * GameTime.StepsPerSecond); steps > 0; steps--)
        {
            clock.Now += TimeSpan.FromSeconds(GameTime.StepSeconds);
            game.Step();
        }
    }

    /// <summary>Lets the computer sleep. The game's seconds don't run meanwhile.</summary>
    void Sleep(double hours)
    {
        game.Outside.Screen.SetFocus(false);
        clock.Skipped += TimeSpan.FromHours(hours);
        clock.Now += TimeSpan.FromHours(hours);
        game.Outside.Screen.SetFocus(true);
    }

    [Fact]
    public void After_a_night_with_the_lid_closed_there_are_new_quests_and_one_chest()
    {
        Start();
        Wait(15);
        Sleep(hours: 22);
        // The game doesn't know the server's time yet.
        var chest = new Cooldown(new StoredMoment("Local", "Server"), TimeSpan.FromHours(3));
        chest.Begin();
        Wait(5);
        Assert.True(DailyQuestManager.Instance.remainingSecondsToNextQuest > 0, "There are still yesterday's quests.");
        Assert.InRange(chest.SecondsLeft, 3 * 3600 - 6, 3 * 3600);
    }

    [Fact]
    public void A_film_for_tickets_gives_tickets_over_midnight_too()
    {
        clock.Now = new DateTime(2026, 3, 1, 23, 59, 30);
        Start();
        for (var i = 0; i < 3; i++)
            WorkshopTicketSystem.Instance.TrySpendTicket();
        var before = SaveManager.Instance.WorkshopTickets;
        ScreenManager.Instance.Open<ScreenBuyWorkshopTicket>();
        Wait(15);
        ScreenBuyWorkshopTicket.Instance.ButtonWatchVideoForTicket();
        Wait(ScreenFilm.FilmSeconds + 3);
        Assert.Equal(7, before);
        Assert.Contains(" 3 ", ScreenPopup.Instance.contentScreen.Find<Label>("Message")!.Text);
        Assert.Equal(13, SaveManager.Instance.WorkshopTickets);
        WorkshopTicketSystem.Instance.TrySpendTicket();
        Assert.Equal(12, SaveManager.Instance.WorkshopTickets);
    }
}
