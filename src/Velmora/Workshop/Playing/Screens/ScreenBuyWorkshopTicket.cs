using Velmora.Services;

namespace Velmora.Workshop;

/// <summary>How many tickets are left, when all return, and how to get some now.</summary>
public sealed class ScreenBuyWorkshopTicket : Screen<ScreenBuyWorkshopTicket>
{
    const float MissingAlpha = 0.3f;

    readonly List<Image> tickets = [];
    Label textCurrentTickets = null!;
    Widget textTimeRemaining = null!;

    public override bool ShowsMoney => true;
    protected override bool HidesHud => true;
    protected override bool StopsTime => true;

    static WorkshopTicketSystem Tickets => WorkshopTicketSystem.Instance;

    protected override Widget Build()
    {
        var slots = new Grid(columns: 5, gap: 4);
        for (var i = 0; i < WorkshopTicketSystem.maximumTickets; i++)
        {
            tickets.Add(new Image("icons/ticket"));
            slots.Add(new Image("panels/slot") { tickets[i] }.High(34));
        }
        SharedCounters.Instance.WorkshopTickets.Changed += ShowTickets;
        return new Panel("Tickets", Tone.Gold, close: ButtonClose, gap: 12)
        {
            slots,
            new Row(gap: 14, along: Align.Center)
            {
                new Label(style: Lettering.Bold.Large()).In(out textCurrentTickets),
                new Column(gap: 4)
                {
                    new Label("NextTicketsIn", Lettering.Note.FromStart()),
                    new Label(style: Lettering.Bold.FromStart()).Follow(SharedCounters.Instance.WorkshopTicketRefill),
                }.In(out textTimeRemaining),
            }.Read(),
            RefillOffer.ForFilm("icons/ticket", Rewards.qtyWorkshopTicketsRewardedVideo, ButtonWatchVideoForTicket),
            RefillOffer.ForGems(
                "icons/ticket",
                WorkshopTicketSystem.maximumTickets,
                Prices.priceRefillAllWorkshopTickets,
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
                AdsManager.RewardedVideoReward.WorkshopTickets,
                OnConfirmAddTicket
            );
    }

    public void OnConfirmAddTicket() =>
        Add(Rewards.qtyWorkshopTicketsRewardedVideo, "TicketsAdded", Rewards.qtyWorkshopTicketsRewardedVideo);

    public void ButtonBuyFullTickets()
    {
        if (Tickets.IsFull || !SaveManager.Instance.TrySpendGems(Prices.priceRefillAllWorkshopTickets))
            return;
        Add(WorkshopTicketSystem.maximumTickets, "AllTicketsRefilled");
        AnalyticsManager.LogSpendVirtualCurrency(
            "Others",
            "FullWorkshopTicket",
            "Gems",
            Prices.priceRefillAllWorkshopTickets
        );
    }

    void Add(int quantity, [ContentName(ContentKind.Text)] string thanks, params object?[] values)
    {
        Tickets.AddTicket(quantity);
        ScreenPopup.Instance.ShowPopupOk("Message", thanks, OnTicketsAdded, values);
    }

    public void OnTicketsAdded() => Screens.Hide(this);

    void ShowTickets()
    {
        foreach (var (place, ticket) in tickets.Index())
            ticket.Alpha = place < Tickets.Count ? 1 : MissingAlpha;
        textTimeRemaining.IsActiveItself = !Tickets.IsFull;
        if (Tickets.IsFull)
            textCurrentTickets.Say("Full");
        else
            textCurrentTickets.Text = SharedCounters.Instance.WorkshopTickets.Text;
    }
}
