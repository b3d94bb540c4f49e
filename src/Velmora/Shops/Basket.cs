using Velmora.Characters;
using Velmora.TownLife;
using Velmora.UI;
using static Velmora.Journal.AnalyticsManager;

namespace Velmora.Shops;

/// <summary>
/// The pieces that the player has chosen in a shop and doesn't own yet, with their price. Locked ones can only be
/// looked at.
/// </summary>
sealed class Basket
{
    readonly List<PlayerEquipment> pieces = [];

    public int Coins { get; private set; }
    public int Gems { get; private set; }
    public bool IsEmpty => pieces.Count == 0;

    static PlayerEquipmentManager Wardrobe => PlayerEquipmentManager.Instance;

    public bool Has(PlayerEquipment.Category category) => pieces.Exists(piece => piece.category == category);

    /// <param name="wanted">All that the player has chosen. What he owns and what is locked is left out.</param>
    public void Fill(IEnumerable<PlayerEquipment?> wanted)
    {
        pieces.Clear();
        pieces.AddRange(
            wanted.OfType<PlayerEquipment>().Where(piece => piece.IsUnlocked() && !Wardrobe.IsEquipmentOwned(piece))
        );
        Coins = SumOf(Prices.PriceCurrency.Coin);
        Gems = SumOf(Prices.PriceCurrency.Gem);
    }

    int SumOf(Prices.PriceCurrency currency) =>
        pieces.Where(piece => piece.priceCurrency == currency).Sum(piece => piece.Price);

    /// <summary>
    /// Buys the pieces. Paying and owning are saved together, so that a game killed at this moment loses nothing.
    /// </summary>
    /// <param name="category">The category for the statistics.</param>
    /// <param name="use">What the player does with the pieces at once.</param>
    /// <returns>Whether he could pay.</returns>
    public bool TryBuy(SpendCurrencyCategory category, Action? use = null)
    {
        var save = SaveManager.Instance;
        using (save.Together())
        {
            if (!save.Wallet.TrySpend(Coins, Gems))
                return false;
            foreach (var piece in pieces)
                Wardrobe.AddEquipmentToInventory(piece);
            use?.Invoke();
            Wardrobe.SaveEquipments();
        }
        foreach (var piece in pieces)
            LogSpendVirtualCurrency(category, piece.referemceName, piece.priceCurrency, piece.Price);
        // During the first visit the shopkeeper, a sheep, speaks to the player instead, and he sees what he wears.
        if (TutorialManager.Instance.activeTutorial == TutorialManager.TutorialName.None)
            ScreenPopup.Instance.ShowPopupDone("PurchaseSuccessful");
        Game.Current.Mixer.Play("ui_spendMoney");
        return true;
    }
}
