using Velmora.UI;
using Category = Velmora.Characters.PlayerEquipment.Category;

namespace Velmora.Characters;

/// <summary>
/// Nobody can wear or own an accessory twice, but in old saves somebody may. This takes away what is too much, and pays
/// the player its price.
/// </summary>
public sealed class AccessoryRepair : Manager<AccessoryRepair>
{
    const float Delay = 1;

    static PlayerEquipmentManager Equipment => PlayerEquipmentManager.Instance;
    static Wallet Wallet => SaveManager.Instance.Wallet;

    protected override void OnCreated() => Equipment.Loaded += RunSoon;

    /// <summary>Waits until everything else has been loaded.</summary>
    void RunSoon()
    {
        CancelCall(TryRemoveDuplicatedAccessories);
        CallInRealTime(TryRemoveDuplicatedAccessories, Delay);
    }

    public void TryRemoveDuplicatedAccessories()
    {
        TakeOffDoubled();

        var doubled = Equipment
            .inventoryPlayerEquipments.Where(piece => piece.category == Category.Accessory)
            .GroupBy(piece => piece)
            .SelectMany(copies => copies.Skip(1))
            .ToList();
        if (doubled.Count == 0)
            return;
        var coins = Sum(Prices.PriceCurrency.Coin);
        var gems = Sum(Prices.PriceCurrency.Gem);
        // From here on the price is owed to the player, whether he reads about it or not.
        using (SaveManager.Instance.Together())
        {
            foreach (var accessory in doubled)
                Equipment.inventoryPlayerEquipments.Remove(accessory);
            Equipment.SaveEquipments();
            Wallet.Coins.Owe(coins);
            Wallet.Gems.Owe(gems);
        }
        StartRoutine(Tell());

        IEnumerator<Wait> Tell()
        {
            yield return Wait.Until(LateNews.CanRead());
            ScreenPopup.Instance.ShowPopupOk(
                "Message",
                "AccessoriesRefund",
                () => ConfirmAccessoriesRefund(coins, gems),
                doubled.Count
            );
        }

        int Sum(Prices.PriceCurrency currency) =>
            doubled.Where(accessory => accessory.priceCurrency == currency).Sum(accessory => accessory.Price);
    }

    /// <summary>Takes off accessories that are worn twice. The first slot keeps its accessory.</summary>
    void TakeOffDoubled()
    {
        var worn = Equipment.equippedAccessories;
        for (var slot = worn.Length - 1; slot > 0; slot--)
            if (worn[slot] is { } accessory && Array.IndexOf(worn, accessory) < slot)
            {
                Game.Outside.Log($"FOUND 1 DUPLICATED. Slot: {slot + 1} / ID: {accessory.id}");
                Equipment.DesequipEquipment(Category.Accessory, slot);
            }
    }

    static void ConfirmAccessoriesRefund(int coins, int gems)
    {
        ScreenInfoAboveUI.Instance.CountInCoins(coins, delay: 1);
        ScreenInfoAboveUI.Instance.CountInGems(gems, delay: 1);
        ScreenPopup.Instance.ShowPopupMoney("Message", coins, gems);
    }
}
