/*
 * Fills in the ticket offer of its base class for the workshop: the constructor passes the item
 * and two text keys, and the overrides supply the ticket system, the shared texts for count and
 * refill time, the reward of a film and the price of a full refill.
 */
using Velmora.Services;
using Velmora.UI;
using Velmora.Waiting;
using static Velmora.Journal.AnalyticsManager;

namespace Velmora.Workshop;

/// <summary>Offers new tickets for other players' stages.</summary>
public sealed class ScreenBuyWorkshopTicket()
    : TicketOffer<ScreenBuyWorkshopTicket>(
        SpendCurrencyItemName.FullWorkshopTicket,
        "TicketsAdded",
        "AllTicketsRefilled"
    )
{
    protected override ITickets Tickets => WorkshopTicketSystem.Instance;
    protected override SharedText ShownCount => SharedCounters.Instance.WorkshopTickets;
    protected override SharedText Refill => SharedCounters.Instance.WorkshopTicketRefill;
    protected override int ByFilm => Rewards.qtyWorkshopTicketsRewardedVideo;
    protected override AdsManager.RewardedVideoReward Film => AdsManager.RewardedVideoReward.WorkshopTickets;
    protected override int Price => Prices.priceRefillAllWorkshopTickets;
}
