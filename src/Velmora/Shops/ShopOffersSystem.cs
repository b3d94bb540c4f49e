using Velmora.Waiting;

namespace Velmora.Shops;

/// <summary>Some gems are free, every few hours, for whoever watches a video.</summary>
public sealed class ShopOffersSystem : Manager<ShopOffersSystem>
{
    public const int hoursToFreeGem = 6;

    /// <summary>He has seen that gems are due. The mark comes back when the next are.</summary>
    public bool alreadyDismissFreeGemNotification
    {
        get => SaveManager.Instance.HasSeenFreeGems;
        set => SaveManager.Instance.HasSeenFreeGems = value;
    }

    public Cooldown FreeGems { get; } =
        new(
            new StoredMoment(nameof(SaveManager.TimeGotFreeGems), nameof(SaveManager.ServerTimeGotFreeGems)),
            TimeSpan.FromHours(hoursToFreeGem)
        );

    public bool CanGetFreeGems() => FreeGems.IsDue;

    /// <summary>Gems wait for him in the shop, and he hasn't looked yet.</summary>
    public bool HasNews => !alreadyDismissFreeGemNotification && CanGetFreeGems();

    public void SetGetFreeGems()
    {
        FreeGems.Begin();
        alreadyDismissFreeGemNotification = false;
    }
}
