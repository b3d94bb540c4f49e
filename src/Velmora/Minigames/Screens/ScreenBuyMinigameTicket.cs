using Velmora.Services;

namespace Velmora.Minigames;

/// <summary>How many tickets are left, when all return, and how to get some now.</summary>
public sealed class ScreenBuyMinigameTicket : Screen<ScreenBuyMinigameTicket>
{
    Widget textTimeRemaining = null!;
    Label textTickets = null!;

    public override bool ShowsMoney => true;
    protected override bool HidesHud => true;

    static MinigameTicketSystem Tickets => MinigameTicketSystem.Instance;

    protected override Widget Build()
    {
        SharedCounters.Instance.MinigameTickets.Changed += ShowTickets;
        return new Panel("Tickets", Tone.Gold, close: ButtonClose, gap: 12)
        {
            new Row(gap: 10, along: Align.Center)
            {
                new Image("icons/ticket") { LocalScale = new Vector2(2) }.Sized(48, 40),
                new Label(style: Lettering.Bold.Large()).In(out textTickets),
                new Column(gap: 4)
                {
                    new Label("NextTicketsIn", Lettering.Note.FromStart()),
                    new Label(style: Lettering.Bold.FromStart()).Follow(SharedCounters.Instance.MinigameTicketRefill),
                }.In(out textTimeRemaining),
            }.Read(),
            RefillOffer.ForFilm("icons/ticket", Rewards.qtyMinigameTicketsRewardedVideo, ButtonWatchVideoForTicket),
            RefillOffer.ForGems(
                "icons/ticket",
                MinigameTicketSystem.maximumTickets,
                Prices.priceRefillAllMinigameTickets,
                ButtonBuyFullTickets
            ),
        };
    }

    public override void Show(float delay)
    {
        ShowTickets();
        base.Show(delay);
        AdsManager.Instance.RequestRewardedVideo();
    }

    public override void Back() => ButtonClose();

    public override void Confirm() => ButtonClose();

    public void ButtonWatchVideoForTicket()
    {
        if (!Tickets.IsFull)
            AdsManager.Instance.TryShowRewardedVideo(
                AdsManager.RewardedVideoReward.MinigameTickets,
                OnConfirmAddTicket
            );
    }

    public void OnConfirmAddTicket() =>
        Add(Rewards.qtyMinigameTicketsRewardedVideo, "TokensAdded", Rewards.qtyMinigameTicketsRewardedVideo);

    public void ButtonBuyFullTickets()
    {
        if (Tickets.IsFull || !SaveManager.Instance.TrySpendGems(Prices.priceRefillAllMinigameTickets))
            return;
        Add(MinigameTicketSystem.maximumTickets, "AllTokensRefilled");
        AnalyticsManager.LogSpendVirtualCurrency(
            "Others",
            "FullMinigameToken",
            "Gems",
            Prices.priceRefillAllMinigameTickets
        );
    }

    void Add(int tickets, [ContentName(ContentKind.Text)] string thanks, params object?[] values)
    {
        Tickets.AddTicket(tickets);
        ScreenPopup.Instance.ShowPopupOk("Message", thanks, OnTicketsAdded, values);
    }

    public void OnTicketsAdded() => Screens.Hide(this);

    void ShowTickets()
    {
        textTimeRemaining.IsActiveItself = !Tickets.IsFull;
        if (Tickets.IsFull)
            textTickets.Say("Full");
        else
            textTickets.Text = SharedCounters.Instance.MinigameTickets.Text;
    }
}
