using Velmora.Services;

namespace Velmora.Shops;

/// <summary>Some gems are free, every few hours, for whoever watches a video.</summary>
public sealed class ShopOffersSystem : Manager<ShopOffersSystem>
{
    public const int hoursToFreeGem = 6;

    static readonly TimeSpan pause = TimeSpan.FromHours(hoursToFreeGem);

    static SaveManager Save => SaveManager.Instance;

    DateTime Now => Game.Outside.Clock.Now;

    /// <summary>None for gems that are due. A moment that can't be read, or is still to come, was never or is now.</summary>
    public TimeSpan ToNextFreeGems
    {
        get
        {
            if (Save.TimeGotFreeGems.ToDate() is not { } timeGotFreeGems)
                return TimeSpan.Zero;
            var left = timeGotFreeGems + pause - Now;
            return left > pause ? pause
                : left > TimeSpan.Zero ? left
                : TimeSpan.Zero;
        }
    }

    public bool CanGetFreeGems() => ToNextFreeGems == TimeSpan.Zero;

    /// <summary>He has seen that gems are due. The mark comes back when the next are.</summary>
    public bool alreadyDismissFreeGemNotification;

    /// <summary>Gems wait for him in the shop, and he hasn't looked yet.</summary>
    public bool HasNews => !alreadyDismissFreeGemNotification && AdsManager.Instance.OffersVideos && CanGetFreeGems();

    public void SetGetFreeGems() => Save.TimeGotFreeGems = Now.ToDateText();
}
