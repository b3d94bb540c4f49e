using Velmora.UI;

namespace Velmora.Shops;

/// <summary>The large button that buys something, with its price in coins, in gems, or in both.</summary>
sealed class BuyKey
{
    readonly Image iconCoins = new("icons/coin");
    readonly Label textPriceCoins = new KeyWords(style: Lettering.Key.Large());
    readonly Image iconGems = new("icons/gem");
    readonly Label textPriceGems = new KeyWords(style: Lettering.Key.Large());

    public BuyKey(Action buy) =>
        View = new MainButton("Buy", buy, Tone.Gold) { iconCoins, textPriceCoins, iconGems, textPriceGems };

    public MainButton View { get; }

    public void Show(int priceCoins, int priceGems)
    {
        Show(iconCoins, textPriceCoins, priceCoins);
        Show(iconGems, textPriceGems, priceGems);
    }

    static void Show(Image icon, Label text, int price)
    {
        text.Number = price;
        icon.IsActiveItself = price > 0;
        text.IsActiveItself = price > 0;
    }
}
