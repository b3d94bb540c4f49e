using Velmora.Engine.Storage;

namespace Velmora.Core;

/// <summary>The player's coins and gems, and what he can pay with them.</summary>
public sealed class Wallet(Preferences store)
{
    public Purse Coins { get; } = new(store, "Coins");
    public Purse Gems { get; } = new(store, "Gems");

    /// <summary>
    /// Raised when the player can't pay. The arguments are the missing coins and the missing gems.
    /// </summary>
    public event Action<int, int>? FellShort;

    public bool TrySpendCoins(int qty) => TrySpend(qty, 0);

    public bool TrySpendGems(int qty) => TrySpend(0, qty);

    /// <summary>Pays both amounts, or nothing if the player can't pay one of them.</summary>
    public bool TrySpend(int qtyCoins, int qtyGems)
    {
        if (!CheckFunds(qtyCoins, qtyGems))
            return false;
        using var together = store.Together();
        if (qtyCoins > 0)
            Coins.Amount -= qtyCoins;
        if (qtyGems > 0)
            Gems.Amount -= qtyGems;
        return true;
    }

    /// <summary>
    /// Gets ready to pay both amounts, but takes nothing yet: counts in owed money if it is needed. If the player still
    /// can't pay, <see cref="FellShort"/> is raised, so that he learns what is missing.
    /// </summary>
    /// <returns>Whether the player can pay.</returns>
    public bool CheckFunds(int qtyCoins, int qtyGems)
    {
        SettleFor(qtyCoins, qtyGems);
        var missingCoins = Coins.Missing(qtyCoins);
        var missingGems = Gems.Missing(qtyGems);
        if (missingCoins == 0 && missingGems == 0)
            return true;
        FellShort?.Invoke(missingCoins, missingGems);
        return false;
    }

    /// <summary>Counts in all owed money at once, for a player who is about to spend some.</summary>
    public void Settle()
    {
        Coins.Settle();
        Gems.Settle();
    }

    /// <summary>Counts in owed coins and gems at once if the prices can't be paid without them.</summary>
    void SettleFor(int qtyCoins, int qtyGems)
    {
        if (Coins.Missing(qtyCoins) > 0)
            Coins.Settle();
        if (Gems.Missing(qtyGems) > 0)
            Gems.Settle();
    }
}
