namespace Velmora.Core;

/// <summary>Prices that may change while the game is running.</summary>
public static class PricesInForce
{
    extension(Prices)
    {
        public static IReadOnlyList<int> reviveWithDiamond
        {
            get => SaveManager.Instance.revivePrices;
            set => SaveManager.Instance.revivePrices = value;
        }
    }
}
