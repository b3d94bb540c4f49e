using Velmora.Characters;
using Velmora.Core;
using Velmora.Energy;
using Velmora.Engine.Storage;
using Velmora.Minigames;
using Velmora.Presents;
using Velmora.Services;
using Velmora.Shops;
using Velmora.UI;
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
        he.Save.Energy = 0;
        he.Save.MinigameTickets = 0;
        he.Save.WorkshopTickets = 0;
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

    /// <summary>The second press finds the player with all that the first one has brought him.</summary>
    [Fact]
    public void Whoever_presses_twice_pays_once()
    {
        using var he = new Customer(coins: 9000, gems: 9000);
        var (save, heroes) = (he.Save, PlayerAvatarManager.Instance);
        heroes.AddAvatar(heroes.GetAvatarById(2));
        save.Energy = EnergySystem.maximumEnergy - 1;
        save.MinigameTickets = 1;
        save.WorkshopTickets = 1;
        PaysOnce(0, 5, ScreenBuyEnergy.Instance.ButtonBuy1Energy);
        save.Energy = 1;
        PaysOnce(0, 20, ScreenBuyEnergy.Instance.ButtonBuyFullEnergy);
        PaysOnce(0, 5, ScreenBuyMinigameTicket.Instance.ButtonBuyFullTickets);
        PaysOnce(0, 5, ScreenBuyWorkshopTicket.Instance.ButtonBuyFullTickets);
        PaysOnce(0, 100, ScreenBuyAccessorySlot.Instance.ButtonBuy1Slot);
        // He has this family's first hero already, so another colour costs no more than itself.
        he.Open<ScreenBuyAvatar>();
        ScreenBuyAvatar.Instance.Carousel.GoToScreen(1);
        ScreenBuyAvatar.Instance.Preview(heroes.GetAvatarById(8));
        PaysOnce(300, 0, ScreenBuyAvatar.Instance.ButtonBuy);

        void PaysOnce(int coins, int gems, Action buy)
        {
            var before = he.Money;
            for (var press = 0; press < 2; press++)
            {
                buy();
                he.Wait(1);
            }
            Assert.Equal((before.Coins - coins, before.Gems - gems), he.Money);
        }
    }

    [Fact]
    public void A_film_brings_no_ticket_beyond_the_limit()
    {
        using var he = new Customer();
        he.Save.MinigameTickets = 4;
        he.Save.WorkshopTickets = 9;
        Watch<ScreenBuyMinigameTicket>(offer => offer.ButtonWatchVideoForTicket());
        Watch<ScreenBuyWorkshopTicket>(offer => offer.ButtonWatchVideoForTicket());
        Assert.Equal((5, 10), (he.Save.MinigameTickets, he.Save.WorkshopTickets));

        void Watch<T>(Action<T> film)
            where T : ScreenBaseModel, new()
        {
            he.Open<T>();
            film(ScreenManager.Instance.Screen<T>());
            he.Wait(ScreenFilm.FilmSeconds + 1);
            ScreenPopup.Instance.ButtonOk();
            he.Wait(1);
        }
    }

    [Theory]
    [InlineData(10, 0, false)]
    [InlineData(0, 10, true)]
    [InlineData(10, 10, true)]
    public void Whoever_lacks_gems_finds_the_shop_open_where_they_are_free(int coins, int gems, bool showsGems)
    {
        using var he = new Customer();
        he.Save.Wallet.TrySpend(coins, gems);
        ScreenPopup.Instance.ButtonYes();
        he.Wait(1);
        Assert.Equal(showsGems, ScreenShop.Instance.buttonFreeGem.IsActive);
    }

    int GemsAfterKill()
    {
        foreach (var part in (string[])["", "-wal"])
            File.Copy(Path.Combine(folder, "game.db" + part), Path.Combine(folder, "killed.db" + part), true);
        using var killed = Preferences.Open(Path.Combine(folder, "killed.db"));
        return new Wallet(killed).Gems.Amount;
    }
}
