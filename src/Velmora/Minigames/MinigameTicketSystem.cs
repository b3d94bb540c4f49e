using NotificationType = Velmora.Progression.NotificationManager.NotificationType;

namespace Velmora.Minigames;

/// <summary>A duel costs a ticket. All are back when a new day begins, also for whoever spends his first one on it.</summary>
public sealed class MinigameTicketSystem : Manager<MinigameTicketSystem>, ILoadsSave
{
    public const int maximumTickets = 5;

    readonly Stock stock = new(
        maximumTickets,
        TimeSpan.FromDays(1),
        new StoredMoment(
            nameof(SaveManager.LocalTimeRefilledMinigameTicket),
            nameof(SaveManager.ServerTimeRefilledMinigameTicket),
            dayBegins: 0
        ),
        () => Save.MinigameTickets,
        tickets => Save.MinigameTickets = tickets
    );

    public bool IsFull => stock.IsFull;
    public int remainingSecondsToNextRefill => stock.SecondsToNext;

    static SaveManager Save => SaveManager.Instance;

    protected override void Start() => CallEvery(realSeconds: 1, CheckTickets);

    public void LoadSave(SaveManager save)
    {
        stock.Refill();
        ShowChange();
    }

    /// <summary>Spends nothing. Whoever has none left is shown how to get some.</summary>
    public bool CanSpendTicket()
    {
        if (stock.Count < 1)
            ScreenManager.Instance.Open<ScreenBuyMinigameTicket>();
        return stock.Count > 0;
    }

    /// <inheritdoc cref="CanSpendTicket"/>
    public bool TrySpendTicket()
    {
        if (!CanSpendTicket())
            return false;
        stock.TrySpend();
        ScreenInfoAboveUI.Instance.minigameTickets.AnimateSpend();
        ShowChange();
        return true;
    }

    public void AddTicket(int qty)
    {
        stock.Add(Math.Min(qty, maximumTickets - stock.Count));
        ShowChange();
        AccountManager.Instance.TrySaveGameOnServer();
    }

    void CheckTickets()
    {
        if (stock.Refill())
            ShowChange();
        else if (!stock.IsFull)
            ShowTime();
    }

    void ShowChange()
    {
        SharedCounters.Instance.UpdateQtyMinigameTicket(stock.Count, maximumTickets);
        ShowTime();
        if (stock.IsFull)
            NotificationManager.Instance.CancelLocalNotification(NotificationType.MinigameTicket);
        else
            NotificationManager.Instance.Schedule(NotificationType.MinigameTicket, stock.FullAt);
    }

    void ShowTime() => SharedCounters.Instance.UpdateTimeToNextMinigameTicketRefill(remainingSecondsToNextRefill);
}
