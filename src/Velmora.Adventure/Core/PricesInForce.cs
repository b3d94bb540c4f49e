namespace Velmora.Core;

/// <summary>Prices that the running game may have been told to change.</summary>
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
