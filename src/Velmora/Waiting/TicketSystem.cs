using Velmora.Online;
using Velmora.UI;
using NotificationType = Velmora.Waiting.NotificationManager.NotificationType;

namespace Velmora.Waiting;

/// <summary>Tickets for one kind of play. All are back when a new day begins, also for whoever spends his first one on it.</summary>
public interface ITickets
{
    int Count { get; }
    int Most { get; }
    bool IsFull { get; }

    /// <summary>What was promised, though all may have come back meanwhile.</summary>
    void AddTicket(int quantity);
}

/// <inheritdoc cref="ITickets"/>
public abstract class TicketSystem<T> : Manager<T>, ITickets, ILoadsSave
    where T : TicketSystem<T>
{
    readonly Stock stock;

    /// <param name="localKey">Where the moment is kept at which they came back: see <see cref="StoredMoment"/>.</param>
    protected TicketSystem(int most, string localKey, string serverKey, Func<int> count, Action<int> store)
    {
        Most = most;
        stock = new(most, TimeSpan.FromDays(1), new(localKey, serverKey, dayBegins: 0), count, store);
    }

    public int Most { get; }
    public int Count => stock.Count;
    public bool IsFull => stock.IsFull;
    public int remainingSecondsToNextRefill => stock.SecondsToNext;

    protected static SaveManager Save => SaveManager.Instance;

    /// <summary>Tells whoever is away that they are back.</summary>
    protected abstract NotificationType Message { get; }

    /// <summary>From which one falls off.</summary>
    protected abstract TicketPanel Panel { get; }

    protected abstract void ShowCount();
    protected abstract void ShowTime();

    /// <summary>Offers some to whoever has none left.</summary>
    protected abstract void Offer();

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
            Offer();
        return stock.Count > 0;
    }

    /// <inheritdoc cref="CanSpendTicket"/>
    public bool TrySpendTicket()
    {
        if (!CanSpendTicket())
            return false;
        stock.TrySpend();
        Panel.AnimateSpend();
        ShowChange();
        return true;
    }

    public void AddTicket(int quantity)
    {
        stock.Add(quantity);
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
        ShowCount();
        ShowTime();
        if (stock.IsFull)
            NotificationManager.Instance.CancelLocalNotification(Message);
        else
            NotificationManager.Instance.Schedule(Message, stock.FullAt);
    }
}
