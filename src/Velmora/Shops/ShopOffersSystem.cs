using Velmora.Waiting;

namespace Velmora.Shops;

/// <summary>Gives the player some free gems every few hours if he watches a video.</summary>
public sealed class ShopOffersSystem : Manager<ShopOffersSystem>
{
    public const int hoursToFreeGem = 6;

    /// <summary>Whether the player has seen that gems are due. The mark returns when the next ones are.</summary>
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

    /// <summary>Whether free gems wait in the shop and the player hasn't looked yet.</summary>
    public bool HasNews => !alreadyDismissFreeGemNotification && CanGetFreeGems();

    public void SetGetFreeGems()
    {
        FreeGems.Begin();
        alreadyDismissFreeGemNotification = false;
    }
}
