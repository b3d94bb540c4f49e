using Velmora.Engine.Text;
using Velmora.UI;

namespace Velmora.House;

/// <summary>The number of purchases and their prices, wherever they are shown.</summary>
sealed class CartSums(TextStyle style)
{
    public Badge Count { get; } = new();
    public Label Coins { get; } = new(style: style);
    public Label Gems { get; } = new(style: style);

    public void Show(HouseCart cart)
    {
        Count.Label.Number = cart.Goods.Count();
        Count.IsActiveItself = cart.CartHaveItems();
        Coins.Number = cart.totalPriceInCoins;
        Gems.Number = cart.totalPriceInGems;
    }
}
