using Velmora.Characters;
using Velmora.Services;
using Velmora.UI;
using static Velmora.Journal.AnalyticsManager;

namespace Velmora.Waiting;

/// <summary>Shows how many tickets are left and when all return, and offers some now.</summary>
/// <param name="item">What the player buys, for the statistics.</param>
/// <param name="thanksForSome">Tells the player how many tickets he has got.</param>
public abstract class TicketOffer<T>(
    SpendCurrencyItemName item,
    [ContentName(ContentKind.Text)] string thanksForSome,
    [ContentName(ContentKind.Text)] string thanksForAll
) : Screen<T>
    where T : TicketOffer<T>, new()
{
    /// <summary>Opacity of a ticket that the player has spent.</summary>
    const float MissingAlpha = 0.3f;

    /// <summary>The hero at rest: tickets come back by themselves.</summary>
    readonly RestingPlace campfire = new();
    readonly List<Image> tickets = [];
    Button filmOffer = null!;
    Button gemOffer = null!;
    Label textCurrentTickets = null!;
    Widget textTimeRemaining = null!;
    int promised;

    public override bool ShowsMoney => true;
    protected override bool HidesHud => true;
    protected override bool StopsTime => true;

    protected abstract ITickets Tickets { get; }
    protected abstract SharedText ShownCount { get; }
    protected abstract SharedText Refill { get; }

    /// <summary>Number of tickets for a video.</summary>
    protected abstract int ByFilm { get; }
    protected abstract AdsManager.RewardedVideoReward Film { get; }

    /// <summary>Price in gems for all missing tickets.</summary>
    protected abstract int Price { get; }

    int Missing => Tickets.Most - Tickets.Count;

    protected override Widget Build()
    {
        var slots = new Grid(columns: 5, gap: 4);
        for (var i = 0; i < Tickets.Most; i++)
        {
            tickets.Add(new Image("icons/ticket"));
            slots.Add(new Image("panels/slot") { tickets[i] }.High(34));
        }
        ShownCount.Changed += ShowTickets;
        filmOffer = RefillOffer.ForFilm("icons/ticket", ByFilm, ButtonWatchVideoForTicket);
        gemOffer = RefillOffer.ForGems("icons/ticket", Tickets.Most, Price, ButtonBuyFullTickets);
        var left = new Column(gap: 10) { campfire.Growing(), slots };
        var offers = new Column(gap: 12, along: Align.Center)
        {
            new Row(gap: 14, along: Align.Center)
            {
                new Label(style: Lettering.Bold.Large()).In(out textCurrentTickets),
                new Column(gap: 4)
                {
                    new Label("NextTicketsIn", Lettering.Note.FromStart()),
                    new Label(style: Lettering.Bold.FromStart()).Follow(Refill),
                }.In(out textTimeRemaining),
            }.Read(),
            filmOffer,
            gemOffer,
        };
        return new Panel("Tickets", Tone.Gold, close: ButtonClose, widest: RestingPlace.WidestPanel)
        {
            new Halves(gap: 12) { left.Growing(), offers }.Growing(),
        };
    }

    void ShowTickets()
    {
        foreach (var (place, ticket) in tickets.Index())
            ticket.Alpha = place < Tickets.Count ? 1 : MissingAlpha;
        textTimeRemaining.IsActiveItself = !Tickets.IsFull;
        filmOffer.IsEnabled = !Tickets.IsFull;
        gemOffer.IsEnabled = !Tickets.IsFull;
        RefillOffer.Say(filmOffer, Tickets.IsFull ? ByFilm : Math.Min(ByFilm, Missing));
        RefillOffer.Say(gemOffer, Tickets.IsFull ? Tickets.Most : Missing);
        if (Tickets.IsFull)
            textCurrentTickets.Say("Full");
        else
            textCurrentTickets.Text = ShownCount.Text;
    }

    public override void Show(float delay)
    {
        ShowTickets();
        campfire.Show(sleeps: !Tickets.IsFull);
        base.Show(delay);
        AdsManager.Instance.RequestRewardedVideo();
    }

    public override void Confirm() => ButtonClose();

    public void ButtonWatchVideoForTicket()
    {
        if (Tickets.IsFull)
            return;
        promised = Math.Min(ByFilm, Missing);
        AdsManager.Instance.TryShowRewardedVideo(Film, OnConfirmAddTicket);
    }

    /// <summary>
    /// A new day may have begun during the video, but the player has watched it for this number of tickets.
    /// </summary>
    public void OnConfirmAddTicket() => Add(promised, thanksForSome, promised);

    public void ButtonBuyFullTickets()
    {
        using var together = SaveManager.Instance.Together();
        if (Tickets.IsFull || !SaveManager.Instance.TrySpendGems(Price))
            return;
        Add(Missing, thanksForAll);
        LogSpendVirtualCurrency(item, CurrencyName.Gems, Price);
    }

    void Add(int quantity, string thanks, params object?[] values)
    {
        Tickets.AddTicket(quantity);
        ScreenPopup.Instance.ShowPopupDone(thanks, OnTicketsAdded, values);
    }

    public void OnTicketsAdded() => Screens.Hide(this);
}
