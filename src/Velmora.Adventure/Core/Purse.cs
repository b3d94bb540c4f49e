using Velmora.Engine.Storage;

namespace Velmora.Core;

/// <summary>
/// The player's coins, or his gems. What he has earned while it still flies to the counter is stored already, as owed:
/// whoever closes the game meanwhile finds it in his purse next time.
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

    public int Amount
    {
        get => amount;
        set
        {
            // Whatever a server says, nobody owes anything.
            amount = Math.Max(0, value);
            Write(key, amount);
            Changed?.Invoke();
        }
    }

    /// <summary>Earned, but not yet counted in.</summary>
    public int Owed { get; private set; }

    /// <summary>All that is his.</summary>
    public int Total => Sum(amount, Owed);

    /// <summary>Something was earned: whoever shows it counts it in when it has been seen.</summary>
    public event Action<int>? Earned;

    /// <summary>How much is lacking to pay a price.</summary>
    public int Missing(int price) => price <= 0 ? 0 : Math.Max(0, price - amount);

    /// <summary>Found in the world. Where no counter shows it, it is in the purse at once.</summary>
    public void Earn(int quantity)
    {
        Owe(quantity);
        Receive(quantity);
    }

    /// <summary>What was owed already is in his hands now.</summary>
    public void Receive(int quantity)
    {
        if (Earned is null)
            CountIn(quantity);
        else
            Earned(quantity);
    }

    /// <summary>Earned now; <see cref="CountIn"/> follows when the counter has shown it.</summary>
    public void Owe(int quantity) => Write(owedKey, Owed = Sum(Owed, quantity));

    /// <summary>Some falls out and stays his: what he doesn't pick up is in his purse next time.</summary>
    public void Spill(int quantity)
    {
        using var together = store.Together();
        Owe(quantity);
        Amount -= quantity;
    }

    /// <summary>Moves what was owed into the purse, each coin once.</summary>
    public void CountIn(int quantity)
    {
        quantity = Math.Min(quantity, Owed);
        using var together = store.Together();
        Write(owedKey, Owed -= quantity);
        Amount = Sum(amount, quantity);
    }

    /// <summary>Everything that was owed has been counted in at once: no counter needs to show it any more.</summary>
    public event Action? Settled;

    /// <summary>He wants to spend it now.</summary>
    public void Settle()
    {
        if (Owed == 0)
            return;
        CountIn(Owed);
        Settled?.Invoke();
    }

    /// <summary>For a game that begins anew. The counters of the old one are told nothing any more.</summary>
    public void Erase()
    {
        amount = Owed = 0;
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

    /// <summary>Nobody becomes poor by earning too much.</summary>
    static int Sum(int a, int b) => (int)Math.Min((long)a + b, int.MaxValue);
}
