using Velmora.Engine.Storage;

namespace Velmora.Core;

/// <summary>The player's coins and gems, and what he can pay with them.</summary>
public sealed class Wallet(Preferences store)
{
    public Purse Coins { get; } = new(store, "Coins");
    public Purse Gems { get; } = new(store, "Gems");

    /// <summary>
    /// Raised when the player can't pay. The arguments are the key of a text that says so and the missing amounts for
    /// that text. Whoever shows it also offers the way to the shop.
    /// </summary>
    public event Action<string, int[]>? FellShort;

    public bool TrySpendCoins(int qty) => TrySpend(qty, 0);

    public bool TrySpendGems(int qty) => TrySpend(0, qty);

    /// <summary>Pays both amounts, or nothing if the player can't pay one of them.</summary>
    public bool TrySpend(int qtyCoins, int qtyGems)
    {
        if (!CanSpend(qtyCoins, qtyGems))
            return false;
        if (qtyCoins > 0)
            Coins.Amount -= qtyCoins;
        if (qtyGems > 0)
            Gems.Amount -= qtyGems;
        return true;
    }

    /// <summary>
    /// Whether the player can pay both amounts. Nothing is taken yet. If money is missing, coins and gems that still
    /// count in are counted at once.
    /// </summary>
    public bool CanSpend(int qtyCoins, int qtyGems)
    {
        if (Coins.Missing(qtyCoins) > 0)
            Coins.Settle();
        if (Gems.Missing(qtyGems) > 0)
            Gems.Settle();
        var missingCoins = Coins.Missing(qtyCoins);
        var missingGems = Gems.Missing(qtyGems);
        if (missingGems > 0 && missingCoins > 0)
            FellShort?.Invoke("NotEnoughGemsAndCoins", [missingGems, missingCoins]);
        else if (missingGems > 0)
            FellShort?.Invoke("NotEnoughGems", [missingGems]);
        else if (missingCoins > 0)
            FellShort?.Invoke("NotEnoughCoins", [missingCoins]);
        return missingGems == 0 && missingCoins == 0;
    }
}
