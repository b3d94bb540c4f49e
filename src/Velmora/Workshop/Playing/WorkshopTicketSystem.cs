using NotificationType = Velmora.Progression.NotificationManager.NotificationType;

namespace Velmora.Workshop;

/// <summary>Others' stages cost a ticket each. All are back when a new day begins.</summary>
public sealed class WorkshopTicketSystem : Manager<WorkshopTicketSystem>, ILoadsSave
{
    public const int maximumTickets = 10;

    readonly Stock stock = new(
        maximumTickets,
        TimeSpan.FromDays(1),
        new StoredMoment(nameof(SaveManager.LocalTimeRefilledWorkshopTicket), "ServerTimeRefilledTicket", dayBegins: 0),
        () => Save.WorkshopTickets,
        tickets => Save.WorkshopTickets = tickets
    );

    public int Count => stock.Count;
    public bool IsFull => stock.IsFull;

    static SaveManager Save => SaveManager.Instance;

    protected override void Start() => CallEvery(realSeconds: 1, CheckTickets);

    public void LoadSave(SaveManager save)
    {
        stock.Refill();
        ShowChange();
    }

    /// <summary>Whoever has none left is shown how to get some.</summary>
    public bool TrySpendTicket()
    {
        if (!stock.TrySpend())
        {
            ScreenManager.Instance.Open<ScreenBuyWorkshopTicket>();
            return false;
        }
        ScreenInfoAboveUI.Instance.workshopTickets.AnimateSpend();
        ShowChange();
        return true;
    }

    public void AddTicket(int quantity)
    {
        stock.Add(Math.Min(quantity, maximumTickets - stock.Count));
        ShowChange();
        AccountManager.Instance.TrySaveGameOnServer();
    }

    public void CheckTickets()
    {
        if (stock.Refill())
            ShowChange();
        else if (!stock.IsFull)
            ShowTime();
    }

    void ShowChange()
    {
        SharedCounters.Instance.UpdateQtyWorkshopTicket(stock.Count, maximumTickets);
        ShowTime();
        if (stock.IsFull)
            NotificationManager.Instance.CancelLocalNotification(NotificationType.WorkshopTicket);
        else
            NotificationManager.Instance.Schedule(NotificationType.WorkshopTicket, stock.FullAt);
    }

    void ShowTime() => SharedCounters.Instance.UpdateTimeToNextWorkshopTicketRefill(stock.SecondsToNext);
}
