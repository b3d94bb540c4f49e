using Velmora.Engine.Storage;
using Velmora.Progression;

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
        if (Coins.Missing(qtyCoins) > 0 || Gems.Missing(qtyGems) > 0)
            Settle();
        var missingCoins = Coins.Missing(qtyCoins);
        var missingGems = Gems.Missing(qtyGems);
        if (missingCoins == 0 && missingGems == 0)
            return true;
        FellShort?.Invoke(missingCoins, missingGems);
        return false;
    }

    /// <summary>The coins that the player can spend, whether counted in or not.</summary>
    public int SpendableCoins => Coins.Spendable(UntoldCoins);

    /// <summary>The gems that the player can spend, whether counted in or not.</summary>
    public int SpendableGems => Gems.Spendable(UntoldGems);

    /// <summary>Counts in owed money at once, for a player who is about to spend some.</summary>
    public void Settle()
    {
        Coins.Settle(UntoldCoins);
        Gems.Settle(UntoldGems);
    }

    // What new levels have brought stays out of sight until the player is told of them.
    static int UntoldCoins => LevelingSystem.InstanceOrNull?.Surprises.Sum(static prize => prize.Coins) ?? 0;
    static int UntoldGems => LevelingSystem.InstanceOrNull?.Surprises.Sum(static prize => prize.Gems) ?? 0;
}
