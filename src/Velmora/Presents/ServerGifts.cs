using Velmora.TownLife;
using Velmora.UI;

namespace Velmora.Presents;

/// <summary>Gives the coins and gems that came with the server's news when the hero next rests in the town.</summary>
public sealed class ServerGifts : Manager<ServerGifts>
{
    static SaveManager Save => SaveManager.Instance;

    protected override void Start() => StartRoutine(KeepGiving());

    IEnumerator<Wait> KeepGiving()
    {
        while (true)
        {
            yield return Rests.Instance.When(static () =>
                LocationManager.Instance.currentLocation is Town
                && Save.PendingCoinsToReceive + Save.PendingGemsToReceive > 0
            );
            TryReceiveRemoteReward();
        }
    }

    void TryReceiveRemoteReward() =>
        ScreenPopup.Instance.ShowPopupMoney(
            "WelcomeBack",
            Save.PendingCoinsToReceive,
            Save.PendingGemsToReceive,
            AnimateReceiveRemoteReward
        );

    /// <summary>Gives the money to the player. It is his at once, even while it still flies to the counters.</summary>
    void AnimateReceiveRemoteReward()
    {
        using var together = Save.Together();
        var (coins, gems) = (Save.PendingCoinsToReceive, Save.PendingGemsToReceive);
        Save.PendingGemsToReceive = 0;
        Save.PendingCoinsToReceive = 0;
        ScreenInfoAboveUI.Instance.AnimateEarnCoins(coins, delay: 1);
        ScreenInfoAboveUI.Instance.AnimateEarnGems(gems, delay: 1);
    }
}
