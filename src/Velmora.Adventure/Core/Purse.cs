using Velmora.Engine.Storage;

namespace Velmora.Core;

/// <summary>
/// The player's coins or gems. Money that he has just earned still flies to the counter, but is stored at once as owed.
/// If he closes the game meanwhile, that money is in the purse next time.
/// </summary>
public sealed class Purse
{
    readonly Preferences store;
    readonly string key;
    readonly string owedKey;
    int amount;

    public Purse(Preferences store, string name)
    {
        this.store = store;
        key = EncryptorDecryptor.EncryptDecrypt(name);
        owedKey = EncryptorDecryptor.EncryptDecrypt("Owed" + name);
        amount = Read(key);
        Owed = Read(owedKey);
    }

    public event Action? Changed;

    /// <summary>
    /// Raised when money was earned. Whoever shows the money counts it in when the player has seen it.
    /// </summary>
    public event Action<int>? Earned;

    /// <summary>
    /// Raised just before owed money is counted in at once, so that the counters first finish what they are showing.
    /// </summary>
    public event Action? Settled;

    public int Amount
    {
        get => amount;
        set
        {
            // Whatever a server says, the amount never falls below 0.
            amount = Math.Max(0, value);
            Write(key, amount);
            Changed?.Invoke();
        }
    }

    /// <summary>Money that the player has earned, but that isn't counted in yet.</summary>
    public int Owed { get; private set; }

    /// <summary>All of the player's money, whether counted in or not.</summary>
    public int Total => Sum(amount, Owed);

    /// <summary>The money that the player can spend, whether counted in or not.</summary>
    /// <param name="untold">Owed money of which the player will be told later.</param>
    public int Spendable(int untold) => Sum(amount, Math.Max(0, Owed - untold));

    /// <summary>How much money is missing to pay a price.</summary>
    public int Missing(int price) => price <= 0 ? 0 : Math.Max(0, price - amount);

    /// <summary>
    /// Adds money that the hero has found in the world. If no counter shows it, the money is in the purse at once.
    /// </summary>
    public void Earn(int quantity)
    {
        Owe(quantity);
        Receive(quantity);
    }

    /// <summary>Starts counting in money that was already owed and that the hero receives now.</summary>
    public void Receive(int quantity)
    {
        if (Earned is null)
            CountIn(quantity);
        else
            Earned(quantity);
    }

    /// <summary>Stores money as owed. Call <see cref="CountIn"/> when the counter has shown it.</summary>
    public void Owe(int quantity)
    {
        Owed = Sum(Owed, quantity);
        Write(owedKey, Owed);
    }

    /// <summary>
    /// Lets money fall out of the purse that still belongs to the player: whatever he doesn't pick up is in his purse
    /// next time. No more can fall out than there is.
    /// </summary>
    public void Spill(int quantity)
    {
        quantity = Math.Min(quantity, amount);
        using var together = store.Together();
        Owe(quantity);
        Amount -= quantity;
    }

    /// <summary>Moves owed money into the purse. No coin is counted twice.</summary>
    public void CountIn(int quantity)
    {
        quantity = Math.Min(quantity, Owed);
        using var together = store.Together();
        Owed -= quantity;
        Write(owedKey, Owed);
        Amount = Sum(amount, quantity);
    }

    /// <summary>Counts in owed money at once, because the player wants to spend it.</summary>
    /// <param name="untold">Money of which the player will be told later. It stays owed until then.</param>
    public void Settle(int untold)
    {
        if (Owed <= untold)
            return;
        Settled?.Invoke();
        CountIn(Math.Max(0, Owed - untold));
    }

    /// <summary>Empties the purse for a new game. The old game's counters aren't informed any more.</summary>
    public void Erase()
    {
        Owed = 0;
        amount = 0;
        store.Delete(key);
        store.Delete(owedKey);
    }

    int Read(string name)
    {
        var text = EncryptorDecryptor.EncryptDecrypt(store.Text(name));
        return int.TryParse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var stored)
            ? Math.Max(0, stored)
            : 0;
    }

    void Write(string name, int value) =>
        store.Set(name, EncryptorDecryptor.EncryptDecrypt(value.ToString(CultureInfo.InvariantCulture)));

    /// <summary>Adds without overflow, so that nobody becomes poor by earning too much.</summary>
    static int Sum(int a, int b) => (int)Math.Min((long)a + b, int.MaxValue);
}
