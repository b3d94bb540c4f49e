using Velmora.UI;
using Velmora.Waiting;
using NotificationType = Velmora.Waiting.NotificationManager.NotificationType;

namespace Velmora.Workshop;

/// <summary>The player's tickets for others' stages. Most of them cost one.</summary>
public sealed class WorkshopTicketSystem()
    : TicketSystem<WorkshopTicketSystem>(
        most: 10,
        nameof(SaveManager.LocalTimeRefilledWorkshopTicket),
        "ServerTimeRefilledTicket",
        static () => Save.WorkshopTickets,
        static tickets => Save.WorkshopTickets = tickets
    )
{
    protected override NotificationType Message => NotificationType.WorkshopTicket;
    protected override TicketPanel Panel => ScreenInfoAboveUI.Instance.workshopTickets;

    protected override void ShowCount() => SharedCounters.Instance.UpdateQtyWorkshopTicket(Count, Most);

    protected override void ShowTime() =>
        SharedCounters.Instance.UpdateTimeToNextWorkshopTicketRefill(remainingSecondsToNextRefill);

    protected override void Offer() => ScreenManager.Instance.Open<ScreenBuyWorkshopTicket>();
}
