using Velmora.UI;
using Velmora.Waiting;
using NotificationType = Velmora.Waiting.NotificationManager.NotificationType;

namespace Velmora.Minigames;

/// <summary>The player's tickets for duels. Each duel costs one.</summary>
public sealed class MinigameTicketSystem()
    : TicketSystem<MinigameTicketSystem>(
        most: 5,
        nameof(SaveManager.LocalTimeRefilledMinigameTicket),
        nameof(SaveManager.ServerTimeRefilledMinigameTicket),
        static () => Save.MinigameTickets,
        static tickets => Save.MinigameTickets = tickets
    )
{
    protected override NotificationType Message => NotificationType.MinigameTicket;
    protected override TicketPanel Panel => ScreenInfoAboveUI.Instance.minigameTickets;

    protected override void ShowCount() => SharedCounters.Instance.UpdateQtyMinigameTicket(Count, Most);

    protected override void ShowTime() =>
        SharedCounters.Instance.UpdateTimeToNextMinigameTicketRefill(remainingSecondsToNextRefill);

    protected override void Offer() => ScreenManager.Instance.Open<ScreenBuyMinigameTicket>();
}
