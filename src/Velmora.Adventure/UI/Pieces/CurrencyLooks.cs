namespace Velmora.UI;

/// <summary>How prices in coins and prices in gems look.</summary>
public static class CurrencyLooks
{
    extension(Prices.PriceCurrency currency)
    {
        /// <summary>The picture of a coin or a gem.</summary>
        public string Icon => currency == Prices.PriceCurrency.Gem ? "icons/gem" : "icons/coin";

        /// <summary>The state of a card whose goods the player can buy.</summary>
        public Card.State CardState => currency == Prices.PriceCurrency.Gem ? Card.State.ForGems : Card.State.ForCoins;
    }
}
