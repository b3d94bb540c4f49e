using Velmora.Engine.Storage;

namespace Velmora.Core;

/// <summary>The player's coins and gems, and what he can pay with them.</summary>
public sealed class Wallet(Preferences store)
{
    public Purse Coins { get; } = new(store, "Coins");
    public Purse Gems { get; } = new(store, "Gems");

    /// <summary>
    /// He can't pay: the key of the text that says so, and the missing amounts that it names. Whoever shows it offers
    /// the way to the shop.
    /// </summary>
    public event Action<string, int[]>? FellShort;

    public bool TrySpendCoins(int qty) => TrySpend(qty, 0);

    public bool TrySpendGems(int qty) => TrySpend(0, qty);

    /// <summary>Both or nothing.</summary>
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

    /// <summary>Asks for both at once and takes nothing yet. What still counts in is money, too.</summary>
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
