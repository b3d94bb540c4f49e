using static Velmora.Journal.AnalyticsManager;
using Category = Velmora.House.DecorationItem.Category;

namespace Velmora.House;

/// <summary>Lets the player buy more rooms for his house, one after another.</summary>
public static class HouseUpgrade
{
    /// <summary>Returns the currency for the next room, after so many have been added.</summary>
    internal static Prices.PriceCurrency CurrencyOfRoom(int added) =>
        added == 0 ? Prices.PriceCurrency.Coin : Prices.PriceCurrency.Gem;

    extension(HouseEditorManager editor)
    {
        /// <summary>
        /// Buys another room, with a second floor and wall to change them. Money and house are saved together, once.
        /// </summary>
        /// <returns>
        /// False if the player can't pay, which he has been told, or if the house already has all rooms.
        /// </returns>
        public bool TryUpgrade()
        {
            var save = SaveManager.Instance;
            var layout = HouseLayout.Read(save.HousePlacedItems);
            var added = layout.Size;
            if (added == Prices.upgradeHousePrices.Count)
                return false;
            var costsCoins = CurrencyOfRoom(added) == Prices.PriceCurrency.Coin;
            var price = Prices.upgradeHousePrices[added];
            using (save.Together())
            {
                if (!(costsCoins ? save.TrySpendCoins(price) : save.TrySpendGems(price)))
                    return false;
                save.HousePlacedItems = new HouseLayout(added + 1, [.. layout.Rooms, RoomLayout.Empty]).ToString();
                editor.AddDecorationToInventory(Category.Floor, RoomLayout.Empty.Floor);
                editor.AddDecorationToInventory(Category.Wall, RoomLayout.Empty.Wall);
                editor.SaveInventory();
            }
            editor.haveMadeChanges = true;
            LogSpendVirtualCurrency(
                SpendCurrencyItemName.HouseUpgrade,
                costsCoins ? CurrencyName.Coins : CurrencyName.Gems,
                price
            );
            return true;
        }
    }
}
