using Velmora.Core;
using Velmora.Engine;
using Velmora.Engine.Time;
using Velmora.Minigames;
using Velmora.Start;
using Velmora.Waiting;
using NotificationType = Velmora.Waiting.NotificationManager.NotificationType;

namespace Velmora.Tests.Waiting;

public sealed class NotificationTests
{
    /// <summary>
    /// The message must come although the tickets are already back, and although the server's clock is in the middle of
    /// a second.
    /// </summary>
    [Fact]
    public void Tickets_that_come_back_are_told_to_whoever_looks_elsewhere()
    {
        var clock = new SetClock { Now = new(2026, 5, 1, 23, 59, 50) };
        var messages = new List<string>();
        using var game = GameScene.Create(
            new Outside
            {
                Clock = clock,
                ShowMessage = (_, _, text) =>
                {
                    messages.Add(text);
                    return Task.FromResult(1u);
                },
            }
        );
        SaveManager.Instance.LoadGame();
        game.ServerClock.Set(clock.Now.AddSeconds(0.4));
        MinigameTicketSystem.Instance.TrySpendTicket();
        MinigameTicketSystem.Instance.TrySpendTicket();
        game.Outside.Screen.SetFocus(false);
        for (var step = 0; step < 20 * GameTime.StepsPerSecond; step++)
        {
            clock.Now += TimeSpan.FromSeconds(1.0 / GameTime.StepsPerSecond);
            game.Step();
        }
        Assert.Equal([game.Texts["NotificationTokensMessage"]], messages);
        Assert.True(MinigameTicketSystem.Instance.IsFull);
    }

    /// <summary>
    /// The message never comes while the player looks at the game, or if he has turned messages off. Otherwise it comes
    /// once, in the language that he has chosen last, until he returns.
    /// </summary>
    [Theory]
    [InlineData(false, true, "Truhe ist bereit: Eine neue Truhe wartet auf dich!")]
    [InlineData(true, true, "")]
    [InlineData(false, false, "")]
    public void The_desktop_tells_what_waits_for_whoever_looks_elsewhere(bool looks, bool wants, string told)
    {
        var clock = new SetClock();
        var messages = "";
        using var game = GameScene.Create(
            new Outside
            {
                Clock = clock,
                ShowMessage = (_, title, text) =>
                {
                    messages += $"{title}: {text}";
                    return Task.FromResult(1u);
                },
                TakeMessageAway = _ =>
                {
                    messages = "gone";
                    return Task.CompletedTask;
                },
            }
        );
        SaveManager.Instance.LoadGame();
        NotificationManager.Instance.Schedule(NotificationType.TimedChest, clock.Now.AddHours(3));
        SaveManager.Instance.ChangeLanguage("German");
        NotificationManager.Instance.SetNotificationEnabled(NotificationType.TimedChest, wants);
        game.Outside.Screen.SetFocus(looks);

        foreach (var hours in (double[])[2.9, 0.2, 5])
        {
            clock.Now += TimeSpan.FromHours(hours);
            for (var step = 0; step < 300; step++)
                game.Step();
            Assert.Equal(hours == 2.9 ? "" : told, messages);
        }
        game.Outside.Screen.SetFocus(true);
        Assert.Equal(told == "" ? "" : "gone", messages);
    }
}
