using Velmora.Prizes;

namespace Velmora.UI;

/// <summary>Coins and gems that fly about when the player takes a reward.</summary>
sealed class PrizeBurst : Widget
{
    readonly Burst coins = new("gifts/Coins");
    readonly Burst gems = new("gifts/Gems");

    public PrizeBurst()
    {
        Add(coins.At(Anchor.Center));
        Add(gems.At(Anchor.Center));
    }

    public void Play(Reward reward)
    {
        if (reward.qtyCoins > 0)
            coins.Play();
        if (reward.qtyGems > 0)
            gems.Play();
    }
}
