using Velmora.Online;
using Velmora.UI;
using NotificationType = Velmora.Waiting.NotificationManager.NotificationType;

namespace Velmora.Waiting;

/// <inheritdoc cref="ITickets"/>
public abstract class TicketSystem<T> : Manager<T>, ITickets, ILoadsSave
    where T : TicketSystem<T>
{
    readonly Stock stock;

    /// <param name="localKey">
    /// The key for the moment when the tickets last came back: see <see cref="StoredMoment"/>.
    /// </param>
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

    /// <summary>The kind of message that tells an absent player that the tickets are back.</summary>
    protected abstract NotificationType Message { get; }

    /// <summary>The counter from which a spent ticket falls off.</summary>
    protected abstract TicketPanel Panel { get; }

    protected abstract void ShowCount();
    protected abstract void ShowTime();

    /// <summary>Offers tickets to a player who has none left.</summary>
    protected abstract void Offer();

    protected override void Start() => CallEvery(realSeconds: 1, CheckTickets);

    public void LoadSave(SaveManager save)
    {
        stock.Refill();
        ShowChange();
    }

    /// <summary>
    /// Tells whether the player has a ticket, without spending it. If he has none left, he is shown how to get some.
    /// </summary>
    public bool CanSpendTicket()
    {
        if (stock.Count < 1)
            Offer();
        return stock.Count > 0;
    }

    /// <summary>Spends a ticket. A player who has none left is shown how to get some.</summary>
    /// <returns>Whether he had one.</returns>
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
