using Velmora.Core;
using Velmora.Engine;
using Velmora.Start;

namespace Velmora.Tests.Core;

public sealed class WalletTests
{
    /// <summary>The counter may still be counting what the player has just earned.</summary>
    [Theory]
    [InlineData(5, 0)]
    [InlineData(0, 5)]
    public void Money_that_is_on_its_way_pays_once(int coins, int gems)
    {
        using var game = GameScene.Create(new Outside());
        var wallet = SaveManager.Instance.Wallet;
        wallet.Coins.Owe(coins);
        wallet.Gems.Owe(gems);
        Assert.True(wallet.TrySpend(coins, gems));
        Assert.False(wallet.TrySpend(coins, gems));
        Assert.Equal((0, 0), (wallet.Coins.Total, wallet.Gems.Total));
    }
}
