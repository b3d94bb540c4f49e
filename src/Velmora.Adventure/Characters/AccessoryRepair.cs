using Velmora.UI;
using Category = Velmora.Characters.PlayerEquipment.Category;

namespace Velmora.Characters;

/// <summary>
/// Removes accessories that an old save holds twice, and pays the player their price. Today nobody can wear or own the
/// same accessory twice; clothes may still be owned twice.
/// </summary>
public sealed class AccessoryRepair : Manager<AccessoryRepair>
{
    /// <summary>Time after the start of a game until everything has been loaded.</summary>
    const float DelaySeconds = 1;

    static PlayerEquipmentManager Equipment => PlayerEquipmentManager.Instance;
    static Wallet Wallet => SaveManager.Instance.Wallet;

    protected override void OnCreated() => Equipment.Loaded += RunSoon;

    /// <summary>
    /// Waits until everything else has been loaded. A refund that the player hasn't read about yet belonged to another
    /// save, so its message is dropped.
    /// </summary>
    void RunSoon()
    {
        StopRoutines();
        CancelCall(TryRemoveDuplicatedAccessories);
        CallInRealTime(TryRemoveDuplicatedAccessories, DelaySeconds);
    }

    public void TryRemoveDuplicatedAccessories()
    {
        TakeOffWornTwice();
        var spare = FindSpare();
        if (spare.Count > 0)
            Refund(spare);
    }

    /// <summary>Finds all copies of accessories but the first of each.</summary>
    static List<PlayerEquipment> FindSpare() =>
        [
            .. Equipment
                .inventoryPlayerEquipments.Where(piece => piece.category == Category.Accessory)
                .GroupBy(piece => piece)
                .SelectMany(copies => copies.Skip(1)),
        ];

    /// <summary>Exchanges accessories for their price, and tells the player.</summary>
    void Refund(List<PlayerEquipment> spare)
    {
        var coins = Sum(Prices.PriceCurrency.Coin);
        var gems = Sum(Prices.PriceCurrency.Gem);
        // From here on the price is owed to the player, whether he reads about it or not.
        using (SaveManager.Instance.Together())
        {
            foreach (var accessory in spare)
                Equipment.inventoryPlayerEquipments.Remove(accessory);
            Equipment.SaveEquipments();
            Wallet.Coins.Owe(coins);
            Wallet.Gems.Owe(gems);
        }
        StartRoutine(Tell(spare.Count, coins, gems));

        int Sum(Prices.PriceCurrency currency) =>
            spare.Where(accessory => accessory.priceCurrency == currency).Sum(accessory => accessory.Price);
    }

    /// <summary>Tells the player about the refund as soon as he can read it.</summary>
    static IEnumerator<Wait> Tell(int accessories, int coins, int gems)
    {
        yield return Wait.Until(LateNews.CanRead());
        ScreenPopup.Instance.ShowPopupOk(
            "Message",
            "AccessoriesRefund",
            () => ConfirmAccessoriesRefund(coins, gems),
            accessories
        );
    }

    static void ConfirmAccessoriesRefund(int coins, int gems)
    {
        ScreenInfoAboveUI.Instance.CountInCoins(coins, delay: 1);
        ScreenInfoAboveUI.Instance.CountInGems(gems, delay: 1);
        ScreenPopup.Instance.ShowPopupMoney("Message", coins, gems);
    }

    /// <summary>Takes off accessories that are worn twice. The first slot keeps its accessory.</summary>
    void TakeOffWornTwice()
    {
        var worn = Equipment.equippedAccessories;
        var isChanged = false;
        for (var slot = worn.Length - 1; slot > 0; slot--)
            if (worn[slot] is { } accessory && Array.IndexOf(worn, accessory) < slot)
            {
                isChanged = true;
                Game.Outside.Log($"Accessory {accessory.id} was worn twice. Slot {slot + 1} is empty now.");
                Equipment.DesequipEquipment(Category.Accessory, slot);
            }
        if (isChanged)
            Equipment.SaveEquipments();
    }
}
