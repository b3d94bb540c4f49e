namespace Velmora.Waiting;

/// <summary>
/// Tickets for one kind of game. All of them come back when a new day begins, even if the player spends his first one
/// on that day.
/// </summary>
public interface ITickets
{
    int Count { get; }
    int Most { get; }
    bool IsFull { get; }

    /// <summary>Adds tickets that the player was promised, even if all have come back meanwhile.</summary>
    void AddTicket(int quantity);
}
