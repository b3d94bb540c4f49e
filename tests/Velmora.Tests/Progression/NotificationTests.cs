using Velmora.Core;
using Velmora.Engine;
using Velmora.Progression;
using NotificationType = Velmora.Progression.NotificationManager.NotificationType;

namespace Velmora.Tests.Progression;

public sealed class NotificationTests
{
    /// <summary>In front of the player, or against his will: never. Else once, in the language that he has chosen last.</summary>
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
    }
}
