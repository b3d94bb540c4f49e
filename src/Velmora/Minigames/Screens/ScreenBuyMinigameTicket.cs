using Velmora.Services;
using Velmora.UI;
using Velmora.Waiting;
using static Velmora.Journal.AnalyticsManager;

namespace Velmora.Minigames;

/// <summary>Offers new tickets for minigames.</summary>
public sealed class ScreenBuyMinigameTicket()
    : TicketOffer<ScreenBuyMinigameTicket>(SpendCurrencyItemName.FullMinigameToken, "TokensAdded", "AllTokensRefilled")
{
    protected override ITickets Tickets => MinigameTicketSystem.Instance;
    protected override SharedText ShownCount => SharedCounters.Instance.MinigameTickets;
    protected override SharedText Refill => SharedCounters.Instance.MinigameTicketRefill;
    protected override int ByFilm => Rewards.qtyMinigameTicketsRewardedVideo;
    protected override AdsManager.RewardedVideoReward Film => AdsManager.RewardedVideoReward.MinigameTickets;
    protected override int Price => Prices.priceRefillAllMinigameTickets;
}
