using Velmora.Characters;
using Velmora.TownLife;
using Velmora.UI;
using static Velmora.Journal.AnalyticsManager;

namespace Velmora.Shops;

/// <summary>What the player has in his hands and doesn't own: what it costs, and buying it.</summary>
sealed class Basket
{
    readonly List<PlayerEquipment> pieces = [];

    public int Coins { get; private set; }
    public int Gems { get; private set; }
    public bool IsEmpty => pieces.Count == 0;

    static PlayerEquipmentManager Wardrobe => PlayerEquipmentManager.Instance;

    public void Fill(IEnumerable<PlayerEquipment?> wanted)
    {
        pieces.Clear();
        pieces.AddRange(wanted.OfType<PlayerEquipment>().Where(piece => !Wardrobe.IsEquipmentOwned(piece)));
        Coins = SumOf(Prices.PriceCurrency.Coin);
        Gems = SumOf(Prices.PriceCurrency.Gem);
    }

    int SumOf(Prices.PriceCurrency currency) =>
        pieces.Where(piece => piece.priceCurrency == currency).Sum(piece => piece.Price);

    /// <summary>Paid and owned belong together, whatever happens to the game in this moment.</summary>
    /// <param name="category">For statistics.</param>
    /// <param name="use">What he does with it at once.</param>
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
        // During his first visit the sheep has a word for him, and he sees what he wears.
        if (TutorialManager.Instance.activeTutorial == TutorialManager.TutorialName.None)
            ScreenPopup.Instance.ShowPopupDone("PurchaseSuccessful");
        Game.Current.Mixer.Play("ui_spendMoney");
        return true;
    }
}
