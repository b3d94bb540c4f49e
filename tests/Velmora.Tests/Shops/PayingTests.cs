using Velmora.Core;
using Velmora.Energy;
using Velmora.Engine.Storage;
using Velmora.Minigames;
using Velmora.Presents;
using Velmora.Shops;
using Velmora.Workshop;

namespace Velmora.Tests.Shops;

public sealed class PayingTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory().FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    /// <summary>
    /// The price must not be stored before the goods. If the game were killed between the two, the player would have
    /// neither.
    /// </summary>
    [Fact]
    public void Nobody_loses_gems_to_a_kill_while_he_pays()
    {
        using var stored = Preferences.Open(Path.Combine(folder, "game.db"));
        using var he = new Customer(gems: 500, stored: stored);
        (he.Save.Energy, he.Save.MinigameTickets, he.Save.WorkshopTickets) = (0, 0, 0);
        var left = 0;
        he.Save.Wallet.Gems.Changed += () => left = GemsAfterKill();

        foreach (
            var buy in (Action[])
                [
                    ScreenBuyEnergy.Instance.ButtonBuyFullEnergy,
                    ScreenBuyMinigameTicket.Instance.ButtonBuyFullTickets,
                    ScreenBuyWorkshopTicket.Instance.ButtonBuyFullTickets,
                    ScreenBuyAccessorySlot.Instance.ButtonBuy1Slot,
                    ScreenHealthBoost.Instance.ButtonBoostWithGems,
                    () => ScreenShop.Instance.ButtonBuyCoins(0),
                ]
        )
        {
            var before = he.Save.Gems;
            buy();
            Assert.Equal(before, left);
            Assert.True(GemsAfterKill() < before);
            he.Wait(1);
        }
    }

    int GemsAfterKill()
    {
        foreach (var part in (string[])["", "-wal"])
            File.Copy(Path.Combine(folder, "game.db" + part), Path.Combine(folder, "killed.db" + part), true);
        using var killed = Preferences.Open(Path.Combine(folder, "killed.db"));
        return new Wallet(killed).Gems.Amount;
    }
}
